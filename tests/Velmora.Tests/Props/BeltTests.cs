using Velmora.Engine;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tests.Props;

public sealed class BeltTests
{
    const string Legend = """
        [legend]
        >  FTR-DirectionalFloor face=Right
        v  FTR-DirectionalFloor face=Down
        <  FTR-DirectionalFloor face=Left
        ^  FTR-DirectionalFloor face=Up
        e  E-RedSlime hp=2 path=N
        [plan]
        """;

    /// <summary>
    /// The belt carries the hero a cell every tenth of a second, round a corner and past an enemy. On plain floor the
    /// held key counts again.
    /// </summary>
    [Fact]
    public void A_belt_carries_him_whatever_he_wants()
    {
        using var game = new TestGame(
            $"""
            {Legend}
            #########
            #@>>v...#
            #...e...#
            #########
            """
        );
        game.Hold(Key.Right, 0.21);
        game.Press(Key.Left);
        var cells = new List<(int, int)>();
        for (var i = 0; i < 7; i++)
        {
            cells.Add((game.Hero.currentPosIndex.x, game.Hero.currentPosIndex.y));
            game.Wait(0.1);
        }
        Assert.Equal([(3, 1), (4, 1), (4, 2), (3, 2), (3, 2), (3, 2), (2, 2)], cells);
        Assert.True(game.Stage.enemies[0].dead);
    }

    /// <summary>The exit is open, and neither a belt nor sleep may keep the hero from it.</summary>
    [Fact]
    public void Who_skips_the_stage_is_free_at_once()
    {
        using var game = new TestGame($"{Legend}\n###########\n#@>>>>>>>.#\n###########");
        game.Hold(Key.Right, 0.05);
        game.Wait(0.4);
        game.Hero.Sleep(9, forceSleep: true);
        LocationManager.Instance.SkipStage(dontReceivePuzzleXp: true);
        game.Wait(2);
        var cell = game.Hero.currentPosIndex;
        Assert.InRange(cell.x, 3, 5);
        Assert.Equal(cell.Centre, game.Hero.PositionTransform);
        Assert.Equal((false, true), (game.Hero.sleeping, game.Hero.canMove));
    }

    /// <summary>
    /// Between two belts that look at each other, he goes where the key leads that he holds meanwhile.
    /// </summary>
    [Fact]
    public void Who_holds_a_key_gets_off_where_the_belts_stop()
    {
        using var game = new TestGame($"{Legend}\n######\n#....#\n#@><.#\n######");
        game.Hold(Key.Right, 0.05);
        game.Wait(0.2);
        game.Press(Key.Up);
        game.Wait(1);
        Assert.Equal(1, game.Hero.currentPosIndex.y);
    }

    /// <summary>
    /// The ride on a closed ring of belts ends where it would begin again, wherever the hero came from. A stone stops
    /// there, too.
    /// </summary>
    [Theory]
    [InlineData("#@>>v..#", "#..^v..#", "#..^<..#", 7)]
    [InlineData("#@><...#", "#......#", "#......#", 2)]
    public void Nobody_rides_for_ever(string first, string second, string third, int belts)
    {
        using var game = new TestGame($"{Legend}\n########\n{first}\n{second}\n{third}\n########");
        game.Hold(Key.Right, 0.05);
        game.Wait(0.2 + belts * 0.1 + 0.05);
        var place = game.Hero.currentPosIndex;
        Assert.True(game.Hero.canMove);
        Assert.NotNull(LocationManager.Instance.Grid.FloorAt<DirectionalFloor>(place));
        game.Wait(2);
        Assert.Equal(place, game.Hero.currentPosIndex);
    }
}
