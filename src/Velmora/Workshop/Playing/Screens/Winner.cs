using Velmora.Characters;

namespace Velmora.Workshop;

/// <summary>The hero on the ribbon of a panel, in the light. Low windows have no room for him.</summary>
sealed class Winner : Widget
{
    const float LeastHeight = 520;
    const float Shift = -38;

    readonly HeroPreview hero = new() { LetsTouchesPass = true };
    readonly Panel panel;

    public Winner(Panel panel)
    {
        this.panel = panel;
        Add(new Rays().At(Anchor.Center));
        Add(hero.At(Anchor.Bottom));
        panel.Add(this.Sized(96, 112).At(Anchor.Top, 0, -4).Floating());
        Pivot = Anchor.Bottom;
        SiblingIndex = 0;
    }

    public void Show()
    {
        IsActiveItself = ScreenManager.Instance.Place.Height >= LeastHeight;
        panel.AnchoredPosition = new Vector2(0, IsActiveItself ? Shift : 0);
        hero.Show(SaveManager.Instance.CurrentAvatar, SaveManager.Instance.EquipmentsEquipped);
    }
}
