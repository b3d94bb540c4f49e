using Velmora.Props;

namespace Velmora.Dungeon;

/// <summary>An orb. Five of them bring the relic of the week.</summary>
[Template("IT-DungeonOrb", "art=relic_orb type=orb shadow=12")]
public sealed class ItemDropDungeonOrb : ItemDrop
{
    const float FadeSeconds = 0.15f;

    /// <summary>The orb's pulsing glow.</summary>
    Sprite[] spritesGlow = [];

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        spritesGlow = [Glow("GlowLarge"), Glow("Glow")];
    }

    Sprite Glow(string clip)
    {
        var glow = Sprite.Object.AddChild(clip);
        var sprite = glow.Add(new Sprite { Glows = true });
        glow.Add(new Animator("relic_orb")).Play(clip);
        return sprite;
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra + spritesGlow.Length);
        for (var i = 0; i < spritesGlow.Length; i++)
            spritesGlow[i].UpdateSpriteDepth(row, extra + i + 1);
    }

    protected override void OnCollect()
    {
        Game.Mixer.Play("misc_orb_get", at: Object.Position);
        foreach (var glow in spritesGlow)
            glow.FadeTo(0, FadeSeconds);
        DungeonManager.Instance.CollectOrb();
    }
}
