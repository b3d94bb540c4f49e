using Velmora.Bosses;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Bosses;

public class ArenaTests
{
    /// <summary>
    /// The hero enters from the room before the arena, sees the health bar fill with 18 ticks, and can walk 4 s after
    /// his arrival. If he gives up, he wakes outside the arena and no longer sees or hears the boss. The second time
    /// there is no introduction.
    /// </summary>
    [Fact]
    public void A_boss_is_introduced_once_and_left_behind_in_a_defeat()
    {
        using var game = BeforeTheRootKing();
        var place = game.Place;
        game.StandBefore(game.Room!.WayOn);
        game.Press(Direction.Up);
        game.WaitUntil(() => game.Places.currentStage is { bossStage: true });
        game.Release(Direction.Up);
        game.WaitUntil(() => GameManager.Instance.isPlaying);
        game.Wait(3.9);
        Assert.False(InputManager.Instance.detectionEnabled);
        Assert.Equal(18, game.Sounds.Count(sound => sound == "ui_bar_boss_fill"));
        game.Wait(0.15);
        Assert.True(InputManager.Instance.detectionEnabled);

        game.WaitUntil(() => game.Sounds.Contains("enemy_forestBoss_alert_start"));
        game.Hero.HP = 1;
        game.Hero.ReceiveAttack(default, "Test");
        game.WaitUntil(() => ScreenRevive.Instance.IsShown);
        game.Wait(1);
        ScreenRevive.Instance.ButtonSkip();
        game.WaitUntil(() => game.Place == place && InputManager.Instance.detectionEnabled);
        game.Sounds.Clear();
        game.Wait(15);
        Assert.False(ScreenIngame.Instance.bossHealthBar.bar.IsActive);
        Assert.DoesNotContain(game.Sounds, sound => sound.StartsWith("enemy_"));

        game.StandBefore(game.Room!.WayOn);
        game.Press(Direction.Up);
        game.WaitUntil(() => game.Places.currentStage is { bossStage: true });
        game.Release(Direction.Up);
        game.WaitUntil(() => GameManager.Instance.isPlaying);
        game.Wait(0.5);
        game.Press(Direction.Left);
        game.Wait(0.1);
        Assert.True(InputManager.Instance.detectionEnabled);
    }

    /// <summary>
    /// Thorns grow before the Root King and trombones slide beside the Maestro, at places where nothing strikes in the
    /// first round.
    /// </summary>
    /// <param name="hp">The boss's health in the later round.</param>
    [Theory]
    [InlineData("forest-17", 5, 5, 1, "enemy_forestBoss_returnAttack")]
    [InlineData("music-13", 3, 4, 4, "enemy_musicBoss_search")]
    public void Nobody_is_safe_beside_a_boss_for_ever(string stage, int x, int row, int hp, string endOfRound)
    {
        using var game = new TestCampaign(stage: stage);
        using var tough = game.Hero.InvulnerableHolds.Take();
        var boss = (Boss)game.Stage.GetBoss()!;
        game.WaitUntil(() => game.Sounds.Any(sound => sound.EndsWith("alert_start")));
        game.StandOn(new(x, row));
        Assert.False(IsThreatened());
        boss.hp = hp;
        Assert.True(IsThreatened());

        bool IsThreatened()
        {
            var isThreatened = false;
            game.Sounds.Clear();
            game.WaitUntil(
                () => game.Sounds.Contains(endOfRound),
                atMost: 120,
                meanwhile: () =>
                    isThreatened |=
                        game.Game.Time.Steps % 24 == 0
                        && game.Stage.Object.FindAllBelow<IDanger>()
                            .Any(one =>
                                one is FloorSpikeBossForest or TromboneBossMusic && one.Threatened.Contains(new(x, row))
                            )
            );
            return isThreatened;
        }
    }

    /// <summary>Every boss needs a wound picture for each of its poses and each health bar but the last.</summary>
    [Fact]
    public void Each_bar_but_the_last_leaves_a_wound()
    {
        foreach (var (type, mark) in Templates.Marked(typeof(Boss).Assembly))
        {
            if (!type.IsSubclassOf(typeof(Boss)))
                continue;
            var row = Parameters.Parse(mark.Parameters);
            var (boss, bars) = (PictureBook.Installed.Subject(row.Text("art")), row.Number("hp"));
            var wounds = PictureBook.Installed.Subject($"{boss.Name}_wounds").Pictures;
            foreach (var step in boss.Clips["Idle"].Steps.Concat(boss.Clips["Hit"].Steps))
            {
                Assert.Contains($"{step.Picture}-{bars - 1}", wounds);
                Assert.DoesNotContain($"{step.Picture}-{bars}", wounds);
            }
        }
    }

    /// <summary>Starts as if all stages before the Root King were already drawn.</summary>
    static TestCampaign BeforeTheRootKing()
    {
        var maps = Directory
            .GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "maps"))
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), File.ReadAllText);
        maps["forest-09"] = maps["forest-17"];
        var stored = new Preferences();
        stored.Set("CurrentStage", 9);
        var game = new TestCampaign(stored, maps);
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        game.GoOn();
        game.WaitUntil(() => game.Room!.WayOn.open);
        return game;
    }
}
