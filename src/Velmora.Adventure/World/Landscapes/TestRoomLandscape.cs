namespace Velmora.World.Landscapes;

/// <summary>The beaver's drawing table: a stage on squared paper, between four rulers.</summary>
sealed class TestRoomLandscape(Site site) : ILandscape
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels of paper around the rulers.</summary>
    const int Margin = 28;

    /// <summary>The height of the rulers above and below the stage, in pixels.</summary>
    const int RulerHeight = 31;

    /// <summary>The width of the rulers beside the stage, in pixels.</summary>
    const int RulerWidth = 23;

    /// <summary>Pixels by which the upper and lower rulers reach beyond the stage.</summary>
    const int Overhang = 27;

    /// <summary>Pixels between the stage and the rulers.</summary>
    const int Gap = 4;

    /// <summary>
    /// Things on the table, beside the paper. They count from its upper edge and from its right edge, or from its left
    /// edge where the first number is below zero.
    /// </summary>
    static readonly (string Name, int Right, int Down)[] things =
    [
        ("pencil-berry", -64, 30),
        ("cup", -92, 168),
        ("pencil-gold", -40, 290),
        ("set_square", 74, 76),
        ("eraser", 66, 214),
    ];

    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    public void Build()
    {
        layout.Surround(pictures["desk/boards"]);
        // The stage's walls are a ring of one cell.
        var (left, top) = (Tile, Tile);
        var (wide, high) = ((site.Land.Width - 2) * Tile, (site.Land.Height - 2) * Tile);
        LayPaper(left, top, wide, high);
        new Squares(site, "testroom").Lay();
        new Tracks(site, "path").Lay();
        PutRulers(left, top, wide, high);
    }

    void LayPaper(int left, int top, int wide, int high)
    {
        var (x, y) = (left - Tile - Margin, top - Tile - Margin);
        wide += 2 * (Tile + Margin);
        high += 2 * (Tile + Margin);
        var shadow = pictures["desk/shadow"];
        for (var down = 0; down < high; down += Tile)
            layout.Lay(shadow.Cut(new(0, 0, Tile, Math.Min(Tile, high - down))), x + wide - Tile + 4, y + down + 5);
        for (var right = 0; right < wide - Tile; right += Tile)
            layout.Lay(
                shadow.Cut(new(0, 0, Math.Min(Tile, wide - Tile - right), Tile)),
                x + right + 4,
                y + high - Tile + 5
            );
        layout.Lay(pictures["desk/paper"].Cut(new(0, 0, wide, high)), x, y);
        var fold = pictures["desk/fold"];
        layout.Lay(fold, x + wide - (int)fold.Size.X, y + high - (int)fold.Size.Y);
        foreach (var (name, right, down) in things)
            layout.Set(pictures[$"desk/{name}"], right < 0 ? x + right : x + wide + right, y + down);
        layout.Set(pictures["desk/pencil-sky"], x + wide / 3, y + high + 44);
        layout.Set(pictures["desk/pencil-leaf"], x + wide * 2 / 3, y - 40);
    }

    void PutRulers(int left, int top, int wide, int high)
    {
        // The upright rulers reach from the upper to the lower one, like a frame.
        var upright = pictures["desk/ruler-upright"].Cut(new(0, Tile - Gap, RulerWidth, high + 2 * Gap));
        foreach (var x in (int[])[left - Gap - RulerWidth, left + wide + Gap])
            layout.LayWall(upright, x, top - Gap);
        foreach (var y in (int[])[top - RulerHeight - Gap, top + high + Gap])
        {
            // The ruler's first number stands above the first cell's right edge.
            var ruler = pictures["desk/ruler"].Cut(new(Tile - Overhang, 0, wide + 2 * Overhang, RulerHeight));
            layout.LayWall(ruler, left - Overhang, y);
            layout.LayWall(pictures["desk/ruler-end"], left - Overhang, y);
            layout.LayWall(pictures["desk/ruler-end"], left + wide + Overhang, y);
        }
    }
}
