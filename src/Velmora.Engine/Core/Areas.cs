using System.Numerics;

namespace Velmora.Engine;

/// <summary>All areas of the running game: which ones overlap, and which one lies under a point.</summary>
public sealed class Areas
{
    readonly List<Area> areas = [];

    public Area? At(Vector2 scenePoint, int? layer = null) =>
        areas.FindLast(area => area.Contains(scenePoint) && (layer is null || area.Object.Layer == layer));

    internal void Add(Area area) => areas.Add(area);

    internal void Remove(Area area)
    {
        areas.Remove(area);
        area.touching.Clear();
        foreach (var other in areas)
            other.touching.Remove(area);
    }

    internal void Run()
    {
        for (var i = 0; i < areas.Count; i++)
        for (var j = 0; j < areas.Count; j++)
            if (i != j && i < areas.Count)
                areas[i].Meet(areas[j]);
    }
}
