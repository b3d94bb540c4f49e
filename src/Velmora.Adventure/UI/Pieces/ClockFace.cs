using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>
/// A time that changes every second, such as 12:05:09. Each digit is a label of its own, because a digit's picture
/// exists already, while a whole new text would have to be painted each second.
/// </summary>
public sealed class ClockFace : Row
{
    const int MostCharacters = 8;
    const string Characters = "0123456789:";

    static readonly string[] single = [.. Characters.Select(static character => character.ToString())];

    readonly Label[] digits = new Label[MostCharacters];
    readonly SharedText time;

    public ClockFace(SharedText time, TextStyle style)
        : base(gap: 1, padding: 0)
    {
        this.time = time;
        for (var i = 0; i < digits.Length; i++)
            Add(digits[i] = new Label(style: style));
        time.Changed += Show;
        Show();
    }

    protected override void OnDestroyed() => time.Changed -= Show;

    void Show()
    {
        var text = time.Text;
        IsActiveItself = text != "";
        for (var i = 0; i < digits.Length; i++)
        {
            digits[i].IsActiveItself = i < text.Length;
            if (i < text.Length)
                digits[i].Text = single[Characters.IndexOf(text[i], StringComparison.Ordinal)];
        }
    }
}
