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

/// <summary>Something new waits behind this button. It sits on the button's upper right corner.</summary>
public sealed class WaitingMark : Image
{
    public WaitingMark()
        : base("panels/waiting_mark") => this.At(Anchor.TopRight, 3, 3).Floating();
}

/// <summary>A key of the keyboard. It lies on what it leads to, and nobody presses it there.</summary>
public sealed class KeyCap : Row
{
    public KeyCap(Insets padding)
        : base(padding: padding)
    {
        Add(new Image("panels/button-cream").Fill().Floating());
        Add(Label = new Label(style: Lettering.Bold));
        LetsTouchesPass = true;
    }

    public Label Label { get; }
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
