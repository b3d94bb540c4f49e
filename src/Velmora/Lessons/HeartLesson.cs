using Velmora.Taps;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Whoever is hurt hears once where he gets well, as soon as he has seen a temple: with his last heart when he has a moment to
/// read, else when he has won. Who has been there hurt knows it.
/// </summary>
public sealed class HeartLesson : Manager<HeartLesson>
{
    const float LookSeconds = 0.2f;

    /// <summary>Whoever has just been hit gets away first.</summary>
    const float BreathSeconds = 1.5f;

    double busy;

    static SaveManager Save => SaveManager.Instance;
    static LocationManager Places => LocationManager.Instance;
    static Player Hero => GameManager.Instance.player;

    /// <summary>He has seen a temple, and may be on his way to the next one.</summary>
    static bool IsDue =>
        Save is { KnowsTempleHearts: false, VisitedCheckpoint: true }
        && Places.currentStage is CampaignStage { bossStage: false }
        && !Hero.IsHpFull;

    protected override void OnCreated()
    {
        Places.Won += static _ =>
        {
            if (IsDue)
                Tell();
        };
        Places.Rested += static (_, _) => Save.KnowsTempleHearts |= !Hero.IsHpFull;
        CallEvery(LookSeconds, LookAfterHim);
    }

    void LookAfterHim()
    {
        var isDue = IsDue && Hero is { HP: 1, dead: false } && ScreenNotifications.Instance.IsFree;
        if (!isDue || !CanReadIn(Places.currentStage!))
            busy = Game.Time.Game.Now;
        else if (Game.Time.Game.Now >= busy + BreathSeconds)
            Tell();
    }

    /// <summary>Nobody is near, or he stands still and nobody aims at him.</summary>
    static bool CanReadIn(Stage stage) =>
        stage.IsQuiet(Hero.currentPosIndex) || (Rests.Instance.IsStill && !stage.IsAimedAt(Hero.currentPosIndex));

    static void Tell()
    {
        Save.KnowsTempleHearts = true;
        ScreenNotifications.Instance.ShowDefaultNotification("TempleHeartHint");
    }
}
