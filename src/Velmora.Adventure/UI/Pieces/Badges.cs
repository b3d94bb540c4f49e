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
/// Something waits behind this button, on whose upper right corner it sits. It is red until he has had it in sight for a
/// while, and a quiet dot from then on: what calls all the time is no longer heard. While he is taught something, it lures
/// nobody away.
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

        /// <summary>The next time that something waits, it is new again.</summary>
        protected override void OnDisabled()
        {
            if (Mark.IsActiveItself)
                return;
            seenSeconds = 0;
            Mark.Picture = Game.Pictures["panels/waiting_mark"];
        }

        /// <summary>Behind an open screen the HUD is only faded.</summary>
        bool IsSeen()
        {
            for (Widget? place = Mark; place is not null; place = place.Parent as Widget)
                if (place.Alpha == 0)
                    return false;
            return true;
        }
    }
}

/// <summary>A button that keys and gamepads press from afar. It shows with which.</summary>
public interface IHasKeyCap
{
    KeyCap Cap { get; }
}

/// <summary>A key of the keyboard or a button of a gamepad. It lies on what it presses, and nobody presses it there.</summary>
public sealed class KeyCap : Row
{
    /// <summary>A face that begins so is a picture, all others are words.</summary>
    const string Signs = "steering/";

    /// <summary>From a card's lower edge to its middle: what the card costs stays free.</summary>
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

    /// <summary>As buttons wear it.</summary>
    public static KeyCap InCorner() => new KeyCap(padding: (5, 0)).At(Anchor.TopLeft, -2, 4).Floating();

    /// <summary>On a key's upper corner; on a card's lower rim, or it would hide what lies there.</summary>
    public void LieOn(Widget key) =>
        Position =
            key is Card
                ? key.ToScene(key.Corner + new Vector2(key.Size.X / 2, -CardReach))
                : key.ToScene(key.Corner + new Vector2(Size.X / 2 - 2, key.Size.Y + 4 - Size.Y / 2));

    /// <summary>For whoever has nothing but fingers, and where there is no such key, it isn't there.</summary>
    /// <param name="number">On a keyboard; 0 for none.</param>
    public void Show(InputDevice device, Key? onPad, int number)
    {
        Face = (device, onPad) switch
        {
            // The HUD asks every second, and this is always the same text.
            (InputDevice.Keys, _) when number > 0 => number.ToString(CultureInfo.InvariantCulture),
            (InputDevice.Pad, Key.PadLeftShoulder) => "L",
            (InputDevice.Pad, Key.PadRightShoulder) => "R",
            (InputDevice.Pad, Key.PadNorth) => "steering/north-cap",
            _ => "",
        };
        IsActiveItself = Face != "";
    }

    /// <summary>What stands on it, or a picture: a gamepad's round buttons are told by their places.</summary>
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

/// <summary>How much there is of something, on a dark plate behind its picture. Its plus leads to more.</summary>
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

    /// <summary>Without its plus it only tells.</summary>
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
