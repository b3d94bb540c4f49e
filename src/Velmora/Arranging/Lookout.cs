using Velmora.World.Landscapes;

namespace Velmora.Arranging;

/// <summary>
/// Moves the camera over a bench. It goes far enough to bring every cell into the open part of the window, whatever
/// covers the rest.
/// </summary>
public sealed class Lookout(IWorkbench bench, Widget window) : Component
{
    const float SettleSeconds = 0.2f;

    /// <summary>Speed of the camera when a piece is carried over the edge, in cells a second.</summary>
    const float EdgeSpeed = 7;

    /// <summary>Width of the visible border around the cells, in cells.</summary>
    const float BorderCells = 1.25f;

    /// <summary>Whether a small bench is seen from near.</summary>
    public bool ComesNear { get; init; }

    SceneObject Camera => CameraController.Instance.cameraTransform;

    protected override void OnEnabled()
    {
        CameraController.Instance.FollowHolds.Take(this);
        Game.Outside.Screen.Resized += Fit;
    }

    protected override void OnDisabled() => Game.Outside.Screen.Resized -= Fit;

    /// <summary>
    /// Returns the place on the bench below a point of the interface. A piece that hangs there has its feet in that
    /// place.
    /// </summary>
    public Vector2 PlaceUnder(Vector2 point) => Game.Canvas.ToWorld(point) - Landscape.Lift - bench.Place.Position;

    public static Vector2Int CellAt(Vector2 place) => new((int)MathF.Floor(place.X), (int)MathF.Round(0.5f - place.Y));

    /// <summary>Returns where a cell is on the screen.</summary>
    public Vector2 PointOf(Vector2Int cell) => PointOf(cell.Centre);

    /// <summary>Returns where a piece is on the screen whose feet are in this place.</summary>
    public Vector2 PointOf(Vector2 place) => Game.Canvas.FromWorld(place + Landscape.Lift + bench.Place.Position);

    /// <summary>Moves the view with a finger that pulls the ground.</summary>
    public void Pull(Vector2 way)
    {
        Camera.KillTweens();
        Camera.LocalPosition -= way / Game.Canvas.WorldUnit;
    }

    /// <summary>Whether a point lies in the open part of the window.</summary>
    public bool Sees(Vector2 point) => window.Contains(window.ToLocal(point));

    /// <summary>Moves the view on while a piece is carried over the edge of the window's open part.</summary>
    public void Follow(Vector2 point)
    {
        var place = window.ToLocal(point);
        var beyond = place - Vector2.Clamp(place, window.Corner, window.Corner + window.Size);
        if (beyond == Vector2.Zero)
            return;
        Camera.KillTweens();
        Camera.LocalPosition = Nearest(
            Camera.LocalPosition + Vector2.Normalize(beyond) * EdgeSpeed * Game.Time.Real.Delta
        );
    }

    /// <summary>
    /// Lets the view glide back to the bench. If the bench has another size, it is seen from its new distance at once,
    /// because nobody can aim at cells that shrink.
    /// </summary>
    public void Settle()
    {
        if (ComesNear && CameraController.Instance.WideView != Whole)
            Fit();
        else
            GlideTo(Nearest(Camera.LocalPosition));
    }

    /// <summary>Moves the view back at once, after the window or its open part has changed.</summary>
    public void Fit()
    {
        Camera.KillTweens();
        if (ComesNear)
            Approach();
        Camera.LocalPosition = Nearest(Camera.LocalPosition);
    }

    /// <summary>Brings a cell and its neighbours into the open part of the window.</summary>
    public void Show(Vector2Int cell)
    {
        var (corner, end) = Open();
        var place = cell.Centre + Landscape.Lift + bench.Place.Position;
        var around = new Vector2(BorderCells + 0.5f);
        GlideTo(Nearest(Between(Camera.LocalPosition, place + around - end, place - around - corner)));
    }

    /// <summary>Brings a cell into the open part of the window if a list has opened over it.</summary>
    public void Uncover(Vector2Int cell)
    {
        Game.Canvas.ArrangeNow();
        if (!Sees(PointOf(cell)))
            Show(cell);
    }

    /// <summary>What the window must show, so that all cells lie in its open part.</summary>
    Panorama Whole
    {
        get
        {
            Game.Canvas.ArrangeNow();
            var (_, (columns, rows)) = bench.Cells;
            return new(
                default,
                new Vector2(columns + 2 * BorderCells, rows + 2 * BorderCells) * Game.Canvas.Size / window.Size
            );
        }
    }

    void Approach()
    {
        var camera = CameraController.Instance;
        camera.WideView = Whole;
        // A tall window shows a large bench in parts, because fingers need large cells.
        camera.Columns = Math.Min(Whole.Size.X, 2 * ViewDistance.BetweenBars.X);
    }

    void GlideTo(Vector2 place)
    {
        if (Vector2.DistanceSquared(place, Camera.LocalPosition) < 1e-4f)
            return;
        Camera.KillTweens();
        Camera.MoveLocalTo(place, SettleSeconds).InRealTime();
    }

    /// <summary>Returns the open part of the window as the camera sees it, relative to the camera.</summary>
    (Vector2 Corner, Vector2 End) Open()
    {
        Game.Canvas.ArrangeNow();
        var unit = Game.Canvas.WorldUnit;
        return (window.ToScene(window.Corner) / unit, window.ToScene(window.Corner + window.Size) / unit);
    }

    Vector2 Nearest(Vector2 place)
    {
        var (corner, end) = Open();
        var ((x, row), (columns, rows)) = bench.Cells;
        var low = new Vector2(x, 1 - row - rows) + Landscape.Lift + bench.Place.Position - new Vector2(BorderCells);
        var high = low + new Vector2(columns, rows) + new Vector2(2 * BorderCells);
        return Between(place, low - corner, high - end);
    }

    /// <summary>
    /// Keeps the camera between two limits. If everything is visible at once, the first one lies beyond the last, and
    /// the camera rests in the middle.
    /// </summary>
    static Vector2 Between(Vector2 place, Vector2 first, Vector2 last) =>
        new(Between(place.X, first.X, last.X), Between(place.Y, first.Y, last.Y));

    static float Between(float place, float first, float last) =>
        first < last ? Math.Clamp(place, first, last) : (first + last) / 2;
}
