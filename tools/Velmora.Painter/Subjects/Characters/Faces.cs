namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// Paints eyes, mouths and cheeks. Small faces are stamped pixel by pixel; portraits have drawn ones.
/// </summary>
static class Faces
{
    static readonly string[] round = [".KKK.", "KWWKK", "KWWKK", "KKKiK", "KKiiK", ".KKK."];
    static readonly string[] tall = [".KK.", "KWWK", "KWKK", "KKKK", "KiiK", ".KK."];
    static readonly string[] fromSide = [".K.", "KWK", "KWK", "KKK", "KiK", ".K."];
    static readonly string[] shut = ["K..K", ".KK."];
    static readonly string[] squeezed = ["KK..", "..KK", "KK.."];

    /// <summary>Whether the picture is large enough for lashes, toes and whiskers, as portraits are.</summary>
    public static bool IsLarge(this Figure fig) => fig.Scale > 1.4;

    /// <summary>The meaning of a face stamp's letters: r tongue, m lips, n nose, i iris.</summary>
    public static Inks FaceInks(Skin skin, Ramp lips = Cream, Ramp nose = Ink, Ramp tongue = Berry) =>
        new()
        {
            ['i'] = skin.Iris,
            ['r'] = (tongue, Base),
            ['m'] = (lips, Line),
            ['n'] = (nose, nose == Ink ? Line : Base),
        };

    /// <summary>Paints both eyes of a face from the front.</summary>
    /// <param name="gap">Pixels between the eyes' inner edges.</param>
    public static void PaintEyes(this Figure fig, Skin skin, Face face, double gap = 8, double y = 0)
    {
        if (fig.IsLarge())
        {
            foreach (var side in Sides)
                fig.PaintLargeEye(side * (gap / 2 + 2.5), y + 2.1, face, skin.LargeIris ?? skin.Iris.Ramp, side);
            return;
        }
        var (left, right) = (-gap / 2 - 4, gap / 2);
        var inks = FaceInks(skin);
        void Both(string[] eye, double down, bool mirrored = true)
        {
            fig.Stamp(left, y + down, eye, inks);
            fig.Stamp(right, y + down, eye, inks, flip: mirrored);
        }
        switch (face)
        {
            case Face.Open or Face.Oh when skin.NarrowEyes:
                Both(tall, -1, mirrored: false);
                break;
            case Face.Open or Face.Oh:
                fig.Stamp(left - 1, y - 1, round, inks);
                fig.Stamp(right, y - 1, round, inks);
                break;
            case Face.Blink:
                Both(shut, 2);
                break;
            case Face.Happy or Face.Joy:
                Both([".KK.", "K..K", "K..K"], 1);
                break;
            case Face.Hurt:
                Both(squeezed, 1);
                break;
            case Face.Fierce:
                fig.Stamp(left - 1, y - 1, ["KK...", "KKKK.", "KWWKK", "KWWKK", "KiiiK", ".KKK."], inks);
                fig.Stamp(right, y - 1, ["...KK", ".KKKK", "KWWKK", "KWWKK", "KiiiK", ".KKK."], inks);
                break;
        }
    }

    public static void PaintSideEye(this Figure fig, Skin skin, Face face, double x, double y)
    {
        var (eye, down) = face switch
        {
            Face.Blink => (shut, 2),
            Face.Happy or Face.Joy => ([".KK.", "K..K"], 1),
            Face.Hurt => (squeezed, 1),
            Face.Fierce => (["..KK", "KKK.", "KWK.", "KWK.", "KiK.", ".K.."], -1),
            _ => (fromSide, -1),
        };
        fig.Stamp(x, y + down, eye, FaceInks(skin));
    }

    /// <summary>Paints a portrait's eye from ovals, with two glints.</summary>
    /// <param name="side">-1 for the eye on the left, 1 for the one on the right.</param>
    /// <param name="dark">Colour of lashes and pupil.</param>
    /// <param name="look">How many pixels to the right the eye looks.</param>
    public static void PaintLargeEye(
        this Figure fig,
        double x,
        double y,
        Face face,
        Ramp iris = Ink,
        int side = 1,
        double size = 1,
        Ramp dark = Ink,
        double look = 0
    )
    {
        switch (face)
        {
            case Face.Blink:
                fig.Fill(Arc(x, y - 0.4, 2.6, 1.8, 20, 160, 0.48), dark, Line);
                return;
            case Face.Happy or Face.Joy:
                fig.Fill(Arc(x, y + 1.2, 2.6, 2.6, 190, 350, 0.55), dark, Line);
                return;
            case Face.Hurt:
                var (outer, inner) = (x + 2.2 * side, x - 1.8 * side);
                fig.Fill(Tube((outer, y - 1.8, 0.5), (inner, y + 0.2, 0.5), (outer, y + 2, 0.5)), dark, Line);
                return;
        }
        // the eye, its iris, the light in it, the pupil, and two glints
        fig.Fill(Ellipse(x, y, 2.7 * size, 3.35 * size, 2.3), dark, Line);
        fig.Fill(Ellipse(x + look, y + size, 1.9 * size), iris, iris == Ink ? Base : Shade);
        fig.Fill(Ellipse(x + look, y + 1.9 * size, 1.35 * size, 0.95 * size), iris, Light);
        fig.Fill(Ellipse(x + look, y + 0.2 * size, 1.25 * size, 1.7 * size), dark, Line);
        fig.Fill(Ellipse(x - 0.95 * size + look * 0.6, y - 1.3 * size, size, 1.15 * size), White);
        fig.Fill(Ellipse(x + 1.05 * size + look * 0.6, y + 1.5 * size, 0.5 * size), White);
        // brows and lids tell the mood
        if (face == Face.Fierce)
            fig.Fill(Tube((x - 2.6 * side, y - 3.2, 0.75), (x + 3.0 * side, y - 4.9, 0.5)), dark, Line);
        if (face == Face.Sad)
            fig.Fill(Tube((x - 2.0 * side, y - 5.2, 0.5), (x + 2.4 * side, y - 4.2, 0.5)), dark, Line);
        if (face == Face.Oh)
            fig.Fill(Arc(x, y - 3.4, 2.4, 1.8, 200, 340, 0.4), dark, Line);
    }

    /// <param name="y">The y of the mouth, under the nose.</param>
    public static void PaintLargeMouth(
        this Figure fig,
        Face face,
        double y,
        Ramp line,
        double x = 0,
        double width = 2.2
    )
    {
        switch (face)
        {
            case Face.Joy or Face.Happy or Face.Oh:
                // the open mouth, the tongue in it, and the upper lip
                var high = face == Face.Oh ? 2.4 : 3.0;
                var open = Within(Ellipse(x, y + 0.2, width * 0.95, high, 2.2), Box(x - 9, y + 0.2, x + 9, y + 9));
                fig.Fill(open, Berry, Line);
                var tongue = Within(Ellipse(x, y + 2.7, width * 0.6, 1.3), Ellipse(x, y + 0.2, width * 0.85, 2.7, 2.2));
                fig.Fill(tongue, Berry, Base);
                fig.Fill(Arc(x - width, y - 0.7, width, 1.5, 20, 160), line, Line);
                fig.Fill(Arc(x + width, y - 0.7, width, 1.5, 20, 160), line, Line);
                break;
            case Face.Sad or Face.Hurt:
                fig.Fill(Arc(x, y + 2.2, width * 0.9, 1.5, 200, 340, 0.36), line, Line);
                break;
            case Face.Fierce:
                fig.Fill(Tube((x - width, y + 1.2, 0.36), (x, y + 0.6, 0.36), (x + width, y + 1.2, 0.36)), line, Line);
                break;
            default:
                fig.Fill(Arc(x - width, y - 0.7, width, 1.6, 20, 165), line, Line);
                fig.Fill(Arc(x + width, y - 0.7, width, 1.6, 15, 160), line, Line);
                break;
        }
    }

    /// <summary>Paints a portrait's rosy cheek.</summary>
    public static void Blush(this Figure fig, double x, double y) => fig.Mark(Ellipse(x, y, 2.1, 1.25), Petal, Base);
}
