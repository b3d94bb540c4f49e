using System.Runtime.CompilerServices;
using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>The floor, walls, water and woods of a place, picked from a map by fixed rules: it always looks the same.</summary>
public sealed class Landscape : Component
{
    /// <summary>So many cells around its map a camera may see, in a window of any shape.</summary>
    const int Beyond = 13;

    /// <summary>
    /// Feet stand at the middle of a cell's place but low on the cell that is seen, so the ground lies a little higher. Flat
    /// things follow it by their pictures' pivots.
    /// </summary>
    public static readonly Vector2 Lift = new(0, 12f / Frame.ArtPixels);

    /// <summary>A hero who walks through a door can't wait for every leaf, so what was laid once is kept.</summary>
    static readonly ConditionalWeakTable<MapFile, Layout> laid = [];

    /// <summary>Lays out a place's landscape below its object.</summary>
    public static Landscape Lay(SceneObject place, MapFile map)
    {
        var landscape = place.AddChild("Landscape").Add<Landscape>();
        landscape.Object.LocalPosition = Lift;
        Laid(map, place.Game.Pictures).PutInto(landscape.Object);
        return landscape;
    }

    /// <summary>Does most of the work before the place is needed.</summary>
    public static void Prepare(MapFile map, PictureBook pictures) => Laid(map, pictures);

    static Layout Laid(MapFile map, PictureBook pictures) => laid.GetValue(map, map => Draw(map, pictures));

    static Layout Draw(MapFile map, PictureBook pictures)
    {
        var (land, layout) = (new Terrain(map), new Layout());
        var area = new Area(land, Beyond);
        LandscapeKinds.For(new Site(map, land, layout, pictures, area)).Build();
        layout.Finish();
        return layout;
    }
}
