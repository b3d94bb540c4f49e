namespace Velmora.UI;

/// <summary>A title band with pointed ends.</summary>
public sealed class Ribbon : Image
{
    readonly bool isLarge;

    public Ribbon(string text, Tone tone = Tone.Plum, bool isLarge = true)
    {
        this.isLarge = isLarge;
        Add(Label = new Label(text).Fill(isLarge ? new Insets(26, 2, 26, 3) : new Insets(12, 0, 12, 3)));
        Label.MaxLines = 1;
        Tone = tone;
        this.High(isLarge ? 31 : 19);
    }

    public Label Label { get; }

    /// <summary>The largest width that the ribbon may take. A longer title gets smaller letters.</summary>
    public float Widest { private get; set; } = float.PositiveInfinity;

    public Tone Tone
    {
        set
        {
            Picture = Game.Pictures[value.Of(isLarge ? "panels/ribbon" : "panels/ribbon_small")];
            var style = Lettering.On(value);
            Label.Style = isLarge ? style.Large() : style;
        }
    }

    protected override Vector2 AskContents(float widest) => base.AskContents(Math.Min(widest, Widest));
}
