namespace Velmora.UI;

/// <summary>
/// What covers the whole window: a <see cref="Passage"/> while places change and heroes rise again, white where something
/// flashes. In the dark it is no brighter than what he has seen until then.
/// </summary>
public sealed class ScreenFade : Manager<ScreenFade>
{
    /// <summary>Around places that belong to no world.</summary>
    static readonly PassageLook homely = new(PassageShape.Paw, "#ebdcc1,#cfa891");

    readonly Sheet sheet = new();
    Passage passage = null!;
    Tween tween;
    bool catchesTouches;

    public Widget spriteFadeScreen { get; private set; } = null!;

    /// <summary>Nobody sees what he would press.</summary>
    public bool IsCovering => catchesTouches && spriteFadeScreen.IsActiveItself;

    /// <summary>Covers the window slowly, and keeps fingers off from this moment on unless told otherwise.</summary>
    public void FadeInScreenToWhite(float duration, float delay = 0, bool disableRaycastTarget = false)
    {
        Begin(catchesTouches: !disableRaycastTarget);
        spriteFadeScreen.IsActiveItself = true;
        Cover(duration, delay);
    }

    /// <summary>
    /// Closes around the hero, who goes somewhere else: <see cref="FadeOutScreen"/> opens it there. Fingers are kept off from
    /// this moment on unless told otherwise.
    /// </summary>
    public void Close(float duration, float delay = 0, bool disableRaycastTarget = false)
    {
        FadeInScreenToWhite(duration, delay, disableRaycastTarget);
        Dress();
    }

    /// <summary>The same, but fingers are free until it starts. The action follows also when another fade cuts in.</summary>
    public void Close(float duration, float delay, Action onCompleteAction)
    {
        Begin(catchesTouches: true);
        Dress();
        Cover(duration, delay);
        CallInRealTime(onCompleteAction, delay + duration);
    }

    /// <summary>Whoever sees the ground again may tap it.</summary>
    public void FadeOutScreen(float duration, float delay = 0)
    {
        tween.Kill();
        tween = spriteFadeScreen.FadeTo(0, duration).Delay(delay).InRealTime().OnStart(LetTouchesPass).OnDone(End);
    }

    /// <summary>White flashes, by the game's own clock.</summary>
    public void BlinkScreen(float timeEachBlink, int qty)
    {
        Begin(catchesTouches);
        spriteFadeScreen.IsActiveItself = true;
        tween = spriteFadeScreen.FadeTo(1, timeEachBlink / 2).Ease(Ease.Linear).Repeat(Loop.Yoyo, qty * 2).OnDone(End);
    }

    protected override void OnCreated()
    {
        spriteFadeScreen = sheet.Fill().Hidden();
        // Whoever flicks presses nothing below it, and may already say where to go.
        spriteFadeScreen.LetsPullsPass = true;
        passage = new Passage(() => sheet is { IsWhite: false, IsActiveItself: true } ? sheet.Alpha : 0);
        ScreenManager.Instance.Cover.Add(passage.Fill());
        ScreenManager.Instance.Cover.Add(spriteFadeScreen);
    }

    void Begin(bool catchesTouches)
    {
        this.catchesTouches = catchesTouches;
        tween.Kill();
        sheet.Color = CameraController.InstanceOrNull?._camera.Ambient ?? Color.White;
        sheet.IsWhite = true;
        spriteFadeScreen.Alpha = 0;
        spriteFadeScreen.IsActiveItself = false;
        spriteFadeScreen.LetsTouchesPass = !catchesTouches;
    }

    void Dress()
    {
        sheet.IsWhite = false;
        var place = LocationManager.InstanceOrNull?.currentLocation;
        passage.Dress(place is { IsHome: false } ? place.WorldAround.Passage : homely, light: sheet.Color);
    }

    void Cover(float duration, float delay) =>
        tween = spriteFadeScreen.FadeTo(1, duration).Delay(delay).InRealTime().OnStart(Appear);

    void Appear() => spriteFadeScreen.IsActiveItself = true;

    void LetTouchesPass() => spriteFadeScreen.LetsTouchesPass = true;

    void End() => spriteFadeScreen.IsActiveItself = false;

    sealed class Sheet : Widget
    {
        public Sheet()
            : base("Fade") => IsSolid = true;

        public Color Color { get; set; } = Color.White;

        /// <summary>Else it only keeps fingers off, and says how far the passage has closed.</summary>
        public bool IsWhite { get; set; } = true;

        protected override void Draw(Brush brush)
        {
            if (IsWhite)
                brush.Cover(this, Color);
        }
    }
}
