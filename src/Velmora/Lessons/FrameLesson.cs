using Velmora.Enemies;

namespace Velmora.Lessons;

/// <summary>
/// Explains each kind of frame when the player first sees it: gold around an enemy that he can strike, red around the
/// hero or on the ground around a mole. A white one, while his blow is on its way, explains itself. The lesson is part
/// of the stages with the first enemies that strike back.
/// </summary>
[MapExtra("second-blow")]
sealed class FrameLesson : Component
{
    const float LookSeconds = 0.1f;

    /// <summary>
    /// Seconds in which a frame fades in. The lesson stops the time, and the player must see what it speaks of.
    /// </summary>
    const float FadeSeconds = 0.1f;

    /// <summary>Seconds in which red ground has blinked and is bright again, so that the player sees it.</summary>
    const float BlinkSeconds = 0.35f;

    const string Golden = "GoldenFrameHint";
    const string Red = "RedFrameHint";
    const string Ground = "MarkedGroundHint";

    readonly List<Enemy> enemies = [];

    static SaveManager Save => SaveManager.Instance;
    static Player Hero => GameManager.Instance.player;
    static LocationManager Places => LocationManager.Instance;

    protected override void Start() => StartRoutine(Watch(Get<Stage>()!));

    IEnumerator<Wait> Watch(Stage stage)
    {
        while (Save is not { KnowsSecondBlow: true, KnowsRedFrame: true, KnowsMarkedGround: true })
        {
            yield return Wait.Seconds(LookSeconds);
            if (
                Places.currentStage == stage
                && !stage.completed
                && Hints.Instance.MayTellNow
                && FindNew(stage) is { } enemy
            )
            {
                var rule = RuleOf(enemy);
                yield return Wait.Seconds(rule == Ground ? BlinkSeconds : FadeSeconds);
                if (RuleOf(enemy) == rule)
                    yield return Wait.Until(Explain(enemy));
            }
        }
    }

    /// <summary>Returns an enemy that shows a frame which the player doesn't know yet.</summary>
    Enemy? FindNew(Stage stage)
    {
        stage.Object.FindAllBelow(enemies);
        return enemies.Find(IsNew);
    }

    static bool IsNew(Enemy enemy) =>
        RuleOf(enemy) switch
        {
            Golden => !Save.KnowsSecondBlow,
            Red => !Save.KnowsRedFrame,
            Ground => !Save.KnowsMarkedGround,
            _ => false,
        };

    /// <summary>Explains an enemy's frame as long as it is there. A player who answers it changes or ends it.</summary>
    static IEnumerator<Wait> Explain(Enemy enemy)
    {
        var rule = RuleOf(enemy)!;
        Save.KnowsSecondBlow |= rule == Golden;
        Save.KnowsRedFrame |= rule == Red;
        Save.KnowsMarkedGround |= rule == Ground;
        return Hints.Instance.TellNow(rule, isTrue: () => RuleOf(enemy) == rule);
    }

    /// <returns>The text for the frame that an enemy shows the player at the moment; null if there is none.</returns>
    static string? RuleOf(Enemy enemy) =>
        enemy is EnemyMole { isHidden: true, dead: false } && enemy.IsAboutToStrike(Hero.currentPosIndex) ? Ground
        : enemy.dead || !enemy.ShowsAim(Hero.currentPosIndex) ? null
        : !enemy.ShowsChance ? Red
        : Hero.Fight.Owed.IsFor(enemy.currentPosIndex) ? null
        // The text says to strike again, so the hero must have struck.
        : enemy.hp < enemy.maxHp ? Golden
        : null;
}
