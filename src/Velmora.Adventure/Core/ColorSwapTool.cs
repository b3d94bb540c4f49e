namespace Velmora.Core;

/// <summary>
/// Shows clothes, furs, mounts and furniture in other colours than those in which they are drawn. Each call starts from
/// the drawn colours, and an empty list restores them.
/// </summary>
public sealed class ColorSwapTool : Manager<ColorSwapTool>
{
    /// <summary>The number of entries in a table of colours: one for each drawn red value.</summary>
    internal const int Reds = 256;

    public void ChangeToTargetColors(Image image, IReadOnlyList<ColorSwapColors> colors) =>
        image.Palette = PaletteFor(image.Picture, colors);

    public void ChangeToTargetColors(Sprite spriteRenderer, IReadOnlyList<ColorSwapColors> colors) =>
        spriteRenderer.Palette = PaletteFor(spriteRenderer.Picture, colors);

    public void ChangeToTargetColors(TileMap tilemap, IReadOnlyList<ColorSwapColors> colors) =>
        tilemap.Palette = PaletteFor(tilemap.FirstPicture, colors);

    /// <summary>Shows a picture in one of the colours that its own sheet names.</summary>
    /// <exception cref="FormatException">
    /// The sheet names no such colours; the message suggests a similar name.
    /// </exception>
    public void Dye(Sprite sprite, string colors) =>
        ChangeToTargetColors(sprite, ColorsOf(Game.Pictures.SubjectOf(sprite.Picture!), colors));

    /// <inheritdoc cref="Dye(Sprite, string)"/>
    public void Dye(Image image, string colors) =>
        ChangeToTargetColors(image, ColorsOf(Game.Pictures.SubjectOf(image.Picture!), colors));

    static IReadOnlyList<ColorSwapColors> ColorsOf(Subject subject, string colors) =>
        subject.Colors.TryGetValue(colors, out var pairs)
            ? ColorSwapColors.Of(pairs)
            : throw new FormatException(
                $"{subject.Name} has no colours \"{colors}\".{Likely.Name(colors, subject.Colors.Keys)}"
            );

    /// <summary>
    /// Writes a pair of colours into a table that is indexed by red. The neighbouring entries get the colour, too, as
    /// the drawn red may be rounded up or down. The colours of a sheet lie further apart than that.
    /// </summary>
    public static void SwapColor(float r, Color targetColor, Span<Color> swapTex) =>
        Fill(EntryOf(r), targetColor, swapTex);

    /// <summary>
    /// A drawn colour's entry in the table, or null if the picture's subject doesn't contain that colour.
    /// </summary>
    internal static int? EntryOf(Color drawn, Picture? picture) =>
        picture is null ? EntryOf(drawn.R)
        : Game.Current.Pictures.SubjectOf(picture).RedOf(drawn) is { } red ? EntryOf(red)
        : null;

    static int EntryOf(float red) => (int)MathF.Round(red * (Reds - 1));

    static void Fill(int entry, Color targetColor, Span<Color> swapTex)
    {
        swapTex[entry] = targetColor;
        swapTex[Math.Min(entry + 1, Reds - 1)] = targetColor;
        swapTex[Math.Max(entry - 1, 0)] = targetColor;
    }

    /// <summary>The row of the palette table that shows a picture's subject in these colours.</summary>
    internal static int PaletteFor(Picture? picture, IReadOnlyList<ColorSwapColors> colors)
    {
        Span<Color> swapTex = stackalloc Color[Reds];
        foreach (var pair in colors)
            if (EntryOf(pair.sourceColor, picture) is { } entry)
                Fill(entry, pair.targetColor, swapTex);
        return Game.Current.Palettes.Row(swapTex);
    }
}
