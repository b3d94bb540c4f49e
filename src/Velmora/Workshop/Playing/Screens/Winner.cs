using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>The hero on the ribbon of a panel, in front of rays. In low windows there is no room for him.</summary>
sealed class Winner : Widget
{
    /// <summary>The height that the hero needs above the panel. The panel moves down by half of it.</summary>
    const float HeroRoom = 84;

    /// <summary>The places of the stars around the hero, counted from his feet. They twinkle in turns.</summary>
    static readonly Vector2[] stars = [new(-66, 84), new(-40, 104), new(48, 96), new(68, 58)];

    readonly HeroPreview hero = new() { LetsTouchesPass = true };
    readonly Panel panel;

    Winner(Panel panel)
    {
        this.panel = panel;
        Add(new Rays().At(Anchor.Center));
        foreach (var (index, star) in stars.Index())
            Add(new Figure("hero", index % 2 == 0 ? "Twinkle" : "TwinkleLater").At(Anchor.Bottom, star.X, star.Y));
        Add(hero.At(Anchor.Bottom));
    }

    /// <summary>Puts the hero onto the ribbon of a panel.</summary>
    public static Winner StandOn(Panel panel)
    {
        var winner = new Winner(panel);
        panel.Add(winner.Sized(96, 112).At(Anchor.Top, 0, -10).Floating());
        winner.Pivot = Anchor.Bottom;
        winner.SiblingIndex = 0;
        return winner;
    }

    public void Show()
    {
        hero.ShowOwn();
        hero.Cheer();
    }

    /// <summary>Makes room for the hero, if there is any beside the panel as it is now.</summary>
    public void Fit()
    {
        var place = ScreenManager.Instance.Place.Size;
        IsActiveItself = place.Y >= panel.Ask(place.X).Y + HeroRoom;
        panel.AnchoredPosition = new Vector2(0, IsActiveItself ? -HeroRoom / 2 : 0);
    }
}
