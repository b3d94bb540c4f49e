using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Progression;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Tests.World;

public class ExitTests
{
    [Theory]
    [InlineData("forest-01")]
    [InlineData("forest-02")]
    public void What_an_early_defeat_had_taught_is_lost(string stage)
    {
        using var game = new TestCampaign();
        game.GoOnTo(stage);
        LevelingSystem.Instance.AddXp(5, isHard: false);
        Assert.Equal(5, LevelingSystem.Instance.accumulatedXp);
        game.KillHero();
        game.Wait(2.3);
        if (ScreenManager.Instance.IsScreenOpen<ScreenRevive>())
            ScreenRevive.Instance.ButtonSkip();
        game.Wait(1.3);
        Assert.Equal((stage, 0), (game.Place, LevelingSystem.Instance.accumulatedXp));
    }

    [Fact]
    public void Two_quick_taps_right_after_loading_are_two_steps()
    {
        var stored = new Preferences();
        stored.Set("CurrentStage", 4);
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Hero.canMove && InputManager.Instance.detectionEnabled);
        var cell = game.Hero.currentPosIndex;
        var way = game.Places.Grid.AboveFloorIsEmpty(cell + Direction.Left) ? Direction.Left : Direction.Right;
        for (var tap = 0; tap < 2; tap++)
        {
            game.Press(way);
            game.Wait(0.05);
            game.Release(way);
            game.Wait(0.05);
        }
        game.Wait(1);
        Assert.Equal(cell + way + way, game.Hero.currentPosIndex);
    }

    /// <summary>
    /// The player sees the place a moment before he can steer the hero there, and hasty presses come even earlier.
    /// </summary>
    [Theory]
    [InlineData("Room 4", By.Key)]
    [InlineData("forest-04", By.Key)]
    [InlineData("forest-05", By.Key)]
    [InlineData("Room 4", By.Tap)]
    [InlineData("forest-04", By.Tap)]
    [InlineData("forest-05", By.Tap)]
    [InlineData("forest-04", By.Flick)]
    [InlineData("Room 4", By.Key, true)]
    [InlineData("forest-04", By.Key, true)]
    [InlineData("forest-04", By.Flick, true)]
    public void Whoever_steers_him_as_he_arrives_leads_him_there(string from, By means, bool isEarly = false)
    {
        var (cell, way) = Arrive(goal: null);
        Assert.Equal(cell + way, Arrive(goal: cell + way).Cell);

        (Vector2Int Cell, Direction Way) Arrive(Vector2Int? goal)
        {
            using var game = new TestCampaign();
            game.GoOnTo(from);
            if (game.Room is null)
                game.Win();
            var door = game.Room?.WayOn ?? game.Stage.GetExitDoor()!;
            game.WaitUntil(() => door.open);
            game.StandBefore(door);
            game.Press(door.direction);
            game.WaitUntil(() => game.Places.IsOnTheWay);
            game.Release(door.direction);
            if (isEarly)
                game.Wait(0.3);
            else
                game.WaitUntil(() => game.Places.IsArriving);
            game.Wait(0.05);
            if (goal is not null && means == By.Flick)
                Flick(game, door.direction.ToVector2());
            else if (goal is { } ahead && means == By.Tap)
                game.Game.Tap(game.Places.currentLocation!.Object.Position + ahead.Centre + Landscape.Lift);
            else if (goal is not null)
                game.Press(door.direction);
            game.Wait(0.05);
            game.Release(door.direction);
            game.Wait(isEarly ? 4 : 2);
            return (game.Hero.currentPosIndex, door.direction);
        }

        static void Flick(TestCampaign game, Vector2 way)
        {
            var (input, start) = (game.Game.Input, new Vector2(300, 600));
            input.PostTouch(1, start, TouchPhase.Began);
            game.Wait(0.02);
            input.PostTouch(1, start + way * new Vector2(90, -90), TouchPhase.Held);
            game.Wait(0.02);
            input.PostTouch(1, start + way * new Vector2(90, -90), TouchPhase.Ended);
        }
    }

    public enum By
    {
        Key,
        Tap,
        Flick,
    }

    [Theory]
    [InlineData(1, 4, "Toy")]
    [InlineData(2, 4, "Music")]
    public void The_room_behind_the_fifth_stage_holds_the_worlds_badge(int world, int stage, string name)
    {
        var stored = new Preferences();
        stored.Set("CurrentWorld", world);
        stored.Set("CurrentStage", stage);
        stored.Set("VisitedTown", 1);
        using var game = new TestCampaign(stored);
        game.GoOnTo($"{name.ToLower()}-0{stage}");
        game.Win();
        game.GoOnToBadge();
        Assert.Equal($"You earned the {name} badge!", ScreenItemEarned.Instance.textTitle.Text);
        Assert.NotNull(game.Room);
    }
}
