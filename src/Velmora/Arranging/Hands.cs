using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>
/// Lets fingers, mouse, keys and lists arrange pieces on a bench. A pressed piece grows, follows after a moment or a
/// pull, and ends on a cell, in the bin, or where it came from. Pulling at free ground moves the view.
/// </summary>
public sealed class Hands(IWorkbench bench, Lookout lookout) : Component, IUpdated
{
    enum Doing
    {
        Nothing,

        /// <summary>A piece was pressed. It may become a tap, or the piece may be carried.</summary>
        Pressing,
        Carrying,
        Painting,

        /// <summary>The ground was pressed, and may be pulled.</summary>
        Looking,
    }

    const float HoldSeconds = 0.25f;
    const float LiftedScale = 1.2f;
    const float LiftSeconds = 0.1f;

    /// <summary>Stands for no finger, while keys or lists move the piece.</summary>
    const int NoFinger = int.MinValue;

    /// <summary>A finger would hide a piece below it, so the piece hangs straight above the finger.</summary>
    static readonly Vector2 aboveFinger = new(0, 64);

    CellMarks target = null!;
    Doing doing;
    int finger = NoFinger;

    /// <summary>Where on the canvas the pointer was pressed.</summary>
    Vector2 pressStart;

    /// <summary>Where on the canvas the pointer is now.</summary>
    Vector2 pointerPlace;

    double pressedAt;
    ICarried? piece;
    Widget? pictureOverTools;

    /// <summary>Distance from the pointer's place on the bench to the piece's place.</summary>
    Vector2 gripOffset;

    /// <summary>The cell under the piece or the brush; null until there has been one.</summary>
    Vector2Int? cell;

    /// <summary>Whether the carried piece has been over the bench.</summary>
    bool hasEntered;

    /// <summary>Where the mouse was in the last step.</summary>
    Vector2 lastPointer;

    /// <summary>The bin, which appears as soon as something is carried.</summary>
    public Bin? Bin { get; init; }

    /// <summary>Held during lessons, questions and tests: nobody can touch anything then.</summary>
    public Holds Holds { get; } = new();

    public bool AreBusy => doing != Doing.Nothing;

    /// <summary>The piece that the player has pressed in its list. The next cell that he presses gets it.</summary>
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

    /// <summary>The piece that is being carried, or null.</summary>
    public ICarried? Carried => doing == Doing.Carrying ? piece : null;

    /// <summary>The piece that is pressed and may still become a tap, or null.</summary>
    internal ICarried? Pressed => doing == Doing.Pressing ? piece : null;

    /// <summary>Whether the carried piece can be put down here or lies over the bin.</summary>
    internal bool CanPutDown =>
        Carried is { } held && (Bin?.IsOpen == true || cell is { } below && bench.CanDropObject(held, below));

    /// <summary>
    /// The cells of the carried piece, relative to the cell under the pointer. Without a piece it is just that cell.
    /// </summary>
    internal (Vector2Int First, Vector2Int Size) Reach =>
        Carried is { CustomSize: var size } && Lookout.CellAt(default(Vector2Int).Centre + gripOffset) is var corner
            ? (new(corner.x, corner.y - size.y + 1), size)
            : (default, new(1, 1));

    protected override void OnCreated()
    {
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
        if (doing == Doing.Pressing && Game.Time.Real.Now - pressedAt >= HoldSeconds)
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
            // A quick touch may begin, move and end within the same step.
            if (place != pointerPlace)
                MoveTo(place);
            if (touch.Phase == TouchPhase.Ended)
                Release();
        }
    }

    /// <summary>The mouse's right button pulls the ground, whatever the left one does there.</summary>
    void LookAround()
    {
        var pointer = Game.Canvas.FromPixels(Game.Input.Pointer);
        if (Game.Input.IsHeld(Key.MouseRight) && doing is Doing.Nothing or Doing.Painting)
            lookout.Pull(pointer - lastPointer);
        else if (Game.Input.WasReleased(Key.MouseRight))
            lookout.Settle();
        lastPointer = pointer;
    }

    // ---- The pointer: a finger, the mouse, or the frame that keys move

    public void Press(Vector2 place)
    {
        pressStart = place;
        pointerPlace = place;
        pressedAt = Game.Time.Real.Now;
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
        gripOffset = piece.Object.LocalPosition - lookout.PlaceUnder(place);
        Grow();
    }

    void Grow()
    {
        piece!.Object.KillTweens();
        piece.Object.ScaleTo(LiftedScale, LiftSeconds).Ease(Ease.Linear).InRealTime();
    }

    public void MoveTo(Vector2 place)
    {
        var moved = place - pointerPlace;
        pointerPlace = place;
        switch (doing)
        {
            case Doing.Pressing when Vector2.Distance(pressStart, pointerPlace) > bench.PullDistance:
                Carry();
                break;
            case Doing.Painting:
                Paint();
                break;
            // The frame moves the view from cell to cell, so keys don't pull it.
            case Doing.Looking when finger != NoFinger:
                lookout.Pull(moved);
                break;
        }
    }

    public void Release()
    {
        var done = doing;
        var held = piece;
        var isTap = Vector2.Distance(pressStart, pointerPlace) <= bench.PullDistance;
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
    /// Puts a piece that the player has only pressed in its list onto the cell that he presses now. If there is no
    /// room, the piece stays chosen.
    /// </summary>
    /// <returns>False if no piece is chosen.</returns>
    bool PutChosen()
    {
        if (Chosen?.Take() is not { } thing)
            return false;
        var here = Lookout.CellAt(lookout.PlaceUnder(pointerPlace) + GripOf(thing));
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

    /// <summary>Puts a carried piece back where it was, because the player hasn't finished the movement.</summary>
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

    /// <summary>Puts away whatever the player carries or has chosen, because he doesn't want it.</summary>
    /// <returns>False if there is nothing to put away.</returns>
    public bool PutAway()
    {
        var hadSomething = AreBusy || Chosen is not null;
        Cancel();
        Chosen = null;
        return hadSomething;
    }

    /// <summary>Removes the carried piece without a way to the bin, or else the piece that lies on the cell.</summary>
    /// <returns>False if there is no piece to remove.</returns>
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
        pictureOverTools?.Destroy();
        doing = Doing.Nothing;
        piece = null;
        pictureOverTools = null;
        finger = NoFinger;
        target.Clear();
    }

    // ---- Carrying a piece

    /// <summary>Starts carrying a new piece out of a list. The list moves it by calling MoveTo and Release.</summary>
    /// <param name="overTools">
    /// A picture of the piece, shown while the piece hangs over buttons, because the stage lies below them.
    /// </param>
    public void Take(ICarried thing, Vector2 place, Widget? overTools = null)
    {
        Cancel();
        piece = thing;
        pointerPlace = place;
        pressStart = place;
        pictureOverTools = overTools;
        ScreenManager.Instance.Above.Add(pictureOverTools);
        gripOffset = GripOf(thing);
        if (Game.Input.Device == InputDevice.Finger)
            gripOffset += aboveFinger / Game.Canvas.WorldUnit;
        Begin();
    }

    /// <summary>
    /// Returns where the pointer holds a piece. A finger holds its middle. Keys hold it by one of its own cells,
    /// because otherwise it would hang between two rows.
    /// </summary>
    Vector2 GripOf(ICarried thing)
    {
        var (wide, high) = (thing.CustomSize.x, thing.CustomSize.y);
        return Game.Input.IsByKeys ? new Vector2((1 - wide) / 2, 0) : new Vector2(1 - wide, 1 - high) / 2;
    }

    /// <summary>Picks up the piece that is pressed.</summary>
    internal void Carry()
    {
        bench.Lift(piece!);
        Begin();
    }

    void Begin()
    {
        doing = Doing.Carrying;
        cell = null;
        hasEntered = false;
        Chosen = null;
        Grow();
        Bin?.Show();
        Hover();
    }

    void Hover()
    {
        Bin?.Watch(pointerPlace);
        // A piece from a list comes from beyond the edge, so the view follows it only once it has been over the bench.
        // Keys move the view themselves.
        var isOpen = lookout.Sees(pointerPlace);
        hasEntered |= isOpen;
        if (hasEntered && !Game.Input.IsByKeys)
            lookout.Follow(pointerPlace);
        var place = lookout.PlaceUnder(pointerPlace) + gripOffset;
        piece!.Object.LocalPosition = place;
        if (pictureOverTools is not null)
        {
            // The finger may still be on the list while the piece above it already hangs over the bench.
            pictureOverTools.Position = lookout.PointOf(place);
            pictureOverTools.IsActiveItself = !lookout.Sees(pictureOverTools.Position);
        }
        var below = Lookout.CellAt(place);
        if (below == cell)
            return;
        cell = below;
        var fits = bench.CanDropObject(piece, below);
        piece.ChangeColor(fits);
        MarkCells(below, piece.CustomSize, fits ? "cells/ok" : "cells/no");
        if (!fits)
            return;
        piece.SetDepth(below.y);
        bench.Hover(piece, below);
    }

    /// <summary>Marks only the cells below the piece, so that the player still sees what he furnishes or builds.</summary>
    void MarkCells(Vector2Int corner, Vector2Int size, [ContentName(ContentKind.Picture)] string picture)
    {
        target.Clear();
        for (var x = 0; x < size.x; x++)
        for (var up = 0; up < size.y; up++)
            if (new Vector2Int(corner.x + x, corner.y - up) is var covered && IsOnBench(covered))
                target.Mark(covered, picture);
    }

    // ---- Painting

    /// <summary>Paints every cell on the pointer's way, however quick it was.</summary>
    void Paint()
    {
        var goal = CellUnder(pointerPlace);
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
