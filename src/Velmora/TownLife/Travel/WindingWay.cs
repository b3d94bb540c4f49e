namespace Velmora.TownLife;

/// <summary>A strip of a world, and the way that winds across it from room to room.</summary>
sealed class WindingWay : Widget
{
    /// <summary>Distance between two discs of the way. They lie so close together that its edges look smooth.</summary>
    const float Gap = 1.5f;

    /// <summary>Distance from the beginning of the way to the strip's edge, beyond which it lies.</summary>
    const float Before = 30;

    /// <summary>The tint of the part of the way that the player hasn't walked yet.</summary>
    static readonly Color untrodden = Color.Parse("#a9a4bd");

    readonly List<(Vector2 Place, bool IsTrodden)> dots = [];

    /// <summary>The kinds of discs, from the lowest to the uppermost.</summary>
    readonly List<Picture> bands = [];
    Picture? ground;

    public WindingWay() => Clips = true;

    /// <param name="world">The world's name, as pictures have it.</param>
    public void Show(string world)
    {
        ground = Game.Pictures[$"world_trails/{world}"];
        bands.Clear();
        while (Game.Pictures.Has($"world_trails/{world}-way-{bands.Count}"))
            bands.Add(Game.Pictures[$"world_trails/{world}-way-{bands.Count}"]);
    }

    /// <summary>Lays the way anew.</summary>
    /// <param name="rooms">The places through which the way leads, counted from the strip's lower left corner.</param>
    /// <param name="reached">The number of rooms that the player has reached.</param>
    public void Lead(IReadOnlyList<Vector2> rooms, int reached)
    {
        dots.Clear();
        if (rooms.Count == 0)
            return;
        Vector2[] bends = [new(-Before, rooms[0].Y), new(-Before, rooms[0].Y), .. rooms, rooms[^1]];
        for (var next = 2; next < bends.Length - 1; next++)
        {
            var count = MathF.Ceiling(Vector2.Distance(bends[next - 1], bends[next]) / Gap);
            for (var step = 0; step < count; step++)
                dots.Add(
                    (Between(bends.AsSpan(next - 2, 4), step / count), IsTrodden: next - 2 < Math.Max(reached, 1))
                );
        }
    }

    /// <summary>
    /// Returns a point between the second and the third of four bends, on a curve through all of them.
    /// </summary>
    static Vector2 Between(ReadOnlySpan<Vector2> bends, float share)
    {
        var (before, from, to, after) = (bends[0], bends[1], bends[2], bends[3]);
        var square = share * share;
        var point =
            2 * from
            + (to - before) * share
            + (2 * before - 5 * from + 4 * to - after) * square
            + (3 * from - before - 3 * to + after) * square * share;
        return new Vector2(MathF.Round(point.X / 2), MathF.Round(point.Y / 2));
    }

    protected override void Draw(Brush brush)
    {
        if (ground is null)
            return;
        brush.Picture(ground, Corner + Size / 2, Pose.Rest, Look.Plain);
        foreach (var band in bands)
        foreach (var (place, isTrodden) in dots)
            brush.Picture(band, Corner + place, Pose.Rest, isTrodden ? Look.Plain : new Look(untrodden));
    }
}
