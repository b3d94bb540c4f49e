using System.Numerics;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.TownLife;
using Velmora.World;

namespace Velmora.Tests.World;

public sealed class CampaignTests
{
    readonly Preferences stored = new();

    [Fact]
    public void The_Forest_can_be_walked_from_door_to_door()
    {
        using var game = new TestCampaign(stored);
        var way = new List<string>();
        game.GoOnTo("forest-08", passing: () => way.Add(game.Place));

        Assert.Equal(
            "forest-00 forest-01 forest-02 Room 1 forest-03 forest-04 Room 4 forest-05 forest-06 Room 11 Town Room 11 forest-07",
            string.Join(' ', way)
        );
    }

    [Fact]
    public void Where_nobody_has_drawn_on_the_last_run_begins_once_more()
    {
        const string stage = """
            transition {0}
            in Left
            out Right
            [plan]
            ########
            :I....O:
            ########
            """;
        var drawn = Enumerable
            .Range(0, 5)
            .ToDictionary(
                number => $"forest-{number:00}",
                number =>
                    stage.Replace("{0}", number is 2 or 4 ? "NextLocationIsCheckpoint" : "PreviousLocationIsCheckpoint")
            );
        drawn["room-04"] = "place room\nout Right\nin Left\n[plan]\n########\n#I....O#\n########";
        using var game = new TestCampaign(stored, drawn);
        game.Places.LoadSpecificLevel(4);
        game.GoOnTo("Room 4");
        game.GoOn();
        Assert.Equal("forest-03", game.Place);
    }

    [Theory]
    [InlineData("forest-01", Direction.Right)]
    [InlineData("forest-05", Direction.Up)]
    public void Between_stages_the_picture_glides_without_a_jerk_while_time_stands_still(string stage, Direction way)
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo(stage);
        game.Places.EndStage(dontReceivePuzzleXp: false);
        game.StandBefore(game.Stage.GetExitDoor()!);
        game.Wait(2);

        // At most a whole screen in one second is allowed, which is a sixth of a cell for each step.
        var (began, seen) = (game.Game.Time.Game.Now, game.HeroOnScreen);
        game.Press(way);
        for (var step = 0; step < 2 * GameTime.StepsPerSecond; step++)
        {
            game.Game.Step();
            Assert.True(Vector2.Distance(seen, game.HeroOnScreen) < 0.2f, $"He jumps after {step} steps.");
            seen = game.HeroOnScreen;
        }
        Assert.Equal(1, game.Game.Time.Game.Now - began, 0.01);
    }

    [Fact]
    public void In_a_room_a_heart_waits_for_the_hurt_alone()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("Room 1");
        Assert.False(game.Places.Grid.HaveCollectible(new(6, 6)));

        game.GoOnTo("forest-04");
        game.Hero.HP = 1;
        game.GoOn();
        Assert.True(game.Places.Grid.HaveCollectible(new(6, 6)));
    }

    [Fact]
    public void On_the_way_nobody_hurts_him_and_another_pause_goes_on_behind_the_door()
    {
        using var game = new TestCampaign(stored);
        game.Places.EndStage(dontReceivePuzzleXp: false);
        game.StandBefore(game.Stage.GetExitDoor()!);
        game.Press(Direction.Right);
        game.WaitUntil(() => game.Game.Time.IsPaused);
        Assert.True(game.Hero.invulnerable);

        var menu = game.Game.Time.Pauses.Take();
        game.Wait(3);
        Assert.True(game.Game.Time.IsPaused);
        Assert.False(game.Hero.canMove);

        menu.Dispose();
        game.Wait(1);
        Assert.Equal((true, false), (game.Hero.canMove, game.Hero.invulnerable));
    }

    /// <summary>
    /// Won stages that are played again store no progress, whether they are hard ones or belong to an earlier world.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Playing_won_stages_again_takes_no_progress_away(bool hard)
    {
        stored.Set("CurrentWorld", 1);
        stored.Set("VisitedTown", 1);
        stored.Set("CurrentHardStages", "-1,0,0");
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        var before = Progress();
        game.Places.SetOut(0, 0, hard);
        game.WaitUntil(() => game.Room is not null && !game.Places.IsOnTheWay);
        for (var i = 0; i < 8 && (i == 0 || game.Room is null); i++)
            game.GoOn();
        Assert.NotNull(game.Room);
        Assert.Equal(before, Progress());

        string Progress() =>
            $"{stored.Text("CurrentHardStages")} {stored.Int("CurrentWorld")} {stored.Int("CurrentStage")}";
    }

    [Fact]
    public void Who_finds_a_way_back_open_meets_the_places_again_and_loses_nothing()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-04");
        foreach (var place in (string[])["forest-03", "Room 1", "forest-02"])
        {
            var back = (game.Room?.doors ?? game.Stage.doors).Find(door =>
                door.stageOrder == Door.StageOrder.Previous
            )!;
            back.Open(speed: 1, playParticle: false);
            game.WalkThrough(back);
            Assert.Equal(place, game.Place);
        }
        Assert.Equal(3, game.Save.currentStageId);
        game.GoOn();
        Assert.Equal("Room 1", game.Place);
    }
}
