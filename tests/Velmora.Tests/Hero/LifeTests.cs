using System.Numerics;
using Velmora.Bosses;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Props;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Hero;

public class LifeTests
{
    const string Field = """
        ######
        #@...#
        ######
        """;

    /// <summary>The portrait of an enemy right beside the hero once made his hearts look like the enemy's.</summary>
    [Theory]
    [InlineData("#@.s.#", 2, true)]
    [InlineData("#@s..#", 2, false)]
    [InlineData("#s@s.#", 2, true)]
    [InlineData("#@s..#", 1, true)]
    public void Whoever_has_struck_him_from_afar_in_a_crowd_or_for_the_last_time_is_seen_over_him(
        string row,
        int hearts,
        bool isSeen
    )
    {
        using var game = new TestGame($"[legend]\ns  E-RedSlime\n[plan]\n######\n{row}\n######");
        game.Hero.HP = hearts;
        var slime = game.Stage.enemies[0];
        var face = slime.Portrait;
        game.Hero.ReceiveAttack(new(-1, 0), "Red Slime", slime);
        game.Wait(0.6);
        var seen = game.Hero.Object.Child("Culprit")!.Child("Portrait")?.Get<Sprite>()!.Picture;
        Assert.Same(isSeen ? face : null, seen);
        Assert.Equal(hearts - 1, game.Hero.Object.Child("Hearts")!.LocalScale.Y, 0.01f);
    }

    [Fact]
    public void A_second_strike_is_explained_as_long_as_the_first()
    {
        using var game = new TestGame("[legend]\ns  E-RedSlime\n[plan]\n######\n#@.s.#\n######");
        game.Hero.MaxHP = 4;
        game.Hero.HP = 4;
        for (var strikes = 0; strikes < 2; strikes++)
        {
            game.Wait(strikes * 1.2);
            game.Hero.ReceiveAttack(new(-1, 0), "Red Slime", game.Stage.enemies[0], safeSeconds: 1);
        }
        Assert.Equal(2, game.Hero.HP);
        game.Wait(1);
        Assert.Equal(1, game.Hero.Object.Child("Culprit")!.LocalScale.Y, 0.01f);
    }

    [Fact]
    public void He_dies_leaves_a_ghost_and_rises_unhurt()
    {
        using var game = new TestGame(Field);
        var hero = game.Hero;
        hero.HP = 1;
        hero.ReceiveAttack(new(1, 0), "Red Slime");
        Assert.False(LocationManager.Instance.Grid.IsPlayer(hero.currentPosIndex));
        game.Wait(0.26);
        Assert.True(hero.Object.Child("Ghost")!.IsActive);

        GameManager.Instance.ConfirmRevive();
        game.Press(Key.Right);
        game.Wait(1.69);
        Assert.Equal((true, new(2, 1)), (hero.dead, hero.currentPosIndex));
        game.Wait(0.05);
        Assert.Equal((2, new(3, 1)), (hero.HP, hero.currentPosIndex));
        Assert.Equal((true, 0), (hero.body.IsActive, hero.body.LocalRotation));
        game.Release(Key.Right);

        game.Wait(1.9);
        Assert.False(hero.ReceiveAttack(new(-1, 0), "Red Slime"));
        Assert.Equal(2, hero.HP);
        game.Wait(0.1);
        Assert.True(hero.ReceiveAttack(new(-1, 0), "Red Slime"));
        Assert.False(hero.Object.Child("Ghost")!.IsActive);
    }

    /// <summary>
    /// The first ghost once went on floating after the revival, unseen, and held the second one fast.
    /// </summary>
    [Fact]
    public void A_second_ghost_floats_like_the_first()
    {
        using var game = new TestGame(Field);
        var hero = game.Hero;
        var first = Float();
        GameManager.Instance.ConfirmRevive();
        game.Wait(9);
        Assert.Equal(first, Float());

        (float Low, float High) Float()
        {
            hero.HP = 1;
            hero.ReceiveAttack(Vector2.Zero, "test");
            game.Wait(1);
            var heights = new List<float>();
            for (var i = 0; i < 20; i++)
            {
                game.Wait(0.1);
                heights.Add(MathF.Round(hero.Object.Child("Ghost")!.LocalPosition.Y, 1));
            }
            return (heights.Min(), heights.Max());
        }
    }

    /// <summary>
    /// The same shot often comes again where the hero has revived. It pushes him away without hurting him; the next one
    /// counts.
    /// </summary>
    [Fact]
    public void Who_looks_round_where_he_has_risen_loses_no_heart()
    {
        using var game = new TestGame(Field);
        var hero = game.Hero;
        hero.HP = 1;
        hero.ReceiveAttack(new(-1, 0), "Red Slime");
        GameManager.Instance.ConfirmRevive();
        game.Wait(5);
        foreach (var hearts in (int[])[2, 1])
        {
            hero.ReceiveAttack(new(1, 0), "Red Slime");
            Assert.Equal(hearts, hero.HP);
            game.Wait(1);
        }
    }

    /// <summary>The next shot flies over the cell where the hero died, and enemies stand around it.</summary>
    [Theory]
    [InlineData("f  E-SeedShooter face=Right", "#f.@...#", "#......#")]
    [InlineData("f  E-RedSlime", "#.f@f..#", "#..f...#")]
    [InlineData("f  T-TrapArrowShooter face=Right", "f..@...#", "#......#")]
    [InlineData("f  T-TrapArrowShooter face=Right", "f.........@#", "#..........#")]
    public void He_rises_where_there_is_room(string legend, string row, string below)
    {
        var (wall, free) = (new string('#', row.Length), $"#{new string('.', row.Length - 2)}#");
        using var game = new TestGame($"[legend]\n{legend}\n[plan]\n{wall}\n{row}\n{below}\n{free}\n{free}\n{wall}");
        game.Stage.SpawnEnemies(dontWake: true, instantSpawn: true);
        game.Stage.WakeEnemies();
        var (hero, fallen) = (game.Hero, game.Hero.currentPosIndex);
        hero.HP = 1;
        hero.ReceiveAttack(Vector2.Zero, "test");
        game.Wait(1);
        GameManager.Instance.ConfirmRevive();
        game.Wait(2);
        Assert.NotEqual(fallen, hero.currentPosIndex);
        Assert.Equal(hero.currentPosIndex.Centre, hero.PositionTransform);
        Assert.True(LocationManager.Instance.Grid.IsPlayer(hero.currentPosIndex));
        Assert.DoesNotContain(game.Stage.enemies, enemy => enemy.currentPosIndex.IsAround(hero.currentPosIndex));
        game.Wait(9);
        Assert.True(hero.IsHpFull);
    }

    public static TheoryData<string> Dangers =>
        [
            .. Templates
                .Marked(typeof(Enemy).Assembly)
                .Where(static it => it.Type.IsAssignableTo(typeof(Enemy)) || it.Type.IsAssignableTo(typeof(Trap)))
                .Where(static it => !it.Type.IsAssignableTo(typeof(Boss)))
                .Select(static it => it.Mark.Name),
        ];

    /// <summary>He has fallen beside the danger, and sets off as soon as he can.</summary>
    [Theory]
    [MemberData(nameof(Dangers))]
    public void Whoever_has_risen_or_begins_anew_has_a_breath_before_the_next_blow(string danger)
    {
        const string Row = "#...........#\n";
        var rows = string.Concat(Enumerable.Repeat(Row, 4));
        using var game = new TestGame(
            $"[legend]\nf  {danger}\n[plan]\n#############\n{rows}#...f.@.....#\n{rows}#############"
        );
        game.Stage.SpawnEnemies(dontWake: true, instantSpawn: true);
        game.Stage.WakeEnemies();
        game.Wait(1);
        game.Hero.HP = 1;
        game.Hero.ReceiveAttack(Vector2.Zero, "test");
        game.Wait(1);
        GameManager.Instance.ConfirmRevive();
        game.WaitUntil(() => !game.Hero.dead);
        HasBreath(seconds: 2, isRisen: true);

        LocationManager.Instance.RestartStage();
        HasBreath(seconds: 1, isRisen: false);

        bool Threatens(Enemy enemy) => enemy.IsWarning && enemy.Threatened.Contains(game.Hero.currentPosIndex);

        void HasBreath(double seconds, bool isRisen)
        {
            var (stage, hits) = (LocationManager.Instance.currentStage!, LocationManager.Instance.hpLost);
            game.Press(Key.Right);
            for (var passed = 0.0; passed < seconds; passed += 0.05)
            {
                game.Wait(0.05);
                if (passed > 0.3)
                    game.Release(Key.Right);
                Assert.Equal(hits, LocationManager.Instance.hpLost);
                // A turret shoots in its own rhythm, so before a stage's entrance it may be about to.
                if (isRisen)
                    Assert.DoesNotContain(stage.enemies, Threatens);
            }
        }
    }

    /// <summary>He rises in the middle of each boss's rounds, and sets off at once.</summary>
    [Theory]
    [InlineData("forest-17")]
    [InlineData("forest-hard-07")]
    [InlineData("toy-13")]
    [InlineData("toy-hard-07")]
    [InlineData("music-13")]
    [InlineData("music-hard-07")]
    public void Whoever_rises_before_a_boss_has_a_breath(string stage)
    {
        using var game = new TestCampaign(stage: stage);
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        for (var round = 0; round < 5; round++)
        {
            game.Wait(2 + round * 0.7);
            game.KillHero();
            game.Wait(1);
            GameManager.Instance.ConfirmRevive();
            game.WaitUntil(() => !game.Hero.dead);
            var hits = game.Places.hpLost;
            game.Press(Direction.Up);
            game.Wait(2);
            game.Release(Direction.Up);
            Assert.Equal((hits, true), (game.Places.hpLost, game.Hero.IsHpFull));
        }
    }

    /// <summary>
    /// The first press only stirs the hero, and each further one wakes him half a second sooner. A duel's blow lets him
    /// sleep on.
    /// </summary>
    [Theory]
    [InlineData(1, false, 1.5)]
    [InlineData(2, false, 1)]
    [InlineData(3, false, 0.5)]
    [InlineData(3, true, 1.5)]
    public void Who_is_called_again_and_again_wakes_sooner(int times, bool forceSleep, double seconds)
    {
        using var game = new TestGame(Field);
        game.Hero.Sleep(1.5f, forceSleep);
        for (var calls = 0; calls < times; calls++)
        {
            game.Press(Key.Left);
            game.Wait(0.1);
            game.Release(Key.Left);
            game.Wait(0.05);
        }
        game.Wait(seconds - 0.15 * times - 0.02);
        Assert.True(game.Hero.sleeping);
        game.Wait(0.04);
        Assert.False(game.Hero.sleeping);
    }

    /// <summary>The player has to see when she sings again, though the hero talks in his sleep.</summary>
    [Theory]
    [InlineData("#..s..#", "#..@..#")]
    [InlineData("#...s.#", "#..@..#")]
    [InlineData("#.s...#", "#..@..#")]
    public void His_dream_hides_nobody_who_put_him_to_sleep(params string[] rows)
    {
        using var game = new TestGame(
            $"[legend]\ns  E-Singer\n[plan]\n#######\n#.....#\n{string.Join('\n', rows)}\n#.....#\n#######\n"
        );
        var singer = game.Wake();
        game.Hero.Sleep(5, forceSleep: false);
        game.Hold(Key.Right, 0.1);
        game.Wait(0.5);
        Assert.True(Voices.Instance.IsSpeaking);
        var words = Game.Current.Root.Children.Single(static it => it.Child("Tip") is not null);
        var plate = words.Child("Balloon")!.Get<Sprite>()!;
        Assert.False(Math.Abs(singer.Object.Position.X - words.Position.X) < plate.Size!.Value.X / 2);
    }

    /// <summary>The next spell must not put the hero to sleep at once: there has to be time for three blows.</summary>
    [Fact]
    public void Who_sleeps_doesnt_step_until_he_wakes()
    {
        using var game = new TestGame(Field);
        game.Hero.Sleep(1.5f, forceSleep: false);
        game.Wait(0.5);
        game.Press(Key.Right);
        game.Wait(0.05);
        Assert.NotEqual(0, game.Hero.body.LocalRotation);
        game.Wait(0.85);
        Assert.Equal(0, game.Hero.body.LocalRotation);
        Assert.Equal(new(1, 1), game.Hero.currentPosIndex);
        game.Wait(0.15);
        Assert.Equal(new(2, 1), game.Hero.currentPosIndex);

        game.Wait(2.85);
        game.Hero.Sleep(1.5f, forceSleep: false);
        Assert.False(game.Hero.sleeping);
        game.Wait(0.2);
        game.Hero.Sleep(1.5f, forceSleep: false);
        Assert.True(game.Hero.sleeping);
    }

    /// <summary>He sets out in the midst of the stir that answered the key.</summary>
    [Fact]
    public void Who_is_called_just_before_he_wakes_walks_on_upright()
    {
        for (var before = 0.02; before < 0.4; before += 0.04)
        {
            using var game = new TestGame(Field);
            game.Hero.Sleep(1.5f, forceSleep: true);
            game.Wait(1.5 - before);
            game.Press(Key.Right);
            game.Wait(before + 0.2);
            game.Release(Key.Right);
            game.Wait(1);
            Assert.NotEqual(new(1, 1), game.Hero.currentPosIndex);
            Assert.Equal(0, game.Hero.body.LocalRotation);
        }
    }

    /// <summary>The hero had just struck the singer who put him to sleep.</summary>
    [Fact]
    public void Keys_open_no_eyes_that_sleep()
    {
        using var game = new TestGame("[legend]\ns  E-Singer\n[plan]\n####\n#@s#\n####");
        game.Stage.SpawnEnemies(dontWake: true, instantSpawn: true);
        game.Hold(Key.Right, 0.05);
        game.Hero.Sleep(5, forceSleep: true);
        game.Wait(0.6);
        game.Hold(Key.Right, 0.05);
        game.Wait(0.1);
        Assert.EndsWith("asleep", game.Hero.sprites[4].Picture!.Name);
    }

    [Fact]
    public void Dressed_in_his_sleep_he_sleeps_on_and_breathes_in_step()
    {
        using var game = new TestGame(Field);
        var hero = game.Hero;
        hero.Sleep(5, forceSleep: true);
        game.Wait(0.8);
        var wardrobe = PlayerEquipmentManager.Instance;
        hero.SetShirt(wardrobe.GetEquipmentById(PlayerEquipment.Category.Shirt, 3)!);
        hero.SetAvatar(PlayerAvatarManager.Instance.GetAvatarById(9));
        hero.ResetAnimators();

        var (body, shirt, head) = (hero.sprites[0], hero.sprites[3], hero.sprites[4]);
        for (var i = 0; i < 12; i++)
        {
            game.Wait(0.25);
            Assert.Equal("cat_head/side-asleep", head.Picture!.Name);
            Assert.Equal(Pose(body), Pose(shirt));
        }

        static string Pose(Sprite layer) => layer.Picture!.Name.Split('/')[1];
    }

    /// <summary>The revived hero already stands there, but can't walk yet.</summary>
    [Fact]
    public void Whoever_presses_as_he_rises_means_his_first_step()
    {
        using var game = new TestGame(Field);
        game.Hero.dead = true;
        game.Hero.Revive();
        game.Wait(1.4);
        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        Assert.Equal((false, new(2, 1)), (game.Hero.dead, game.Hero.currentPosIndex));
    }

    /// <summary>A new try must begin without sleep, blinking, dizziness or an unfinished blow.</summary>
    [Fact]
    public void After_a_reset_he_is_as_new()
    {
        using var game = new TestGame(Field);
        var hero = game.Hero;
        hero.ToggleInvencible();
        hero.Sleep(5, forceSleep: true);
        game.Wait(0.3);
        hero.ReceiveAttack(new(1, 0), "Red Slime");
        hero.Revive();
        game.Wait(1.75);

        hero.Reset();
        Assert.False(hero.sleeping || hero.invulnerable || hero.invencible || hero.dead);
        Assert.All(hero.sprites, sprite => Assert.Equal((Color.White, 0), (sprite.Tint, sprite.Flash)));
        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        Assert.Equal(new(3, 1), hero.currentPosIndex);
        Assert.All(hero.sprites, sprite => Assert.True(sprite.Enabled));
    }
}
