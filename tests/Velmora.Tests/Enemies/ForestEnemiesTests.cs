using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sound;
using Velmora.Engine.Sprites;
using Velmora.World;

namespace Velmora.Tests.Enemies;

public class ForestEnemiesTests
{
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void A_mole_strikes_all_around_it_1_235_s_after_its_alarm(bool runsAway, int heartsLeft)
    {
        using var game = Play(
            """
            #######
            #.....#
            #."m..#
            #...@.#
            #.....#
            #######
            """
        );
        var mole = game.Stage.enemies[0];
        game.Hold(Key.Left, 0.02);
        game.Wait(0.3);
        if (runsAway)
            game.Hold(Key.Down, 0.02);
        game.Wait(0.88);
        Assert.Equal((2, true, "DP"), (game.Hero.HP, mole.isHidden, CodeAt(2, 2)));
        game.Wait(0.06);
        Assert.Equal((heartsLeft, false, "F"), (game.Hero.HP, mole.isHidden, CodeAt(2, 2)));

        // The mole can be hit for 2.2 s, then it hides again.
        game.Wait(2.1);
        Assert.False(mole.isHidden);
        game.Wait(0.2);
        Assert.True(mole.isHidden);
    }

    [Fact]
    public void A_heart_rises_with_a_slime_that_leaps()
    {
        using var game = Play(
            """
            ########
            #r....##
            ######@#
            ########
            """
        );
        var slime = game.Stage.enemies[0];
        slime.ReceiveAttack(default, damage: 1, isCritical: false);
        game.Wait(0.6);
        var hearts = slime.Object.FindBelow<HealthHud>()!.Object;
        var body = slime.Object.FindAllBelow<Animator>().First(animator => animator.Subject!.Name == "red_slime");
        var highest = 0f;
        for (var step = 0; step < 240; step++)
        {
            game.Wait(1 / 120.0);
            var sprite = body.Object.Get<Sprite>()!;
            var head = (sprite.Picture!.Pivot.Y + sprite.Pose.Shift.Y) / Frame.ArtPixels;
            highest = Math.Max(highest, head);
            Assert.True(hearts.LocalPosition.Y > head);
        }
        Assert.True(highest > 1, "The slime hasn't leapt.");
    }

    /// <summary>The player sees the hearts that his blow has left, also while the slime is about to strike.</summary>
    [Fact]
    public void A_warning_hides_no_hearts()
    {
        using var game = Play("####\n#r@#\n####");
        var slime = game.Wake();
        slime.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false);
        game.WaitUntil(() => slime.IsWarning);
        game.Wait(0.2);
        var heart = slime.Object.FindBelow<HealthHud>()!.Object.FindAllBelow<Sprite>()[0];
        var top = heart.Object.Position.Y + heart.Picture!.Pivot.Y / Frame.ArtPixels;
        Assert.True(slime.Object.Child("Above Ground/Balloon")!.Position.Y >= top);
    }

    /// <summary>
    /// Nobody should wait long for the last enemy of a stage, so the last mole comes out twice as often.
    /// </summary>
    [Theory]
    [InlineData("m..@", 3)]
    [InlineData("mm..@", 2 + 2)]
    public void The_last_mole_comes_out_twice_as_often(string row, int alarms)
    {
        var wall = new string('#', row.Length + 2);
        using var game = new TestGame($"[legend]\nm  E-Mole every=10\n[plan]\n{wall}\n#{row}#\n{wall}");
        var heard = 0;
        Game.Current.Mixer.Asked += name => heard += name == "enemy_mole_attack_alert" ? 1 : 0;
        game.Wake();
        game.Wait(11);
        Assert.Equal(alarms, heard);
    }

    [Fact]
    public void He_runs_into_a_closed_hole_as_into_a_stone()
    {
        using var game = Play(
            """
            #####
            #m@.#
            #####
            """
        );
        var thuds = 0;
        Game.Current.Mixer.Asked += name => thuds += name == "player_hitWall" ? 1 : 0;
        game.Hold(Key.Left, 0.05);
        Assert.Equal((2, 1), (game.Hero.currentPosIndex.x, thuds));
    }

    /// <summary>A shooter stays watchful after its first shot, and answers a blow.</summary>
    [Theory]
    [InlineData("E-SeedShooter", "seedShooter")]
    [InlineData("E-SkeletonShooter", "skeletonShooter")]
    public void A_shooter_shoots_as_often_as_he_comes_into_its_line(string template, string voice)
    {
        using var game = new TestGame($"[legend]\ns  {template} hp=3\n[plan]\n#######\n#s....#\n#...@.#\n#######");
        var shooter = game.Wake();
        game.Hero.InvincibleHolds.Take(game.Stage);
        var shots = 0;
        Game.Current.Mixer.Asked += name => shots += name == $"enemy_{voice}_attack" ? 1 : 0;
        for (var visit = 1; visit <= 2; visit++)
        {
            game.Hold(Key.Up, 0.05);
            game.Wait(0.95);
            game.Hold(Key.Down, 0.05);
            game.Wait(3);
            Assert.Equal(visit, shots);
        }
        shooter.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false);
        game.Wait(2);
        Assert.Equal(3, shots);
    }

    [Fact]
    public void A_mushroom_jumps_every_2_4_s_and_a_blow_wakes_it_early()
    {
        using var game = Play(
            """
            #######
            #.u...#
            #....@#
            #######
            """
        );
        var jumps = 0;
        var falls = 0;
        Game.Current.Mixer.Asked += name =>
        {
            jumps += name == "enemy_sleepyMushroom_step_jump" ? 1 : 0;
            falls += name == "enemy_sleepyMushroom_sleep" ? 1 : 0;
        };
        var mushroom = game.Stage.enemies[0];
        game.Wait(0.4 + 0.2 + 0.05);
        Assert.Equal((1, 3), (jumps, mushroom.currentPosIndex.x));
        game.Wait(2.4);
        Assert.Equal((2, 4), (jumps, mushroom.currentPosIndex.x));

        // A blow before the mushroom lies down again makes it get up after 0.3 s and jump on the spot. It must not doze
        // off in mid-air.
        game.Wait(0.3);
        mushroom.ReceiveAttack(new(1, 0), damage: 1, isCritical: false);
        game.Wait(0.3 + 0.4 + 0.15);
        Assert.Equal((3, 4, 1), (jumps, mushroom.currentPosIndex.x, falls));
    }

    /// <summary>
    /// The enemy sees the hero three cells away, walks round the rocks, and goes home when he has escaped.
    /// </summary>
    [Fact]
    public void A_chaser_follows_and_returns()
    {
        using var game = Play(
            """
            ############
            #wR........#
            #.R.@......#
            #..........#
            ############
            """
        );
        var slime = game.Stage.enemies[0];
        game.Wait(3);
        Assert.Equal(new Vector2Int(2, 3), slime.currentPosIndex);
        game.Hold(Key.Right, 1.5);
        game.Wait(5);
        Assert.Equal(new Vector2Int(1, 1), slime.currentPosIndex);
    }

    /// <summary>
    /// The bat notices the hero in the middle of its path. Once home it begins the path anew, or it would fly over
    /// cells on which no player expects it.
    /// </summary>
    [Fact]
    public void A_chaser_that_has_come_home_keeps_to_its_path()
    {
        using var game = new TestGame(
            """
            [legend]
            b  E-Bat path=R4
            [plan]
            ##################
            #......b.........#
            #................#
            #................#
            #................#
            #................#
            #................#
            #@...............#
            ##################
            """
        );
        using var safe = game.Hero.InvulnerableHolds.Take();
        var bat = game.Wake();
        var path = Fly(15);
        Assert.Equal(5, path.Count);
        game.WaitUntil(() => bat.currentPosIndex.x == 9);
        Stand(new(9, 4));
        game.Wait(2);
        Stand(new(1, 7));
        game.WaitUntil(() => bat.currentPosIndex == new Vector2Int(7, 1));
        Assert.Subset(path, Fly(15));

        HashSet<Vector2Int> Fly(int seconds)
        {
            var cells = new HashSet<Vector2Int>();
            for (var i = 0; i < 10 * seconds; i++)
            {
                game.Wait(0.1);
                cells.Add(bat.currentPosIndex);
            }
            return cells;
        }

        void Stand(Vector2Int cell)
        {
            GameManager.Instance.MovePlayerTo(cell, Direction.Up);
            EventManager.TriggerEvent(EventManager.PlayerChangePosition);
        }
    }

    [Fact]
    public void A_dizzy_moles_stars_go_out_one_by_one()
    {
        using var game = Play("#####\n#@m.#\n#####");
        EventManager.TriggerEvent(EventManager.PlayerChangePosition);
        var stars = game.Stage.enemies[0].Object.Child("Above Ground/Stars")!.Get<Drawable>()!;
        var list = new DrawList();
        Assert.Equal([0, 3, 2, 1, 0], ((double[])[1.2, 0.1, 0.4, 0.4, 0.4]).Select(CountAfter));

        int CountAfter(double seconds)
        {
            game.Wait(seconds);
            list.Begin(new View(new(640), default, 32, 32));
            stars.Draw(list);
            return list.Count;
        }
    }

    /// <summary>
    /// A hero who has stood still since the mole's last strike walks into its hole, and the mole comes out.
    /// </summary>
    [Fact]
    public void A_knock_at_its_hole_wakes_a_mole()
    {
        using var game = Play("#####\n#m@.#\n#####");
        game.Hold(Key.Left, 0.05);
        game.Wait(1.3);
        Assert.False(game.Stage.enemies[0].isHidden);
    }

    /// <summary>
    /// Each blow's damage, and the hearts that are shown afterwards. Of three hit points the first blow leaves two.
    /// </summary>
    [Theory]
    [InlineData("1", "full full")]
    [InlineData("1 1", "full empty")]
    [InlineData("2", "full empty")]
    [InlineData("9", "empty empty")]
    public void Hearts_show_what_is_left(string blows, string hearts)
    {
        using var game = new TestGame("[legend]\nr  E-ToyRobot\n[plan]\n#####\n#r.@#\n#####");
        game.Wake();
        foreach (var blow in blows.Split(' '))
            game.Stage.enemies[0].ReceiveAttack(new(-1, 0), int.Parse(blow), isCritical: false);
        var row = game.Stage.enemies[0].Object.FindBelow<HealthHud>()!;
        Assert.Equal(
            hearts,
            string.Join(
                ' ',
                row.Object.FindAllBelow<Sprite>()
                    .Select(heart => heart.Picture!.Name == "enemy/heart" ? "full" : "empty")
            )
        );
    }

    [Theory]
    [InlineData("1:40,2:60", 40, 1)]
    [InlineData("1:40,2:60", 41, 2)]
    [InlineData("3:10,5:20", 31, 3)]
    public void Coins_follow_their_table(string table, int drawn, int coins) =>
        Assert.Equal(coins, new CoinTable(table)[drawn]);

    /// <summary>
    /// The names of enemies' pictures and sounds are put together in code, so nothing else would notice a wrong one.
    /// </summary>
    [Fact]
    public void Whatever_they_ask_for_exists()
    {
        using var game = Play(
            """
            #########
            #r@.b...#
            #..m.w.u#
            #s......#
            #########
            """
        );
        var heard = new HashSet<string>();
        Game.Current.Mixer.Asked += name => heard.Add(name);
        using var safe = game.Hero.InvulnerableHolds.Take();
        for (var round = 0; round < 8; round++)
        {
            game.Hold(round % 2 == 0 ? Key.Down : Key.Up, 0.05);
            game.Wait(2);
        }
        Assert.Equal(23, heard.Count(name => name.StartsWith("enemy_")));
        Assert.Empty(heard.Except(SoundBook.LoadInstalled().Effects));
    }

    /// <summary>A beaten enemy must disappear at once when the hero has stepped onto its cell.</summary>
    [Theory]
    [InlineData('b')]
    [InlineData('r')]
    [InlineData('m')]
    [InlineData('u')]
    [InlineData('s')]
    [InlineData('g')]
    public void Beaten_ones_fall_to_pieces_in_half_a_second_and_never_turn_pale(char kind)
    {
        using var game = Play($"#######\n#@...{kind}#\n#######");
        var enemy = game.Stage.enemies[0];
        var body = enemy.Object.FindAllBelow<Animator>().First().Get<Sprite>()!;
        enemy.Kill();
        for (var i = 0; i < 9; i++)
        {
            game.Wait(0.05);
            Assert.Equal((1, 1, 0), (body.Alpha, body.Pose.Alpha, body.Flash));
        }
        game.Wait(0.1);
        Assert.Equal(0, body.Alpha * body.Pose.Alpha);
    }

    static TestGame Play(string plan)
    {
        var game = new TestGame(
            $"""
            [legend]
            m  E-Mole
            u  E-SleepyMushroom path=R3
            w  E-WigSlime
            r  E-RedSlime path=R1
            b  E-BlueSlime path=R2
            s  E-SeedShooter
            g  E-Ghost
            [plan]
            {plan}
            """
        );
        game.Stage.WakeEnemies();
        return game;
    }

    static string CodeAt(int x, int row) => LocationManager.Instance.Grid.GetAboveFloorId(new(x, row));
}
