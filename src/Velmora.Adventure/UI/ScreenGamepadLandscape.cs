namespace Velmora.UI;

/// <summary>
/// The gamepad beside a wide window: a cross or a stick at the left, two round keys at the right. What the HUD shows in
/// other windows finds room above them.
/// </summary>
public sealed class ScreenGamepadLandscape : Widget
{
    /// <summary>Of each side, in its own units.</summary>
    public const float PanelWidth = 140;
    const float Gap = 8;

    /// <summary>One alone keeps its size.</summary>
    const int KeysBeside = 2;

    /// <summary>Beside a screen. Beside the game there is no glass: nothing lies over the stage that needn't.</summary>
    const float GlassAlpha = 0.85f;

    /// <summary>Whoever has been led so often by taps needs no cross, and nothing beside his screens. The switch below brings it back.</summary>
    const int FewTaps = 3;
    const float FaintAlpha = 0.4f;
    const float ChangeSeconds = 0.15f;

    /// <summary>So far beside the cross a thumb still looks for it.</summary>
    const float NearMiss = 20;

    /// <summary>Below his hearts and the keys.</summary>
    const float KeysEnd = 84;

    /// <summary>The window's edge seldom lies on a whole unit.</summary>
    const float OverEdge = 1;

    readonly JoystickArrows directional = new JoystickArrows("pad").At(Anchor.Center, 0, -20);
    readonly JoystickAnalog analog = new JoystickAnalog().At(Anchor.Center, 0, -20).Hidden();
    readonly HeartRow hearts = new();
    readonly HudButton buttonSkip = new("icons/sign-skip", static () => WhilePlaying(Hud.ButtonSkip));
    readonly HudButton buttonRestart = new("icons/sign-restart", static () => WhilePlaying(Hud.ButtonRestart));

    /// <summary>Those of the HUD's bar.</summary>
    readonly List<(BarKey Key, HudButton Button)> keys =
    [
        .. HudKey
            .All<BarKey>()
            .Select(static key => (key, new HudButton(key, static pressed => WhilePlaying(() => Hud.Press(pressed))))),
    ];
    Haste? confirming;
    readonly Widget leftAnchor;
    readonly Widget rightAnchor;
    readonly Widget[] shortcuts;
    readonly Widget[] glasses = [Glass(), Glass()];
    readonly Widget choice;
    readonly Widget answers;
    bool isPlaying;
    bool hasStick;
    int taps;

    public ScreenGamepadLandscape()
    {
        Add(Sides.Fill());
        Sides.Add(
            leftAnchor = new Widget
            {
                glasses[0],
                new Column(gap: Gap, padding: Gap)
                {
                    // Beside the ring, which stands at the edge of the game.
                    new Row(along: Align.End) { new Plate(padding: (6, 5)) { hearts }.High(24) },
                    Half(isRight: false),
                }
                    .FillTop()
                    .In(out var left),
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
                new Column(gap: Gap, padding: Gap)
                {
                    new Row(gap: Gap) { buttonSkip.Growing(), buttonRestart.Growing() },
                    Half(isRight: true),
                }
                    .FillTop()
                    .In(out var right),
                new Widget("Answers")
                {
                    new OrbButton("controls/confirm", ButtonOk).At(Anchor.Center, 29, 6),
                    new OrbButton("controls/cancel", ScreenKeys.Instance.Cancel).At(Anchor.Center, -31, -52),
                }
                    .Fill()
                    .In(out answers),
            }.At(Anchor.Right, OverEdge)
        );
        shortcuts = [left, right];
        foreach (var column in shortcuts)
            (column.Alpha, column.LetsTouchesPass) = (0, true);
        InputManager.Instance.Pads.AddRange([directional, analog]);
    }

    static Image Glass() => new Image("controls/side").Fill().Faded(GlassAlpha);

    /// <summary>Both halves, for scenes that want the whole window.</summary>
    public Widget Sides { get; } = new("Sides");

    /// <summary>The restart key, for whoever points at it.</summary>
    public Widget RestartButton => buttonRestart;

    static ScreenIngame Hud => ScreenIngame.Instance;

    Row Half(bool isRight)
    {
        var row = new Row(gap: Gap, along: isRight ? Align.End : Align.Start);
        foreach (var (key, button) in keys)
            if (key.IsAtRight == isRight)
                row.Add(button);
        return row;
    }

    /// <summary>While nothing but play lies on the screen.</summary>
    static void WhilePlaying(Action press)
    {
        if (ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: true })
            press();
    }

    /// <summary>Only where the HUD has them, too.</summary>
    public void ShowWaysOut(bool restart, bool skip) =>
        (buttonRestart.IsActiveItself, buttonSkip.IsActiveItself) = (restart, skip);

    /// <summary>For whoever points at it.</summary>
    public HudButton Of<T>()
        where T : BarKey => keys.Find(static one => one.Key is T).Button;

    /// <summary>What the bar would have, it has.</summary>
    public void SetBar(ScreenIngame.BottomBarTypes type)
    {
        foreach (var (key, button) in keys)
        {
            button.IsActiveItself = type != ScreenIngame.BottomBarTypes.Hidden && key.IsIn(type);
            button.Look();
        }
        foreach (var half in keys.GroupBy(static one => one.Key.IsAtRight))
        {
            var beside = Math.Max(KeysBeside, half.Count(static one => one.Button.IsActiveItself));
            foreach (var (_, button) in half)
                button.Wide((PanelWidth - Gap) / beside - Gap);
        }
    }

    /// <summary>Scenes and screens hide them with the HUD; the pads stay.</summary>
    public void SetShortcutsVisible(bool visible)
    {
        foreach (var column in shortcuts)
        {
            column.LetsTouchesPass = !visible;
            Fade(column, visible ? 1 : 0);
        }
        isPlaying = visible;
        LookNeeded();
    }

    bool IsIdle => taps >= FewTaps;

    /// <summary>A tap has led him somewhere.</summary>
    public void CountTap() => Count(taps + 1);

    /// <summary>He steers with it.</summary>
    public void Use() => Count(0);

    void Count(int value)
    {
        var wasIdle = IsIdle;
        taps = value;
        if (IsIdle == wasIdle)
            return;
        LookNeeded();
        Hud.Fit();
    }

    /// <summary>Where there is no cross, the HUD has room beside the game: from its upper left corner to there.</summary>
    public Vector2? FreeRoom =>
        IsActiveItself && IsIdle ? new Vector2(-PanelWidth, -KeysEnd) * leftAnchor.LocalScale : null;

    void LookNeeded()
    {
        (analog.IsActiveItself, directional.IsActiveItself) = (!IsIdle && hasStick, !IsIdle && !hasStick);
        Fade(choice, IsIdle ? FaintAlpha : 1);
        answers.LetsTouchesPass = !HasGlass;
        Fade(answers, HasGlass ? 1 : 0);
        foreach (var glass in glasses)
            Fade(glass, HasGlass ? GlassAlpha : 0);
    }

    static void Fade(Widget widget, float alpha)
    {
        widget.KillTweens();
        widget.FadeTo(alpha, ChangeSeconds).InRealTime();
    }

    /// <summary>Whoever touches it there means nothing in the world: it is hidden, or his thumb looks for the cross.</summary>
    public bool Swallows(Vector2 place) => !IsClear || !IsIdle && IsNearPad(place, NearMiss);

    /// <summary>The cross was there, and went for want of use. Whoever rests his thumb there looks for it.</summary>
    public bool Hides(Vector2 place) => isPlaying && IsIdle && IsNearPad(place, 0);

    bool IsNearPad(Vector2 place, float beside)
    {
        var pad = (Joystick)(hasStick ? analog : directional);
        return (pad.ToLocal(place) - pad.Corner - pad.Size / 2).Length() < pad.Size.X / 2 + beside;
    }

    /// <summary>What lies beside the game is as clear as the game.</summary>
    public bool IsClear => !HasGlass || Sides.Alpha == 0;

    /// <summary>It answers a screen.</summary>
    bool HasGlass => !isPlaying && !IsIdle;

    public void Fit(float scale)
    {
        foreach (var side in (Widget[])[leftAnchor, rightAnchor])
        {
            side.LocalScale = new Vector2(scale);
            side.Sized(PanelWidth, MathF.Ceiling(Game.Canvas.Size.Y / scale));
        }
    }

    /// <summary>The HUD's own hearts are hidden beside it.</summary>
    public void UpdateHp(int hp, int maxHp) => hearts.UpdateHp(hp, maxHp);

    void ToggleAnalog(bool isOn)
    {
        (hasStick, taps) = (isOn, 0);
        LookNeeded();
    }

    /// <summary>The key stays where it is, and means whatever screen is before him: so haste is judged by that.</summary>
    void ButtonOk()
    {
        confirming ??= new(Game.Canvas);
        if (confirming.Means((ScreenManager.Instance.currentScreen as Component)?.Object ?? this, isForGood: true))
            ScreenManager.Instance.PressConfirm();
    }
}
