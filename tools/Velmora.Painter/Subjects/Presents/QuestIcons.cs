using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Presents;

/// <summary>Icons of quests: the quest's subject looks out of a frame. Worlds show their badge.</summary>
sealed class QuestIcons : ISubjects
{
    const int Size = 56;
    const int Rim = 3;

    /// <summary>The pixels of an icon within its frame, across and down.</summary>
    const int Inside = Size - 2 * Rim;

    /// <summary>How deep the ground on which creatures stand reaches into the frame.</summary>
    const int Floor = 13;

    /// <summary>The pixels below a creature's feet, and those that stay free above its head.</summary>
    const int Sole = 5;

    /// <inheritdoc cref="Sole"/>
    const int Headroom = 2;

    /// <summary>Narrower creatures bring two of their kind, which stand behind them at both sides.</summary>
    const int SmallWidth = 24;
    const int Apart = 14;
    const int Behind = 7;

    static readonly (string Name, string Picture, Ramp Ground)[] portraits =
    [
        ("mole", "mole/claw", Meadow),
        ("seed_shooter", "seed_shooter/down", Meadow),
        ("hopper", "toy_hopper/rest", FeltMint),
        ("doll_red", "small_doll_red/rest", FeltMint),
        ("doll_green", "small_doll_green/rest", FeltMint),
        ("robot", "toy_robot/rest", FeltMint),
        ("car", "toy_car/side", FeltMint),
        ("toy_shooter", "toy_shooter/side", FeltMint),
        ("ballerina", "ballerina/rest", Stage),
        ("crab", "hider/up", Stage),
        ("bomb_note", "bomb_note/rest", Stage),
        ("singer", "singer/rest", Stage),
        ("record_shooter", "vinyl_shooter/left", Stage),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, picture, ground) in portraits)
            Add(name, ground, () => album[picture].Trimmed(), stands: true);
        foreach (var (world, ground) in new[] { ("forest", Meadow), ("toy", FeltMint), ("music", Stage) })
            Add($"world_{world}", ground, () => album[$"badges/{world}"].Trimmed());
        Add("stopwatch", Path, Stopwatch);
        Add("cat_mouth", Path, () => Halved(album["dungeon_gate/dungeon_gate"].Trimmed()), stands: true);
        Add("hammer", Path, Hammer);
        Add("house", Path, House, stands: true);

        album.Add("quests/card", () => Card(Colour(Plum, Line), Colour(Plum, Light), Colour(Cream, Light)));
        album.Add("quests/card-due", () => Card(Colour(Gold, Line), Colour(Gold, Base), Colour(Gold, Shine)));
        album.Add("quests/card-done", () => Card(Colour(Plum, Base), Colour(Plum, Shine), Colour(Cream, Base)));

        void Add(string name, Ramp ground, Func<Picture> subject, bool stands = false) =>
            album.Add($"quests/{name}", () => Framed(new Scene(album, Inside, Inside), ground, subject(), stands));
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

    /// <summary>
    /// Frames a subject, which stands on the ground or floats in the middle. Of one that is too large its upper part is
    /// seen.
    /// </summary>
    static Picture Framed(Scene view, Ramp ground, Picture subject, bool stands)
    {
        view.Fill(ground, ground == Stage ? Base : Light);
        view.Lay(
            new Picture(Inside, Floor, (_, _) => Colour(ground, ground == Stage ? Shade : Base)),
            0,
            Inside - Floor
        );
        var top = stands ? Inside - Sole - subject.Height : (Inside - subject.Height) / 2;
        var left = (Inside - subject.Width) / 2;
        if (subject.Width < SmallWidth)
        {
            view.Lay(subject, left - Apart, top - Behind);
            view.Lay(subject, left + Apart, top - Behind);
        }
        view.Lay(subject, left, Max(Headroom, top));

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
        var fig = new Figure(44, 48, origin: (22, 27));
        fig.Part(Box(-4, -24, 4, -17, 1), Gold, glossy: true);
        fig.Part(Tube((12, -15, 3), (15, -18, 3)), Gold, glossy: true);
        fig.Part(Ellipse(0, 0, 18), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, 0, 13.4), Cream, flat: Shine);
        fig.Fill(Within(Within(Ellipse(0, 0, 11.8), Above(0)), Where((x, _) => x > 0)), Petal, Light);
        fig.Fill(Tube((0, 0, 1.2), (0, -10, 1.2)), Berry, Shade);
        fig.Fill(Tube((0, 0, 1.2), (7, 1, 1.2)), Ink, Shade);
        return fig.Image();
    }

    static Picture Hammer()
    {
        var fig = new Figure(48, 48, origin: (24, 24));
        fig.Part(Tube((-15, 16, 3.6), (6, -6, 3)), Wood);
        fig.Part(Polygon([(-8, -13), (3, -20), (20, 0), (11, 7)], 2.2), Steel, glossy: true, contact: 1);
        return fig.Image();
    }

    static Picture House()
    {
        var fig = new Figure(48, 46, origin: (24, 43));
        fig.Part(Box(-16, -20, 16, 0, 1), Cream);
        fig.Part(Union(Ellipse(0, -10, 5), Box(-5, -10, 5, 0, 0.6)), Wood, contact: 1);
        fig.Part(Box(10, -36, 15, -23, 0.8), Cream);
        fig.Part(Polygon([(-22, -18), (0, -38), (22, -18)], 2.2), Berry, glossy: true, contact: 2);
        fig.Part(Ellipse(0, -26, 3.6), Gold, glossy: true);
        return fig.Image();
    }
}
