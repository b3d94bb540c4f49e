namespace Velmora.UI;

/// <summary>Covers the game while it starts. A touch wakes the sleeping mushroom for a moment.</summary>
public sealed class ScreenLoading : Manager<ScreenLoading>, IUpdated
{
    const float ShowSeconds = 0.3f;
    const float HideSeconds = 0.7f;

    /// <summary>The bar takes at least this long to fill: a full bar that stands still would look stuck.</summary>
    const float FullSeconds = 2.8f;

    /// <summary>Seconds between the dots that appear behind the word "Loading".</summary>
    public float interval = 0.5f;

    public Widget canvasContent = null!;
    public Label textLoading = null!;
    public Bar sliderProgressBar = null!;
    public Animator animatorMushroom = null!;
    public bool animating;

    Routine? routineLoading;
    Routine? routineMushroom;
    float progress;

    protected override void OnCreated()
    {
        var mushroom = new Image { Ground = Anchor.Bottom }.Sized(48, 48);
        animatorMushroom = mushroom.Add(new Animator("sleepy_mushroom") { IsInRealTime = true });
        mushroom.Clicked += ButtonMushroom;
        var island = new Widget { LocalScale = new Vector2(2) }.Sized(124, 90);
        island.Add(new Image("dream_island").At(Anchor.Bottom));
        island.Add(mushroom.At(Anchor.Bottom, 0, 42));
        canvasContent = new Widget("Loading")
        {
            new Paws().Fill(),
            new Column(gap: 12)
            {
                new Widget { new Image("logo") },
                new Widget { island.At(Anchor.Center) }.Sized(248, 180),
                new Label(style: Lettering.Plate.Large()).In(out textLoading),
                new Bar(Tone.Gold).Wide(200).In(out sliderProgressBar),
            }.At(Anchor.Center),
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
        canvasContent.Alpha = 1;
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
        if (sliderProgressBar.Share < progress)
            sliderProgressBar.Share = Math.Min(progress, sliderProgressBar.Share + Game.Time.Real.Delta / FullSeconds);
    }

    public void Hide()
    {
        routineMushroom?.Stop();
        // Touches pass from now on: the player sees the game and may already walk.
        canvasContent.LetsTouchesPass = true;
        StartRoutine(FadeAway());
    }

    IEnumerator<Wait> FadeAway()
    {
        canvasContent.FadeTo(0, HideSeconds).Ease(Ease.InOutQuad).InRealTime();
        using (ScreenManager.Instance.Animations.Take())
            yield return Wait.RealSeconds(HideSeconds);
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
                textLoading.Text = Game.Texts["Loading"] + new string('.', dots);
                yield return Wait.Seconds(interval);
            }
    }

    IEnumerator<Wait> WakeMushroom()
    {
        animating = true;
        Game.Mixer.Play("enemy_sleepyMushroom_awake");
        animatorMushroom.Trigger("Prepare");
        yield return Wait.RealSeconds(0.35f);
        animatorMushroom.Trigger("Jump");
        Game.Mixer.Play("enemy_sleepyMushroom_poison");
        yield return Wait.RealSeconds(0.95f);
        animating = false;
        animatorMushroom.Trigger("Sleep");
        for (var breath = 0; breath < 50; breath++)
        {
            Game.Mixer.Play("enemy_sleepyMushroom_sleep");
            yield return Wait.RealSeconds(1.4f);
        }
    }

    /// <summary>Paw prints that drift by without end.</summary>
    sealed class Paws : Widget
    {
        const int Apart = 44;
        const float DriftUnits = Apart;

        readonly Picture paw = Game.Current.Pictures["paw"];

        public Paws() => IsSolid = true;

        protected override void Draw(Brush brush)
        {
            brush.Cover(this, Tone.Plum.Line());
            var drift = MathF.Round((float)(Game.Time.Real.Now * DriftUnits % (2 * Apart)));
            for (var y = -2 * Apart; y < Size.Y + Apart; y += Apart)
            for (var x = -2 * Apart; x < Size.X + Apart; x += 2 * Apart)
                brush.Picture(
                    paw,
                    Corner + new Vector2(x + drift + (y / Apart % 2 == 0 ? 0 : Apart), y + drift),
                    Pose.Rest,
                    Look.Plain
                );
        }
    }
}
