namespace Velmora.Painter.Subjects.House;

/// <summary>Floors as large as the largest room; smaller ones show their upper left part.</summary>
sealed class Floors : ISubjects
{
    const int Tile = 32;
    const int Cells = 9;
    const int Size = Cells * Tile;

    public void AddTo(Album album)
    {
        Add("house_boards", Boards);
        Add("house_tiles", Tiles);
        Add("stitched_felt", Felt);
        Add("staff_floor", Staff);
        Add("meadow_floor", () => Meadow(album));
        Add("temple_slabs", () => Slabs(album));

        void Add(string sheet, Func<Picture> draw)
        {
            album.Add($"{sheet}/floor", draw);
            album.Add($"{sheet}/icon", () => Icon(draw()));
        }
    }

    /// <summary>The floor's icon: a sample from the place where four cells meet.</summary>
    static Picture Icon(Picture floor)
    {
        const int size = 38;
        var sample = floor.Crop(13, 20, 13 + size, 20 + size);
        return new(size, size, (x, y) => Min(Min(x, y), size - 1 - Max(x, y)) == 0 ? Colour(Ink, Line) : sample[x, y]);
    }

    static Picture Draw(Action<Figure> paint)
    {
        var fig = new Figure(Size, Size);
        paint(fig);
        return fig.Image();
    }

    /// <summary>Wooden boards; every row starts at another place.</summary>
    static Picture Boards() =>
        Draw(fig =>
        {
            var dice = Dice.Plain(2);
            var isPale = new bool[40, 40];
            for (var row = 0; row < 40; row++)
            for (var board = 0; board < 40; board++)
                isPale[row, board] = dice.Next() > 0.68;
            fig.Paint(
                fig.Mask((_, _) => true),
                Path,
                (u, v) =>
                {
                    var row = (int)(v / 16);
                    var start = Mod(row * 37, 96);
                    if (Mod(v, 16) is > 7 and < 8 && Mod(u + start * 3, 48) < 9)
                        return Base;
                    return Mod(v, 16) < 1 || Mod(u + start, 96) < 1 ? Shade
                        : Mod(v, 16) < 2 || isPale[row, (int)((u + start) / 96)] ? Light
                        : Base;
                }
            );
        });

    static bool IsDark(double u, double v) => Mod(Floor(u / Tile) + Floor(v / Tile), 2) == 1;

    /// <summary>Glazed tiles with a glint on each.</summary>
    static Picture Tiles() =>
        Draw(fig =>
        {
            var all = fig.Mask((_, _) => true);
            fig.Paint(all, Cream, Light);
            fig.Paint(all & fig.Mask(IsDark), Berry, Shine);
            fig.Change(
                all & fig.Mask((u, v) => Mod(u, Tile) < 1 || Mod(v, Tile) < 1),
                dot => dot.Ramp == Cream ? (Cream, Base) : (Berry, Light)
            );
            fig.Change(
                all & fig.Mask((u, v) => Mod(u + v, Tile) is > 11 and < 13 && Mod(u, Tile) is > 3 and < 9),
                dot => dot.Ramp == Cream ? (Cream, Shine) : (Cream, Light)
            );
        });

    /// <summary>Felt in two pale colours, stitched along the edges.</summary>
    static Picture Felt() =>
        Draw(fig =>
        {
            var all = fig.Mask((_, _) => true);
            fig.Paint(all, FeltButter, Base);
            fig.Paint(all & fig.Mask(IsDark), FeltMint, Base);
            fig.Shade(all & fig.Mask((u, v) => Mod(u, Tile) < 1 || Mod(v, Tile) < 1), Shade);
            fig.Shade(
                all & fig.Mask((u, v) => Seam(Mod(u, Tile), Mod(v, Tile), v) || Seam(Mod(v, Tile), Mod(u, Tile), u)),
                Light
            );

            static bool Seam(double across, double along, double pixel) =>
                (Abs(across - 4) < 0.6 || Abs(across - 28.5) < 0.6) && Mod(pixel, 5) < 3 && along is > 3 and < 30;
        });

    /// <summary>A dark floor with staff lines and a pool of lamp light.</summary>
    static Picture Staff() =>
        Draw(fig =>
        {
            var all = fig.Mask((_, _) => true);
            fig.Paint(all, Stage, Base);
            for (var line = 0; line < 5; line++)
            {
                var down = line * 6;
                fig.Shade(all & fig.Mask((u, v) => Abs(Mod(v - 30 + 5 * Sin(u / 34), 88) - down) < 0.6), Light);
            }
            var light = all & fig.Mask((u, v) => Hypot((u - 140) / 60, (v - 60) / 18) < 1);
            fig.Shade(light, Light);
        });

    static Picture Meadow(Album album)
    {
        var (floor, dice) = (new Picture(Size, Size), new Dice(4));
        for (var row = 0; row < Cells; row++)
        for (var column = 0; column < Cells; column++)
            floor.Add(album[$"ground/grass-{dice.Below(8)}"], column * Tile, row * Tile);
        // the first plants grow where the icon's sample is taken
        (int X, int Y)[] first = [(18, 27), (39, 31), (27, 46)];
        for (var flower = 0; flower < 30; flower++)
        {
            var (x, y, petals) = (dice.Whole(4, Size - 8), dice.Whole(8, Size - 8), dice.Pick([Cream, Petal, Gold]));
            if (flower < first.Length)
                (x, y) = first[flower];
            foreach (var (i, j) in new[] { (1, 0), (0, 1), (2, 1), (1, 2) })
                floor[x + i, y + j] = Colour(petals, Light);
            floor[x + 1, y + 1] = petals == Gold ? Colour(Ember, Base) : Colour(Gold, Base);
        }
        return floor;
    }

    static Picture Slabs(Album album)
    {
        var (floor, dice) = (new Picture(Size, Size), new Dice(7));
        for (var row = 0; row < Cells; row++)
        for (var column = 0; column < Cells; column++)
            floor.Add(album[$"temple/floor-{dice.Below(8)}"], column * Tile, row * Tile);
        for (var moss = 0; moss < 6; moss++)
        {
            var creeper = album[$"temple/creeper-{moss % 3}"];
            floor.Add(
                creeper,
                dice.Whole(1, 8) * Tile - creeper.Width / 2,
                dice.Whole(1, 8) * Tile - creeper.Height / 2
            );
        }
        return floor;
    }
}
