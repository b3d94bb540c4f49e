using System.Globalization;
using System.Numerics;
using System.Text;
using Velmora.Engine.Drawing;
using Velmora.Engine.Text;

namespace Velmora.Engine.Interface;

/// <summary>
/// Words. Given by key they follow the language; set as <see cref="Text"/> (numbers, names) they stand as they are.
/// </summary>
public class Label : Widget
{
    const float EvenStep = 10;

    static readonly TextStyle Plain = new(Letters.Regular, Color.White) { Align = TextAlign.Middle };

    readonly TextPicture words;
    SharedText? followed;
    Func<string>? followedWords;

    /// <summary>Somebody has asked how it would look in other room than it has.</summary>
    bool isTriedOut;

    public Label(string? key = null, TextStyle? style = null)
    {
        words = new TextPicture(style ?? Plain);
        if (key is not null)
            Say(key);
    }

    /// <summary>What it shows at the moment.</summary>
    public string Text
    {
        get => words.Text;
        set
        {
            words.Text = value;
            AskForArranging();
        }
    }

    /// <summary>Its digits, the same in every language.</summary>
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

    /// <summary>Names that other people typed are shown as they are, without tags.</summary>
    public bool IsPlain
    {
        get => words.IsPlain;
        set => words.IsPlain = value;
    }

    /// <summary>A text that needs more lines than these gets smaller letters; 0 for any number.</summary>
    public int MaxLines
    {
        get => words.MaxLines;
        set
        {
            words.MaxLines = value;
            AskForArranging();
        }
    }

    /// <summary>Multiplied with the colours of the style.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>The room that the words take.</summary>
    public Vector2 TextSize => words.Size;

    /// <summary>Their lower left corner, as <see cref="Box.Corner"/> is that of all its room.</summary>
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

    /// <summary>Whoever wrote it must find shorter words, or whoever built the screen more room.</summary>
    public bool IsTooLong =>
        words.IsSqueezed || TextSize.X > Size.X + 1 || (words.LineCount > 1 && TextSize.Y > Size.Y + 1);

    /// <summary>What stands on each line, as it is read.</summary>
    public IEnumerable<string> Lines => Enumerable.Range(0, words.LineCount).Select(words.LineAt);

    /// <summary>Characters without tags, and how many of them are seen already.</summary>
    public int CharacterCount => words.CharacterCount;

    /// <summary>Counted without tags.</summary>
    public Rune CharacterAt(int index) => words.CharacterAt(index);

    /// <inheritdoc cref="CharacterCount" />
    public int ShownCharacters
    {
        get => words.ShownCharacters;
        set => words.ShownCharacters = value;
    }

    /// <summary>Shows the text of a key.</summary>
    public void Say(string key)
    {
        words.ShowKey(key);
        AskForArranging();
    }

    /// <summary>The same with these values in the place of {0}, {1} ….</summary>
    public void Say(string key, params object?[] values)
    {
        var texts = Game.Texts;
        words.Show(() => texts.Format(key, values));
        AskForArranging();
    }

    /// <summary>Shows what others write there, from now on.</summary>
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

    /// <summary>Also when only its words have changed.</summary>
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

    void BreakEvenly()
    {
        // A long word would get smaller letters instead.
        var (lines, height, least) = (words.LineCount, words.Size.Y, words.MaxWidth / 2);
        while (words.LineCount == lines && words.Size.Y == height && words.MaxWidth > least)
            words.MaxWidth -= EvenStep;
        words.MaxWidth += EvenStep;
    }

    /// <summary>
    /// Lines break only when they must, and are then about as long: none ends in a lone word. Three and more that begin at
    /// one side are read like a book's.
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
}
