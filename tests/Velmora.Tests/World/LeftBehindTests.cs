using Velmora.Props;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>Tests that nothing which is on its way when the hero leaves arrives in the next place.</summary>
public class LeftBehindTests
{
    const string Playroom = """
        world  Toy
        out  Right
        [legend]
        d  E-ToyMatryoshka
        z  SP2-SlidingStonePuzzle
        [plan]
        ############
        #@........O:
        #.........##
        #.z.......##
        #.........##
        #.....d...##
        ############
        """;

    const string Meadow = """
        world  Toy
        in  Left
        out  Right
        [plan]
        ############
        :I........O:
        #.........##
        #.........##
        #.........##
        #.........##
        ############
        """;

    [Theory]
    [InlineData("restart")]
    [InlineData("skip")]
    [InlineData("exit")]
    public void Neither_a_small_doll_in_the_air_nor_a_sliding_stone(string way)
    {
        using var game = new TestCampaign(maps: new() { ["forest-00"] = Playroom, ["forest-01"] = Meadow });
        game.WaitUntil(() => Summoned(game).Count > 0);
        var stone = game.Stage.Object.FindBelow<SlidingStonePuzzle>()!;
        stone.StartMoveToDirection(new(1, 0));
        game.Wait(0.1);
        Assert.True(stone.isMoving);

        switch (way)
        {
            case "restart":
                game.Places.RestartStage();
                break;
            case "skip":
                // The stage is solved by the skip, and the hero walks on.
                game.Places.SkipStage(dontReceivePuzzleXp: false);
                game.Wait(2);
                Assert.All(Summoned(game), small => Assert.True(small.Get<Enemy>()!.dead));
                Assert.False(stone.Object.IsActive);
                goto default;
            default:
                game.Stage.OpenExitDoor();
                game.WalkThrough(game.Stage.GetExitDoor()!);
                break;
        }
        game.Wait(1);
        Assert.Equal(way == "restart" ? "forest-00" : "forest-01", game.Place);
        Assert.Empty(Summoned(game));
        var things = game.Stage.Grid.tilesInfo.Cast<TileInfo>().Select(tile => tile.aboveFloorTile.id).ToList();
        var (dolls, stones) = way == "restart" ? (1, 1) : (0, 0);
        Assert.Equal(dolls, things.Count(id => id == TileCodes.ENEMY));
        Assert.Equal(stones, things.Count(id => id == TileCodes.SLIDING_STONE_PUZZLE));
        if (way == "restart")
            Assert.Equal(new(2, 3), game.Stage.Object.FindBelow<SlidingStonePuzzle>()!.currentPosIndex);
    }

    static List<Summoned> Summoned(TestCampaign game) =>
        game.Game.Root.FindAllBelow<Summoned>().FindAll(small => small.Object.IsActive);
}
