using System.Runtime.CompilerServices;
using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>The floor, walls, water and woods of a place, picked from a map by fixed rules: it always looks the same.</summary>
public sealed class Landscape : Component
{
    /// <summary>So many cells around its map a camera may see, in a window of any shape.</summary>
    const int Beyond = 12;

    /// <summary>A hero who walks through a door can't wait for every leaf, so what was laid once is kept.</summary>
    static readonly ConditionalWeakTable<MapFile, TileMap> laid = [];

    /// <summary>Lays out a place's landscape below its object.</summary>
    public static Landscape Lay(SceneObject place, MapFile map)
    {
        var landscape = place.AddChild("Landscape").Add<Landscape>();
        landscape.Object.Add<TileMap>().Lay(Prepare(map, place.Game.Pictures));
        return landscape;
    }

    /// <summary>Does most of the work before the place is needed.</summary>
    public static TileMap Prepare(MapFile map, PictureBook pictures) =>
        laid.GetValue(map, map => Draw(map, pictures, Beyond));

    /// <param name="beyond">So many cells around the map.</param>
    public static TileMap Draw(MapFile map, PictureBook pictures, int beyond)
    {
        var picture = new TileMap();
        var land = new Terrain(map);
        var layout = new Layout(picture);
        var area = new Area(land, beyond);
        if (map.IsRoom)
            new TempleLandscape(land, layout, pictures, area).Build(Middle(map));
        else
            new ForestLandscape(land, layout, pictures, area).Build();
        layout.Finish();
        return picture;
    }

    static Vector2 Middle(MapFile map) =>
        map.Camera is var (x, y) ? new(x, y) : new(map.Width / 2f, 1 - map.Height / 2f);
}
