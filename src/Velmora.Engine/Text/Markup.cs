using System.Globalization;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>
/// Reads the tags in texts: &lt;color=yellow&gt; or &lt;color=#f3b609&gt;, &lt;size=8&gt;, and their ends.
/// </summary>
static class Markup
{
    const string ColorTag = "color=";
    const string SizeTag = "size=";

    /// <summary>The sizes in pixels that a tag may ask for.</summary>
    const float SmallestSize = 4;
    const float LargestSize = 64;

    /// <summary>
    /// Replaces a "&lt;" that a player has typed, so that it begins no tag. No keyboard has this character.
    /// </summary>
    const char TypedBracket = '\ue000';

    static readonly Dictionary<string, Color> colors = new()
    {
        ["white"] = Color.White,
        ["yellow"] = Color.Parse("#f3b609"),
        ["orange"] = Color.Parse("#f57f3a"),
        ["red"] = Color.Parse("#e74856"),
        ["green"] = Color.Parse("#318f3b"),
        ["blue"] = Color.Parse("#2b99e7"),
        ["purple"] = Color.Parse("#8c61c3"),
    };

    public static string Escape(string words) => words.Replace('<', TypedBracket);

    /// <summary>Splits a text into pieces of the same style.</summary>
    public static List<(string Words, TextStyle Style)> Split(string text, TextStyle style)
    {
        var pieces = new List<(string, TextStyle)>();
        var outer = new Stack<(string Tag, TextStyle Style)>();
        var start = 0;
        for (var open = text.IndexOf('<'); open >= 0; open = text.IndexOf('<', open + 1))
        {
            var close = text.IndexOf('>', open);
            if (close < 0)
                break;
            if (StyleBehind(text.AsSpan(open + 1, close - open - 1), style, outer) is not { } changed)
                continue;
            Add(text[start..open]);
            style = changed;
            start = close + 1;
        }
        Add(text[start..]);
        return pieces;

        void Add(string words)
        {
            if (words.Length > 0)
                pieces.Add((words.Replace(TypedBracket, '<'), style));
        }
    }

    /// <summary>Returns the style behind a tag; null if the words between the brackets are no tag.</summary>
    static TextStyle? StyleBehind(ReadOnlySpan<char> tag, TextStyle style, Stack<(string Tag, TextStyle Style)> outer)
    {
        if (tag is "/color" or "/size")
            return outer.TryPeek(out var opened) && tag[1..].SequenceEqual(opened.Tag) ? outer.Pop().Style : style;

        TextStyle changed;
        if (tag.StartsWith(ColorTag) && FindColor(tag[ColorTag.Length..]) is { } color)
            changed = style with { Color = color };
        else if (
            tag.StartsWith(SizeTag)
            && Decimals.Read<float>(tag[SizeTag.Length..]) is >= SmallestSize and <= LargestSize and var size
        )
            changed = style.Sized(size);
        else
            return null;
        outer.Push((tag[..tag.IndexOf('=')].ToString(), style));
        return changed;
    }

    static Color? FindColor(ReadOnlySpan<char> name)
    {
        if (name.Length is 7 or 9 && name[0] == '#' && uint.TryParse(name[1..], NumberStyles.HexNumber, null, out _))
            return Color.Parse(name.ToString());
        return colors.TryGetValue(name.ToString(), out var color) ? color : null;
    }
}
