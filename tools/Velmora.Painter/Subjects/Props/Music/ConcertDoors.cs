using Velmora.Painter.Subjects.Enemies.Music;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props.Music;

/// <summary>
/// The concert house's doors. Upper doors are padded and stand in the keyboard wall. The other ways are closed by a
/// plush rope between golden posts, which the stage's map places.
/// </summary>
sealed class ConcertDoors : ISubjects
{
    /// <summary>Half the width of the opening between the two wings.</summary>
    static readonly (string Name, double Gap)[] wings = [("shut", 0), ("ajar", 3), ("half", 7), ("open", 11)];

    public void AddTo(Album album)
    {
        foreach (var (name, gap) in wings)
            album.Add($"concert_door_up/{name}", () => Upper(gap));
        album.Add("concert_door_down", RopeAcross, "shut", "loose", "open");
        album.Add("concert_door_side", RopeAlong, "shut", "loose", "open");
        album.Add("concert_door/post", () => Post(25));
        album.Add("concert_door/post-low", () => Post(9));
        album.Add("concert_door/beam-up", DoorLight.FromDoor);
        album.Add("concert_door/beam-down", () => DoorLight.FromGround(12, 24));
        album.Add("concert_door/beam-side", () => DoorLight.FromGround(6, 25));
        foreach (var ramp in new[] { Gold, Petal })
            album.Add($"concert_door/note-{ramp.ToString().ToLowerInvariant()}", () => Quaver.Tiny(ramp));
        album.AddSparks("concert_door");
    }

    // ---- padded

    /// <summary>
    /// A padded door: a golden frame with a shell on top, wings of red leather, and light behind them.
    /// </summary>
    static Picture Upper(double gap)
    {
        var fig = Standing(64, 72, 63);
        Shape Arch(double rx, double ry, double foot) => Union(Ellipse(0, -34, rx, ry, 2.2), Box(-rx, -35, rx, foot));
        fig.Part(Union(Ellipse(0, -34, 21, 19.6, 2.2), Box(-21, -35, 21, -1, 2)), Gold, glossy: true);
        fig.Fill(Without(Arch(17.4, 16, -1), Arch(16.2, 14.8, 0)), Gold, Line);
        var inside = Union(Ellipse(0, -34, 16.2, 14.8, 2.2), Box(-16.2, -35, 16.2, -1, 2.5));
        if (gap == 0)
            PaintShutWings(fig, inside);
        else
            PaintOpenWings(fig, inside, gap);
        // capital and foot of each side
        foreach (var x in new[] { -21, 21 })
        {
            fig.Part(Box(x - 2.4, -35, x + 2.4, -31.4, 1), Gold, light: 0.2);
            fig.Part(Box(x - 3, -4, x + 3, 0, 1), Gold, light: 0.2);
        }
        // a medal with a note above the door
        fig.Part(Ellipse(0, -54, 7, 6.4), Gold, glossy: true, contact: 1);
        fig.Stamp(-1, -58, [".GG..", ".G.G.", ".G...", "GG...", "GG..."]);
        // The door stands 4 pixels in front of the place of feet in its cell.
        return fig.Image().At(32, 59);
    }

    static void PaintShutWings(Figure fig, Shape inside)
    {
        var leather = fig.Part(inside, Berry, seam: Seam.None);
        PaintPadding(fig, leather);
        fig.Fill(Within(inside, Box(-0.8, -60, 0.8, 0)), Berry, Line);
        // the golden kick plate
        fig.Part(Within(inside, Box(-20, -5, 20, -1)), Gold, light: -0.1);
        fig.Fill(Box(-0.8, -5, 0.8, -1), Gold, Line);
        foreach (var side in Sides)
        {
            // round windows and handles
            fig.Part(Ellipse(side * 8, -32, 4.8), Gold, glossy: true, contact: 1);
            fig.Fill(Ellipse(side * 8, -32, 3.1), Gold, Shine);
            fig.Fill(Ellipse(side * 8 - 0.8, -32.8, 1.2), White);
            fig.Part(Tube((side * 3.2, -22, 1.2), (side * 3.2, -14, 1.2)), Gold, glossy: true, contact: 1);
        }
    }

    /// <summary>Paints padded leather: diagonal seams with a golden button where they cross.</summary>
    static void PaintPadding(Figure fig, Area leather)
    {
        static bool Falls(double x, double y) => Mod(Floor(x + y), 9) == 0;
        static bool Rises(double x, double y) => Mod(Floor(x - y), 9) == 0;
        fig.Shade(leather & fig.Mask((x, y) => Falls(x, y) || Rises(x, y)), Shade);
        fig.Paint(leather & fig.Mask((x, y) => Falls(x, y) && Rises(x, y)), Gold, Light);
    }

    static void PaintOpenWings(Figure fig, Shape inside, double gap)
    {
        fig.Fill(inside, Gold, Light);
        var light = Union(Ellipse(0, -30, 12, 13), Polygon([(-12, -30), (12, -30), (14, 0), (-14, 0)]));
        fig.Fill(Within(inside, light), Gold, Shine);
        foreach (var side in Sides)
        {
            var wing = fig.Part(
                Within(inside, Box(side * 16.2, -60, side * gap, 2)),
                Berry,
                flat: Shade,
                seam: Seam.Shade
            );
            if (gap < 9)
                fig.Shade(wing & fig.Mask((x, _) => Abs(x) > gap + 2.4), Base);
        }
        fig.Fill(Within(inside, Box(-20, -2.6, 20, 0)), Gold, Base);
    }

    // ---- roped off

    static Picture Post(double height)
    {
        var fig = Standing(24, 40, 36);
        // foot, post and ball
        fig.Part(Ellipse(0, -2, 6, 3), Gold, glossy: true);
        fig.Part(Tube((0, -3, 2), (0, -height, 2)), Gold, glossy: true);
        fig.Part(Ellipse(0, -height - 3, 4, 4), Gold, glossy: true, contact: 1);
        return fig.Image();
    }

    /// <summary>
    /// A rope between posts that stand 18 pixels to the left and right of the cell's middle, 22 below its upper edge.
    /// </summary>
    static Picture RopeAcross(string pose)
    {
        var fig = Gates.Empty();
        fig.Part(
            pose switch
            {
                "shut" => Arc(16, -3, 17, 10, 12, 168, 2.4),
                "loose" => Tube((-1, -1, 2.2), (5, 9, 2.4), (14, 14, 2.4), (24, 10, 2.2)),
                _ => Tube((-2, -1, 2), (3, 5, 2.2), (3, 15, 2.4)),
            },
            Berry,
            glossy: true
        );
        return Gates.OnCell(fig);
    }

    /// <summary>
    /// A rope between posts that stand in the cell's middle, 2 and 32 pixels below its upper edge. The posts are low,
    /// because otherwise they would seem to bar the way even without a rope.
    /// </summary>
    static Picture RopeAlong(string pose)
    {
        var fig = Gates.Empty();
        fig.Part(
            pose switch
            {
                "shut" => Tube((16, -6, 2.4), (20, 3, 2.6), (20, 13, 2.6), (16, 21, 2.4)),
                "loose" => Tube((22, 7, 2.2), (24, 17, 2.4), (21, 24, 2.4), (16, 23, 2.2)),
                _ => Tube((17, 23, 2), (21, 27, 2.2), (21, 33, 2.4)),
            },
            Berry,
            glossy: true
        );
        return Gates.OnCell(fig);
    }
}
