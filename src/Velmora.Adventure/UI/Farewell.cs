namespace Velmora.UI;

/// <summary>Before he leaves a stage he hears what that costs him. Where it costs nothing he goes at once.</summary>
static class Farewell
{
    static LocationManager Places => LocationManager.Instance;
    static ScreenPopup Popup => ScreenPopup.Instance;

    public static void Ask(Action leave)
    {
        if (Places.currentLocation is not { LosesByLeaving: true })
            leave();
        else if (
            Places is { currentStage: CampaignStage { completed: var isWon }, Route: var route }
            && Places.GetQtyStagesBetweenCheckpoints().Behind is var behind
            && (isWon || behind > 0)
        )
            Popup.ShowPopupYesNo(
                "Message",
                "MessageBeginAgain",
                leave,
                null,
                route.NumberOf(Places.currentPlayingStageId - behind),
                Game.Current.Texts[$"WorldName{Places.currentPlayingWorldId}"]
            );
        else
            Popup.ShowPopupYesNo("Message", "MessageBackToTown", leave);
    }
}
