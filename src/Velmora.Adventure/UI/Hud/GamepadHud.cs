namespace Velmora.UI;

/// <summary>
/// The hearts and buttons above the drawn gamepad. They are parts of the HUD that lie over the game in other windows.
/// </summary>
public sealed class GamepadHud
{
    const float Gap = 8;

    /// <summary>
    /// A row has room for at least this many buttons, so that a single one doesn't get wider than usual.
    /// </summary>
    const int KeysBeside = 2;

    readonly HeartRow hearts = new();
    readonly HudButton buttonSkip = new("icons/sign-skip", static () => WhilePlaying(Hud.ButtonSkip));

    /// <summary>The buttons of the HUD's bar, which are repeated here.</summary>
    readonly List<(BarKey Key, HudButton Button)> keys =
    [
        .. HudKey
            .All<BarKey>()
            .Select(static key => (key, new HudButton(key, static pressed => WhilePlaying(() => Hud.Press(pressed))))),
    ];

    public GamepadHud()
    {
        Left = new Column(gap: Gap, padding: Gap)
        {
            // The hearts stand next to the level ring, which is at the game's edge.
            new Row(along: Align.End) { new Plate(padding: (6, 5)) { hearts }.High(24) },
            Half(isRight: false),
        };
        Right = new Column(gap: Gap, padding: Gap)
        {
            new Row(gap: Gap) { buttonSkip.Growing(), RestartButton.Growing() },
            Half(isRight: true),
        };
    }

    /// <summary>The column above the cross.</summary>
    public Column Left { get; }

    /// <summary>The column above the round buttons.</summary>
    public Column Right { get; }

    /// <summary>The restart button, for lessons that point at it.</summary>
    public HudButton RestartButton { get; } = new("icons/sign-restart", static () => WhilePlaying(Hud.ButtonRestart));

    static ScreenIngame Hud => ScreenIngame.Instance;

    /// <summary>The button of a kind of key, for lessons that point at it.</summary>
    public HudButton Of<T>()
        where T : BarKey => keys.Find(static entry => entry.Key is T).Button;

    /// <summary>Updates the hearts. The HUD hides its own beside them.</summary>
    public void UpdateHp(int hp, int maxHp) => hearts.UpdateHp(hp, maxHp);

    /// <summary>Shows the buttons to restart and skip only where the HUD has them, too.</summary>
    public void ShowWaysOut(bool restart, bool skip)
    {
        RestartButton.IsActiveItself = restart;
        buttonSkip.IsActiveItself = skip;
    }

    /// <summary>Shows the buttons that the HUD's bar has in this layout.</summary>
    public void SetBar(ScreenIngame.BottomBarTypes type)
    {
        foreach (var (key, button) in keys)
        {
            button.IsActiveItself = type != ScreenIngame.BottomBarTypes.Hidden && key.IsIn(type) && key.IsWanted;
            button.Look();
        }
        foreach (var half in keys.GroupBy(static entry => entry.Key.IsAtRight))
        {
            var beside = Math.Max(KeysBeside, half.Count(static entry => entry.Button.IsActiveItself));
            foreach (var (_, button) in half)
                button.Wide((ScreenGamepadLandscape.PanelWidth - Gap) / beside - Gap);
        }
    }

    Row Half(bool isRight)
    {
        var row = new Row(gap: Gap, along: isRight ? Align.End : Align.Start);
        foreach (var (key, button) in keys)
            if (key.IsAtRight == isRight)
                row.Add(button);
        return row;
    }

    /// <summary>Presses a button only while no screen covers the game.</summary>
    static void WhilePlaying(Action press)
    {
        if (ScreenManager.Instance.LetsPlayerWalk)
            press();
    }
}
