using System.Numerics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Start;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>Draws whole maps as the game shows them, with a little of their surroundings.</summary>
static class MapPictures
{
    /// <summary>Cells that are shown around the map on each side.</summary>
    const int CellsAround = 2;

    /// <param name="look">Called while the place is loaded, to inspect the game.</param>
    public static Shot Draw(MapFile map, Action<Game>? look = null)
    {
        using var game = GameScene.Create(new Outside());
        Places.Open(map);
        // Enemies that appear in a whirl grow from nothing, so they are shown at full size at once.
        foreach (var enemy in LocationManager.Instance.currentStage?.enemies ?? [])
            enemy.Object.LocalScale = Vector2.One;
        game.Step();
        look?.Invoke(game);

        var size = new Vector2(map.Width + 2 * CellsAround, map.Height + 2 * CellsAround);
        var camera = CameraController.Instance;
        camera.FollowHolds.Take();
        camera._camera.HalfHeight = size.Y / 2;
        camera.Object.Position = new Vector2(map.Width / 2f, 1 - map.Height / 2f);
        return Offscreen.Draw((int)size.X * Frame.ArtPixels, (int)size.Y * Frame.ArtPixels, game.Draw);
    }
}
