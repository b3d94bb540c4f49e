namespace Velmora.UI;

/// <summary>
/// The gamepad beside a wide window: a cross or a stick at the left, two round buttons at the right. Players who lead
/// the hero by taps don't need the cross, so it vanishes after a few of them. Whoever steers by it keeps it.
/// </summary>
public sealed class ScreenGamepadLandscape : Widget
{
    /// <summary>Width of each side, in the gamepad's own units.</summary>
    public const float PanelWidth = 140;

    /// <summary>
    /// Opacity of the glass behind the gamepad while a screen is open. During the game there is no glass, so that the
    /// stage stays visible.
    /// </summary>
    const float GlassAlpha = 0.85f;

    /// <summary>
    /// A player who has led the hero by this many taps needs no cross, so it vanishes. The switch below brings it back.
    /// </summary>
    const int FewTaps = 3;

    /// <summary>
    /// Each press on the cross outweighs one later tap, up to this many: a player who steers by it also taps now and
    /// then, and would press where it was.
    /// </summary>
    const int MostPresses = 12;
    const float FaintAlpha = 0.4f;
    const float ChangeSeconds = 0.15f;

    /// <summary>A touch this close to the cross is still meant for the cross.</summary>
    const float NearMiss = 20;

    /// <summary>Distance from the upper edge to the end of the hearts and buttons.</summary>
    const float KeysEnd = 84;

    /// <summary>The sides reach this far over the window's edge, which seldom lies on a whole unit.</summary>
    const float OverEdge = 1;

    readonly JoystickArrows directional = new JoystickArrows("pad").At(Anchor.Center, 0, -20);
    readonly JoystickAnalog analog = new JoystickAnalog().At(Anchor.Center, 0, -20).Hidden();
    readonly Widget leftAnchor;
    readonly Widget rightAnchor;
    readonly Widget[] glasses = [Glass(), Glass()];

    /// <summary>The switch between cross and stick.</summary>
    readonly Widget choice;

    /// <summary>The round buttons at the right, which answer a screen.</summary>
    readonly Widget answers;
    Haste? confirming;

    /// <summary>Whether the game is played, and no screen lies over it.</summary>
    bool isPlaying;

    /// <summary>Whether the player has chosen the stick, and not the cross.</summary>
    bool hasStick;

    /// <summary>
    /// The taps that have led the hero since the player has last used the gamepad, less the presses before.
    /// </summary>
    int taps;

    public ScreenGamepadLandscape()
    {
        Add(Sides.Fill());
        Sides.Add(
            leftAnchor = new Widget
            {
                glasses[0],
                Hud.Left.FillTop(),
                directional,
                analog,
                new Row(gap: 9)
                {
                    new Image("controls/small_cross"),
                    new Switch(changed: ToggleAnalog),
                    new Image("controls/small_stick"),
                }
                    .At(Anchor.Bottom, 0, 24)
                    .In(out choice),
            }.At(Anchor.Left, -OverEdge)
        );
        Sides.Add(
            rightAnchor = new Widget
            {
                glasses[1],
                Hud.Right.FillTop(),
                new Widget("Answers")
                {
                    new OrbButton("controls/confirm", ButtonOk).At(Anchor.Center, 29, 6),
                    new OrbButton("controls/cancel", ScreenKeys.Instance.Cancel).At(Anchor.Center, -31, -52),
                }
                    .Fill()
                    .In(out answers),
            }.At(Anchor.Right, OverEdge)
        );
        foreach (var column in (Widget[])[Hud.Left, Hud.Right])
        {
            column.Alpha = 0;
            column.LetsTouchesPass = true;
        }
        InputManager.Instance.Pads.AddRange([directional, analog]);
    }

    /// <summary>Both sides of the gamepad, which fade when a scene needs the whole window.</summary>
    public Widget Sides { get; } = new("Sides");

    /// <summary>The hearts and buttons at the upper end of both sides.</summary>
    public GamepadHud Hud { get; } = new();

    /// <summary>
    /// The place beside the game that is free for the HUD while the cross is hidden, measured from the HUD's upper left
    /// corner; otherwise null.
    /// </summary>
    public Vector2? FreeRoom =>
        IsActiveItself && IsIdle ? new Vector2(-PanelWidth, -KeysEnd) * leftAnchor.LocalScale : null;

    /// <summary>Whether the world beside the game is as visible as the game.</summary>
    public bool IsClear => !HasGlass || Sides.Alpha == 0;

    /// <summary>Whether the gamepad lies on glass, because it serves a screen.</summary>
    bool HasGlass => !isPlaying && !IsIdle;

    /// <summary>
    /// Whether the cross is hidden, because the player leads the hero by taps. If he has chosen drawn keys in the
    /// options, it stays.
    /// </summary>
    bool IsIdle { get; set; }

    /// <summary>
    /// Whether a touch beside the game isn't meant for the world: the glass hides the world there, or the player's
    /// thumb looks for the cross.
    /// </summary>
    public bool Swallows(Vector2 place) => !IsClear || !IsIdle && IsNearPad(place, NearMiss);

    /// <summary>
    /// Whether a touch lies where the cross was before it vanished for want of use. The player's thumb looks for it
    /// there.
    /// </summary>
    public bool Hides(Vector2 place) => isPlaying && IsIdle && IsNearPad(place, 0);

    bool IsNearPad(Vector2 place, float beside)
    {
        var pad = (Joystick)(hasStick ? analog : directional);
        return (pad.ToLocal(place) - pad.Corner - pad.Size / 2).Length() < pad.Size.X / 2 + beside;
    }

    /// <summary>Lets both sides reach from the window's upper to its lower edge.</summary>
    /// <param name="scale">How many units of the canvas one unit of the gamepad takes.</param>
    public void Fit(float scale)
    {
        foreach (var side in (Widget[])[leftAnchor, rightAnchor])
        {
            side.LocalScale = new Vector2(scale);
            side.Sized(PanelWidth, MathF.Ceiling(Game.Canvas.Size.Y / scale));
        }
    }

    public void UpdateHp(int hp, int maxHp) => Hud.UpdateHp(hp, maxHp);

    /// <summary>Shows or hides the buttons together with the HUD. The cross and the stick stay.</summary>
    public void SetShortcutsVisible(bool visible)
    {
        foreach (var column in (Widget[])[Hud.Left, Hud.Right])
        {
            column.LetsTouchesPass = !visible;
            Fade(column, visible ? 1 : 0);
        }
        isPlaying = visible;
        LookNeeded();
    }

    /// <summary>Counts a tap that has led the hero somewhere.</summary>
    public void CountTap() => Count(taps + 1);

    /// <summary>Called for each press by which the player steers with the gamepad.</summary>
    public void Use() => Count(Math.Max(Math.Min(taps, 0) - 1, -MostPresses));

    /// <summary>Changes between cross and stick. Whoever does that wants to see them.</summary>
    void ToggleAnalog(bool isOn)
    {
        hasStick = isOn;
        Use();
        LookNeeded();
    }

    void Count(int value)
    {
        taps = value;
        Reconsider();
    }

    /// <summary>
    /// Hides the cross or brings it back. Called when the player has tapped or steered, and when he has chosen other
    /// controls in the options.
    /// </summary>
    public void Reconsider()
    {
        var isIdle = taps >= FewTaps && !InputManager.Instance.alternativeControlMode;
        if (isIdle == IsIdle)
            return;
        IsIdle = isIdle;
        LookNeeded();
        // The HUD's column of buttons uses the free room.
        ScreenIngame.Instance.Fit();
    }

    /// <summary>Shows those parts of the gamepad that the player needs now.</summary>
    void LookNeeded()
    {
        analog.IsActiveItself = !IsIdle && hasStick;
        directional.IsActiveItself = !IsIdle && !hasStick;
        Fade(choice, IsIdle ? FaintAlpha : 1);
        answers.LetsTouchesPass = !HasGlass;
        Fade(answers, HasGlass ? 1 : 0);
        foreach (var glass in glasses)
            Fade(glass, HasGlass ? GlassAlpha : 0);
    }

    static Image Glass() => new Image("controls/side").Fill().Faded(GlassAlpha);

    static void Fade(Widget widget, float alpha)
    {
        widget.KillTweens();
        widget.FadeTo(alpha, ChangeSeconds).InRealTime();
    }

    /// <summary>
    /// Confirms whatever screen is open. A hasty press is therefore recognised by the screen, and not by the button.
    /// </summary>
    void ButtonOk()
    {
        confirming ??= new(Game.Canvas);
        if (confirming.TryPress((ScreenManager.Instance.currentScreen as Component)?.Object ?? this, isForGood: true))
            ScreenManager.Instance.PressConfirm();
    }
}
