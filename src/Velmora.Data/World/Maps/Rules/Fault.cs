namespace Velmora.World.Maps.Rules;

/// <summary>
/// A rule that a map breaks. The message names the row in the file, so that the author finds the place.
/// </summary>
/// <param name="X">
/// The column of the cell where the fault is; null if it concerns the whole map. Beyond the drawing it isn't told.
/// </param>
/// <param name="Row">The row of that cell in the drawing.</param>
public sealed record Fault(MapFile Map, string Rule, int? X = null, int? Row = null)
{
    public Fault(MapThing thing, MapFile map, string rule)
        : this(map, rule, thing.X, thing.Row) { }

    public override string ToString() =>
        X is >= 0 ? $"maps/{Map.Name}, row {Map.PlanRow + Row}, cell {X},{Row}: {Rule}" : $"maps/{Map.Name}: {Rule}";
}
