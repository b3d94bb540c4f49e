namespace Velmora.UI;

/// <summary>
/// Nobody shall wonder what has changed when the way on opens. As long as its gate lies out of view, an arrow at the
/// window's edge points there; in the first stages another hangs over the gate itself.
/// </summary>
public sealed class WayMarker : Manager<WayMarker>, IUpdated
{
    const float FadeSeconds = 0.2f;

    /// <summary>So much of the window's edges belongs to the HUD.</summary>
    static readonly Vector2 rim = new(26, 70);

    /// <summary>A gate that looks out from there is seen.</summary>
    static readonly Vector2 seenRim = new(4, 48);

    readonly Image arrow = new Image("hud/marker") { LocalScale = new Vector2(1.5f) }
        .At(Anchor.Center)
        .Faded(0);
    Stage? opened;
    bool isShown;

    protected override void Start()
    {
        arrow.LetsTouchesPass = true;
        ScreenIngame.Instance.contentGroup.Add(arrow);
        LocationManager.Instance.Opened += OnOpened;
    }

    void OnOpened(Stage stage)
    {
        opened = stage.bossStage ? null : stage;
        if (stage.map.Has(MapExtras.FewKeys))
            stage.GetExitDoor()?.Beckon();
    }

    public void Update()
    {
        if (opened is null && !isShown)
            return;
        if (opened != LocationManager.Instance.currentLocation)
            opened = null;
        var gate = opened?.GetExitDoor();
        var place = gate is null ? Vector2.Zero : Game.Canvas.FromWorld(gate.Object.Position);
        var half = Game.Canvas.Size / 2;
        var isSeen = Math.Abs(place.X) < half.X - seenRim.X && Math.Abs(place.Y) < half.Y - seenRim.Y;
        Show(!isSeen);
        if (isSeen)
            return;
        var edge = half - rim;
        var beyond = Math.Max(Math.Abs(place.X) / edge.X, Math.Abs(place.Y) / edge.Y);
        // Where the line to the gate leaves the window; it nods that way.
        var way = Vector2.Normalize(place);
        var nod = 3 * MathF.Sin((float)Game.Time.Real.Now * 6);
        arrow.AnchoredPosition = place / beyond + way * nod;
        // It is drawn pointing down.
        arrow.LocalRotation = way.VectorToAngle() + 90;
    }

    void Show(bool isWanted)
    {
        if (isShown == isWanted)
            return;
        isShown = isWanted;
        arrow.KillTweens();
        arrow.FadeTo(isWanted ? 1 : 0, FadeSeconds).InRealTime();
    }
}
