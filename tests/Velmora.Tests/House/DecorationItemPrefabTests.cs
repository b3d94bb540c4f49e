using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.House;
using Velmora.Start;
using static Velmora.House.DecorationItem;

namespace Velmora.Tests.House;

public sealed class DecorationItemPrefabTests : IDisposable
{
    const int Row = 5;

    readonly Game game = GameScene.Create(new Outside());

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The rear half of a sofa is a row further up. A sitting hero is drawn in the row of his half, and only the part
    /// of the seat before him may cover him.
    /// </summary>
    [Theory]
    [InlineData(1, Direction.Down, null)]
    [InlineData(1, Direction.Up, "back")]
    [InlineData(1, Direction.Left, "side-over")]
    [InlineData(11, Direction.Right, null)]
    [InlineData(11, Direction.Left, "back")]
    [InlineData(11, Direction.Up, "side-over")]
    [InlineData(6, Direction.Up, null)]
    public void Somebody_who_sits_is_covered_by_a_back_or_an_arm_at_most(int seat, Direction rotation, string? over)
    {
        var piece = game.Root.AddChild("Seat").Add<DecorationItemPrefab>();
        piece.Set(HouseEditorManager.Instance.GetItemById(Category.Seat, seat)!);
        piece.SetCurrentRotation(rotation);
        piece.Set(new(3, Row), HousePlan.Rooms[0]);

        var (first, last) = (Extensions.GetSortingOrder(Row) + 4, Extensions.GetSortingOrder(Row) + 10);
        var seen = piece.Object.FindAllBelow<Sprite>().Where(sprite => sprite.Picture is not null).ToList();
        Assert.All(seen, sprite => Assert.False(sprite.Order >= first && sprite.Order <= last));
        Assert.Equal(over, seen.Find(sprite => sprite.Order > last)?.Picture!.Name.Split('/')[1]);
        Assert.All(seen, sprite => Assert.True(sprite.Order < Extensions.GetSortingOrder(Row + 1)));
    }
}
