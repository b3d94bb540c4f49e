namespace Velmora.UI;

/// <summary>
/// The white that covers the whole window while places change, heroes die and bosses fall. In the dark it is no brighter
/// than what he has seen until then.
/// </summary>
public sealed class ScreenFade : Manager<ScreenFade>
{
    readonly Sheet sheet = new();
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

    /// <summary>The same, but fingers are free until it starts. The action follows also when another fade cuts in.</summary>
    public void FadeInScreenToWhite(float duration, float delay, Action onCompleteAction)
    {
        FadeInScreenToBlack(duration, delay);
        CallInRealTime(onCompleteAction, delay + duration);
    }

    /// <summary>Just as white; only its name remembers another night.</summary>
    public void FadeInScreenToBlack(float duration, float delay = 0)
    {
        Begin(catchesTouches: true);
        Cover(duration, delay);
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
        ScreenManager.Instance.Cover.Add(spriteFadeScreen);
    }

    void Begin(bool catchesTouches)
    {
        this.catchesTouches = catchesTouches;
        tween.Kill();
        sheet.Color = CameraController.InstanceOrNull?._camera.Ambient ?? Color.White;
        spriteFadeScreen.Alpha = 0;
        spriteFadeScreen.IsActiveItself = false;
        spriteFadeScreen.LetsTouchesPass = !catchesTouches;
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

        protected override void Draw(Brush brush) => brush.Cover(this, Color);
    }
}
