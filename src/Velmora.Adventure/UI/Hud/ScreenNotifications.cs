namespace Velmora.UI;

/// <summary>
/// Short news that the player needn't answer. The band and the card for a finished task belong to the HUD, so open
/// screens cover them; a balloon answers a press on any screen.
/// </summary>
public sealed class ScreenNotifications : Manager<ScreenNotifications>, IUpdated
{
    const float BannerSeconds = 5;
    const float BannerRest = 0.5f;
    const float StepAsideSeconds = 0.2f;
    const float BalloonSeconds = 3;

    /// <summary>The balloon opens a little later, so that the press that asked for it doesn't close it.</summary>
    const float BalloonDelay = 0.1f;
    const float BalloonRest = 1;

    readonly Widget news = new Widget("News").Fill();
    BannerPlace place = null!;
    TaskDoneCard card = null!;
    bool canShow = true;
    bool canShowBalloon = true;
    bool showingBalloon;

    Routine? balloon;

    /// <summary>What the last balloon was about.</summary>
    Widget? lastTopic;

    /// <summary>How long the band stays open. The time runs only while the player can read the band.</summary>
    double secondsLeft;

    /// <summary>Whether the band's text is still true; null for a text that stays so.</summary>
    Func<bool>? isStillTrue;

    /// <summary>
    /// The value of <see cref="secondsLeft"/> from which on the band closes as soon as its text isn't true any more.
    /// </summary>
    double readAt;

    /// <summary>The band's height in the window, or the one to which it glides.</summary>
    float bandY;

    public Banner transformNotification = null!;
    public Balloon transformNotificationBalloon = null!;
    public Widget transformNotificationQuest => card.View;
    public Image imageQuestIcon => card.Picture;
    public Label textQuestDescription => card.Words;
    public Widget transformQuestCheck => card.Tick;

    /// <summary>Whether news is visible: no screen covers the HUD, and no scene hides it.</summary>
    static bool AreSeen =>
        ScreenIngame.Instance.HiddenHolds.AreFree
        && ScreenManager.Instance.currentScreen is not ScreenBaseModel { LetsPlayerWalk: false };

    public bool IsTelling => transformNotification.IsActiveItself;

    /// <summary>Whether new news would be visible without hiding other news.</summary>
    public bool IsFree => AreSeen && !IsTelling && !transformNotificationQuest.IsActiveItself;

    protected override void OnCreated()
    {
        news.Add(transformNotification = new Banner(BannerPlace.Width, unrollSeconds: 0.5f).At(Anchor.Top));
        place = new BannerPlace(transformNotification);
        ScreenManager.Instance.Above.Add(transformNotificationBalloon = new Balloon());
        transformNotificationBalloon.Clicked += HideNow;
        news.Add((card = new TaskDoneCard(this)).View);
    }

    /// <summary>The HUD shows the values of all other managers, so it is created after them.</summary>
    protected override void Start() => ScreenIngame.Instance.contentGroup.Add(news);

    // ---- A band in the middle

    public void ShowDefaultNotification([ContentName(ContentKind.Text)] string messageKey, params object?[] values)
    {
        if (!canShow)
            return;
        transformNotification.Text.Say(messageKey, values);
        transformNotification.Open();
        bandY = place.FindY();
        transformNotification.AnchoredPosition = new Vector2(0, bandY);
        secondsLeft = BannerSeconds;
        isStillTrue = null;
    }

    /// <summary>Shows a text about something that may soon be over.</summary>
    /// <param name="isTrue">Whether it still goes on. Afterwards the band closes.</param>
    /// <param name="least">Seconds for which the band stays open in any case.</param>
    public void ShowWhile(Func<bool> isTrue, float least, [ContentName(ContentKind.Text)] string messageKey)
    {
        if (!canShow)
            return;
        ShowDefaultNotification(messageKey);
        isStillTrue = isTrue;
        readAt = BannerSeconds - least;
    }

    bool IsReadable()
    {
        StepAside();
        return transformNotification.GiveWay();
    }

    /// <summary>Lets the band glide away from a fight that has come below it, if there is a free place.</summary>
    void StepAside()
    {
        if (!place.CoversFight(bandY))
            return;
        var free = place.FindY();
        if (place.CoversFight(free))
            return;
        bandY = free;
        transformNotification.MoveAnchoredTo(new Vector2(0, free), StepAsideSeconds).InRealTime();
    }

    public void HideDefault()
    {
        canShow = false;
        secondsLeft = 0;
        transformNotification.Close();
        CallInRealTime(EnableShow, BannerRest);
    }

    void EnableShow() => canShow = true;

    // ---- A balloon beside what was pressed

    public void ShowBalloonNotification(
        [ContentName(ContentKind.Text)] string messageKey,
        Widget pressed,
        params object?[] values
    )
    {
        // Whoever goes on to another button wants to hear about that one at once.
        if (!canShowBalloon && pressed == lastTopic)
            return;
        canShowBalloon = false;
        lastTopic = pressed;
        transformNotificationBalloon.Text.Say(messageKey, values);
        transformNotificationBalloon.StandAbove(pressed);
        balloon?.Stop();
        balloon = StartRoutine(ShowBalloon());
    }

    IEnumerator<Wait> ShowBalloon()
    {
        yield return Wait.RealSeconds(BalloonDelay);
        showingBalloon = true;
        CancelCall(HideNow);
        transformNotificationBalloon.Open();
        CallInRealTime(HideNow, BalloonSeconds);
        yield return Wait.RealSeconds(BalloonRest);
        canShowBalloon = true;
    }

    public void Update()
    {
        // The band's time stops while a screen covers it or a fight needs its place, so that the player doesn't miss it.
        if (secondsLeft > 0)
        {
            var isSeen = AreSeen && IsReadable();
            if (isSeen)
                secondsLeft -= GameTime.StepSeconds;
            if (secondsLeft <= 0 || (secondsLeft <= readAt || !isSeen) && isStillTrue?.Invoke() == false)
                HideDefault();
        }
        transformNotificationQuest.GiveWay();
        // A press anywhere closes the balloon.
        if (showingBalloon && Game.Input.SomethingWasPressed)
            HideNow();
    }

    public void HideNow()
    {
        if (!showingBalloon)
            return;
        showingBalloon = false;
        CancelCall(HideNow);
        transformNotificationBalloon.Close();
    }

    // ---- A card for a finished task

    public void ShowQuestDoneNotification(Picture icon, string description) => card.Show(icon, description);

    public void HideQuestNotification() => card.Hide();
}
