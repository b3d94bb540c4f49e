using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.House;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;
using static Velmora.House.DecorationItem;

namespace Velmora.Bench;

/// <summary>
/// Measures a house of four rooms that are completely furnished: coming home, opening its lists, and carrying a piece.
/// </summary>
sealed class FurnishedHouse : IMeasurement
{
    const int FramesToEnter = 240;
    const int FramesToOpen = 30;
    const int SecondsToCarry = 10;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        using var game = GameScene.Create(new Outside { Preferences = new Preferences() });
        game.Outside.Screen.Resize(1920, 1080);
        var viewer = new Viewer(game);
        var save = SaveManager.Instance;
        save.LoadGame();
        save.VisitedTown = true;
        save.AlreadyVisitedHouse = true;
        save.HousePlacedItems = Full();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        var places = LocationManager.Instance;
        places.TryOutAtHome(places.Campaign.FindStage("town").Map);
        viewer.Slowest(FramesToEnter);
        // The loading screen collects garbage, too, so that later moves needn't sort out long-lived objects.
        GC.Collect();

        yield return new(
            "slowest frame on the way home",
            viewer.Slowest(FramesToEnter, places.MoveToHouse),
            "ms",
            Most: 16
        );
        var house = HouseEditorManager.Instance.currentHouse!;
        var pieces = house.rooms.Sum(room => room.addedItems.Count);
        foreach (var figure in new FrameCost(game).Measure($"{pieces} pieces in four rooms"))
            yield return figure;

        var screen = ScreenHouse.Instance;
        var decorate = screen.contentScreen.Find<Button>("Decorate")!;
        yield return new(
            "slowest frame while the house's lists open",
            viewer.Slowest(FramesToOpen, decorate.Click),
            "ms",
            Most: 16
        );

        var hands = screen.Work!.Hands;
        var lookout = screen.Work.Lookout;
        hands.Press(lookout.PointOf(new Vector2Int(5, 6)));
        Action<int> carry = Carry;
        var slowest = viewer.Slowest(SecondsToCarry * Viewer.FramesPerSecond, carry);
        yield return new("slowest frame while a piece is carried", slowest, "ms", Most: 16);
        yield return new(
            "garbage while a piece is carried",
            viewer.Garbage(SecondsToCarry, carry),
            "bytes a frame",
            Most: 0
        );

        void Carry(int frame)
        {
            var angle = frame / 20f;
            hands.MoveTo(lookout.PointOf(new Vector2(5, -5) + 4 * new Vector2(MathF.Cos(angle), MathF.Sin(angle))));
        }
    }

    /// <summary>The layout of a house with a piece wherever one fits.</summary>
    static string Full()
    {
        var goods = HouseEditorManager
            .Instance.itemLists.SelectMany(list => list.itemList)
            .Where(item => item.category is not (Category.Floor or Category.Wall))
            .ToList();
        var size = HousePlan.Rooms.Count - 1;
        var next = 0;
        return new HouseLayout(size, [.. HousePlan.Rooms.Select(Fill)]).ToString();

        RoomLayout Fill(HouseRoom room)
        {
            var placed = new List<Footprint>();
            for (var round = 0; round < 3; round++)
            for (var row = 0; row < room.Height; row++)
            for (var x = 0; x < room.Width; x++)
            for (var tries = 0; tries < goods.Count; tries++)
            {
                var item = goods[next++ % goods.Count];
                var footprint = new Footprint(item, new(x, row), item.defaultRotation);
                if (!footprint.FitsInto(room, size) || placed.Exists(footprint.Meets))
                    continue;
                placed.Add(footprint);
                break;
            }
            return new(
                1,
                1,
                [
                    .. placed.Select(piece => new HousePiece(
                        piece.Item.category,
                        piece.Item.id,
                        piece.Cell,
                        piece.Rotation
                    )),
                ]
            );
        }
    }
}
