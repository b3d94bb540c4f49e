namespace Velmora.UI;

/// <summary>Covers the game while it starts. A touch wakes the sleeping mushroom for a moment.</summary>
public sealed class ScreenLoading : Manager<ScreenLoading>, IUpdated
{
    /// <summary>The pictures leave first, so that the new place never shines through them; then the cover opens.</summary>
    const float LeaveSeconds = 0.2f;
    const float OpenSeconds = 0.5f;

    /// <summary>The bar takes at least this long to fill: a full bar that stands still would look stuck.</summary>
    const float FullSeconds = 2.8f;

    const float DotsWidth = 28;
    const float BarLength = 248;

    /// <summary>What the plate below the bar shows around it.</summary>
    const float BarRim = 5;

    // The mushroom gets up, jumps, and sleeps on, so many breaths long.
    const float GetUpSeconds = 0.35f;
    const float JumpSeconds = 0.95f;
    const float BreathSeconds = 1.4f;
    const int Breaths = 50;

    /// <summary>Seconds between the dots that appear behind the word "Loading".</summary>
    public float interval = 0.5f;

    public Widget canvasContent = null!;
    public Bar sliderProgressBar = null!;
    public Animator animatorMushroom = null!;
    public bool animating;

    /// <summary>The dots have a place of their own, which the word balances on its other side, so that it stands still.</summary>
    Label textDots = null!;

    /// <summary>Keeps fingers away. Its alpha tells how far the passage behind the pictures is closed.</summary>
    Widget cover = null!;
    DreamSky sky = null!;
    Widget pictures = null!;
    DreamIsland island = null!;

    /// <summary>Runs ahead of the bar, below the dog who trots across the island.</summary>
    readonly Image paw = new("passage/paw") { Color = Tone.Gold.Shine() };
    Routine? routineLoading;
    Routine? routineMushroom;
    float progress;

    protected override void OnCreated()
    {
        var mushroom = new Image { Ground = Anchor.Bottom }.Sized(48, 48);
        animatorMushroom = mushroom.Add(new Animator("sleepy_mushroom") { IsInRealTime = true });
        mushroom.Clicked += ButtonMushroom;
        island = new DreamIsland(mushroom);
        var passage = new Passage(() => cover.Alpha);
        passage.Dress(new PassageLook(PassageShape.Paw, "#2a203e,#2f2b4c"), Color.White);
        canvasContent = new Widget("Loading")
        {
            new Widget { IsSolid = true }
                .Fill()
                .In(out cover),
            passage.Fill(),
            new DreamSky().Fill().In(out sky),
            new Column(gap: 12)
            {
                new Widget { new Image("logo") },
                island,
                new Row(gap: 3, along: Align.Center)
                {
                    new Widget().Wide(DotsWidth),
                    new Label("Loading", Lettering.Plate.Large()),
                    new Label(style: Lettering.Plate.Large().FromStart()).Wide(DotsWidth).In(out textDots),
                }.Read(),
                new Widget
                {
                    new Image("panels/plate").Fill(),
                    new Bar(Tone.Gold).Fill((BarRim, BarRim)).In(out sliderProgressBar),
                    paw,
                }.Sized(BarLength + 2 * BarRim, 25),
            }
                .At(Anchor.Center)
                .In(out pictures),
        }
            // The cover reaches a little over the window's edge, which seldom lies on a whole unit.
            .Fill(-1)
            .Clipping()
            .Hidden();
        ScreenManager.Instance.Place.Add(canvasContent);
    }

    public bool IsLoading() => canvasContent.IsActiveItself;

    public void ShowInstant()
    {
        canvasContent.IsActiveItself = true;
        cover.Alpha = 1;
        sky.Alpha = 1;
        pictures.LocalScale = Vector2.One;
        canvasContent.LetsTouchesPass = false;
        routineLoading ??= StartRoutine(AddDots());
    }

    /// <summary>
    /// Moves the cover above all screens. Until the game begins it lies below them, so that questions stay visible;
    /// then it must hide the HUD.
    /// </summary>
    public void CoverScreens() => ScreenManager.Instance.Cover.Add(canvasContent);

    /// <param name="progress">From 0 to 1. The bar never runs back.</param>
    public void UpdateProgress(float progress) => this.progress = Math.Max(this.progress, progress);

    public void Update()
    {
        var isFilling = sliderProgressBar.Share < progress;
        if (isFilling)
            sliderProgressBar.Share = Math.Min(progress, sliderProgressBar.Share + Game.Time.Real.Delta / FullSeconds);
        paw.At(Anchor.Left, BarRim + sliderProgressBar.Share * BarLength - paw.Width / 2);
        if (IsLoading())
            island.Lead(sliderProgressBar.Share, isFilling);
    }

    public void Hide()
    {
        routineMushroom?.Stop();
        // Touches pass from now on: the player sees the game and may already walk.
        canvasContent.LetsTouchesPass = true;
        StartRoutine(Open());
    }

    IEnumerator<Wait> Open()
    {
        sky.FadeTo(0, LeaveSeconds).InRealTime();
        pictures.ScaleTo(0, LeaveSeconds).Ease(Ease.InBack).InRealTime();
        cover.FadeTo(0, OpenSeconds).Delay(LeaveSeconds).InRealTime();
        using (ScreenManager.Instance.Animations.Take())
            yield return Wait.RealSeconds(LeaveSeconds + OpenSeconds);
        routineLoading?.Stop();
        routineLoading = null;
        canvasContent.IsActiveItself = false;
    }

    public void ButtonMushroom()
    {
        if (animating)
            return;
        routineMushroom?.Stop();
        routineMushroom = StartRoutine(WakeMushroom());
    }

    IEnumerator<Wait> AddDots()
    {
        while (true)
            for (var dots = 0; dots <= 3; dots++)
            {
                textDots.Text = new string('.', dots);
                yield return Wait.Seconds(interval);
            }
    }

    IEnumerator<Wait> WakeMushroom()
    {
        animating = true;
        Game.Mixer.Play("enemy_sleepyMushroom_awake");
        animatorMushroom.Trigger("Prepare");
        yield return Wait.RealSeconds(GetUpSeconds);
        animatorMushroom.Trigger("Jump");
        Game.Mixer.Play("enemy_sleepyMushroom_poison");
        yield return Wait.RealSeconds(JumpSeconds);
        animating = false;
        animatorMushroom.Trigger("Sleep");
        for (var breath = 0; breath < Breaths; breath++)
        {
            Game.Mixer.Play("enemy_sleepyMushroom_sleep");
            yield return Wait.RealSeconds(BreathSeconds);
        }
    }
}
