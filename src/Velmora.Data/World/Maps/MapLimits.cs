using Velmora.Workshop;

namespace Velmora.World.Maps;

/// <summary>
/// How much one map may hold. Stages that anybody can send have narrower limits than the game's own maps.
/// </summary>
/// <param name="Letters">The most characters of the map's text.</param>
/// <param name="Steps">The most steps of a path.</param>
public sealed record MapLimits(int Columns, int Rows, int Letters, int Steps)
{
    /// <summary>The limits of the game's own maps.</summary>
    public static readonly MapLimits Ours = new(Columns: 100, Rows: 100, Letters: 100_000, Steps: 1000);

    /// <summary>The limits of stages that players build.</summary>
    public static readonly MapLimits Players = new(
        Columns: StageText.LargestSize + StageText.Walls,
        Rows: StageText.LargestSize + StageText.Walls,
        Letters: 32_000,
        Steps: 100
    )
    {
        Codes =
        [
            TileCodes.PLAYER,
            TileCodes.ENEMY,
            TileCodes.PUSHABLE_STONE_PUZZLE,
            TileCodes.SLIDING_STONE_PUZZLE,
            TileCodes.PUZZLE_FLOOR,
            TileCodes.DESTRUCTIBLE_PROP,
            TileCodes.ANIMATED_BLOCK,
            TileCodes.BLOCK,
            TileCodes.TRAP,
            TileCodes.FLOOR_TRAP,
            TileCodes.FLOOR_TRIGGER,
            TileCodes.MINECART,
            TileCodes.RAIL,
            TileCodes.RAIL_TURN,
            TileCodes.RAIL_PLATFORM,
        ],
    };

    /// <summary>The codes of the things that the map may have; null for all.</summary>
    public IReadOnlyCollection<string>? Codes { get; init; }

    internal string? Objection(int columns, int rows) =>
        columns > Columns || rows > Rows
            ? $"{columns} x {rows} cells are too many; {Columns} x {Rows} are enough."
            : null;
}
