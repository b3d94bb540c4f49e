namespace Velmora.Core;

/// <summary>
/// Lets clothes, furs, mounts and furniture appear in other colours than those in which they are drawn. Each call
/// begins with the drawn colours again, and an empty list brings them back.
/// </summary>
public sealed class ColorSwapTool : Manager<ColorSwapTool>
{
    internal const int Reds = 256;

    public void ChangeToTargetColors(Image image, IReadOnlyList<ColorSwapColors> colors) =>
        image.Palette = PaletteFor(image.Picture, colors);

    public void ChangeToTargetColors(Sprite spriteRenderer, IReadOnlyList<ColorSwapColors> colors) =>
        spriteRenderer.Palette = PaletteFor(spriteRenderer.Picture, colors);

    public void ChangeToTargetColors(TileMap tilemap, IReadOnlyList<ColorSwapColors> colors) =>
        tilemap.Palette = PaletteFor(tilemap.FirstPicture, colors);

    /// <summary>In one of the colours that its own sheet names.</summary>
    /// <exception cref="FormatException">It doesn't; the message names the likely one.</exception>
    public void Dye(Sprite sprite, string colors) =>
        ChangeToTargetColors(sprite, ColorsOf(Game.Pictures.SubjectOf(sprite.Picture!), colors));

    /// <inheritdoc cref="Dye(Sprite, string)"/>
    public void Dye(Image image, string colors) =>
        ChangeToTargetColors(image, ColorsOf(Game.Pictures.SubjectOf(image.Picture!), colors));

    static ColorSwapColors[] ColorsOf(Subject subject, string colors) =>
        subject.Colors.TryGetValue(colors, out var pairs)
            ? [.. pairs.Select(pair => new ColorSwapColors(pair))]
            : throw new FormatException(
                $"{subject.Name} has no colours \"{colors}\".{Likely.Name(colors, subject.Colors.Keys)}"
            );

    /// <summary>
    /// Writes one pair into a table of colours by their red. The neighbours get it, too; a later pair wins what it shares
    /// with an earlier one.
    /// </summary>
    public static void SwapColor(float r, Color targetColor, Span<Color> swapTex) =>
        SwapColor(IndexOf(r), targetColor, swapTex);

    /// <summary>A drawn colour's place in the table; null when the picture's subject doesn't show it.</summary>
    internal static int? IndexOf(Color drawn, Picture? picture) =>
        picture is null ? IndexOf(drawn.R)
        : Game.Current.Pictures.SubjectOf(picture).RedOf(drawn) is { } red ? IndexOf(red)
        : null;

    static int IndexOf(float red) => (int)MathF.Round(red * (Reds - 1));

    static void SwapColor(int index, Color targetColor, Span<Color> swapTex)
    {
        swapTex[index] = targetColor;
        swapTex[Math.Min(index + 1, Reds - 1)] = targetColor;
        swapTex[Math.Max(index - 1, 0)] = targetColor;
    }

    /// <summary>The row of the palette table that shows a picture's subject in these colours.</summary>
    internal static int PaletteFor(Picture? picture, IReadOnlyList<ColorSwapColors> colors)
    {
        Span<Color> swapTex = stackalloc Color[Reds];
        foreach (var pair in colors)
            if (IndexOf(pair.sourceColor, picture) is { } index)
                SwapColor(index, pair.targetColor, swapTex);
        return Game.Current.Palettes.Row(swapTex);
    }
}
