using Velmora.World;

namespace Velmora.Tests.World;

public sealed class TileGridTests : IDisposable
{
    readonly TestGame game = new(
        """
        [legend]
        s  E-RedSlime
        n  E-BlueSlime path=R2
        o  SP1-Stone
        D  DO-Door order=Next
        [plan]
        ###D####
        #@.o."s#
        #.#~##.#
        #..n...#
        ########
        """
    );

    static LocationManager Places => LocationManager.Instance;

    public void Dispose() => game.Dispose();

    [Theory]
    // The last three values tell whether a walking, a lying and a flying thing may enter the cell.
    [InlineData(2, 1, true, true, true)]
    [InlineData(1, 1, true, true, false)]
    [InlineData(0, 0, false, false, false)]
    [InlineData(3, 2, false, false, true)]
    [InlineData(6, 1, false, false, true)]
    [InlineData(3, 0, true, false, false)]
    [InlineData(-1, 0, false, false, false)]
    [InlineData(8, 4, false, false, false)]
    [InlineData(0, 5, false, false, false)]
    public void A_cell_says_what_may_come(int x, int row, bool walkers, bool items, bool shots)
    {
        var cell = new Vector2Int(x, row);
        Assert.Equal(
            (walkers, items, shots),
            (
                Places.Grid.AboveFloorIsEmpty(cell),
                Places.Grid.TileIsTotallyEmpty(cell),
                Places.Grid.FloorIsEmptyForProjectile(cell)
            )
        );
    }

    /// <summary>
    /// A blow has thrown an enemy onto the hero's cell. When one of them leaves, he must not take the other one along.
    /// </summary>
    [Fact]
    public void Who_shared_a_cell_leaves_it_with_his_own_object()
    {
        var (cell, slime) = (game.Hero.currentPosIndex, game.Stage.enemies[0]);
        Places.Grid.ChangeObjectPosition(slime.currentPosIndex, cell, TileCodes.ENEMY, slime.Object);

        Places.Grid.ChangeObjectPosition(cell, cell + Direction.Down, TileCodes.PLAYER, game.Hero.Object);

        Assert.Same(slime.Object, Places.Grid.GetAboveFloorTransform(cell));
        Assert.Same(game.Hero.Object, Places.Grid.GetAboveFloorTransform(cell + Direction.Down));
        Assert.Equal(TileCodes.EMPTY_FLOOR, Places.Grid.GetAboveFloorId(new(6, 1)));
    }

    [Fact]
    public void Enemies_find_the_cheapest_way_and_a_moved_stone_opens_another()
    {
        var from = new Vector2Int(2, 1);
        Assert.Equal("1,1 1,2 1,3 2,3 3,3 4,3 5,3 6,3 6,2 ", Way(from, new(6, 2)));

        var stone = game.Stage.stones[0];
        Places.Grid.ChangeObjectPosition(
            stone.currentPosIndex,
            new(1, 3),
            TileCodes.PUSHABLE_STONE_PUZZLE,
            stone.Object
        );
        // The way leads through the bush, because there is no other.
        Assert.Equal("3,1 4,1 5,1 ", Way(from, new(5, 1)));
        Assert.Equal("", Way(from, new(2, 3)));
    }

    string Way(Vector2Int from, Vector2Int to)
    {
        var path = new List<Vector2Int>();
        game.Stage.Grid.FindPath(from, to, path);
        return string.Concat(path.Select(cell => $"{cell.x},{cell.y} "));
    }
}
