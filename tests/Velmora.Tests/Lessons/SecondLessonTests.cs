using Velmora.Core;
using Velmora.Lessons;
using Velmora.Props;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Lessons;

/// <summary>Tests the second stage: the villain's scenes and the tasks that follow.</summary>
public sealed class SecondLessonTests : IDisposable
{
    readonly TestCampaign game = new();

    public SecondLessonTests() => game.GoOnTo("forest-01");

    static ScreenSecondTutorial Lesson => ScreenSecondTutorial.Instance;
    bool CanSteer => InputManager.Instance.detectionEnabled;
    IntroCutscene Intro => game.Stage.Get<IntroCutscene>()!;
    DeadTree Tree => game.Stage.Object.FindBelow<DeadTree>()!;
    List<Enemy> Slimes => game.Stage.Object.FindAllBelow<Enemy>().FindAll(slime => !slime.dead);

    public void Dispose() => game.Dispose();

    /// <summary>Walks from the column before into this one, where a scene begins.</summary>
    void WalkInto(int column, int row = 8)
    {
        game.StandOn(new(column - 1, row));
        game.Press(Direction.Right);
        game.WaitUntil(() => !CanSteer);
        game.Release(Direction.Right);
        Assert.Equal(column, game.Hero.currentPosIndex.x);
    }

    /// <summary>Walks on when the player knows the scene already, so that nothing may stop the hero.</summary>
    void PassScene()
    {
        game.StandOn(new(6, 8));
        game.Press(Direction.Right);
        game.Wait(0.3);
        game.Release(Direction.Right);
        game.Wait(1.1);
        Assert.True(CanSteer);
    }

    void WatchScene()
    {
        WalkInto(7);
        game.WaitUntil(() => CanSteer);
        game.Wait(0.1);
    }

    void BeatSlimes()
    {
        foreach (var slime in Slimes)
            for (var blows = 0; !slime.dead; blows++)
            {
                Assert.True(blows < 20, "It doesn't fall.");
                game.Hero.RecoverHP();
                game.StandOn(slime.currentPosIndex + Direction.Left);
                game.Press(Direction.Right);
                game.Wait(0.1);
                game.Release(Direction.Right);
                game.Wait(0.4);
            }
    }

    void FellTree()
    {
        game.StandOn(Tree.currentPosIndex + Direction.Right);
        game.Press(Direction.Left);
        game.WaitUntil(() => !Tree.canHit);
        game.Release(Direction.Left);
    }

    /// <summary>The bars close once. Nothing gives the stage back for a moment, only to take it again.</summary>
    [Fact]
    public void The_villain_takes_the_stage_once_and_leaves_tasks()
    {
        WalkInto(7);
        game.Wait(6.25);
        Assert.Equal(3, Slimes.Count);
        for (var seconds = 0f; seconds < 3.25f; seconds += 0.05f)
        {
            game.Wait(0.05);
            Assert.Equal((false, false), (CanSteer, CinemaBars.Instance.Scenes.AreFree));
        }
        game.Wait(0.3);
        Assert.Equal((true, true), (CanSteer, CinemaBars.Instance.Scenes.AreFree));
        Assert.Equal(3, Slimes.Count);
        Assert.All(Slimes, slime => Assert.False(slime.dontDropCoins));
        Assert.Equal(2, Lesson.tutorialSecondLevel.quests.Count);
    }

    /// <summary>
    /// The explanation comes in the middle of the fight, where the player needs it. Time stands still, but runs again
    /// as soon as he does what he is told.
    /// </summary>
    [Fact]
    public void The_first_frame_is_explained_while_time_rests()
    {
        WatchScene();
        var red = Slimes.Single(slime => slime.maxHp > 1);
        game.StandOn(red.currentPosIndex + Direction.Left);
        game.Press(Direction.Right);
        game.WaitUntil(() => red.hp < red.maxHp);
        game.Release(Direction.Right);
        Assert.False(game.Save.KnowsSecondBlow);
        game.WaitUntil(() => red.ShowsAim(game.Hero.currentPosIndex));
        game.Wait(0.15);
        Assert.Equal((true, false), (game.Save.KnowsSecondBlow, game.Save.KnowsRedFrame));
        game.Wait(1);
        Assert.True(game.Game.Time.IsPaused);

        game.Press(Direction.Right);
        game.Wait(1);
        Assert.Equal((true, game.Hero.MaxHP), (red.dead, game.Hero.HP));
    }

    /// <summary>
    /// A key that was still pressed for walking doesn't shorten the scene, but a key after a pause does.
    /// </summary>
    [Fact]
    public void A_key_ends_each_half_of_the_scene()
    {
        WalkInto(7);
        game.Wait(0.3);
        Tap();
        game.Wait(0.3);
        Tap();
        game.Wait(0.7);
        Assert.Equal(1, Intro.currentAnimationStep);
        Tap();
        Assert.Equal((2, false), (Intro.currentAnimationStep, CanSteer));
        game.Wait(0.7);
        Tap();
        Assert.True(CanSteer);
        game.Wait(1.1);
        Assert.Equal((3, true), (Slimes.Count, CameraController.Instance.follow));
        Tap();
        game.Wait(0.75);
        Assert.Equal(1, Lesson.tutorialSecondLevel.questsParent.LocalScale.X);

        void Tap()
        {
            game.Press(Direction.Up);
            game.Wait(0.05);
            game.Release(Direction.Up);
        }
    }

    /// <summary>The touch that closes the large list of tasks does nothing else. The next one sends the hero.</summary>
    [Fact]
    public void A_tap_beside_the_tasks_only_closes_them()
    {
        game.Game.Outside.Screen.Resize(1280, 720);
        WatchScene();
        game.WaitUntil(() => Lesson.tutorialSecondLevel.imageBlackMask.IsActive);
        game.Wait(0.5);
        var (cell, goal) = (game.Hero.currentPosIndex, game.Hero.currentPosIndex - Direction.Right - Direction.Right);
        game.Game.Tap(game.Stage.Object.Position + goal.Centre + Landscape.Lift);
        game.Wait(1.5);
        Assert.Equal((1, cell), (Lesson.tutorialSecondLevel.questsParent.LocalScale.X, game.Hero.currentPosIndex));
        game.Game.Tap(game.Stage.Object.Position + goal.Centre + Landscape.Lift);
        game.Wait(1.5);
        Assert.Equal(goal, game.Hero.currentPosIndex);
    }

    /// <summary>Whoever was sent to the villain would walk among her slimes afterwards.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_scene_ends_where_he_was_sent(bool isImpatient)
    {
        game.StandOn(new(5, 8));
        Extensions.Vector2Int goal = new(9, 9);
        game.Game.Tap(game.Stage.Object.Position + goal.Centre + Landscape.Lift);
        game.WaitUntil(() => !CanSteer);
        game.Wait(1);
        if (isImpatient)
            game.Game.Tap(game.Hero.Object.Position);
        game.WaitUntil(() => CanSteer);
        var cell = game.Hero.currentPosIndex;
        game.Wait(3);
        Assert.Equal(cell, game.Hero.currentPosIndex);
    }

    /// <summary>The scene is just stopping the hero when the tap comes, and two more taps end it soon.</summary>
    [Fact]
    public void A_scene_also_ends_a_tap_of_its_first_moment()
    {
        game.StandOn(new(7, 8));
        using (InputManager.Instance.DetectionHolds.Take())
        {
            game.Game.Tap(game.Stage.Object.Position + new Extensions.Vector2Int(9, 9).Centre + Landscape.Lift);
            game.Wait(0.05);
            EventManager.TriggerEvent(EventManager.PlayerChangePosition);
        }
        for (var half = 0; half < 2; half++)
        {
            game.Wait(0.7);
            game.Game.Tap(game.Hero.Object.Position);
        }
        game.Wait(0.1);
        Assert.True(CanSteer);
        var cell = game.Hero.currentPosIndex;
        game.Wait(2);
        Assert.Equal(cell, game.Hero.currentPosIndex);
    }

    [Fact]
    public void Three_slimes_and_the_tree_open_the_way_on()
    {
        WatchScene();
        BeatSlimes();
        Assert.False(game.Stage.GetExitDoor()!.open);
        Assert.False(Tree.Object.Child("Arrow")!.IsActive);
        game.Wait(7.1);
        Assert.True(Tree.Object.Child("Arrow")!.IsActive);

        FellTree();
        game.Wait(0.8);
        Assert.False(CanSteer);
        // The hero does what he is told during the scene as soon as he can.
        var cell = Tree.currentPosIndex + Direction.Right + Direction.Right + Direction.Down;
        game.Game.Tap(game.Stage.Object.Position + cell.Centre + Landscape.Lift);
        game.Wait(0.4);
        Assert.True(CanSteer);
        Assert.True(game.Stage.GetExitDoor()!.open);
        game.WaitUntil(() => game.Hero.currentPosIndex == cell);
        game.Wait(2);
        Assert.False(Lesson.IsShown);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void After_a_defeat_at_any_moment_new_tasks_can_be_done(int moment)
    {
        switch (moment)
        {
            case 0:
                WalkInto(7);
                game.Wait(3);
                break;
            case 1:
                WatchScene();
                game.Wait(3.5);
                break;
            case 2:
                WatchScene();
                BeatSlimes();
                FellTree();
                game.Wait(0.3);
                break;
        }
        game.Hero.HP = 0;
        game.Hero.dead = true;
        GameManager.Instance.Die();
        game.Wait(2.5);
        Assert.Equal((2, false, true), (game.Hero.HP, game.Hero.dead, CanSteer));
        Assert.False(ScreenManager.Instance.IsScreenOpen<ScreenSecondTutorial>());

        if (moment == 0)
            WatchScene();
        else
            PassScene();
        Assert.Equal(2, Lesson.tutorialSecondLevel.questsParent.Children.Count);
        // As in any fight, taps, texts and the camera mind the slimes.
        game.StandOn(Slimes[0].currentPosIndex + Direction.Left);
        Assert.Equal((false, false), (game.Stage.IsCalm, FightView.IsEmpty));
        BeatSlimes();
        Assert.True(game.Stage.IsCalm);
        FellTree();
        game.WaitUntil(() => game.Stage.GetExitDoor()!.open);
        game.GoOn();
        Assert.Equal("forest-02", game.Place);
    }
}
