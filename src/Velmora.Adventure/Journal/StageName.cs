namespace Velmora.Journal;

/// <summary>A stage of the campaign, as the journal names it: one word for the service, two for the engine.</summary>
/// <param name="Joint">What stands between the world and the number in the one word.</param>
public readonly record struct StageName(string World, int Number, string Joint = "-")
{
    static LocationManager Places => LocationManager.Instance;

    /// <summary>The stage that the hero plays.</summary>
    public static StageName Played =>
        new(
            $"{Places.CurrentPlayingWorldName()}{Places.PlayingHardIncrementString()}",
            Places.currentPlayingStageId + 1
        );
}
