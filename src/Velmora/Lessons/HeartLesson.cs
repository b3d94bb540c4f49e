namespace Velmora.Lessons;

/// <summary>
/// Tells a wounded player once that temples heal. It waits until he has seen a temple and won a stage: over a fight it
/// hid enemies. Whoever has entered a temple wounded knows it already.
/// </summary>
public sealed class HeartLesson : Manager<HeartLesson>
{
    static SaveManager Save => SaveManager.Instance;
    static LocationManager Places => LocationManager.Instance;
    static Player Hero => GameManager.Instance.player;

    protected override void OnCreated() => Places.Rested += static (_, _) => Save.KnowsTempleHearts |= !Hero.IsHpFull;

    protected override void Start() =>
        Hints.Instance.Teach("TempleHeartHint", IsNeeded, static () => Save.KnowsTempleHearts = true);

    /// <summary>The hero is wounded, and the player has seen a temple but doesn't know that it heals.</summary>
    static bool IsNeeded() =>
        Save is { KnowsTempleHearts: false, VisitedCheckpoint: true }
        && Places.currentStage is CampaignStage { bossStage: false, completed: true }
        && !Hero.IsHpFull;
}
