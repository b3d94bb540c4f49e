using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>Every rule that a single map has to keep.</summary>
static class MapRules
{
    public static IReadOnlyList<Fault> Check(MapFile map) => [.. FileRules.Check(map), .. FrameRules.Check(map)];
}
