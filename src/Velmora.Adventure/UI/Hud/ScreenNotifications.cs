namespace Velmora.UI;

/// <summary>
/// Short news that the player needn't answer. The band and the card for a finished task belong to the HUD, so open
/// screens cover them; a balloon answers a press on any screen.
/// </summary>
public sealed class ScreenNotifications : Manager<ScreenNotifications>, IUpdated
{
    readonly Widget news = new Widget("News").Fill();
    NewsBand band = null!;
    TaskDoneCard card = null!;
    PressBalloon balloon = null!;

    public Balloon transformNotificationBalloon => balloon.View;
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
        balloon = new PressBalloon(this);
        ScreenManager.Instance.Above.Add(transformNotificationBalloon);
        news.Add((card = new TaskDoneCard(this)).View);
    }

    /// <summary>The HUD shows the values of all other managers, so it is created after them.</summary>
    protected override void Start() => ScreenIngame.Instance.contentGroup.Add(news);

    public void Update()
    {
        band.Update(isUncovered: AreSeen);
        transformNotificationQuest.GiveWay();
        balloon.Update();
    }

    public void ShowDefaultNotification([ContentName(ContentKind.Text)] string messageKey, params object?[] values) =>
        band.Show(messageKey, values);

    /// <inheritdoc cref="NewsBand.ShowWhile"/>
    public void ShowWhile(Func<bool> isTrue, float least, [ContentName(ContentKind.Text)] string messageKey) =>
        band.ShowWhile(isTrue, least, messageKey);

    public void HideDefault() => band.Hide();

    /// <summary>Says in a balloon beside a button why it has refused a press.</summary>
    public void ShowBalloonNotification(
        [ContentName(ContentKind.Text)] string messageKey,
        Widget pressed,
        params object?[] values
    ) => balloon.Show(messageKey, pressed, values);

    public void ShowQuestDoneNotification(Picture icon, string description) => card.Show(icon, description);

    public void HideQuestNotification() => card.Hide();
}
