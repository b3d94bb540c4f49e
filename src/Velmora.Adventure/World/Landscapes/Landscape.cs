using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>
/// The floor, walls, water and woods of a place. They are picked from its map by fixed rules, so a place always looks
/// the same.
/// </summary>
public sealed class Landscape : Component
{
    /// <summary>
    /// How many cells a camera may see beside a map, and above and below it, in a window of any shape.
    /// </summary>
    const int Beside = 18;

    /// <inheritdoc cref="Beside"/>
    const int Above = 12;

    /// <summary>The drawing order of marks on the ground: below everything that stands there.</summary>
    public const int OnTheFloor = -500;

    /// <summary>
    /// Added to a row's drawing order to draw something before everybody in that row, whatever he wears.
    /// </summary>
    public const int BeforeAll = 19;

    /// <summary>
    /// How much higher than its cells the ground is drawn: feet stand at the middle of a cell's position, but low on
    /// the cell that is seen. Flat things follow the ground by their pictures' pivots.
    /// </summary>
    public static readonly Vector2 Lift = new(0, 12f / Frame.ArtPixels);

    /// <summary>
    /// The landscapes laid out so far. They are kept because a hero who walks through a door can't wait for every leaf.
    /// </summary>
    static readonly ConditionalWeakTable<MapFile, ConcurrentDictionary<(WorldKind, string), Layout>> laidOut = [];

    static readonly ConditionalWeakTable<MapFile, Terrain> lands = [];

    ScrollingPicture? surroundings;

    public WorldKind World { get; private init; } = Worlds.All[0];

    /// <summary>The season of the place, see <see cref="Location.SeasonName"/>.</summary>
    public string Season { get; private init; } = "";

    /// <summary>Lays out a place's landscape below its object.</summary>
    /// <param name="world">The world in which the place lies; null for the map's own.</param>
    public static Landscape Lay(SceneObject place, MapFile map, WorldKind? world = null, string season = "")
    {
        world ??= Worlds.Of(map);
        var landscape = place.AddChild("Landscape").Add(new Landscape { World = world, Season = season });
        landscape.Object.LocalPosition = Lift;
        landscape.surroundings = Laid(map, world, season, place.Game.Pictures).PutInto(landscape.Object);
        return landscape;
    }

    /// <summary>Lays out a place's landscape ahead of time, so that entering the place takes only a moment.</summary>
    public static void Prepare(MapFile map, PictureBook pictures, WorldKind? world = null, string? season = null)
    {
        world ??= Worlds.Of(map);
        Laid(map, world, season ?? world.SeasonOf(map), pictures);
    }

    /// <summary>Continues the picture that surrounds the last place around this one, wherever the two lie.</summary>
    public void Continue(Landscape other)
    {
        if (surroundings?.Picture is not { } picture || other.surroundings is not { } before)
            return;
        var way = surroundings.Object.Position - before.Object.Position;
        before.Object.IsActiveItself = false;
        surroundings.Offset = before.Offset - way * Frame.ArtPixels / picture.Size;
    }

    /// <summary>
    /// Shows the floor and walls of another map of the same size, while everything that lives around them goes on.
    /// </summary>
    public void Repaint(MapFile map)
    {
        var tiles = Object.Get<TileMap>()!;
        tiles.Clear();
        tiles.Lay(Laid(map, World, Season, Game.Pictures).Tiles);
    }

    /// <summary>
    /// Whether the landscape's walls or plants hide a thing of this drawing order at this point of the scene.
    /// </summary>
    public bool Hides(Vector2 place, int order) => Object.Get<TileMap>()!.Covers(place, order);

    /// <summary>Whether a path leads over this cell of a map.</summary>
    public static bool IsPath(MapFile map, Vector2Int cell) => LandOf(map).FloorAt(cell.x, cell.y) == Floor.Path;

    static Terrain LandOf(MapFile map) => lands.GetValue(map, static map => new Terrain(map));

    static Layout Laid(MapFile map, WorldKind world, string season, PictureBook pictures)
    {
        var all = laidOut.GetOrCreateValue(map);
        var plain = all.GetOrAdd((world, ""), _ => Draw(map, world, pictures));
        return season == "" ? plain : all.GetOrAdd((world, season), _ => plain.In(new Season(season, pictures)));
    }

    static Layout Draw(MapFile map, WorldKind world, PictureBook pictures)
    {
        var land = new Terrain(map);
        var layout = new Layout();
        var area = new Area(-Beside, -Above, land.Width + Beside, land.Height + Above);
        LandscapeKinds.For(new Site(map, land, layout, pictures, area, world)).Build();
        layout.Finish();
        if (map.Floor is var (sheet, colors) && colors != "")
            layout.Dye(pictures.Subject(sheet), colors);
        return layout;
    }
}
