using Velmora.Enemies;

namespace Velmora.Lessons;

/// <summary>
/// Explains each kind of frame when the player first sees it: gold around an enemy that he can strike, white while his
/// blow is on its way, red around the hero. It is part of the stages with the first enemies that strike back.
/// </summary>
[MapExtra("second-blow")]
sealed class FrameLesson : Component
{
    const float LookSeconds = 0.1f;

    static SaveManager Save => SaveManager.Instance;
    static Player Hero => GameManager.Instance.player;
    static LocationManager Places => LocationManager.Instance;

    protected override void Start() => StartRoutine(Watch(Get<Stage>()!));

    static IEnumerator<Wait> Watch(Stage stage)
    {
        while (Save is not { KnowsSecondBlow: true, KnowsWhiteFrame: true, KnowsRedFrame: true })
        {
            yield return Wait.Seconds(LookSeconds);
            if (
                Places.currentStage == stage
                && !stage.completed
                && Hints.Instance.MayTellNow
                && Rule(stage) is { } words
            )
                yield return Wait.Until(Hints.Instance.TellNow(words));
        }
    }

    /// <returns>The text for a frame that the player sees and doesn't know yet; null if there is none.</returns>
    static string? Rule(Stage stage)
    {
        foreach (var enemy in stage.Object.FindAllBelow<Enemy>())
        {
            if (enemy.dead || !enemy.ShowsAim(Hero.currentPosIndex))
                continue;
            if (!enemy.ShowsChance)
            {
                if (!Save.KnowsRedFrame)
                {
                    Save.KnowsRedFrame = true;
                    return "RedFrameHint";
                }
            }
            else if (Hero.Fight.Owed.IsFor(enemy.currentPosIndex))
            {
                if (!Save.KnowsWhiteFrame)
                {
                    Save.KnowsWhiteFrame = true;
                    return "WhiteFrameHint";
                }
            }
            else if (!Save.KnowsSecondBlow)
            {
                Save.KnowsSecondBlow = true;
                return "GoldenFrameHint";
            }
        }
        return null;
    }
}
