namespace Velmora.Painter.Subjects.Interface;

/// <summary>White signs for buttons, drawn like letters.</summary>
sealed class Signs : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var (name, rows) in Rows)
            album.Add($"icons/sign-{name}", () => Draw(rows));
        album.Add("icons/sign-turn-left", () => Draw([.. Rows["restart"].Select(row => string.Concat(row.Reverse()))]));
    }

    static Picture Draw(string[] rows)
    {
        var canvas = new Canvas(rows[0].Length + 2, rows.Length + 3);
        Draw(canvas, rows, 1, 1, Plum, Colour(White));
        return canvas.Image();
    }

    /// <summary>Draws a sign with its middle at x, y, and a dark line around it.</summary>
    /// <param name="ground">The ramp on which the sign stands; its line is drawn in the same one.</param>
    public static void DrawMiddle(Canvas canvas, string[] rows, int x, int y, Ramp ground, Rgba paint) =>
        Draw(canvas, rows, x - rows[0].Length / 2, y - rows.Length / 2, ground, paint);

    static void Draw(Canvas canvas, string[] rows, int left, int top, Ramp ground, Rgba paint)
    {
        var dots = Dots(rows, left, top);
        // The line is deeper below.
        canvas.Dots(
            from dot in dots
            from dx in Enumerable.Range(-1, 3)
            from dy in Enumerable.Range(-1, 4)
            select (dot.X + dx, dot.Y + dy),
            Colour(ground, Line)
        );
        canvas.Dots(dots, paint);
    }

    /// <summary>The pixels of a sign whose upper left is at x, y.</summary>
    public static List<(int X, int Y)> Dots(string[] rows, int x, int y) =>
        [
            .. from j in Enumerable.Range(0, rows.Length)
            from i in Enumerable.Range(0, rows[j].Length)
            where rows[j][i] == '#'
            select (x + i, y + j),
        ];

    /// <summary>The pixels of each sign, row by row.</summary>
    // csharpier-ignore
    public static readonly Dictionary<string, string[]> Rows = new()
    {
        ["close"] =
        [
            "##......##",
            "###....###",
            "####..####",
            ".########.",
            "..######..",
            "..######..",
            ".########.",
            "####..####",
            "###....###",
            "##......##",
        ],
        ["check"] =
        [
            "..........##",
            ".........###",
            "........####",
            "##.....####.",
            "###...####..",
            "####.####...",
            ".#######....",
            "..#####.....",
            "...###......",
        ],
        ["left"] =
        [
            ".....##",
            "....###",
            "...####",
            "..####.",
            ".####..",
            "####...",
            "####...",
            ".####..",
            "..####.",
            "...####",
            "....###",
            ".....##",
        ],
        ["right"] =
        [
            "##.....",
            "###....",
            "####...",
            ".####..",
            "..####.",
            "...####",
            "...####",
            "..####.",
            ".####..",
            "####...",
            "###....",
            "##.....",
        ],
        ["up"] =
        [
            ".....##.....",
            "....####....",
            "...######...",
            "..########..",
            ".####..####.",
            "####....####",
            "###......###",
        ],
        ["down"] =
        [
            "###......###",
            "####....####",
            ".####..####.",
            "..########..",
            "...######...",
            "....####....",
            ".....##.....",
        ],
        ["back"] =
        [
            "...##.......",
            "..###.......",
            ".#########..",
            "###########.",
            "############",
            ".####...####",
            "..###....###",
            "...##....###",
            "........####",
            "...########.",
            "...#######..",
        ],
        ["plus"] =
        [
            "...###...",
            "...###...",
            "...###...",
            "#########",
            "#########",
            "#########",
            "...###...",
            "...###...",
            "...###...",
        ],
        ["minus"] =
        [
            "#########",
            "#########",
            "#########",
        ],
        ["play"] =
        [
            "##.......",
            "####.....",
            "######...",
            "########.",
            "#########",
            "########.",
            "######...",
            "####.....",
            "##.......",
        ],
        ["skip"] =
        [
            "##...##...##",
            "###..###..##",
            "####.####.##",
            "############",
            "############",
            "####.####.##",
            "###..###..##",
            "##...##...##",
        ],
        ["restart"] =
        [
            "...####..##",
            ".#######.##",
            "###...#####",
            "##.....####",
            "##....#####",
            "##.........",
            "##.......##",
            "###.....###",
            ".#########.",
            "...#####...",
        ],
        ["restart-small"] =
        [
            "..##..#",
            ".######",
            "##..###",
            "##.....",
            "##...##",
            ".#####.",
            "..###..",
        ],
        ["lock"] =
        [
            "..####..",
            ".##..##.",
            ".##..##.",
            "########",
            "########",
            "###..###",
            "########",
            "########",
        ],
        ["share"] =
        [
            "......##.",
            ".....####",
            "...#####.",
            "###...##.",
            "###......",
            "###...##.",
            "...#####.",
            ".....####",
            "......##.",
        ],
        ["bang"] =
        [
            "##",
            "##",
            "##",
            "##",
            "..",
            "##",
        ],
        ["home"] =
        [
            "....##....",
            "..######..",
            ".########.",
            "##########",
            ".########.",
            ".###..###.",
            ".###..###.",
            ".###..###.",
        ],
        ["trash"] =
        [
            "...####...",
            "##########",
            ".########.",
            ".##.##.##.",
            ".##.##.##.",
            ".##.##.##.",
            ".########.",
        ],
        ["hand"] =
        [
            "..##.....",
            "..##.....",
            "..##.....",
            "..#####..",
            "#.######.",
            "########.",
            ".#######.",
            ".#######.",
            "..#####..",
        ],
        ["user"] =
        [
            "##......##",
            "###....###",
            "##########",
            "##########",
            "##.####.##",
            "##.####.##",
            "##########",
            ".########.",
            "..######..",
        ],
        ["dots"] =
        [
            "##.##.##",
            "##.##.##",
        ],
        ["ok"] =
        [
            "..####..",
            ".######.",
            "##....##",
            "##....##",
            "##....##",
            "##....##",
            ".######.",
            "..####..",
        ],
    };
}
