using Velmora.Core;
using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Progression;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>Tests what is kept, and where the hero begins, after a defeat, a new try or the next start.</summary>
public sealed class NewTryTests
{
    readonly Preferences stored = new();

    static void Kill(TestCampaign game)
    {
        game.KillHero();
    }

    [Fact]
    public void A_room_keeps_the_way_from_the_step_into_its_door_on()
    {
        using (var game = new TestCampaign(stored))
        {
            game.GoOnTo("forest-02");
            game.Places.EndStage(dontReceivePuzzleXp: false);
            game.StandBefore(game.Stage.GetExitDoor()!);
            using (var killedBefore = new TestCampaign(stored))
                Assert.Equal("forest-00", killedBefore.Place);

            game.Game.Enter();
            game.Press(Direction.Up);
            game.WaitUntil(() => game.Places.isOnCheckpoint);
            game.Wait(0.2);
        }

        using var next = new TestCampaign(stored);
        next.WaitUntil(() => next.Place == "Room 1");
        next.GoOn();
        Assert.Equal("forest-03", next.Place);
    }

    [Fact]
    public void A_room_opens_two_seconds_after_he_has_left_the_stage()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-02");
        game.Places.EndStage(dontReceivePuzzleXp: false);
        game.StandBefore(game.Stage.GetExitDoor()!);
        game.Press(Direction.Up);
        game.WaitUntil(() => !GameManager.Instance.isPlaying);
        game.Release(Direction.Up);

        game.Wait(1.95);
        Assert.False(game.Room!.WayOn.open);
        game.Wait(0.1);
        Assert.True(game.Room.WayOn.open);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_doesnt_revive_wakes_up_in_the_last_room_and_pays_with_energy(bool saysNo)
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-04");
        LevelingSystem.Instance.AddXp(5, isHard: false);
        Kill(game);
        game.Wait(2.3);
        Assert.Same(ScreenRevive.Instance, ScreenManager.Instance.currentScreen);
        if (saysNo)
            ScreenRevive.Instance.ButtonSkip();
        else
            game.Wait(7);
        game.WaitUntil(() => game.Place == "Room 1" && GameManager.Instance.isPlaying);

        Assert.Equal((2, false, 4), (game.Hero.HP, game.Hero.dead, game.Save.Energy));
        Assert.Equal(0, LevelingSystem.Instance.accumulatedXp);
        Assert.Equal(game.Room!.WayOn.currentPosIndex - game.Room.WayOn.direction, game.Hero.currentPosIndex);
        game.GoOn();
        Assert.Equal("forest-03", game.Place);
        Assert.False(game.Stage.completed);
    }

    [Fact]
    public void Who_can_pay_rises_where_he_fell_and_knows_that_he_pays_more_the_next_time()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-04");
        game.WaitUntil(() => game.Save.Wallet.Gems.Owed == 0);
        game.Save.Gems = 20;
        foreach (
            var (left, note) in (ReadOnlySpan<(int, string)>)[(17, "Next time here: 15"), (2, "Next time here: 40")]
        )
        {
            Kill(game);
            game.Wait(2.8);
            Assert.Equal(note, ScreenRevive.Instance.textPrice.Text);
            ScreenRevive.Instance.ButtonReviveWithDiamond();
            game.WaitUntil(() => !game.Hero.dead);
            Assert.Equal((left, 2, "forest-04"), (game.Save.Gems, game.Hero.HP, game.Place));
        }

        Kill(game);
        game.Wait(2.8);
        Assert.Equal("You need 38 more gems.", ScreenRevive.Instance.textPrice.Text);
        ScreenRevive.Instance.ButtonReviveWithDiamond();
        game.Wait(15);
        Assert.True(game.Hero.dead, "He can't pay, and time no longer presses him.");
        ScreenPopup.Instance.ButtonOk();
        ScreenRevive.Instance.ButtonSkip();
        game.WaitUntil(() => game.Place == "Room 1");
    }

    [Fact]
    public void Before_the_first_room_a_refused_revive_begins_the_stage_anew()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-02");
        var old = game.Stage;
        Kill(game);
        game.Wait(2.3);
        ScreenRevive.Instance.ButtonSkip();
        game.Wait(1.3);

        Assert.NotSame(old, game.Stage);
        Assert.Equal(("forest-02", 2, 5), (game.Place, game.Hero.HP, game.Save.Energy));
        Assert.Equal(1, game.Game.Mixer.Music.Volume.Value);
    }

    [Fact]
    public void The_second_stage_teaches_so_a_defeat_costs_nothing()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-01");
        var old = game.Stage;
        Kill(game);
        game.Wait(1.3);

        Assert.NotSame(old, game.Stage);
        Assert.Equal(("forest-01", 2, 5), (game.Place, game.Hero.HP, game.Save.Energy));
        Assert.True(GameManager.Instance.isPlaying);
        Assert.False(ScreenManager.Instance.IsScreenOpen<ScreenRevive>());
    }

    [Fact]
    public void A_stage_begun_anew_keeps_his_wounds_and_forgets_what_the_old_one_had_planned()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-04");
        game.Hero.HP = 1;
        game.Stage.qtyPuzzleFloors = 1;
        game.Stage.SetPuzzleFloor(press: true);
        Assert.True(game.Hero.invencible);

        game.Places.RestartStage();

        Assert.Equal(1, game.Hero.HP);
        Assert.False(game.Hero.invencible);
        Assert.False(game.Places.canRestart);
        var entrance = game.Stage.GetEntranceDoor()!;
        Assert.Equal(entrance.currentPosIndex - entrance.direction, game.Hero.currentPosIndex);
        Assert.True(game.Places.Grid.IsPlayer(game.Hero.currentPosIndex));
        game.Wait(1.9);
        Assert.False(game.Stage.completed);
        Assert.False(game.Places.canRestart);
        game.Wait(0.2);
        Assert.True(game.Places.canRestart);
    }

    [Theory]
    [InlineData(7, "Town", "Room 11")]
    [InlineData(11, "Town", "Room 4")]
    // This stage hasn't been drawn yet.
    [InlineData(18, "Town", "Room 1")]
    [InlineData(4, "Room 4", "forest-04")]
    [InlineData(1, "forest-00", "forest-01")]
    public void The_next_start_stands_before_the_stored_stage(int stage, string place, string next)
    {
        stored.Set("CurrentStage", stage);
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Place == place);
        game.GoOn();

        Assert.Equal(next, game.Place);
        Assert.Equal(stage, game.Save.currentStageId);
    }

    [Fact]
    public void A_developers_jump_out_of_a_room_ends_as_if_he_had_walked_in()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("Room 1");
        game.Places.LoadSpecificLevel(4);
        game.Wait(0.5);
        Assert.False(game.Hero.pointLight.Object.IsActive);

        game.GoOn();
        Assert.Equal("Room 4", game.Place);
    }
}
