namespace Velmora.UI;

/// <summary>
/// Asks the player before he leaves a stage and tells him what he would lose. If he would lose nothing, he leaves at
/// once.
/// </summary>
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
