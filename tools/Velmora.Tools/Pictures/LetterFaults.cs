using System.Drawing;
using Velmora.Engine.Interface;
using Velmora.UI;

namespace Velmora.Tools.Pictures;

/// <summary>
/// Finds what spoils texts and pictures that are in the right place: too little contrast, a line through the text, a
/// torn word, or the cap of a key on top.
/// </summary>
/// <param name="pieces">All visible widgets in the order in which they are drawn.</param>
sealed class LetterFaults(IReadOnlyList<Piece> pieces)
{
    /// <summary>The brightness above which a background counts as paper, on which letters have to be dark.</summary>
    const float PaperLight = 0.8f;

    /// <summary>The brightness above which something draws the eye, even on a dark key.</summary>
    const float ShiningLight = 0.7f;

    /// <summary>How far a key's cap may reach over a picture, because the picture's rim is empty.</summary>
    const float CapReach = 2;

    /// <summary>How far small letters reach from the middle of their line.</summary>
    const int HalfLetterHeight = 4;

    const string DisabledKey = "panels/button-ink";

    public IEnumerable<string> Find() => pieces.Index().SelectMany(place => FaultsOf(place.Item, place.Index));

    IEnumerable<string> FaultsOf(Piece piece, int index)
    {
        if (piece.Widget is KeyCap cap)
            foreach (var ware in pieces.Take(index).Where(below => below.IsWare && Covers(piece, below)))
                yield return $"the cap \"{cap.Face}\" lies on {ware}";
        if (!piece.IsText && !piece.IsPicture)
            yield break;
        if (KeyUnder(piece) is { } key && !RectangleF.Inflate(key.Area, 1, 1).Contains(piece.Area))
            yield return $"{piece} leaves its key";
        if (piece.Widget is Label words && TornWord([.. words.Lines]) is { } torn)
            yield return $"a word of {piece} is torn: {torn}";
        if (GroundOf(piece, index) is not { } ground)
            yield break;
        if (ground.Picture.Name == DisabledKey && piece.Light > ShiningLight)
            yield return $"{piece} shines on a key that is out of use";
        if (piece.IsText && piece.Light > PaperLight && ground.LightAt(piece.Middle) > PaperLight)
            yield return $"{piece} is as light as its paper";
        if (piece.IsText && ground.IsPicture && HasLineThrough(piece, ground))
            yield return $"a line runs through {piece}";
    }

    static bool Covers(Piece cap, Piece ware) =>
        RectangleF.Intersect(ware.Seen, cap.Seen) is { Width: > CapReach, Height: > CapReach };

    /// <summary>
    /// Finds the button on which a piece lies. Floating pieces have none, because they may reach beyond the button.
    /// </summary>
    Piece? KeyUnder(Piece piece)
    {
        for (var place = piece.Widget; place is { IsFloating: false }; place = place.Parent as Widget)
            if (place is Button)
                return pieces.First(whole => whole.Widget == place);
        return null;
    }

    Piece? GroundOf(Piece piece, int index)
    {
        if (piece.Seen.Contains(piece.Middle))
            for (var i = index - 1; i >= 0; i--)
                if (pieces[i].IsGround && pieces[i].Seen.Contains(piece.Middle))
                    return pieces[i];
        return null;
    }

    static bool HasLineThrough(Piece text, Piece ground)
    {
        string[] lines = [.. ((Label)text.Widget).Lines];
        var height = text.Area.Height / lines.Length;
        foreach (var (i, line) in lines.Index())
        {
            if (string.IsNullOrWhiteSpace(line))
                continue;
            for (var y = -HalfLetterHeight; y <= HalfLetterHeight; y++)
                if (ground.HasLineAt(text.Area.Top + height * (i + 0.5f) + y, text.Area.Left, text.Area.Right))
                    return true;
        }
        return false;
    }

    /// <summary>
    /// Finds a word that is broken between two lines. Japanese has no spaces, but its foreign words must stay whole.
    /// French has spaces inside its quotation marks and before signs such as "!", which must stay with their words.
    /// </summary>
    static string? TornWord(string[] lines)
    {
        for (var i = 1; i < lines.Length; i++)
            if (lines[i - 1] is [.., var last] && lines[i] is [var next, ..])
                if (IsInsideWord(last, next) || IsAtFrenchSign(lines[i - 1], next))
                    return $"{lines[i - 1]}| {lines[i]}";
        return null;

        static bool IsInsideWord(char last, char next) =>
            IsKatakana(last) && IsKatakana(next) || IsHangul(last) && IsHangul(next);

        static bool IsAtFrenchSign(string line, char next) =>
            line.TrimEnd().EndsWith('«') || next is '»' or '!' or '?' or ':' or ';' or '%';

        static bool IsKatakana(char letter) => letter is >= 'ァ' and <= 'ヿ' and not '・';
        static bool IsHangul(char letter) => letter is >= '가' and <= '힣';
    }
}
