using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Presents;

/// <summary>Icons of quests: the quest's subject looks out of a frame. Worlds show their badge.</summary>
sealed class QuestIcons : ISubjects
{
    const int Size = 40;
    const int Rim = 3;

    /// <summary>The pixels of an icon within its frame, across and down.</summary>
    const int Inside = Size - 2 * Rim;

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
            Add(name, ground, () => album[picture].Trimmed(), x, y);
        foreach (var (world, ground) in new[] { ("forest", Meadow), ("toy", FeltMint), ("music", Stage) })
            Add($"world_{world}", ground, () => album[$"small_badges/{world}"].Trimmed());
        Add("stopwatch", Path, Stopwatch);
        Add("cat_mouth", Path, () => Halved(album["dungeon_gate/dungeon_gate"].Trimmed()), y: 12);
        Add("hammer", Path, Hammer);
        Add("house", Path, House, y: 1);

        album.Add("quests/card", () => Card(Colour(Plum, Line), Colour(Plum, Light), Colour(Cream, Light)));
        album.Add("quests/card-due", () => Card(Colour(Gold, Line), Colour(Gold, Base), Colour(Gold, Shine)));
        album.Add("quests/card-done", () => Card(Colour(Plum, Base), Colour(Plum, Shine), Colour(Cream, Base)));

        void Add(string name, Ramp ground, Func<Picture> subject, int x = 0, int y = 0) =>
            album.Add($"quests/{name}", () => Framed(new Scene(album, Inside, Inside), ground, subject(), x, y));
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

    /// <summary>Lets a subject look out of a frame, with its middle at x, y from the frame's.</summary>
    static Picture Framed(Scene view, Ramp ground, Picture subject, int x, int y)
    {
        view.Fill(ground, ground == Stage ? Base : Light);
        view.Lay(new Picture(Size, 12, (_, _) => Colour(ground, ground == Stage ? Shade : Base)), 0, Inside - 8);
        view.Lay(subject, Inside / 2 + x - subject.Width / 2, Inside / 2 + y - subject.Height / 2);

        var canvas = new Canvas(Size, Size);
        canvas.Frame(0, 0, Size, Size, Colour(Plum, Line), Colour(Plum, Base), Canvas.Soft);
        canvas.Block(Rim - 1, Rim - 1, Inside + 2, Inside + 2, Colour(Plum, Line));
        canvas.Draw(view.Image(), Rim, Rim);
        return canvas.Image();
    }

    static Picture Halved(Picture picture) =>
        new(picture.Width / 2, picture.Height / 2, (x, y) => picture[x * 2, y * 2]);

    static Picture Stopwatch()
    {
        var fig = new Figure(32, 34, origin: (16, 19));
        fig.Part(Box(-3, -17, 3, -12, 1), Gold, glossy: true);
        fig.Part(Tube((9, -11, 2), (11, -13, 2)), Gold, glossy: true);
        fig.Part(Ellipse(0, 0, 13), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, 0, 9.6), Cream, flat: Shine);
        fig.Fill(Within(Within(Ellipse(0, 0, 8.4), Above(0)), Where((x, _) => x > 0)), Petal, Light);
        fig.Fill(Tube((0, 0, 0.8), (0, -7, 0.8)), Berry, Shade);
        fig.Fill(Tube((0, 0, 0.8), (5, 1, 0.8)), Ink, Shade);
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
