using Velmora.Bosses;
using Velmora.Characters;
using Velmora.Engine.Sprites;
using Velmora.Tests.World;
using Velmora.World;

namespace Velmora.Tests.Bosses;

public class MaestroTests
{
    /// <summary>
    /// The Maestro is out of reach on his podium. Each hand that is hit, however hard, costs him one piece of his
    /// health bar.
    /// </summary>
    [Fact]
    public void Only_his_hands_feel_blows()
    {
        using var game = new TestCampaign(stage: "music-13");
        using var tough = game.Hero.InvincibleHolds.Take();
        var maestro = (Boss)game.Stage.GetBoss()!;
        game.WaitUntil(() => game.Sounds.Contains("enemy_musicBoss_alert_start"));
        game.StandOn(new(5, 5));
        game.Press(Direction.Up);
        game.Wait(1);
        game.Release(Direction.Up);
        Assert.Equal((6, new(5, 5)), (maestro.hp, game.Hero.currentPosIndex));

        game.StandOn(new(2, 8));
        game.WaitUntil(() => Hands(game).Count(hand => !hand.invulnerable) == 2, atMost: 30);
        foreach (var hand in Hands(game))
        {
            Assert.True(hand.ReceiveAttack(default, 3, isCritical: true));
            Assert.False(hand.ReceiveAttack(default, 3, isCritical: true));
        }
        Assert.Equal(4, maestro.hp);
        game.Sounds.Clear();
        game.Wait(0.7);
        Assert.Contains("enemy_musicBoss_search_return", game.Sounds);
        Assert.Empty(Hands(game));

        // The next two hands leave by themselves, and the Maestro begins his round anew.
        game.StandOn(new(2, 6));
        game.Sounds.Clear();
        game.WaitUntil(() => Hands(game).Count == 2, atMost: 40);
        Assert.DoesNotContain("enemy_musicBoss_search_return", game.Sounds);
        game.Sounds.Clear();
        game.WaitUntil(() => Hands(game).Count == 0, atMost: 3);
        game.Wait(3);
        Assert.Equal(4, maestro.hp);
        Assert.Contains("enemy_musicBoss_spawnEnemy_prepare", game.Sounds);
    }

    /// <summary>Only eight cells are free. Whoever has come out of one leaves it for the next round.</summary>
    [Fact]
    public void He_never_runs_out_of_cells_for_his_musicians()
    {
        using var game = new TestCampaign(stage: "music-13");
        using var safe = game.Hero.InvulnerableHolds.Take();
        game.WaitUntil(() => game.Sounds.Contains("enemy_musicBoss_alert_start"));
        game.StandOn(new(2, 3));
        for (var x = 1; x <= 9; x++)
        for (var row = 6; row <= 11; row++)
            if (x > 2 || row > 9)
                game.Places.Grid.PutObjectOnPosition(new(x, row), TileCodes.BLOCK, null);
        for (var round = 0; round < 4; round++)
        {
            game.WaitUntil(() => game.Sounds.Contains("enemy_musicBoss_enemySpawn"), atMost: 40);
            game.WaitUntil(() => game.Sounds.Contains("enemy_musicBoss_search_return"), atMost: 40, () => Hands(game));
            game.Sounds.Clear();
        }
    }

    /// <summary>The ballerina among them never turns later.</summary>
    [Fact]
    public void His_musicians_come_out_with_their_eyes_on_the_hero()
    {
        using var game = new TestCampaign(stage: "music-13");
        using var safe = game.Hero.InvulnerableHolds.Take();
        var maestro = game.Stage.GetBoss()!;
        maestro.hp = 3;
        game.StandOn(new(5, 8));
        var lookLeft = new Dictionary<Enemy, bool>();
        // The first hatch opens under the hero, who doesn't budge.
        game.WaitUntil(() => lookLeft.Count == 4, atMost: 20, meanwhile: Look);
        Assert.All(lookLeft, static seen => Assert.Equal(seen.Key.currentPosIndex.x > 5, seen.Value));

        void Look()
        {
            foreach (var enemy in game.Stage.enemies)
                if (enemy != maestro)
                    lookLeft.TryAdd(enemy, enemy.Object.FindBelow<Animator>()!.Object.Get<Sprite>()!.IsFlipped);
        }
    }

    /// <summary>The mark must not disappear before the hatch opens.</summary>
    [Fact]
    public void A_hatch_is_marked_until_it_opens()
    {
        using var game = new TestCampaign(stage: "music-13");
        using var tough = game.Hero.InvincibleHolds.Take();
        game.WaitUntil(() => game.Sounds.Contains("misc_floorMusicBoss_open"), atMost: 60);

        var marks = game.Stage.Object.FindAllBelow<Sprite>().FindAll(sprite => sprite.Picture?.Name == "hatch/alert");

        Assert.Contains(marks, mark => mark.Alpha > 0.9f);
    }

    /// <summary>
    /// One trombone slides in from the left, another meets it from the right and turns back. They push the hero out of
    /// their way, and leave all cells free. Even slow frames skip no cell.
    /// </summary>
    [Theory]
    [InlineData(1.0 / 60)]
    [InlineData(2)]
    public void Trombones_take_the_hall_cell_by_cell_and_give_it_back(double frame)
    {
        using var game = new TestCampaign(stage: "music-13");
        var maestro = (Boss)game.Stage.GetBoss()!;
        game.WaitUntil(() => game.Sounds.Contains("enemy_musicBoss_alert_start"));
        maestro.StopRoutines();
        game.StandOn(new(9, 9));
        TromboneBossMusic.Slide(maestro, new(1, 8), 1);
        TromboneBossMusic.Slide(maestro, new(11, 8), 1);
        TromboneBossMusic.Slide(maestro, new(11, 9), 1);
        var taken = new HashSet<int>();
        for (var time = 0.0; time < 3.5; time += Math.Min(frame, 0.25))
        {
            game.Game.Advance(frame);
            taken.UnionWith(Enumerable.Range(0, 13).Where(x => game.Places.Grid.GetAboveFloorId(new(x, 8)) == "B"));
        }
        Assert.Equal([2, 3, 4, 5, 6, 7, 8, 9, 10], taken.Order());
        Assert.Equal((1, new(8, 9)), (game.Hero.HP, game.Hero.currentPosIndex));
        Assert.DoesNotContain(Enumerable.Range(1, 11), x => game.Places.Grid.GetAboveFloorId(new(x, 8)) == "B");
    }

    /// <summary>A hand gropes on the cell where the hero died. His revival must not strike it.</summary>
    [Fact]
    public void Who_revives_on_a_hand_rises_beside_it()
    {
        using var game = new TestCampaign(stage: "music-13");
        var maestro = (Boss)game.Stage.GetBoss()!;
        game.WaitUntil(() => game.Sounds.Contains("enemy_musicBoss_alert_start"));
        game.StandOn(new(2, 8));
        using (game.Hero.InvincibleHolds.Take())
            game.WaitUntil(() => Hands(game).Count == 2, atMost: 30);
        var hand = Hands(game)[0];
        game.Places.Grid.RemoveObjectFromPosition(game.Hero.currentPosIndex, TileCodes.PLAYER);
        game.Hero.currentPosIndex = hand.currentPosIndex;
        game.Hero.dead = true;
        game.Hero.Revive();
        game.Wait(1.6);
        Assert.Equal((6, false), (maestro.hp, hand.dead));
        Assert.NotEqual(hand.currentPosIndex, game.Hero.currentPosIndex);
    }

    /// <summary>A sword cuts whoever it beats in two, and the hero steps there. Not so with a hand.</summary>
    [Fact]
    public void The_last_blow_leaves_his_hand_whole()
    {
        using var game = new TestCampaign(stage: "music-13");
        var wardrobe = PlayerEquipmentManager.Instance;
        wardrobe.EquipEquipment(wardrobe.GetEquipmentById(PlayerEquipment.Category.Accessory, 4)!, 0);
        var maestro = (Boss)game.Stage.GetBoss()!;
        game.WaitUntil(() => game.Sounds.Contains("enemy_musicBoss_alert_start"));
        game.StandOn(new(2, 8));
        using (game.Hero.InvincibleHolds.Take())
            game.WaitUntil(() => Hands(game).Count(hand => !hand.invulnerable) == 2, atMost: 30);
        maestro.hp = 1;
        var cell = Hands(game)[1].currentPosIndex + Direction.Down;
        game.StandOn(cell);
        game.Press(Direction.Up);
        game.WaitUntil(() => maestro.dead, atMost: 2);
        game.Release(Direction.Up);
        game.Wait(0.5);
        Assert.Equal(cell, game.Hero.currentPosIndex);
        Assert.DoesNotContain(
            game.Stage.Object.FindAllBelow<Sprite>(),
            static sprite => sprite.Object.Parent!.Name == "FallenHalves"
        );
    }

    /// <summary>Returns the Maestro's hands, and removes the musicians, who would only disturb the test.</summary>
    static List<Enemy> Hands(TestCampaign game)
    {
        foreach (var enemy in game.Stage.enemies)
            if (enemy is not (Boss or EnemyBossMusicHand))
                enemy.Die();
        return game.Stage.enemies.FindAll(enemy => enemy is EnemyBossMusicHand);
    }
}
