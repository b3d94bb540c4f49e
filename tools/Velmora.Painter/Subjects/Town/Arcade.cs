using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The arcade, a house shaped like a game machine.</summary>
sealed class Arcade : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("arcade/arcade", () => House(0));
        album.AddStanding("arcade/blink", () => House(1));
    }

    /// <param name="beat">0 or 1: the lamps change, and the slime on the screen hops.</param>
    public static Picture House(int beat)
    {
        var fig = Standing(150, 168, 164, middle: 74);
        var body = fig.Part(Polygon([(-50, -142), (50, -142), (54, -72), (54, 0), (-54, 0), (-54, -72)], 4), Violet);
        fig.Shade(
            body,
            (x, _) =>
                x > 40 ? Shade
                : x < -46 ? Light
                : Base
        );
        // lightning on both sides
        foreach (var side in Sides)
            fig.Stroke(
                [(side * 50, -104), (side * 44, -80), (side * 50, -80), (side * 44, -54)],
                Gold,
                Light,
                1.6,
                body
            );
        PaintBoard(fig, beat);
        PaintScreen(fig, beat);
        PaintControls(fig);
        PaintEntrance(fig);
        return fig.Image();
    }

    static void PaintBoard(Figure fig, int beat)
    {
        // the lit sign over the screen
        fig.Part(Box(-58, -156, 58, -126, 3), Stage, contact: 3);
        var board = fig.Part(Box(-53, -152, 53, -130, 2), Gold, flat: Light);
        fig.Shade(board & fig.Mask(Above(-149)), Shine);
        fig.Shade(board & fig.Mask(Below(-133)), Base);
        // lamps above and below the sign
        for (var lamp = 0; lamp < 12; lamp++)
            foreach (var y in new[] { -155, -129 })
                fig.Stamp(-54 + lamp * 9.6, y, (lamp + beat) % 2 == 0 ? ["Wy", "yy"] : ["WY", "YY"]);
        foreach (
            var (x, icon) in new[]
            {
                (-38, PlayIcons.Star(Gold)),
                (-19, PlayIcons.Gem()),
                (0, SettingsIcons.Pad()),
                (19, PlayIcons.Gem()),
                (38, PlayIcons.Star(Gold)),
            }
        )
            fig.Paste(icon, x, -141);
    }

    static void PaintScreen(Figure fig, int beat)
    {
        // the frame, the glass, the ground on which the slime hops
        fig.Part(Polygon([(-44, -120), (44, -120), (40, -72), (-40, -72)], 3), Ink, contact: 2);
        var screen = fig.Fill(Polygon([(-38, -115), (38, -115), (35, -77), (-35, -77)]), Stage, Shade);
        fig.Fill(Box(-40, -84, 40, -74), Leaf, Base, screen);
        fig.Fill(Box(-40, -84, 40, -83), Leaf, Light, screen);
        // stars
        foreach (var (x, y) in new[] { (-28, -108), (-12, -112), (10, -106), (26, -111), (20, -96), (-22, -98) })
            fig.Stamp(x, y, ["*"], new() { ['*'] = (Stage, Shine) });
        fig.Paste(Slimes.Blue("rest"), -16, -94 - beat * 3);
        // coins
        foreach (var x in new[] { 8, 18, 28 })
            fig.Part(Ellipse(x, -92, 3.2, 3.6), Gold, glossy: true);
        // score and time
        fig.Stroke([(-34, -114), (-26, -114)], Stage, Shine, 0.8, screen);
        fig.Stroke([(-34, -111), (-31, -111)], Stage, Shine, 0.8, screen);
    }

    /// <summary>Paints the machine's control panel, which is the canopy over the entrance.</summary>
    static void PaintControls(Figure fig)
    {
        // the panel and its front edge
        var board = fig.Part(Polygon([(-48, -68), (48, -68), (60, -52), (-60, -52)], 2), Sky);
        fig.Shade(board & fig.Mask(Below(-56)), Base);
        fig.Part(Box(-60, -52, 60, -45, 1.5), Sky, flat: Shade, contact: 5);
        // the joystick
        fig.Part(Tube((-30, -60, 2.2), (-32, -70, 2.2)), Steel, glossy: true);
        fig.Part(Ellipse(-32.6, -75, 7), Berry, glossy: true, contact: 2);
        // buttons
        foreach (var (x, y, ramp) in new[] { (10, -62, Gold), (24, -64, Berry), (24, -57, Leaf), (38, -59, Petal) })
        {
            fig.Part(Ellipse(x, y + 1.4, 5.4, 3.8), ramp, flat: Shade);
            fig.Part(Ellipse(x, y, 5, 3.2), ramp, flat: Light, seam: Seam.Shade);
        }
    }

    /// <summary>Paints the entrance with a carpet of light, and a coin slot door on each side.</summary>
    static void PaintEntrance(Figure fig)
    {
        // the doorway, and light that falls out of it
        fig.Part(Box(-19, -42, 19, 0, 2), Stage);
        var hall = fig.Fill(Box(-15, -39, 15, 0), Violet, Line);
        fig.Fill(Polygon([(-15, 0), (15, 0), (9, -25), (-9, -25)]), Violet, Base, hall);
        fig.Fill(Polygon([(-9, -25), (9, -25), (6, -34), (-6, -34)]), Petal, Base, hall);
        // coin slots
        foreach (var x in new[] { -36, 36 })
        {
            fig.Part(Box(x - 10, -36, x + 10, -10, 2), Ink);
            fig.Part(Box(x - 6, -31, x + 6, -25, 1), Gold, glossy: true);
            fig.Fill(Box(x - 0.6, -30, x + 0.6, -26), Ink, Line);
            fig.Part(Box(x - 5, -20, x + 5, -14, 1), Stage);
        }
        // a step
        fig.Part(Box(-57, -5, 57, 0, 1), Stage, contact: 1);
        fig.Fill(Box(-14, -5, 14, 0), Violet, Base);
    }
}
