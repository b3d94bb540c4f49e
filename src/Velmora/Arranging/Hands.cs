using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>
/// What fingers, mouse, keys and lists do with a bench. Whoever presses a piece has it: it grows, follows after a moment or
/// a pull, and ends on a cell, in the bin, or where it came from. Free ground is pulled to look around.
/// </summary>
public sealed class Hands(IWorkbench bench, Lookout lookout) : Component, IUpdated
{
    enum Doing
    {
        Nothing,

        /// <summary>It may become a tap, or a piece that is carried.</summary>
        Pressing,
        Carrying,
        Painting,

        /// <summary>The ground was pressed, and may be pulled.</summary>
        Looking,
    }

    const float HoldSeconds = 0.25f;
    const float Lifted = 1.2f;
    const float LiftSeconds = 0.1f;

    /// <summary>No finger: keys and lists lead.</summary>
    const int Nobody = int.MinValue;

    /// <summary>A finger would hide what hangs under it: it hangs straight above.</summary>
    static readonly Vector2 besideFinger = new(0, 64);

    CellMarks taken = null!;
    CellMarks target = null!;
    Doing doing;
    int finger = Nobody;
    Vector2 start;
    Vector2 point;
    double since;
    ICarried? piece;
    Widget? picture;

    /// <summary>From the pointer's place on the bench to the piece's.</summary>
    Vector2 grip;
    Vector2Int? cell;
    bool hasEntered;
    Vector2 mouse;

    /// <summary>What is dropped there is gone. It appears as soon as something is carried.</summary>
    public Bin? Bin { get; init; }

    /// <summary>Lessons, questions and tests: nobody touches anything.</summary>
    public Holds Holds { get; } = new();

    public bool AreBusy => doing != Doing.Nothing;

    /// <summary>He has pressed it in its list: the cell that he presses next gets it.</summary>
    public PullOut? Chosen
    {
        get;
        set
        {
            if (field == value)
                return;
            var last = field;
            field = value;
            last?.Show(isChosen: false);
            value?.Show(isChosen: true);
        }
    }

    /// <summary>What is carried at the moment.</summary>
    public ICarried? Carried => doing == Doing.Carrying ? piece : null;

    /// <summary>It may still become a tap.</summary>
    internal ICarried? Pressed => doing == Doing.Pressing ? piece : null;

    /// <summary>What is carried finds a place here, or the bin.</summary>
    internal bool CanPutDown =>
        Carried is { } held && (Bin?.IsOpen == true || cell is { } below && bench.CanDropObject(held, below));

    /// <summary>Its cells, from the one under the pointer; without it just that one.</summary>
    internal (Vector2Int First, Vector2Int Size) Reach =>
        Carried is { CustomSize: var size } && Lookout.CellAt(default(Vector2Int).Centre + grip) is var corner
            ? (new(corner.x, corner.y - size.y + 1), size)
            : (default, new(1, 1));

    protected override void OnCreated()
    {
        taken = Object.AddChild("Taken").Add<CellMarks>();
        target = Object.AddChild("Target").Add<CellMarks>();
        Holds.Changed += isHeld =>
        {
            if (isHeld)
                Cancel();
        };
    }

    protected override void OnEnabled() => Game.Outside.Screen.Resized += Cancel;

    protected override void OnDisabled()
    {
        Cancel();
        Game.Outside.Screen.Resized -= Cancel;
    }

    public void Update()
    {
        if (Game.Input.WasInterrupted)
            Cancel();
        else if (Holds.AreFree)
            Follow(Game.Canvas.FreeTouches);
        LookAround();
        if (doing == Doing.Pressing && Game.Time.Real.Now - since >= HoldSeconds)
            Carry();
        if (doing == Doing.Carrying)
            Hover();
    }

    void Follow(IReadOnlyList<Touch> touches)
    {
        for (var i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            var place = Game.Canvas.FromPixels(touch.Position);
            if (touch.Phase == TouchPhase.Began && !AreBusy)
            {
                finger = touch.Finger;
                Press(Game.Canvas.FromPixels(touch.Start));
            }
            if (touch.Finger != finger)
                continue;
            // Whoever is quick has gone on in the same step.
            if (place != point)
                MoveTo(place);
            if (touch.Phase == TouchPhase.Ended)
                Release();
        }
    }

    /// <summary>The mouse's other button pulls the ground, whatever the first one does there.</summary>
    void LookAround()
    {
        var pointer = Game.Canvas.FromPixels(Game.Input.Pointer);
        if (Game.Input.IsHeld(Key.MouseRight) && doing is Doing.Nothing or Doing.Painting)
            lookout.Pull(pointer - mouse);
        else if (Game.Input.WasReleased(Key.MouseRight))
            lookout.Settle();
        mouse = pointer;
    }

    // ---- A pointer: a finger, the mouse, or the frame that keys lead

    public void Press(Vector2 place)
    {
        (start, point, since) = (place, place, Game.Time.Real.Now);
        cell = null;
        if (bench.IsPainting && IsOnBench(CellUnder(place)))
        {
            Chosen = null;
            doing = Doing.Painting;
            Paint();
            return;
        }
        piece = bench.IsPainting ? null : bench.PieceAt(CellUnder(place));
        doing = piece is null ? Doing.Looking : Doing.Pressing;
        if (piece is null)
            return;
        grip = piece.Object.LocalPosition - lookout.PlaceUnder(place);
        Grow();
    }

    void Grow()
    {
        piece!.Object.KillTweens();
        piece.Object.ScaleTo(Lifted, LiftSeconds).Ease(Ease.Linear).InRealTime();
    }

    public void MoveTo(Vector2 place)
    {
        var moved = place - point;
        point = place;
        switch (doing)
        {
            case Doing.Pressing when Vector2.Distance(start, point) > bench.PullDistance:
                Carry();
                break;
            case Doing.Painting:
                Paint();
                break;
            // Keys lead the view from cell to cell.
            case Doing.Looking when finger != Nobody:
                lookout.Pull(moved);
                break;
        }
    }

    public void Release()
    {
        var (done, held) = (doing, piece);
        var isTap = Vector2.Distance(start, point) <= bench.PullDistance;
        if (done == Doing.Carrying)
            Hover();
        LetGo();
        switch (done)
        {
            case Doing.Pressing when !PutChosen():
                bench.Tap(held!);
                break;
            case Doing.Looking:
                lookout.Settle();
                if (isTap && !PutChosen())
                    bench.TapBeside();
                break;
            case Doing.Carrying when Bin?.IsOpen == true:
                bench.Remove(held!);
                break;
            case Doing.Carrying when cell is { } below && bench.CanDropObject(held!, below):
                bench.Drop(held!, below);
                lookout.Uncover(below);
                break;
            case Doing.Carrying:
                bench.Return(held!, isRefused: true);
                break;
        }
        Bin?.Hide();
    }

    /// <summary>
    /// A piece that he has only pressed in its list comes to the cell that he presses now, as if pulled there. Where there is no
    /// room for it, he still has it.
    /// </summary>
    /// <returns>False when there is none.</returns>
    bool PutChosen()
    {
        if (Chosen?.Take() is not { } thing)
            return false;
        var here = Lookout.CellAt(lookout.PlaceUnder(point) + GripOf(thing));
        if (!bench.CanDropObject(thing, here))
        {
            bench.Return(thing, isRefused: true);
            return true;
        }
        Chosen = null;
        thing.Object.LocalPosition = here.Centre;
        bench.Drop(thing, here);
        return true;
    }

    /// <summary>Nobody has let go: a piece is back where it was.</summary>
    public void Cancel()
    {
        var held = Carried;
        if (!AreBusy)
            return;
        LetGo();
        Bin?.Hide();
        if (held is not null)
            bench.Return(held, isRefused: false);
    }

    /// <summary>He doesn't want what he carries, or has chosen.</summary>
    /// <returns>False when there is nothing of the kind.</returns>
    public bool PutAway()
    {
        var hadSomething = AreBusy || Chosen is not null;
        Cancel();
        Chosen = null;
        return hadSomething;
    }

    /// <summary>Without a way to the bin: what is carried, else what lies on the cell.</summary>
    /// <returns>False when there is nothing of the kind.</returns>
    internal bool ThrowAway(Vector2Int from)
    {
        var thing = Carried;
        if (thing is null)
        {
            if (AreBusy || bench.IsPainting || bench.PieceAt(from) is not { } lying)
                return false;
            bench.Lift(thing = lying);
        }
        LetGo();
        Bin?.Hide();
        bench.Remove(thing);
        return true;
    }

    void LetGo()
    {
        if (piece is { Object.IsDestroyed: false })
        {
            piece.Object.KillTweens();
            piece.Object.ScaleTo(1, LiftSeconds).InRealTime();
        }
        picture?.Destroy();
        (doing, piece, picture, finger) = (Doing.Nothing, null, null, Nobody);
        taken.Clear();
        target.Clear();
    }

    // ---- A piece

    /// <summary>A new piece out of a list: whoever has it there leads it by MoveTo and Release.</summary>
    /// <param name="overTools">Shows it as long as it hangs over buttons, which the stage lies below.</param>
    public void Take(ICarried thing, Vector2 place, Widget? overTools = null)
    {
        Cancel();
        (piece, point, start) = (thing, place, place);
        picture = overTools;
        ScreenManager.Instance.Above.Add(picture);
        grip = GripOf(thing);
        if (Game.Input.Device == InputDevice.Finger)
            grip += besideFinger / Game.Canvas.WorldUnit;
        Begin();
    }

    /// <summary>
    /// A finger holds its middle. Keys hold it by a cell of its own: half a cell beside them it would hang between two rows.
    /// </summary>
    Vector2 GripOf(ICarried thing)
    {
        var (wide, high) = (thing.CustomSize.x, thing.CustomSize.y);
        return Game.Input.IsByKeys ? new Vector2((1 - wide) / 2, 0) : new Vector2(1 - wide, 1 - high) / 2;
    }

    /// <summary>What is pressed comes along.</summary>
    internal void Carry()
    {
        bench.Lift(piece!);
        Begin();
    }

    void Begin()
    {
        (doing, cell, hasEntered, Chosen) = (Doing.Carrying, null, false, null);
        Grow();
        Bin?.Show();
        var (first, size) = bench.Cells;
        for (var row = first.y; row < first.y + size.y; row++)
        for (var x = first.x; x < first.x + size.x; x++)
            if (bench.IsTaken(piece!, new(x, row)))
                taken.Mark(new(x, row), "cells/no");
        Hover();
    }

    void Hover()
    {
        Bin?.Watch(point);
        // Out of a list it comes from beyond the edge. Keys lead the view themselves.
        var isOpen = lookout.Sees(point);
        hasEntered |= isOpen;
        if (hasEntered && !Game.Input.IsByKeys)
            lookout.Follow(point);
        var place = lookout.PlaceUnder(point) + grip;
        piece!.Object.LocalPosition = place;
        if (picture is not null)
        {
            // The finger may still be on the list when the piece above it hangs over the bench already.
            picture.Position = lookout.PointOf(place);
            picture.IsActiveItself = !lookout.Sees(picture.Position);
        }
        var below = Lookout.CellAt(place);
        if (below == cell)
            return;
        cell = below;
        target.Clear();
        var fits = bench.CanDropObject(piece, below);
        piece.ChangeColor(fits);
        if (!fits)
            return;
        piece.SetDepth(below.y);
        for (var x = 0; x < piece.CustomSize.x; x++)
        for (var up = 0; up < piece.CustomSize.y; up++)
            target.Mark(new(below.x + x, below.y - up), "cells/ok");
        bench.Hover(piece, below);
    }

    // ---- Paint

    /// <summary>Every cell on the way there, however quick it was.</summary>
    void Paint()
    {
        var goal = CellUnder(point);
        if (cell is not { } from)
        {
            PaintOn(goal, begins: true);
            return;
        }
        while (from != goal)
        {
            var (right, down) = (goal.x - from.x, goal.y - from.y);
            from =
                Math.Abs(right) >= Math.Abs(down)
                    ? new(from.x + Math.Sign(right), from.y)
                    : new(from.x, from.y + Math.Sign(down));
            PaintOn(from, begins: false);
        }
    }

    void PaintOn(Vector2Int here, bool begins)
    {
        cell = here;
        if (IsOnBench(here))
            target.Mark(here, bench.Paint(here, begins) ? "cells/paint" : "cells/no");
    }

    Vector2Int CellUnder(Vector2 place) => Lookout.CellAt(lookout.PlaceUnder(place));

    bool IsOnBench(Vector2Int here)
    {
        var (first, size) = bench.Cells;
        return here.x >= first.x && here.y >= first.y && here.x < first.x + size.x && here.y < first.y + size.y;
    }
}
