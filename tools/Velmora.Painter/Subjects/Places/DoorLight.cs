namespace Velmora.Painter.Subjects.Places;

/// <summary>The light that falls out of opening doors.</summary>
static class DoorLight
{
    /// <summary>Heights of the shafts of light over a slab, each three pixels wide.</summary>
    static readonly int[] shaftHeights = [22, 34, 28, 44, 36, 46, 30, 24];

    /// <summary>Light that falls out of an open door onto the ground in front, in three fading bands.</summary>
    public static Picture FromDoor() =>
        new Picture(
            56,
            52,
            (x, y) =>
            {
                var (dx, dy) = (Abs(x + 0.5 - 28), y + 0.5);
                var wide = 9.4 + dy * 0.3;
                var end = 46 - Pow(dx / wide, 2) * 8;
                return dx > wide || dy > end ? Rgba.Clear
                    : dx < wide * 0.62 && dy < end * 0.8 ? Colour(Gold, Shine, 120)
                    : Colour(Gold, Shine, 64);
            }
        ).At(28, -8);

    /// <summary>Light that rises out of the ground.</summary>
    public static Picture FromGround(int half, int foot) =>
        new Picture(
            56,
            84,
            (x, y) =>
            {
                var (dx, dy) = (x - 28, 34 + foot - y);
                var high = shaftHeights[Clamp((dx + 12) / 3, 0, shaftHeights.Length - 1)];
                return dx < -half || dx >= half || dy <= 0 || dy > high ? Rgba.Clear
                    : dy < high * 0.5 ? Colour(Gold, Shine, 120)
                    : Colour(Gold, Shine, 64);
            }
        ).At(28, 62);
}
