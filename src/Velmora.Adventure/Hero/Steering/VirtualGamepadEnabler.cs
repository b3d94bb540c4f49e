using Velmora.UI;

namespace Velmora.Hero;

/// <summary>
/// Shows a gamepad at both sides of a wide window when the player touches the screen. The game goes on between them.
/// The next key, click or button of a real gamepad takes it away.
/// </summary>
[After(typeof(CameraController), typeof(InputManager), typeof(ScreenManager))]
public sealed class VirtualGamepadEnabler : Manager<VirtualGamepadEnabler>, IUpdated
{
    const float ChangeSeconds = 0.2f;

    /// <summary>The height of the window for which the gamepad was drawn.</summary>
    const int DrawnHeight = 320;

    /// <summary>The largest share of the window's width for each half of the gamepad.</summary>
    const float LargestShare = 0.2f;

    /// <summary>Factors below 2 at which the gamepad still looks good.</summary>
    static readonly float[] smallFactors = [1.5f, 1, 0.6f];

    bool usesFingers;
    Tween sides;

    public ScreenGamepadLandscape panelLandscape { get; private set; } = null!;

    /// <summary>
    /// Held while something else needs the gamepad's room and the hero isn't steered, such as during the choice of a
    /// hero.
    /// </summary>
    public Holds AsideHolds { get; } = new();

    bool IsWanted => usesFingers && Game.Outside.Screen.IsLandscape && AsideHolds.AreFree;

    protected override void OnCreated()
    {
        panelLandscape = new ScreenGamepadLandscape().Fill().Hidden();
        Game.Canvas.Add(panelLandscape);
        // The gamepad lies above the stick and below all screens.
        panelLandscape.SiblingIndex = 1;
        Game.Outside.Screen.Resized += FitWindow;
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= FitWindow;

    protected override void Start() => FitWindow();

    public void Update()
    {
        var isHeld = ReadHands();
        if (IsWanted != InputManager.Instance.landscapeMode && !isHeld)
            Apply(ChangeSeconds);
    }

    /// <returns>Whether a finger holds a widget. Nothing may move under it then.</returns>
    bool ReadHands()
    {
        var fingers = 0;
        var isHeld = false;
        foreach (var touch in Game.Input.Touches)
        {
            if (touch.IsMouse)
                continue;
            fingers++;
            // A finger that presses a button of the HUD doesn't mean what lies hidden below it.
            if (!Game.Canvas.HasTaken(touch.Finger))
                Watch(touch);
            else if (touch.Phase != TouchPhase.Ended)
                isHeld = true;
        }
        if (fingers > 0)
            usesFingers = true;
        // Typing doesn't hide the gamepad, because fingers may write on a drawn keyboard.
        else if (Game.Input.Touches.Count > 0 || Game.Input.WasAnyPressed() && !Game.Input.IsTyping)
            usesFingers = false;
        return isHeld;
    }

    void Watch(Touch touch)
    {
        var input = InputManager.Instance;
        if (input.PadAt(Game.Canvas.FromPixels(touch.Start)) is not null)
        {
            if (touch.Phase == TouchPhase.Began)
                panelLandscape.Use();
        }
        else if (input.IsTap(touch) && input.IsLed)
            panelLandscape.CountTap();
        else if (
            touch.Phase == TouchPhase.Held
            && input.Finger.IsWaiting(touch)
            && panelLandscape.Hides(Game.Canvas.FromPixels(touch.Start))
        )
        {
            panelLandscape.Use();
            input.Finger.Take(touch);
        }
    }

    void FitWindow() => Apply(seconds: 0);

    void Apply(float seconds)
    {
        var screen = Game.Outside.Screen;
        var canvas = Game.Canvas;
        InputManager.Instance.landscapeMode = IsWanted;
        var factor = IsWanted ? GamepadFactor(screen.Width, screen.Height, canvas.Factor) : 0;
        var side = ScreenGamepadLandscape.PanelWidth * factor;
        MoveScreens(side / canvas.Factor, seconds);
        Show(factor / canvas.Factor, seconds);
        ScreenIngame.Instance.Fit();

        var camera = CameraController.Instance;
        camera.ChangeViewportResolution(screen.Width - (int)(2 * side), screen.Height);
        if (LocationManager.Instance.currentLocation is not null)
            camera.UpdateCurrentCameraLimits(glides: seconds > 0);
    }

    /// <summary>
    /// Returns how many of the window's pixels one pixel of the gamepad takes. The smallest screen always fits between
    /// its halves.
    /// </summary>
    internal static float GamepadFactor(int width, int height, float canvasFactor)
    {
        var free = (width - Canvas.SmallestSize.X * canvasFactor) / (2 * ScreenGamepadLandscape.PanelWidth);
        var share = LargestShare * width / ScreenGamepadLandscape.PanelWidth;
        var wished = Math.Max(1, Math.Min(height / DrawnHeight, share));
        if (Math.Min(wished, free) >= 2)
            return MathF.Floor(Math.Min(wished, free));
        foreach (var factor in smallFactors)
            if (factor <= wished && factor <= free)
                return factor;
        return free;
    }

    void MoveScreens(float side, float seconds)
    {
        var screens = ScreenManager.Instance;
        sides.Kill();
        if (seconds == 0)
            screens.SideWidth = side;
        else
            sides = Game
                .Tweens.Value(screens.Object, screens.SideWidth, side, seconds, width => screens.SideWidth = width)
                .InRealTime();
    }

    void Show(float scale, float seconds)
    {
        var isShown = scale > 0;
        InputManager.Instance.canvasAlternativeControls.IsActiveItself = !isShown;
        panelLandscape.KillTweens();
        if (isShown)
        {
            panelLandscape.Fit(scale);
            if (!panelLandscape.IsActiveItself)
                panelLandscape.Alpha = 0;
            panelLandscape.IsActiveItself = true;
        }
        if (seconds == 0)
        {
            panelLandscape.Alpha = isShown ? 1 : 0;
            panelLandscape.IsActiveItself = isShown;
        }
        else
            panelLandscape
                .FadeTo(isShown ? 1 : 0, seconds)
                .InRealTime()
                .OnDone(() => panelLandscape.IsActiveItself = isShown);
    }
}
