using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// The piece that the player is editing, with its path, direction and delay. Each change takes effect at once.
/// </summary>
public sealed class SelectedPiece
{
    // The delay's step and its largest value, in milliseconds.
    const int startTimeIncrement = 100;
    const int maxStartTime = 1000;

    /// <summary>The directions in clockwise order.</summary>
    static readonly Direction[] clockwise = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    readonly Workbench bench;

    internal SelectedPiece(Workbench bench, WorkshopObject workshopObject, MapThing thing)
    {
        this.bench = bench;
        this.workshopObject = workshopObject;
        Thing = thing;
        var words = thing.Parameters;
        startTimeMs = (int)MathF.Round(words.Float("delay") * 1000);
        currentRotation = words.One("face", Direction.Down);
        path =
            workshopObject.type == WorkshopObject.Type.Minecart ? Track.PathOf(WorkshopManager.Instance.Map, thing)
            : workshopObject.HasPath ? [.. MapPath.Read(words.Text("path"))]
            : [];
    }

    public WorkshopObject workshopObject { get; }

    /// <summary>The piece as it is on the map.</summary>
    public MapThing Thing { get; private set; }

    /// <summary>The path as the player has drawn it. Steps into a wall are shown, but not stored.</summary>
    public List<Direction> path { get; }

    /// <summary>The delay in milliseconds before the piece begins to move.</summary>
    public int startTimeMs { get; private set; }
    public Direction currentRotation { get; private set; }

    /// <summary>Whether the player can choose the direction. A cart's follows from its path.</summary>
    public bool CanTurn => workshopObject.HasDirection && !IsCart;

    /// <summary>Whether the player can draw a path.</summary>
    public bool CanWalk => workshopObject.HasPath || IsCart;

    bool IsCart => workshopObject.type == WorkshopObject.Type.Minecart;

    /// <summary>Adds a step to the path. A step back removes the last one.</summary>
    public void AddPath(Direction way)
    {
        if (path.Count > 0 && way == path[^1].OpositeDirection())
        {
            RemoveLastPathDirection();
            return;
        }
        if (path.Count == MapLimits.Players.Steps)
            return;
        if (IsCart && !Track.CanGoOn(bench.Without(Thing), Thing.Cell, path, way))
        {
            if (path.Count == 0)
                ScreenPopup.Instance.ShowPopupOk("Message", "NeedEmptySpaceMinecart");
            return;
        }
        path.Add(way);
        Store();
    }

    public void RemoveLastPathDirection()
    {
        if (path.Count == 0)
            return;
        path.RemoveAt(path.Count - 1);
        Store();
    }

    public void ClearPath()
    {
        path.Clear();
        Store();
    }

    public void IncreaseStartTime() => SetStartTime(startTimeMs + startTimeIncrement);

    public void DecreaseStartTime() => SetStartTime(startTimeMs - startTimeIncrement);

    void SetStartTime(int milliseconds)
    {
        startTimeMs = Math.Clamp(milliseconds, 0, maxStartTime);
        Store();
    }

    /// <param name="way">Right turns the piece clockwise.</param>
    public void Rotate(Direction way)
    {
        var turn = way == Direction.Right ? 1 : clockwise.Length - 1;
        currentRotation = clockwise[(Array.IndexOf(clockwise, currentRotation) + turn) % clockwise.Length];
        Store();
    }

    void Store()
    {
        Thing = bench.Replace(
            Thing,
            IsCart
                ? Track.Lay(workshopObject, Thing.Cell, path)
                :
                [
                    workshopObject.At(
                        Thing.Cell,
                        currentRotation,
                        startTimeMs / 1000f,
                        [.. path.Take(Placement.ValidSteps(bench.Without(Thing), Thing.Cell, path))]
                    ),
                ]
        );
        bench.ShowSelected();
    }
}
