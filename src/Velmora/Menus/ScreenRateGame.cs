using Velmora.Journal;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>
/// Asks once whether the player likes the game. If he does, he can rate it; if he doesn't, he can write to us.
/// </summary>
public sealed class ScreenRateGame : Screen<ScreenRateGame>
{
    Panel contentEnjoying = null!;
    Panel contentRate = null!;
    Panel contentMessageUs = null!;

    /// <summary>What the player has answered, as the journal notes it.</summary>
    string userBehavior = "";
    bool hasAnswered;
    bool alreadySentBehavior;

    protected override bool ComesUnasked => true;

    protected override Button? WayOut =>
        contentScreen.Children.OfType<Panel>().Last(static panel => panel.IsActiveItself).Find<SignButton>("Close");

    static SaveManager Save => SaveManager.Instance;

    /// <summary>
    /// Whether closing the question counts as an answer. In a room between stages it doesn't, so the question may come
    /// again.
    /// </summary>
    static bool CountsAsAnswer => LocationManager.Instance.currentLocation is { IsHome: true };

    protected override Widget Build() =>
        new Widget
        {
            new Panel(close: ButtonClose, gap: 12)
            {
                new Widget { new AvatarIcon(isLarge: true) }.High(104),
                new Label("AskLikeGame", Lettering.Bold),
                new MainButton("LikeGame", ButtonLike, icon: "icons/heart"),
                new Button("DislikeGame", ButtonDislike, Tone.Cream),
            }.In(out contentEnjoying),
            new Panel("LikeGame", Tone.Meadow, close: ButtonClose, gap: 12)
            {
                new Label("AskRateGame", Lettering.Text),
                new MainButton("RateGame", ButtonRate, Tone.Sky, "icons/star").Hidden(Addresses.Instance.Store == ""),
            }.In(out contentRate),
            new Panel("DislikeGame", Tone.Sky, close: ButtonClose, gap: 12)
            {
                new Label("AskFeedback", Lettering.Text),
                new MainButton("WriteToUs", ButtonSendFeedback, Tone.Sky, "icons/mail").Hidden(
                    Addresses.Instance.Support == ""
                ),
            }.In(out contentMessageUs),
        };

    public override void Show(float delay)
    {
        alreadySentBehavior = false;
        hasAnswered = false;
        userBehavior = "";
        foreach (var panel in (Panel[])[contentEnjoying, contentRate, contentMessageUs])
        {
            panel.KillTweens();
            panel.LocalScale = Vector2.One;
            panel.IsActiveItself = panel == contentEnjoying;
        }
        base.Show(delay);
    }

    public override void ButtonClose()
    {
        if (Screens.Animating)
            return;
        base.ButtonClose();
        Save.AlreadyRateGame |= CountsAsAnswer;
        SendBehavior();
    }

    public void ButtonLike() => TryAnswer("Enjoying", contentRate);

    public void ButtonDislike()
    {
        if (TryAnswer("NotEnjoying", contentMessageUs))
            Save.AlreadyRateGame |= CountsAsAnswer;
    }

    /// <summary>Shows the next panel. Only the first answer counts.</summary>
    bool TryAnswer(string behavior, Panel next)
    {
        if (hasAnswered)
            return false;
        hasAnswered = true;
        userBehavior = behavior;
        contentEnjoying
            .ScaleTo(0, 0.2f)
            .Ease(Ease.InOutQuad)
            .InRealTime()
            .OnDone(() => contentEnjoying.IsActiveItself = false);
        next.LocalScale = Vector2.Zero;
        next.IsActiveItself = true;
        next.ScaleTo(1, 0.35f).Ease(Ease.OutBack).InRealTime();
        return true;
    }

    public void ButtonRate() => Follow("-Rate", Addresses.Instance.Store);

    public void ButtonSendFeedback() => Follow("-Feedback", SupportMail.Link(SupportMail.MailType.Feedback));

    void Follow(string behavior, string address)
    {
        if (!alreadySentBehavior)
            userBehavior += behavior;
        SendBehavior();
        Save.AlreadyRateGame = true;
        Links.Instance.Open(address);
    }

    void SendBehavior()
    {
        if (alreadySentBehavior)
            return;
        alreadySentBehavior = true;
        AnalyticsManager.LogEvent("screen_rate_game", ("behavior", userBehavior));
    }
}
