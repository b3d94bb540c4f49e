using System.Numerics;
using Velmora.Characters;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.Engine.Time;
using Velmora.World;

namespace Velmora.Tests.Hero;

public class FightTests
{
    /// <summary>Two slimes stand beside the hero. They aren't awake, so they neither walk nor strike back.</summary>
    static TestGame Meet(int hp) =>
        new(
            $"""
            [legend]
            s  E-RedSlime hp={hp}
            [plan]
            #######
            #..@s.#
            #..s..#
            #######
            """
        );

    [Fact]
    public void A_held_key_strikes_once_a_second_and_goes_on_over_the_beaten()
    {
        using var game = Meet(hp: 2);
        var enemy = game.Stage.enemies[0];
        game.Press(Key.Right);
        game.Step();
        Assert.Equal(1, enemy.hp);
        game.Wait(0.95);
        Assert.Equal((1, new(3, 1)), (enemy.hp, game.Hero.currentPosIndex));

        game.Wait(0.1);
        game.Release(Key.Right);
        game.Wait(0.2);
        Assert.True(enemy.dead);
        Assert.Equal(new(4, 1), game.Hero.currentPosIndex);
        Assert.True(LocationManager.Instance.Grid.IsPlayer(new(4, 1)));
    }

    [Theory]
    [InlineData("white arc")]
    [InlineData("wooden_sword", 4)]
    [InlineData("river_sword", 5, 4)]
    [InlineData("thorn_sword", 2, 5, 6)]
    [InlineData("comet_sword", 7, 6)]
    public void His_blow_shows_the_strongest_sword_that_he_wears(string seen, params int[] worn)
    {
        using var game = Meet(hp: 3);
        var wardrobe = PlayerEquipmentManager.Instance;
        for (var slot = 0; slot < worn.Length; slot++)
            wardrobe.EquipEquipment(wardrobe.GetEquipmentById(PlayerEquipment.Category.Accessory, worn[slot])!, slot);
        game.Hold(Key.Right, 0.05);
        var blade = game.Hero.spritesParent.Child("Blade")!;
        Assert.Equal(seen, blade.IsActiveItself ? blade.Get<Animator>()!.Subject!.Name : "white arc");
    }

    /// <summary>
    /// A blow has made the hero dizzy. A press during this time must take effect afterwards, whether he was thrown back
    /// or has a wall behind him.
    /// </summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void A_press_just_after_a_blow_counts(int push)
    {
        for (var after = 0.02; after < 0.2; after += 0.04)
        {
            using var game = new TestGame("#######\n#@....#\n#.....#\n#######");
            game.Hero.ReceiveAttack(new(push, 0), "test");
            game.Wait(after);
            game.Hold(Key.Down, 0.05);
            game.Wait(1);
            Assert.Equal((after, new(push < 0 ? 1 : 2, 2)), (after, game.Hero.currentPosIndex));
        }
    }

    /// <summary>
    /// The sword's blow may look longer, but the hero's next step must not come later than without a sword.
    /// </summary>
    [Fact]
    public void Who_falls_to_a_sword_falls_in_two_and_costs_him_no_time()
    {
        var (paws, sword) = (Slay(null), Slay(4));
        Assert.Equal(paws.Steps, sword.Steps);
        Assert.Equal((0, 2), (paws.Pieces, sword.Pieces));

        static (List<string> Steps, int Pieces) Slay(int? sword)
        {
            using var game = Meet(hp: 1);
            var (wardrobe, place) = (PlayerEquipmentManager.Instance, game.Stage.enemies[0].Object.Parent!);
            if (sword is { } number)
                wardrobe.EquipEquipment(wardrobe.GetEquipmentById(PlayerEquipment.Category.Accessory, number)!, 0);
            game.Press(Key.Right);
            var (steps, pieces) = (new List<string>(), 0);
            for (var i = 0; i < 180; i++)
            {
                game.Step();
                var hero = game.Hero;
                steps.Add($"{hero.currentPosIndex} {hero.PositionTransform} {hero.isMoving} {hero.canAttack}");
                pieces = Math.Max(
                    pieces,
                    place.Child("FallenHalves")?.Children.Count(half => half.Get<Sprite>() is not null) ?? 0
                );
            }
            return (steps, pieces);
        }
    }

    /// <param name="pauses">The seconds between two taps.</param>
    [Theory]
    [InlineData(0.25, 0.25, 0.25)]
    [InlineData(0.52)]
    [InlineData(0.1)]
    public void Taps_strike_as_fast_as_a_held_key(params double[] pauses)
    {
        using var game = Meet(hp: 3);
        game.Hold(Key.Right, 0.05);
        foreach (var pause in pauses)
        {
            game.Wait(pause - 0.05);
            game.Hold(Key.Right, 0.05);
        }
        game.Wait(1 - pauses.Sum());
        Assert.Equal((1, new(3, 1)), (game.Stage.enemies[0].hp, game.Hero.currentPosIndex));
        game.Wait(1.5);
        Assert.Equal(1, game.Stage.enemies[0].hp);
    }

    /// <summary>
    /// The hero's last blow kills the slime, at once or as soon as he can strike. One press too many must not make him
    /// step beyond her cell.
    /// </summary>
    [Theory]
    [InlineData(1, 4, 0.15)]
    [InlineData(1, 5, 0.5)]
    [InlineData(2, 4, 0.5, 0.9)]
    [InlineData(2, 4, 0.5, 1.05)]
    [InlineData(2, 4, 0.5, 1.2)]
    [InlineData(2, 5, 0.5, 1.4)]
    public void One_press_more_than_it_takes_is_no_step(int hp, int column, params double[] presses)
    {
        using var game = new TestGame($"[legend]\ns  E-BlueSlime hp={hp}\n[plan]\n########\n#..@s..#\n########\n");
        game.Wake();
        game.Hold(Key.Right, 0.1);
        var time = 0.1;
        foreach (var press in presses)
        {
            game.Wait(press - time);
            game.Hold(Key.Right, 0.1);
            time = press + 0.1;
        }
        game.Wait(1);
        Assert.Equal(column, game.Hero.currentPosIndex.x);
    }

    /// <summary>The slime has hopped from the hero's right to below him before he could strike again.</summary>
    [Fact]
    public void A_late_blow_still_finds_whom_it_was_meant_for()
    {
        using var game = new TestGame("[legend]\ns  E-BlueSlime hp=3\n[plan]\n#######\n#..@s.#\n#.....#\n#######\n");
        var slime = game.Wake();
        game.Hold(Key.Right, 0.1);
        game.Wait(0.3);
        game.Hold(Key.Right, 0.1);
        game.Wait(0.1);
        game.Stage.Grid.ChangeObjectPosition(slime.currentPosIndex, new(3, 2), TileCodes.ENEMY, slime.Object);
        slime.currentPosIndex = new(3, 2);
        game.Wait(1);
        Assert.Equal((1, new(3, 1)), (slime.hp, game.Hero.currentPosIndex));
    }

    /// <summary>
    /// The slime would hop on each second. The hero swings at the air only if the press comes too late.
    /// </summary>
    [Theory]
    [InlineData(0.2, true)]
    [InlineData(0.4, true)]
    [InlineData(1.4, false)]
    public void Whom_he_is_about_to_strike_stays(double pause, bool isHit)
    {
        using var game = new TestGame(
            "[legend]\ns  E-BlueSlime hp=2 path=R2 delay=0.6\n[plan]\n#########\n#..@s...#\n#########\n"
        );
        var slime = game.Wake();
        game.Hold(Key.Right, 0.05);
        game.Wait(pause);
        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        Assert.Equal(isHit, slime.dead);
    }

    /// <summary>The hero must react to the third and the fourth press, too.</summary>
    [Fact]
    public void He_starts_up_at_each_press_until_he_can_strike()
    {
        using var game = Meet(hp: 3);
        game.Hold(Key.Right, 0.05);
        game.Wait(0.3);
        for (var press = 2; press < 5; press++)
        {
            game.Press(Key.Right);
            game.Wait(0.02);
            Assert.True(game.Hero.body.LocalScale.Y > 1, $"press {press}: {game.Hero.body.LocalScale}");
            game.Wait(0.05);
            game.Release(Key.Right);
            game.Wait(0.1);
            Assert.True(game.Hero.body.LocalScale.Y < 1);
        }
    }

    /// <summary>
    /// Whether the key is held or tapped, the hero draws back visibly before his next blow, and then strikes.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void He_draws_back_until_he_can_strike(bool isTap)
    {
        using var game = Meet(hp: 3);
        var body = game.Hero.body;
        game.Press(Key.Right);
        game.Wait(0.3);
        if (isTap)
        {
            game.Release(Key.Right);
            game.Wait(0.3);
            Assert.Equal(0, body.LocalPosition.X, 0.01f);
            game.Hold(Key.Right, 0.05);
        }
        game.Wait(0.2);
        Assert.InRange(body.LocalPosition.X, -0.3f, -0.05f);
        game.Release(Key.Right);
        game.Wait(0.9);
        Assert.Equal((1, 0), (game.Stage.enemies[0].hp, body.LocalPosition.X));
    }

    /// <summary>The hero had only just begun to draw back for a blow.</summary>
    [Fact]
    public void Whoever_turns_away_at_once_stands_straight()
    {
        using var game = new TestGame("[legend]\ns  E-RedSlime hp=9\n[plan]\n#######\n#..@s.#\n#.....#\n#######\n");
        foreach (var (key, pause) in new[] { (Key.Right, 0.05), (Key.Right, 0.06), (Key.Down, 1) })
        {
            game.Hold(key, 0.05);
            game.Wait(pause);
        }
        Assert.Equal((Vector2.Zero, Vector2.One), (game.Hero.body.LocalPosition, game.Hero.body.LocalScale));
    }

    /// <summary>
    /// The mushroom's spores put the hero to sleep before his second blow. Whether he was told to strike before or
    /// during his sleep, he must strike when he wakes.
    /// </summary>
    /// <param name="phase">How far the mushroom's own sleep has got when the first blow wakes it.</param>
    [Theory]
    [InlineData(0.2, 0.2, 0.5)]
    [InlineData(0.5, 0.6)]
    public void A_press_outlasts_his_sleep(double phase, params double[] presses)
    {
        using var game = new TestGame("[legend]\ns  E-SleepyMushroom path=N\n[plan]\n#######\n#..@s.#\n#######\n");
        var (mushroom, time, hasSlept) = (game.Wake(), 0.0, false);
        game.Wait(phase);
        foreach (var press in presses.Prepend(0).Append(3))
        {
            for (; time < press; time += 1.0 / GameTime.StepsPerSecond)
            {
                game.Step();
                hasSlept |= game.Hero.sleeping;
            }
            if (press < 3)
                game.Hold(Key.Right, 0.1);
            time += 0.1;
        }
        Assert.Equal((true, true), (hasSlept, mushroom.dead));
    }

    /// <summary>The hero knocks at the mole's hole until the mole comes up.</summary>
    [Fact]
    public void A_held_key_strikes_whoever_comes_up()
    {
        using var game = new TestGame("[legend]\nm  E-Mole\n[plan]\n#######\n#..@m.#\n#######\n");
        var mole = game.Wake();
        // The mole's own blow would make the hero strike back.
        using var safe = game.Hero.InvulnerableHolds.Take();
        game.Press(Key.Right);
        game.Wait(1.5);
        Assert.True(mole.dead);
    }

    [Fact]
    public void A_blow_that_nobody_feels_costs_less()
    {
        using var game = Meet(hp: 9);
        var enemy = game.Stage.enemies[0];
        enemy.invulnerable = true;
        game.Hold(Key.Right, 0.05);
        game.Wait(0.2);
        enemy.invulnerable = false;
        game.Hold(Key.Right, 0.05);
        game.Wait(0.3);
        Assert.Equal(8, enemy.hp);
    }

    /// <summary>
    /// Where no enemy threatens the hero, a blow that he has visibly begun comes before his next step.
    /// </summary>
    [Theory]
    [InlineData(0.05, 2)]
    [InlineData(0.4, 1)]
    public void Whoever_presses_on_just_before_his_blow_means_both(double pause, int hp)
    {
        using var game = new TestGame("[legend]\ns  E-BlueSlime hp=3\n[plan]\n#######\n#..@s.#\n#.....#\n#######\n");
        game.Hold(Key.Right, 0.05);
        game.Wait(0.15);
        game.Hold(Key.Right, 0.05);
        game.Wait(pause);
        game.Hold(Key.Down, 0.05);
        game.Wait(1);
        Assert.Equal((hp, new(3, 2)), (game.Stage.enemies[0].hp, game.Hero.currentPosIndex));
    }

    /// <summary>
    /// A held key has announced a blow. It still comes after the key is released, or the hero would be struck. After a
    /// short press it doesn't.
    /// </summary>
    [Theory]
    [InlineData(0.25, 1)]
    [InlineData(0.5, 2)]
    [InlineData(0.9, 2)]
    public void Whoever_lets_go_just_before_a_golden_blow_has_it(double hold, int hp)
    {
        using var game = new TestGame("[legend]\ns  E-RedSlime hp=2\n[plan]\n#######\n#..@s.#\n#######\n");
        var slime = game.Wake();
        game.Hold(Key.Right, hold);
        game.Wait(1.6 - hold);
        Assert.Equal((hp, hp == 2), (game.Hero.HP, slime.dead));
    }

    /// <summary>
    /// The slime hops off its cell as the hero strikes. He follows onto the empty cell unless a trap lies there.
    /// </summary>
    [Theory]
    [InlineData(" + FT-FloorSpike delay=9", 3)]
    [InlineData("", 4)]
    public void Who_strikes_too_late_runs_into_no_trap(string floor, int column)
    {
        using var game = new TestGame($"[legend]\ns  E-BlueSlime path=R1{floor}\n[plan]\n#######\n#..@s.#\n#######\n");
        var slime = game.Wake();
        game.WaitUntil(() => slime.currentPosIndex.x != 4);
        game.Hold(Key.Right, 0.05);
        game.Wait(0.1);
        Assert.Equal(new(column, 1), game.Hero.currentPosIndex);
    }

    /// <summary>The slime has hopped out of the arrows' lane before the hero's blow.</summary>
    [Fact]
    public void No_late_blow_leads_before_an_arrow()
    {
        using var game = new TestGame(
            """
            [legend]
            s  E-BlueSlime hp=2 path=U1
            >  T-TrapArrowShooter face=Right every=1.6 delay=1
            [plan]
            ########
            ##.....#
            #>..s..#
            ###.@..#
            ########
            """
        );
        var (slime, here) = (game.Wake(), game.Hero.currentPosIndex);
        game.WaitUntil(() => slime.currentPosIndex.y != 2);
        game.Hold(Key.Up, 0.05);
        game.Wait(0.3);
        Assert.Equal(here, game.Hero.currentPosIndex);
    }

    /// <summary>
    /// The first blow beats the slime, or the slime hops away just before. Spikes are coming out on its cell.
    /// </summary>
    /// <param name="holds">
    /// How long the key is held each time: a short tap, several hasty ones, or a long press.
    /// </param>
    [Theory]
    [InlineData("N", 0.05)]
    [InlineData("N", 0.05, 0.05, 0.05, 0.05)]
    [InlineData("N", 1.3)]
    [InlineData("R1", 0.05, 0.05, 0.05, 0.05)]
    [InlineData("R1", 1.3)]
    public void No_blow_leads_onto_spikes(string path, params double[] holds)
    {
        using var game = new TestGame(
            $"""
            [legend]
            s  E-BlueSlime path={path} + FT-FloorSpike
            b  E-BlueSlime
            [plan]
            #########
            #..@s.#b#
            #########
            """
        );
        var slime = game.Wake();
        game.Wait(0.1);
        game.WaitUntil(() => path != "R1" || slime.currentPosIndex.x != 4);
        foreach (var seconds in holds)
        {
            game.Hold(Key.Right, seconds);
            game.Wait(0.12);
        }
        game.Wait(0.5);
        Assert.Equal((new(3, 1), 2), (game.Hero.currentPosIndex, game.Hero.HP));
    }

    /// <summary>
    /// The hero doesn't follow a beaten enemy to a cell where another enemy is about to strike. A player who releases
    /// the key as soon as he sees the enemy beaten doesn't run there either.
    /// </summary>
    [Theory]
    [InlineData("m.", 3)]
    [InlineData(".m", 4)]
    [InlineData("..", 5)]
    public void After_a_kill_a_held_key_leads_late_into_danger(string next, int column)
    {
        using var game = new TestGame(
            $"""
            [legend]
            s  E-BlueSlime hp=1
            m  E-SleepyMushroom path=N
            [plan]
            ########
            #..@s..#
            #####{next}#
            ########
            """
        );
        game.Wake();
        for (var steps = 0; steps < 600 && !game.Stage.enemies.Exists(enemy => enemy.IsWarning); steps++)
            game.Step();
        game.Hold(Key.Right, 0.4);
        game.Wait(0.5);
        Assert.Equal(new(column, 1), game.Hero.currentPosIndex);
    }

    /// <summary>The player can see where the next shot will pass.</summary>
    [Fact]
    public void No_blow_leads_into_a_shot_that_is_announced()
    {
        for (var moment = 0f; moment < 5; moment += 0.25f)
        {
            using var game = new TestGame(
                """
                [legend]
                s  E-BlueSlime hp=1
                f  E-SeedShooter face=Up
                [plan]
                ########
                #..@s..#
                ####.###
                ####f###
                ########
                """
            );
            game.Wake();
            game.Wait(moment);
            game.Hold(Key.Right, 0.1);
            game.Wait(0.9);
            Assert.True(game.Hero.IsHpFull, $"after {moment} s");
        }
    }

    /// <summary>
    /// Two rows of spikes come out one after the other, at the pace of a held walk. The hero is hurt by the first one
    /// and keeps running.
    /// </summary>
    [Fact]
    public void Spikes_take_one_heart_from_whoever_just_runs_on()
    {
        using var game = new TestGame(
            """
            [legend]
            a  FT-FloorSpike
            b  FT-FloorSpike delay=0.6
            s  E-BlueSlime
            [plan]
            ###########
            #.@a..b..##
            ##########s
            ###########
            """
        );
        game.Wake();
        game.Wait(0.6);
        game.Hold(Key.Right, seconds: 4);
        Assert.Equal((new(8, 1), 1), (game.Hero.currentPosIndex, game.Hero.HP));
    }

    /// <summary>
    /// The hero strikes a slime that was about to lunge, so it throws him back. The next tap is meant for the slime,
    /// too, and must take effect before it lunges again.
    /// </summary>
    [Theory]
    [InlineData("#..@s.#", 3, 0.05)]
    [InlineData("#..@s.#", 3, 0.4)]
    [InlineData("#.#@s.#", 2, 0.05)]
    public void Thrown_back_he_strikes_back_with_one_tap(string row, int hp, double afterSeconds)
    {
        using var game = new TestGame($"[legend]\ns  E-RedSlime hp={hp} path=L1\n[plan]\n#######\n{row}\n#######\n");
        var slime = game.Wake();
        game.Wait(0.3);
        game.Hold(Key.Right, 0.05);
        game.WaitUntil(() => game.Hero.HP != 2);

        game.Wait(afterSeconds);
        game.Hold(Key.Right, 0.05);
        game.Wait(0.65 - afterSeconds);
        Assert.Equal(hp - 2, slime.hp);
        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        Assert.Equal((true, 1), (slime.dead, game.Hero.HP));
    }

    [Theory]
    [InlineData(Key.Right, 0.4f, 0)]
    [InlineData(Key.Down, 0, -1)]
    public void He_lunges_and_comes_back(Key key, float x, float y)
    {
        using var game = Meet(hp: 9);
        game.Press(key);
        game.Step();
        game.Wait(0.1);
        Assert.Equal(0, Vector2.Distance(new(x, y), game.Hero.body.LocalPosition), 0.02f);
        game.Wait(0.1);
        Assert.Equal(0, game.Hero.body.LocalPosition.Length(), 0.02f);
    }

    [Fact]
    public void A_critical_blow_strikes_twice_as_hard()
    {
        using var game = Meet(hp: 9);
        Wear(critical: 100);
        game.Hold(Key.Right, 0.05);
        Assert.Equal(7, game.Stage.enemies[0].hp);
    }

    /// <summary>A hit pushes the hero away. He is helpless for 0.2 s, and can't be hurt for 0.5 s.</summary>
    [Fact]
    public void A_hit_costs_a_heart_and_pushes_him_a_cell()
    {
        using var game = Meet(hp: 9);
        var hero = game.Hero;
        Assert.True(hero.ReceiveAttack(new(-1, 0), "Red Slime"));
        Assert.Equal((1, new(2, 1)), (hero.HP, hero.currentPosIndex));
        Assert.True(LocationManager.Instance.Grid.AboveFloorIsTotallyEmpty(new(3, 1)));

        game.Press(Key.Down);
        game.Wait(0.18);
        Assert.Equal(new(2, 1), hero.currentPosIndex);
        game.Wait(0.05);
        Assert.Equal(new(2, 2), hero.currentPosIndex);
        game.Release(Key.Down);

        game.Wait(0.25);
        Assert.False(hero.ReceiveAttack(new(-1, 0), "Red Slime"));
        Assert.Equal(1, hero.HP);
        game.Wait(0.05);
        hero.ReceiveAttack(new(-1, 0), "Red Slime");
        Assert.True(hero.dead);
        Assert.Equal("Red Slime", hero.causeOfDeath);
    }

    /// <summary>
    /// A blow waits a moment for a hero who is about to step away. The one that falls while he is still safe after a
    /// hit must not wait until he can be hurt again.
    /// </summary>
    [Fact]
    public void A_blow_that_falls_while_he_is_safe_never_hurts_him()
    {
        using var game = new TestGame("####\n#.@#\n####");
        game.Hero.ReceiveAttack(new Vector2(-1, 0), "Blue Slime");
        game.Wait(0.35);
        game.Hold(Key.Right, 0.04);
        game.Step(2);
        game.Press(Key.Right);
        game.Step(2);
        game.Hero.ReceiveAttack(Vector2.Zero, "Blue Slime");
        game.Wait(0.5);
        Assert.Equal((1, new(2, 1)), (game.Hero.HP, game.Hero.currentPosIndex));
    }

    [Fact]
    public void With_a_wall_behind_him_he_staggers_on_his_cell()
    {
        using var game = Meet(hp: 9);
        Assert.False(game.Hero.ReceiveAttack(new(0, 1), "Red Slime"));
        Assert.Equal((1, new(3, 1)), (game.Hero.HP, game.Hero.currentPosIndex));
        game.Wait(1);
        Assert.Equal(Vector2.Zero, game.Hero.body.LocalPosition);
    }

    /// <summary>A flick came too early for the hero's next blow, and then he was struck.</summary>
    [Fact]
    public void With_a_wall_behind_him_he_still_strikes_whom_he_meant()
    {
        using var game = Meet(hp: 9);
        game.Hold(Key.Down, 0.05);
        game.Wait(0.4);
        game.Hold(Key.Down, 0.05);
        Assert.False(game.Hero.ReceiveAttack(new(0, 1), "Red Slime"));
        game.Wait(1);
        Assert.Equal((7, new(3, 1)), (game.Stage.enemies[1].hp, game.Hero.currentPosIndex));
    }

    [Fact]
    public void A_shield_takes_one_hit_and_luck_many()
    {
        using var game = Meet(hp: 9);
        var hero = game.Hero;
        hero.SetBoostEnabled(DungeonManager.BoostType.Shield, enabled: true);
        Assert.False(hero.ReceiveAttack(new(-1, 0), "Red Slime"));
        Assert.Equal(2, hero.HP);
        Assert.True(hero.ReceiveAttack(new(-1, 0), "Red Slime"));

        game.Wait(1);
        Wear(evasion: 100);
        Assert.False(hero.ReceiveAttack(new(-1, 0), "Red Slime"));
        Assert.Equal(1, hero.HP);
    }

    [Fact]
    public void After_a_new_try_begun_during_a_blow_the_hero_can_still_be_hurt()
    {
        using var game = new TestGame("#@......#");
        // The hero is told to strike during a step, and the blow comes 0.15 s later.
        game.Hold(Key.Right, 0.04);
        game.Step(2);
        game.Press(Key.Right);
        game.Step(2);
        game.Hero.ReceiveAttack(new Vector2(-1, 0), "Blue Slime");
        Assert.Equal(2, game.Hero.HP);
        game.Hero.Reset();
        game.Wait(1);
        game.Hero.ReceiveAttack(Vector2.Zero, "Blue Slime");
        game.Wait(0.5);
        Assert.Equal(1, game.Hero.HP);
    }

    static void Wear(int critical = 0, int evasion = 0) =>
        PlayerEquipmentManager.Instance.equippedAccessories[0] = new() { critical = critical, evasion = evasion };

    /// <summary>A flick is recognised only when it has gone far enough, which takes longer if it is slanting.</summary>
    [Theory]
    [InlineData(7, 2, 0)]
    [InlineData(4, 8, 0.8f)]
    [InlineData(10, 3, 0.8f)]
    public void A_flick_that_has_begun_before_a_shot_is_heard_before_it(int stepsBefore, int pixelsAStep, float slant)
    {
        var shot = 0;
        using (var game = Flower())
            game.WaitUntil(() => !game.Hero.IsHpFull, meanwhile: () => shot++);

        using var again = Flower();
        for (var step = 0; step < shot + 60; step++)
        {
            var flick = step - (shot - stepsBefore);
            if (flick is >= 0 and < 16)
                Game.Current.Input.PostTouch(
                    1,
                    new Vector2(300, 400) + new Vector2(-1, slant) * pixelsAStep * flick,
                    flick == 0 ? TouchPhase.Began
                        : flick == 15 ? TouchPhase.Ended
                        : TouchPhase.Held
                );
            again.Step();
        }
        Assert.True(again.Hero.IsHpFull);
        Assert.True(again.Stage.enemies[0].dead);

        static TestGame Flower()
        {
            var game = new TestGame("[legend]\ns  E-SeedShooter hp=1 face=Right\n[plan]\n######\n#s@..#\n######");
            Game.Current.Outside.Screen.Resize(432, 900);
            game.Wake();
            return game;
        }
    }
}
