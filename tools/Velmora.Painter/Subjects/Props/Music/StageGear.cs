using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props.Music;

/// <summary>
/// Concert equipment: spotlights on iron poles, loudspeakers to push, the plates on which they belong, and piano keys.
/// </summary>
sealed class StageGear : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("iron_pole/iron_pole", Pole);
        album.Add("iron_pole/pool", Pool);

        Puzzles.AddStone(album, "loudspeaker", pressed: 3, [9, 16, 23, 29], Speaker);
        album.Add("note_plate", Plate, "free", "pressed", "solved");
        album.Add("key_button", Key, "up", "down");
        foreach (var sheet in new[] { "note_plate", "key_button" })
            album.AddSparks(sheet);
    }

    static Picture Pole()
    {
        var fig = Standing(48, 72, 63);
        // foot, pole, fork
        fig.Part(Ellipse(0, -2, 7, 2.4), Steel, glossy: true);
        fig.Part(Tube((0, -3, 1.6), (0, -38, 1.5)), Steel, glossy: true);
        fig.Part(Tube((-6, -36, 1.2), (-6, -42, 1.2), (0, -37, 1.2), (6, -42, 1.2), (6, -36, 1.2)), Steel);
        // the lamp and its lens
        fig.Part(Polygon([(-7, -50), (7, -50), (8.4, -39), (-8.4, -39)], 3), Ink, glossy: true);
        fig.Part(Ellipse(0, -39.4, 8.6, 4.2), Gold, flat: Light);
        fig.Fill(Ellipse(-0.4, -39.6, 6, 2.6), Gold, Shine);
        fig.Fill(Ellipse(-1, -39.8, 3, 1.4), White);
        return fig.Image();
    }

    /// <summary>The spotlight's light on the floor.</summary>
    static Picture Pool() =>
        Picture.Glow(60, 22, (0.62, Faint(Gold, Shine, 30)), (1, Faint(Gold, Shine, 16))).At(30, 11);

    /// <summary>
    /// A loudspeaker with golden corners and a golden ring, which glows while the loudspeaker is on its plate.
    /// </summary>
    static Picture Speaker(bool glows)
    {
        var fig = Standing(48, 56, 47);
        // front and top
        fig.Part(Box(-15, -21, 15, -1, 2.4), Stone, light: -0.18);
        fig.Part(Box(-15, -33, 15, -21, 2.4), Stone, light: 0.22);
        // corners
        foreach (var side in Sides)
        foreach (var y in new[] { -32, -3.6 })
            fig.Part(Box(side * 15, y - 1, side * 11.2, y + 2.6, 1), Gold);
        // the ring and the cone
        fig.Part(Ellipse(0, -11, 8.4, 8), Gold, glossy: true);
        fig.Fill(Ellipse(0, -11, 6.2, 5.8), Ink, Line);
        fig.Fill(Ellipse(0, -11, 5.2, 4.8), Ink, Shade);
        fig.Fill(Ellipse(-1, -12, 3.4, 3), Ink, Base);
        fig.Fill(Ellipse(0, -11, 2.2, 2), Gold, glows ? Shine : Base);
        // a groove on top
        fig.Fill(Tube((-9, -27, 0.6), (7, -27, 0.6)), Stone, Shade);
        return fig.Image();
    }

    static Figure OnFloor() => new(40, 32, origin: (20, 16));

    /// <summary>A plate for a loudspeaker; its note rings when the loudspeaker is in place.</summary>
    static Picture Plate(string pose)
    {
        var fig = OnFloor();
        var isFree = pose == "free";
        var low = isFree ? 0 : 1;
        // the frame and the plate
        fig.Part(Box(-15, -11, 15, 11, 2.4), Steel, light: -0.1);
        fig.Part(Box(-11, -8 + low, 11, 6 + low, 2), isFree ? Steel : Gold, light: isFree ? 0.25 : 0.1);
        fig.Stamp(
            -3,
            -7 + low,
            ["..NN...", "..NNN..", "..N..N.", "..N..N.", "..N....", ".NN....", "NNN....", "NNN....", ".N....."],
            new() { ['N'] = isFree ? (Berry, Base) : (White, Line) }
        );
        if (pose == "solved")
            foreach (var (x, y) in new[] { (-17, -12), (16, -10), (-15, 11), (17, 10) })
                fig.Stamp(x - 1, y - 1, [".Y.", "YWY", ".Y."]);
        return fig.Image().LyingAt(20, 16);
    }

    /// <summary>A pressure plate shaped like a piano key.</summary>
    static Picture Key(string pose)
    {
        var fig = OnFloor();
        var isDown = pose == "down";
        var low = isDown ? 2 : 0;
        // the frame and the key
        fig.Part(Box(-15, -11, 15, 11, 2.4), Plum);
        fig.Part(Box(-11, -9 + low, 11, 9, 1.6), Cream, flat: Base);
        fig.Fill(Box(-11, -9 + low, 11, 5 + low), Cream, isDown ? Base : Light);
        if (!isDown)
            fig.Fill(Box(-11, 5, 11, 6), Cream, Shade);
        fig.Stamp(
            -4,
            -5 + low,
            ["...AA...", "..AAAA..", ".AAAAAA.", "AAAAAAAA", "...AA...", "...AA..."],
            new() { ['A'] = isDown ? (Leaf, Base) : (Gold, Base) }
        );
        return fig.Image().LyingAt(20, 16);
    }
}
