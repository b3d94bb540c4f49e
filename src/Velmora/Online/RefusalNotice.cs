using Velmora.UI;

namespace Velmora.Online;

/// <summary>Tells the player why the server has refused something, with a text for each reason.</summary>
public sealed class RefusalNotice : Manager<RefusalNotice>
{
    /// <summary>
    /// Reasons that the player knows already. The server may repeat one with each save, but he is told once.
    /// </summary>
    readonly HashSet<Refusal> knownReasons = [];

    /// <summary>Returns the text that says what a refusal means for the player, and what he can do.</summary>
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

    /// <summary>Tells a refusal at once, because the player waits for an answer.</summary>
    public void TellNow(Refusal refusal)
    {
        knownReasons.Add(refusal);
        ScreenPopup.Instance.ShowPopupOk("Message", WordsFor(refusal));
    }

    /// <summary>Tells a refusal later, when the player can read it: he does something else by now.</summary>
    public void Tell(Refusal refusal)
    {
        // Closed features and servers open again, and then the promise is kept by itself.
        if (refusal is Refusal.ClosedFeature or Refusal.ClosedServer)
            return;
        var lasts = refusal is Refusal.OldGame or Refusal.SaveTooLong;
        if (knownReasons.Add(refusal) || !lasts)
            LateNews.Instance.Tell(WordsFor(refusal), isForNow: lasts);
    }
}
