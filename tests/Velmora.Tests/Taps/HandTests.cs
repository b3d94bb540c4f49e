using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Props;
using Velmora.Tests.TownLife;
using Velmora.Tests.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Taps;

/// <summary>
/// Tests a finger or mouse button that stays down: the hero follows the pointer, or pushes a stone. Stones can be
/// tapped, too.
/// </summary>
public sealed class HandTests : InTown
{
    /// <summary>
    /// A second tap may come before the hero has arrived. If he comes from round a corner, the first tap only shows
    /// where another one would push the stone.
    /// </summary>
    [Fact]
    public void A_stone_is_pushed_only_from_the_side_that_the_player_chose()
    {
        using var game = new TestGame(
            """
            [legend]
            o  SP1-Stone
            [plan]
            ########
            #......#
            #......#
            #......#
            #@..o..#
            #......#
            ########
            """
        );
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        game.Wait(1);
        game.Tap(new(4, 5));
        game.Wait(0.3);
        game.Tap(new(4, 4));
        game.Wait(3);
        Assert.Equal(new(4, 3), stone.currentPosIndex);

        game.Tap(new(1, 5));
        game.Wait(3);
        game.Tap(new(4, 3));
        game.Wait(2);
        Assert.Equal((new(4, 3), true), (stone.currentPosIndex, GameManager.Instance.arrowAngle.Object.IsActive));
        game.Tap(new(4, 3));
        game.Wait(1);
        Assert.NotEqual(new(4, 3), stone.currentPosIndex);
    }

    /// <summary>Many players tap again before the hero has arrived.</summary>
    [Theory]
    [InlineData(Direction.Up)]
    [InlineData(Direction.Down)]
    [InlineData(Direction.Left)]
    [InlineData(Direction.Right)]
    public void However_often_a_stone_is_tapped_on_the_way_it_is_pushed_from_there(Direction way)
    {
        for (var pause = 0.1; pause < 0.8; pause += 0.1)
        {
            using var game = new TestGame(
                "[legend]\no  SP1-Stone\n[plan]\n#######\n#.....#\n#.....#\n#..o..#\n#.....#\n#.....#\n#@....#\n#######"
            );
            var stone = game.Stage.Object.FindBelow<Stone>()!;
            var cell = stone.currentPosIndex;
            game.Wait(0.5);
            game.Tap(cell - way);
            for (var taps = 0; taps < 3 && stone.currentPosIndex == cell; taps++)
            {
                game.Wait(pause);
                game.TapOn(stone);
            }
            game.Wait(3);
            Assert.Contains(stone.currentPosIndex, (Extensions.Vector2Int[])[cell + way, cell + way + way]);
        }
    }

    /// <summary>
    /// The hero follows the pointer as long as the mouse button is down, and stops when it is released.
    /// </summary>
    [Fact]
    public void He_follows_the_pointer()
    {
        using var game = new TestGame("########\n#@.....#\n#......#\n########");
        game.Wait(1);
        game.Point(new(4, 1), TouchPhase.Began);
        game.Wait(2);
        Assert.Equal(new(4, 1), game.Hero.currentPosIndex);
        game.Point(new(4, 2), TouchPhase.Held);
        game.Wait(1);
        Assert.Equal(new(4, 2), game.Hero.currentPosIndex);
        game.Point(new(1, 2), TouchPhase.Held);
        game.Wait(0.2);
        game.Point(new(1, 2), TouchPhase.Ended);
        game.Wait(1);
        Assert.InRange(game.Hero.currentPosIndex.x, 2, 3);
    }

    /// <summary>
    /// The hero comes from aside, so he only goes up to the stone, and shows where he would push it. A tap on the
    /// ground behind it leads round it: a stone that was pushed by mistake can't be pulled back.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_a_second_tap_on_the_stone_pushes_it(bool isBehind)
    {
        using var game = new TestGame(
            "[legend]\no  SP1-Stone\n[plan]\n#######\n#.....#\n#.....#\n#..o..#\n#.....#\n#@....#\n#######"
        );
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        var cell = stone.currentPosIndex;
        game.Wait(1);
        game.Tap(cell);
        game.Wait(2);
        Assert.Equal(cell, stone.currentPosIndex);
        var way = game.Hero.currentPosIndex.DirectionTo(cell);
        game.Tap(isBehind ? cell + way : cell);
        game.Wait(2);
        Assert.Equal(isBehind ? cell : cell + way, stone.currentPosIndex);
        Assert.Equal(isBehind, game.Hero.currentPosIndex == cell + way);
    }

    [Fact]
    public void The_pointer_pushes_a_stone_before_him()
    {
        using var game = new TestGame("[legend]\no  SP1-Stone\n[plan]\n########\n#@.o...#\n#......#\n########");
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        game.Wait(1);
        game.Point(new(5, 1), TouchPhase.Began);
        game.Wait(5);
        Assert.Equal(new(5, 1), stone.currentPosIndex);
    }

    [Fact]
    public void The_pointer_leaves_a_stone_on_its_plate()
    {
        using var game = new TestGame("[legend]\no  SP1-Stone\n[plan]\n########\n#@ox...#\n#x.....#\n########");
        game.Wait(1);
        game.Point(new(5, 1), TouchPhase.Began);
        game.Wait(5);
        Assert.Equal(1, game.Stage.qtyPuzzleFloorsEnabled);
    }

    /// <summary>The hero pushes on as long as the finger or the mouse button stays down.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(InputState.MouseFinger)]
    public void Who_keeps_his_finger_on_a_stone_pushes_on(int finger)
    {
        using var game = new TestGame(
            "[legend]\no  SP1-Stone\n[plan]\n############\n#@o........#\n#..........#\n############"
        );
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        var cell = stone.currentPosIndex;
        game.Wait(1);
        game.Point(cell, TouchPhase.Began, finger);
        game.Wait(2.2);
        game.Point(cell, TouchPhase.Ended, finger);
        game.Wait(1);
        var pushed = stone.currentPosIndex.x;
        Assert.InRange(pushed, 4, 9);
        game.Wait(1);
        Assert.Equal(pushed, stone.currentPosIndex.x);
    }

    /// <summary>
    /// He is led straight to it, or from round a corner; let go on the way, he leaves it where it is.
    /// </summary>
    [Theory]
    [InlineData("#@.....o.......#\n#..............#", 1)]
    [InlineData("#@.....o.......#\n#..............#", InputState.MouseFinger)]
    [InlineData("#......#\n#......#\n#......#\n#......#\n#.....o#\n#@.....#", 1)]
    [InlineData("#......#\n#......#\n#......#\n#......#\n#.....o#\n#@.....#", InputState.MouseFinger)]
    public void Who_keeps_his_finger_on_a_stone_further_away_pushes_it_when_he_is_there(string rows, int finger)
    {
        var wall = new string('#', rows.IndexOf('\n'));
        foreach (var isPatient in (bool[])[true, false])
        {
            using var game = new TestGame($"[legend]\no  SP1-Stone\n[plan]\n{wall}\n{rows}\n{wall}");
            game.Stage.Game.Outside.Screen.Resize(1280, 720);
            var stone = game.Stage.Object.FindBelow<Stone>()!;
            var cell = stone.currentPosIndex;
            game.Wait(1);
            game.Point(cell, TouchPhase.Began, finger);
            game.Wait(isPatient ? 5 : 1.1);
            game.Point(cell, TouchPhase.Ended, finger);
            game.Wait(2);
            var pushed = Vector2.Distance(stone.currentPosIndex.Centre, cell.Centre);
            Assert.True(isPatient ? pushed >= 3 : pushed == 0, $"It was pushed by {pushed} cells.");
        }
    }

    /// <summary>Whenever the key goes up, the stone comes to rest in the cell into which it slides.</summary>
    [Fact]
    public void A_push_ends_with_the_key()
    {
        for (var seconds = 1.2; seconds < 2; seconds += 0.05)
        {
            using var game = new TestGame(
                "[legend]\no  SP1-Stone\n[plan]\n################\n#@o............#\n################"
            );
            var stone = game.Stage.Object.FindBelow<Stone>()!;
            game.Wait(1);
            game.Press(Key.Right);
            game.Wait(seconds);
            var last = stone.currentPosIndex;
            game.Release(Key.Right);
            game.Wait(1);
            Assert.Equal((seconds, last), (seconds, stone.currentPosIndex));
        }
    }

    /// <summary>He sees it lie in the right cell, and lets go a moment later.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(InputState.MouseFinger)]
    public void A_hand_has_time_to_let_go_of_a_stone(int finger)
    {
        using var game = new TestGame("[legend]\no  SP1-Stone\n[plan]\n############\n#@o........#\n############");
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        var cell = stone.currentPosIndex;
        game.Wait(1);
        game.Point(cell, TouchPhase.Began, finger);
        game.WaitUntil(() => stone is { isMoving: false, currentPosIndex.x: 4 });
        game.Wait(0.25);
        game.Point(cell, TouchPhase.Ended, finger);
        game.Wait(1);
        Assert.Equal(new(4, 1), stone.currentPosIndex);
    }

    /// <summary>The stone stays there however long the pointer is held down.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(InputState.MouseFinger)]
    public void A_stone_that_is_pulled_along_comes_to_lie_where_the_pointer_stops(int finger)
    {
        using var game = new TestGame("[legend]\no  SP1-Stone\n[plan]\n############\n#@o........#\n############");
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        game.Wait(1);
        game.Point(stone.currentPosIndex, TouchPhase.Began, finger);
        game.Wait(0.5);
        game.Point(new(5, 1), TouchPhase.Held, finger);
        game.Wait(3);
        Assert.Equal((new(5, 1), new(4, 1)), (stone.currentPosIndex, game.Hero.currentPosIndex));
    }

    /// <summary>
    /// A stone that has gone too far can rarely be brought back. The player holds it from beside it or from further
    /// away.
    /// </summary>
    [Theory]
    [InlineData("#@o.x...#", 1)]
    [InlineData("#@..ox..#", 1)]
    [InlineData("#@o.x...#", InputState.MouseFinger)]
    [InlineData("#@..ox..#", InputState.MouseFinger)]
    public void A_held_stone_stays_on_its_plate_until_the_player_presses_anew(string row, int finger)
    {
        using var game = new TestGame($"[legend]\no  SP1-Stone\n[plan]\n#########\n{row}\n#x......#\n#########");
        game.Stage.Game.Outside.Screen.Resize(1280, 720);
        var stone = game.Stage.Object.FindBelow<Stone>()!;
        game.Wait(1);
        game.Point(stone.currentPosIndex, TouchPhase.Began, finger);
        game.Wait(6);
        var plate = stone.currentPosIndex;
        Assert.Equal(1, game.Stage.qtyPuzzleFloorsEnabled);
        game.Point(plate, TouchPhase.Ended, finger);
        game.Wait(1);
        Assert.Equal(plate, stone.currentPosIndex);
        game.Tap(plate);
        game.Wait(1);
        Assert.NotEqual(plate, stone.currentPosIndex);
    }

    /// <summary>
    /// The hero follows the mouse out of the stage. Wherever the button goes up, he doesn't stop in the gate.
    /// </summary>
    [Fact]
    public void Nobody_is_left_standing_in_a_gate()
    {
        for (var moment = 1f; moment < 1.6f; moment += 0.1f)
        {
            using var game = new TestCampaign(stage: "forest-02");
            game.Win();
            game.Wait(1);
            var gate = game.Stage.GetExitDoor()!;
            var cell = gate.currentPosIndex;
            for (var steps = 0; steps < 4; steps++)
                cell -= gate.direction;
            game.StandOn(cell);
            game.Wait(1.5);
            var place = game.Game.Canvas.ToPixels(game.Game.Canvas.FromWorld(gate.Object.Position + Landscape.Lift));
            game.Game.Input.PostTouch(InputState.MouseFinger, place, TouchPhase.Began);
            game.Wait(moment);
            game.Game.Input.PostTouch(InputState.MouseFinger, place, TouchPhase.Ended);
            game.Wait(4);
            Assert.NotEqual((moment, "forest-02"), (moment, game.Place));
        }
    }
}
