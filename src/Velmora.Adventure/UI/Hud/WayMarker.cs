namespace Velmora.UI;

/// <summary>
/// Shows the player where to go. An arrow hangs over the open exit and over other goals. While a goal lies out of view
/// or below the HUD, another arrow at the view's edge points there.
/// </summary>
public sealed class WayMarker : Manager<WayMarker>, IUpdated
{
    const float FadeSeconds = 0.2f;

    /// <summary>Half of the room that an arrow needs, with some air around it.</summary>
    const float ArrowRoom = 16;

    /// <summary>Distance from the arrow at which a finger still touches it.</summary>
    const float FingerReach = 24;

    /// <summary>How much lower than planned an arrow may hang over its goal.</summary>
    const float LowerAtMost = 24;

    /// <summary>An arrow that the HUD covers moves inwards in steps of this length, until it is free.</summary>
    const float StepInwards = 4;

    /// <summary>How far the arrow nods towards its goal and back.</summary>
    const float NodReach = 2;

    /// <summary>The speed of the nodding, in radians a second: about once a second.</summary>
    const float NodSpeed = 6;

    /// <summary>Distance from an arrow's tip to its middle.</summary>
    static readonly Vector2 middleOfArrow = new(0, 9);

    readonly Image arrow = new Image("pointer/0").At(Anchor.Center).Faded(0);

    /// <summary>One picture for each of eight directions, from the right against the clock.</summary>
    readonly Picture[] pictures;

    /// <summary>The present stage, once its exit is open.</summary>
    Stage? openedStage;

    /// <summary>The place on the canvas that the arrow at the edge points at in this step; null for none.</summary>
    Vector2? goalOnCanvas;

    /// <summary>The place in the scene that the arrow at the edge points at in this step.</summary>
    Vector2 goalInScene;
    bool isShown;

    /// <summary>How far an arrow can be from the middle of the canvas, to the side and up.</summary>
    static Vector2 Farthest => ScreenManager.Instance.Place.Size / 2 - new Vector2(ArrowRoom);

    public WayMarker() => pictures = [.. Enumerable.Range(0, 8).Select(way => Game.Current.Pictures[$"pointer/{way}"])];

    protected override void Start()
    {
        arrow.LetsTouchesPass = true;
        ScreenIngame.Instance.contentGroup.Add(arrow);
        LocationManager.Instance.Opened += stage => openedStage = stage;
    }

    /// <summary>Whether an arrow over a goal can be seen: it is neither out of view nor below the HUD.</summary>
    /// <param name="tip">The place in the scene that the arrow points at.</param>
    public bool CanSee(Vector2 tip) => IsFree(OnCanvas(tip));

    /// <summary>Lets the arrow at the view's edge point at a goal that is out of view. Call it in every step.</summary>
    /// <inheritdoc cref="CanSee"/>
    public void LeadTo(Vector2 tip)
    {
        goalOnCanvas = OnCanvas(tip);
        goalInScene = tip;
    }

    /// <summary>The place on the canvas where the middle of an arrow over this goal is drawn.</summary>
    Vector2 OnCanvas(Vector2 tip) => Game.Canvas.FromWorld(tip) + middleOfArrow;

    /// <summary>
    /// The place in the scene that the arrow at the edge points at, if the finger touches that arrow; otherwise null.
    /// </summary>
    public Vector2? MeantBy(Vector2 finger) =>
        isShown && Vector2.Distance(finger, arrow.AnchoredPosition) <= FingerReach ? goalInScene : null;

    public void Update()
    {
        PointAtWayOn();
        if (isShown != goalOnCanvas is not null)
        {
            isShown = !isShown;
            arrow.KillTweens();
            arrow.FadeTo(isShown ? 1 : 0, FadeSeconds).InRealTime();
        }
        if (goalOnCanvas is { } wanted)
            PointAt(wanted);
        goalOnCanvas = null;
    }

    void PointAtWayOn()
    {
        if (openedStage is null)
            return;
        if (
            openedStage != LocationManager.Instance.currentLocation
            || openedStage.GetExitDoor() is not { open: true } gate
        )
        {
            openedStage = null;
            return;
        }
        // After a boss there is much to see, so the exit beckons only when the player can steer again.
        if (!gate.IsBeckoning && InputManager.Instance.detectionEnabled)
            gate.Beckon();
        if (!gate.IsBeckoning)
            return;
        var arrowOfGate = gate.arrow!;
        arrowOfGate.IsActiveItself = CanSee(arrowOfGate.Position);
        if (!arrowOfGate.IsActiveItself)
            LeadTo(arrowOfGate.Position);
    }

    /// <summary>Places the arrow at the edge as near to its goal as there is room, and lets it nod.</summary>
    void PointAt(Vector2 wanted)
    {
        var edge = Farthest;
        var lower = wanted with { Y = Math.Clamp(wanted.Y, -edge.Y, edge.Y) };
        if (Math.Abs(wanted.Y - lower.Y) <= LowerAtMost && IsFree(lower))
        {
            Show(lower, -Vector2.UnitY);
            return;
        }
        var place = wanted / Math.Max(1, Math.Max(Math.Abs(wanted.X) / edge.X, Math.Abs(wanted.Y) / edge.Y));
        var inwards = -Vector2.Normalize(place) * StepInwards;
        while (!IsFree(place) && Vector2.Dot(place, inwards) < 0)
            place += inwards;
        Show(place, Vector2.Normalize(wanted - place));
    }

    void Show(Vector2 place, Vector2 way)
    {
        arrow.Picture = pictures[(int)MathF.Round(way.VectorToAngle() * pictures.Length / 360) % pictures.Length];
        arrow.AnchoredPosition = place + way * NodReach * MathF.Sin((float)Game.Time.Real.Now * NodSpeed);
    }

    bool IsFree(Vector2 place)
    {
        var farthest = Farthest;
        return Math.Abs(place.X) <= farthest.X
            && Math.Abs(place.Y) <= farthest.Y
            && !IsCovered(ScreenIngame.Instance.contentGroup, place);
    }

    /// <summary>Whether a part of the HUD covers this place.</summary>
    bool IsCovered(Widget widget, Vector2 place)
    {
        if (widget == arrow || widget.Alpha == 0)
            return false;
        if (widget is Image && widget.Contains(widget.ToLocal(place), reach: new Vector2(ArrowRoom)))
            return true;
        for (var i = 0; i < widget.Children.Count; i++)
            if (widget.Children[i] is Widget { IsActive: true } inner && IsCovered(inner, place))
                return true;
        return false;
    }
}
