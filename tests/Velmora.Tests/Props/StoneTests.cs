using Velmora.Engine;
using Velmora.World;

namespace Velmora.Tests.Props;

public class StoneTests
{
    const string Legend = """
        [legend]
        e  E-RedSlime hp=2 path=N
        z  SP2-SlidingStonePuzzle
        >  FTR-DirectionalFloor face=Right
        ^  FTR-DirectionalFloor face=Up
        [plan]
        """;

    /// <summary>The row after one step to the right: P is the hero, 1 a stone, 2 a sliding stone.</summary>
    [Theory]
    // A pushed stone moves to a free cell and breaks pots, but doesn't move against an enemy.
    [InlineData("#@o..#", ".P1.")]
    [InlineData("#@o#", "P1")]
    [InlineData("#@ou.#", ".P1.")]
    [InlineData("#@oe.#", "P1E.")]
    [InlineData("#@oo.#", "P11.")]
    // A belt takes the stone on, even over an enemy.
    [InlineData("#@o>..#", ".P.1.")]
    [InlineData("#@o>e.#", ".P.1.")]
    // A sliding stone goes on through pots and enemies until something solid stops it.
    [InlineData("#@z.....#", "P.....2")]
    [InlineData("#@z.u.e.T#", "P.....2A")]
    [InlineData("#@z..o.#", "P..21.")]
    public void A_stone_goes_as_far_as_it_can(string plan, string after)
    {
        using var game = new TestGame($"{Legend}\n{plan}");
        game.Hold(Key.Right, 0.05);
        game.Wait(1.5);
        Assert.Equal(after, Row(0));
    }

    /// <summary>A stone in the shut gate could never be pushed out again.</summary>
    [Fact]
    public void A_shut_gate_stops_a_stone()
    {
        using var game = new TestGame(
            """
            out  Right
            [legend]
            e  E-RedSlime hp=2 path=N
            [plan]
            #########
            #@o..O:::
            #e......#
            #########
            """
        );
        game.Hold(Key.Right, 3);
        Assert.Equal(
            (TileCodes.PUSHABLE_STONE_PUZZLE, false),
            (game.Stage.Grid.GetAboveFloorId(new(4, 1)), game.Stage.GetExitDoor()!.open)
        );
    }

    /// <summary>A sliding stone can't be pushed back out of a doorway, so it would bar the way out.</summary>
    [Theory]
    [InlineData("#", "@", ".", "z")]
    [InlineData("@", "z", ".", ".")]
    public void No_sliding_stone_comes_to_lie_in_an_open_door(params string[] way)
    {
        using var game = new TestGame($"out  Down\n{Legend}\n#{string.Join("#\n#", way)}#\n#O#\n#:#");
        game.Stage.OpenExitDoor();
        game.Wait(1);
        game.Hold(Key.Down, 1.2);
        game.Wait(1.5);
        Assert.Equal("2", Row(3));
    }

    /// <summary>A finger taps faster than a stone moves. A held key pushes on, and stops when it is released.</summary>
    [Theory]
    [InlineData(3, 0.08, "...P1.....")]
    [InlineData(2, 0.05, "..P1......")]
    [InlineData(1, 0.75, "...P1.....")]
    public void Each_tap_pushes_a_stone_once(int taps, double heldSeconds, string after)
    {
        using var game = new TestGame("#@o........#");
        for (var i = 0; i < taps; i++)
        {
            game.Hold(Key.Right, heldSeconds);
            game.Wait(0.08);
        }
        game.Wait(1);
        Assert.Equal(after, Row(0));
    }

    /// <summary>
    /// A player who holds the key too long doesn't lose what he has solved. A new press pushes the stone on.
    /// </summary>
    [Fact]
    public void A_stone_stays_on_its_plate_until_the_player_presses_anew()
    {
        using var game = new TestGame($"{Legend}\n########\n#@o.x..#\n#.x....#\n########");
        game.Hold(Key.Right, 4);
        game.Wait(1);
        Assert.StartsWith("..P1.", Row(1));
        game.Hold(Key.Right, 4);
        game.Wait(1);
        Assert.StartsWith("....P1", Row(1));
    }

    /// <summary>
    /// A stone that leaves its pressure floor no longer counts. A sliding stone counts where it stops.
    /// </summary>
    [Fact]
    public void The_last_stone_in_place_opens_the_way_on()
    {
        using var game = new TestGame(
            $"""
            {Legend}
            #######
            #@ox.x#
            #.....O
            #..z..#
            #.....#
            #######
            """
        );
        var pressed = new List<int>();
        foreach (var key in (Key[])[Key.Right, Key.Right, Key.Right, Key.Down, Key.Down, Key.Down, Key.Left])
        {
            game.Hold(key, 0.05);
            game.Wait(0.35);
            pressed.Add(game.Stage.qtyPuzzleFloorsEnabled);
        }
        Assert.Equal([1, 0, 1, 1, 1, 1, 1], pressed);

        // The stone slides two cells up in 0.15 s each, and a wall stops it on the pressure floor.
        game.Press(Key.Up);
        game.Wait(0.32);
        Assert.Equal(("..2.1", 2), (Row(1), game.Stage.qtyPuzzleFloorsEnabled));
        game.Wait(0.68);
        Assert.Equal("..2.1", Row(1));
        game.Wait(0.04);
        Assert.Equal(".....", Row(1));
        game.Wait(0.44);
        Assert.False(game.Stage.GetExitDoor()!.open);
        game.Wait(0.04);
        Assert.True(game.Stage.GetExitDoor()!.open);
    }

    /// <summary>The old slide ends first, so the stone makes no double steps and presses no floor in passing.</summary>
    [Fact]
    public void A_sliding_stone_can_be_turned_on_its_way()
    {
        using var game = new TestGame(
            $"""
            {Legend}
            #######
            #@z.x.#
            #.....#
            #.....#
            #.....#
            #######
            """
        );
        var stone = game.Stage.slidingStonesPuzzle[0];
        stone.StartMoveToDirection(new(1, 0));
        game.Wait(0.2);
        stone.StartMoveToDirection(new(0, -1));
        game.Wait(0.2);
        Assert.Equal(
            ((4, 3), 0),
            ((stone.currentPosIndex.x, stone.currentPosIndex.y), game.Stage.qtyPuzzleFloorsEnabled)
        );
        game.Wait(1);
        Assert.Equal(stone.currentPosIndex.Centre, stone.Object.LocalPosition);
    }

    /// <summary>A stone that waits to sink can't be pushed in front of the exit.</summary>
    [Fact]
    public void On_the_last_plate_a_sliding_stone_stays_put()
    {
        using var game = new TestGame(
            $"""
            {Legend}
            ######
            #@zx.#
            ####.#
            ######
            """
        );
        var stone = game.Stage.slidingStonesPuzzle[0];
        stone.StartMoveToDirection(new(1, 0));
        game.Wait(0.1);
        // An obstacle stops the stone on the pressure floor for a moment.
        LocationManager.Instance.Grid.PutObjectOnPosition(new(4, 1), TileCodes.BLOCK, null);
        game.Wait(0.2);
        LocationManager.Instance.Grid.RemoveObjectFromPosition(new(4, 1), TileCodes.BLOCK);
        Assert.Equal(1, game.Stage.qtyPuzzleFloorsEnabled);
        Assert.False(stone.StartMoveToDirection(new(1, 0)));
    }

    /// <summary>A player who skips the stage must find its exit free.</summary>
    [Fact]
    public void A_skip_ends_a_slide()
    {
        using var game = new TestGame($"{Legend}\n#########\n#@z.....#\n#########");
        game.Hold(Key.Right, 0.05);
        game.Wait(0.1);
        LocationManager.Instance.SkipStage(dontReceivePuzzleXp: false);
        game.Wait(4);
        Assert.Equal("P......", Row(1));
    }

    static string Row(int row) =>
        string.Concat(
            Enumerable
                .Range(0, LocationManager.Instance.currentLocation!.Grid.Width)
                .Select(x => LocationManager.Instance.Grid.GetAboveFloorId(new(x, row)))
                .Where(id => id != "W")
                .Select(id =>
                    id is "F" ? '.'
                    : id[^1] is 'B' ? id[0]
                    : id[^1]
                )
        );
}
