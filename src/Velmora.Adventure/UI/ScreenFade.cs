namespace Velmora.UI;

/// <summary>
/// Covers the whole window: with a <see cref="Passage"/> while the hero changes places or is revived, with white for
/// flashes. In dark places the cover is no brighter than what the player has seen until then.
/// </summary>
public sealed class ScreenFade : Manager<ScreenFade>
{
    /// <summary>The passage's look in places that belong to no world.</summary>
    static readonly PassageLook usualShape = new(PassageShape.Paw, "#ebdcc1,#cfa891");

    /// <summary>How white the picture turns in a flash.</summary>
    const float FlashAlpha = 0.45f;

    readonly Sheet sheet = new();
    readonly PassageOpening opening = new();
    Passage passage = null!;
    Tween tween;

    /// <summary>Whether the last cover keeps fingers away.</summary>
    bool catchesTouches;

    public Widget spriteFadeScreen { get; private set; } = null!;

    /// <summary>
    /// Whether the window isn't wholly uncovered yet, so that keys aren't heard. Covers that let fingers pass from the
    /// beginning don't count.
    /// </summary>
    public bool IsCovering => catchesTouches && spriteFadeScreen.IsActiveItself;

    /// <summary>Whether the player sees the whole place, and no passage is still opening.</summary>
    public bool ShowsAll => !spriteFadeScreen.IsActiveItself && opening.ShowsAll;

    /// <summary>
    /// Covers the window slowly. Fingers are kept away from the moment of the call, unless told otherwise.
    /// </summary>
    public void FadeInScreenToWhite(float duration, float delay = 0, bool disableRaycastTarget = false)
    {
        Begin(catchesTouches: !disableRaycastTarget);
        tween = spriteFadeScreen.FadeTo(1, duration).Delay(delay).InRealTime().OnStart(Appear);
    }

    /// <summary>
    /// Closes a passage around the hero, who goes to another place; <see cref="FadeOutScreen"/> opens it there. Fingers
    /// are kept away from the moment of the call, unless told otherwise.
    /// </summary>
    public void Close(float duration, float delay = 0, bool disableRaycastTarget = false)
    {
        FadeInScreenToWhite(duration, delay, disableRaycastTarget);
        Dress();
    }

    /// <summary>
    /// Closes a passage around the hero, but fingers are free until the delay is over. The action is called even if
    /// another fade interrupts this one.
    /// </summary>
    public void Close(float duration, float delay, Action onCompleteAction)
    {
        Close(duration, delay);
        spriteFadeScreen.IsActiveItself = false;
        CallInRealTime(onCompleteAction, delay + duration);
    }

    /// <summary>
    /// Uncovers the window. As soon as the player sees the ground again, he can tap it. A passage is seen a little
    /// longer than it keeps anybody waiting.
    /// </summary>
    public void FadeOutScreen(float duration, float delay = 0)
    {
        tween.Kill();
        tween = spriteFadeScreen.FadeTo(0, duration).Delay(delay).InRealTime().OnStart(Open).OnDone(End);

        void Open()
        {
            spriteFadeScreen.LetsTouchesPass = true;
            if (!sheet.IsWhite && spriteFadeScreen.IsActiveItself)
                opening.Begin(duration, sheet.Alpha);
        }
    }

    /// <summary>
    /// Flashes, in game time, and keeps fingers away meanwhile. The picture stays visible below, because a window that
    /// turns white hurts the eyes.
    /// </summary>
    public void BlinkScreen(float timeEachBlink, int qty)
    {
        Begin(catchesTouches: true);
        tween = spriteFadeScreen
            .FadeTo(FlashAlpha, timeEachBlink / 2)
            .Ease(Ease.Linear)
            .Repeat(Loop.Yoyo, qty * 2)
            .OnDone(End);
    }

    protected override void OnCreated()
    {
        spriteFadeScreen = sheet.Fill().Hidden();
        // A tap doesn't reach what lies below the cover, but a pull already tells the hero where to go.
        spriteFadeScreen.LetsPullsPass = true;
        passage = new Passage(ClosedShare) { IsLively = true };
        ScreenManager.Instance.Cover.Add(passage.Fill());
        ScreenManager.Instance.Cover.Add(spriteFadeScreen);
    }

    /// <summary>How far the passage is closed in the frame that is being drawn.</summary>
    float ClosedShare()
    {
        if (!opening.IsOver)
            return opening.NextFrame();
        return sheet is { IsWhite: false, IsActiveItself: true } ? sheet.Alpha : 0;
    }

    /// <summary>Replaces the present cover by a white one that can't be seen yet.</summary>
    void Begin(bool catchesTouches)
    {
        opening.End();
        this.catchesTouches = catchesTouches;
        tween.Kill();
        sheet.Color = CameraController.InstanceOrNull?._camera.Ambient ?? Color.White;
        sheet.IsWhite = true;
        spriteFadeScreen.Alpha = 0;
        spriteFadeScreen.IsActiveItself = true;
        spriteFadeScreen.LetsTouchesPass = !catchesTouches;
    }

    /// <summary>Makes the cover a passage, in the shape of the world around the hero.</summary>
    void Dress()
    {
        sheet.IsWhite = false;
        var place = LocationManager.InstanceOrNull?.currentLocation;
        passage.Dress(place is { IsHome: false } ? place.WorldAround.Passage : usualShape, light: sheet.Color);
    }

    void Appear() => spriteFadeScreen.IsActiveItself = true;

    void End() => spriteFadeScreen.IsActiveItself = false;

    sealed class Sheet : Widget
    {
        public Sheet()
            : base("Fade") => IsSolid = true;

        public Color Color { get; set; } = Color.White;

        /// <summary>
        /// Whether the sheet itself is drawn. If not, it only keeps fingers away and tells how far the passage has
        /// closed.
        /// </summary>
        public bool IsWhite { get; set; } = true;

        protected override void Draw(Brush brush)
        {
            if (IsWhite)
                brush.Cover(this, Color);
        }
    }
}
