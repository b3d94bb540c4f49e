using System.Numerics;
using Velmora.Bosses;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Progression;
using Velmora.Props;
using Velmora.Tests.World;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Bosses;

public class RootKingTests
{
    /// <summary>
    /// The sleeping king can be hurt for 5.5 s. The first blow counts and wakes him 0.4 s later; another blow has no
    /// effect.
    /// </summary>
    [Fact]
    public void Asleep_he_takes_one_blow()
    {
        using var game = new TestCampaign(stage: "forest-17");
        using var safe = game.Hero.InvulnerableHolds.Take();
        var king = (Boss)game.Stage.GetBoss()!;
        game.WaitUntil(() => game.Sounds.Contains("enemy_forestBoss_alert_start"));
        Assert.False(king.ReceiveAttack(default, 1, isCritical: false));

        game.WaitUntil(() => king.IsOpen, atMost: 20);
        game.Wait(5.3);
        game.StandOn(new(5, 5));
        game.Press(Direction.Up);
        game.Wait(0.05);
        game.Release(Direction.Up);
        Assert.Equal((3, false), (king.hp, king.IsOpen));
        Assert.False(king.ReceiveAttack(default, 1, isCritical: false));
        game.Wait(0.3);
        Assert.DoesNotContain("enemy_forestBoss_returnAttack", game.Sounds);
        game.Wait(0.1);
        Assert.Contains("enemy_forestBoss_returnAttack", game.Sounds);
        Assert.Equal(3, king.hp);
    }

    /// <summary>
    /// The king's arms reach over the cells beside him. A tap there means the king only while a blow can hurt him.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_tap_beside_him_is_a_step_and_a_blow_while_he_sleeps(bool sleeps)
    {
        foreach (var (from, to) in ((Vector2Int, Vector2Int)[])[(new(3, 3), new(3, 2)), (new(7, 2), new(7, 3))])
        {
            using var game = new TestCampaign(stage: "forest-17");
            using var safe = game.Hero.InvulnerableHolds.Take();
            var king = (Boss)game.Stage.GetBoss()!;
            game.WaitUntil(() => game.Sounds.Contains("enemy_forestBoss_alert_start"));
            game.WaitUntil(() => king.IsOpen == sleeps, atMost: 20);
            game.StandOn(from);
            game.Wait(0.1);
            var place = game.Stage.Object.Position + to.Centre + Landscape.Lift;
            // The tap is off the cell's middle, towards the king.
            place.X += to.x < 5 ? 0.3f : -0.3f;
            game.Game.Input.PostTouch(
                1,
                game.Game.Canvas.ToPixels(game.Game.Canvas.FromWorld(place)),
                TouchPhase.Began
            );
            game.Wait(0.05);
            game.Game.Input.PostTouch(
                1,
                game.Game.Canvas.ToPixels(game.Game.Canvas.FromWorld(place)),
                TouchPhase.Ended
            );
            game.Wait(0.2);
            Assert.Equal((sleeps ? 3 : 4, sleeps ? from : to), (king.hp, game.Hero.currentPosIndex));
        }
    }

    /// <summary>The player taps the king or the ground before him, while thorns still grow on the way.</summary>
    [Theory]
    [InlineData(-2.5f)]
    [InlineData(-4.5f)]
    public void Whoever_taps_at_his_open_heart_strikes_it_in_time_from_everywhere(float height)
    {
        foreach (var cell in new Vector2Int[] { new(2, 10), new(5, 8), new(8, 11), new(1, 5), new(6, 6) })
        {
            using var game = new TestCampaign(stage: "forest-17");
            using var safe = game.Hero.InvulnerableHolds.Take();
            var king = (Boss)game.Stage.GetBoss()!;
            game.WaitUntil(() => king.IsOpen, atMost: 40);
            game.Wait(0.2);
            game.StandOn(cell);
            game.Game.Tap(game.Stage.Object.Position + new Vector2(5.5f, height) + Landscape.Lift);
            game.WaitUntil(() => king.hp < king.maxHp, atMost: 4);
        }
    }

    /// <summary>The trophy stands where the king sat, and the king is still fading.</summary>
    [Fact]
    public void A_tap_on_his_trophy_fetches_it_from_afar()
    {
        using var game = new TestCampaign(stage: "forest-17");
        using var safe = game.Hero.InvulnerableHolds.Take();
        // No new level comes between.
        LevelingSystem.Instance.Load(LevelingSystem.Instance.maxLevel, 0);
        game.Stage.GetBoss()!.Kill();
        game.WaitUntil(() => game.Stage.Object.FindBelow<ItemDropTrophy>() is { canCollect: true }, atMost: 30);
        game.WaitUntil(() => InputManager.Instance.detectionEnabled, atMost: 30);
        game.Wait(1);
        var trophy = game.Stage.Object.FindBelow<ItemDropTrophy>()!;
        game.StandOn(trophy.currentPosIndex + new Vector2Int(1, 4));
        game.Wait(0.5);
        var place = game.Game.Canvas.ToPixels(
            game.Game.Canvas.FromWorld(trophy.Object.Position + new Vector2(0, 0.6f))
        );
        game.Game.Input.PostTouch(1, place, TouchPhase.Began);
        game.Wait(0.05);
        game.Game.Input.PostTouch(1, place, TouchPhase.Ended);
        game.WaitUntil(() => trophy.collected, atMost: 5);
    }

    /// <summary>The light must end when the king is struck and when the hero leaves in the middle of it.</summary>
    [Fact]
    public void The_light_falls_on_him_only_while_he_can_be_hurt()
    {
        using var game = new TestCampaign(stage: "forest-17");
        using var safe = game.Hero.InvulnerableHolds.Take();
        var king = (Boss)game.Stage.GetBoss()!;
        var camera = CameraController.Instance._camera;
        for (var leaves = 0; leaves < 2; leaves++)
        {
            game.WaitUntil(() => king.IsOpen, atMost: 40);
            Assert.Equal(Color.White, camera.Ambient);
            game.Wait(0.3);
            Assert.NotEqual(Color.White, camera.Ambient);
            if (leaves == 0)
                king.ReceiveAttack(default, 1, isCritical: false);
            else
                game.Places.RestartStage();
            game.Wait(0.3);
            Assert.Equal(Color.White, camera.Ambient);
        }
    }

    /// <summary>The thrown seed shooter lands on the hero, pushes him off his cell, and takes the cell.</summary>
    [Fact]
    public void His_first_throw_falls_where_the_hero_stood()
    {
        using var game = new TestCampaign(stage: "forest-17");
        game.WaitUntil(() => game.Sounds.Contains("enemy_forestBoss_alert_start"));
        game.StandOn(new(3, 8));
        game.WaitUntil(() => game.Hero.HP == 1);
        game.Wait(0.1);
        Assert.Equal(("E", new(3, 9)), (game.Places.Grid.GetAboveFloorId(new(3, 8)), game.Hero.currentPosIndex));
    }

    /// <summary>The king finds the last free cell of a full arena. Without any free cell he throws nothing.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void He_throws_only_where_something_can_land(int free)
    {
        using var game = new TestCampaign(stage: "forest-17");
        game.WaitUntil(() => game.Sounds.Contains("enemy_forestBoss_alert_start"));
        for (var x = 1; x <= 9; x++)
        for (var row = 6; row <= 11; row++)
            if ((x, row) != (9, 11) || free == 0)
                game.Places.Grid.PutObjectOnPosition(new(x, row), TileCodes.BLOCK, null);
        game.StandOn(new(2, 3));
        game.Places.Grid.PutObjectOnPosition(new(2, 3), TileCodes.BLOCK, null);
        game.WaitUntil(() => game.Sounds.Contains("enemy_forestBoss_throwEnemy_end"));
        game.Wait(2);
        Assert.Equal(free, game.Sounds.Count(sound => sound.EndsWith("enemySpawn") || sound.EndsWith("seed_destroy")));
    }

    /// <summary>
    /// A shooter that can't push the hero away lands on the cell behind him. The next one may aim at the hero's cell
    /// again.
    /// </summary>
    [Fact]
    public void He_throws_again_where_the_hero_held_out()
    {
        using var game = new TestCampaign(stage: "forest-17");
        using var safe = game.Hero.InvulnerableHolds.Take();
        game.WaitUntil(() => game.Sounds.Contains("enemy_forestBoss_alert_start"));
        for (var x = 1; x <= 9; x++)
        for (var row = 6; row <= 11; row++)
            game.Places.Grid.PutObjectOnPosition(new(x, row), TileCodes.BLOCK, null);
        game.StandOn(new(5, 6));
        SeeThrows();
        Assert.Equal("E", game.Places.Grid.GetAboveFloorId(new(5, 5)));

        game.StandOn(new(2, 3));
        game.Places.Grid.PutObjectOnPosition(new(2, 3), TileCodes.BLOCK, null);
        game.Sounds.Clear();
        SeeThrows();
        Assert.Equal("E", game.Places.Grid.GetAboveFloorId(new(5, 6)));

        void SeeThrows()
        {
            game.WaitUntil(() => game.Sounds.Contains("enemy_forestBoss_throwEnemy_end"), atMost: 40);
            game.Wait(2);
        }
    }

    /// <summary>After the second hit the king throws twice a round. Only his first throw is a rain of 20.</summary>
    [Fact]
    public void His_rain_of_acorns_comes_once()
    {
        using var game = new TestCampaign(stage: "forest-17");
        using var safe = game.Hero.InvulnerableHolds.Take();
        var king = (Boss)game.Stage.GetBoss()!;
        for (var hits = 0; hits < 2; hits++)
        {
            game.WaitUntil(() => king.IsOpen, atMost: 60);
            king.ReceiveAttack(default, 1, isCritical: false);
        }
        Assert.Equal(20, Throws());
        Assert.InRange(Throws(), 1, 10);

        int Throws()
        {
            game.Sounds.Clear();
            game.WaitUntil(() => game.Sounds.Contains("enemy_forestBoss_throwEnemy_end"), atMost: 40);
            return game.Sounds.Count(static sound => sound == "enemy_forestBoss_throwEnemy");
        }
    }

    /// <summary>
    /// Four thorns strike the same root, 0.3 s apart. The root hurts as long as one of them sticks there.
    /// </summary>
    [Theory]
    [InlineData(0.7, true)]
    [InlineData(1.7, true)]
    [InlineData(2.4, true)]
    [InlineData(2.6, false)]
    public void Roots_hurt_as_long_as_they_are_seen_to(double entersAfter, bool hurts)
    {
        using var game = new TestGame("@..\n...\n...");
        var root = new Vector2Int(1, 0);
        for (var strike = 0; strike < 4; strike++)
            game.Hero.Call(() => FloorSpikeBossForest.Grow("FT-Thorn", game.Stage, root), strike * 0.3f);
        game.Wait(entersAfter);
        game.Hold(Key.Right, 0.05);
        Assert.Equal(hurts, game.Hero.HP < game.Hero.MaxHP);
    }

    /// <summary>The hero's own head once hid a bud, and a player stepped onto it.</summary>
    [Fact]
    public void A_bud_right_above_him_is_seen_before_his_head()
    {
        using var game = new TestGame("...\n@..\n...");
        FloorSpikeBossForest.Grow("FT-Thorn", game.Stage, new(0, 0));
        game.Wait(0.3);
        var bud = game.Stage.Object.FindBelow<FloorSpikeBossForest>()!.Get<Sprite>()!;
        Assert.True(bud.Order > game.Hero.sprites.Max(layer => layer.Order));
        game.Wait(0.5);
        Assert.True(bud.Order < game.Hero.sprites.Min(layer => layer.Order));
    }
}
