using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// The game's only camera. It glides to a point just ahead of the hero, within the limits that each place gives, and
/// trembles when something hits hard.
/// </summary>
public sealed class CameraController : Manager<CameraController>, IUpdated
{
    /// <summary>
    /// The largest half width of the view. Still wider windows zoom in, because landscapes end somewhere.
    /// </summary>
    const float WidestHalf = 20.25f;

    /// <summary>
    /// The view's largest half width where the whole place is shown. Such places have wider surroundings.
    /// </summary>
    const float WidestHalfAround = 26;

    /// <summary>How far an amount of 1 shakes the picture, as a share of half the view's height.</summary>
    const float ShakeShare = 0.005f;

    /// <summary>How far ahead of the hero the camera looks, in cells.</summary>
    const float CellsAhead = 0.5f;

    /// <summary>
    /// How much further ahead the camera looks while the hero rides a minecart, which nobody can steer.
    /// </summary>
    const float FurtherInCart = 2.5f;

    /// <summary>
    /// The distance between what a scene shows and the window's edge. It leaves room for a speech bubble.
    /// </summary>
    const float AroundSights = 5;

    readonly Tremble tremble = new();
    readonly Spring spring = new();
    readonly Outlook outlook = new();
    PixelPerfectCamera view = null!;
    Framing framing = null!;
    PointedView pointedView = null!;
    CloseUp closeUp = null!;

    /// <summary>The size in pixels of the part of the window that no gamepad covers.</summary>
    Vector2 currentViewportResoltuion;

    /// <summary>The limits that the place gives, for the usual view in a tall window.</summary>
    ViewLimits ofPlace;

    /// <summary>The place's limits in a tall window of the present shape.</summary>
    ViewLimits ofWindow;

    public Camera _camera = null!;

    /// <summary>Whom the camera follows: the hero.</summary>
    public SceneObject? targetTransform;

    /// <summary>Held by scenes that move the camera themselves: meanwhile it doesn't follow the hero.</summary>
    public Holds FollowHolds { get; } = new();

    public bool follow => FollowHolds.AreFree;

    /// <summary>About how many seconds the camera needs to its goal.</summary>
    public float smoothTime = 0.3f;

    /// <summary>Whether upright things look a little shorter, as if seen from a slant.</summary>
    public bool perspectiveCameraMode;

    /// <summary>The slant in degrees.</summary>
    public int perspectiveAngle = 10;

    /// <summary>
    /// The limits of the camera's position that hold for the present view. The upper limit is the minimum, although y
    /// grows upwards.
    /// </summary>
    public Vector2 minCameraPosition;
    public Vector2 maxCameraPosition;

    /// <summary>What is added to the upper limit that the place gives.</summary>
    public float distanceFromTop = -0.25f;

    /// <summary>Whether the camera stays at the upper limit.</summary>
    public bool fixOnTop;

    /// <summary>Whether the place never scrolls sideways.</summary>
    public bool fixedHorizontal;

    public SceneObject cameraTransform => Object;

    protected override void OnCreated()
    {
        view = Object.Add<PixelPerfectCamera>();
        view.maxCameraHalfWidthEnabled = true;
        _camera = view.cam;
        framing = new Framing(this, view);
        pointedView = new PointedView(this, framing);
        closeUp = new CloseUp(Object.AddChild("Distance"), Fit);
        FitWindow();
        Game.Outside.Screen.Resized += FitWindow;
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= FitWindow;

    public void Update()
    {
        if (!follow || PointedAt is not { } place)
            pointedView.Forget();
        else if (!closeUp.IsOn)
            pointedView.PointAt(place);
        if (Game.Time.Game.Delta is > 0 and var seconds && follow)
        {
            outlook.Follow(GameManager.Instance.player, seconds);
            Object.LocalPosition = spring.Advance(Object.LocalPosition, Goal, smoothTime, seconds);
        }
        _camera.Offset = tremble.Next();
    }

    // ---- How much the window shows

    /// <summary>
    /// What a wide window shows of the place as a whole. Null: the camera follows the hero at the usual distance.
    /// </summary>
    public Panorama? WideView
    {
        get;
        set
        {
            field = value;
            FitDistance();
        }
    }

    /// <summary>
    /// How many columns a tall window shows at once, as far as landscapes reach. Null: the camera follows the hero.
    /// </summary>
    public float? Columns
    {
        get;
        set
        {
            field = value;
            FitDistance();
        }
    }

    /// <summary>How many units less than usual a scene shows above and below the middle of the window.</summary>
    public float Nearness
    {
        get;
        set
        {
            field = value;
            FitDistance();
        }
    }

    /// <summary>The width and height of what the camera shows, in units. A gamepad at both sides leaves less.</summary>
    public Vector2 ViewSize =>
        2 * _camera.HalfHeight * new Vector2(currentViewportResoltuion.X / currentViewportResoltuion.Y, 1);

    bool IsWide => Game.Outside.Screen.IsLandscape;

    /// <summary>Whether a point of the world lies within the window.</summary>
    public bool Shows(Vector2 place)
    {
        var away = Vector2.Abs(place - Object.Position);
        return away.X < ViewSize.X / 2 && away.Y < ViewSize.Y / 2;
    }

    public Color CameraBackgroundColor
    {
        set => _camera.Background = value;
    }

    /// <summary>Uses the whole window. A gamepad that covers its sides reports afterwards how much it leaves.</summary>
    void FitWindow()
    {
        ChangeViewportResolution(Game.Outside.Screen.Width, Game.Outside.Screen.Height);
        Fit(glides: false);
    }

    void Fit(bool glides)
    {
        FitDistance();
        if (LocationManager.InstanceOrNull?.currentLocation is not null)
            UpdateCurrentCameraLimits(glides);
    }

    void FitDistance()
    {
        var shape = Game.Outside.Screen.Width / (float)Game.Outside.Screen.Height;
        var usual = IsWide
            ? ViewDistance.InWideWindow(shape, WideView?.Size, closeUp.Closeness)
            : ViewDistance.InTallWindow(shape, WideView?.Size, Columns);
        view.maxCameraHalfWidth = WideView is null ? WidestHalf : WidestHalfAround;
        view.targetCameraHalfHeight = usual - Nearness;
        view.adjustCameraFOV();
    }

    public void ChangeViewportResolution(int width, int height) =>
        currentViewportResoltuion = new Vector2(width, height);

    /// <summary>Turns the tilted view on or off, in which upright things look a little shorter.</summary>
    public void SetCameraMode(bool perspective)
    {
        perspectiveCameraMode = perspective;
        LocationManager.Instance.currentLocation?.ChangeToCameraMode(perspective);
        Location.Tilt(GameManager.Instance.player.Object, perspective);
    }

    // ---- Where the camera goes

    /// <summary>
    /// The place to which a player who steers by pointing has sent the hero, or where the hero stands. The camera then
    /// moves seldom, because the player aims at what he sees. Null: the camera follows the hero.
    /// </summary>
    public Vector2? PointedAt { get; set; }

    /// <summary>
    /// How far a place that rests in a wide window lies left of the middle, in cells, so that the HUD's column of keys
    /// covers nothing of what lives beside the place.
    /// </summary>
    public float BesideKeys { get; set; }

    /// <summary>
    /// How far a place that rests in a tall window lies above the middle, in cells, so that a key at the window's lower
    /// end covers nothing of it.
    /// </summary>
    public float AboveKey { get; set; }

    /// <summary>Where the camera glides to, and comes to rest.</summary>
    public Vector2 Goal => PointedAt is { } place && !closeUp.IsOn ? pointedView.GoalFor(place) : GoalWithoutPointing;

    Vector2 GoalWithoutPointing => IsWide && closeUp.IsOn ? NearestTo(closeUp.Sight) : CurrentTargetPosition;

    /// <summary>
    /// How much further up a tall window looks, in cells, because a finger has pulled the hero up for a while.
    /// </summary>
    public float LeadUp => IsWide ? 0 : outlook.Lead;

    /// <summary>The position to which the camera glides when it follows the hero.</summary>
    public Vector2 CurrentTargetPosition
    {
        get
        {
            var target = targetTransform?.LocalPosition ?? Vector2.Zero;
            var hero = GameManager.Instance.player;
            // The camera falls further behind a faster hero, so it has to aim further ahead of him.
            var ahead = CellsAhead + hero.Hurry * smoothTime + (hero.isInsideMinecart ? FurtherInCart : 0);
            var facing = hero.lastDirection.ToVector2() * ahead;
            facing.Y += LeadUp;
            return framing.Show(target + (framing.FitsWindow ? new(0, facing.Y) : facing));
        }
    }

    public void FocusCameraOnTargetImmediatelly()
    {
        spring.Stop();
        Object.LocalPosition = GoalWithoutPointing;
    }

    public Tween AnimateCameraFocus(Vector2 position, float time, bool ignoreTimeScale)
    {
        var glide = Object.MoveTo(position, time).Ease(Ease.InOutSine);
        return ignoreTimeScale ? glide.InRealTime() : glide;
    }

    /// <summary>
    /// The camera position that shows a point of the place, and nothing beyond the place. In a wide window the camera
    /// moves no further than it must, so that the hero stays in view.
    /// </summary>
    public Vector2 NearestTo(Vector2 point)
    {
        if (IsWide)
        {
            var from = CurrentTargetPosition;
            var room = ViewSize / 2 - new Vector2(AroundSights);
            point = Vector2.Clamp(from, point - room, point + room);
        }
        return framing.Nearest(point);
    }

    // ---- Scenes

    /// <summary>Zooms in on a scene until the result is disposed of: in a wide window even giants are small.</summary>
    public BlockHold ComeCloser(Vector2 sight) => closeUp.Begin(sight);

    /// <summary>Shakes the picture, whatever place the camera shows.</summary>
    /// <param name="amount">How far the picture moves, in half per cent of half the view's height.</param>
    public static void Shake(float duration, float amount, float delay = 0)
    {
        if (InstanceOrNull is not { } camera)
            return;
        camera.tremble.Add(duration, amount * camera._camera.HalfHeight * ShakeShare, delay);
    }

    // ---- The limits of the camera's position

    public void SetCameraLimits(
        Vector2 min,
        Vector2 max,
        bool fixOnTop,
        bool dontUpdatePosition = false,
        bool fixedHorizontal = false
    )
    {
        ofPlace = new(min, max);
        this.fixedHorizontal = fixedHorizontal;
        ApplyLimits(ofPlace, fixOnTop);
        if (!dontUpdatePosition)
            FocusCameraOnTargetImmediatelly();
    }

    /// <summary>
    /// Applies the last limits again, for a window of another shape. A scene that moves the camera itself isn't
    /// disturbed.
    /// </summary>
    /// <param name="glides">The camera glides to its new position instead of jumping.</param>
    public void UpdateCurrentCameraLimits(bool glides = false) =>
        SetCameraLimits(ofPlace.Min, ofPlace.Max, fixOnTop, dontUpdatePosition: glides || !follow, fixedHorizontal);

    /// <summary>Takes the limits of a place that comes next, and answers where the camera will begin there.</summary>
    public Vector2 GetCameraStartPosition(Vector2 min, Vector2 max, bool fixOnTop)
    {
        var wasFixed = fixedHorizontal;
        fixedHorizontal = false;
        ApplyLimits(new(min, max), fixOnTop);
        fixedHorizontal = wasFixed;
        return CurrentTargetPosition;
    }

    void ApplyLimits(ViewLimits place, bool onTop)
    {
        pointedView.Forget();
        outlook.Forget();
        fixOnTop = onTop;
        var lowered = place with { Min = place.Min + new Vector2(0, distanceFromTop) };
        if (IsWide)
        {
            Take(
                WideView is { } whole
                    ? ViewLimits.Around(whole, ViewSize)
                    : lowered.InWideWindow(ViewSize, aside: HasColumnOfKeys ? BesideKeys : 0)
            );
            return;
        }
        // A place that fits the usual view doesn't scroll sideways, however narrow the window is.
        ofWindow =
            fixedHorizontal || place.Min.X >= place.Max.X
                ? lowered
                : lowered.InTallWindow(currentViewportResoltuion.X / currentViewportResoltuion.Y);
        UpdateBasedOnOrthographicSize();
    }

    bool HasColumnOfKeys => ViewSize.X >= ViewSize.Y * BottomBar.ColumnShape;

    /// <summary>Fits the limits of a tall window to the size of the view.</summary>
    public void UpdateBasedOnOrthographicSize()
    {
        var seen = perspectiveCameraMode ? ofWindow : ofWindow.SeenFrom(_camera.HalfHeight, fixedHorizontal);
        var isNarrow = seen.Min.X > seen.Max.X || Columns - ViewSize.X < ViewLimits.Slack;
        Take(isNarrow ? seen.InMiddle() : seen);
    }

    void Take(ViewLimits limits)
    {
        minCameraPosition = limits.Min;
        maxCameraPosition = fixOnTop ? limits.Max with { Y = limits.Min.Y } : limits.Max;
    }
}
