using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>The piece whose panel is open: its way, its side, its patience. All that is told to it counts at once.</summary>
public sealed class SelectedPiece
{
    const int startTimeIncrement = 100;
    const int maxStartTime = 1000;

    /// <summary>Every stage has to fit into its text.</summary>
    const int MostSteps = 100;

    /// <summary>By a turn to the right.</summary>
    static readonly Direction[] round = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    readonly Workbench bench;

    internal SelectedPiece(Workbench bench, WorkshopObject workshopObject, MapThing thing)
    {
        (this.bench, this.workshopObject, Thing) = (bench, workshopObject, thing);
        var words = thing.Parameters;
        startTimeMs = (int)MathF.Round(words.Seconds("delay") * 1000);
        currentRotation = words.One("face", Direction.Down);
        path =
            workshopObject.type == WorkshopObject.Type.Minecart ? Track.PathOf(WorkshopManager.Instance.Map, thing)
            : workshopObject.HasPath ? [.. MapPath.Read(words.Text("path"))]
            : [];
    }

    public WorkshopObject workshopObject { get; }

    /// <summary>As it is on the map.</summary>
    public MapThing Thing { get; private set; }

    /// <summary>As it was drawn; steps into a wall are shown, but don't count.</summary>
    public List<Direction> path { get; }
    public int startTimeMs { get; private set; }
    public Direction currentRotation { get; private set; }

    public bool CanTurn => workshopObject.HasDirection && !IsCart;
    bool IsCart => workshopObject.type == WorkshopObject.Type.Minecart;
    public bool CanWalk => workshopObject.HasPath || IsCart;

    /// <summary>One step more; back to where it came from takes the last one away.</summary>
    public void AddPath(Direction way)
    {
        if (path.Count > 0 && way == path[^1].OpositeDirection())
        {
            RemoveLastPathDirection();
            return;
        }
        if (path.Count == MostSteps)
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

    /// <param name="way">Right is with the clock.</param>
    public void Rotate(Direction way)
    {
        var turn = way == Direction.Right ? 1 : round.Length - 1;
        currentRotation = round[(Array.IndexOf(round, currentRotation) + turn) % round.Length];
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
