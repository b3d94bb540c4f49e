using Velmora.Core;
using Velmora.Engine;
using Velmora.House;
using Velmora.Start;

namespace Velmora.Tests.House;

/// <summary>
/// Turns each piece of the catalogue to all sides, lets somebody sit on it, and holds it where it doesn't fit. How it
/// looks then, what it costs and what locks it must stay as it is stored in the folder Diaries.
/// </summary>
public sealed class FurnitureDiaryTests
{
    const int Row = 5;

    [Fact]
    public void Every_piece_looks_as_its_diary_says()
    {
        using var game = GameScene.Create(new Outside());
        var lines = HouseEditorManager
            .Instance.itemLists.SelectMany(static list => list.itemList)
            .Select(item => Tell(game, item));
        StoredDiary.ShouldBe("furniture", string.Concat(lines));
    }

    [Fact]
    public void Each_house_stands_in_its_garden_as_its_diary_says()
    {
        var lines = new List<string>();
        for (var size = 0; size < HousePlan.Rooms.Count; size++)
        {
            using var game = GameScene.Create(new Outside { Seed = 1 });
            HouseSurroundings.Put(game.Root, size);
            var looks = new Looks();
            looks.LookAtGround(game);
            lines.Add($"{size + 1} rooms: {string.Join(", ", looks.Told)}\n");
        }
        StoredDiary.ShouldBe("gardens", string.Concat(lines));
    }

    static string Tell(Game game, DecorationItem item)
    {
        var sides = Direction.Sides.ToArray().Select(side => $"{side} {LookFrom(game, item, side)}");
        return $"{item.category} {item.id}: {item.Price} {item.priceCurrency}, {item.lockInfo}, {string.Join(", ", sides)}\n";
    }

    static string LookFrom(Game game, DecorationItem item, Direction side)
    {
        var looks = new Looks();
        var piece = DecorationItemPrefab.Make(game.Root, item, side);
        piece.Set(new(3, Row), HousePlan.Rooms[0]);
        looks.LookAtGround(game);
        piece.SetTaken(true);
        for (var steps = 0; steps < 40; steps++)
            game.Step();
        looks.LookAtGround(game);
        piece.SetTaken(false);
        piece.ChangeColor(canPutObject: false);
        looks.LookAtGround(game);
        var seat = item.category == DecorationItem.Category.Seat ? $" {piece.GetPositionBasedOnRotation() * 32:0}" : "";
        piece.Object.Destroy();
        game.Step();
        return looks.Sum + seat;
    }
}
