using Velmora.Characters;
using Velmora.Journal;
using Velmora.UI;
using ControlType = Velmora.Hero.InputManager.ControlType;
using DpadPosition = Velmora.Hero.InputManager.DpadPosition;

namespace Velmora.Menus;

/// <summary>
/// The settings for controls on the screen: a stick under the finger, arrows or a cross, and their place. Mouse,
/// keyboard and gamepad each have a page that explains them.
/// </summary>
public sealed class ScreenControls : Screen<ScreenControls>
{
    static readonly (ControlType Type, string Name, string Picture)[] types =
    [
        (ControlType.Swipe, "ControlSwipe", "steering/stick"),
        (ControlType.Arrows, "ControlArrows", "steering/arrows"),
        (ControlType.Dpad, "ControlCross", "steering/cross"),
    ];

    static readonly (DpadPosition Place, string Name)[] places =
    [
        (DpadPosition.Left, "Left"),
        (DpadPosition.Center, "Center"),
        (DpadPosition.Right, "Right"),
    ];

    readonly HeroPreview hero = new() { LetsTouchesPass = true };
    readonly List<Image> frames = [];

    /// <summary>The pages behind the tabs, in the order of <see cref="InputDevice"/>.</summary>
    readonly List<Widget> pages = [];
    Tabs devices = null!;
    public readonly List<Button> selectButtons = [];
    public readonly List<Button> buttonsPosition = [];
    public KnobSlider sliderSensitivity = null!;

    static InputManager Input => InputManager.Instance;

    // The hint for beginners opens this screen over the game, and not over the options.
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    /// <summary>Keys begin on the tab of the open page.</summary>
    public override Widget? FirstForKeys => devices[devices.Chosen];

    protected override Widget Build()
    {
        var kinds = Enum.GetValues<InputDevice>();
        pages.AddRange(kinds.Select(PageOf));
        var sheet = new Sheet();
        pages.ForEach(page => sheet.Add(page.Fill()));
        return new Panel("Controls", Tone.Plum, close: ButtonClose, width: ScreenOptions.PanelWidth, gap: 8)
        {
            new Column { new Tabs(ShowPage, [.. kinds.Select(IconOf)]).In(out devices), sheet },
        };
    }

    static string IconOf(InputDevice device) =>
        device switch
        {
            InputDevice.Finger => "steering/finger",
            InputDevice.Mouse => "steering/mouse",
            InputDevice.Keys => "steering/keys",
            _ => "icons/pad",
        };

    Column PageOf(InputDevice device) =>
        device switch
        {
            InputDevice.Finger => Settings(),
            InputDevice.Mouse => MousePage(),
            _ => ControlsTable.Of(device),
        };

    /// <summary>The page with all that can be chosen, for controls on the screen.</summary>
    Column Settings()
    {
        var choices = new Row(gap: 6);
        foreach (var (type, name, picture) in types)
        {
            var button = new Button("Select", () => Choose(type));
            button.Label!.MaxLines = 1;
            selectButtons.Add(button);
            var frame = new Image("panels/slot") { new Image(picture) }.High(64);
            frames.Add(frame);
            choices.Add(
                new Column(gap: 4)
                {
                    frame,
                    new Label(name, Lettering.Text) { MaxLines = 1 },
                    button,
                }.Growing()
            );
        }
        var positions = new Row(gap: 6);
        foreach (var (place, name) in places)
        {
            var button = new Button(name, () => ButtonDpadPosition(place)).Growing();
            buttonsPosition.Add(button);
            positions.Add(button);
        }
        return new Column(gap: 8, padding: 10)
        {
            choices,
            new Widget().Growing(),
            new Label("ControlPlace", Lettering.Heading),
            positions,
            new Widget().Growing(),
            new Label("Sensitivity", Lettering.Heading),
            new KnobSlider(least: 0, most: 4, changed: OnSetSwipeSensitivity) { IsWhole = true }.In(
                out sliderSensitivity
            ),
        };
    }

    /// <summary>The page for the mouse: the hero before the place that is clicked, and what else it does.</summary>
    Column MousePage()
    {
        var page = ControlsTable.Of(InputDevice.Mouse);
        page.Add(
            new Widget("Scene")
            {
                new Image("panels/slot").Fill(),
                new Widget
                {
                    new Meadow(edge: 70, zoom: 2).Fill(),
                    hero.At(Anchor.Bottom, -66, 22),
                    new Image("hero/target") { LocalScale = new Vector2(2) }.At(Anchor.Bottom, 66, 10),
                    Hand().At(Anchor.Bottom, 72, 20),
                }
                    .Fill(3)
                    .Clipping(),
            }.High(168)
        );
        page.Children[^1].SiblingIndex = 0;
        return page;
    }

    /// <summary>Makes a hand that clicks again and again.</summary>
    static Image Hand()
    {
        var hand = new Image { LocalScale = new Vector2(2) };
        hand.Add(new Animator("hand") { IsInRealTime = true }).Play("Tap");
        return hand;
    }

    void ShowPage(int device)
    {
        for (var i = 0; i < pages.Count; i++)
            pages[i].IsActiveItself = i == device;
    }

    public override void Show(float delay)
    {
        var save = SaveManager.Instance;
        save.KnowsControls = true;
        SetCurrentControl(save.ControlType);
        SetDpadPosition(save.DpadPosition);
        sliderSensitivity.Value = Input.Sensitivity;
        hero.Show(save.CurrentAvatar, save.EquipmentsEquipped);
        devices.Chosen = (int)Game.Input.Device;
        ShowPage(devices.Chosen);
        base.Show(delay);
    }

    protected override void EndHide() =>
        AnalyticsManager.SetUserProperty("control_type", SaveManager.Instance.ControlType.ToString());

    /// <summary>Chooses the controls and closes the screen, so that the player can try them at once.</summary>
    void Choose(ControlType type)
    {
        Screens.Hide(this);
        Input.SetControlScheme(type);
    }

    void SetCurrentControl(ControlType controlType)
    {
        for (var i = 0; i < selectButtons.Count; i++)
        {
            var isChosen = types[i].Type == controlType;
            selectButtons[i].IsChosen = isChosen;
            selectButtons[i].IsEnabled = !isChosen;
            frames[i].Picture = Game.Pictures[isChosen ? "panels/slot-chosen" : "panels/slot"];
            selectButtons[i].Label!.Say(isChosen ? "Selected" : "Select");
        }
    }

    public void ButtonDpadPosition(DpadPosition position)
    {
        SetDpadPosition(position);
        Input.SetDpadPosition(position);
    }

    void SetDpadPosition(DpadPosition position)
    {
        for (var i = 0; i < buttonsPosition.Count; i++)
            buttonsPosition[i].IsChosen = places[i].Place == position;
    }

    void OnSetSwipeSensitivity(float value) => Input.SetSwipeSensitivity((int)value);

    /// <summary>
    /// The sheet below the tabs. It is as large as the largest page, so that nothing moves between tabs.
    /// </summary>
    sealed class Sheet : Widget
    {
        public Sheet() => Add(new Image("panels/sheet").Fill());

        protected override Vector2 AskContents(float widest) =>
            Children.OfType<Widget>().Select(page => page.Ask(widest)).Aggregate(Vector2.Max);
    }
}
