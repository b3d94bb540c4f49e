using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.House;
using Velmora.World;
using static Velmora.House.DecorationItem;

namespace Velmora.Tools.Sheets;

/// <summary>Houses as somebody could live in them: whether floors, walls, furniture and garden fit each other.</summary>
static class Homes
{
    const int Across = 42;
    const int Down = 22;

    /// <summary>Of a sheet that holds one below the other.</summary>
    public const int Width = Across * Frame.ArtPixels + 40;

    /// <summary>A room's floor and wall, and what stands in it: list, number, column, row, rotation.</summary>
    static readonly (
        int Floor,
        int Wall,
        (Category List, int Id, int X, int Row, Direction Rotation)[] Pieces
    )[] rooms =
    [
        (
            1,
            1,
            [
                (Category.DecorativeWall, 1, 2, 1, Direction.Right),
                (Category.DecorativeWall, 2, 7, 1, Direction.Right),
                (Category.DecorativeWall, 4, 8, 0, Direction.Right),
                (Category.Decorative, 24, 4, 2, Direction.Right),
                (Category.Decorative, 1, 1, 2, Direction.Right),
                (Category.Decorative, 12, 8, 2, Direction.Right),
                (Category.Decorative, 4, 3, 2, Direction.Right),
                (Category.Carpet, 3, 4, 7, Direction.Right),
                (Category.Table, 9, 4, 6, Direction.Right),
                (Category.Seat, 1, 2, 6, Direction.Right),
                (Category.Seat, 11, 7, 5, Direction.Right),
                (Category.Seat, 30, 5, 7, Direction.Up),
                (Category.Seat, 12, 8, 9, Direction.Down),
                (Category.Decorative, 35, 1, 4, Direction.Right),
                (Category.Decorative, 36, 9, 4, Direction.Right),
                (Category.Decorative, 9, 1, 9, Direction.Right),
                (Category.Trophy, 1, 9, 10, Direction.Right),
            ]
        ),
        (
            10,
            9,
            [
                (Category.DecorativeWall, 7, 1, 1, Direction.Right),
                (Category.DecorativeWall, 9, 6, 0, Direction.Right),
                (Category.Decorative, 37, 3, 3, Direction.Right),
                (Category.Decorative, 11, 1, 3, Direction.Right),
                (Category.Decorative, 2, 7, 3, Direction.Right),
                (Category.Decorative, 23, 6, 8, Direction.Right),
                (Category.Carpet, 9, 2, 8, Direction.Right),
                (Category.Seat, 19, 1, 7, Direction.Right),
                (Category.Table, 11, 4, 6, Direction.Right),
            ]
        ),
        (
            9,
            8,
            [
                (Category.DecorativeWall, 6, 2, 1, Direction.Right),
                (Category.DecorativeWall, 8, 4, 1, Direction.Right),
                (Category.DecorativeWall, 3, 9, 0, Direction.Right),
                (Category.Decorative, 25, 5, 3, Direction.Right),
                (Category.Decorative, 13, 7, 2, Direction.Right),
                (Category.Decorative, 3, 3, 3, Direction.Right),
                (Category.Decorative, 10, 9, 3, Direction.Right),
                (Category.Decorative, 22, 1, 6, Direction.Right),
                (Category.Carpet, 8, 4, 7, Direction.Right),
                (Category.Table, 10, 4, 7, Direction.Right),
                (Category.Seat, 8, 7, 7, Direction.Left),
                (Category.Seat, 21, 8, 8, Direction.Left),
                (Category.Trophy, 2, 1, 8, Direction.Right),
            ]
        ),
        (
            11,
            12,
            [
                (Category.Decorative, 26, 4, 5, Direction.Right),
                (Category.Decorative, 34, 7, 3, Direction.Right),
                (Category.Decorative, 67, 1, 3, Direction.Right),
                (Category.Decorative, 66, 9, 9, Direction.Right),
                (Category.Seat, 6, 3, 8, Direction.Down),
                (Category.Seat, 7, 7, 8, Direction.Down),
                (Category.Carpet, 39, 4, 9, Direction.Right),
                (Category.Decorative, 41, 2, 10, Direction.Right),
            ]
        ),
    ];

    /// <param name="size">Of the house, as players enlarge it.</param>
    public static Shot Draw(int size)
    {
        using var game = GameScene.Create(new Outside());
        GameManager.Instance.player.Object.IsActiveItself = false;
        var house = game.Root.AddChild("House");
        HouseSurroundings.Put(house, size);
        foreach (var (room, look) in HousePlan.RoomsOf(size).Zip(rooms))
        {
            var picture = RoomPicture.Put(house, room, size);
            picture.ChangeFloor(HouseEditorManager.Instance.GetItemById(Category.Floor, look.Floor)!);
            picture.ChangeWall(HouseEditorManager.Instance.GetItemById(Category.Wall, look.Wall)!);
            foreach (var (list, id, x, row, rotation) in look.Pieces)
            {
                var piece = picture.Object.AddChild("Piece").Add<DecorationItemPrefab>();
                piece.Set(HouseEditorManager.Instance.GetItemById(list, id)!);
                piece.SetCurrentRotation(rotation);
                piece.Set(new(x, row), room);
            }
        }
        for (var i = 0; i < 600; i++)
            game.Step();

        var all = HousePlan.RoomsOf(size).ToList();
        var middle = (all.Min(room => room.Left) + all.Max(room => room.Left + room.Width)) / 2f;
        var camera = CameraController.Instance;
        camera.FollowHolds.Take();
        camera._camera.HalfHeight = Down / 2f;
        camera.Object.Position = new Vector2(middle, -4);
        return Offscreen.Draw(Across * Frame.ArtPixels, Down * Frame.ArtPixels, game.Draw);
    }
}
