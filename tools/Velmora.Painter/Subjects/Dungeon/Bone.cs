using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>The bone that the squirrel's skeleton shoots. It turns in the air, and breaks into chips.</summary>
sealed class Bone : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("bone/bone", () => Turned(degrees: 0));
        for (var turn = 1; turn < 4; turn++)
        {
            var degrees = turn * 45;
            album.Add($"bone/turn-{turn + 1}", () => Turned(degrees));
        }
        album.Add("bone/chip", () => Air.Bits("CCC", ".cc"));
        album.Add("bone/chip-small", () => Air.Bits("C.", "cC"));
        album.Add("bone/streak", () => Air.Bits("WW"));
    }

    /// <summary>A bone with a knuckle at each end, turned by an angle.</summary>
    static Picture Turned(double degrees)
    {
        var fig = new Figure(18, 18);
        var (x, y) = OnEllipse(0, 0, 4, 4, degrees + 20);
        fig.Part(Tube((9 - x, 9 - y, 1.8), (9 + x, 9 + y, 1.8)), Cream, light: 0.15);
        foreach (var end in new[] { -1.3, 1.3 })
        {
            var (cx, cy) = (9 + end * x, 9 + end * y);
            fig.Part(
                Union(Ellipse(cx - y * 0.5, cy + x * 0.5, 2.1), Ellipse(cx + y * 0.5, cy - x * 0.5, 2.1)),
                Cream,
                light: 0.15
            );
        }
        return fig.Image();
    }
}
