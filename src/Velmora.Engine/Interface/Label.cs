using System.Globalization;
using System.Numerics;
using System.Text;
using Velmora.Engine.Drawing;
using Velmora.Engine.Text;

namespace Velmora.Engine.Interface;

/// <summary>
/// A text. Given by key, it follows the language; set as <see cref="Text"/> (numbers, names), it stays as it is.
/// </summary>
public class Label : Widget
{
    /// <summary>The steps in canvas units in which lines are shortened until they are about equally long.</summary>
    const float EvenStep = 10;

    static readonly TextStyle plain = new(Letters.Regular, Color.White) { Align = TextAlign.Middle };

    readonly TextPicture words;
    SharedText? followed;
    Func<string>? followedWords;

    /// <summary>
    /// The layout has measured the text for another width, so it must be fitted to its own width again.
    /// </summary>
    bool isTriedOut;

    public Label(string? key = null, TextStyle? style = null)
    {
        words = new TextPicture(style ?? plain);
        if (key is not null)
            Say(key);
    }

    /// <summary>The text that is shown at the moment.</summary>
    public string Text
    {
        get => words.Text;
        set
        {
            words.Text = value;
            AskForArranging();
        }
    }

    /// <summary>Shows a number in digits, which are the same in every language.</summary>
    public int Number
    {
        set => Text = value.ToString(CultureInfo.InvariantCulture);
    }

    public TextStyle Style
    {
        get => words.Style;
        set
        {
            words.Style = value;
            AskForArranging();
        }
    }

    /// <summary>Shows the text without interpreting tags, for names that other people have typed.</summary>
    public bool IsPlain
    {
        get => words.IsPlain;
        set => words.IsPlain = value;
    }

    /// <summary>The most lines that the text may take before its letters become smaller; 0 for any number.</summary>
    public int MaxLines
    {
        get => words.MaxLines;
        set
        {
            words.MaxLines = value;
            AskForArranging();
        }
    }

    /// <summary>A colour that is multiplied with the colours of the style.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The size of the text itself.</summary>
    public Vector2 TextSize => words.Size;

    /// <summary>
    /// The lower left corner of the text itself, while <see cref="Box.Corner"/> is that of the whole label.
    /// </summary>
    public Vector2 TextCorner
    {
        get
        {
            var share = words.Style.Align switch
            {
                TextAlign.Middle => 0.5f,
                TextAlign.Start => Game.Texts.Language.IsRightToLeft ? 1 : 0,
                _ => Game.Texts.Language.IsRightToLeft ? 0 : 1,
            };
            return Corner + (Size - words.Size) * new Vector2(share, 0.5f);
        }
    }

    /// <summary>
    /// Whether the text doesn't fit. Its author must find shorter words, or the screen needs more room.
    /// </summary>
    public bool IsTooLong =>
        words.IsSqueezed || TextSize.X > Size.X + 1 || (words.LineCount > 1 && TextSize.Y > Size.Y + 1);

    /// <summary>The text of each line, in reading order.</summary>
    public IEnumerable<string> Lines => Enumerable.Range(0, words.LineCount).Select(words.LineAt);

    /// <summary>The number of characters in the text, without tags.</summary>
    public int CharacterCount => words.CharacterCount;

    /// <summary>The number of characters that are visible, such as those that a speaker has said so far.</summary>
    public int ShownCharacters
    {
        get => words.ShownCharacters;
        set => words.ShownCharacters = value;
    }

    /// <summary>Returns a character by its index, which doesn't count tags.</summary>
    public Rune CharacterAt(int index) => words.CharacterAt(index);

    /// <summary>Shows the text of a key.</summary>
    public void Say(string key)
    {
        words.ShowKey(key);
        AskForArranging();
    }

    /// <summary>Shows the text of a key, with these values in place of {0}, {1} ….</summary>
    public void Say(string key, params object?[] values)
    {
        var texts = Game.Texts;
        words.Show(() => texts.Format(key, values));
        AskForArranging();
    }

    /// <summary>Shows a shared text and follows its changes from now on.</summary>
    public Label Follow(SharedText shared)
    {
        StopFollowing();
        followed = shared;
        followedWords = () => shared.Text;
        followed.Changed += ShowFollowed;
        ShowFollowed();
        return this;
    }

    protected override void OnDestroyed() => StopFollowing();

    void ShowFollowed()
    {
        words.Show(followedWords!);
        AskForArranging();
    }

    void StopFollowing()
    {
        followed?.Changed -= ShowFollowed;
        followed = null;
    }

    protected override Vector2 AskContents(float widest)
    {
        isTriedOut = true;
        return Fit(widest);
    }

    /// <summary>Fits the text to the label's width, which is also needed when only the text has changed.</summary>
    protected override void Arrange()
    {
        FitHere();
        base.Arrange();
    }

    protected internal override void Draw(Brush brush)
    {
        if (isTriedOut)
            FitHere();
        brush.Text(words, TextCorner, new Look(Color));
    }

    void FitHere()
    {
        isTriedOut = false;
        Fit(Size.X);
    }

    /// <summary>
    /// Breaks lines only where necessary, and into about equal lengths, so that none ends in a lone word. A text of
    /// three or more lines that is aligned to one side breaks like a book's.
    /// </summary>
    Vector2 Fit(float width)
    {
        words.MaxWidth = 0;
        if (words.Size.X > width + 0.01f)
        {
            words.MaxWidth = width;
            if (words.LineCount == 2 || words.Style.Align == TextAlign.Middle)
                BreakEvenly();
        }
        return new Vector2(MathF.Ceiling(words.Size.X), MathF.Ceiling(words.Size.Y));
    }

    /// <summary>Narrows the text as long as it keeps its lines, which makes them about equally long.</summary>
    void BreakEvenly()
    {
        // The height is compared, too: in a narrower label, a long word would get smaller letters instead of another
        // line.
        var lines = words.LineCount;
        var height = words.Size.Y;
        var least = words.MaxWidth / 2;
        while (words.LineCount == lines && words.Size.Y == height && words.MaxWidth > least)
            words.MaxWidth -= EvenStep;
        words.MaxWidth += EvenStep;
    }
}
