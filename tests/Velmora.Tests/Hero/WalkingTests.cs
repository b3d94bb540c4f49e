using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tests.Hero;

public class WalkingTests
{
    const string Meadow = """
        ###############
        #@............#
        #.............#
        #.............#
        ###############
        """;

    const string Yard = """
        [legend]
        o  SP1-Stone
        [plan]
        #############
        #...........#
        #...........#
        #....#......#
        #.....o.....#
        #....o@..#..#
        #...#.......#
        #......o....#
        #...........#
        #...........#
        #############
        """;

    [Fact]
    public void The_shortest_tap_is_one_step()
    {
        using var game = new TestGame(Meadow);
        game.Hold(Key.Right, 1 / 60.0);
        game.Wait(1);
        Assert.Equal(new(2, 1), game.Hero.currentPosIndex);
    }

    [Fact]
    public void Ten_cells_take_2_9_seconds()
    {
        using var game = new TestGame(Meadow);
        game.Press(Key.Right);
        game.Wait(2.9);
        Assert.Equal(new(11, 1), game.Hero.currentPosIndex);
        Assert.Equal(11.5f, game.Hero.PositionTransform.X, 0.01f);
        game.Step();
        Assert.False(game.Hero.isMoving);
    }

    /// <summary>
    /// The third step begins 0.6 s after the first. Nobody has seen that when the key goes up just then, so the step is
    /// taken back.
    /// </summary>
    [Theory]
    [InlineData(0.29, 1)]
    [InlineData(0.59, 2)]
    [InlineData(0.65, 2)]
    [InlineData(0.7, 3)]
    public void He_stops_where_the_player_lets_go(double seconds, int cells)
    {
        using var game = new TestGame("########\n#@.....#\n########");
        game.Hold(Key.Right, seconds);
        game.Wait(1);
        Assert.Equal(
            (new(1 + cells, 1), game.Hero.currentPosIndex.Centre),
            (game.Hero.currentPosIndex, game.Hero.PositionTransform)
        );
    }

    /// <summary>
    /// The hero walks past a gap, which he reaches after 1.1 s. A turn may come up to a cell too early or too late,
    /// whether the first key is still down or not. Whoever has walked further has to come back himself.
    /// </summary>
    [Fact]
    public void A_turn_finds_the_gap_that_he_would_just_miss()
    {
        foreach (var isRolling in new[] { true, false })
        foreach (var seconds in new[] { 0.7, 0.8, 0.9, 1, 1.1, 1.2, 1.3, 1.4, 1.7 })
        {
            using var game = new TestGame("#########\n#@......#\n#####.###\n#####.###\n#########");
            game.Press(Key.Right);
            game.Wait(seconds);
            if (!isRolling)
                game.Release(Key.Right);
            game.Step(3);
            game.Hold(Key.Down, 0.1);
            game.Release(Key.Right);
            game.Wait(1);
            Assert.Equal(
                (isRolling, seconds, seconds < 1.7 ? 2 : 1),
                (isRolling, seconds, game.Hero.currentPosIndex.y)
            );
        }
    }

    /// <summary>The hero walks from 1,1 to the right, and the next key comes after this many seconds.</summary>
    [Theory]
    [InlineData(0.03, Key.Down, "2,2")]
    [InlineData(0.15, Key.Down, "2,2")]
    [InlineData(0.03, Key.Left, "1,1")]
    [InlineData(0.15, Key.Left, "1,1")]
    // The hero doesn't turn against a wall, so his step goes on.
    [InlineData(0.03, Key.Up, "2,1")]
    [InlineData(0.15, Key.Up, "2,1")]
    public void A_turn_in_mid_step(double seconds, Key next, string cell)
    {
        using var game = new TestGame(Meadow);
        game.Hold(Key.Right, seconds);
        game.Hold(next, 0.02);
        game.Wait(1);
        Assert.Equal(cell, $"{game.Hero.currentPosIndex.x},{game.Hero.currentPosIndex.y}");
        Assert.Equal(game.Hero.currentPosIndex.Centre, game.Hero.PositionTransform);
    }

    [Fact]
    public void Each_quick_tap_is_a_step()
    {
        foreach (var between in (double[])[0.12, 0.16, 0.18, 0.2, 0.22, 0.28, 0.35])
        {
            using var game = new TestGame(Meadow);
            for (var tap = 0; tap < 3; tap++)
            {
                game.Hold(Key.Right, 0.05);
                game.Wait(between - 0.05);
            }
            game.Wait(1);
            Assert.Equal((between, 4), (between, game.Hero.currentPosIndex.x));
        }
    }

    /// <summary>The hero is walking on by a held key when the tap comes, and the next key follows at once.</summary>
    [Fact]
    public void A_tap_between_two_held_keys_is_a_step()
    {
        for (var seconds = 0.3; seconds < 0.7; seconds += 0.03)
        {
            using var game = new TestGame("##########\n#........#\n#........#\n#.......@#\n##########");
            game.Hold(Key.Left, seconds);
            game.Hold(Key.Up, 0.05);
            game.Hold(Key.Right, 0.2);
            game.Wait(1);
            Assert.Equal((seconds, 2), (seconds, game.Hero.currentPosIndex.y));
        }
    }

    /// <summary>
    /// Quick presses, even round corners, behind stones and from key to key, must lead to the same cell as slow ones.
    /// </summary>
    [Fact]
    public void Quick_presses_lead_where_slow_ones_do()
    {
        var lost = new List<string>();
        for (var seed = 0; seed < 300; seed++)
        {
            var chance = new Random(seed);
            var presses = new List<(int Step, Key Key, bool IsDown)>();
            for (int i = chance.Next(2, 6), step = 0; i > 0; i--)
            {
                var key = Enum.Parse<Key>($"{(Direction)chance.Next(4)}");
                // Each key belongs to one finger, so it goes up before it comes down again.
                step = Math.Max(step, presses.FindLast(press => press.Key == key).Step + 2);
                presses.AddRange([(step, key, true), (step + chance.Next(4, 24), key, false)]);
                step += chance.Next(6, 42);
            }
            var quick = Play(presses);
            var slow = Play(
                presses.Select((press, i) => (i / 2 * 72 + (press.IsDown ? 0 : 6), press.Key, press.IsDown))
            );
            if (quick != slow)
                lost.Add($"{seed}: {string.Join(", ", presses)}\n{quick}\nnot\n{slow}");
        }
        Assert.True(lost.Count == 0, $"{lost.Count} of 300\n{string.Join('\n', lost.Take(6))}");

        static string Play(IEnumerable<(int Step, Key Key, bool IsDown)> presses)
        {
            using var game = new TestGame(Yard);
            var news = presses.ToLookup(press => press.Step);
            for (var step = 0; step < 480; step++)
            {
                foreach (var (_, key, isDown) in news[step])
                    Game.Current.Input.PostKey(key, isDown);
                game.Step();
            }
            var stones = game.Stage.Object.FindAllBelow<Stone>().Select(stone => stone.currentPosIndex);
            return $"{game.Hero.currentPosIndex} {string.Join(' ', stones)}";
        }
    }

    /// <summary>The hero's last push is over, though the stone hasn't moved.</summary>
    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 0.1)]
    public void Whoever_has_pushed_a_stone_until_it_stops_is_heard_again(int presses, double seconds)
    {
        using var game = new TestGame("[legend]\no  SP1-Stone\n[plan]\n######\n#....#\n#@o.##\n######");
        for (; presses > 0; presses--)
        {
            game.Hold(Key.Right, seconds);
            game.Wait(0.15);
        }
        game.Hold(Key.Up, 0.05);
        game.Wait(0.5);
        Assert.Equal(new(2, 1), game.Hero.currentPosIndex);
    }

    [Fact]
    public void Who_turns_back_after_trying_a_wall_comes_back_to_where_he_was()
    {
        using var game = new TestGame(Meadow);
        game.Hold(Key.Right, 0.05);
        game.Hold(Key.Up, 0.05);
        game.Hold(Key.Left, 0.02);
        game.Wait(1);
        Assert.Equal(new(1, 1), game.Hero.currentPosIndex);
    }

    [Fact]
    public void Each_step_and_each_bump_sounds()
    {
        using var game = new TestGame(Meadow);
        var heard = new List<string>();
        Game.Current.Mixer.Asked += heard.Add;
        game.Hold(Key.Right, 0.1);
        game.Wait(0.5);
        Assert.Equal(["player_step_jump", "player_step"], heard);
        game.Hold(Key.Up, 1);
        Assert.Single(heard, "player_hitWall");
    }

    [Fact]
    public void A_wall_gives_off_dust_when_he_runs_into_it()
    {
        using var game = new TestGame(Meadow);
        game.Hold(Key.Left, 0.1);
        Assert.True(FliesAnything());
        game.Wait(1);
        Assert.False(FliesAnything());

        bool FliesAnything() => game.Hero.Game.Root.FindAllBelow<Particles>().Exists(dust => dust.AreSeen);
    }

    [Fact]
    public void Who_is_placed_in_mid_step_can_go_the_same_way_again()
    {
        using var game = new TestGame(Meadow);
        game.Press(Key.Right);
        game.Wait(0.1);
        game.Release(Key.Right);
        LocationManager.Instance.Grid.RemoveObjectFromPosition(game.Hero.currentPosIndex, TileCodes.PLAYER);
        game.Hero.SetPosition(new(5.5f, -1.5f), new(5, 2));
        Assert.False(game.Hero.isMoving);

        game.Hold(Key.Right, 0.02);
        game.Wait(0.5);
        Assert.Equal(new(6, 2), game.Hero.currentPosIndex);
    }

    /// <summary>The hero set out for a belt and was taken elsewhere. The belt must neither push nor hold him.</summary>
    [Fact]
    public void A_floor_that_he_didnt_reach_leaves_him_alone()
    {
        using var game = new TestGame(
            """
            [legend]
            1  FTR-DirectionalFloor
            [plan]
            ###########
            #@1.......#
            ###########
            """
        );
        game.Hold(Key.Right, 0.05);
        game.Hero.SetPosition(new(7.5f, -0.5f), new(7, 1));
        game.Hold(Key.Right, 0.05);
        game.Wait(1);

        Assert.Equal((8, true), (game.Hero.currentPosIndex.x, game.Hero.canMove));
    }
}
