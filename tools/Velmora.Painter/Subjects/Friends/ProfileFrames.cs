namespace Velmora.Painter.Subjects.Friends;

/// <summary>What surrounds a friend's profile picture, and what stands for it until it has loaded.</summary>
sealed class ProfileFrames : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("friends/frame", () => Ring(22));
        album.Add("friends/frame-large", () => Ring(42));
        album.Add("friends/nobody", () => Nobody(18));
        album.Add("friends/nobody-large", () => Nobody(36));
    }

    /// <summary>A ring around a friend's profile picture, which has to be round.</summary>
    static Picture Ring(int size) =>
        new(
            size,
            size,
            (x, y) =>
                Reach(x, y, size) switch
                {
                    >= 0 => Rgba.Clear,
                    >= -1.1 => Colour(Sky, Line),
                    >= -3.1 => Colour(Sky, x + y < size ? Light : Base),
                    >= -4.1 => Colour(Sky, Line),
                    _ => Rgba.Clear,
                }
        );

    /// <summary>A placeholder until the friend's profile picture has loaded.</summary>
    static Picture Nobody(int size)
    {
        var half = size / 2.0;
        return new(
            size,
            size,
            (x, y) =>
                Reach(x, y, size) >= 0 ? Rgba.Clear
                : Hypot(x + 0.5 - half, y + 0.5 - half * 0.8) < half * 0.36
                || Hypot((x + 0.5 - half) / 1.2, y + 0.5 - half * 1.9) < half * 0.62
                    ? Colour(Steel, Light)
                : Colour(Steel, Shade)
        );
    }

    /// <summary>How far outside a round picture a pixel lies; inside it is below 0.</summary>
    static double Reach(int x, int y, int size) => Hypot(x + 0.5 - size / 2.0, y + 0.5 - size / 2.0) - size / 2.0;
}
