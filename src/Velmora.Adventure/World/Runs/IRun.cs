namespace Velmora.World;

/// <summary>
/// Leads the hero from stage to stage: the campaign, a single stage, or a run that is made on the way. A run says what
/// lies behind each door, and what kind of place that is; the place itself says what is different there.
/// </summary>
public interface IRun
{
    /// <summary>Whether the player has to choose a hero before the first step.</summary>
    bool NeedsHero => false;

    /// <summary>Puts the hero where the run begins, or where he left off.</summary>
    void Begin();

    /// <summary>Finds the stage behind a door, or makes it just now. Null where the run is over.</summary>
    StageTemplate? Behind(Door door);

    /// <summary>Called when the hero has gone through a door behind which nothing lies.</summary>
    void End() => LocationManager.Instance.MoveToTown(arriveOnEntrance: true);

    /// <summary>Makes an empty stage of the kind that the run needs.</summary>
    Stage NewStage();
}
