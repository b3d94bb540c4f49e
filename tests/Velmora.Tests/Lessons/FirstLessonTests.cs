using System.Numerics;
using Velmora.Engine;
using Velmora.Lessons;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Lessons;

/// <summary>Tests the very first stage and its tasks.</summary>
public sealed class FirstLessonTests : IDisposable
{
    readonly TestCampaign game = new();

    static ScreenFirstTutorial Lesson => ScreenFirstTutorial.Instance;
    bool CanSteer => InputManager.Instance.detectionEnabled;
    bool IsOpen => game.Stage.GetExitDoor()!.open;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Takes five steps up the long lane, with a press for each, until the hero rests and the list of tasks appears.
    /// </summary>
    void TakeFiveSteps()
    {
        game.StandOn(new(6, 9));
        for (var step = 0; step < 5; step++)
        {
            game.Press(Direction.Up);
            game.Wait(0.1);
            game.Release(Direction.Up);
            game.Wait(0.3);
        }
        Assert.Empty(Lesson.tutorialFirstLevel.quests);
        game.WaitUntil(() => Lesson.tutorialFirstLevel.quests.Count > 0);
    }

    void HoldOn()
    {
        game.StandOn(new(6, 9));
        game.Press(Direction.Up);
        game.WaitUntil(() => Lesson.tutorialFirstLevel.quests[0].completed);
        game.Release(Direction.Up);
    }

    void Beat(Enemy enemy)
    {
        game.StandOn(enemy.currentPosIndex + Direction.Left);
        game.Press(Direction.Right);
        game.WaitUntil(() => enemy.dead);
        game.Release(Direction.Right);
        game.Wait(0.5);
    }

    [Fact]
    public void Who_keeps_walking_is_neither_stopped_nor_taught_to()
    {
        game.StandOn(new(6, 9));
        game.Press(Direction.Up);
        for (var seconds = 0.0; seconds < 2; seconds += 0.1)
        {
            game.Wait(0.1);
            Assert.True(CanSteer);
            Assert.False(Lesson.tutorialFirstLevel.imageBlackMask.IsActive);
        }
        Assert.Equal(new(6, 2), game.Hero.currentPosIndex);
        Assert.True(Lesson.tutorialFirstLevel.quests[0].completed);
        Assert.False(Lesson.canvasGroupTutorialGif.IsActive);
    }

    /// <summary>
    /// The tasks lie over the hero without stopping him. What they ask for is explained until the player does it.
    /// </summary>
    [Fact]
    public void Who_takes_single_steps_reads_his_tasks_and_walks_on_at_any_moment()
    {
        TakeFiveSteps();
        Assert.True(Lesson.tutorialFirstLevel.imageBlackMask.IsActive);
        var cell = game.Hero.currentPosIndex;
        game.Press(Direction.Down);
        game.Wait(0.1);
        Assert.Equal(cell + Direction.Down, game.Hero.currentPosIndex);
        Assert.True(Lesson.canvasGroupTutorialGif.IsActive);
        game.Wait(1);
        Assert.True(Lesson.tutorialFirstLevel.quests[0].completed);
        Assert.True(Lesson.canvasGroupTutorialGif.IsActive, "He has done it, but couldn't read it yet.");
        game.Wait(1.5);
        Assert.False(Lesson.canvasGroupTutorialGif.IsActive);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_both_tasks_open_the_way_on(bool fightsFirst)
    {
        TakeFiveSteps();
        game.Wait(5);
        if (!fightsFirst)
            HoldOn();
        foreach (var enemy in game.Stage.enemies)
        {
            Assert.False(IsOpen);
            Beat(enemy);
        }
        if (fightsFirst)
        {
            game.Wait(20);
            Assert.False(IsOpen);
            Assert.False(Lesson.canvasGroupTutorialGif.IsActive);
            game.StandBefore(game.Stage.GetExitDoor()!);
            game.Press(Direction.Right);
            game.Wait(0.2);
            game.Release(Direction.Right);
            Assert.True(Lesson.canvasGroupTutorialGif.IsActive);
            HoldOn();
        }

        Assert.True(IsOpen);
        Assert.Contains(game.Log, line => line.Contains("\tfirst_tutorial_quest1\tseconds_to_complete="));
        // The list of tasks doesn't stay open because of another screen on top of it.
        ScreenPopup.Instance.ShowPopupOk("Town", "Town");
        game.Wait(2.3);
        Assert.False(ScreenManager.Instance.IsScreenOpen<ScreenFirstTutorial>());
        Assert.False(Lesson.IsShown);
    }

    [Fact]
    public void Who_beats_all_before_the_list_exists_finds_that_task_done()
    {
        foreach (var enemy in game.Stage.enemies)
            Beat(enemy);
        Assert.False(IsOpen);
        game.WaitUntil(() => CanSteer);
        if (Lesson.qtyMoves < 5)
            TakeFiveSteps();
        game.Wait(5);
        Assert.True(Lesson.tutorialFirstLevel.quests[1].completed);
        HoldOn();
        Assert.True(IsOpen);

        // The arrow on the path is the way out for whoever taps it.
        game.Wait(2);
        game.Game.Outside.Screen.Resize(1280, 720);
        game.Wait(1);
        game.Game.Tap(game.Stage.GetExitDoor()!.arrow!.Position - 0.4f * Vector2.UnitX);
        game.WaitUntil(() => game.Place != "forest-00");
    }

    /// <summary>Whoever strikes at once knows already how to fight.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_stops_before_the_first_enemy_learns_how_to_fight(bool stops)
    {
        var enemy = game.Stage.enemies.MinBy(enemy => enemy.currentPosIndex.x)!;
        game.StandOn(enemy.currentPosIndex + Direction.Left + Direction.Left + Direction.Left);
        game.Press(Direction.Right);
        game.WaitUntil(() => stops ? game.Hero.currentPosIndex.IsBeside(enemy.currentPosIndex) : enemy.dead);
        game.Release(Direction.Right);
        game.Wait(1);
        Assert.Equal(stops, Lesson.canvasGroupTutorialGif.IsActive);
    }

    /// <summary>Who does something else still has to read the hint.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_hint_stays_when_he_does_what_the_other_one_asks_for(int hint)
    {
        TakeFiveSteps();
        game.Wait(5);
        Lesson.ShowTutorialGif(hint, canCloseImediatelly: false);
        if (hint == 1)
            Beat(game.Stage.enemies[0]);
        else
            HoldOn();
        game.Wait(2.5);
        Assert.True(Lesson.canvasGroupTutorialGif.IsActive);
    }

    [Fact]
    public void Whoever_closes_the_game_in_the_first_stages_begins_anew_but_learns_and_earns_nothing_twice()
    {
        game.GoOnTo("forest-02");
        var (level, xp) = (game.Save.PlayerLevel, game.Save.PlayerXp);
        Assert.NotEqual((1, 0), (level, xp));

        using var next = new TestCampaign(game.Game.Outside.Preferences);
        Assert.Equal("forest-00", next.Place);
        Assert.False(ScreenManager.Instance.IsScreenOpen<ScreenFirstTutorial>());
        next.GoOnTo("forest-02");
        Assert.Equal((level, xp), (next.Save.PlayerLevel, next.Save.PlayerXp));
        next.Win();
        Assert.NotEqual((level, xp), (next.Save.PlayerLevel, next.Save.PlayerXp));
    }

    /// <summary>Tall windows leave little room beside the hero's way, and fingers need the lower part.</summary>
    [Theory]
    [InlineData(480, 800)]
    [InlineData(360, 640)]
    public void The_lesson_about_fights_hides_neither_him_nor_the_enemy(int width, int height)
    {
        game.Game.Outside.Screen.Resize(width, height);
        var enemy = game.Stage.enemies.MinBy(enemy => enemy.currentPosIndex.y)!;
        game.StandOn(enemy.currentPosIndex + Direction.Left + Direction.Up);
        game.Game.Input.PostTouch(1, Vector2.One, TouchPhase.Began);
        game.Game.Input.PostTouch(1, Vector2.One, TouchPhase.Ended);
        game.Wait(1);
        Lesson.ShowTutorialGif(2, canCloseImediatelly: false);
        game.Wait(0.5);
        var hint = Lesson.canvasGroupTutorialGif;
        Assert.True(hint.IsActive);
        foreach (var seen in new[] { game.Hero.Object, enemy.Object })
            Assert.False(hint.Contains(hint.ToLocal(game.Game.Canvas.FromWorld(seen.Position))));
    }
}
