namespace Velmora.World;

/// <summary>
/// What leads him from stage to stage: the campaign, a single stage, a run that is made on the way. It says what lies behind
/// each door, and what kind of place that is; the place itself says what is different there.
/// </summary>
public interface IRun
{
    /// <summary>Before its first step somebody has to be chosen who takes it.</summary>
    bool NeedsHero => false;

    /// <summary>Puts him where it begins, or where he left off.</summary>
    void Begin();

    /// <summary>The stage behind a door; it may be made just now. Null where the run is over.</summary>
    StageTemplate? Behind(Door door);

    /// <summary>He has gone through a door behind which nothing lies.</summary>
    void End() => LocationManager.Instance.MoveToTown(arriveOnEntrance: true);

    /// <summary>The kind of place that its stages are.</summary>
    Stage NewStage();
}
