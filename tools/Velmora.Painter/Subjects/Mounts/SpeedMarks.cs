namespace Velmora.Painter.Subjects.Mounts;

/// <summary>How fast a mount runs: one to three lit arrows.</summary>
sealed class SpeedMarks : ISubjects
{
    const int Arrows = 3;

    public void AddTo(Album album)
    {
        foreach (var lit in Enumerable.Range(1, Arrows))
            album.Add($"icons/speed-{lit}", () => Draw(lit));
    }

    static Picture Draw(int lit)
    {
        var icon = new Icon(29, 15);
        for (var i = 0; i < Arrows; i++)
        {
            var x = i * 8;
            icon.Polygon(
                i < lit ? Gold : Plum,
                [(x, 0), (x + 6, 0), (x + 12, 6.5), (x + 6, 13), (x, 13), (x + 6, 6.5)],
                edge: 1
            );
        }
        return icon.Image();
    }
}
