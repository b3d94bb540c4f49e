namespace Velmora.World.Maps.Rules;

/// <summary>A rule that a map breaks. It names the file's row, too: that is where the mending happens.</summary>
public sealed record Fault(MapFile Map, string Rule, int X = -1, int Row = -1)
{
    public Fault(MapThing thing, MapFile map, string rule)
        : this(map, rule, thing.X, thing.Row) { }

    public override string ToString() =>
        X < 0 ? $"maps/{Map.Name}: {Rule}" : $"maps/{Map.Name}, row {Map.PlanRow + Row}, cell {X},{Row}: {Rule}";
}
