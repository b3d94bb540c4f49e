using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>The floor, walls, water and woods of a place, picked from a map by fixed rules: it always looks the same.</summary>
public sealed class Landscape : Component
{
    /// <summary>So many cells beside its map, and above and below it, a camera may see in a window of any shape.</summary>
    const int Beside = 18;

    /// <inheritdoc cref="Beside"/>
    const int Above = 12;

    /// <summary>The order of marks on the ground: below all that stands there.</summary>
    public const int OnTheFloor = -500;

    /// <summary>Over the order of a row: before whoever stands there, whatever he wears.</summary>
    public const int BeforeAll = 19;

    /// <summary>
    /// Feet stand at the middle of a cell's place but low on the cell that is seen, so the ground lies a little higher. Flat
    /// things follow it by their pictures' pivots.
    /// </summary>
    public static readonly Vector2 Lift = new(0, 12f / Frame.ArtPixels);

    /// <summary>A hero who walks through a door can't wait for every leaf, so what was laid once is kept.</summary>
    static readonly ConditionalWeakTable<MapFile, ConcurrentDictionary<(WorldKind, string), Layout>> laid = [];

    ScrollingPicture? surroundings;

    public WorldKind World { get; private init; } = Worlds.All[0];

    /// <summary>See <see cref="Location.SeasonName"/>.</summary>
    public string Season { get; private init; } = "";

    /// <summary>Lays out a place's landscape below its object.</summary>
    /// <param name="world">In which it lies; for whoever says nothing, the map's own.</param>
    public static Landscape Lay(SceneObject place, MapFile map, WorldKind? world = null, string season = "")
    {
        world ??= Worlds.Of(map);
        var landscape = place.AddChild("Landscape").Add(new Landscape { World = world, Season = season });
        landscape.Object.LocalPosition = Lift;
        landscape.surroundings = Laid(map, world, season, place.Game.Pictures).PutInto(landscape.Object);
        return landscape;
    }

    /// <summary>Does most of the work before the place is needed.</summary>
    public static void Prepare(MapFile map, PictureBook pictures, WorldKind? world = null, string? season = null)
    {
        world ??= Worlds.Of(map);
        Laid(map, world, season ?? world.SeasonOf(map), pictures);
    }

    /// <summary>What surrounds this place goes on from that one, wherever both lie.</summary>
    public void Continue(Landscape other)
    {
        if (surroundings?.Picture is not { } picture || other.surroundings is not { } before)
            return;
        var way = surroundings.Object.Position - before.Object.Position;
        before.Object.IsActiveItself = false;
        surroundings.Offset = before.Offset - way * Frame.ArtPixels / picture.Size;
    }

    /// <summary>
    /// Floor and walls of another map of that size, while all that lives around them goes on.
    /// </summary>
    public void Repaint(MapFile map)
    {
        var tiles = Object.Get<TileMap>()!;
        tiles.Clear();
        tiles.Lay(Laid(map, World, Season, Game.Pictures).Tiles);
    }

    /// <summary>Whether its walls or what it has planted stand before a thing of that order, at that place in the scene.</summary>
    public bool Hides(Vector2 place, int order) => Object.Get<TileMap>()!.Covers(place, order);

    static Layout Laid(MapFile map, WorldKind world, string season, PictureBook pictures)
    {
        var all = laid.GetOrCreateValue(map);
        var plain = all.GetOrAdd((world, ""), _ => Draw(map, world, pictures));
        return season == "" ? plain : all.GetOrAdd((world, season), _ => plain.In(new Season(season, pictures)));
    }

    static Layout Draw(MapFile map, WorldKind world, PictureBook pictures)
    {
        var (land, layout) = (new Terrain(map), new Layout());
        var area = new Area(-Beside, -Above, land.Width + Beside, land.Height + Above);
        LandscapeKinds.For(new Site(map, land, layout, pictures, area, world)).Build();
        layout.Finish();
        if (map.Floor is var (sheet, colors) && colors != "")
            layout.Dye(pictures.Subject(sheet), colors);
        return layout;
    }
}
