using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>
/// Puts pictures around a house. All places are in art pixels, to the right and downwards from the upper left corner of
/// the first room's cell {0, 0}.
/// </summary>
sealed class HouseScenery(SceneObject root)
{
    public const int Tile = Frame.ArtPixels;

    /// <inheritdoc cref="RoomPicture.Rim"/>
    public const int Rim = RoomPicture.Rim;

    /// <summary>What is drawn in front of what, from back to front.</summary>
    public enum Order
    {
        Woods = -3000,
        Trees,
        Lawn,
        NearerTrees,
        Flat,
        Light,
        Chimney,
        Standing,
        Air,
        Shade,
        Beam = RoomPicture.OrderOfFrame,
        Roof,
        Window,
        RoofShade,
    }

    public static (int Left, int Right) EdgesOf(HouseRoom room) =>
        ((room.Left + 1) * Tile - Rim, (room.Left + room.Width - 1) * Tile + Rim);

    public static (int Left, int Right) EdgesOf(IReadOnlyList<HouseRoom> rooms) =>
        (rooms.Min(room => EdgesOf(room).Left), rooms.Max(room => EdgesOf(room).Right));

    /// <summary>Returns the lower edge of a room's walls.</summary>
    public static int BottomOf(HouseRoom room) => (room.Height - 1) * Tile + Rim;

    public static Vector2 PlaceOf(float x, float y) => new Vector2(x, Tile - y) / Tile + Landscape.Lift;

    public Sprite Stand(string picture, int x, int y, Order order)
    {
        var sprite = root.AddChild(picture).Add(new Sprite(picture) { Order = (int)order });
        sprite.Object.LocalPosition = PlaceOf(x, y);
        return sprite;
    }

    /// <summary>Adds a map for many pictures of the same order.</summary>
    public TileMap AddMap(string name, Order order) => root.AddChild(name).Add(new TileMap { Order = (int)order });

    public static void Lay(TileMap map, string picture, int x, int y) =>
        map.Lay(Game.Current.Pictures[picture], 0, 0, PlaceOf(x, y) * Tile - new Vector2(Tile / 2));

    public Sprite Stretch(string picture, int left, int top, int right, int bottom, Order order)
    {
        var sprite = Stand(picture, 0, 0, order);
        sprite.Size = new Vector2(right - left, bottom - top) / Tile;
        sprite.Object.LocalPosition = PlaceOf((left + right) / 2f, (top + bottom) / 2f);
        return sprite;
    }

    public void PlayParticles(string effect, int x, int y, Order order)
    {
        var particles = root.AddChild(effect).Add(new Particles(effect) { Order = (int)order });
        particles.Object.LocalPosition = PlaceOf(x, y);
        particles.Play();
    }
}
