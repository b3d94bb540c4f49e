namespace Velmora.Core;

/// <summary>Leads from the open window to the first step.</summary>
public sealed class GameStart : Component
{
    protected override void Start() => LocationManager.Instance.LoadCurrentStage();
}
