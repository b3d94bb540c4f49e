namespace Velmora.Hero;

/// <summary>
/// A window that is wider than high gets a gamepad at both sides, and the game and its screens move between them. The
/// window's shape decides.
/// </summary>
public sealed class VirtualGamepadEnabler : Manager<VirtualGamepadEnabler>
{
    /// <summary>While somebody pulls at the window's edge, everything waits.</summary>
    const float CalmSeconds = 0.25f;
    const float ChangeSeconds = 0.2f;

    /// <summary>Height of a window for which the gamepad was drawn.</summary>
    const int DrawnHeight = 320;

    /// <summary>Its pixels stay even.</summary>
    static readonly float[] smallFactors = [1.5f, 1, 0.6f];

    Routine? change;

    public ScreenGamepadLandscape panelLandscape { get; private set; } = null!;

    protected override void OnCreated()
    {
        panelLandscape = new ScreenGamepadLandscape().Fill().Hidden();
        Game.Canvas.Add(panelLandscape);
        // Above the stick, below all screens.
        panelLandscape.SiblingIndex = 1;

        var device = Object.Add<DeviceChange>();
        device.OnResolutionChange += () =>
        {
            change?.Stop();
            change = StartRoutine(OrientationChangeRoutine());
        };
    }

    protected override void Start() => Apply(seconds: 0);

    IEnumerator<Wait> OrientationChangeRoutine()
    {
        yield return Wait.RealSeconds(CalmSeconds);
        Apply(ChangeSeconds);
    }

    void Apply(float seconds)
    {
        var screen = Game.Outside.Screen;
        var factor = screen.IsLandscape ? GamepadFactor(screen.Width, screen.Height, Game.Canvas.Factor) : 0;
        var side = ScreenGamepadLandscape.PanelWidth * factor;
        MoveScreens(side / Game.Canvas.Factor, seconds);
        Show(factor / Game.Canvas.Factor, seconds);

        var camera = CameraController.Instance;
        camera.ChangeViewportResolution(screen.Width - (int)(2 * side), screen.Height);
        if (LocationManager.Instance.currentLocation is not null)
            camera.UpdateCurrentCameraLimits();
    }

    /// <summary>Pixels of the window for one of the gamepad. The smallest screen always fits between its halves.</summary>
    internal static float GamepadFactor(int width, int height, float canvasFactor)
    {
        var free = (width - Canvas.SmallestSize.X * canvasFactor) / (2 * ScreenGamepadLandscape.PanelWidth);
        var wished = Math.Max(1, height / DrawnHeight);
        if (free >= 2)
            return Math.Min(wished, MathF.Floor(free));
        foreach (var factor in smallFactors)
            if (factor <= wished && factor <= free)
                return factor;
        return free;
    }

    void MoveScreens(float side, float seconds)
    {
        var screens = ScreenManager.Instance;
        Game.Tweens.Value(screens.Object, screens.SideWidth, side, seconds, width => screens.SideWidth = width)
            .InRealTime();
    }

    void Show(float scale, float seconds)
    {
        var isShown = scale > 0;
        InputManager.Instance.canvasAlternativeControls.IsActiveItself = !isShown;
        ScreenIngame.Instance.SetBarsVisible(!isShown);
        panelLandscape.KillTweens();
        if (!isShown)
        {
            panelLandscape.FadeTo(0, seconds).InRealTime().OnDone(() => panelLandscape.IsActiveItself = false);
            return;
        }
        panelLandscape.Fit(scale);
        if (!panelLandscape.IsActiveItself)
            panelLandscape.Alpha = 0;
        panelLandscape.IsActiveItself = true;
        panelLandscape.FadeTo(1, seconds).InRealTime();
    }
}
