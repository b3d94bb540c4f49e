/*
 * Draws the duel machine in three states: two lit ones, which differ only in the lamps of the
 * stage, and one switched off. Machine builds one figure and passes it through the painting
 * methods from back to front: stage, body, screens, controls, sign. Each of them adds to that
 * shared figure, so their order decides what covers what. The faces and swords are pixel drawings
 * in text, whose letters become colours when they are stamped.
 */
namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>
/// The machine that starts duels, for two players face to face: slimes against mushrooms. It stands apart from the
/// other machines, on a stage of its own.
/// </summary>
sealed class DuelMachine : ISubjects
{
    static readonly string[] slimeFace =
    [
        "....ll.ll...",
        ".....lll....",
        "...MMMMMM...",
        "..MMMMMMMM..",
        ".MMKKMMKKMM.",
        ".MMKKMMKKMM.",
        ".MMMMMMMMMM.",
        ".MMMMKKMMMM.",
        "..MMMMMMMM..",
    ];

    static readonly string[] mushroomFace =
    [
        "....vvvv....",
        "..vvvVVvvv..",
        ".vVVvvvvVVv.",
        "vvvvvvvvvvvv",
        "..CCCCCCCC..",
        "..CKKCCKKC..",
        "..CKKCCKKC..",
        "..CCCKKCCC..",
        "...CCCCCC...",
    ];

    /// <summary>
    /// The letters s and g get their colours in PaintBoard, so the swords can turn grey with the
    /// sign when the machine is off.
    /// </summary>
    static readonly string[] crossedSwords =
    [
        "s........s",
        ".s......s.",
        "..s....s..",
        "...s..s...",
        "....ss....",
        "...s..s...",
        ".gs....sg.",
        ".g......g.",
    ];

    public void AddTo(Album album)
    {
        album.Add("duel_machine/lit-1", () => Machine(isLit: true, beat: 0));
        album.Add("duel_machine/lit-2", () => Machine(isLit: true, beat: 1));
        album.Add("duel_machine/off", () => Machine(isLit: false));
    }

    /// <param name="beat">0 or 1: the lamps of the stage change.</param>
    static Picture Machine(bool isLit, int beat = 0)
    {
        var fig = Standing(128, 108, 102);
        PaintStage(fig, isLit, beat);
        // The two halves meet at x 0, and side mirrors one outline for both players.
        foreach (var (side, ramp) in new[] { (-1, Sky), (1, Berry) })
        {
            var body = fig.Part(
                Polygon([(0, -74), (side * 30, -74), (side * 34, -40), (side * 34, -12), (0, -12)], 3),
                ramp
            );
            // Beyond 29 from the middle the left half gets Base + 1 and the right half Base - 1,
            // so the flanks stand out from the front.
            fig.Shade(body, (x, _) => Abs(x) <= 29 ? Base : Base - side);
        }
        PaintScreens(fig, isLit);
        PaintControls(fig, isLit);
        PaintBoard(fig, isLit);
        return fig.Image();
    }

    static void PaintStage(Figure fig, bool isLit, int beat)
    {
        var stage = Ellipse(0, -16, 56, 14, 2.4);
        // the stage, and a ring of lamps that change places
        fig.Part(Union(Ellipse(0, -9, 56, 14, 2.4), Ellipse(0, -14, 56, 14, 2.4)), Violet, flat: Shade);
        var top = fig.Part(stage, Stage, flat: isLit ? Light : Base);
        // An unlit stage has no ring of lamps, so beat has no effect then.
        if (!isLit)
            return;
        // The ring is what remains of the stage outside a smaller ellipse. Dividing by 14 and 56
        // undoes the flattening before the angle is taken, and steps of 12 degrees make 30 lamps,
        // an even number, so the alternation closes. At 30 degrees the lamp is number 2: Shine on
        // beat 0, Base on beat 1.
        fig.Paint(
            top & fig.Mask(Without(stage, Ellipse(0, -16, 52, 11.6, 2.4))),
            Gold,
            (x, y) => Mod(Floor(Atan2((y + 16) / 14, x / 56) * 180 / PI / 12), 2) == beat ? Shine : Base
        );
    }

    static void PaintScreens(Figure fig, bool isLit)
    {
        // a screen for each player
        fig.Part(Box(-28, -70, 28, -40, 2), Ink, contact: 1);
        // left is x - 6, which centres a face 12 pixels wide on its screen.
        foreach (var (x, ramp, face, left) in new[] { (-13, Sky, slimeFace, -19), (13, Berry, mushroomFace, 7) })
        {
            var screen = fig.Fill(Box(x - 12, -67, x + 12, -43), ramp, isLit ? Shade : Line);
            if (!isLit)
                continue;
            fig.Fill(Ellipse(x, -52, 9), ramp, Base, screen);
            // This compares references, which works because the loop carries the very array of the
            // field; a copy would be placed as a mushroom.
            fig.Stamp(left, face == slimeFace ? -59 : -60, face, new() { ['l'] = (Leaf, Shade) });
        }
    }

    static void PaintControls(Figure fig, bool isLit)
    {
        // the panel with a stick and a button for each player
        fig.Part(Polygon([(-32, -37), (32, -37), (38, -28), (-38, -28)], 1.5), Stage, light: 0.4, contact: 2);
        fig.Part(Box(-38, -28, 38, -24, 1), Stage, flat: Shade, contact: 3);
        foreach (var (side, ramp) in new[] { (-1, Sky), (1, Berry) })
        {
            // The shaft goes first so that the knob covers its upper end.
            fig.Part(Tube((side * 24, -32, 1.2), (side * 24, -40, 1.2)), Steel);
            fig.Part(Ellipse(side * 24, -42, 4), ramp, glossy: true);
            fig.Part(Ellipse(side * 11, -32, 4, 2.6), isLit ? Gold : Stone, glossy: true);
        }
    }

    static void PaintBoard(Figure fig, bool isLit)
    {
        Tone sign = (isLit ? Berry : Stone, Base);
        // the sign with crossed swords, and a crown on top
        fig.Part(Box(-34, -88, 34, -73, 3), Plum, contact: 3);
        fig.Fill(Box(-31, -85, 31, -76), Gold, isLit ? Light : Line);
        // A brighter strip along the sign's upper edge. When the machine is off it has the same
        // tone as the rest and disappears.
        fig.Fill(Box(-31, -85, 31, -83), Gold, isLit ? Shine : Line);
        fig.Stamp(-5, -85, crossedSwords, new() { ['s'] = sign, ['g'] = (Wood, Shade) });
        foreach (var x in new[] { -24, -16, 15, 23 })
            fig.Stamp(x, -82, ["**", "**"], new() { ['*'] = sign });
        // The crown's foot lies on the board's upper edge at y -88.
        fig.Part(
            Polygon([(-13, -88), (-15, -99), (-7, -94), (0, -102), (7, -94), (15, -99), (13, -88)], 2),
            Gold,
            glossy: true,
            contact: 1
        );
    }
}
