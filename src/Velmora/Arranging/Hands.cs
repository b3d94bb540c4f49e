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

    /// <summary>Stands for no finger, while keys or lists move the piece.</summary>
    const int NoFinger = int.MinValue;

    /// <summary>A finger would hide a piece below it, so the piece hangs straight above the finger.</summary>
    static readonly Vector2 aboveFinger = new(0, 64);

    CellMarks marks = null!;
    BrushStroke stroke = null!;
    Doing doing;
    int finger = NoFinger;

    /// <summary>Where on the canvas the pointer was pressed.</summary>
    Vector2 pressStart;

    /// <summary>Where on the canvas the pointer is now.</summary>
    Vector2 pointerPlace;

    double pressedAt;

    /// <summary>The piece that is pressed or carried.</summary>
    HeldPiece? held;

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
    public ICarried? Carried => doing == Doing.Carrying ? held!.Piece : null;

    /// <summary>The piece that is pressed and may still become a tap, or null.</summary>
    internal ICarried? Pressed => doing == Doing.Pressing ? held!.Piece : null;

    /// <summary>Whether the carried piece can be put down here or lies over the bin.</summary>
    internal bool CanPutDown => doing == Doing.Carrying && (Bin?.IsOpen == true || held!.Fits);

    /// <summary>
    /// The cells of the carried piece, relative to the cell under the pointer. Without a piece it is just that cell.
    /// </summary>
    internal (Vector2Int First, Vector2Int Size) Reach => doing == Doing.Carrying ? held!.Reach : (default, new(1, 1));

    protected override void OnCreated()
    {
        marks = Object.AddChild("Target").Add<CellMarks>();
        stroke = new BrushStroke(bench, marks);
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
        var cell = CellUnder(place);
        if (bench.IsPainting && bench.HasCell(cell))
        {
            Chosen = null;
            doing = Doing.Painting;
            stroke.Begin(cell);
            return;
        }
        if (bench.IsPainting || bench.PieceAt(cell) is not { } piece)
        {
            doing = Doing.Looking;
            return;
        }
        doing = Doing.Pressing;
        held = new(piece, piece.Object.LocalPosition - lookout.PlaceUnder(place), bench, lookout, marks);
        held.Grow();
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
                stroke.GoTo(CellUnder(place));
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
        var last = held;
        var isTap = Vector2.Distance(pressStart, pointerPlace) <= bench.PullDistance;
        if (done == Doing.Carrying)
            Hover();
        LetGo();
        switch (done)
        {
            case Doing.Pressing when !PutChosen():
                bench.Tap(last!.Piece);
                break;
            case Doing.Looking:
                lookout.Settle();
                if (isTap && !PutChosen())
                    bench.TapBeside();
                break;
            case Doing.Carrying when Bin?.IsOpen == true:
                bench.Remove(last!.Piece);
                break;
            case Doing.Carrying when last!.Fits:
                bench.Drop(last.Piece, last.Cell!.Value);
                lookout.Uncover(last.Cell.Value);
                break;
            case Doing.Carrying:
                bench.Return(last!.Piece, isRefused: true);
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
        var here = Lookout.CellAt(lookout.PlaceUnder(pointerPlace) + HeldPiece.GripOf(thing));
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
        var carried = Carried;
        if (!AreBusy)
            return;
        LetGo();
        Bin?.Hide();
        if (carried is not null)
            bench.Return(carried, isRefused: false);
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
        held?.LetGo();
        held = null;
        doing = Doing.Nothing;
        finger = NoFinger;
        marks.Clear();
    }

    // ---- Carrying a piece

    /// <summary>Starts carrying a new piece out of a list. The list moves it by calling MoveTo and Release.</summary>
    /// <param name="overTools">
    /// A picture of the piece, shown while the piece hangs over buttons, because the stage lies below them.
    /// </param>
    public void Take(ICarried thing, Vector2 place, Widget? overTools = null)
    {
        Cancel();
        pointerPlace = place;
        pressStart = place;
        ScreenManager.Instance.Above.Add(overTools);
        var grip = HeldPiece.GripOf(thing);
        if (Game.Input.Device == InputDevice.Finger)
            grip += aboveFinger / Game.Canvas.WorldUnit;
        held = new(thing, grip, bench, lookout, marks) { PictureOverTools = overTools };
        Begin();
    }

    /// <summary>Picks up the piece that is pressed.</summary>
    internal void Carry()
    {
        bench.Lift(held!.Piece);
        Begin();
    }

    void Begin()
    {
        doing = Doing.Carrying;
        Chosen = null;
        held!.Grow();
        Bin?.Show();
        Hover();
    }

    void Hover()
    {
        Bin?.Watch(pointerPlace);
        held!.Hang(pointerPlace);
    }

    Vector2Int CellUnder(Vector2 place) => Lookout.CellAt(lookout.PlaceUnder(place));
}
