namespace Velmora.UI;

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
        LeadToMore(more is not null);
    }

    public Image Icon { get; }
    public Label Label { get; }

    /// <summary>Lets a press lead to more. Otherwise the counter has no plus sign, and only shows the number.</summary>
    public void LeadToMore(bool isAllowed)
    {
        plus.IsActiveItself = isAllowed;
        IsEnabled = isAllowed;
        Label.Fill(new Insets(16, 0, isAllowed ? 18 : 6, 0));
    }
}
