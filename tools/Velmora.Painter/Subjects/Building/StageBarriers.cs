using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Building;

/// <summary>What stops feet in stages that players build: a pit of balls, an orchestra pit, spilt ink.</summary>
sealed class StageBarriers : ISubjects
{
    static readonly Ramp[] balls = [Sky, Gold, Berry, Leaf, Violet, Sky, Ember, Gold, Berry, Sky, Leaf, Ember];

    static readonly string[] musicStand =
    [
        ".....YYYY.....",
        "....yyyyyy....",
        "CCCCCCcCCCCCCC",
        "CkkkkCcCkkkkCC",
        "CCCCCCcCCCCCCC",
        "CkkkCCcCkkkkkC",
        "CCCCCCcCCCCCCC",
        "gggggggggggggg",
        "......gg......",
        "......gg......",
        ".....g..g.....",
        "....g....g....",
    ];

    /// <summary>Places for a glint on the ink, and its length.</summary>
    static readonly (int X, int Y, int Length)[] glints = [(5, 7, 8), (17, 14, 10), (9, 23, 6), (14, 5, 7), (4, 17, 9)];

    public void AddTo(Album album)
    {
        album.Add("squares/toy-barrier", () => Edges.Set(BallPit));
        album.Add("squares/music-barrier", () => Edges.Set(OrchestraPit));
        album.Add("squares/testroom-barrier", () => Edges.Set(InkBlot));
    }

    static Picture BallPit(Piece piece)
    {
        const int diameter = 8;
        var (fig, pit) = Squares.Begin(piece.Swung(0), 0, 4);
        fig.Paint(pit, Sky, Line);
        fig.Change(
            pit,
            dot =>
            {
                // Every second row of balls is shifted; the pattern repeats after four rows.
                var row = (int)Floor(dot.Y / diameter);
                var x = dot.X + (row & 1) * diameter / 2;
                var column = (int)Floor(x / diameter);
                var (u, v) = (Mod(x, diameter) - diameter / 2, Mod(dot.Y, diameter) - diameter / 2);
                var ball = balls[(int)Mod(Mod(column, 4) * 5 + Mod(row, 4) * 3, balls.Length)];
                return Hypot(u, v) > 3.9 ? (Sky, Line)
                    : u + v < -2.6 ? (ball, Light)
                    : u + v > 2.6 ? (ball, Shade)
                    : (ball, Base);
            }
        );
        // The ball pit has a padded rim, two pixels wide, whose near side shows its inner face.
        var rim = (pit | pit.Beside()).Beside() & ~pit;
        fig.Paint(rim, Petal, Base);
        fig.Paint(rim & pit.Near((0, -2), (-2, 0)), Petal, Light);
        fig.Paint(~rim & ~pit & rim.Beside(), Petal, Line);
        fig.Change(pit & (~pit).Near((0, 1), (0, 2), (0, 3)), dot => (dot.Ramp, Max(dot.Step - 1, Line)));
        return Edges.Cut(fig);
    }

    /// <summary>A dark orchestra pit with a golden rail and a few lamps on music stands.</summary>
    static Picture OrchestraPit(Piece piece)
    {
        var (fig, pit) = Squares.Begin(piece.Swung(0), 0, 3);
        fig.Paint(pit, Ink, Line);
        fig.Paint(pit & (~pit).Near((0, 1), (0, 2), (0, 3), (0, 4), (0, 5), (0, 6), (0, 7)), Wood, Shade);
        fig.Paint(pit & (~pit).Near((0, 1), (0, 2)), Wood, Line);
        var rail = ~pit & pit.Near((0, 1), (0, -1), (1, 0), (-1, 0), (1, 1), (-1, -1), (1, -1), (-1, 1));
        fig.Paint(rail, Gold, Base);
        fig.Paint(~rail & ~pit & rail.Beside(), Gold, Line);
        if (piece.IsInner && piece.Seed % 3 == 0)
            fig.Stamp(9, 8, musicStand);
        return Edges.Cut(fig);
    }

    /// <summary>
    /// Spilt ink with a wet rim. It stays so near its cells that no ruler beside the stage cuts it off.
    /// </summary>
    static Picture InkBlot(Piece piece)
    {
        var (fig, blot) = Squares.Begin(piece.Swung(0.5), 0.9, 2.4);
        blot = blot.Smoothed(1);
        fig.Paint(blot, Sky, Line);
        fig.Paint(blot & (~blot).Beside(), Sky, Shade);
        // one short glint, where the piece is wide enough
        var (x, y, length) = glints[piece.Seed % glints.Length];
        if (blot.Holds(Edges.Rim + x - 3, Edges.Rim + y - 3, length + 6, 8))
            fig.Fill(Box(x, y, x + length, y + 2), Sky, Base);
        // a drop beside the pool's first corner, and a larger one beside its last
        if (piece.Corners == Corners.LowerRight)
        {
            fig.Fill(Ellipse(8, 9, 2), Sky, Line);
            PaintGloss(fig);
        }
        if (piece.Corners == Corners.UpperLeft)
            PaintDrop(fig, 25, 24);
        return Edges.Cut(fig);
    }

    /// <summary>Paints the light on the upper left of a pool, which even the smallest one has.</summary>
    static void PaintGloss(Figure fig)
    {
        fig.Fill(Box(22, 21, 29, 23), Sky, Base);
        fig.Fill(Box(20, 25, 23, 27), Sky, Base);
    }

    static void PaintDrop(Figure fig, double x, double y)
    {
        fig.Fill(Ellipse(x, y, 3.2, 2.8), Sky, Line);
        fig.Fill(Box(x - 1, y - 1, x + 1, y), Sky, Base);
    }
}
