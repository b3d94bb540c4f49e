using Velmora.House;

namespace Velmora.Data.Tests.House;

public sealed class HouseLayoutTests
{
    /// <summary>
    /// Other players' games may send any text. All valid parts are kept, including pieces that only a newer game knows.
    /// </summary>
    [Theory]
    [InlineData(HouseLayout.Default, HouseLayout.Default)]
    [InlineData("1-1|2;3;0,999,1,2,0/8,1,1,2,0/&1;1;&", "1-1|2;3;0,999,1,2,0/8,1,1,2,0/&1;1;&")]
    [InlineData("0|1;1;&", "0-0|1;1;&")]
    [InlineData("9-9|x;7;0,1,a,3,2/0,1,4,4,9/", "3-3|1;7;0,1,4,4,3/&")]
    [InlineData("what|is&this", "0-0|1;1;&1;1;&")]
    [InlineData("", "0-0|")]
    public void What_can_be_read_is_kept(string text, string expected)
    {
        Assert.Equal(expected, HouseLayout.Read(text).ToString());
        Assert.Equal(text == expected, HouseLayout.IsWhole(text));
    }

    static DecorationItem Piece(DecorationItem.Type type, int columns = 1, int rows = 1) =>
        new()
        {
            type = type,
            size = new(columns, rows),
            sides = 2,
        };

    /// <summary>Furniture must not block a door, and furniture for the floor must not hang on the wall.</summary>
    [Theory]
    [InlineData(DecorationItem.Type.FurnitureFloor, 1, 1, 1, 2, true)]
    [InlineData(DecorationItem.Type.FurnitureFloor, 1, 1, 1, 1, false)]
    [InlineData(DecorationItem.Type.FurnitureFloor, 1, 1, 5, 10, false)]
    [InlineData(DecorationItem.Type.Carpet, 2, 1, 4, 9, false)]
    [InlineData(DecorationItem.Type.FurnitureFloor, 1, 1, 9, 5, false)]
    [InlineData(DecorationItem.Type.FurnitureFloor, 1, 1, 1, 5, true)]
    [InlineData(DecorationItem.Type.FurnitureFloor, 2, 2, 8, 10, true)]
    [InlineData(DecorationItem.Type.FurnitureFloor, 2, 2, 9, 10, false)]
    [InlineData(DecorationItem.Type.FurnitureFloor, 2, 2, 1, 2, false)]
    [InlineData(DecorationItem.Type.FurnitureWall, 1, 2, 3, 1, true)]
    [InlineData(DecorationItem.Type.FurnitureWall, 1, 1, 3, 2, false)]
    [InlineData(DecorationItem.Type.Floor, 1, 1, 3, 3, false)]
    public void Ways_stay_free(DecorationItem.Type type, int columns, int rows, int x, int row, bool fits) =>
        Assert.Equal(
            fits,
            new Footprint(Piece(type, columns, rows), new(x, row), Direction.Right).FitsInto(
                HousePlan.Rooms[0],
                size: 1
            )
        );

    [Fact]
    public void Only_carpets_lie_below_something()
    {
        var table = new Footprint(Piece(DecorationItem.Type.FurnitureFloor, 2), new(3, 5), Direction.Right);
        var chair = Piece(DecorationItem.Type.FurnitureFloor);
        var rug = Piece(DecorationItem.Type.Carpet, 3, 2);

        Assert.True(table.Meets(new(chair, new(4, 5), Direction.Down)));
        Assert.False(table.Meets(new(chair, new(3, 4), Direction.Down)));
        // The turned table reaches up to the chair.
        Assert.True((table with { Rotation = Direction.Up }).Meets(new(chair, new(3, 4), Direction.Down)));
        Assert.False(table.Meets(new(rug, new(3, 5), Direction.Right)));
        Assert.True(new Footprint(rug, new(1, 6), Direction.Right).Meets(new(rug, new(3, 5), Direction.Right)));
    }

    /// <summary>
    /// A table of two cells stays beside its wall when it is turned, and four turns bring it back to its place.
    /// </summary>
    [Fact]
    public void Long_pieces_turn_round_their_corner()
    {
        var table = new Footprint(Piece(DecorationItem.Type.FurnitureFloor, 2), new(3, 4), Direction.Right);
        Assert.Equal((new Vector2Int(3, 5), Direction.Down), (table.Turned.Cell, table.Turned.Rotation));
        Assert.Equal(table, table.Turned.Turned.Turned.Turned);
        Assert.True(table.Turned.Covers(new(3, 4)) && !table.Turned.Covers(new(4, 5)));

        var stool = table with { Item = Piece(DecorationItem.Type.FurnitureFloor) with { sides = 1 } };
        Assert.Equal(stool, stool.Turned);
    }
}
