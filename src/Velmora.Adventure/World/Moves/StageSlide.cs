using Velmora.World.Landscapes;

namespace Velmora.World.Moves;

/// <summary>
/// Lets the picture glide from one stage to the next, while time stands still. The new stage lies at its final place,
/// the old one so far from it that neither is seen from the other. The old stage, the hero and the camera first jump as
/// one, which nobody sees; then the camera and the hero glide over.
/// </summary>
/// <param name="exit">The old stage's door, through which the hero goes.</param>
sealed class StageSlide(Door exit, Location old, Stage stage)
{
    const float SlideSeconds = 1;

    /// <summary>Cells between the visible parts of both stages, so that no treetop there reaches into either.</summary>
    const float Between = 4;

    /// <summary>
    /// How far the woods of both stages reach into each other, in cells, so that no glade shows between them. From half
    /// a cell on, the last cell of one stage would show bare ground on the other's way.
    /// </summary>
    const float Overlap = 0.49f;

    readonly CameraController camera = CameraController.Instance;
    readonly Vector2 ahead = exit.direction.ToVector2();

    /// <summary>The place of the new stage's door, by which the hero arrives.</summary>
    readonly Vector2 arrival = stage.GetDoorToSpawn(exit.direction)!.Object.LocalPosition;

    static Player Hero => GameManager.Instance.player;

    public IEnumerator<Wait> Run()
    {
        using var still = Hero.Game.Time.Pauses.Take();
        Hero.StopStep();
        GameManager.Instance.playerTargetPos.Hide();
        var start = Hero.Object.LocalPosition;
        var view = camera.Object.LocalPosition;
        var jump = MoveApart();
        CloudOffset.Instance.Follow(jump);
        SeasonsAir.Instance.Follow(jump);
        Hero.Object.LocalPosition = start + jump;
        Hero.UpdatePlayerSortingLayer(DrawingOrder.HeroBetweenStages);
        Hero.Object.MoveLocalTo(arrival, SlideSeconds).Ease(Ease.Linear).InRealTime();
        // The camera's goal is asked for anew in each step, because the window may change meanwhile.
        Hero.Game.Tweens.Value(camera.Object, 0, 1, SlideSeconds, MoveCamera).Ease(Ease.Linear).InRealTime();
        yield return Wait.RealSeconds(SlideSeconds);

        void MoveCamera(float share) =>
            camera.Object.LocalPosition = Vector2.Lerp(view + jump, camera.CurrentTargetPosition, share);
    }

    /// <summary>
    /// Moves the old stage away from the new one. How much the window shows beyond each door decides how far.
    /// </summary>
    /// <returns>The old stage's jump.</returns>
    Vector2 MoveApart()
    {
        var from = exit.Object.LocalPosition;
        var edge = Math.Abs(Vector2.Dot(camera.ViewSize, ahead)) / 2;
        var behindExit = Math.Max(0, edge - Vector2.Dot(from - camera.Object.LocalPosition, ahead));
        // The camera tells where it will look when the hero has arrived.
        Hero.Object.LocalPosition = arrival;
        LocationManager.Instance.ShowToCamera(stage, glides: true);
        var behindArrival = Math.Max(0, edge - Vector2.Dot(camera.CurrentTargetPosition - arrival, ahead));

        var distance = MathF.Ceiling(behindExit + Between + behindArrival);
        var jump = arrival - from - distance * ahead;
        old.Object.LocalPosition += jump;
        DrawBorder(arrival - (distance - behindExit + behindArrival) / 2 * ahead, jump);
        return jump;
    }

    /// <summary>
    /// Lets each stage show only its own side of the way, and sorts the rows of both as those of one place.
    /// </summary>
    void DrawBorder(Vector2 middle, Vector2 jump)
    {
        middle = new Vector2(MathF.Round(middle.X), MathF.Round(middle.Y));
        foreach (var map in old.Object.FindAllBelow<TileMap>())
            map.Border = (middle + Overlap * ahead - jump, ahead, Between / 2 + Overlap);
        foreach (var map in stage.Object.FindAllBelow<TileMap>())
            map.Border = (middle - Overlap * ahead, -ahead, Between / 2 + Overlap);
        stage.Object.FindBelow<Landscape>()!.Continue(old.Object.FindBelow<Landscape>()!);

        var rows = (int)MathF.Round(-jump.Y);
        foreach (var drawable in old.Object.FindAllBelow<Drawable>())
            drawable.Order += rows * Extensions.layersDistance;
    }
}
