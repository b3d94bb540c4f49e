using static Velmora.Hero.InputManager;

namespace Velmora.Hero;

/// <summary>
/// The controls that lie over the game for fingers: a stick that appears under the finger, or else arrow keys or a
/// cross, which have a place of their own. The player chooses one of them.
/// </summary>
sealed class DrawnControls : Widget
{
    /// <summary>
    /// How far a control must be pulled before a direction counts, on large and on small screens: see <see
    /// cref="LeastPull"/>.
    /// </summary>
    const float ShortestPull = 0.2f;

    /// <inheritdoc cref="ShortestPull"/>
    const float LongestPull = 0.45f;

    /// <summary>The distance of the controls from the lower edge, clear of the HUD's tray.</summary>
    const float AboveTray = 72;

    /// <summary>Distance of the cross from the window's middle, if the player wants it at a side.</summary>
    const float CrossBeside = 120;

    /// <summary>Distance from the corners of a wide window, where there are only woods.</summary>
    const float InCorner = 12;

    /// <summary>Distance from the right edge of a wide window, where the HUD's buttons stand.</summary>
    const float BesideKeys = 84;

    DpadPosition crossPosition = DpadPosition.Center;

    public DrawnControls()
        : base("Controls")
    {
        Add(WithPlace.Fill());
        Add(Stick);
        WithPlace.Add(Arrows);
        WithPlace.Add(Cross);
        this.Fill();
        Show(ControlType.Swipe);
    }

    /// <summary>The parent of the controls that have a place of their own, which some scenes hide.</summary>
    public Widget WithPlace { get; } = new("Alternative Controls");

    public JoystickSwipe Stick { get; } = new JoystickSwipe().At(Anchor.Center);
    public JoystickArrows Arrows { get; } = new("arrows");
    public JoystickArrows Cross { get; } = new("cross");

    /// <summary>How far a control must be pulled before a direction counts.</summary>
    public float LeastPull { get; private set; }

    /// <summary>The screen's height in inches, relative to the phone for which the controls were measured.</summary>
    public float ScreenHeight { get; private set; } = 1;

    public void Show(ControlType type)
    {
        Arrows.IsActiveItself = type == ControlType.Arrows;
        Cross.IsActiveItself = type == ControlType.Dpad;
    }

    /// <summary>
    /// Places the controls on the screen. In a wide window the middle belongs to the stage, so what would stand there
    /// goes to the left.
    /// </summary>
    public void Place(DpadPosition position)
    {
        crossPosition = position;
        if (Game.Outside.Screen.IsLandscape)
        {
            Arrows.At(Anchor.BottomLeft, InCorner, InCorner);
            if (position == DpadPosition.Right)
                Cross.At(Anchor.BottomRight, -BesideKeys, InCorner);
            else
                Cross.At(Anchor.BottomLeft, InCorner, InCorner);
            return;
        }
        Arrows.At(Anchor.Bottom, 0, AboveTray);
        var side = (int)position;
        Cross.AnchorMin = new Vector2(side / 2f, 0);
        Cross.AnchorMax = Cross.AnchorMin;
        Cross.Pivot = Anchor.Bottom;
        Cross.AnchoredPosition = new Vector2((1 - side) * CrossBeside, AboveTray);
    }

    /// <summary>Fits the controls to the screen, so that a thumb has the same way on each.</summary>
    public void FitScreen()
    {
        var screen = Game.Outside.Screen;
        var density = screen.Density > 0 ? screen.Density : defaulDpi;
        ScreenHeight = screen.Height / density / ((float)defaultScreenHeight / defaulDpi);
        LeastPull = Math.Clamp(LongestPull / ScreenHeight, ShortestPull, LongestPull);
        Stick.FitScreen();
        Place(crossPosition);
    }
}
