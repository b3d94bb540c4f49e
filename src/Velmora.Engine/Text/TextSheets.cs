using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Time;

namespace Velmora.Engine.Text;

/// <summary>Everything that decides how a text looks. Equal keys share one picture.</summary>
readonly record struct TextKey(string Text, bool IsPlain, TextStyle Style, float MaxWidth, int MaxLines);

/// <summary>All texts on the screen. Each is laid out and painted once, however many places show it.</summary>
sealed class TextSheets
{
    /// <summary>
    /// How long an unused text keeps its room. It may still be on its way to the screen, or come back soon.
    /// </summary>
    const double KeepSeconds = 2;

    /// <summary>With fewer texts, unused ones aren't looked for.</summary>
    const int FewestTexts = 500;

    readonly Clock clock;
    readonly FontFinder fonts;
    readonly Dictionary<TextKey, LaidOutText> texts = [];
    readonly TextPainter painter = new();
    readonly TextRoom room;
    int textsBeforeCleaning = FewestTexts;

    public TextSheets(Clock clock, FontFinder fonts)
    {
        this.clock = clock;
        this.fonts = fonts;
        room = new TextRoom(painting => painting.IsLost || IsOld(painting.LastDrawn));
    }

    public int SheetCount => room.SheetCount;

    /// <summary>How many texts have been painted since the start.</summary>
    public int PaintedCount { get; private set; }

    public LaidOutText Find(in TextKey key, Language language)
    {
        if (!texts.TryGetValue(key, out var text))
        {
            if (texts.Count >= textsBeforeCleaning)
                ForgetUnused();
            text = new LaidOutText(TextLayouts.Of(key, language, fonts));
            texts.Add(key, text);
        }
        text.LastUsed = clock.Now;
        return text;
    }

    /// <summary>Returns a text's painting for a zoom, and paints it if it is missing.</summary>
    public Painting Paint(LaidOutText text, int zoom)
    {
        foreach (var known in text.Paintings)
            if (known.Zoom == zoom && !known.IsLost)
                return known;

        text.Paintings.RemoveAll(painting => painting.IsLost);
        var painting = new Painting(zoom) { LastDrawn = clock.Now };
        text.Paintings.Add(painting);
        PaintedCount++;
        for (var line = 0; line < text.Layout.Lines.Count; line++)
            Paint(text.Layout, line, painting);
        return painting;
    }

    /// <summary>Notes that a text is being drawn, so that it keeps its room.</summary>
    public void Keep(LaidOutText text, Painting painting)
    {
        text.LastUsed = clock.Now;
        painting.LastDrawn = clock.Now;
    }

    /// <summary>Forgets all layouts, because another language may shape the same text differently.</summary>
    public void Forget() => texts.Clear();

    void ForgetUnused()
    {
        foreach (var (key, text) in texts)
            if (IsOld(text.LastUsed))
                texts.Remove(key);
        textsBeforeCleaning = Math.Max(FewestTexts, texts.Count * 2);
    }

    bool IsOld(double moment) => clock.Now - moment > KeepSeconds;

    void Paint(TextLayout layout, int line, Painting painting)
    {
        var ink = painter.Paint(layout, layout.Lines[line], painting.Zoom, out var corner);
        var bottom = layout.Lines.Count * layout.LineHeight * painting.Zoom;
        for (var x = ink.X; x < ink.Right; x += TextRoom.SheetSize - 1)
        {
            var part = ink with { X = x, Width = Math.Min(ink.Right - x, TextRoom.SheetSize - 1) };
            var place = room.Take(part.Width + 1, part.Height + 1, painting);
            painter.CopyTo(place.Sheet, part, place.X, place.Y);
            var picture = new Picture
            {
                Name = "text",
                Sheet = place.Sheet,
                Source = new PixelArea(place.X, place.Y, part.Width, part.Height),
                Size = new Vector2(part.Width, part.Height),
                // All pieces of a text share its lower left corner as their pivot.
                Pivot = new Vector2(-corner.X - part.X, bottom - corner.Y - part.Y),
            };
            painting.Pictures.Add((picture, line));
        }
    }
}
