namespace Velmora.UI;

/// <summary>
/// Short news that the player needn't answer. The band and the card for a finished task belong to the HUD, so open
/// screens cover them; a balloon answers a press on any screen.
/// </summary>
public sealed class ScreenNotifications : Manager<ScreenNotifications>, IUpdated
{
    const float BalloonSeconds = 3;

    /// <summary>The balloon opens a little later, so that the press that asked for it doesn't close it.</summary>
    const float BalloonDelay = 0.1f;

    /// <summary>The same button gets no second balloon within this time after the first has opened.</summary>
    const float BalloonRest = 1;

    readonly Widget news = new Widget("News").Fill();
    NewsBand band = null!;
    TaskDoneCard card = null!;
    bool canShowBalloon = true;
    bool showingBalloon;
    Routine? balloon;

    /// <summary>What the last balloon was about.</summary>
    Widget? lastTopic;

    public Balloon transformNotificationBalloon = null!;
    public Banner transformNotification => band.Banner;
    public Widget transformNotificationQuest => card.View;
    public Image imageQuestIcon => card.Picture;
    public Label textQuestDescription => card.Words;
    public Widget transformQuestCheck => card.Tick;

    /// <summary>Whether news is visible: no screen covers the HUD, and no scene hides it.</summary>
    static bool AreSeen =>
        ScreenIngame.Instance.HiddenHolds.AreFree
        && ScreenManager.Instance.currentScreen is not ScreenBaseModel { LetsPlayerWalk: false };

    /// <summary>Whether the band tells something at the moment.</summary>
    public bool IsTelling => transformNotification.IsActiveItself;

    /// <summary>Whether new news would be visible without hiding other news.</summary>
    public bool IsFree => AreSeen && !IsTelling && !transformNotificationQuest.IsActiveItself;

    protected override void OnCreated()
    {
        band = new NewsBand(this);
        news.Add(transformNotification);
        ScreenManager.Instance.Above.Add(transformNotificationBalloon = new Balloon());
        transformNotificationBalloon.Clicked += HideNow;
        news.Add((card = new TaskDoneCard(this)).View);
    }

    /// <summary>The HUD shows the values of all other managers, so it is created after them.</summary>
    protected override void Start() => ScreenIngame.Instance.contentGroup.Add(news);

    public void Update()
    {
        band.Update(isUncovered: AreSeen);
        transformNotificationQuest.GiveWay();
        // A press anywhere closes the balloon.
        if (showingBalloon && Game.Input.SomethingWasPressed)
            HideNow();
    }

    // ---- A band in the middle

    public void ShowDefaultNotification([ContentName(ContentKind.Text)] string messageKey, params object?[] values) =>
        band.Show(messageKey, values);

    /// <inheritdoc cref="NewsBand.ShowWhile"/>
    public void ShowWhile(Func<bool> isTrue, float least, [ContentName(ContentKind.Text)] string messageKey) =>
        band.ShowWhile(isTrue, least, messageKey);

    public void HideDefault() => band.Hide();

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

    /// <summary>Closes the balloon, read or not.</summary>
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
