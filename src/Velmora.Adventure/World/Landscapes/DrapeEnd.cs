namespace Velmora.World.Landscapes;

/// <summary>
/// One end of the drape above a stage. It hangs in the window's upper corner, however wide the window is: elsewhere it
/// would look torn off.
/// </summary>
/// <param name="side">-1 for the window's left corner, 1 for the right one.</param>
sealed class DrapeEnd(float side) : Component, IUpdated
{
    /// <summary>Hangs an end of the drape into each upper corner of the window.</summary>
    /// <param name="y">How far down the drape reaches, in pixels.</param>
    public static void HangBoth(Layout layout, int middle, int y)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            layout.Inhabit(
                middle,
                y,
                foot: 0,
                place =>
                {
                    place.Add(new Sprite("proscenium/drape-end") { IsFlipped = side < 0 });
                    place.Add(new DrapeEnd(side));
                }
            );
    }

    public void Update()
    {
        var camera = CameraController.Instance;
        var edge = camera.Object.Position.X + side * camera.ViewSize.X / 2;
        Object.Position = new Vector2(edge, Object.Position.Y);
    }
}
