using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Whoever has won with a wound hears once where he gets well, as soon as he has seen a temple. Who has been there hurt knows it.
/// </summary>
public sealed class HeartLesson : Manager<HeartLesson>
{
    static SaveManager Save => SaveManager.Instance;
    static bool IsHurt => !GameManager.Instance.player.IsHpFull;

    protected override void OnCreated()
    {
        LocationManager.Instance.Won += Tell;
        LocationManager.Instance.Rested += (_, _) => Save.KnowsTempleHearts |= IsHurt;
    }

    static void Tell(Stage stage)
    {
        if (
            Save.KnowsTempleHearts
            || !IsHurt
            || stage is not CampaignStage { bossStage: false }
            || !Save.VisitedCheckpoint
        )
            return;
        Save.KnowsTempleHearts = true;
        ScreenNotifications.Instance.ShowDefaultNotification("TempleHeartHint");
    }
}
