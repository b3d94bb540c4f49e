namespace Velmora.UI;

/// <summary>
/// A wide button in a list: a picture, words with an optional side note, and a value or an arrow that leads on.
/// </summary>
public sealed class ListRow : Button
{
    /// <param name="value">
    /// Shown at the end instead of the arrow: a number, or a switch that a press on the whole row turns.
    /// </param>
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
