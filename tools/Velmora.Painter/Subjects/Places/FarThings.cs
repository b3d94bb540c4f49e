using Velmora.Painter.Subjects.Landmarks;

namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Distant things that rise between the tree crowns, far from any stage: roofs, sails, rocks. The crowns hide their
/// feet.
/// </summary>
sealed class FarThings : ISubjects
{
    const int Sails = 4;

    public void AddTo(Album album)
    {
        album.Add("far_roof/hut", () => Woods.Dim(Hut()));
        album.Add("far_roof/watchtower", () => Woods.Dim(Watchtower()));
        album.Add("far_roof/chapel", () => Woods.Dim(Chapel()));
        album.Add("far_roof/smoke", () => Dust.Cloud(Stone, 0.7));
        for (var i = 0; i < Sails; i++)
        {
            var turn = 90.0 * i / Sails;
            album.Add($"windmill/{i + 1}", () => Woods.Dim(Windmill(turn)));
        }
        foreach (var variant in Enumerable.Range(0, 3))
            album.Add($"crag/{variant}", () => Woods.Dim(Crag(variant)));
    }

    static Picture Hut()
    {
        var fig = Standing(76, 72, 68);
        fig.Planks(fig.Part(Box(-20, -30, 20, 0, 1), Wood, smooth: 0), -20, 7);
        fig.Window(0, -19, 9, 9);
        // the chimney
        fig.Part(Box(14, -62, 22, -40, 1.4), Stone);
        fig.Part(Box(12, -64, 24, -60, 1), Stone, light: 0.2);
        var roof = fig.Part(Polygon([(-30, -26), (-14, -54), (14, -54), (30, -26)], 2), Ember, smooth: 0, contact: 3);
        fig.Shingles(roof, -30, -55, 9, 7, dark: Where((x, _) => x > 16));
        return fig.Image();
    }

    static Picture Watchtower()
    {
        var fig = Standing(64, 100, 96);
        // legs and crossed beams, the platform, posts for the roof
        foreach (var side in Sides)
            fig.Part(Tube((side * 17, 0, 2.4), (side * 12, -58, 2.2)), Wood);
        fig.Part(Tube((-15, -20, 1.6), (13, -44, 1.6)), Wood, light: -0.2);
        fig.Part(Tube((15, -20, 1.6), (-13, -44, 1.6)), Wood);
        fig.Planks(fig.Part(Box(-17, -68, 17, -54, 1), Wood, smooth: 0), -17, 6);
        foreach (var x in new[] { -14, 14 })
            fig.Part(Box(x - 1.5, -80, x + 1.5, -67, 1), Wood);
        var roof = fig.Part(Polygon([(-23, -76), (0, -93), (23, -76)], 2), Pine, smooth: 0, contact: 2);
        fig.Shingles(roof, -23, -94, 8, 6, dark: Where((x, _) => x > 6));
        return fig.Image();
    }

    static Picture Chapel()
    {
        var fig = Standing(64, 108, 104);
        fig.Bricks(fig.Part(Box(-15, -62, 15, 0, 1), Stone, smooth: 0), -15, -62, 12, 8);
        // the belfry and its bell
        fig.Part(Opening(0, -40, 11, 17, 2), Stone, light: 0.2);
        fig.Fill(Opening(0, -40, 11, 17, 0), Ink, Line);
        fig.Part(Polygon([(-4, -49), (4, -49), (6, -42), (-6, -42)], 2), Gold, glossy: true);
        var roof = fig.Part(Polygon([(-21, -58), (0, -96), (21, -58)], 2), Sky, smooth: 0, contact: 3);
        fig.Shingles(roof, -21, -97, 8, 6, dark: Where((x, _) => x > 4));
        fig.Part(Ellipse(0, -98, 3), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>A windmill that turns slowly.</summary>
    static Picture Windmill(double turn)
    {
        var fig = Standing(112, 116, 112);
        // the tower and its cap
        fig.Part(Polygon([(-13, -62), (13, -62), (20, 0), (-20, 0)], 5), Cream);
        fig.Window(0, -34, 8, 9);
        fig.Part(Within(Ellipse(0, -62, 18, 17, 2.2), Above(-59)), Berry, contact: 2);
        for (var sail = turn; sail < 360 + turn - 1; sail += 90)
        {
            var (cos, sin) = (Cos(Radians(sail)), Sin(Radians(sail)));
            (double, double) At(double along, double across) =>
                (along * cos - across * sin, -64 + along * sin + across * cos);

            var (tipX, tipY) = At(44, 0);
            // cloth, battens, spar
            fig.Part(Polygon([At(12, 1), At(43, 1), At(43, 11), At(12, 8)], 1), Cream, flat: Light);
            for (var along = 18; along < 43; along += 8)
            {
                var ((x0, y0), (x1, y1)) = (At(along, 1), At(along, 10));
                fig.Fill(Tube((x0, y0, 0.5), (x1, y1, 0.5)), Wood, Base, fig.Last);
            }
            fig.Part(Tube((0, -64, 1.6), (tipX, tipY, 1.2)), Wood);
        }
        fig.Part(Ellipse(0, -64, 4), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>Bare rock with a cap of moss.</summary>
    static Picture Crag(int variant)
    {
        var fig = Standing(104, 84, 78);
        (double X, double Y, double Wide, double High)[] rocks = variant switch
        {
            0 => [(-20, -22, 20, 20), (16, -18, 22, 17), (-4, -40, 19, 20), (-30, -10, 14, 10), (30, -9, 13, 9)],
            1 => [(18, -24, 17, 23), (-16, -14, 22, 14), (14, -48, 12, 16), (0, -10, 18, 10)],
            _ => [(-22, -14, 20, 14), (8, -18, 24, 18), (30, -10, 14, 10)],
        };
        foreach (var (x, y, wide, high) in rocks)
        {
            fig.Part(Ellipse(x, y, wide, high, 3), Stone, light: -0.05);
            fig.Crack(Stone, (x + 3, y - 4), (x + 7, y + 2), (x + 5, y + 6));
        }
        fig.Moss([.. rocks.Take(3).Select(rock => (rock.X - 2, rock.Y - rock.High, rock.Wide * 0.55))]);
        return fig.Image();
    }
}
