namespace Velmora.World.Maps;

/// <summary>How much one map may hold. What anybody can send gets less room than what comes with the game.</summary>
/// <param name="Letters">Of its text.</param>
/// <param name="Steps">Of a path.</param>
public sealed record MapLimits(int Columns, int Rows, int Letters, int Steps)
{
    /// <summary>What comes with the game.</summary>
    public static readonly MapLimits Ours = new(100, 100, 100_000, 1000);

    /// <summary>What players build: up to 12 x 12 cells inside a ring of wall.</summary>
    public static readonly MapLimits Players = new(14, 14, 32_000, 100)
    {
        Codes = ["P", "E", "SP1", "SP2", "PZF", "DP", "AB", "B", "T", "FT", "FTR", "MI", "RA", "RT", "RPL"],
    };

    /// <summary>Sorts of things that can stand there; nothing said: all.</summary>
    public IReadOnlyCollection<string>? Codes { get; init; }

    internal string? Objection(int columns, int rows) =>
        columns > Columns || rows > Rows
            ? $"{columns} x {rows} cells are too many; {Columns} x {Rows} are enough."
            : null;
}
