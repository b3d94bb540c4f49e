using Velmora.Painter.Subjects.Dungeon;

namespace Velmora.Painter.Subjects.House;

/// <summary>Furniture that is found in the dungeon, with motifs from there.</summary>
sealed class DungeonFinds : ISubjects
{
    /// <summary>The names of the depths' lamps.</summary>
    static readonly string[] depths = ["leaf", "mushroom", "stone", "flame"];

    /// <summary>
    /// Portraits of the dungeon's creatures: the creature's picture, the colour behind it, and the place of its face,
    /// from the picture's middle and from above.
    /// </summary>
    static readonly (string Subject, Ramp Ground, int Right, int Down)[] portraits =
    [
        ("cat_skull/rest", Ember, 2, 21),
        ("cave_bat/level", Sky, 0, 16),
        ("nightcap_ghost/rest", Petal, 0, 20),
        ("bone_shooter/rest", Gold, 4, 19),
        ("moth/shut", Violet, 0, 16),
    ];

    public void AddTo(Album album)
    {
        album.AddPiece("golden_skull", GoldenSkull);
        foreach (var (depth, name) in depths.Index())
        {
            album.AddMoving($"depth_lamp_{name}", 2, (fig, frame) => Lamp(fig, depth, frame));
            album.AddLight($"depth_lamp_{name}", 70, 42);
        }
        album.AddPiece("mushroom_barrel", fig => Barrels.Paint(fig, Depths.Mushrooms));
        album.AddPiece("stone_barrel", fig => Barrels.Paint(fig, Depths.Stone));
        foreach (var (i, (subject, ground, right, down)) in portraits.Index())
            album.AddPiece($"portrait_{i + 1}", fig => Portrait(fig, album[subject], ground, right, down));
    }

    static void Lamp(Figure fig, int depth, int frame)
    {
        DepthLamps.PaintPole(fig, depth);
        fig.Dy = -DepthLamps.HookHeight;
        DepthLamps.PaintGlow(fig, depth, isSecond: frame == 1);
        fig.Dy = 0;
    }

    static void GoldenSkull(Figure fig)
    {
        fig.Part(Ellipse(0, -4.6, 15, 4.8, 2.4), Violet);
        foreach (var x in new[] { -14, 14 })
            fig.Part(Ellipse(x, -3.4, 2.4), Gold, glossy: true);
        foreach (var side in Sides)
            fig.Part(Polygon([(side * 3, -31), (side * 12, -40), (side * 13, -24)], 2), Gold, glossy: true);
        fig.Part(Union(Ellipse(0, -22, 14.4, 10.6, 2.3), Box(-8, -18, 8, -8, 2.4)), Gold, glossy: true, contact: 2);
        foreach (var x in new[] { -6, 6 })
        {
            fig.Part(Ellipse(x, -20, 4), Berry, flat: Line, seam: Seam.None);
            fig.Part(Ellipse(x, -20, 2.4), Berry, glossy: true, seam: Seam.None);
        }
        fig.Stamp(-1, -15, ["GG"]);
        // the grin
        fig.Stamp(-7, -12, ["G............G", ".GGGGGGGGGGGG.", "..G..G..G..G.."]);
    }

    static void Portrait(Figure fig, Picture sitter, Ramp ground, int right, int down)
    {
        const int middle = -13;
        fig.Part(Ellipse(0, middle - 17, 3), Gold);
        fig.Part(Box(-15, middle - 16, 15, middle + 16, 1.5), Gold, glossy: true);
        var canvas = fig.Fill(Box(-12, middle - 13, 12, middle + 13), ground, Light);
        fig.Shade(canvas & fig.Mask((_, y) => y < middle - 11), Base);
        // only the head fits into the frame
        var bounds = sitter.Bounds();
        var (x, y) = ((bounds.Left + bounds.Right) / 2 + right, bounds.Top + down);
        var bust = sitter.Crop(x - 12, y - 13, x + 12, Min(bounds.Bottom, y + 13));
        fig.Put(bust.At(12, 13), 0, middle);
    }
}
