using Velmora.TownLife;
using Order = Velmora.House.HouseScenery.Order;

namespace Velmora.House;

/// <summary>
/// The roof over all rooms of a house and its garden at dusk, as far as a wide window shows them. The object's place is
/// that of the first room's cell {0, 0}.
/// </summary>
public sealed class HouseSurroundings : Component
{
    const int Tile = HouseScenery.Tile;
    const int Rim = HouseScenery.Rim;

    /// <summary>How far the roof reaches beyond the walls.</summary>
    const int EavesWidth = 12;

    /// <summary>
    /// Art pixels from the upper end of the rooms down to the windows in the house's left and right wall.
    /// </summary>
    internal const int SideWindow = 186;

    /// <summary>Half of the picture of the far woods, in cells. No window shows more.</summary>
    const float HalfSight = 40;

    const int HalfSightPixels = (int)HalfSight * Tile;

    /// <summary>How dark everything else gets while the player furnishes a room.</summary>
    const float DimAlpha = 0.6f;

    const float DimSeconds = 0.5f;

    readonly List<Sprite> shade = [];
    HouseScenery scenery = null!;

    public required int Size { get; init; }

    public static HouseSurroundings Put(SceneObject house, int size) =>
        house.AddChild("Surroundings").Add(new HouseSurroundings { Size = size });

    protected override void OnCreated()
    {
        scenery = new HouseScenery(Object);
        var rooms = RoomsOf(Size);
        var (left, right) = HouseScenery.EdgesOf(rooms);
        var foot = HouseScenery.BottomOf(HousePlan.Rooms[0]);
        var woods = Object.AddChild("Woods").Add(new ScrollingPicture { Order = (int)Order.Woods });
        woods.Picture = Game.Pictures["house_woods/around"];
        woods.Size = new Vector2(2 * HalfSight);
        woods.Object.LocalPosition = HouseScenery.PlaceOf((left + right) / 2, foot / 2);
        var garden = new HouseGarden(scenery, rooms);
        garden.LayGround();
        JoinRooms(rooms);
        PutUpRoof(rooms, left, right);
        garden.PlantBeds();
        garden.LayPath();
        LightSides(left, right);
        garden.Furnish();
        FillAir(garden.Middle, foot);
        Shade(
            scenery.Stretch(
                "house_room/white",
                left - HalfSightPixels,
                -HalfSightPixels,
                right + HalfSightPixels,
                HalfSightPixels,
                Order.Shade
            )
        );
    }

    /// <summary>Returns the rooms of a house of some size, from left to right.</summary>
    static IReadOnlyList<HouseRoom> RoomsOf(int size) => [.. HousePlan.RoomsOf(size).OrderBy(room => room.Left)];

    /// <summary>The view from the chimney's smoke down to the lanterns, with room for the buttons below.</summary>
    internal static Panorama PanoramaOf(int size)
    {
        const int top = -116;
        const int bottom = 516;
        var (left, right) = HouseGarden.EdgesAround(RoomsOf(size));
        return new(
            HouseScenery.PlaceOf((left + right) / 2f, (top + bottom) / 2f),
            new Vector2(right - left, bottom - top) / Tile
        );
    }

    public void Dim(bool isDim) => shade.ForEach(sprite => sprite.FadeTo(isDim ? DimAlpha : 0, DimSeconds));

    /// <summary>Turns a sprite into a dark silhouette, which dims what lies below it.</summary>
    void Shade(Sprite sprite)
    {
        sprite.Flash = 1;
        sprite.Tint = RoomPicture.Darkness.WithAlpha(0);
        shade.Add(sprite);
    }

    /// <summary>Closes the gaps between neighbouring rooms.</summary>
    void JoinRooms(IReadOnlyList<HouseRoom> rooms)
    {
        foreach (var (room, next) in rooms.Zip(rooms.Skip(1)))
            scenery.Stretch(
                "house_room/beam",
                HouseScenery.EdgesOf(room).Right,
                -Rim,
                HouseScenery.EdgesOf(next).Left,
                Math.Min(HouseScenery.BottomOf(room), HouseScenery.BottomOf(next)),
                Order.Beam
            );
    }

    void PutUpRoof(IReadOnlyList<HouseRoom> rooms, int left, int right)
    {
        const int height = 54;
        const int foot = 2 - Rim;
        Sprite Cover(Order order) =>
            scenery.Stretch("house_roof/roof", left - EavesWidth, foot - height, right + EavesWidth, foot, order);

        Cover(Order.Roof);
        Shade(Cover(Order.RoofShade));
        foreach (var room in rooms)
        {
            var (from, to) = HouseScenery.EdgesOf(room);
            scenery.Stand("house_roof/window", (from + to) / 2, foot - height / 2, Order.Window);
        }
        var hearth = HousePlan.Rooms[0].Width * Tile / 2 - 20;
        scenery.Stand("house_roof/chimney", hearth, foot - height + 8, Order.Chimney);
        scenery.PlayParticles("house_roof/Smoke", hearth, foot - height - 32, Order.Roof);
        if (rooms.Count > 1)
            scenery.Stand("house_roof/chimney", right - 3 * Tile, foot - height + 8, Order.Chimney);
    }

    /// <summary>Puts a window into each of the two outer walls, with the light that falls out of it.</summary>
    void LightSides(int left, int right)
    {
        foreach (var wall in new[] { left + Rim / 4, right - Rim / 4 })
        {
            scenery.Stand("house_garden/light-side", wall, SideWindow, Order.Light);
            scenery.Stand("house_roof/side-window", wall, SideWindow, Order.Window);
        }
    }

    /// <summary>
    /// Fills the air with what flies in this season: snow, bats or fireflies. It stays outside the roof.
    /// </summary>
    void FillAir(int middle, int foot)
    {
        const int cloud = 6 * Tile;
        var season = SpecialEventsManager.Instance.currentEvent.eventName;
        if (season == SpecialEventsManager.SpecialEventName.Christmas)
            for (var y = HouseGarden.RearEdge - cloud / 2; y < foot; y += cloud)
            for (var column = -1; column <= 1; column++)
                scenery.PlayParticles("snow/Falling", middle + column * 10 * Tile, y, Order.Air);
        else
            scenery.PlayParticles("house_garden/Fireflies", middle, foot / 2, Order.Air);
        if (season == SpecialEventsManager.SpecialEventName.Halloween)
            foreach (var (x, y) in new[] { (-110, 190), (436, 70), (560, 210) })
                scenery.Stand("bat/up", x, y, Order.Air).Object.Add(new Animator("bat"));
    }
}
