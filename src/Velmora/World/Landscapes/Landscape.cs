using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>The floor, walls, water and woods of a place, picked from a map by fixed rules: it always looks the same.</summary>
public sealed class Landscape : Component
{
    /// <summary>So many cells around its map a camera may see, in a window of any shape.</summary>
    const int Beyond = 12;

    /// <summary>Lays out a place's landscape below its object.</summary>
    public static Landscape Lay(SceneObject place, MapFile map, int beyond = Beyond)
    {
        var landscape = place.AddChild("Landscape").Add<Landscape>();
        var land = new Terrain(map);
        var layout = new Layout(landscape.Object.Add<TileMap>());
        var area = new Area(land, beyond);
        if (map.IsRoom)
            new TempleLandscape(land, layout, place.Game.Pictures, area).Build(Middle(map));
        else
            new ForestLandscape(land, layout, place.Game.Pictures, area).Build();
        layout.Finish();
        return landscape;
    }

    static Vector2 Middle(MapFile map) =>
        map.Camera is var (x, y) ? new(x, y) : new(map.Width / 2f, 1 - map.Height / 2f);
}
