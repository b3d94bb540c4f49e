using Velmora.House;
using static Velmora.House.DecorationItem;

namespace Velmora.Data.Tests.House;

public sealed class DecorationCatalogueTests
{
    readonly List<string> told = [];

    IReadOnlyList<DecorationItem> Seats(params string[] rows) =>
        new DecorationCatalogue(["Forest", "Toy"], told.Add).Read(Category.Seat, rows).itemList;

    [Theory]
    [InlineData("coins=350", "350 coins")]
    [InlineData("gems=50 lock=Toy:5", "50 gems Stage 3-5")]
    [InlineData("coins=100 after=Forest", "100 coins World 3-0")]
    [InlineData("coins=100 hard=Toy", "100 coins WorldHard 4-0")]
    [InlineData("unsold=Dungeon", "1200 coins Dungeon 0-0 unsold")]
    public void A_row_tells_price_and_lock(string words, string expected)
    {
        var seat = Assert.Single(Seats($"7 stool {words}"));
        var currency = seat.priceCurrency.ToString().ToLowerInvariant();
        var locked = seat.locked ? $" {seat.lockInfo} {seat.minimumWorld}-{seat.minimumStage}" : "";

        Assert.Equal(expected, $"{seat.Price} {currency}s{locked}{(seat.cantBuy ? " unsold" : "")}");
        Assert.Empty(told);
    }

    [Theory]
    [InlineData("size=2", "a size is columns and rows, such as 2x1.")]
    [InlineData("coins=90", "no tier costs \"90\" coins.")]
    [InlineData("coins=100 after=Toi", "there is no world \"Toi\". Did you mean \"Toy\"?")]
    [InlineData("unsold=Dungon", "unsold can't be \"Dungon\". Did you mean \"Dungeon\"?")]
    public void A_mistake_costs_only_its_row(string words, string mistake)
    {
        Assert.Equal([9], Seats($"7 stool coins=100 {words}", "9 bench coins=100").Select(seat => seat.id));
        Assert.StartsWith($"catalogues/seats, row 1: {mistake}", Assert.Single(told));
    }

    /// <summary>
    /// Saved houses contain the rotations of their pieces. For a large piece, "Right" means that it faces the player.
    /// </summary>
    [Theory]
    [InlineData("size=1x1 sides=3", Direction.Up, Direction.Up, 1, 1)]
    [InlineData("size=2x1 sides=3", Direction.Right, Direction.Down, 2, 1)]
    [InlineData("size=2x1 sides=3", Direction.Left, Direction.Up, 2, 1)]
    [InlineData("size=2x1 sides=3", Direction.Up, Direction.Right, 1, 2)]
    [InlineData("size=2x1 sides=3", Direction.Down, Direction.Left, 1, 2)]
    [InlineData("size=2x1", Direction.Up, Direction.Down, 2, 1)]
    public void A_turned_piece_faces_another_way_and_covers_other_cells(
        string words,
        Direction rotation,
        Direction facing,
        int columns,
        int rows
    )
    {
        var seat = Seats($"7 stool coins=100 {words}")[0];
        Assert.Equal((facing, new Vector2Int(columns, rows)), (seat.FacingDirection(rotation), seat.Size(rotation)));
    }

    /// <summary>Chests, races and friends give pieces away by their numbers, and saves contain these numbers.</summary>
    [Fact]
    public void Everything_that_is_given_away_exists()
    {
        (Category, int[])[] given =
        [
            (Category.Seat, [1, 2, 3, 6, 7, 8, 9, 10, 41, 42, 43, 44]),
            (Category.Table, [1, 9, 10, 11, 23, 24, 25]),
            (Category.Carpet, [1, 39, 40, 43, 59]),
            (Category.Decorative, [1, 3, 37, 65, 66, 67, 68, 69, 70, 71]),
            (Category.DecorativeWall, [2, 4, 31, 32, 33, 34, 35]),
            (Category.Trophy, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 13, 14, 15, 16, 17]),
            (Category.Floor, [1]),
            (Category.Wall, [1]),
        ];
        var lists = DecorationCatalogue.Read(Path.Combine(AppContext.BaseDirectory, "content"), told.Add);

        Assert.Empty(told);
        // Players own pieces of each list, so no piece may ever be removed.
        Assert.True(lists.Sum(list => list.itemList.Count) >= 197);
        foreach (var (category, numbers) in given)
        foreach (var number in numbers)
            Assert.Contains(
                lists[(int)category].itemList,
                // A player who wins the piece must be able to use it.
                item => item.id == number && (!item.locked || item.cantBuy)
            );
    }
}
