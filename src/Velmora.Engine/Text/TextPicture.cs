using System.Numerics;
using System.Text;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>
/// A text that can be drawn anywhere, such as on a widget or over an enemy. It follows a change of language at once,
/// and is measured in art pixels.
/// </summary>
public sealed class TextPicture
{
    readonly Texts texts = Game.Current.Texts;
    readonly List<(int Line, float Left, float Right)> shownParts = [];
    Func<string>? source;
    string text = "";
    TextStyle style;
    bool isPlain;
    float maxWidth;
    int maxLines;
    int shownCharacters = int.MaxValue;
    int seenVersion = -1;
    LaidOutText? laidOut;
    Painting? painting;

    public TextPicture(TextStyle style) => this.style = style;

    /// <summary>The text that is shown. Tags change its colour or size, unless <see cref="IsPlain"/> is set.</summary>
    public string Text
    {
        get
        {
            Refresh();
            return text;
        }
        set
        {
            source = null;
            if (text == value)
                return;
            text = value;
            Change();
        }
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            if (style == value)
                return;
            style = value;
            Change();
        }
    }

    /// <summary>Shows the text without interpreting tags, for names that other people have typed.</summary>
    public bool IsPlain
    {
        get => isPlain;
        set
        {
            if (isPlain == value)
                return;
            isPlain = value;
            Change();
        }
    }

    /// <summary>The width at which lines break; 0 for never.</summary>
    public float MaxWidth
    {
        get => maxWidth;
        set
        {
            if (maxWidth == value)
                return;
            maxWidth = value;
            Change();
        }
    }

    /// <summary>The most lines that the text may take before its letters become smaller; 0 for any number.</summary>
    public int MaxLines
    {
        get => maxLines;
        set
        {
            if (maxLines == value)
                return;
            maxLines = value;
            Change();
        }
    }

    public Vector2 Size => Layout.Size * Layout.Squeeze;

    public int LineCount => Layout.Lines.Count;

    /// <summary>Returns the text of a line, in reading order.</summary>
    public string LineAt(int index) =>
        string.Concat(Layout.Cells.Where(cell => cell.Line == index).Select(cell => cell.Character));

    /// <summary>Even the smallest letters were too long for the lines, so the text is scaled down further.</summary>
    public bool IsSqueezed => Layout.Squeeze < 1;

    /// <summary>The number of characters in the text, without tags.</summary>
    public int CharacterCount => Layout.Cells.Length;

    /// <summary>The number of characters that are visible. Changing it doesn't move the others.</summary>
    public int ShownCharacters
    {
        get => shownCharacters;
        set
        {
            if (shownCharacters == value)
                return;
            shownCharacters = value;
            FindShownParts();
        }
    }

    public Rune CharacterAt(int index) => Layout.Cells[index].Character;

    /// <summary>Shows the text of a key in the current language.</summary>
    public void ShowKey(string key) => Show(() => texts[key]);

    /// <summary>Shows what a function returns, and asks it again whenever the language changes.</summary>
    public void Show(Func<string> words)
    {
        source = words;
        seenVersion = -1;
    }

    /// <summary>Draws the text with its lower left corner at the place's origin.</summary>
    /// <param name="place">The transformation from art pixels (x right, y up) to the list's space.</param>
    public void Draw(DrawList list, in Matrix3x2 place, int order, in Look look)
    {
        var layout = Layout;
        var zoom = list.View.Zoom;
        if (painting is null || painting.IsLost || painting.Zoom != zoom)
            painting = texts.Sheets.Paint(laidOut!, zoom);
        texts.Sheets.Keep(laidOut!, painting);

        var sharp = Matrix3x2.CreateScale(layout.Squeeze / zoom) * place;
        foreach (var (picture, line) in painting.Pictures)
            if (shownCharacters >= layout.Cells.Length)
                list.Add(picture, sharp, order, look);
            else
                DrawShown(list, picture, line, sharp, order, look);
    }

    TextLayout Layout
    {
        get
        {
            Refresh();
            return laidOut!.Layout;
        }
    }

    void Change()
    {
        laidOut = null;
        painting = null;
    }

    void Refresh()
    {
        if (seenVersion != texts.Version)
        {
            seenVersion = texts.Version;
            text = source?.Invoke() ?? text;
            Change();
        }
        if (laidOut is not null)
            return;
        laidOut = texts.Sheets.Find(new TextKey(text, isPlain, style, maxWidth, maxLines), texts.Language);
        FindShownParts();
    }

    /// <summary>Finds the visible parts of each line. Neighbouring characters are joined into one part.</summary>
    void FindShownParts()
    {
        shownParts.Clear();
        if (laidOut is null || shownCharacters >= laidOut.Layout.Cells.Length)
            return;
        foreach (var cell in laidOut.Layout.Cells.AsSpan(0, Math.Max(0, shownCharacters)))
        {
            var last = shownParts.Count > 0 ? shownParts[^1] : (Line: -1, Left: 0, Right: 0);
            var touches = cell.Left <= last.Right + 1 && cell.Right >= last.Left - 1;
            if (touches && cell.Line == last.Line)
                shownParts[^1] = (cell.Line, MathF.Min(last.Left, cell.Left), MathF.Max(last.Right, cell.Right));
            else
                shownParts.Add((cell.Line, cell.Left, cell.Right));
        }
    }

    void DrawShown(DrawList list, Picture picture, int line, in Matrix3x2 place, int order, in Look look)
    {
        var zoom = painting!.Zoom;
        foreach (var part in shownParts)
        {
            if (part.Line != line)
                continue;
            var start = laidOut!.Layout.Lines[line].Left;
            var left = (int)((start + part.Left) * zoom + picture.Pivot.X);
            var right = (int)MathF.Ceiling((start + part.Right) * zoom + picture.Pivot.X);
            list.AddPart(picture, new PixelArea(left, 0, right - left, (int)picture.Size.Y), place, order, look);
        }
    }
}
