using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Prize chests in five shapes, by their content: coins, gems, furniture, clothes, mounts. They are drawn in silver;
/// for other materials, the sheets' colours replace the two ramps.
/// </summary>
sealed class PrizeChests : ISubjects
{
    /// <summary>How many pixels the lid has risen in each picture.</summary>
    static readonly (string Name, double Up)[] lidHeights = [("shut", 0), ("ajar", 4), ("wide", 8), ("open", 6)];

    public void AddTo(Album album)
    {
        foreach (var chest in PrizeChest.All)
        foreach (var (name, up) in lidHeights)
            album.Add($"prize_chest_{chest.Name}/{name}", () => Draw(chest, up));
        album.AddGlints("prize_chest", isBright: true);
        foreach (var turn in Enumerable.Range(0, 4))
            album.Add($"prize_chest/rays-{turn + 1}", () => Rays(turn));
    }

    /// <summary>Rays that turn behind the prize that has risen from the chest.</summary>
    static Picture Rays(int turn)
    {
        var fig = new Figure(132, 132, origin: (66, 66));
        var rays = fig.Mask(
            (x, y) =>
            {
                var reach = Hypot(x, y);
                var angle = Mod(Atan2(y, x) / PI * 180 + turn * 9, 36);
                return reach is > 16 and < 64 && Abs(angle - 18) < 9 - reach * 0.03;
            }
        );
        fig.Paint(rays, Gold, (x, y) => Hypot(x, y) < 40 ? Light : Base);
        return fig.Image();
    }

    static Picture Draw(PrizeChest chest, double up)
    {
        var fig = Standing(56, 72, 68);
        if (chest.HasWheels)
        {
            PaintWheels(fig);
            fig.Dy = -4;
        }
        fig.Part(Box(-15, PrizeChest.Seam, 15, 0, 2), Stage, smooth: 0, contact: chest.HasWheels ? 1 : 0);
        fig.Planks(fig.Last, PrizeChest.Seam + 2, 6, horizontal: true);
        chest.PaintFittings(fig);
        if (up > 0)
            PaintInside(fig, chest.Content, up);
        fig.Dy -= up;
        chest.PaintLid(fig);
        return fig.Image();
    }

    static void PaintWheels(Figure fig)
    {
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 11, -3, 5), Steel, glossy: true);
            fig.Fill(Ellipse(side * 11, -3, 1.8), Stage, Line);
        }
    }

    /// <summary>Paints gold that shines out below the lid, and the treasures that lie in it.</summary>
    static void PaintInside(Figure fig, Ramp content, double up)
    {
        fig.Part(Box(-13, PrizeChest.Seam - up - 1, 13, PrizeChest.Seam + 2, 1), Gold, flat: Shine, outline: Stage);
        foreach (
            var (x, y, ramp) in new[]
            {
                (-9, -1, content),
                (-4, -2, Gold),
                (1, -1, content),
                (6, -2, Gold),
                (10, -1, content),
            }
        )
            fig.Part(Ellipse(x, PrizeChest.Seam + y, 3.2, 2.6), ramp, glossy: true, clip: Above(PrizeChest.Seam + 1));
    }
}
