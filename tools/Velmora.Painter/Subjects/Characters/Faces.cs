namespace Velmora.Painter.Subjects.Characters;

/// <summary>
/// Paints eyes, mouths and cheeks. Small faces are stamped pixel by pixel; portraits have drawn ones.
/// </summary>
static class Faces
{
    static readonly string[] Round = [".KKK.", "KWWKK", "KWWKK", "KKKiK", "KKiiK", ".KKK."];
    static readonly string[] Tall = [".KK.", "KWWK", "KWKK", "KKKK", "KiiK", ".KK."];
    static readonly string[] FromSide = [".K.", "KWK", "KWK", "KKK", "KiK", ".K."];
    static readonly string[] Shut = ["K..K", ".KK."];
    static readonly string[] Squeezed = ["KK..", "..KK", "KK.."];

    /// <summary>Whether the picture is large enough for lashes, toes and whiskers, as portraits are.</summary>
    public static bool IsLarge(this Figure fig) => fig.Scale > 1.4;

    /// <summary>The meaning of a face stamp's letters: r tongue, m lips, n nose, i iris.</summary>
    public static Inks FaceInks(Skin skin, Ramp lips = Cream, Ramp nose = Ink, Ramp tongue = Berry) =>
        new()
        {
            ['i'] = skin.Iris,
            ['r'] = (tongue, 2),
            ['m'] = (lips, 0),
            ['n'] = (nose, nose == Ink ? 0 : 2),
        };

    /// <summary>Paints both eyes of a face from the front.</summary>
    /// <param name="gap">Pixels between the eyes' inner edges.</param>
    public static void PaintEyes(this Figure fig, Skin skin, Face face, double gap = 8, double y = 0)
    {
        if (fig.IsLarge())
        {
            foreach (var side in new[] { -1, 1 })
                fig.PaintLargeEye(side * (gap / 2 + 2.5), y + 2.1, face, skin.LargeIris.Or(skin.Iris.Ramp), side);
            return;
        }
        var (left, right, inks) = (-gap / 2 - 4, gap / 2, FaceInks(skin));
        void Both(string[] eye, double down, bool mirrored = true)
        {
            fig.Stamp(left, y + down, eye, inks);
            fig.Stamp(right, y + down, eye, inks, flip: mirrored);
        }
        switch (face)
        {
            case Face.Open or Face.Oh when skin.NarrowEyes:
                Both(Tall, -1, mirrored: false);
                break;
            case Face.Open or Face.Oh:
                fig.Stamp(left - 1, y - 1, Round, inks);
                fig.Stamp(right, y - 1, Round, inks);
                break;
            case Face.Blink:
                Both(Shut, 2);
                break;
            case Face.Happy or Face.Joy:
                Both([".KK.", "K..K", "K..K"], 1);
                break;
            case Face.Hurt:
                Both(Squeezed, 1);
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
            Face.Blink => (Shut, 2),
            Face.Happy or Face.Joy => ([".KK.", "K..K"], 1),
            Face.Hurt => (Squeezed, 1),
            Face.Fierce => (["..KK", "KKK.", "KWK.", "KWK.", "KiK.", ".K.."], -1),
            _ => (FromSide, -1),
        };
        fig.Stamp(x, y + down, eye, FaceInks(skin));
    }

    /// <summary>Paints a portrait's eye from ovals, with two glints.</summary>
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
                fig.Fill(Arc(x, y - 0.4, 2.6, 1.8, 20, 160, 0.48), dark, 0);
                return;
            case Face.Happy or Face.Joy:
                fig.Fill(Arc(x, y + 1.2, 2.6, 2.6, 190, 350, 0.55), dark, 0);
                return;
            case Face.Hurt:
                var (outer, inner) = (x + 2.2 * side, x - 1.8 * side);
                fig.Fill(Tube((outer, y - 1.8, 0.5), (inner, y + 0.2, 0.5), (outer, y + 2, 0.5)), dark, 0);
                return;
        }
        fig.Fill(Ellipse(x, y, 2.7 * size, 3.35 * size, 2.3), dark, 0);
        fig.Fill(Ellipse(x + look, y + size, 1.9 * size), iris, iris == Ink ? 2 : 1);
        fig.Fill(Ellipse(x + look, y + 1.9 * size, 1.35 * size, 0.95 * size), iris, 3);
        fig.Fill(Ellipse(x + look, y + 0.2 * size, 1.25 * size, 1.7 * size), dark, 0);
        fig.Fill(Ellipse(x - 0.95 * size + look * 0.6, y - 1.3 * size, size, 1.15 * size), White, 0);
        fig.Fill(Ellipse(x + 1.05 * size + look * 0.6, y + 1.5 * size, 0.5 * size), White, 0);
        if (face == Face.Fierce)
            fig.Fill(Tube((x - 2.6 * side, y - 3.2, 0.75), (x + 3.0 * side, y - 4.9, 0.5)), dark, 0);
        if (face == Face.Sad)
            fig.Fill(Tube((x - 2.0 * side, y - 5.2, 0.5), (x + 2.4 * side, y - 4.2, 0.5)), dark, 0);
        if (face == Face.Oh)
            fig.Fill(Arc(x, y - 3.4, 2.4, 1.8, 200, 340, 0.4), dark, 0);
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
                var high = face == Face.Oh ? 2.4 : 3.0;
                var open = Within(Ellipse(x, y + 0.2, width * 0.95, high, 2.2), Box(x - 9, y + 0.2, x + 9, y + 9));
                fig.Fill(open, Berry, 0);
                var tongue = Within(Ellipse(x, y + 2.7, width * 0.6, 1.3), Ellipse(x, y + 0.2, width * 0.85, 2.7, 2.2));
                fig.Fill(tongue, Berry, 2);
                fig.Fill(Arc(x - width, y - 0.7, width, 1.5, 20, 160), line, 0);
                fig.Fill(Arc(x + width, y - 0.7, width, 1.5, 20, 160), line, 0);
                break;
            case Face.Sad or Face.Hurt:
                fig.Fill(Arc(x, y + 2.2, width * 0.9, 1.5, 200, 340, 0.36), line, 0);
                break;
            case Face.Fierce:
                fig.Fill(Tube((x - width, y + 1.2, 0.36), (x, y + 0.6, 0.36), (x + width, y + 1.2, 0.36)), line, 0);
                break;
            default:
                fig.Fill(Arc(x - width, y - 0.7, width, 1.6, 20, 165), line, 0);
                fig.Fill(Arc(x + width, y - 0.7, width, 1.6, 15, 160), line, 0);
                break;
        }
    }

    public static void Blush(this Figure fig, double x, double y) => fig.Mark(Ellipse(x, y, 2.1, 1.25), Petal, 2);
}
