using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Progression;
using Velmora.Props;
using Velmora.TownLife;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>Tests that nobody has to solve a puzzle twice for a defeat that came later.</summary>
public sealed class SolvedPuzzlesTests
{
    const int Island = 13;

    readonly Preferences stored = new();

    [Theory]
    [InlineData("defeat")]
    [InlineData("defeat after a skip")]
    [InlineData("back")]
    [InlineData("town")]
    [InlineData("next start")]
    public void Whoever_comes_back_finds_the_way_on_open(string how)
    {
        stored.Set("CurrentStage", Island);
        var game = new TestCampaign(stored);
        try
        {
            game.GoOnTo("forest-13");
            Assert.False(game.Stage.completed);
            if (how == "defeat after a skip")
            {
                game.Places.SkipStage(dontReceivePuzzleXp: false);
                game.WaitUntil(() => game.Stage.completed && game.Game.Time.Pauses.AreFree);
            }
            game.GoOn();
            switch (how)
            {
                case "back":
                    game.Stage.OpenDoors();
                    game.WalkThrough(game.Stage.GetEntranceDoor()!);
                    break;
                case "town":
                    game.Places.MoveToTown(toPortal: true);
                    game.WaitUntil(() => game.Places is { currentLocation: Town, IsOnTheWay: false });
                    game.Places.SetOut(0, Island, hard: false);
                    game.WaitUntil(() => game.Room is not null && !game.Places.IsOnTheWay);
                    game.GoOn();
                    break;
                case "next start":
                    game.Dispose();
                    game = new TestCampaign(stored);
                    game.GoOnTo("forest-13");
                    break;
                default:
                    game.KillHero();
                    game.Wait(2.8);
                    ScreenRevive.Instance.ButtonSkip();
                    game.WaitUntil(() => game.Room is not null);
                    game.GoOnTo("forest-13");
                    break;
            }
            var xp = LevelingSystem.Instance.currentXp;
            IsOpen(game);
            game.Places.RestartStage();
            IsOpen(game);
            Assert.Equal((0, xp), (LevelingSystem.Instance.accumulatedXp, LevelingSystem.Instance.currentXp));
            game.WalkThrough(game.Stage.GetExitDoor()!);
            Assert.Equal("forest-14", game.Place);
        }
        finally
        {
            game.Dispose();
        }

        static void IsOpen(TestCampaign game)
        {
            game.Wait(2);
            Assert.True(game.Stage is { completed: true } stage && stage.GetExitDoor()!.open);
            Assert.DoesNotContain(game.Stage.stones, stone => stone.Object.IsActive);
            Assert.True(game.Stage.interactableProps.OfType<Totem>().Single().activated);
        }
    }

    /// <summary>Whoever goes back to an old stage wants to play it.</summary>
    [Fact]
    public void A_puzzle_left_behind_waits_anew_after_a_visit_to_the_town()
    {
        stored.Set("CurrentStage", Island + 5);
        stored.Set("SolvedPuzzles", "0,13,0/1,1,0/0,13,1");
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Places is { currentLocation: Town, IsOnTheWay: false });
        Assert.Equal("1,1,0/0,13,1", game.Save.SolvedPuzzles);
        game.Places.SetOut(0, Island, hard: false);
        game.WaitUntil(() => game.Room is not null && !game.Places.IsOnTheWay);
        game.GoOn();
        game.Wait(2);
        Assert.False(game.Stage.completed);
        Assert.Contains(game.Stage.stones, stone => stone.Object.IsActive);
    }

    [Fact]
    public void Enemies_come_back_and_can_be_beaten_for_their_own_experience()
    {
        stored.Set("CurrentWorld", 1);
        stored.Set("CurrentStage", 6);
        stored.Set("SolvedPuzzles", "1,6,0");
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        game.Places.LoadSpecificLevel(6, world: 1);
        game.Wait(2);
        Assert.True(game.Stage is { completed: false, currentQtyEnemies: > 0 } && game.Stage.GetExitDoor()!.open);
        var back = game.Stage.GetEntranceDoor()!;
        game.StandBefore(back);
        game.Press(back.direction);
        game.Wait(0.2);
        game.Release(back.direction);
        Assert.Contains(game.Stage.enemies, enemy => enemy.Object.FindBelow<EnemyIndicator>() is not null);
        LevelingSystem.Instance.ClearAccumulatedXp();
        game.Places.EndStage(dontReceivePuzzleXp: false);
        game.Wait(0.05);
        Assert.InRange(
            LevelingSystem.Instance.accumulatedXp,
            1,
            game.Stage.enemies.Sum(static enemy => enemy.XpAmount)
        );
    }

    [Fact]
    public void The_gate_to_a_room_hums_for_whoever_comes_back()
    {
        stored.Set("CurrentWorld", 1);
        stored.Set("CurrentStage", 1);
        stored.Set("SolvedPuzzles", "1,1,0");
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        game.Places.LoadSpecificLevel(1, world: 1);
        game.Wait(2);
        Assert.Contains("misc_door_checkpoint_entrance_particle_loop", game.Sounds);
    }
}
