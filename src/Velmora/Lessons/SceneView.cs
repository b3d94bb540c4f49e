namespace Velmora.Lessons;

/// <summary>The camera during a scene of the story. It shows a column of the stage, and not the hero.</summary>
sealed class SceneView
{
    /// <summary>The column that the camera shows; null while it follows the hero.</summary>
    float? watchedX;

    static CameraController Camera => CameraController.Instance;

    /// <summary>Moves the camera to a column.</summary>
    public void Watch(float x, float seconds)
    {
        watchedX = x;
        Camera.Object.MoveLocalTo(PlaceToWatch(x), seconds);
    }

    /// <summary>Ends the scene's view, wherever the camera is by now.</summary>
    public void LookAway()
    {
        watchedX = null;
        Camera.Object.KillTweens();
    }

    /// <summary>Moves the camera when the window changes its shape, so that it still shows the same.</summary>
    public void KeepInView()
    {
        if (watchedX is not { } x)
            return;
        Camera.Object.KillTweens();
        Camera.Object.LocalPosition = PlaceToWatch(x);
    }

    /// <summary>
    /// Returns the camera's place for a column. If the window shows the whole stage, the camera stands still.
    /// </summary>
    static Vector2 PlaceToWatch(float x) =>
        new(Math.Clamp(x, Camera.minCameraPosition.X, Camera.maxCameraPosition.X), Camera.CurrentTargetPosition.Y);
}
