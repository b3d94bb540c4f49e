using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Time;
using Velmora.House;
using Velmora.Online;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Tools.Sheets;

/// <summary>
/// Draws the made-up players' houses, to judge whether floors, walls, furniture and garden fit each other.
/// </summary>
static class Homes
{
    const int CellsAcross = 42;
    const int CellsDown = 22;

    /// <summary>The row in the middle of a picture: above it lies the roof, below it the garden.</summary>
    const int MiddleRow = 4;

    /// <summary>Steps until the owner and his guests have taken their places.</summary>
    const int StepsToSettle = 5 * GameTime.StepsPerSecond;

    /// <summary>The width of a sheet with one house below the other, in art pixels.</summary>
    public static int Width => Board.WidthFor(1, CellsAcross * Frame.ArtPixels);

    public static Shot Draw(Rival owner)
    {
        using var game = GameScene.Create(new Outside());
        GameManager.Instance.player.Object.IsActiveItself = false;
        var info = new FriendHouseInfo
        {
            stringHouse = owner.House,
            avatarId = owner.Hero,
            playerEquipedEquipments = owner.Worn,
        };
        var house = HouseEditorManager.LoadFriendHouse(info);
        house.FurnishAtOnce(HouseLayout.Read(owner.House));
        PlayerFriend.MoveIn(house.CurrentRoom, info);
        for (var i = 0; i < StepsToSettle; i++)
            game.Step();

        var all = HousePlan.RoomsOf(house.Size).ToList();
        var middle = (all.Min(room => room.Left) + all.Max(room => room.Left + room.Width)) / 2f;
        var camera = CameraController.Instance;
        camera.FollowHolds.Take();
        camera._camera.HalfHeight = CellsDown / 2f;
        camera.Object.Position = new Vector2(middle, -MiddleRow);
        return Offscreen.Draw(CellsAcross * Frame.ArtPixels, CellsDown * Frame.ArtPixels, game.Draw);
    }
}
