using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>A roof over all rooms of a house, with windows and snow. It stretches with the house.</summary>
sealed class HouseRoof : ISubjects
{
    const int Tile = Edges.Tile;

    public void AddTo(Album album)
    {
        album.Add("house_roof/roof", () => Roof());
        album.Add("house_roof/roof-christmas", () => Roof(isSnowy: true));
        album.Add("house_roof/window", AtticWindow);
        album.Add("house_roof/side-window", SideWindow);
        album.Add("house_roof/chimney", () => Chimney());
        album.Add("house_roof/chimney-christmas", () => Chimney(isSnowy: true));
        album.Add("house_roof/smoke", () => album["house/smoke"]);
        album.Add("house_roof/smoke-large", () => album["house/smoke-large"]);
    }

    static Picture Roof(bool isSnowy = false)
    {
        const int end = 40;
        const int high = 54;
        const int wide = 2 * end + 2 * Tile;
        var fig = new Figure(wide, high);
        var tiles = fig.Part(Polygon([(17, 6), (wide - 17, 6), (wide - 4, 48), (4, 48)], 0.1), Berry, smooth: 0);
        fig.Change(
            tiles,
            dot =>
            {
                // four whole rows down to the eaves
                var row = Floor((dot.Y - 5) / 10);
                var isSunlit = row < 2;
                var (across, down) = (Mod(dot.X + row % 2 * 8, 16), Mod(dot.Y - 5, 10));
                return down < 1 || across < 1 ? (Berry, Shade)
                    : down < 2 ? (Berry, Light)
                    : isSunlit ? (Berry, Base)
                    : (Ember, Shade);
            }
        );
        // the ridge, and the gutter along the eaves
        fig.Part(Box(15, 1, wide - 15, 7, 1), Wood, light: 0.3);
        fig.Part(Box(1, 46, wide - 1, 53, 1), Wood, light: 0.1, contact: 1);
        if (isSnowy)
        {
            // the snow is deep on the ridge and thin on the eaves; its waves repeat with the middle part of the roof
            double Wave(double x) => Sin(x * PI / 16) * 2 + Sin(x * PI / 32) * 2;
            PaintSnow(
                fig,
                fig.Mask((x, y) => x > 13 && x < wide - 13 && y < 22 + Wave(x) - Max(0, 24 - Min(x, wide - x)))
            );
            PaintSnow(fig, fig.Mask((x, y) => x > 1 && x < wide - 1 && y > 43 && y < 48 + Wave(x) / 2));
        }
        return fig.Image().Sliced(end, 0, end, 0);
    }

    /// <summary>Paints snow with a soft lower rim.</summary>
    static void PaintSnow(Figure fig, Area snow)
    {
        fig.Paint(snow, Steel, Shine);
        fig.Shade(snow & ~snow.Shifted(0, -3), Light);
        fig.Shade(snow & ~(snow.Shifted(0, -1) & snow.Shifted(0, 1)), Base);
    }

    static Picture AtticWindow()
    {
        var fig = new Figure(28, 28, origin: (14, 14));
        fig.Part(Ellipse(0, 0, 12), Wood, light: 0.2);
        var pane = fig.Part(Ellipse(0, 0, 8.6), Gold, flat: Light, seam: Seam.Shade);
        fig.Shade(pane & fig.Mask((x, y) => x + y > 4), Base);
        fig.Fill(Box(-0.8, -10, 0.8, 10), Wood, Shade, pane);
        fig.Fill(Box(-10, -0.8, 10, 0.8), Wood, Shade, pane);
        return fig.Image();
    }

    /// <summary>A window in a side wall, seen from above.</summary>
    static Picture SideWindow()
    {
        var fig = new Figure(14, 50, origin: (7, 25));
        fig.Part(Box(-4, -22, 4, 22, 1), Wood, light: 0.2);
        fig.Fill(Box(-2, -19, 2, 19), Gold, Light);
        fig.Fill(Box(-2, -1, 2, 1), Wood, Shade);
        return fig.Image().At(7, 25);
    }

    static Picture Chimney(bool isSnowy = false)
    {
        var fig = Standing(40, 60, 56);
        fig.Bricks(fig.Part(Box(-13, -30, 13, 0, 1.5), Stone, smooth: 0), -13, -30, 12, 8);
        fig.Part(Box(-16, -37, 16, -30, 1.5), Stone, light: 0.3, contact: 2);
        if (isSnowy)
            PaintSnow(fig, fig.Mask((x, y) => Abs(x) < 16 && y > -38 && y < -32 + Sin(x / 4)));
        return fig.Image();
    }
}
