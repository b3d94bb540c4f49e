namespace Velmora.UI;

/// <summary>A wide key of a list: a picture, words that may have a side note, and a value or an arrow that leads on.</summary>
public sealed class ListRow : Button
{
    /// <param name="value">Stands at the end instead of the arrow: a number, or a switch that the whole row turns.</param>
    public ListRow(string icon, string text, Action? click = null, string? note = null, Widget? value = null)
        : base(null, click, Tone.Cream)
    {
        Title = new KeyWords(text, Lettering.Bold.FromStart());
        Add(new Widget { new Image(icon) }.Sized(28, 24));
        if (note is null)
            Add(Title.Growing());
        else
            Add(new Column { Title, (Note = new Label(note, Lettering.Note.FromStart())) }.Growing());
        Add(value ?? new Onwards());
        if (value is Toggle toggle)
        {
            toggle.LetsTouchesPass = true;
            Clicked += () => toggle.IsOn = !toggle.IsOn;
        }
    }

    public Label Title { get; }
    public Label? Note { get; }
}

/// <summary>A small arrow on whatever leads on. It points the way one reads.</summary>
public sealed class Onwards() : Image("panels/goes_on")
{
    // A new language shows it a frame later, which nobody sees.
    protected override void Draw(Brush brush)
    {
        LocalScale = new Vector2(Game.Texts.Language.IsRightToLeft ? -1 : 1, 1);
        base.Draw(brush);
    }
}
