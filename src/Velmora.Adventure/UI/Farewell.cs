namespace Velmora.UI;

/// <summary>
/// Asks the player before he leaves a stage and tells him what he would lose. If he would lose nothing, he leaves at
/// once.
/// </summary>
static class Farewell
{
    static LocationManager Places => LocationManager.Instance;
    static ScreenPopup Popup => ScreenPopup.Instance;

    /// <param name="energy">The price of leaving.</param>
    public static void Ask(Action leave, int energy = 0)
    {
        if (Places.currentLocation is not { LosesByLeaving: true })
            leave();
        else if (StageToBeginAgain is { } number)
            Popup.ShowPopupEnergy(
                "MessageBeginAgain",
                leave,
                energy,
                number,
                Game.Current.Texts[$"WorldName{Places.currentPlayingWorldId}"]
            );
        else
            Popup.ShowPopupEnergy("MessageBackToTown", leave, energy);
    }

    /// <summary>
    /// The number of the stage with which the present run began, if the hero has won any of the run's stages and would
    /// have to win it again.
    /// </summary>
    static int? StageToBeginAgain
    {
        get
        {
            if (Places.currentStage is not CampaignStage stage)
                return null;
            var behind = Places.GetQtyStagesBetweenCheckpoints().Behind;
            return stage.completed || behind > 0 ? Places.Route.NumberOf(Places.currentPlayingStageId - behind) : null;
        }
    }
}
