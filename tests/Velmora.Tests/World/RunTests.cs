using Velmora.Core;
using Velmora.World;

namespace Velmora.Tests.World;

public class RunTests
{
    const string Meadow = """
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

    [Fact]
    public void A_run_makes_each_stage_when_its_door_opens()
    {
        using var game = new TestCampaign();
        var made = 0;
        game.Places.Run = new MadeRun(_ => GameMaps.Parse($"room {++made}", Meadow));
        game.Places.LoadCurrentStage();
        for (var room = 1; room <= 100; room++)
        {
            Assert.Equal(($"room {room}", room), (game.Place, made));
            game.Win();
            game.WalkThrough(game.Stage.GetExitDoor()!);
        }
    }

    /// <summary>The stage's exit may be on a side where no other stage could follow.</summary>
    [Theory]
    [InlineData("forest-09")]
    [InlineData("toy-02")]
    public void A_single_stage_won_and_left_begins_anew(string stage)
    {
        using var game = new TestCampaign(stage: stage);
        var first = game.Stage;
        game.Win();
        var exit = first.GetExitDoor()!;
        game.StandBefore(exit);
        game.Press(exit.direction);
        game.WaitUntil(() => game.Stage != first);
        game.Release(exit.direction);
        game.WaitUntil(() => game.Hero.canMove && GameManager.Instance.isPlaying);
        Assert.Equal((stage, false), (game.Place, game.Stage.completed));
    }

    [Fact]
    public void Two_places_live_side_by_side_and_mind_only_their_own()
    {
        const string plan = """
            [legend]
            s  E-WigSlime hp=9
            b  DP-Bush
            [plan]
            #########
            #...b...#
            #.@.s...#
            #.......#
            #########
            """;
        using var game = new TestGame(plan);
        var other = game.Stage.Object.Parent!.AddChild("Other").Add(new CampaignStage());
        other.map = GameMaps.Parse("other", plan.Replace('@', '.'));
        other.Object.LocalPosition = new(20, 0);
        other.Load();
        var (near, far) = (game.Wake(), other.enemies[0]);
        other.SpawnEnemies(dontWake: true, instantSpawn: true);
        other.WakeEnemies();
        var (start, hearts) = (far.currentPosIndex, game.Hero.HP);

        game.Wait(4);
        Assert.NotEqual(start, near.currentPosIndex);
        Assert.Equal(start, far.currentPosIndex);
        Assert.True(game.Hero.HP < hearts);

        far.Kill();
        Assert.Equal((1, 0), (game.Stage.currentQtyEnemies, other.currentQtyEnemies));
        Assert.Equal((false, TileCodes.ENEMY), (near.dead, game.Stage.Grid.GetAboveFloorId(near.currentPosIndex)));
    }
}
