using static Velmora.UI.ScreenIngame.BottomBarTypes;

namespace Velmora.UI;

/// <summary>
/// Buttons for other screens, along the lower edge or in the lower right corner. Each layout shows its own tray of
/// buttons; each button is described by a <see cref="BarKey"/>.
/// </summary>
public sealed class BottomBar : Widget
{
    /// <summary>The buttons stand in a column where a window is at least so many times as wide as high.</summary>
    public const float ColumnShape = 1.5f;

    /// <summary>Width of the buttons in a window that is hardly wider than high.</summary>
    const float NarrowKey = 32;

    /// <summary>
    /// Width of a stage's buttons in a tall window. They leave both corners free for the buttons that would otherwise
    /// lie on the stage.
    /// </summary>
    const float StageKey = 36;

    /// <summary>Layouts on the same line share a tray.</summary>
    static readonly ScreenIngame.BottomBarTypes[][] trays =
    [
        [CompleteWithTown, CompleteWithoutSocial, CompleteWithMap, OptionsShopAndBag, OptionsShopBagAndQuest],
        [Compact],
        [ScreenIngame.BottomBarTypes.Workshop],
        [OptionsOnly],
    ];

    /// <summary>The buttons of all trays. Keys of several trays have one on each.</summary>
    readonly List<(BarKey Key, HudButton Button)> buttons = [];
    ScreenIngame.BottomBarTypes layout = Hidden;

    /// <summary>The tray of each layout, indexed by the layout.</summary>
    public readonly List<Widget> bottomBars;

    public BottomBar(ScreenIngame hud)
    {
        var keys = HudKey.All<BarKey>();
        var trayOf = new SortedList<ScreenIngame.BottomBarTypes, Widget>();
        foreach (var layouts in trays)
        {
            var tray = new Tray(gap: 6, padding: new Insets(7, 6, 7, 7));
            foreach (var key in keys.Where(key => layouts.Any(key.IsIn)))
            {
                var button = new HudButton(key, hud.Press);
                buttons.Add((key, button));
                tray.Add(button);
            }
            Add(tray.Named($"{layouts[0]}").At(Anchor.Bottom, 0, 4).Hidden());
            foreach (var layout in layouts)
                trayOf.Add(layout, tray);
        }
        bottomBars = [.. trayOf.Values];
        Current = bottomBars[0];
    }

    /// <summary>The tray that was shown last, even while the bar is hidden.</summary>
    public Widget Current { get; private set; }

    /// <summary>Whether a tall window has room for a button at each side of the bar, as all stages have.</summary>
    public bool LeavesCorners =>
        !Game.Outside.Screen.IsLandscape && layout is CompleteWithMap or OptionsShopBagAndQuest or OptionsOnly;

    /// <summary>
    /// Whether a wide window is hardly wider than high. A column of buttons would reach into its stage, and so would a
    /// long row: the buttons stay in a row and get narrower.
    /// </summary>
    bool IsSquarish => Game.Outside.Screen.IsLandscape && Game.Canvas.Size.X < Game.Canvas.Size.Y * ColumnShape;

    /// <summary>The button of a kind of key, on the present tray or else on the first tray that has it.</summary>
    public HudButton Of<T>()
        where T : BarKey =>
        buttons.Find(entry => entry.Key is T && entry.Button.Parent == Current).Button
        ?? buttons.Find(static entry => entry.Key is T).Button;

    /// <summary>The first visible button, or null.</summary>
    public HudButton? First => buttons.Find(static entry => entry.Button.IsActive).Button;

    /// <summary>The key whose button stays in the same corner in all layouts.</summary>
    public BarKey CornerKey => buttons.Find(static entry => entry.Key.IsInCorner).Key;

    /// <summary>The button whose number or shortcut was just pressed, if the present layout has it.</summary>
    public (BarKey Key, HudButton Button)? Struck(InputState input)
    {
        foreach (var (key, button) in buttons)
            if (
                key.Shortcut is { } shortcut && input.WasPressed(shortcut) && (button.IsActive || key.IsInCorner)
                || key.Number is { } number && button.IsActive && input.WasPressed(Key.D0 + number)
            )
                return (key, button);
        return null;
    }

    /// <summary>
    /// A wide window has no room below the play field, so the buttons move to its lower right corner.
    /// </summary>
    public void Fit(bool isWide)
    {
        foreach (var tray in bottomBars)
        {
            ((Tray)tray).IsColumn = isWide && !IsSquarish;
            if (isWide)
                tray.At(Anchor.BottomRight, -4, 4);
            else
                tray.At(Anchor.Bottom, 0, 4);
        }
        SizeKeys();
        // The buttons lie above the tray's own picture. In a wide window they grow upwards from the corner, so that
        // none moves when another one goes.
        foreach (var (_, button) in buttons)
            button.SiblingIndex = isWide ? 1 : int.MaxValue;
        foreach (var (key, button) in buttons)
            if (key.IsInCorner)
                button.SiblingIndex = isWide ? int.MaxValue : 1;
    }

    /// <summary>Makes the buttons as wide as this window and this layout allow.</summary>
    void SizeKeys()
    {
        var width =
            IsSquarish ? NarrowKey
            : LeavesCorners && layout != OptionsOnly ? StageKey
            : HudButton.UsualWidth;
        foreach (var (_, button) in buttons)
            button.Width = width;
    }

    /// <summary>Shows the buttons of a layout.</summary>
    public void Set(ScreenIngame.BottomBarTypes type)
    {
        layout = type;
        Current.IsActiveItself = false;
        if (type == Hidden)
            return;
        Current = bottomBars[(int)type];
        Current.IsActiveItself = true;
        foreach (var (key, button) in buttons)
            if (button.Parent == Current)
                button.IsActiveItself = key.IsIn(type) && key.IsWanted;
        SizeKeys();
        Look();
    }

    /// <summary>Updates all visible buttons to the present state of their keys.</summary>
    public void Look()
    {
        foreach (var (_, button) in buttons)
            if (button.IsActive)
            {
                button.Look();
                button.ShowKey(Game.Input.Device);
            }
    }
}
