namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// What each blow costs a boss: one piece for each bar, in an order of his own. The game lays it over his own pictures,
/// so a wound may cover whatever it likes, but uncover nothing.
/// </summary>
static class Wounds
{
    /// <param name="bars">He falls with the last one, and needs no wound for it.</param>
    /// <param name="draw">Him in that pose, after so many blows.</param>
    public static void Add(Album album, string boss, string pose, int bars, Func<int, Picture> draw)
    {
        for (var blow = 1; blow < bars; blow++)
        {
            var after = blow;
            album.Add($"{boss}_wounds/{pose}-{blow}", () => Change(draw(after - 1), draw(after)));
        }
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
