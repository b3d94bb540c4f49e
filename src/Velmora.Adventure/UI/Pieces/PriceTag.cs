namespace Velmora.UI;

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
