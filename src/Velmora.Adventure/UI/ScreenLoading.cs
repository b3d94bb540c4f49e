namespace Velmora.UI;

/// <summary>Covers the game while it starts. The sleeping mushroom doesn't like to be touched.</summary>
public sealed class ScreenLoading : Manager<ScreenLoading>, IUpdated
{
    const float ShowSeconds = 0.3f;
    const float HideSeconds = 0.7f;

    /// <summary>So long it is seen at least, and the bar takes all of that: a full one that stands still looks stuck.</summary>
    const float FullSeconds = 2.8f;

    /// <summary>Seconds from one dot behind the word to the next.</summary>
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
        var mushroom = new Image { Ground = Anchor.Bottom }.Sized(96, 96);
        animatorMushroom = mushroom.Add(new Animator("sleepy_mushroom") { IsInRealTime = true });
        mushroom.Clicked += ButtonMushroom;
        canvasContent = new Widget("Loading")
        {
            new Paws().Fill(),
            new Column(gap: 12)
            {
                mushroom,
                new Label(style: Lettering.Plate.Large()).In(out textLoading),
                new Bar(Tone.Gold).Wide(200).In(out sliderProgressBar),
            }.At(Anchor.Center),
        }
            // The window's edge seldom lies on a whole unit.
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

    /// <summary>Questions lie over it until the game begins; then it covers the HUD.</summary>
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
        // He sees the game, and may walk already.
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
