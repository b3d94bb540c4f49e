namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>
/// Pools of light on the walls and floors of the dark stores. Each room has one picture with all its light, in steps;
/// the game adds it to the colours below.
/// </summary>
sealed class StoreLights : ISubjects
{
    const int Width = 11 * StoreRoom.Tile;
    const int Height = 9 * StoreRoom.Tile;

    /// <summary>
    /// Steps of a pool of light from its middle to its rim: how far each step reaches, and its opacity.
    /// </summary>
    static readonly (double Reach, int Alpha)[] lightSteps = [(0.5, 80), (0.76, 50), (1, 26)];

    /// <param name="Strength">Strength of the light; 1 for a lamp that hangs right there.</param>
    readonly record struct Pool(double X, double Y, double Wide, double High, Ramp Ramp, double Strength = 1)
    {
        public int AlphaAt(double x, double y)
        {
            var reach = Hypot((x - X) / Wide, (y - Y) / High);
            return (int)(lightSteps.FirstOrDefault(step => reach < step.Reach).Alpha * Strength);
        }
    }

    static readonly Pool[] accessories =
    [
        // the jars of fireflies, and the area below them
        new(48, 38, 44, 34, Gold),
        new(304, 38, 44, 34, Gold),
        // the counter's glass, and the light in front of the door
        new(176, 132, 124, 50, Petal),
        new(176, 232, 92, 50, Petal, 0.85),
        // heap, tree and glass cases
        new(34, 118, 62, 26, Gold, 0.8),
        new(320, 122, 40, 16, Gold, 0.7),
        new(16, 184, 32, 14, Sky, 0.8),
        new(16, 248, 32, 14, Leaf, 0.8),
        new(336, 184, 32, 14, Sky, 0.8),
    ];

    static readonly Pool[] arcade =
    [
        // the signs
        new(48, 16, 38, 26, Gold, 0.7),
        new(176, 18, 42, 28, Sky, 0.7),
        new(304, 16, 38, 26, Petal, 0.7),
        // the duel's stage and the counter
        new(80, 252, 104, 48, Violet),
        new(256, 158, 96, 30, Sky, 0.8),
    ];

    public void AddTo(Album album)
    {
        album.Add("accessories_room/light", () => Light(accessories, static (_, _) => default));
        album.Add("arcade_room/light", () => Light(arcade, Tubes));
    }

    /// <summary>
    /// The picture of all light in a room. Each pixel takes only the strongest light, so that colours don't mix.
    /// </summary>
    static Picture Light(Pool[] pools, Func<double, double, (Ramp Ramp, int Alpha)> others) =>
        new(
            Width,
            Height,
            (column, row) =>
            {
                var (x, y) = (column + 0.5, row + 0.5);
                var (ramp, alpha) = pools
                    .Select(pool => (pool.Ramp, Alpha: pool.AlphaAt(x, y)))
                    .Append(others(x, y))
                    .MaxBy(light => light.Alpha);
                return alpha > 0 ? Colour(ramp, Base, alpha) : Rgba.Clear;
            }
        );

    /// <summary>
    /// The light of the wall's two neon tubes on the wall, and its reflection on the polished floor, where the lower
    /// tube comes first.
    /// </summary>
    static (Ramp Ramp, int Alpha) Tubes(double x, double y) =>
        y switch
        {
            > 32 and < 38 => (Petal, 30),
            >= 38 and < 44 => (Petal, 64),
            > 54 and < 59 => (Sky, 64),
            >= 59 and < 64 => (Sky, 36),
            >= 66 and < 74 => (Sky, 70),
            >= 74 and < 80 => (Sky, 36),
            >= 82 and < 90 => (Petal, 52),
            >= 90 and < 96 => (Petal, 26),
            _ => default,
        };
}
