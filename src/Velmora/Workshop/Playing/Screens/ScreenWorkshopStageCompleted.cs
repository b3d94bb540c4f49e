using Velmora.Online;
using Velmora.Services;
using Velmora.UI;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Workshop;

/// <summary>
/// The screen after a won stage. First it asks for a vote, once for each stage; then it shows the votes of others and
/// leads to the next stage.
/// </summary>
public sealed class ScreenWorkshopStageCompleted : Screen<ScreenWorkshopStageCompleted>, IStageEnd
{
    const float ShrinkSeconds = 0.2f;
    const float GrowSeconds = 0.3f;

    /// <summary>The heart begins this many times as large when the player has liked the stage.</summary>
    const float FirstHeartScale = 1.4f;

    /// <summary>The music's volume while the screen is open.</summary>
    const float MusicVolume = 0.3f;
    const float MusicFadeSeconds = 1;

    /// <summary>
    /// The least room above the panel, for its title's ribbon and the money that the player has just earned.
    /// </summary>
    const float RoomForMoney = 32;

    readonly List<Winner> winners = [];
    readonly StageFacts facts = new();
    readonly VoteCards votes = new();
    readonly Image heart = new();
    readonly Label textLikes = new(style: Lettering.Bold);
    StageVotePanel contentVote = null!;
    Panel contentCompleted = null!;
    Button buttonLike = null!;
    Button buttonBack = null!;
    Widget imageSpendTicketRestart = null!;
    NextStageKey containerNextStage = null!;

    WorkshopStageData? currentLoadedStageData;

    /// <summary>The player's vote, if he has just given it.</summary>
    StageLabel? ownVote;

    /// <summary>The panel that is seen: the question, or what comes after it.</summary>
    Panel shown = null!;

    protected override bool HidesHud => true;
    protected override bool ComesUnasked => true;

    /// <summary>Keys begin where a hasty press neither votes nor spends a ticket.</summary>
    public override Widget FirstForKeys => shown == contentVote.View ? contentVote.FirstForKeys : buttonBack;

    static StagePlay Play => StagePlay.Instance;

    /// <summary>Hides the hero on the field while he cheers before the panel, so that nobody sees him twice.</summary>
    protected override void OnEnabled()
    {
        ShowHeroOnField(false);
        Game.Outside.Screen.Resized += Fit;
    }

    protected override void OnDisabled()
    {
        Game.Outside.Screen.Resized -= Fit;
        ShowHeroOnField(true);
    }

    static void ShowHeroOnField(bool isShown) => GameManager.InstanceOrNull?.player?.body.IsActiveItself = isShown;

    // ---- Layout

    protected override Widget Build()
    {
        contentVote = new(ButtonVote, ButtonSkipVote);
        containerNextStage = new(Play.PlayNextStage);
        contentCompleted = new Panel("StageComplete", Tone.Meadow, width: 288, gap: 8)
        {
            facts.View,
            votes,
            new Row(gap: 6)
            {
                new Button(null, ButtonLike, Tone.Cream) { heart, textLikes }
                    .In(out buttonLike)
                    .Growing(),
                new Button(null, ButtonRestart, Tone.Plum, "icons/sign-restart")
                {
                    Ticket().In(out imageSpendTicketRestart),
                }
                    .ForGood()
                    .Named("Restart")
                    .Growing(),
                new Button(null, ButtonShareStage, Tone.Sky, "icons/sign-share").Named("Share").Growing(),
                new Button(null, ButtonClose, Tone.Cream, "icons/way_out").Named("Leave").In(out buttonBack).Growing(),
            },
            containerNextStage.View,
        }.At(Anchor.Center);
        winners.Add(Winner.StandOn(contentVote.View));
        winners.Add(Winner.StandOn(contentCompleted));
        return new Widget { contentVote.View, contentCompleted }.Fill();
    }

    internal static Row Ticket() => new(gap: 2) { new Image("icons/ticket") };

    /// <summary>
    /// Fits the panels to the window. After a vote the panel is higher, because there are votes to show.
    /// </summary>
    void Fit()
    {
        var place = Screens.Place.Size;
        votes.IsLow = false;
        votes.IsLow = contentCompleted.Ask(place.X).Y + 2 * RoomForMoney > place.Y;
        winners.ForEach(static winner => winner.Fit());
    }

    public void SetScreen(WorkshopStageData stage)
    {
        currentLoadedStageData = stage;
        ownVote = null;
        var asks = !stage.alreadyVoted && !StageInteractions.IsOwn(stage);
        shown = asks ? contentVote.View : contentCompleted;
        contentVote.View.IsActiveItself = asks;
        contentCompleted.IsActiveItself = !asks;
        ShowNumbers();

        imageSpendTicketRestart.IsActiveItself = stage.SpendsTicket;
        containerNextStage.Show(Play.NextStage);
    }

    void ShowNumbers()
    {
        var stage = currentLoadedStageData!;
        facts.Show(stage);
        votes.Show(stage, ownVote);
        heart.Picture = Game.Pictures[stage.alreadyLiked ? "workshop_icons/like-large" : "workshop_icons/like-off"];
        textLikes.Number = stage.qtyLikes;
        buttonLike.IsActiveItself = stage.stageType != StageType.Top && !StageInteractions.IsOwn(stage);
    }

    public override void Show(float delay)
    {
        // Only developers open the screen without a stage.
        if (currentLoadedStageData is null)
            SetScreen(new() { world = 2, username = "?" });
        Fit();
        winners.ForEach(static winner => winner.Show());
        base.Show(delay);
        Game.Mixer.Music.Volume.FadeTo(MusicVolume, MusicFadeSeconds);
    }

    protected override void EndShow()
    {
        if (shown == contentCompleted)
            BeginChoice();
    }

    public override void Hide()
    {
        ScreenInfoAboveUI.Instance.workshopTickets.Hide();
        base.Hide();
    }

    /// <summary>Shows the tickets, because the player can spend them here.</summary>
    void BeginChoice()
    {
        if (currentLoadedStageData!.SpendsTicket)
            ScreenInfoAboveUI.Instance.ShowWorkshopTickets(isPlaying: true);
        AdsManager.Instance.ShowInterstitial();
    }

    // ---- The vote

    public void ButtonVote(StageLabel label)
    {
        if (Screens.Animating || shown != contentVote.View)
            return;
        ownVote = label;
        currentLoadedStageData!.AddLabelVote((int)label);
        StageInteractions.Instance.LogVotedStage(currentLoadedStageData, (int)label);
        OnCompleteVote();
    }

    /// <summary>Goes on without a vote. The next time the player is asked again.</summary>
    public void ButtonSkipVote()
    {
        if (!Screens.Animating && shown == contentVote.View)
            OnCompleteVote();
    }

    void OnCompleteVote()
    {
        ShowNumbers();
        Fit();
        shown = contentCompleted;
        StartRoutine(Turn());

        IEnumerator<Wait> Turn()
        {
            using var moving = Screens.Animations.Take();
            contentVote.View.ScaleTo(0, ShrinkSeconds).Ease(Ease.InBack).InRealTime();
            yield return Wait.RealSeconds(ShrinkSeconds);
            contentVote.View.IsActiveItself = false;
            // In this very step the tween would still shrink the panel, and nobody would see the next question.
            contentVote.View.KillTweens();
            contentVote.View.LocalScale = Vector2.One;
            contentCompleted.IsActiveItself = true;
            contentCompleted.LocalScale = Vector2.Zero;
            contentCompleted.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).InRealTime();
            yield return Wait.RealSeconds(GrowSeconds);
            if (Game.Input.IsByKeys)
                Game.Canvas.Focus.Show(buttonBack);
            BeginChoice();
        }
    }

    // ---- Other buttons

    public void ButtonLike()
    {
        if (currentLoadedStageData is not { alreadyLiked: false } stage)
            return;
        StageInteractions.Instance.LogLikedStage(stage);
        ShowNumbers();
        heart.LocalScale = new Vector2(FirstHeartScale);
        heart.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack).InRealTime();
    }

    public void ButtonShareStage() => Sharer.Instance.ShareStage(currentLoadedStageData!);

    public void ButtonRestart() => Play.RestartCurrentStage(hasWon: true);

    public override void ButtonClose()
    {
        if (!Screens.Animating)
            Play.AbortStagePlay();
    }

    /// <summary>Skips the vote first, and then closes the screen.</summary>
    public override void Back()
    {
        if (shown == contentVote.View)
            ButtonSkipVote();
        else
            ButtonClose();
    }
}
