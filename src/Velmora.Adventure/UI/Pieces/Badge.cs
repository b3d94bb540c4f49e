namespace Velmora.UI;

/// <summary>
/// A small number, such as a level: <c>button.Add(new Badge("3").At(Anchor.TopRight).Floating())</c>.
/// </summary>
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
