using Velmora.Arranging;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>All tools of the workbench, laid out for one kind of window.</summary>
abstract class Toolbox : Widget
{
    protected const float Gap = 6;
    const float AppearSeconds = 0.12f;

    readonly Label width = new(style: Lettering.Bold.Large());
    readonly Label height = new(style: Lettering.Bold.Large());
    readonly bool isBeside;
    readonly Holds rests = WorkshopManager.Instance.Test.Rests;

    /// <summary>The widget to which keys return when the panel of the selected piece closes.</summary>
    Widget? keysWereAt;

    protected Toolbox(bool isBeside, Action test)
    {
        this.isBeside = isBeside;
        Test = new NumberedKey("TestStage", test, icon: "icons/sign-play", isMain: true);
        Sizes = new Grid(columns: isBeside ? 1 : 2, gap: Gap)
        {
            new Stepper("workshop_icons/width", width, () => Manager.Resize(-1, 0), () => Manager.Resize(1, 0)),
            new Stepper("workshop_icons/height", height, () => Manager.Resize(0, -1), () => Manager.Resize(0, 1)),
        };
        Drawer = new Column(along: Align.End);
        ToPieces = new Button(null, () => Bench.Brush = null, Tone.Plum, "workshop_icons/pieces");
        Manager.Changed += ShowSize;
        ShowSize();
        rests.Changed += ShowRest;
        ShowRest(!rests.AreFree);
        Test.ShowKey(Game.Input.Device);
    }

    /// <summary>The buttons for the size of the stage.</summary>
    public Widget Sizes { get; }

    /// <summary>The pieces and brushes.</summary>
    public Widget Shelf { get; protected init; } = null!;

    /// <summary>The place of the selected piece's panel.</summary>
    public Widget Drawer { get; }

    /// <summary>The button that starts a test, once the last one is long enough ago.</summary>
    public NumberedKey Test { get; }

    /// <summary>The button that puts the brush away.</summary>
    protected Button ToPieces { get; }

    protected WorkshopManager Manager { get; } = WorkshopManager.Instance;
    protected Workbench Bench => Manager.Bench;
    static ScreenWorkshopCreateMode Screen => ScreenWorkshopCreateMode.Instance;

    protected override void OnDestroyed()
    {
        Manager.Changed -= ShowSize;
        rests.Changed -= ShowRest;
    }

    void ShowRest(bool isResting) => Test.IsEnabled = !isResting;

    void ShowSize()
    {
        width.Number = Manager.Size.x;
        height.Number = Manager.Size.y;
    }

    /// <summary>Hides what stands in the panel's place, or shows it again.</summary>
    protected abstract void MakeRoom(bool isOpen);

    /// <summary>
    /// Shows the panel of the selected piece. Keys begin there while it is open, and return to where they were.
    /// </summary>
    public void ShowPanel()
    {
        var open = Drawer.Find<EditPanel>();
        if (open is null || open.Piece != Bench.Selected)
        {
            if (open is not null)
            {
                open.Destroy();
                Screen.KeysWereAt = keysWereAt;
                if (Game.Canvas.Focus.Current is { IsDestroyed: true })
                    Game.Canvas.Focus.Hide();
            }
            if (Bench.Selected is not null)
            {
                var panel = new EditPanel(isBeside) { Alpha = 0 };
                panel.FadeTo(1, AppearSeconds).InRealTime();
                Drawer.Add(panel);
                keysWereAt = Screen.KeysWereAt;
                Screen.KeysWereAt = panel;
            }
        }
        MakeRoom(Bench.Selected is not null);
    }
}
