using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Tests.TownLife;
using Velmora.Tests.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Taps;

/// <summary>
/// Tests ways over spikes and past shooters: the hero goes by himself as soon as it is safe, and gets there unhurt.
/// </summary>
public sealed class PerilousWayTests : InTown
{
    /// <summary>Enough to get across at the wrong moment, too.</summary>
    const int Hearts = 5;

    /// <summary>
    /// A tap from afar leads only up to the danger, where the hero asks. A tap from there leads over it at once: in
    /// time, and he comes there unhurt; at the wrong moment, and he is hit.
    /// </summary>
    [Theory]
    [InlineData("..", "..", "cc", "bb", "aa", "..", "..", "..", "..", "..")]
    [InlineData("..", "..", "aa", "bb", "cc", "..", "..", "..", "..", "..")]
    [InlineData("v#", "..", ".#", ".#", ".#", ".#", "..", "..", "..", "..")]
    public void The_moment_to_run_into_danger_is_the_players(params string[] rows)
    {
        List<bool> unhurt = [];
        for (var moment = 0f; moment < 3; moment += 0.2f)
        {
            var plan = string.Join('\n', rows.Select((row, i) => i == 9 ? "#.@#" : $"#{row}#"));
            using var game = new TestGame(
                $"[legend]\na  FT-FloorSpike delay=0\nb  FT-FloorSpike delay=0.3\nc  FT-FloorSpike delay=0.6\nv  T-TrapArrowShooter face=Down every=3\n[plan]\n####\n{plan}\n####"
            );
            game.Hero.MaxHP = Hearts;
            game.Hero.HP = Hearts;
            game.Stage.WakeEnemies();
            game.Tap(new(2, 2));
            game.Wait(3);
            Assert.Equal((Hearts, true), (game.Hero.HP, GameManager.Instance.arrowAngle.Object.IsActive));
            Assert.InRange(game.Hero.currentPosIndex.y, 6, 7);
            game.Wait(moment);
            game.Tap(new(2, 2));
            game.Wait(4);
            Assert.Equal((moment, 2), (moment, game.Hero.currentPosIndex.y));
            unhurt.Add(game.Hero.HP == Hearts);
        }
        Assert.Contains(true, unhurt);
        Assert.Contains(false, unhurt);
    }

    /// <summary>No moment is safe between these arrows, so the hero asks. Then he has to go when he is told.</summary>
    [Fact]
    public void Whoever_has_asked_goes_when_he_is_told()
    {
        using var game = new TestGame(
            "[legend]\n>  T-TrapArrowShooter face=Right every=0.1\n[plan]\n######\n##...#\n#>...#\n##...#\n##.@.#\n######"
        );
        game.Stage.WakeEnemies();
        game.Wait(2);
        game.Tap(new(3, 1));
        game.Wait(6.5);
        Assert.Equal(new(3, 3), game.Hero.currentPosIndex);
        game.Tap(new(3, 1));
        game.Wait(3);
        Assert.InRange(game.Hero.currentPosIndex.y, 0, 2);
    }

    /// <summary>The hero already stands before the spikes, and no player wants him to stay on them.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void Whoever_taps_the_spikes_before_him_is_led_over_them(int rows)
    {
        var spikes = string.Join('\n', Enumerable.Repeat("#aaaaa#", rows));
        using var game = new TestGame(
            $"[legend]\na  FT-FloorSpike\n[plan]\n#######\n#.....#\n#.....#\n{spikes}\n#..@..#\n#.....#\n#######"
        );
        game.Stage.WakeEnemies();
        game.Wait(1);
        for (var taps = 0; taps < 8 && game.Hero.currentPosIndex.y > 2 + rows; taps++)
        {
            game.Tap(new(3, 2 + rows));
            game.Wait(0.6);
        }
        game.Wait(1);
        Assert.Equal(new(3, 2), game.Hero.currentPosIndex);
    }

    /// <summary>Between the spikes the hero would have to choose between an arrow and the spikes.</summary>
    [Fact]
    public void Nobody_is_sent_to_stay_between_spikes_where_somebody_shoots()
    {
        for (var moment = 0f; moment < 4; moment += 0.4f)
        {
            using var game = new TestGame(
                """
                [legend]
                a  FT-FloorSpike
                >  T-TrapArrowShooter face=Right every=2
                b  E-BlueSlime path=N
                [plan]
                ########
                #b.....#
                #......#
                #aaaaaa#
                #>.....#
                #aaaaaa#
                #...@..#
                ########
                """
            );
            game.Wake();
            game.Wait(1 + moment);
            for (var taps = 0; taps < 12 && game.Hero.currentPosIndex.y == 6; taps++)
            {
                game.Tap(new(4, 4));
                game.Wait(0.6);
            }
            game.Wait(1);
            Assert.Equal((moment, new(4, 2)), (moment, game.Hero.currentPosIndex));
        }
    }

    /// <summary>After a hit the hero catches his breath, also on spikes that are underground just then.</summary>
    const int MostSteps = 150;

    /// <summary>
    /// The mouse button may be released while the hero is on his way, hasty taps may follow, or the tap may mean a
    /// thing behind the spikes.
    /// </summary>
    [Theory]
    [InlineData(1.3, 2, false)]
    [InlineData(0.6, 2, false)]
    [InlineData(0.1, 2, true)]
    [InlineData(0.1, 1, false)]
    public void Nobody_stops_on_spikes(double click, int to, bool isHasty)
    {
        for (var moment = 0f; moment < 4; moment += 0.1f)
        {
            using var game = new TestGame(
                "[legend]\nT  B-StrawTarget\na  FT-FloorSpike\nb  FT-FloorSpike delay=0.3\n[plan]\n####\n#TT#\n#..#\n#aa#\n#bb#\n#@.#\n####"
            );
            game.Hero.MaxHP = Hearts;
            game.Hero.HP = Hearts;
            game.Stage.WakeEnemies();
            game.Wait(1 + moment);
            Click(new(1, to), click);
            for (var (steps, still) = (0, 0); steps < 600; steps++)
            {
                game.Step();
                still = game.Hero.isMoving || game.Hero.currentPosIndex.y is not (3 or 4) ? 0 : still + 1;
                Assert.True(still < MostSteps, $"He stopped on spikes after {moment:0.0} s.");
                if (isHasty && steps % 60 == 0)
                    game.Point(new(2, to), steps % 120 == 0 ? TouchPhase.Began : TouchPhase.Ended);
            }
            Assert.Contains(game.Hero.currentPosIndex.y, (int[])[2, 5]);

            void Click(Extensions.Vector2Int cell, double seconds)
            {
                game.Point(cell, TouchPhase.Began);
                game.Wait(seconds);
                game.Point(cell, TouchPhase.Ended);
                game.Step();
            }
        }
    }

    /// <summary>
    /// At whatever moment the hero is sent, he neither runs to and fro before the arrows nor into them.
    /// </summary>
    [Fact]
    public void Taps_lead_through_a_row_of_arrows()
    {
        for (var moment = 0; moment < 16; moment++)
        {
            using var game = new TestGame(
                """
                [legend]
                >  T-TrapArrowShooter face=Right every=2
                b  E-BlueSlime
                [plan]
                #############
                #..........b#
                #...........#
                #>..........#
                #...........#
                #...@.......#
                #############
                """
            );
            game.Stage.Game.Outside.Screen.Resize(1280, 720);
            game.Wake();
            game.Wait(2 + moment * 0.15);
            var column = game.Hero.currentPosIndex.x;
            game.TapAt(game.Hero.Object.Position + Landscape.Lift + new Vector2(0, 4));
            for (var steps = 0; steps < 480 && game.Hero.currentPosIndex.y > 1; steps++)
            {
                game.Step();
                Assert.Equal(column, game.Hero.currentPosIndex.x);
            }
            Assert.Equal(1, game.Hero.currentPosIndex.y);
            Assert.True(game.Hero.IsHpFull);
        }
    }

    /// <summary>Of two equally long ways the hero takes the one in cover.</summary>
    [Fact]
    public void A_tap_leads_into_a_line_of_fire_as_late_as_can_be()
    {
        using var game = new TestGame(
            """
            [legend]
            s  E-SeedShooter hp=2 face=Down
            [plan]
            ###########
            #s........#
            #.........#
            #.........#
            #.........#
            #.......@.#
            ###########
            """
        );
        var flower = game.Wake();
        game.TapOn(flower);
        for (var steps = 0; steps < 600 && game.Hero.currentPosIndex.x > 1 && game.Hero.currentPosIndex.y > 1; steps++)
            game.Step();
        Assert.True(game.Hero.currentPosIndex.IsBeside(flower.currentPosIndex));
    }

    /// <summary>A way beside the line that a flower marks is better, though it is two cells longer.</summary>
    [Theory]
    [InlineData(3, 3)]
    [InlineData(2, 3)]
    [InlineData(3, 4)]
    public void Nobody_is_led_along_a_line_of_fire(int from, int to)
    {
        var start = "#.....#".Remove(from, 1).Insert(from, "@");
        for (var moment = 0f; moment < 4.4f; moment += 0.4f)
        {
            using var game = new TestGame(
                $"""
                [legend]
                s  E-SeedShooter face=Down
                [plan]
                #######
                #..s..#
                #.....#
                #.....#
                #.....#
                #.....#
                #.....#
                #.....#
                #.....#
                {start}
                #######
                """
            );
            game.Wake();
            game.Wait(moment);
            var goal = new Extensions.Vector2Int(to, 2);
            game.Tap(goal);
            HashSet<int> aimedAt = [];
            game.WaitUntil(
                () => game.Hero.currentPosIndex == goal,
                meanwhile: () => aimedAt.Add(game.Hero.currentPosIndex is { x: 3, y: var row } ? row : 0)
            );
            Assert.True(aimedAt.Count <= 4, $"{moment}: {string.Join(' ', aimedAt)}");
        }
    }

    /// <summary>
    /// Players tap on as he comes to the edge, and then wonder why he stands there while the way is free.
    /// </summary>
    [Fact]
    public void A_tap_just_before_the_last_shelter_is_not_lost()
    {
        for (var moment = 0f; moment < 2.5f; moment += 0.25f)
        {
            using var game = new TestGame(
                """
                [legend]
                >  T-TrapArrowShooter face=Right every=2.5
                s  E-BlueSlime
                [plan]
                ###########
                #s#.####.@#
                #>.......##
                ###########
                """
            );
            game.Wake();
            game.Wait(moment);
            game.Tap(new(3, 1));
            game.Wait(5);
            Assert.Equal((moment, new(3, 1), 2), (moment, game.Hero.currentPosIndex, game.Hero.HP));
        }
    }

    /// <summary>The hero goes as far as he can before the next arrow, from niche to niche.</summary>
    [Fact]
    public void Nobody_runs_past_the_last_niche_before_an_arrow()
    {
        for (var moment = 0f; moment < 3; moment += 0.25f)
        {
            using var game = new TestGame(
                """
                [legend]
                >  T-TrapArrowShooter face=Right every=2.5
                s  E-BlueSlime
                [plan]
                ##################
                #s#.####.####.##@#
                #>...............#
                ##################
                """
            );
            game.Hero.MaxHP = Hearts;
            game.Hero.HP = Hearts;
            game.Wake();
            game.Wait(moment);
            for (var taps = 0; taps < 5; taps++)
            {
                game.Tap(new(3, 1));
                game.Wait(4);
                Assert.Equal((moment, 1), (moment, game.Hero.currentPosIndex.y));
            }
            Assert.Equal(3, game.Hero.currentPosIndex.x);
        }
    }

    /// <summary>A hero who waits at the edge of one line of fire must not stand in another one.</summary>
    [Fact]
    public void The_first_tap_into_a_crossfire_leads_to_a_quiet_place()
    {
        for (var moment = 0f; moment < 4; moment += 0.5f)
        {
            using var game = new TestCampaign(stage: "forest-14");
            game.Wait(2 + moment);
            game.Game.Tap(game.Stage.Object.Position + new Extensions.Vector2Int(8, 9).Centre + Landscape.Lift);
            game.Wait(6);
            Assert.True(game.Hero.IsHpFull);
        }
    }

    /// <summary>The way lies along a line of fire. The hero steps aside, and lets the shot pass.</summary>
    [Fact]
    public void Nobody_is_led_into_a_shot()
    {
        for (var moment = 0f; moment < 5; moment += 0.2f)
        {
            using var game = new TestGame(
                "[legend]\ns  E-SeedShooter hp=9 face=Right\n[plan]\n##############\n##.#.#.#.#.#@#\n#s...........#\n##############"
            );
            game.Wake();
            game.Wait(moment);
            game.Tap(new(4, 1));
            for (var steps = 0; steps < 1800 && game.Hero.currentPosIndex != new Extensions.Vector2Int(4, 1); steps++)
                game.Step();
            Assert.Equal((new(4, 1), true), (game.Hero.currentPosIndex, game.Hero.IsHpFull));
        }
    }

    /// <summary>The straight way is free again in a moment.</summary>
    [Fact]
    public void Nobody_is_led_a_long_way_round_what_strikes_just_now()
    {
        var goal = new Extensions.Vector2Int(11, 2);
        for (var moment = 0f; moment < 3; moment += 0.2f)
        {
            using var game = new TestGame(
                "[legend]\nm  E-SleepyMushroom\n[plan]\n#############\n######m######\n#@..........#\n#.#########.#\n#.#########.#\n#.#########.#\n#...........#\n#############"
            );
            game.Stage.Game.Outside.Screen.Resize(1280, 720);
            game.Wake();
            game.Wait(0.3 + moment);
            game.Tap(goal);
            for (var steps = 0; steps < 1200 && game.Hero.currentPosIndex != goal; steps++)
            {
                game.Step();
                Assert.Equal((2, false), (game.Hero.currentPosIndex.y, game.Hero.sleeping));
            }
            Assert.Equal(goal, game.Hero.currentPosIndex);
        }
    }
}
