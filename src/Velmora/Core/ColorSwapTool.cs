namespace Velmora.Core;

/// <summary>
/// Lets clothes, furs, mounts and furniture appear in other colours than those in which they are drawn. Each call
/// begins with the drawn colours again, and an empty list brings them back.
/// </summary>
public sealed class ColorSwapTool : Manager<ColorSwapTool>
{
    const int Reds = 256;

    public void ChangeToTargetColors(Image image, IReadOnlyList<ColorSwapColors> colors) =>
        image.Palette = PaletteFor(image.Picture, colors);

    public void ChangeToTargetColors(Sprite spriteRenderer, IReadOnlyList<ColorSwapColors> colors) =>
        spriteRenderer.Palette = PaletteFor(spriteRenderer.Picture, colors);

    public void ChangeToTargetColors(TileMap tilemap, IReadOnlyList<ColorSwapColors> colors) =>
        tilemap.Palette = PaletteFor(tilemap.FirstPicture, colors);

    /// <summary>
    /// Writes one pair into a table of colours by their red. The neighbours get it, too; a later pair wins what it shares
    /// with an earlier one.
    /// </summary>
    public static void SwapColor(float r, Color targetColor, Span<Color> swapTex)
    {
        var index = (int)MathF.Round(r * (Reds - 1));
        swapTex[index] = targetColor;
        swapTex[Math.Min(index + 1, Reds - 1)] = targetColor;
        swapTex[Math.Max(index - 1, 0)] = targetColor;
    }

    int PaletteFor(Picture? picture, IReadOnlyList<ColorSwapColors> colors)
    {
        if (picture is null)
            return 0;
        var subject = Game.Pictures.SubjectOf(picture);
        Span<Color> swapTex = stackalloc Color[Reds];
        foreach (var pair in colors)
            if (subject.RedOf(pair.sourceColor) is { } red)
                SwapColor(red, pair.targetColor, swapTex);
        return Game.Palettes.Row(swapTex);
    }
}
