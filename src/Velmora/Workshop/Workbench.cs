using Velmora.Arranging;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// Handles what the player does to his stage: he places, moves and removes pieces, and paints the ground. He can select
/// one piece to edit it.
/// </summary>
public sealed class Workbench(WorkshopManager manager, EditedStage stage) : IWorkbench
{
    const float ReturnSeconds = 0.2f;
    const float DropSeconds = 0.08f;

    static readonly WorkshopCatalogue catalogue = WorkshopCatalogue.Written;

    readonly PathPreview preview = stage.Object.AddChild("Path").Add(new PathPreview(stage));

    /// <summary>The frame around the cell of the selected piece.</summary>
    readonly SceneObject cursor = HiddenFrame(stage);
    readonly RefusalSign refusal = stage.Object.AddChild("Refusal").Add<RefusalSign>();

    /// <summary>The map without the piece that the player is moving; null if he isn't moving any.</summary>
    MapFile? restOfMap;

    /// <summary>
    /// Whether the brush paints cells, or wipes them clean. The first cell of a stroke that can be painted decides;
    /// null until then.
    /// </summary>
    bool? brushPaints;

    MapFile Map => manager.Map;

    /// <summary>The map without the piece that the player is moving.</summary>
    MapFile Rest => restOfMap ?? Map;

    // ---- For the screen

    /// <summary>
    /// The kind of ground that the player paints, decorative or impassable; null if he isn't painting.
    /// </summary>
    public WorkshopObject.Type? Brush
    {
        get;
        set
        {
            if (field == value)
                return;
            EndEdit();
            field = value;
            stage.IsPale = IsPainting;
            BrushChanged?.Invoke();
        }
    }

    public event Action? BrushChanged;

    /// <summary>The piece that the player is editing; null if there is none.</summary>
    public SelectedPiece? Selected { get; private set; }

    public event Action? SelectionChanged;

    /// <summary>Raised when a new piece has been placed.</summary>
    public event Action<WorkshopObject, MapThing>? Added;

    // ---- Moving pieces

    public SceneObject Place => stage.Object;

    public float PullDistance => 10;

    public (Vector2Int First, Vector2Int Size) Cells => (new(1, 1), manager.Size);

    public bool IsPainting => Brush is not null;

    public ICarried? PieceAt(Vector2Int cell)
    {
        if (
            (Placement.StandingAt(Map, cell) ?? Placement.LyingAt(Map, cell)) is not { } thing
            || catalogue.Of(thing) is not { type: not WorkshopObject.Type.MinecartRail } piece
        )
            return null;
        var shown = stage.Shown(thing);
        // The piece may still be gliding to its cell.
        shown.KillTweens();
        shown.LocalPosition = cell.Centre;
        return new WorkshopObjectPrefab(piece, thing, shown, isNew: false);
    }

    /// <summary>Makes a new piece out of the palette.</summary>
    public ICarried Make(WorkshopObject piece)
    {
        Brush = null;
        EndEdit();
        return new WorkshopObjectPrefab(piece, piece.At(default), stage.Make(piece.Thing), isNew: true);
    }

    public void Lift(ICarried piece)
    {
        var held = (WorkshopObjectPrefab)piece;
        held.IsEdited = Selected?.Thing == held.Thing;
        if (held.IsEdited)
            PauseEdit();
        else
            EndEdit();
        var place = held.Object.LocalPosition;
        var scale = held.Object.LocalScale;
        held.Object = stage.Make(held.Thing);
        held.Object.LocalPosition = place;
        held.Object.LocalScale = scale;
        stage.Show(restOfMap = Without(held.Thing));
    }

    public bool CanDropObject(ICarried piece, Vector2Int cell)
    {
        var held = (WorkshopObjectPrefab)piece;
        var map = Rest;
        return Placement.CanDropObject(map, held.workshopObject, cell)
            && (
                PathOf(held) is not { } path
                || Track.Fit(map, cell, path).Count >= Math.Min(path.Count, Track.FewestSteps)
            );
    }

    public void Hover(ICarried piece, Vector2Int cell)
    {
        var held = (WorkshopObjectPrefab)piece;
        if (PathOf(held) is { Count: > 0 })
            stage.ShowGround(Rest.Put(ThingsOf(held, cell)));
        else
            preview.Show(Rest, held.workshopObject, held.Thing with { X = cell.x, Row = cell.y });
    }

    public void Drop(ICarried piece, Vector2Int cell)
    {
        var held = (WorkshopObjectPrefab)piece;
        manager.Change(Rest.Put(ThingsOf(held, cell)));
        var thing = Map.Things.First(thing => thing.Cell == cell && thing.Template == held.Thing.Template);
        Settle(held, thing, DropSeconds);
        stage.Game.Mixer.Play("misc_workshop_placeObject");
        if (!held.IsNew)
            return;
        if (held.workshopObject.type == WorkshopObject.Type.Minecart)
            SetSelectedItem(thing);
        Added?.Invoke(held.workshopObject, thing);
    }

    public void Return(ICarried piece, bool isRefused)
    {
        var held = (WorkshopObjectPrefab)piece;
        if (isRefused)
            stage.Game.Mixer.Play("misc_workshop_placeObjectInvalidPosition");
        stage.Show(Map);
        Settle(held, held.IsNew ? null : held.Thing, ReturnSeconds);
    }

    public void Remove(ICarried piece)
    {
        var held = (WorkshopObjectPrefab)piece;
        if (held.Thing.Code == TileCodes.PLAYER)
        {
            Return(piece, isRefused: true);
            return;
        }
        if (!held.IsNew)
            manager.Change(Rest);
        Settle(held, null, 0);
    }

    /// <summary>Selects the piece for editing, except the hero, who has nothing to edit.</summary>
    public void Tap(ICarried piece)
    {
        var held = (WorkshopObjectPrefab)piece;
        if (held.workshopObject.category == WorkshopObject.Category.Player)
            EndEdit();
        else
            SetSelectedItem(held.Thing);
    }

    public void TapBeside() => EndEdit();

    public bool UseDirection(Direction way)
    {
        if (Selected is not { CanWalk: true } selected)
            return false;
        selected.AddPath(way);
        return true;
    }

    /// <summary>
    /// Ends the movement of a piece. It glides to its cell, or is gone. A piece that was being edited is opened again.
    /// </summary>
    void Settle(WorkshopObjectPrefab held, MapThing? into, float seconds)
    {
        preview.Hide();
        restOfMap = null;
        if (into is not null)
        {
            var shown = stage.Shown(into);
            shown.LocalPosition = held.Object.LocalPosition;
            shown.MoveLocalTo(into.Cell.Centre, seconds).InRealTime();
        }
        held.Object.Destroy();
        if (into is not null && held.IsEdited)
            SetSelectedItem(into);
    }

    // ---- The ground

    public bool Paint(Vector2Int cell, bool begins)
    {
        if (Brush is not { } brush)
            return false;
        if (begins)
            brushPaints = null;
        if (!Brushes.CanPaint(Map, brush, cell))
        {
            refusal.Rise(cell);
            return false;
        }
        var isPainted = Brushes.IsPainted(Map, brush, cell);
        brushPaints ??= !isPainted;
        if (brushPaints != isPainted)
            manager.Change(Brushes.Paint(Map, brush, cell, !isPainted));
        return true;
    }

    // ---- The selected piece

    static SceneObject HiddenFrame(EditedStage stage)
    {
        var frame = CellFrame.Show(stage.Object);
        frame.IsActiveItself = false;
        return frame;
    }

    public void SetSelectedItem(MapThing thing)
    {
        if (Selected?.Thing == thing)
            return;
        EndEdit();
        Selected = new(this, catalogue.Of(thing)!, thing);
        ShowSelected();
    }

    /// <summary>
    /// Closes the selected piece. Steps into a wall are forgotten, and a cart without a track is removed.
    /// </summary>
    public void EndEdit()
    {
        if (Selected is not { } selected)
            return;
        Deselect();
        if (selected.workshopObject.type == WorkshopObject.Type.Minecart && selected.path.Count < Track.FewestSteps)
            manager.Change(Without(selected.Thing));
        SelectionChanged?.Invoke();
    }

    /// <summary>
    /// Closes the selected piece while the player moves it. Unlike <see cref="EndEdit"/> it keeps a cart without a
    /// track.
    /// </summary>
    void PauseEdit()
    {
        Deselect();
        SelectionChanged?.Invoke();
    }

    public bool DeleteSelectedtObject()
    {
        if (Selected is not { } selected)
            return false;
        Deselect();
        manager.Change(Without(selected.Thing));
        SelectionChanged?.Invoke();
        return true;
    }

    void Deselect()
    {
        Selected = null;
        preview.Hide();
        cursor.IsActiveItself = false;
    }

    /// <summary>Replaces the selected piece after it was edited.</summary>
    internal MapThing Replace(MapThing old, IEnumerable<MapThing> things)
    {
        manager.Change(Without(old).Put(things));
        return Map.Things.First(thing => thing.Cell == old.Cell && thing.Template == old.Template);
    }

    internal void ShowSelected()
    {
        preview.Show(Without(Selected!.Thing), Selected.workshopObject, Selected.Thing, Selected.path);
        cursor.LocalPosition = Selected.Thing.Cell.Centre + World.Landscapes.Landscape.Lift;
        cursor.IsActiveItself = true;
        SelectionChanged?.Invoke();
    }

    /// <summary>Returns the map without a thing. A cart's rails are removed, too.</summary>
    internal MapFile Without(MapThing thing) =>
        Map.Take(thing.Code == TileCodes.MINECART ? Map.Things.Where(Rides.Rails.IsRail).Append(thing) : [thing]);

    List<Direction>? PathOf(WorkshopObjectPrefab held) =>
        held.workshopObject.type == WorkshopObject.Type.Minecart && !held.IsNew ? Track.PathOf(Map, held.Thing) : null;

    IEnumerable<MapThing> ThingsOf(WorkshopObjectPrefab held, Vector2Int cell) =>
        PathOf(held) is { } path
            ? Track.Lay(held.workshopObject, cell, Track.Fit(Rest, cell, path))
            : [held.Thing with { X = cell.x, Row = cell.y }];
}
