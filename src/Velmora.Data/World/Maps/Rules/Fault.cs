namespace Velmora.World.Maps.Rules;

/// <summary>A rule that a map breaks. The message names the row in the file, so that the author finds the place.</summary>
public sealed record Fault(MapFile Map, string Rule, int X = -1, int Row = -1)
{
    public Fault(MapThing thing, MapFile map, string rule)
        : this(map, rule, thing.X, thing.Row) { }

    public override string ToString() =>
        X < 0 ? $"maps/{Map.Name}: {Rule}" : $"maps/{Map.Name}, row {Map.PlanRow + Row}, cell {X},{Row}: {Rule}";
}
