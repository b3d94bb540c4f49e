using System.Numerics;
using Velmora.Core;

namespace Velmora.Data.Tests.Core;

public class ExtensionsTests
{
    [Theory]
    [InlineData(Direction.Left, Direction.Right, 180, -1, 0)]
    [InlineData(Direction.Right, Direction.Left, 0, 1, 0)]
    [InlineData(Direction.Up, Direction.Down, 90, 0, -1)]
    [InlineData(Direction.Down, Direction.Up, 270, 0, 1)]
    [InlineData(Direction.None, Direction.None, 0, 0, 0)]
    public void A_direction_has_its_opposite_its_angle_and_its_neighbour(
        Direction way,
        Direction opposite,
        float angle,
        int columns,
        int rows
    )
    {
        var cell = new Vector2Int(3, 5);

        Assert.Equal((opposite, angle), (way.OpositeDirection(), way.ToRotation()));
        Assert.Equal(new Vector2Int(3 + columns, 5 + rows), cell + way);
        Assert.Equal(cell, cell + way - way);
        if (way != Direction.None)
            Assert.Equal(
                (way, way, angle),
                (way.ToVector2Int().ToDirection(), way.ToVector2().ToDirection(), way.ToVector2().VectorToAngle())
            );
    }

    [Theory]
    [InlineData(1, 1, 45)]
    [InlineData(1, -1, 315)]
    [InlineData(-1, 1, 135)]
    [InlineData(-1, -1, 225)]
    [InlineData(0, 0, 0)]
    public void An_angle_turns_against_the_clock_from_the_right(float x, float y, float angle) =>
        Assert.Equal(angle, new Vector2(x, y).VectorToAngle(), 0.001f);

    /// <summary>However large the order that an object adds within its row, objects in the next row cover it.</summary>
    [Fact]
    public void Lower_rows_cover_higher_ones() =>
        Assert.Equal(
            (10, 89, 90),
            (Extensions.GetSortingOrder(0), Extensions.GetSortingOrder(3) + 19, Extensions.GetSortingOrder(4))
        );
}
