using Velmora.UI;

namespace Velmora.Arranging;

/// <summary>
/// The finger of whoever plays by keys or pad: directions lead it from cell to cell, Submit is its touch. Below the last row
/// lies the bin.
/// </summary>
[After(typeof(ScreenKeys))]
public sealed class CellFrame(IWorkbench bench, Hands hands, Lookout lookout) : Component, IUpdated
{
    const float FirstRepeatSeconds = 0.35f;
    const float RepeatSeconds = 0.09f;

    /// <summary>Whoever presses twice means what has led here.</summary>
    const float DeafSeconds = 0.25f;

    Vector2Int cell;
    Direction last = Direction.None;
    double again;
    double hearsFrom;
    bool isDown;
    bool hasStepped;

    /// <summary>Out of there comes what he carries.</summary>
    PullOut? source;

    /// <summary>It was pressed there, and hangs in his hand without a held key.</summary>
    bool hangs;
    SceneObject frame = null!;

    /// <summary>Lies on the cell while he is among the buttons: it leads back there.</summary>
    readonly KeyCap wayBack = new(padding: (7, 4));

    /// <summary>Asked in every step: another screen, or a button, may have the keys.</summary>
    public required Func<bool> HasKeys { get; init; }

    /// <summary>Seen only as long as nothing else is played with.</summary>
    bool IsShown => Game.Input.IsByKeys && hands.Holds.AreFree && HasKeys() && Game.Canvas.Focus.Current is null;

    /// <summary>Where it is, or will be seen next.</summary>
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

    /// <summary>Golden corners around a cell, over all that stands there.</summary>
    public static SceneObject Show(SceneObject place)
    {
        var frame = place.AddChild("Frame");
        frame.Add(new Sprite("cells/frame") { Order = int.MaxValue / 2 });
        frame.Add(new Animator("cells")).Play("Frame");
        return frame;
    }

    /// <summary>Out of a list: he carries it until he presses again.</summary>
    public void Take(ICarried piece, PullOut from)
    {
        (isDown, source, hangs) = (true, from, true);
        hearsFrom = Game.Time.Real.Now + DeafSeconds;
        GoTo(Inside(cell));
        hands.Take(piece, lookout.PointOf(cell));
        GoTo(Inside(cell));
    }

    public void Update()
    {
        var keys = ScreenKeys.Instance;
        ShowWayBack();
        // The bin of whoever has a keyboard.
        if (
            (Game.Input.WasPressed(Key.Delete) || Game.Input.WasPressed(Key.Backspace))
            && hands.Holds.AreFree
            && HasKeys()
        )
            ThrowAway();
        if (!IsShown)
        {
            frame.IsActiveItself = false;
            if (isDown)
                hands.Cancel();
            // In the list, or with the mouse, he still has it chosen.
            if (hangs)
                hands.Chosen = source;
            isDown = hangs = false;
            return;
        }
        // Somebody else has put it away.
        if (hangs && hands.Carried is null)
            isDown = hangs = false;
        var now = Game.Time.Real.Now;
        if (!frame.IsActiveItself)
        {
            hearsFrom = now + DeafSeconds;
            GoTo(Inside(cell));
            // Chosen in its list, it has come along.
            hands.Chosen?.Carry();
        }
        if (keys.WasSubmitPressed && now >= hearsFrom)
        {
            hangs = false;
            if (!isDown)
            {
                (isDown, hasStepped, source) = (true, false, null);
                hands.Press(lookout.PointOf(cell));
            }
        }
        if (ReadWay() is { } way && (isDown || !bench.UseDirection(way)))
        {
            // Whoever still holds the key that took it lets go where it shall be.
            hangs &= !keys.IsSubmitHeld;
            Step(way);
        }
        if (!isDown)
            return;
        // While the view glides, the cell moves, and he doesn't.
        if (hands.Carried is not null || hasStepped)
            hands.MoveTo(IsOverBin(cell) ? hands.Bin!.Middle : lookout.PointOf(cell));
        if (hangs || keys.IsSubmitHeld)
            return;
        // There is nothing else to do with it.
        if (hands.Pressed is { } piece && !bench.HearsTaps(piece))
        {
            hangs = true;
            hands.Carry();
            return;
        }
        isDown = false;
        var isRefused = hands.Carried is not null && !hands.CanPutDown;
        hands.Release();
        GoTo(Inside(cell));
        if (isRefused)
            source?.Carry();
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

    /// <summary>First the piece that he tells something, wherever the frame is; then what it surrounds.</summary>
    void ThrowAway()
    {
        if (!bench.DeleteSelectedtObject() && frame.IsActiveItself && hands.ThrowAway(cell))
            isDown = hangs = false;
    }

    /// <summary>Who holds a key goes on.</summary>
    Direction? ReadWay()
    {
        var now = Game.Time.Real.Now;
        if (Game.Input.PressedWay is { } way)
            (last, again) = (way, now + FirstRepeatSeconds);
        else if (Game.Input.IsHeld(last) && now >= again)
            again = now + RepeatSeconds;
        else
            return null;
        return last;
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

    /// <summary>So that all of what he carries hangs over the bench.</summary>
    Vector2Int Inside(Vector2Int place)
    {
        var ((first, size), (corner, piece)) = (bench.Cells, hands.Reach);
        return new(
            Within(place.x, first.x - corner.x, size.x - piece.x),
            Within(place.y, first.y - corner.y, size.y - piece.y)
        );

        static int Within(int cell, int least, int free) => Math.Max(least, Math.Min(cell, least + free));
    }
}
