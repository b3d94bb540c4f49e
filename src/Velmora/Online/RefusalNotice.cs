using Velmora.UI;

namespace Velmora.Online;

/// <summary>Tells the player what the server doesn't take, in words for each reason there is.</summary>
public sealed class RefusalNotice : Manager<RefusalNotice>
{
    /// <summary>What the server says to each save is news only once.</summary>
    readonly HashSet<Refusal> known = [];

    /// <summary>What it means for him, and what he can do.</summary>
    public static string WordsFor(Refusal refusal) =>
        refusal switch
        {
            Refusal.OldGame => "UpdateGameVersion",
            Refusal.ClosedFeature => "FeatureMaintenance",
            Refusal.ClosedServer => "ServerMaintenance",
            Refusal.Senseless => "ServerRefuses",
            Refusal.SaveTooLong => "SaveTooLong",
            Refusal.StageAgainstRules => "StageRefused",
            Refusal.DuelOver => "DuelCameTooLate",
            Refusal.RaceOver => "RaceCameTooLate",
            Refusal.RaceOfAnotherBuild => "RaceNeedsUpdate",
            Refusal.RaceUnproven => "RaceUnproven",
            Refusal.PrizeGone => "PrizeGone",
        };

    /// <summary>He waits for an answer.</summary>
    public void TellNow(Refusal refusal)
    {
        known.Add(refusal);
        ScreenPopup.Instance.ShowPopupOk("Message", WordsFor(refusal));
    }

    /// <summary>He does something else by now, and hears it when he can read.</summary>
    public void Tell(Refusal refusal)
    {
        // Whatever is closed opens again, and then all is done by itself.
        if (refusal is Refusal.ClosedFeature or Refusal.ClosedServer)
            return;
        var lasts = refusal is Refusal.OldGame or Refusal.SaveTooLong;
        if (known.Add(refusal) || !lasts)
            LateNews.Instance.Tell(WordsFor(refusal), isForNow: lasts);
    }
}
