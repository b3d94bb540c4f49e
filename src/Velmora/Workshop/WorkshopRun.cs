namespace Velmora.Workshop;

/// <summary>Building, and trying out what was built.</summary>
public sealed class WorkshopRun : IRun
{
    public void Begin() => LocationManager.Instance.MoveToWorkshopCreateMode();

    public StageTemplate? Behind(Door door) => null;

    public Stage NewStage() => new TestedStage();
}
