using Velmora.World.Maps;

namespace Velmora.Core;

/// <summary>Leads from the open window to the first step.</summary>
public sealed class GameStart : Component
{
    protected override void Start()
    {
        var locations = LocationManager.Instance;
        var stage = Game.Root.AddChild("Stage").Add<Stage>();
        stage.map = MapFile.Load(
            Path.Combine(AppContext.BaseDirectory, "content", "maps", "forest-00.txt"),
            Game.Templates.Names
        );
        locations.currentLocation = locations.currentStage = stage;
        stage.Load();
        CameraController.Instance.SetCameraLimits(
            stage.minCameraPosition,
            stage.maxCameraPosition,
            stage.fixCameraOnTop
        );
    }
}
