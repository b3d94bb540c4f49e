namespace Velmora.TownLife;

/// <summary>
/// The places and sizes of the stations on a world's strip. The way leads down one column and up the next; where there
/// are few stations, each has a column of its own.
/// </summary>
/// <param name="Count">The number of stations.</param>
/// <param name="Strip">The size of the strip.</param>
readonly record struct StationPlan(int Count, Vector2 Strip)
{
    /// <summary>The side of a button in a high strip.</summary>
    public const float WidestSide = 44;

    /// <summary>The side of the smallest button that fingers still hit.</summary>
    const float LeastSide = 36;

    /// <summary>The most rooms that lie side by side. With more, the way winds between several rows.</summary>
    const int MostAcross = 5;

    /// <summary>Height of a strip above which the boss's button grows with it.</summary>
    const float RoomForBoss = 104;

    /// <summary>The share by which the boss's button is larger than the others, if there is room.</summary>
    const float BossShare = 0.3f;

    /// <summary>Distance from the boss's button to the row above it.</summary>
    const float AboveBoss = 4;

    /// <summary>The largest distance from the outermost buttons to the strip's upper and lower edges.</summary>
    const float WidestMargin = 8;

    /// <summary>Distance between two rows, where the way is seen, and the head of the hero in the lower one.</summary>
    const float BetweenRows = 14;

    /// <summary>The side of all buttons but the boss's.</summary>
    public float Side
    {
        get
        {
            var room = Strip.Y - 2 * WidestMargin - (Rows - 1) * BetweenRows;
            return Math.Clamp(MathF.Floor(room / Rows), LeastSide, WidestSide);
        }
    }

    /// <summary>
    /// The side of the boss's button, which grows with the strip. The rest of the strip's height keeps the buttons
    /// apart.
    /// </summary>
    public float BossSide
    {
        get
        {
            var gap = (Strip.Y - 2 * WidestMargin - Rows * Side) / (Rows - 1);
            var share = Math.Max(Side * BossShare, (Strip.Y - RoomForBoss) / 2);
            return Side + MathF.Round(Math.Clamp(gap - AboveBoss, 0, share));
        }
    }

    int Rows => Math.Max(2, (Count + MostAcross - 1) / MostAcross);

    /// <summary>Returns the middle of a station, counted from the strip's lower left corner.</summary>
    /// <param name="side">The side of this station's button.</param>
    public Vector2 PlaceOf(int number, float side)
    {
        var inColumn = Count <= MostAcross ? 1 : Rows;
        var column = number / inColumn;
        var columns = (Count + inColumn - 1) / inColumn;
        var row = inColumn == 1 ? column % 2 : number % inColumn;
        if (inColumn > 1 && column % 2 == 1)
            row = Rows - 1 - row;
        var margin = MathF.Min(WidestMargin, (Strip.Y - Rows * Side) / (Rows + 1)) + side / 2;
        return new Vector2(
            MathF.Round(Strip.X * (column + 0.5f) / columns),
            MathF.Round(float.Lerp(Strip.Y - margin, margin, row / (Rows - 1f)))
        );
    }
}
