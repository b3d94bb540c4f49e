namespace Velmora.World.Landscapes;

/// <summary>
/// Hides somebody of whom the window's left or right edge would leave less than half. In tall windows a whole row of
/// spectators would be slivers.
/// </summary>
sealed class SeenByHalf(SceneObject who) : Component, IUpdated
{
    public void Update()
    {
        var camera = CameraController.Instance;
        who.IsActiveItself = Math.Abs(Object.Position.X - camera.Object.Position.X) < camera.ViewSize.X / 2;
    }
}
