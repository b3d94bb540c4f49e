using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Presents;

/// <summary>Icons of quests: the quest's subject looks out of a frame. Worlds show their badge.</summary>
sealed class QuestIcons : ISubjects
{
    const int Size = 40;
    const int Rim = 3;

    /// <summary>
    /// The subject's picture, the position of its middle relative to the frame's, and the colour behind it.
    /// </summary>
    static readonly (string Name, string Picture, int X, int Y, Ramp Ground)[] portraits =
    [
        ("mole", "mole/claw", 0, -2, Meadow),
        ("seed_shooter", "seed_shooter/down", 0, 3, Meadow),
        ("hopper", "toy_hopper/rest", 0, 2, FeltMint),
        ("doll_red", "small_doll_red/rest", 0, 1, FeltMint),
        ("doll_green", "small_doll_green/rest", 0, 1, FeltMint),
        ("robot", "toy_robot/rest", 0, 8, FeltMint),
        ("car", "toy_car/side", 6, 2, FeltMint),
        ("toy_shooter", "toy_shooter/side", 2, 4, FeltMint),
        ("ballerina", "ballerina/rest", 0, 8, Stage),
        ("crab", "hider/up", 0, 4, Stage),
        ("bomb_note", "bomb_note/rest", 0, 2, Stage),
        ("singer", "singer/rest", 0, 6, Stage),
        ("record_shooter", "vinyl_shooter/left", 0, 3, Stage),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, picture, x, y, ground) in portraits)
            album.Add($"quests/{name}", () => Frame(ground, inside => Put(inside, album[picture].Trimmed(), x, y)));
        foreach (var world in new[] { "forest", "toy", "music" })
            album.Add($"quests/world_{world}", () => Badge(album[$"badges/{world}"]));
        album.Add("quests/stopwatch", () => Frame(Path, inside => Put(inside, Stopwatch(), 0, 0)));
        album.Add(
            "quests/cat_mouth",
            () => Frame(Path, inside => Put(inside, album["dungeon_gate/dungeon_gate"].Trimmed(), 0, 12, half: true))
        );
        album.Add("quests/hammer", () => Frame(Path, inside => Put(inside, Hammer(), 0, 0)));
        album.Add("quests/house", () => Frame(Path, inside => Put(inside, House(), 0, 1)));

        album.Add("quests/card", () => Card(Colour(Plum, 0), Colour(Plum, 3), Colour(Cream, 3)));
        album.Add("quests/card-due", () => Card(Colour(Gold, 0), Colour(Gold, 2), Colour(Gold, 4)));
        album.Add("quests/card-done", () => Card(Colour(Plum, 2), Colour(Plum, 4), Colour(Cream, 2)));
    }

    /// <summary>The card of a quest, which the game stretches to any size.</summary>
    static Picture Card(Rgba line, Rgba rim, Rgba paper)
    {
        var canvas = new Canvas(19, 20);
        canvas.Block(1, 2, 17, 18, Canvas.Shadow, Canvas.Soft);
        canvas.Frame(0, 0, 19, 19, line, rim, Canvas.Soft);
        canvas.Frame(3, 3, 13, 13, line, paper, Canvas.Soft);
        return canvas.Image().Sliced(8, 8, 8, 9);
    }

    static Picture Frame(Ramp ground, Action<Scene> paint)
    {
        var inside = new Canvas(Size, Size);
        var view = new Scene(null!, Size - 2 * Rim, Size - 2 * Rim);
        view.Fill(ground, ground == Stage ? 2 : 3);
        view.Lay(new Picture(Size, 12, (_, _) => Colour(ground, ground == Stage ? 1 : 2)), 0, Size - 2 * Rim - 8);
        paint(view);
        inside.Frame(0, 0, Size, Size, Colour(Plum, 0), Colour(Plum, 2), Canvas.Soft);
        inside.Block(Rim - 1, Rim - 1, Size - 2 * Rim + 2, Size - 2 * Rim + 2, Colour(Plum, 0));
        inside.Draw(view.Image(), Rim, Rim);
        return inside.Image();
    }

    static void Put(Scene view, Picture picture, int x, int y, bool half = false)
    {
        if (half)
            picture = new Picture(picture.Width / 2, picture.Height / 2, (i, j) => picture[i * 2, j * 2]);
        var middle = Size / 2 - Rim;
        view.Lay(picture, middle + x - picture.Width / 2, middle + y - picture.Height / 2);
    }

    /// <summary>A world's badge as it looks when it is earned, a little smaller.</summary>
    static Picture Badge(Picture badge)
    {
        badge = badge.Trimmed();
        return badge.Crop(0, 0, badge.Width, badge.Height);
    }

    static Picture Stopwatch()
    {
        var fig = new Figure(32, 34, origin: (16, 19));
        fig.Part(Box(-3, -17, 3, -12, 1), Gold, glossy: true);
        fig.Part(Tube((9, -11, 2), (11, -13, 2)), Gold, glossy: true);
        fig.Part(Ellipse(0, 0, 13), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, 0, 9.6), Cream, flat: 4);
        fig.Fill(Within(Within(Ellipse(0, 0, 8.4), Above(0)), Where((x, _) => x > 0)), Petal, 3);
        fig.Fill(Tube((0, 0, 0.8), (0, -7, 0.8)), Berry, 1);
        fig.Fill(Tube((0, 0, 0.8), (5, 1, 0.8)), Ink, 1);
        return fig.Image();
    }

    static Picture Hammer()
    {
        var fig = new Figure(34, 34, origin: (17, 17));
        fig.Part(Tube((-10, 11, 2.6), (4, -4, 2.2)), Wood);
        fig.Part(Polygon([(-5, -9), (2, -14), (14, 0), (8, 5)], 1.6), Steel, glossy: true, contact: 1);
        return fig.Image();
    }

    static Picture House()
    {
        var fig = new Figure(34, 34, origin: (17, 30));
        fig.Part(Box(-11, -14, 11, 0, 1), Cream);
        fig.Part(Union(Ellipse(0, -7, 3.6), Box(-3.6, -7, 3.6, 0, 0.6)), Wood, contact: 1);
        fig.Part(Box(7, -25, 11, -16, 0.8), Cream);
        fig.Part(Polygon([(-16, -12), (0, -27), (16, -12)], 1.6), Berry, glossy: true, contact: 2);
        fig.Stamp(-2, -20, ["Y.Y", "YYY", ".Y."]);
        return fig.Image();
    }
}
