using Velmora.Characters;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Shops;

/// <summary>A small stage with footlights, where the hero tries things on. He changes behind the curtain.</summary>
sealed class Theatre : Widget
{
    /// <summary>After so long the curtain hides him.</summary>
    public const float ChangeSeconds = 0.1f;
    const float Floor = 10;

    readonly HeroPreview hero = new HeroPreview().At(Anchor.Bottom, 0, Floor);
    readonly Image curtain = new();
    readonly Animator curtainsAnimator;
    readonly Image lights = new();

    public Theatre()
    {
        Add(new Image("theatre/stage"));
        Add(hero);
        Add(curtain);
        Add(lights);
        curtainsAnimator = curtain.Add(new Animator("theatre") { IsInRealTime = true });
        lights.Add(new Animator("theatre") { IsInRealTime = true }).Play("Lights");
        this.Sized(128, 144);
    }

    public void SetAvatar(PlayerAvatar avatar) => hero.SetAvatar(avatar);

    public void Wear(Category category, PlayerEquipment? piece) => hero.Wear(category, piece);

    public void Swish()
    {
        Game.Mixer.Play("ui_button_clothesStore_curtainSound");
        curtainsAnimator.Play("Change");
    }
}
