using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Whoever is hurt hears once where he gets well, as soon as he has seen a temple: with his last heart, else when he has won.
/// Who has been there hurt knows it.
/// </summary>
public sealed class HeartLesson : Manager<HeartLesson>
{
    static SaveManager Save => SaveManager.Instance;
    static LocationManager Places => LocationManager.Instance;
    static Player Hero => GameManager.Instance.player;

    protected override void OnCreated() => Places.Rested += static (_, _) => Save.KnowsTempleHearts |= !Hero.IsHpFull;

    protected override void Start() => Hints.Instance.Teach(IsNeeded, Tell);

    /// <summary>He has seen a temple, and may be on his way to the next one.</summary>
    static bool IsNeeded() =>
        Save is { KnowsTempleHearts: false, VisitedCheckpoint: true }
        && Places.currentStage is CampaignStage { bossStage: false } stage
        && !Hero.IsHpFull
        && (Hero.HP == 1 || stage.completed);

    static void Tell()
    {
        Save.KnowsTempleHearts = true;
        ScreenNotifications.Instance.ShowDefaultNotification("TempleHeartHint");
    }
}
