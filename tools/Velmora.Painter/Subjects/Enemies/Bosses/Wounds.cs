namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// The visible damage that a boss takes with each lost health bar, in an order of his own. The game lays it over the
/// boss's ordinary pictures, so damage may cover parts of him, but can't remove any.
/// </summary>
static class Wounds
{
    /// <param name="bars">
    /// Number of the boss's health bars. The last one needs no damage, because the boss is beaten with it.
    /// </param>
    /// <param name="draw">Draws the boss in the pose after a number of blows.</param>
    public static void Add(Album album, string boss, string pose, int bars, Func<int, Picture> draw)
    {
        foreach (var blow in Enumerable.Range(1, bars - 1))
            album.Add($"{boss}_wounds/{pose}-{blow}", () => Change(draw(blow - 1), draw(blow)));
    }

    static Picture Change(Picture before, Picture after) =>
        new Picture(
            after.Width,
            after.Height,
            (x, y) =>
                after[x, y] == before[x, y] ? Rgba.Clear
                : after[x, y].A > 0 ? after[x, y]
                : throw new InvalidOperationException($"This wound uncovers what lies behind him, at {x}, {y}.")
        ).At(after.Pivot!.Value.X, after.Pivot.Value.Y);
}
