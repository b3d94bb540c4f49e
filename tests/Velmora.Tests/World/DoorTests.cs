using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.Engine.Storage;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.World;

public sealed class DoorTests
{
    [Fact]
    public void A_door_is_heard_once_however_often_it_is_told_to_open()
    {
        using var game = new TestCampaign();
        var door = game.Stage.GetExitDoor()!;
        foreach (var opens in (bool[])[false, true, true, false, false])
            if (opens)
                door.Open(speed: 4, playParticle: true);
            else
                door.Close();

        Assert.Equal(["misc_door_forest_open", "misc_door_forest_close"], game.Sounds);
    }

    [Fact]
    public void A_rooms_way_on_shines_while_it_is_open()
    {
        using var game = new TestCampaign();
        game.GoOnTo("Room 1");
        var door = game.Room!.WayOn;
        Assert.False(door.light.Object.IsActive);
        game.WaitUntil(() => door.open);
        game.Wait(0.7);
        Assert.Equal(door.originalLightRange, door.light.Range, 0.01f);

        door.Close();
        game.Wait(0.4);
        Assert.Equal(0, door.light.Range, 0.01f);
    }

    [Fact]
    public void Who_runs_back_into_a_rooms_shut_door_sees_the_way_on()
    {
        using var game = new TestCampaign();
        game.GoOnTo("Room 1");
        var room = game.Room!;
        game.WaitUntil(() => room.WayOn.open && InputManager.Instance.detectionEnabled && !game.Hero.isMoving);
        Assert.False(room.WayOn.IsBeckoning);
        game.Press(room.doors.Find(door => door != room.WayOn)!.direction);
        game.WaitUntil(() => room.WayOn.IsBeckoning, atMost: 2);
    }

    /// <summary>The way on opens after the first visit to the town, and the door behind never again.</summary>
    [Theory]
    [InlineData(Door.StageOrder.Next)]
    [InlineData(Door.StageOrder.Previous)]
    public void The_shut_door_that_is_tapped_answers_itself(Door.StageOrder which)
    {
        using var game = new TestCampaign();
        while (game.Room is null || game.Save.ProgressToTown < 0)
            game.GoOn();
        game.WaitUntil(() => InputManager.Instance.detectionEnabled && !game.Hero.isMoving);
        game.Wait(1);
        Assert.False(game.Room.WayOn.open);
        var door = game.Room.doors.Find(door => door.stageOrder == which)!;
        game.Game.Tap(door.Object.Position + System.Numerics.Vector2.UnitY / 2);
        var balloon = game.Game.Root.Child("Spoken Text")!;
        game.WaitUntil(() => balloon.IsActive);
        Assert.Same(
            door,
            game.Room.doors.MinBy(it => System.Numerics.Vector2.Distance(it.Object.Position, balloon.Position))
        );
    }

    /// <summary>
    /// One kind of task is enough: a hero who rings all bells or fills all pressure floors may leave enemies alive.
    /// </summary>
    [Theory]
    [InlineData("bbox.h", "b  BUD-ButtonUnlockDoor", new[] { 3 })]
    [InlineData(".oxxXh", "X  SP1-Stone + PZF-PressureFloor", new[] { 4, 5 })]
    [InlineData("....hh", "", new[] { 6, 7 })]
    public void Who_runs_into_a_shut_door_sees_what_it_waits_for(string things, string legend, int[] pointedAt)
    {
        using var game = new TestGame(
            $"out  Down\n[legend]\nh  E-ToyHopper\n{legend}\n[plan]\n#########\n#@{things}#\n#O#######\n#:#######"
        );
        if (things[0] == 'b')
        {
            game.Hold(Key.Right, 0.05);
            game.Wait(0.5);
            game.Hold(Key.Left, 0.05);
            game.Wait(0.5);
        }
        Assert.Empty(Arrows());
        game.Hold(Key.Down, 0.05);
        game.Wait(0.1);
        Assert.Equal(pointedAt, Arrows());

        int[] Arrows() =>
            [
                .. from sprite in game.Stage.Object.FindAllBelow<Sprite>()
                where sprite.Object is { IsActive: true, Name: "Arrow" or "Mark" }
                select (int)sprite.Object.Position.X,
            ];
    }

    [Fact]
    public void Who_comes_up_to_a_shut_door_is_told_as_soon_as_he_has_time_to_look()
    {
        using var game = new TestGame(
            """
            out  Left
            [legend]
            h  E-ToyHopper
            [plan]
            ################
            :O......@.....h#
            #..h...........#
            ################
            """
        );
        game.Hold(Key.Left, 1);
        game.Wait(1);
        Assert.InRange(game.Hero.currentPosIndex.x, 2, 4);
        Assert.Empty(Marked());

        game.Stage.enemies.Find(enemy => enemy.currentPosIndex.x == 3)!.Die();
        game.Wait(0.1);
        Assert.Equal([14], Marked());
        game.Wait(10);
        Assert.Equal([14], Marked());

        IEnumerable<int> Marked() =>
            from enemy in game.Stage.enemies
            where !enemy.dead && enemy.Object.FindBelow<EnemyIndicator>() is not null
            select enemy.currentPosIndex.x;
    }

    [Fact]
    public void Who_runs_into_a_shut_door_again_sees_the_enemies_marked_for_as_long_as_the_first_time()
    {
        using var game = new TestGame(
            """
            out  Down
            [legend]
            m  E-Mole
            [plan]
            #########
            #@....m.#
            #O#######
            #:#######
            """
        );
        game.Hold(Key.Down, 0.05);
        game.Wait(3);
        game.Hold(Key.Down, 0.05);
        game.Wait(3);
        Assert.NotNull(game.Stage.enemies[0].Object.FindBelow<EnemyIndicator>());
    }

    /// <summary>
    /// Nobody had told new players that stones belong on plates. Later puzzles are there to be thought about.
    /// </summary>
    [Theory]
    [InlineData("forest-02", true)]
    [InlineData("forest-04", false)]
    public void Only_the_openings_puzzle_points_out_its_plates_to_whoever_stands_still(string stage, bool points)
    {
        using var game = new TestCampaign(stage: stage);
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        game.Wait(6);
        Assert.All(
            game.Stage.puzzleFloors,
            plate =>
                Assert.Equal(
                    points,
                    plate.Object.Children.Any(static child => child is { Name: "Arrow", IsActive: true })
                )
        );
    }

    [Fact]
    public void What_lies_out_of_view_is_pointed_at_until_he_comes_there()
    {
        using var game = new TestGame(
            $"""
            out  Up
            [legend]
            b  BUD-ButtonUnlockDoor
            [plan]
            #:#
            #O#
            #@#
            {string.Join("\n", Enumerable.Repeat("#.#", 25))}
            #b#
            ###
            """
        );
        game.Hold(Key.Up, 0.05);
        game.Wait(0.1);
        Assert.NotNull(game.Hero.Object.FindBelow<WayArrow>());
        CameraController.Instance.Object.Position = game.Stage.buttonsUnlockDoor[0].Object.Position;
        game.Step();
        Assert.Null(game.Hero.Object.FindBelow<WayArrow>());
    }

    [Fact]
    public void The_towns_gate_opens_for_whoever_comes_near_and_shuts_behind_him()
    {
        using var game = new TestGame("[legend]\ng  DT-TownGate\n[plan]\n############\n#@.....g...#\n############");
        var gate = game.Stage.Object.FindBelow<DoorTown>()!;
        foreach (var (key, isOpen) in (ReadOnlySpan<(Key, bool)>)[(Key.Right, true), (Key.Left, false)])
        {
            Assert.NotEqual(isOpen, gate.currentState);
            game.Hold(key, 1.5);
            game.Wait(1);
            Assert.Equal((isOpen, isOpen ? "Open" : "Close"), (gate.currentState, gate.animator.State));
        }
    }

    [Fact]
    public void Whoever_asks_for_the_options_in_a_door_arrives_all_the_same()
    {
        using var game = new TestCampaign();
        foreach (var (stage, moment) in (ReadOnlySpan<(string, double)>)[("forest-02", 0.05), ("forest-04", 0.2)])
        {
            game.GoOnTo(stage);
            game.Win();
            Go(game.Stage.GetExitDoor()!, moment, () => game.Game.Input.PostKey(Key.Escape, isDown: true));
            game.Game.Input.PostKey(Key.Escape, isDown: false);
            game.WaitUntil(() => game.Room!.WayOn.open);
            Go(game.Room!.WayOn, moment, ScreenIngame.Instance.ButtonOptions);
        }

        void Go(Door door, double moment, Action ask)
        {
            game.StandBefore(door);
            game.Press(door.direction);
            game.WaitUntil(() => game.Places.IsOnTheWay);
            game.Release(door.direction);
            game.Wait(moment);
            ask();
            game.WaitUntil(() => !game.Places.IsOnTheWay);
        }
    }

    /// <summary>A key that is only still held counts after a moment.</summary>
    [Theory]
    [InlineData("passes", false)]
    [InlineData("passes where it invites him", true)]
    [InlineData("holds on", true)]
    [InlineData("presses anew", true)]
    [InlineData("taps it", true)]
    public void A_temples_portal_leads_home_only_whom_it_should(string deed, bool leads)
    {
        var stored = new Preferences();
        stored.Set("CurrentWorld", 2);
        stored.Set("CurrentStage", 2);
        stored.Set("VisitedTown", 1);
        using var game = new TestCampaign(stored);
        game.Game.Outside.Screen.Resize(1280, 720);
        game.GoOn();
        game.Wait(1);
        var (room, portal) = (game.Room!, game.Room!.townPortal!.currentPosIndex);
        game.StandOn(portal + Direction.Left + Direction.Left + Direction.Left);
        if (deed == "passes where it invites him")
            room.townPortal!.arrowTutorial.Show();
        if (deed == "taps it")
            game.Game.Tap(room.Object.Position + portal.Centre + Landscape.Lift);
        else
        {
            game.Press(Direction.Right);
            game.WaitUntil(() => game.Hero.currentPosIndex == portal + Direction.Left);
            game.Wait(deed == "holds on" ? 1 : 0.5);
            game.Release(Direction.Right);
            if (deed == "presses anew")
            {
                game.Press(Direction.Right);
                game.Wait(0.1);
                game.Release(Direction.Right);
            }
        }
        game.Wait(3);
        Assert.Equal(leads, game.Places.currentLocation != room);
    }
}
