namespace Velmora.UI;

/// <summary>The card that tells of a finished task. The task's picture on it turns into a tick.</summary>
sealed class TaskDoneCard
{
    const float Width = 176;
    const float Height = 50;

    /// <summary>
    /// Place of the hidden card's middle, measured to the right from the window's right edge: outside the window.
    /// </summary>
    const float HiddenX = Width / 2 + 4;

    /// <summary>Place of the open card's middle, measured in the same way: inside the window.</summary>
    const float ShownX = -HiddenX;

    /// <summary>The card lies below the band of news, because both may be open at once.</summary>
    const float TallY = -188;

    /// <summary>In a wide window the card lies below the right corner.</summary>
    const float WideY = -88;

    const float ComeSeconds = 0.6f;
    const float ReadSeconds = 3;
    const float GoSeconds = 0.3f;

    /// <summary>The player sees the task's picture for so long before it turns.</summary>
    const float BeforeTurnSeconds = 1.2f;
    const float TurnAwaySeconds = 0.15f;
    const float TurnBackSeconds = 0.1f;

    readonly Component owner;

    public TaskDoneCard(Component owner)
    {
        this.owner = owner;
        View = new Image("panels/panel")
        {
            new Row(gap: 8, padding: (10, 4))
            {
                new Widget { (Picture = new Image("icons/slime")), (Tick = new Image("panels/done")) }.Sized(42, 40),
                (Words = new Label(style: Lettering.Text.FromStart()).Growing()),
            }.Fill(),
        }
            .Sized(Width, Height)
            .At(Anchor.TopRight, HiddenX, TallY)
            .Hidden();
        View.Pivot = Anchor.Center;
        View.Clicked += Hide;
    }

    public Widget View { get; }
    public Image Picture { get; }
    public Image Tick { get; }
    public Label Words { get; }

    public void Show(Picture picture, string task)
    {
        Picture.Picture = picture;
        Words.Text = task;
        foreach (var piece in (Widget[])[View, Picture, Tick])
            piece.KillTweens();
        owner.CancelCall(Hide);
        Picture.LocalScale = Vector2.One;
        Tick.LocalScale = Vector2.UnitY;

        View.AnchoredPosition = new Vector2(HiddenX, owner.Game.Outside.Screen.IsLandscape ? WideY : TallY);
        View.IsActiveItself = true;
        Slide(ShownX, ComeSeconds, Ease.OutQuad);
        owner.CallInRealTime(Hide, ReadSeconds);
        Picture
            .ScaleTo(Vector2.UnitY, TurnAwaySeconds)
            .Ease(Ease.InQuad)
            .Delay(BeforeTurnSeconds)
            .InRealTime()
            .OnDone(() => Tick.ScaleTo(1, TurnBackSeconds).Ease(Ease.OutQuad).InRealTime());
    }

    public void Hide()
    {
        owner.CancelCall(Hide);
        Slide(HiddenX, GoSeconds, Ease.InQuad).OnDone(() => View.IsActiveItself = false);
    }

    Tween Slide(float x, float seconds, Ease ease) =>
        View.MoveAnchoredTo(View.AnchoredPosition with { X = x }, seconds).Ease(ease).InRealTime();
}
