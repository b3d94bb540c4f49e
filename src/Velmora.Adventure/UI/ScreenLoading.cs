namespace Velmora.UI;

/// <summary>Covers the game while it starts. A touch wakes the sleeping mushroom for a moment.</summary>
public sealed class ScreenLoading : Manager<ScreenLoading>, IUpdated
{
    /// <summary>
    /// The pictures fade while the paw leaps, so that the new place never shines through them; then the cover opens
    /// where it has landed.
    /// </summary>
    const float LeapSeconds = 0.4f;
    const float OpenSeconds = 0.5f;

    /// <summary>How high the paw leaps above the bar, or above its goal if that is higher.</summary>
    const float LeapHeight = 36;

    /// <summary>The bar takes at least this long to fill: a full bar that stands still would look stuck.</summary>
    const float FullSeconds = 2.8f;

    /// <summary>The bar would take this long if everything were loaded from the beginning.</summary>
    const float LastSeconds = 1.5f;

    const float DotsWidth = 28;
    const float BarLength = 248;

    /// <summary>Width of the plate's edge that is seen around the bar.</summary>
    const float BarRim = 5;

    /// <summary>The largest number of dots behind the word "Loading".</summary>
    const int MostDots = 3;

    /// <summary>Seconds from one of these dots to the next.</summary>
    public float interval = 0.5f;

    public Widget canvasContent = null!;
    public Bar sliderProgressBar = null!;
    public Animator animatorMushroom = null!;
    public bool animating => sleeper.IsAwake;

    /// <summary>
    /// The dots have a place of their own, which the word balances on its other side, so that it stands still.
    /// </summary>
    Label textDots = null!;

    /// <summary>Keeps fingers away. Its alpha tells how far the passage behind the pictures is closed.</summary>
    Widget cover = null!;
    DreamSky sky = null!;
    Passage passage = null!;
    Widget pictures = null!;
    Widget track = null!;
    DreamIsland island = null!;
    SleepyMushroom sleeper = null!;

    /// <summary>Runs ahead of the bar, below the dog who trots across the island.</summary>
    readonly Image paw = new("passage/paw") { Color = Tone.Gold.Shine() };
    Routine? routineLoading;

    /// <summary>How much is loaded, from 0 to 1. The bar runs after it.</summary>
    float progress;
    bool isLoaded;

    protected override void OnCreated()
    {
        var mushroom = new Image { Ground = Anchor.Bottom }.Sized(48, 48);
        animatorMushroom = mushroom.Add(new Animator("sleepy_mushroom") { IsInRealTime = true });
        sleeper = new SleepyMushroom(this, animatorMushroom);
        mushroom.Clicked += ButtonMushroom;
        island = new DreamIsland(mushroom);
        passage = new Passage(() => cover.Alpha);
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
                }
                    .Sized(BarLength + 2 * BarRim, 25)
                    .In(out track),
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

    /// <summary>Covers the game at once.</summary>
    public void ShowInstant()
    {
        canvasContent.IsActiveItself = true;
        cover.Alpha = 1;
        sky.Alpha = 1;
        pictures.Alpha = 1;
        track.Add(paw);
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

    /// <summary>Lets the bar run to its end, because everything is loaded.</summary>
    public void Finish()
    {
        progress = 1;
        isLoaded = true;
    }

    public void Update()
    {
        var isFilling = sliderProgressBar.Share < progress;
        if (isFilling)
        {
            var step = Game.Time.Real.Delta / (isLoaded ? LastSeconds : FullSeconds);
            sliderProgressBar.Share = Math.Min(progress, sliderProgressBar.Share + step);
        }
        if (paw.Parent == track)
            paw.At(Anchor.Left, BarRim + sliderProgressBar.Share * BarLength - paw.Width / 2);
        if (IsLoading())
            island.Lead(sliderProgressBar.Share, isFilling);
    }

    /// <summary>Uncovers the game, as soon as the bar is full.</summary>
    public void Hide()
    {
        Finish();
        sleeper.Hush();
        StartRoutine(Open());
    }

    IEnumerator<Wait> Open()
    {
        using (ScreenManager.Instance.Animations.Take())
        {
            yield return Wait.Until(() => sliderProgressBar.Share >= 1);
            // Touches pass from now on: the player sees the game and may already walk.
            canvasContent.LetsTouchesPass = true;
            sky.FadeTo(0, LeapSeconds).InRealTime();
            pictures.FadeTo(0, LeapSeconds).InRealTime();
            yield return Wait.Until(Leap());
            cover.FadeTo(0, OpenSeconds).InRealTime();
            yield return Wait.RealSeconds(OpenSeconds);
        }
        routineLoading?.Stop();
        routineLoading = null;
        canvasContent.IsActiveItself = false;
    }

    /// <summary>The paw leaps from the bar's end to where the cover opens, in the same shape.</summary>
    IEnumerator<Wait> Leap()
    {
        paw.SetParent(canvasContent);
        var goal = passage.HeroOrMiddle();
        var top = Math.Max(paw.LocalPosition.Y, goal.Y) + LeapHeight;
        paw.MoveLocalXTo(goal.X, LeapSeconds).InRealTime();
        paw.MoveLocalYTo(top, LeapSeconds / 2).Ease(Ease.OutQuad).InRealTime();
        yield return Wait.RealSeconds(LeapSeconds / 2);
        paw.MoveLocalYTo(goal.Y, LeapSeconds / 2).Ease(Ease.InQuad).InRealTime();
        yield return Wait.RealSeconds(LeapSeconds / 2);
        paw.SetParent(track);
    }

    public void ButtonMushroom() => sleeper.Wake();

    IEnumerator<Wait> AddDots()
    {
        while (true)
            for (var dots = 0; dots <= MostDots; dots++)
            {
                textDots.Text = new string('.', dots);
                yield return Wait.Seconds(interval);
            }
    }
}
