namespace Velmora.Services;

/// <summary>
/// The shape of a film's picture. It is as wide as the window, but in a tall window it stays dark above and below.
/// </summary>
static class FilmFormat
{
    /// <summary>The greatest height of the picture, as a share of its width.</summary>
    const float TallestPicture = 0.85f;

    public static float PictureHeight(Vector2 window) => Math.Min(window.Y, window.X * TallestPicture);

    /// <summary>Returns how high a point of the picture lies above the window's lower edge.</summary>
    /// <param name="share">The point's height in the picture, from 0 at its lower edge to 1.</param>
    public static float HeightOf(float share, Vector2 window) =>
        MathF.Round(window.Y / 2 + (share - 0.5f) * PictureHeight(window));
}
