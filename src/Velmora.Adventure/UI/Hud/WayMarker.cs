namespace Velmora.UI;

/// <summary>
/// Nobody shall wonder where to go. An arrow hangs over the open way on, and over whatever else he is sent to; while that
/// lies out of view or below the HUD, another one at the picture's rim points there.
/// </summary>
public sealed class WayMarker : Manager<WayMarker>, IUpdated
{
    const float FadeSeconds = 0.2f;

    /// <summary>Half of what an arrow needs, with some air around it.</summary>
    const float Reach = 16;

    const float FingerReach = 24;

    /// <summary>So much lower, an arrow still hangs over what is seen below it.</summary>
    const float LowerAtMost = 24;

    /// <summary>An arrow's tip is its place.</summary>
    static readonly Vector2 middleOfArrow = new(0, 9);

    readonly Image arrow = new Image("pointer/0").At(Anchor.Center).Faded(0);

    /// <summary>One for each way that it can point, from the right against the clock.</summary>
    readonly Picture[] pictures;
    Stage? opened;
    Vector2? goal;
    Vector2 meant;
    bool isShown;

    static Vector2 Half => ScreenManager.Instance.Place.Size / 2 - new Vector2(Reach);

    public WayMarker() => pictures = [.. Enumerable.Range(0, 8).Select(way => Game.Current.Pictures[$"pointer/{way}"])];

    protected override void Start()
    {
        arrow.LetsTouchesPass = true;
        ScreenIngame.Instance.contentGroup.Add(arrow);
        LocationManager.Instance.Opened += stage => opened = stage;
    }

    /// <summary>For whoever hangs an arrow over something, in every step.</summary>
    /// <param name="tip">Where that arrow points, in the scene.</param>
    /// <returns>False when nobody would see it: then it is pointed at from the rim.</returns>
    public bool Shows(Vector2 tip)
    {
        var place = Game.Canvas.FromWorld(tip) + middleOfArrow;
        if (IsFree(place))
            return true;
        (goal, meant) = (place, tip);
        return false;
    }

    /// <summary>What the rim's arrow points at, in the scene, for a finger that comes down on that arrow.</summary>
    public Vector2? MeantBy(Vector2 finger) =>
        isShown && Vector2.Distance(finger, arrow.AnchoredPosition) <= FingerReach ? meant : null;

    public void Update()
    {
        PointAtWayOn();
        if (isShown != goal is not null)
        {
            isShown = !isShown;
            arrow.KillTweens();
            arrow.FadeTo(isShown ? 1 : 0, FadeSeconds).InRealTime();
        }
        if (goal is { } wanted)
            PointAt(wanted);
        goal = null;
    }

    void PointAtWayOn()
    {
        if (opened is null)
            return;
        if (opened != LocationManager.Instance.currentLocation || opened.GetExitDoor() is not { open: true } gate)
        {
            opened = null;
            return;
        }
        // After a boss there is much to see before anybody goes on.
        if (!gate.IsBeckoning && InputManager.Instance.detectionEnabled)
            gate.Beckon();
        if (gate.IsBeckoning)
            gate.arrow!.IsActiveItself = Shows(gate.arrow.Position);
    }

    /// <summary>As near to it as there is room, and nodding.</summary>
    void PointAt(Vector2 wanted)
    {
        var edge = Half;
        var lower = wanted with { Y = Math.Clamp(wanted.Y, -edge.Y, edge.Y) };
        if (Math.Abs(wanted.Y - lower.Y) <= LowerAtMost && IsFree(lower))
        {
            Show(lower, -Vector2.UnitY);
            return;
        }
        var place = wanted / Math.Max(1, Math.Max(Math.Abs(wanted.X) / edge.X, Math.Abs(wanted.Y) / edge.Y));
        var inwards = -Vector2.Normalize(place) * 4;
        while (!IsFree(place) && Vector2.Dot(place, inwards) < 0)
            place += inwards;
        Show(place, Vector2.Normalize(wanted - place));
    }

    void Show(Vector2 place, Vector2 way)
    {
        arrow.Picture = pictures[(int)MathF.Round(way.VectorToAngle() * pictures.Length / 360) % pictures.Length];
        arrow.AnchoredPosition = place + way * 2 * MathF.Sin((float)Game.Time.Real.Now * 6);
    }

    bool IsFree(Vector2 place)
    {
        var half = Half;
        return Math.Abs(place.X) <= half.X
            && Math.Abs(place.Y) <= half.Y
            && !IsCovered(ScreenIngame.Instance.contentGroup, place);
    }

    /// <summary>Some of the HUD lies there.</summary>
    bool IsCovered(Widget widget, Vector2 place)
    {
        if (widget == arrow || widget.Alpha == 0)
            return false;
        if (widget is Image && widget.Contains(widget.ToLocal(place), reach: new Vector2(Reach)))
            return true;
        for (var i = 0; i < widget.Children.Count; i++)
            if (widget.Children[i] is Widget { IsActive: true } inner && IsCovered(inner, place))
                return true;
        return false;
    }
}
