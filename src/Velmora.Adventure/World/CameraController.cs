namespace Velmora.World;

/// <summary>
/// The one camera. It glides to a point just ahead of the hero, within the limits that each place gives, and trembles
/// when something hits hard.
/// </summary>
public sealed class CameraController : Manager<CameraController>, IUpdated
{
    /// <summary>The half height for which places give their limits.</summary>
    const float UsualHalfHeight = 10;
    const float PortraitShape = 9 / 16f;

    /// <summary>In a wide window, where no bars lie above and below. At 1080 rows art is exactly twice as large.</summary>
    const float WideHalfHeight = 8.4375f;

    /// <summary>No place is shown larger: the same rows show art three times as large.</summary>
    const float CloseHalfHeight = 5.625f;

    /// <summary>What needs still more room is seen in parts.</summary>
    const float FurthestHalfHeight = 12.5f;

    /// <summary>Still wider windows come nearer: landscapes end somewhere.</summary>
    const float WidestHalf = 20.25f;

    /// <summary>The same goes for taller ones. All others show a place's whole width, and more above and below it.</summary>
    const float TallestHalf = 12.5f;

    /// <summary>No tall window comes nearer.</summary>
    const float NearestHalfOfTall = 7.5f;

    /// <summary>What lies around a place that is seen as a whole reaches further.</summary>
    const float WidestHalfAround = 26;

    /// <summary>A place that is larger than the view by so little rests in its middle all the same.</summary>
    const float Slack = 0.5f;
    const float Ahead = 0.5f;

    /// <summary>In a cart nobody steers, so there is more to see before it than behind it.</summary>
    const float FurtherInCart = 2.5f;

    /// <summary>From what a scene shows to the window's edge: there somebody may speak.</summary>
    const float AroundSights = 5;

    /// <summary>From him to a gamepad that lies at the window's side.</summary>
    const float AroundHero = 1;

    /// <summary>In a tall window the hero stands above the middle, clear of the lower bar.</summary>
    const float BelowHero = 2;

    /// <summary>Half of what a tall window shows between its bars.</summary>
    static readonly Vector2 betweenBars = new(UsualHalfHeight * PortraitShape, UsualHalfHeight - BelowHero);

    /// <summary>From a scene that was seen from nearer, back to the usual view.</summary>
    const float StepBackSeconds = 0.8f;

    /// <summary>Of half a window: as long as what is pointed at lies so near its middle, the view rests.</summary>
    const float Calm = 0.4f;

    /// <summary>A narrow window moves sooner: so much is seen around what is pointed at, in cells.</summary>
    const float AroundPointed = 5;

    /// <summary>Whatever is pointed at: so much is seen around him.</summary>
    const float AroundLed = 3;

    readonly Tremble tremble = new();
    readonly Holds closeUps = new();
    PixelPerfectCamera view = null!;
    Vector2 velocity;

    /// <summary>What a scene shows from nearer.</summary>
    Vector2 sight;

    /// <summary>0 the usual distance, 1 as near as in the smallest places.</summary>
    float closeness;

    /// <summary>There it stays until somebody points at what lies far from its middle.</summary>
    Vector2? rest;

    public Camera _camera = null!;
    public SceneObject? targetTransform;

    /// <summary>Scenes that move the camera themselves hold it.</summary>
    public Holds FollowHolds { get; } = new();

    public bool follow => FollowHolds.AreFree;
    public float smoothTime = 0.3f;
    public float distanceFromTop = -0.25f;
    public bool fixOnTop;
    public bool fixedHorizontal;
    public bool perspectiveCameraMode;
    public int perspectiveAngle = 10;

    public Vector2 minCameraPosition;
    public Vector2 maxCameraPosition;
    Vector2 originalMinCameraPosition;
    Vector2 originalMaxCameraPosition;
    Vector2 currentMin;
    Vector2 currentMax;
    Vector2 currentViewportResoltuion;

    public SceneObject cameraTransform => Object;

    /// <summary>Where there is none, the camera follows him at the usual distance.</summary>
    public Panorama? WideView
    {
        get;
        set
        {
            field = value;
            FitDistance();
        }
    }

    /// <summary>So many a tall window shows at once, as long as landscapes reach so far. Null: it follows him.</summary>
    public float? Columns
    {
        get;
        set
        {
            field = value;
            FitDistance();
        }
    }

    /// <summary>For scenes: so many units less are seen above and below the middle than the window usually shows.</summary>
    public float Nearness
    {
        get;
        set
        {
            field = value;
            FitDistance();
        }
    }

    /// <summary>How much is seen, in units; a gamepad at both sides leaves less.</summary>
    public Vector2 ViewSize =>
        2 * _camera.HalfHeight * new Vector2(currentViewportResoltuion.X / currentViewportResoltuion.Y, 1);

    /// <summary>Whether somebody who looks at the window sees what stands there.</summary>
    public bool Shows(Vector2 place) =>
        Vector2.Abs(place - Object.Position) is var away && away.X < ViewSize.X / 2 && away.Y < ViewSize.Y / 2;

    bool IsWide => Game.Outside.Screen.IsLandscape;

    public Color CameraBackgroundColor
    {
        set => _camera.Background = value;
    }

    /// <summary>
    /// Where he is sent, or stands: whoever leads him by pointing aims at what he sees, so it moves seldom, and first. Null: it
    /// follows him.
    /// </summary>
    public Vector2? PointedAt { get; set; }

    /// <summary>Where the camera wants to be.</summary>
    public Vector2 CurrentTargetPosition
    {
        get
        {
            var target = targetTransform?.LocalPosition ?? Vector2.Zero;
            var hero = GameManager.Instance.player;
            // What glides after him falls the further behind, the faster he is.
            var ahead = Ahead + hero.Hurry * smoothTime + (hero.isInsideMinecart ? FurtherInCart : 0);
            var facing = hero.lastDirection.ToVector2() * ahead;
            return From(target + (FitsWindow ? new(0, facing.Y) : facing));
        }
    }

    /// <summary>Where it stands to have a point in its middle, as far as the place reaches.</summary>
    Vector2 From(Vector2 point)
    {
        var (min, max) = (minCameraPosition, maxCameraPosition);
        var x = Clamp(FitsWindow ? BesideGamepad(point.X) : point.X, min.X, max.X);
        return new Vector2(x, min.Y > max.Y ? Clamp(point.Y - Below, max.Y, min.Y) : Rest);
    }

    /// <summary>Where it stands so that the place lies near its middle; it moves no further than it must.</summary>
    Vector2 RestFor(Vector2 place)
    {
        var (half, below) = (ViewSize / 2, new Vector2(0, Below));
        var view = rest ?? Object.LocalPosition;
        var away = place - below - view;
        var calm = Vector2.Clamp(half - new Vector2(AroundPointed), Vector2.Zero, Calm * half);
        rest = From(view + below + away - Vector2.Clamp(away, -calm, calm));
        var (hero, room) = (targetTransform?.LocalPosition ?? place, half - new Vector2(AroundLed) - below);
        return From(Vector2.Clamp(rest.Value + below, hero - room, hero + room));
    }

    /// <summary>The window shows all of the place, even if a gamepad lies over its sides.</summary>
    bool FitsWindow => IsWide && WideView is { Size: var whole } && whole.X <= 2 * view.cameraSize.X + Slack;

    /// <summary>Such a place rests in the middle, and gives way only to a hero who would come below the gamepad.</summary>
    float BesideGamepad(float hero)
    {
        var free = ViewSize.X / 2 - AroundHero;
        return hero - Math.Clamp(hero - WideView!.Value.Middle.X, -free, free);
    }

    /// <summary>From what should be seen to the window's middle: a tall one has a bar below.</summary>
    float Below => IsWide ? 0 : BelowHero * _camera.HalfHeight / UsualHalfHeight;

    /// <summary>
    /// Where it stands before a place that is lower than the window. A tall one begins with the place's upper edge, unless
    /// that leaves half of it empty; what players have built lies in its middle. What a still taller one shows besides lies
    /// above and below the place.
    /// </summary>
    float Rest
    {
        get
        {
            if (!IsWide && Columns is not null && WideView is { Middle.Y: var own })
                return own;
            var middle = (minCameraPosition.Y + maxCameraPosition.Y) / 2;
            var more = Math.Max(0, _camera.HalfHeight - UsualHalfHeight);
            return IsWide ? middle : Math.Min(middle, Math.Max(minCameraPosition.Y, middle - Below) + more);
        }
    }

    Vector2 Goal => PointedAt is { } place && closeUps.AreFree ? RestFor(place) : Follower;

    Vector2 Follower => IsWide && !closeUps.AreFree ? NearestTo(sight) : CurrentTargetPosition;

    /// <summary>
    /// Where it stands to show a point of the place, and nothing beyond the place. A wide window goes no further than it
    /// must, so that he stays in view, too.
    /// </summary>
    public Vector2 NearestTo(Vector2 point)
    {
        if (IsWide)
        {
            var (from, room) = (CurrentTargetPosition, ViewSize / 2 - new Vector2(AroundSights));
            point = Vector2.Clamp(from, point - room, point + room);
        }
        var (min, max) = (minCameraPosition, maxCameraPosition);
        return new Vector2(Clamp(point.X, min.X, max.X), min.Y > max.Y ? Clamp(point.Y, max.Y, min.Y) : Rest);
    }

    /// <summary>In a wide window giants are small, so a scene comes closer until the result is disposed of.</summary>
    public BlockHold ComeCloser(Vector2 sight)
    {
        this.sight = sight;
        return closeUps.Take();
    }

    void ComeCloserOrStepBack(bool isClose)
    {
        view.Object.Child("Distance")!.KillTweens();
        if (isClose)
        {
            closeness = 1;
            Fit();
        }
        else
            Game.Tweens.Value(view.Object.Child("Distance"), 1, 0, StepBackSeconds, StepBack).Ease(Ease.InOutQuad);
    }

    void StepBack(float share)
    {
        closeness = share;
        FitDistance();
        UpdateCurrentCameraLimits(glides: true);
    }

    /// <summary>It belongs to the moment, not to the place.</summary>
    public static void Shake(float duration, float amount, float delay = 0)
    {
        if (InstanceOrNull is not { } camera)
            return;
        camera.tremble.Add(duration, amount * camera._camera.HalfHeight * 0.005f, delay);
    }

    public void SetCameraLimits(
        Vector2 min,
        Vector2 max,
        bool fixOnTop,
        bool dontUpdatePosition = false,
        bool fixedHorizontal = false
    )
    {
        (currentMin, currentMax) = (min, max);
        this.fixedHorizontal = fixedHorizontal;
        ApplyLimits(min, max, fixOnTop);
        if (!dontUpdatePosition)
            FocusCameraOnTargetImmediatelly();
    }

    /// <summary>The last limits again, for a window of another shape. Who moves the camera himself keeps it.</summary>
    /// <param name="glides">It goes to its new place instead of jumping.</param>
    public void UpdateCurrentCameraLimits(bool glides = false) =>
        SetCameraLimits(currentMin, currentMax, fixOnTop, dontUpdatePosition: glides || !follow);

    /// <summary>Takes the limits of a place that comes next, and answers where the camera will begin there.</summary>
    public Vector2 GetCameraStartPosition(Vector2 min, Vector2 max, bool fixOnTop)
    {
        var wasFixed = fixedHorizontal;
        fixedHorizontal = false;
        ApplyLimits(min, max, fixOnTop);
        fixedHorizontal = wasFixed;
        return CurrentTargetPosition;
    }

    public void FocusCameraOnTargetImmediatelly()
    {
        velocity = Vector2.Zero;
        Object.LocalPosition = Follower;
    }

    public Tween AnimateCameraFocus(Vector2 position, float time, bool ignoreTimeScale)
    {
        var glide = Object.MoveTo(position, time).Ease(Ease.InOutSine);
        return ignoreTimeScale ? glide.InRealTime() : glide;
    }

    public void ChangeViewportResolution(int width, int height) =>
        currentViewportResoltuion = new Vector2(width, height);

    /// <summary>In the tilted view upright things look a little shorter.</summary>
    public void SetCameraMode(bool perspective)
    {
        perspectiveCameraMode = perspective;
        LocationManager.Instance.currentLocation?.ChangeToCameraMode(perspective);
        Location.Tilt(GameManager.Instance.player.Object, perspective);
    }

    protected override void OnCreated()
    {
        view = Object.Add<PixelPerfectCamera>();
        view.maxCameraHalfWidthEnabled = true;
        _camera = view.cam;
        Object.AddChild("Distance");
        closeUps.Changed += ComeCloserOrStepBack;
        FitWindow();
        Game.Outside.Screen.Resized += FitWindow;
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= FitWindow;

    /// <summary>A gamepad that lies at its sides says afterwards what it leaves.</summary>
    void FitWindow()
    {
        ChangeViewportResolution(Game.Outside.Screen.Width, Game.Outside.Screen.Height);
        Fit();
    }

    void Fit()
    {
        FitDistance();
        if (LocationManager.InstanceOrNull?.currentLocation is not null)
            UpdateCurrentCameraLimits();
    }

    void FitDistance()
    {
        var shape = Game.Outside.Screen.Width / (float)Game.Outside.Screen.Height;
        var usual =
            !IsWide ? HalfOfTall(shape)
            : WideView is { Size: var whole }
                ? Math.Clamp(Math.Max(whole.X / shape, whole.Y) / 2, CloseHalfHeight, FurthestHalfHeight)
            : float.Lerp(WideHalfHeight, CloseHalfHeight, closeness);
        view.maxCameraHalfWidth = WideView is null ? WidestHalf : WidestHalfAround;
        view.targetCameraHalfHeight = usual - Nearness;
        view.adjustCameraFOV();
    }

    /// <summary>Small stages of players are seen from nearer, as long as all of their rows find room between the bars.</summary>
    float HalfOfTall(float shape)
    {
        if (Columns is not { } columns)
            return Math.Clamp(betweenBars.X / shape, UsualHalfHeight, TallestHalf);
        var rows = WideView is { Size.Y: var whole } ? whole / 2 + UsualHalfHeight - betweenBars.Y : UsualHalfHeight;
        return Math.Clamp(
            Math.Max(columns / 2 / shape, Math.Min(rows, UsualHalfHeight)),
            NearestHalfOfTall,
            TallestHalf
        );
    }

    public void Update()
    {
        if (!follow || PointedAt is null)
            rest = null;
        if (Game.Time.Game.Delta is > 0 and var moved && follow)
            Glide(moved);
        _camera.Offset = tremble.Next();
    }

    /// <summary>A spring that never swings beyond its goal.</summary>
    void Glide(float seconds)
    {
        var target = Goal;
        var stiffness = 2 / smoothTime;
        var decay = MathF.Exp(-stiffness * seconds);
        var distance = Object.LocalPosition - target;
        var impulse = (velocity + stiffness * distance) * seconds;
        velocity = (velocity - stiffness * impulse) * decay;
        Object.LocalPosition = target + (distance + impulse) * decay;
    }

    void ApplyLimits(Vector2 min, Vector2 max, bool onTop)
    {
        rest = null;
        fixOnTop = onTop;
        if (IsWide)
        {
            FitWideWindow(min, max);
            return;
        }
        // What fits stands still, however narrow the window is.
        if (!fixedHorizontal && min.X < max.X)
        {
            var shape = currentViewportResoltuion.X / currentViewportResoltuion.Y / PortraitShape;
            (min.X, max.X) = (shape * min.X, min.X - shape * min.X + max.X);
        }
        min.Y += distanceFromTop;
        (originalMinCameraPosition, originalMaxCameraPosition) = (min, max);
        UpdateBasedOnOrthographicSize();
    }

    /// <summary>It goes as far as to show what a tall window shows at the place's ends, and no further.</summary>
    void FitWideWindow(Vector2 min, Vector2 max)
    {
        if (WideView is var (middle, whole))
        {
            var reach = new Vector2(Math.Max(0, (whole.X - ViewSize.X) / 2), 0);
            (minCameraPosition, maxCameraPosition) = (middle - reach, middle + reach);
            return;
        }
        var more = ViewSize / 2 - betweenBars;
        min.Y += distanceFromTop;
        (min, max) = (new(min.X + more.X, min.Y - more.Y), new(max.X - more.X, max.Y + more.Y));
        if (max.X - min.X < Slack)
            min.X = max.X = (min.X + max.X) / 2;
        var walls = WallsAbove();
        if (min.Y - max.Y < Slack)
            min.Y = max.Y = (min.Y + max.Y) / 2 + walls;
        else
        {
            // Who stands in an upper or a lower gate is seen from head to foot.
            min.Y += Math.Max(walls, Landscapes.Landscape.Lift.Y);
            max.Y -= Landscapes.Landscape.Lift.Y;
        }
        if (fixOnTop)
            max.Y = min.Y;
        (minCameraPosition, maxCameraPosition) = (min, max);
    }

    /// <summary>So much higher it looks to show the upper walls, unless somebody may stand in a lower gate.</summary>
    static float WallsAbove() =>
        LocationManager.Instance.currentStage is { } stage && !stage.doors.Exists(IsBelow)
            ? Worlds.Of(stage.map).Walls
            : 0;

    static bool IsBelow(Door door) => door.direction == Direction.Down;

    /// <summary>A camera that sees less may go further.</summary>
    public void UpdateBasedOnOrthographicSize()
    {
        var (wideMin, wideMax) = (originalMinCameraPosition, originalMaxCameraPosition);
        var (min, max) = (wideMin, wideMax);
        var size = _camera.HalfHeight;
        if (!perspectiveCameraMode)
        {
            min = size / UsualHalfHeight * wideMin;
            max = wideMax + wideMin - min;
            if (fixedHorizontal && wideMin.X == wideMax.X)
                (min.X, max.X) = (wideMin.X, wideMax.X);
        }
        if (min.X > max.X || Columns - ViewSize.X < Slack)
            min.X = max.X = (min.X + max.X) / 2;
        if (!perspectiveCameraMode)
            min.Y += (UsualHalfHeight - size) * 0.1f;
        if (fixOnTop)
            max.Y = min.Y;
        (minCameraPosition, maxCameraPosition) = (min, max);
    }

    static float Clamp(float value, float low, float high) =>
        value < low ? low
        : value > high ? high
        : value;
}
