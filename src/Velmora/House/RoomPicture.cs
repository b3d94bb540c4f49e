using Velmora.World.Landscapes;

namespace Velmora.House;

/// <summary>
/// The picture of a room: floor, back wall and the frame around them, its doors, and the grid for furnishing. The
/// object's place is that of the room's cell {0, 0}. Furniture is added as <see cref="DecorationItemPrefab"/>.
/// </summary>
public sealed class RoomPicture : Component
{
    const int Tile = Frame.ArtPixels;

    /// <summary>How far the top of the walls reaches beyond the cells inside them.</summary>
    internal const int Rim = 8;

    /// <summary>How far the posts of the front door reach beyond its cell, in pixels.</summary>
    const int PostsBeside = 10;

    /// <summary>The height of the shadow that the back wall throws on the floor, in pixels.</summary>
    const int ShadowOfWall = 4;

    /// <summary>How dark the rooms get that the player doesn't furnish.</summary>
    const float DimAlpha = 0.7f;

    const float DimSeconds = 0.5f;
    public const int OrderOfFloor = -1000;

    /// <summary>The order of light and shadow: on the floor, and under the walls around it.</summary>
    public const int OrderOfLight = OrderOfFloor + 1;
    public const int OrderOfFrame = OrderOfFloor + 2;
    const int OrderOfDoors = OrderOfFrame + 1;
    const int OrderOfGrid = DecorationItemPrefab.OrderOfFlatThings + 5;

    /// <summary>Drawing order above everything that stands in the room.</summary>
    const int OrderOfDarkness = 900;

    internal static readonly Color Darkness = Color.Parse("#1c1b30");

    Sprite floor = null!;
    Sprite wall = null!;
    Sprite frame = null!;
    Sprite floorGrid = null!;
    Sprite wallGrid = null!;
    Sprite inactive = null!;

    public required HouseRoom Room { get; init; }

    /// <param name="house">The house, whose place is that of the first room's cell {0, 0}.</param>
    /// <param name="size">The size of the house: only doors that lead to another room are visible.</param>
    public static RoomPicture Put(SceneObject house, HouseRoom room, int size)
    {
        var picture = house.AddChild("Room").Add(new RoomPicture { Room = room });
        picture.Object.LocalPosition = new(room.Left, 0);
        foreach (var door in room.DoorsOf(size))
            picture.Show(door);
        return picture;
    }

    protected override void OnCreated()
    {
        var (wide, high) = (Room.Columns * Tile, Room.Rows * Tile);
        floor = Add("Floor", OrderOfFloor);
        wall = Add("Wall", OrderOfFloor);
        frame = Add("Frame", OrderOfFrame);
        frame.Size = new Vector2(wide + 2 * Rim, high + HouseRoom.RowsOfWall * Tile + 2 * Rim) / Tile;
        Centre(floor, Tile, HouseRoom.RowsOfWall * Tile, wide, high);
        Centre(wall, Tile, 0, wide, HouseRoom.RowsOfWall * Tile);
        Centre(frame, Tile - Rim, -Rim, (int)(frame.Size.Value.X * Tile), (int)(frame.Size.Value.Y * Tile));

        floorGrid = Grid(HouseRoom.RowsOfWall, Room.Rows);
        wallGrid = Grid(0, HouseRoom.RowsOfWall);
        inactive = Darken("Inactive", OrderOfDarkness, frame.Size.Value, alpha: 0);
        inactive.Object.LocalPosition = frame.Object.LocalPosition;
        var shadow = Darken("Shadow", OrderOfLight, new Vector2(wide, ShadowOfWall) / Tile, alpha: 0.2f);
        Centre(shadow, Tile, HouseRoom.RowsOfWall * Tile, wide, ShadowOfWall);
        DimCorners(wide, high);
        Light(wide, high);
        if (Room.FrontDoor is { } cell)
            AddAtDoor("house_room/way-out", cell.x * Tile - PostsBeside, cell.y * Tile + Rim);
    }

    /// <summary>Darkens the room's corners, because lamps light only the floor's middle.</summary>
    void DimCorners(int wide, int high)
    {
        foreach (var (picture, isUp) in new[] { ("house_room/corner-up", true), ("house_room/corner-down", false) })
        foreach (var isRight in new[] { false, true })
        {
            var corner = Add("Corner", OrderOfLight);
            corner.Picture = Game.Pictures[picture];
            corner.IsFlipped = isRight;
            var (width, height) = ((int)corner.Picture.Size.X, (int)corner.Picture.Size.Y);
            var (left, top) = (isRight ? wide - width : 0, isUp ? 0 : high - height);
            Centre(corner, Tile + left, HouseRoom.RowsOfWall * Tile + top, width, height);
        }
    }

    Sprite Darken(string name, int order, Vector2 size, float alpha)
    {
        var sprite = Add(name, order);
        sprite.Picture = Game.Pictures["house_room/white"];
        sprite.Size = size;
        sprite.Tint = Darkness.WithAlpha(alpha);
        return sprite;
    }

    /// <summary>Lets warm light fall on the floor's middle.</summary>
    void Light(int wide, int high)
    {
        var light = Add("Light", OrderOfLight);
        light.Picture = Game.Pictures["house_room/lamplight"];
        Centre(light, Tile, HouseRoom.RowsOfWall * Tile, wide, high);
    }

    // ---- What the player chooses

    public void ChangeFloor(DecorationItem decorationItem) =>
        Dress(floor, decorationItem, DecorationPictures.Floor, Room.Columns, Room.Rows);

    public void ChangeWall(DecorationItem decorationItem)
    {
        Dress(wall, decorationItem, DecorationPictures.Wall, Room.Columns, HouseRoom.RowsOfWall);
        frame.Picture = Game.Pictures[$"{decorationItem.art}/{DecorationPictures.Frame}"];
    }

    /// <summary>The pictures are made for the largest room; smaller rooms show their upper left part.</summary>
    void Dress(Sprite sprite, DecorationItem item, string picture, int columns, int rows)
    {
        sprite.Picture = Game.Pictures[$"{item.art}/{picture}"].Cut(new(0, 0, columns * Tile, rows * Tile));
        ColorSwapTool.Instance.ChangeToTargetColors(sprite, item.ColorSwaps(Game.Pictures));
    }

    // ---- While the player furnishes

    /// <summary>Shows the cells on which a piece of this type can be placed.</summary>
    public void ShowGrid(DecorationItem.Type? type)
    {
        floorGrid.Enabled = type is not (null or DecorationItem.Type.FurnitureWall);
        wallGrid.Enabled = type == DecorationItem.Type.FurnitureWall;
    }

    /// <summary>Keeps the room that the player furnishes bright and darkens the others.</summary>
    public void SetActiveEditRoom(bool isActive) => inactive.FadeTo(isActive ? 0 : DimAlpha, DimSeconds);

    Sprite Grid(int firstRow, int rows)
    {
        var grid = Add("Grid", OrderOfGrid);
        grid.Picture = Game.Pictures["house_room/grid"];
        grid.Size = new(Room.Columns, rows);
        Centre(grid, Tile, firstRow * Tile, Room.Columns * Tile, rows * Tile);
        grid.Enabled = false;
        return grid;
    }

    // ---- Doors

    void Show(HouseDoor door)
    {
        var cell = Room.CellOf(door);
        var isLeft = door.Side == Direction.Left;
        AddAtDoor("house_room/passage", cell.x * Tile, cell.y * Tile);
        var runner = AddAtDoor("house_room/runner", cell.x * Tile + (isLeft ? 26 : -26), cell.y * Tile);
        runner.IsFlipped = isLeft;
    }

    // ---- Places, in art pixels from the upper left corner of cell {0, 0}

    Sprite Add(string name, int order) => Object.AddChild(name).Add(new Sprite { Order = order });

    /// <summary>Adds a part of a door, whose middle is that of a square as large as a cell.</summary>
    Sprite AddAtDoor(string picture, int left, int top)
    {
        var sprite = Add("Door", OrderOfDoors);
        sprite.Picture = Game.Pictures[picture];
        Centre(sprite, left, top, Tile, Tile);
        return sprite;
    }

    /// <summary>Puts a sprite's middle into the middle of a rectangle.</summary>
    static void Centre(Sprite sprite, int left, int top, int wide, int high) =>
        sprite.Object.LocalPosition = new Vector2(left + wide / 2f, Tile - top - high / 2f) / Tile + Landscape.Lift;
}
