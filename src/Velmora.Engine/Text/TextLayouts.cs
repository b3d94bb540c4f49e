namespace Velmora.Engine.Text;

/// <summary>Lays out texts so that they fit into their room, and keeps the layouts for all games.</summary>
static class TextLayouts
{
    /// <summary>
    /// The smallest size, in percent, to which a text is scaled down. Smaller letters could not be read, so a text that
    /// is still too long sticks out.
    /// </summary>
    const int SmallestPercent = 50;

    /// <summary>The steps in percent in which a text is scaled down until it fits.</summary>
    const int PercentStep = 10;

    const int MostTries = 3;

    /// <summary>The number of layouts that are kept, which is more than any screen shows.</summary>
    const int MostLayouts = 2000;

    // Several games may run side by side, but the layout library isn't made for several threads: its tables are
    // unprotected, and once in some 100,000 layouts it reads a font that the garbage collector has just removed. So a
    // lock protects it, and each text is laid out only once for all games.
    static readonly Lock layingOut = new();
    static readonly Dictionary<(TextKey, Language), TextLayout> layouts = [];

    /// <summary>Lays out a text with the largest letters that fit, beginning with those of its style.</summary>
    public static TextLayout Of(TextKey key, Language language, FontFinder fonts)
    {
        lock (layingOut)
        {
            if (layouts.TryGetValue((key, language), out var layout))
                return layout;
            if (layouts.Count == MostLayouts)
                layouts.Clear();
            return layouts[(key, language)] = Make(key, language, fonts);
        }
    }

    static TextLayout Make(TextKey key, Language language, FontFinder fonts)
    {
        var style = key.Style;
        var layout = LayWithin(key.MaxWidth);
        while (!Fits(layout) && style.Smaller is { } smaller)
        {
            style = smaller;
            layout = LayWithin(key.MaxWidth);
        }
        if (!Fits(layout) && key.MaxLines == 1)
        {
            layout = LayWithin(0);
            layout.Squeeze = key.MaxWidth / layout.Size.X;
        }
        for (var percent = 100 - PercentStep; !Fits(layout) && percent >= SmallestPercent; percent -= PercentStep)
        {
            layout = LayWithin(key.MaxWidth * 100 / percent);
            layout.Squeeze = percent / 100f;
        }
        return layout;

        // The widths of the system's fonts are rounded up word by word, so their lines may get too long and have to
        // break a little earlier.
        TextLayout LayWithin(float maxWidth)
        {
            var room = maxWidth;
            var layout = Lay(maxWidth);
            for (var tries = 0; maxWidth > 0 && layout.Size.X > maxWidth + 1 && tries < MostTries; tries++)
                layout = Lay(room -= layout.Size.X - maxWidth);
            return layout;
        }

        TextLayout Lay(float maxWidth) =>
            new(key.IsPlain ? [(key.Text, style)] : Markup.Split(key.Text, style), style, maxWidth, language, fonts);

        bool Fits(TextLayout layout)
        {
            var hasTooManyLines = key.MaxLines > 0 && layout.Lines.Count > key.MaxLines;
            return key.MaxWidth <= 0 || !layout.HasBrokenWord && !hasTooManyLines;
        }
    }
}
