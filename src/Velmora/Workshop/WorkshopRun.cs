namespace Velmora.Workshop;

/// <summary>The run in which the player builds a stage and tries it out.</summary>
public sealed class WorkshopRun : IRun
{
    public void Begin() => LocationManager.Instance.MoveToWorkshopCreateMode();

    public StageTemplate? Behind(Door door) => null;

    public Stage NewStage() => new TestedStage();
}
