namespace Velmora.Services;

/// <summary>
/// Where a postcard and the panel with its buttons lie: side by side in a wide window, and in a tall one the card above
/// the panel. The card is as large as there is room, but no larger than it was taken.
/// </summary>
/// <param name="Width">The card's width in pixels of the window.</param>
/// <param name="Height">The card's height in pixels of the window.</param>
/// <param name="CardAt">The middle of the card, measured from the middle of the window.</param>
/// <param name="PanelAt">The middle of the panel, measured from the middle of the window.</param>
readonly record struct PostcardLayout(int Width, int Height, Vector2 CardAt, Vector2 PanelAt)
{
    const float Gap = 12;

    /// <param name="shot">The card as it was taken.</param>
    /// <param name="factor">The pixels of the window in a unit of the interface.</param>
    public static PostcardLayout Of(Vector2 window, Vector2 panel, Shot shot, float factor)
    {
        var isWide = window.X > window.Y;
        var room = isWide
            ? new Vector2(window.X - panel.X - 3 * Gap, window.Y - 2 * Gap)
            : new Vector2(window.X - 2 * Gap, window.Y - panel.Y - 3 * Gap);
        var scale = Math.Min(1, Math.Min(room.X / shot.Width, room.Y / shot.Height) * factor);
        var (width, height) = ((int)(shot.Width * scale), (int)(shot.Height * scale));

        var card = new Vector2(width, height) / factor;
        var both = card + panel + new Vector2(Gap);
        return isWide
            ? new(width, height, new((card.X - both.X) / 2, 0), new((both.X - panel.X) / 2, 0))
            : new(width, height, new(0, (both.Y - card.Y) / 2), new(0, (panel.Y - both.Y) / 2));
    }
}
