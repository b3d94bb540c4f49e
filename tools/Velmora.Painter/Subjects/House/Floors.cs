using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>Floors as large as the largest room; smaller ones show their upper left part.</summary>
sealed class Floors : ISubjects
{
    const int Tile = Edges.Tile;
    const int Cells = 9;
    const int Size = Cells * Tile;

    // The part of a floor that its icon shows.
    const int SampleLeft = 13;
    const int SampleTop = 20;
    const int SampleSize = 38;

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
        var sample = floor.Crop(SampleLeft, SampleTop, SampleLeft + SampleSize, SampleTop + SampleSize);
        return new(SampleSize, SampleSize, (x, y) => IsFrame(x, y) ? Colour(Ink, Line) : sample[x, y]);

        static bool IsFrame(int x, int y) => Min(x, y) == 0 || Max(x, y) == SampleSize - 1;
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
            const int width = 16;
            const int length = 96;
            const int grainEvery = length / 2;
            // These are more boards than the floor has. With another number, the dice would fall otherwise.
            const int boards = 40;
            var dice = Dice.Plain(2);
            var isPale = new bool[boards, boards];
            for (var row = 0; row < boards; row++)
            for (var board = 0; board < boards; board++)
                isPale[row, board] = dice.Next() > 0.68;
            fig.Paint(
                fig.All,
                Path,
                (u, v) =>
                {
                    var row = (int)(v / width);
                    var start = Mod(row * 37, length);
                    var across = Mod(v, width);
                    var isGrain = across is > 7 and < 8 && Mod(u + start * 3, grainEvery) < 9;
                    var isSeam = across < 1 || Mod(u + start, length) < 1;
                    var isUpperEdge = across < 2;
                    return isGrain ? Base
                        : isSeam ? Shade
                        : isUpperEdge || isPale[row, (int)((u + start) / length)] ? Light
                        : Base;
                }
            );
        });

    static bool IsDark(double u, double v) => Mod(Floor(u / Tile) + Floor(v / Tile), 2) == 1;

    /// <summary>Glazed tiles with a glint on each.</summary>
    static Picture Tiles() =>
        Draw(fig =>
        {
            fig.Paint(fig.All, Cream, Light);
            fig.Paint(fig.Mask(IsDark), Berry, Shine);
            fig.Change(
                fig.Mask((u, v) => Mod(u, Tile) < 1 || Mod(v, Tile) < 1),
                dot => dot.Ramp == Cream ? (Cream, Base) : (Berry, Light)
            );
            fig.Change(
                fig.Mask((u, v) => Mod(u + v, Tile) is > 11 and < 13 && Mod(u, Tile) is > 3 and < 9),
                dot => dot.Ramp == Cream ? (Cream, Shine) : (Cream, Light)
            );
        });

    /// <summary>Felt in two pale colours, stitched along the edges.</summary>
    static Picture Felt() =>
        Draw(fig =>
        {
            fig.Paint(fig.All, FeltButter, Base);
            fig.Paint(fig.Mask(IsDark), FeltMint, Base);
            fig.Shade(fig.Mask((u, v) => Mod(u, Tile) < 1 || Mod(v, Tile) < 1), Shade);
            fig.Shade(fig.Mask(IsStitched), Light);

            static bool IsStitched(double u, double v) =>
                IsStitch(Mod(u, Tile), Mod(v, Tile), v) || IsStitch(Mod(v, Tile), Mod(u, Tile), u);

            static bool IsStitch(double across, double along, double pixel) =>
                (Abs(across - 4) < 0.6 || Abs(across - 28.5) < 0.6) && Mod(pixel, 5) < 3 && along is > 3 and < 30;
        });

    /// <summary>A dark floor with staff lines and a pool of lamp light.</summary>
    static Picture Staff() =>
        Draw(fig =>
        {
            fig.Paint(fig.All, Stage, Base);
            for (var line = 0; line < 5; line++)
            {
                var below = line * 6;
                fig.Shade(fig.Mask((u, v) => Abs(Mod(v - 30 + 5 * Sin(u / 34), 88) - below) < 0.6), Light);
            }
            var light = fig.Mask((u, v) => Hypot((u - 140) / 60, (v - 60) / 18) < 1);
            fig.Shade(light, Light);
        });

    /// <summary>Covers a floor with the ground of a landscape, which has eight pictures.</summary>
    static Picture LayCells(Album album, string ground, Dice dice)
    {
        var floor = new Picture(Size, Size);
        for (var row = 0; row < Cells; row++)
        for (var column = 0; column < Cells; column++)
            floor.Add(album[$"{ground}-{dice.Below(8)}"], column * Tile, row * Tile);
        return floor;
    }

    static Picture Meadow(Album album)
    {
        var dice = new Dice(4);
        var floor = LayCells(album, "ground/grass", dice);
        (int X, int Y)[] inIcon = [(5, 7), (26, 11), (14, 26)];
        for (var flower = 0; flower < 30; flower++)
        {
            var x = dice.Whole(4, Size - 8);
            var y = dice.Whole(8, Size - 8);
            var petals = dice.Pick([Cream, Petal, Gold]);
            // The first flowers grow where the icon shows them.
            if (flower < inIcon.Length)
                (x, y) = (SampleLeft + inIcon[flower].X, SampleTop + inIcon[flower].Y);
            foreach (var (i, j) in new[] { (1, 0), (0, 1), (2, 1), (1, 2) })
                floor[x + i, y + j] = Colour(petals, Light);
            floor[x + 1, y + 1] = petals == Gold ? Colour(Ember, Base) : Colour(Gold, Base);
        }
        return floor;
    }

    static Picture Slabs(Album album)
    {
        var dice = new Dice(7);
        var floor = LayCells(album, "temple/floor", dice);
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
