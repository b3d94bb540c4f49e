using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>
/// A frame that replaces the finger for players with keys or a gamepad: direction keys move it from cell to cell, and
/// Submit is its touch. Below the last row lies the bin.
/// </summary>
[After(typeof(ScreenKeys))]
public sealed class CellFrame(IWorkbench bench, Hands hands, Lookout lookout) : Component, IUpdated
{
    const float FirstRepeatSeconds = 0.35f;
    const float RepeatSeconds = 0.09f;

    /// <summary>The frame's pale ground is drawn above the floor, and below all things.</summary>
    const int OrderOnGround = DrawingOrder.FlatThings + 2;

    /// <summary>
    /// Submit is ignored for this long, because a player who presses twice still means the button that has led him
    /// here.
    /// </summary>
    const float DeafSeconds = 0.25f;

    Vector2Int cell;
    Direction lastWay = Direction.None;

    /// <summary>The real time from which a held direction key counts again.</summary>
    double repeatsFrom;

    /// <summary>The real time from which Submit counts.</summary>
    double submitCountsFrom;

    /// <summary>Whether the frame presses its cell, as a finger would.</summary>
    bool isDown;

    /// <summary>Whether the frame has moved since it was pressed.</summary>
    bool hasStepped;

    /// <summary>The list from which the carried piece comes.</summary>
    PullOut? sourceList;

    /// <summary>
    /// Whether a piece hangs on the frame although no key is held, because the player has picked it up by a single
    /// press.
    /// </summary>
    bool isPickedUp;

    SceneObject frame = null!;

    /// <summary>
    /// Lies on the frame's cell while the player is among the buttons, and shows the key that leads back there.
    /// </summary>
    readonly KeyCap wayBack = new(padding: (7, 4));

    /// <summary>
    /// Whether the frame may use the keys. This is asked in every step, because another screen or a button may need
    /// them.
    /// </summary>
    public required Func<bool> HasKeys { get; init; }

    /// <summary>The frame is visible only while the player uses keys.</summary>
    bool IsShown => Game.Input.IsByKeys && hands.Holds.AreFree && HasKeys() && Game.Canvas.Focus.Current is null;

    /// <summary>The cell where the frame is, or will appear next.</summary>
    public Vector2Int Cell
    {
        get => cell;
        set => cell = Inside(value);
    }

    protected override void OnCreated()
    {
        frame = Show(Object);
        frame.IsActiveItself = false;
        ScreenManager.Instance.Above.Add(wayBack.Hidden());
    }

    protected override void OnDisabled() => wayBack.IsActiveItself = false;

    protected override void OnDestroyed() => wayBack.Destroy();

    /// <summary>
    /// Shows golden corners around a cell, above everything that stands there. Corners alone are hard to see on grass,
    /// so the ground is paler, too.
    /// </summary>
    public static SceneObject Show(SceneObject place)
    {
        var frame = place.AddChild("Frame");
        frame.Add(new Sprite("cells/frame") { Order = int.MaxValue / 2 });
        frame.Add(new Animator("cells")).Play("Frame");
        frame.AddChild("Ground").Add(new Sprite("cells/frame-ground") { Order = OrderOnGround });
        return frame;
    }

    /// <summary>Takes a piece out of a list. The frame carries it until the player presses again.</summary>
    public void Take(ICarried piece, PullOut from)
    {
        isDown = true;
        sourceList = from;
        isPickedUp = true;
        submitCountsFrom = Game.Time.Real.Now + DeafSeconds;
        GoTo(Inside(cell));
        hands.Take(piece, lookout.PointOf(cell));
        // Only now is it known how many cells the frame carries.
        GoTo(Inside(cell));
    }

    public void Update()
    {
        ShowWayBack();
        // On a keyboard, the Delete key replaces the bin.
        var wasDeletePressed = Game.Input.WasPressed(Key.Delete) || Game.Input.WasPressed(Key.Backspace);
        if (wasDeletePressed && hands.Holds.AreFree && HasKeys())
            ThrowAway();
        if (!IsShown)
        {
            Hide();
            return;
        }
        // Something else may have put the piece away.
        if (isPickedUp && hands.Carried is null)
            LetGo();
        if (!frame.IsActiveItself)
            Appear();
        var keys = ScreenKeys.Instance;
        if (keys.WasSubmitPressed && Game.Time.Real.Now >= submitCountsFrom)
            Press();
        if (ReadDirection() is { } way && (isDown || !bench.UseDirection(way)))
        {
            // If the player still holds the key that has picked up the piece, releasing the key puts it down.
            isPickedUp &= !keys.IsSubmitHeld;
            Step(way);
        }
        if (isDown)
            HoldDown(keys.IsSubmitHeld);
    }

    void Appear()
    {
        submitCountsFrom = Game.Time.Real.Now + DeafSeconds;
        GoTo(Inside(cell));
        // A piece that was chosen in its list comes along with the frame.
        hands.Chosen?.Carry();
    }

    void Hide()
    {
        frame.IsActiveItself = false;
        if (isDown)
            hands.Cancel();
        // The piece stays chosen if the player goes to the list or takes the mouse.
        if (isPickedUp)
            hands.Chosen = sourceList;
        LetGo();
    }

    void LetGo()
    {
        isDown = false;
        isPickedUp = false;
    }

    /// <summary>Presses the frame's cell. A piece that hangs on the frame falls when the key is released.</summary>
    void Press()
    {
        isPickedUp = false;
        if (isDown)
            return;
        isDown = true;
        hasStepped = false;
        sourceList = null;
        hands.Press(lookout.PointOf(cell));
    }

    /// <summary>Moves what the frame presses along with it, until the player releases the key.</summary>
    void HoldDown(bool isSubmitHeld)
    {
        // While the view glides, the cell moves on the screen. That mustn't count as a pull.
        if (hands.Carried is not null || hasStepped)
            hands.MoveTo(IsOverBin(cell) ? hands.Bin!.Middle : lookout.PointOf(cell));
        if (isPickedUp || isSubmitHeld)
            return;
        // A piece that ignores taps can only be carried, so it is picked up at once.
        if (hands.Pressed is { } piece && !bench.HearsTaps(piece))
        {
            isPickedUp = true;
            hands.Carry();
        }
        else
            Release();
    }

    /// <summary>
    /// Puts the carried piece down. Where it doesn't fit, the next one of its list hangs on the frame.
    /// </summary>
    void Release()
    {
        isDown = false;
        var isRefused = hands.Carried is not null && !hands.CanPutDown;
        hands.Release();
        GoTo(Inside(cell));
        if (isRefused)
            sourceList?.Carry();
    }

    void ShowWayBack()
    {
        wayBack.IsActiveItself =
            Game.Input.IsByKeys && hands.Holds.AreFree && HasKeys() && Game.Canvas.Focus.Current is not null;
        if (!wayBack.IsActiveItself)
            return;
        wayBack.Face = ScreenKeys.Instance.CancelFace;
        wayBack.Position = lookout.PointOf(cell);
    }

    /// <summary>
    /// Removes the piece that the player is just setting up, wherever the frame is; otherwise the piece within the
    /// frame.
    /// </summary>
    void ThrowAway()
    {
        if (!bench.DeleteSelectedtObject() && frame.IsActiveItself && hands.ThrowAway(cell))
            LetGo();
    }

    /// <summary>Returns the direction of a pressed key, and repeats it while the key is held.</summary>
    Direction? ReadDirection()
    {
        var now = Game.Time.Real.Now;
        if (Game.Input.PressedWay is { } way)
        {
            lastWay = way;
            repeatsFrom = now + FirstRepeatSeconds;
        }
        else if (Game.Input.IsHeld(lastWay) && now >= repeatsFrom)
            repeatsFrom = now + RepeatSeconds;
        else
            return null;
        return lastWay;
    }

    bool IsOverBin(Vector2Int place) =>
        hands.Carried is not null && hands.Bin is not null && place.y == Inside(place).y + 1;

    void Step(Direction way)
    {
        hasStepped = true;
        var next = cell + way;
        if (IsOverBin(next))
            cell = next;
        else
            GoTo(Inside(next));
    }

    void GoTo(Vector2Int next)
    {
        cell = next;
        frame.IsActiveItself = true;
        frame.LocalPosition = cell.Centre + World.Landscapes.Landscape.Lift;
        lookout.Show(cell);
    }

    /// <summary>Returns the nearest cell where no part of the carried piece hangs beyond the bench.</summary>
    Vector2Int Inside(Vector2Int place)
    {
        var (first, size) = bench.Cells;
        var (corner, piece) = hands.Reach;
        return new(
            Within(place.x, first.x - corner.x, size.x - piece.x),
            Within(place.y, first.y - corner.y, size.y - piece.y)
        );

        static int Within(int cell, int least, int free) => Math.Max(least, Math.Min(cell, least + free));
    }
}
