namespace Velmora.UI;

/// <summary>A small number, such as a level: <c>button.Add(new Badge("3").At(Anchor.TopRight).Floating())</c>.</summary>
public sealed class Badge : Image
{
    public Badge(string text = "", Tone tone = Tone.Berry)
        : base(tone.Of("panels/badge"))
    {
        Add(Label = new Label(style: Lettering.On(tone) with { Outline = null }).Fill((4, 0)));
        Label.Text = text;
        this.High(14);
    }

    public Label Label { get; }
}

/// <summary>
/// Sits on a button's upper right corner and tells that something new waits behind it. The mark is red until the player
/// has had it in sight for a while, then a quiet dot, because a constant call is soon ignored. During a lesson it is
/// quiet from the start.
/// </summary>
public sealed class WaitingMark : Image
{
    const float CallSeconds = 5;

    public WaitingMark()
        : base("panels/waiting_mark")
    {
        this.At(Anchor.TopRight, 3, 3).Floating();
        Add(new Calming());
    }

    sealed class Calming : Component, IUpdated
    {
        float seenSeconds;

        Image Mark => (Image)Object;

        public void Update()
        {
            if (seenSeconds >= CallSeconds || !IsSeen())
                return;
            seenSeconds = Rests.Instance.LessonHolds.AreFree ? seenSeconds + Game.Time.Real.Delta : CallSeconds;
            if (seenSeconds >= CallSeconds)
                Mark.Picture = Game.Pictures["panels/waiting_mark-seen"];
        }

        /// <summary>When something waits again, the mark is red again.</summary>
        protected override void OnDisabled()
        {
            if (Mark.IsActiveItself)
                return;
            seenSeconds = 0;
            Mark.Picture = Game.Pictures["panels/waiting_mark"];
        }

        /// <summary>Behind an open screen the HUD is active but faded out, so the mark can't be seen.</summary>
        bool IsSeen()
        {
            for (Widget? place = Mark; place is not null; place = place.Parent as Widget)
                if (place.Alpha == 0)
                    return false;
            return true;
        }
    }
}

/// <summary>A button that also has a key on the keyboard or gamepad, and shows which.</summary>
public interface IHasKeyCap
{
    KeyCap Cap { get; }
}

/// <summary>
/// A picture of a keyboard key or a gamepad button. It lies on the button that the key presses, and can't be pressed
/// itself.
/// </summary>
public sealed class KeyCap : Row
{
    /// <summary>A face with this beginning is a picture; all others are words.</summary>
    const string Signs = "steering/";

    /// <summary>Distance from a card's lower edge to the cap's middle, so that the card's price stays visible.</summary>
    const float CardReach = 3;

    static readonly Insets aroundSign = new(3, 3, 3, 5);

    readonly Insets aroundWords;
    readonly Label label = new(style: Lettering.Bold);
    readonly Image sign = new();

    public KeyCap(Insets padding)
        : base(padding: padding)
    {
        aroundWords = padding;
        Add(new Image("panels/button-cream").Fill().Floating());
        Add(label);
        Add(sign);
        LetsTouchesPass = true;
    }

    /// <summary>Creates a key cap for the corner of a button.</summary>
    public static KeyCap InCorner() => new KeyCap(padding: (5, 0)).At(Anchor.TopLeft, -2, 4).Floating();

    /// <summary>
    /// Places the cap on a button's upper corner. On a card it lies on the lower rim, because it would hide the card's
    /// picture elsewhere.
    /// </summary>
    public void LieOn(Widget key) =>
        Position =
            key is Card
                ? key.ToScene(key.Corner + new Vector2(key.Size.X / 2, -CardReach))
                : key.ToScene(key.Corner + new Vector2(Size.X / 2 - 2, key.Size.Y + 4 - Size.Y / 2));

    /// <summary>
    /// Shows the key for the present device. The cap is hidden for players with only fingers, and if there is no such
    /// key.
    /// </summary>
    /// <param name="number">The number key on a keyboard, or 0 for none.</param>
    public void Show(InputDevice device, Key? onPad, int number)
    {
        Face = (device, onPad) switch
        {
            // The HUD asks every second; small numbers always return the same string.
            (InputDevice.Keys, _) when number > 0 => number.ToString(CultureInfo.InvariantCulture),
            (InputDevice.Pad, Key.PadLeftShoulder) => "L",
            (InputDevice.Pad, Key.PadRightShoulder) => "R",
            (InputDevice.Pad, Key.PadNorth) => "steering/north-cap",
            _ => "",
        };
        IsActiveItself = Face != "";
    }

    /// <summary>
    /// The words on the cap, or the name of a picture: a gamepad's round buttons are shown by their places.
    /// </summary>
    public string Face
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            var isPicture = value.StartsWith(Signs);
            (label.IsActiveItself, sign.IsActiveItself) = (!isPicture, isPicture);
            Padding = isPicture ? aroundSign : aroundWords;
            if (isPicture)
                sign.Picture = Game.Pictures[$"{Signs}{value[Signs.Length..]}"];
            else
                label.Text = value;
        }
    } = "";
}

/// <summary>
/// Shows how much there is of something, on a dark plate behind its picture. A plus sign leads the player to more.
/// </summary>
public sealed class Counter : Pressable
{
    readonly Image plus = new Image("panels/plus").At(Anchor.Right, -2);

    public Counter(string icon, Action? more = null, float width = 82)
        : base(more)
    {
        Add(new Image("panels/plate").Fill(new Insets(6, 1, 0, 0)));
        Add(Icon = new Image(icon).At(Anchor.Left));
        Add(Label = new Label(style: Lettering.Plate));
        Add(plus);
        this.Sized(width, 20);
        LeadsToMore = more is not null;
    }

    /// <summary>Whether a press leads to more. If not, the counter has no plus sign and only shows the number.</summary>
    public bool LeadsToMore
    {
        set
        {
            IsEnabled = plus.IsActiveItself = value;
            Label.Fill(new Insets(16, 0, value ? 18 : 6, 0));
        }
    }

    public Image Icon { get; }
    public Label Label { get; }
}

/// <summary>A picture and a number on sunken paper.</summary>
public sealed class PriceTag : Framed
{
    public PriceTag(string icon, string text = "")
        : base("panels/well", gap: 3, padding: (7, 3))
    {
        Add(new Image(icon));
        Add(Label = new Label(style: Lettering.Bold));
        Label.Text = text;
        this.High(20);
    }

    public Label Label { get; }
}
