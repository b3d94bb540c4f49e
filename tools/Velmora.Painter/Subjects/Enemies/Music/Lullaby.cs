using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>The frog's song, which sends everybody to sleep: notes in bubbles.</summary>
sealed class Lullaby : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("note/note", Note);
        album.Add("note/quaver", () => Quaver.Tiny(Petal));
        album.Add("note/quaver-pale", () => Quaver.Tiny(Water));
        album.Add("note/bubble", () => Air.Bits([".33.", "3..2", "3..2", ".22."], Water));
        album.Add("note/bubble-small", () => Air.Bits(["32", "21"], Water));
    }

    /// <summary>A sleeping note in a bubble.</summary>
    static Picture Note()
    {
        var fig = new Figure(40, 40, origin: (20, 20));
        // the bubble: its rim, and the light in it
        fig.Part(Ellipse(0, 0, 10.6, 10.4), Water, flat: Base);
        fig.Fill(Ellipse(0, 0, 9.4, 9.2), Stage, Light);
        fig.Fill(Without(Ellipse(0, 0, 9.4, 9.2), Ellipse(-1.8, -1.8, 9)), Water, Base);
        fig.Fill(Without(Ellipse(0, 0, 8.2, 8), Ellipse(1.2, 1.2, 8)), Water, Light);
        var bubble = fig.Image();
        bubble.Add(Quaver.Draw(Petal), 9, 9);
        var marks = new Figure(40, 40, origin: (20, 20));
        marks.Stamp(-4, 4, ["LL"], new() { ['L'] = (Petal, Line) });
        marks.Stamp(-7, -7, [".WW", "W..", "W.."]);
        return Picture.Layered(bubble, marks.Image()).At(20, 20);
    }
}
