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
    readonly List<Winner> winners = [];

    readonly StageView view = new();
    readonly Label textStageId = new(style: Lettering.Bold.Large().FromStart());
    readonly BuilderKey builder = new();
    readonly WinBar wins = new();
    readonly VoteRow votes = new();
    readonly Label textLikes = new(style: Lettering.Bold);
    readonly Image heart = new();
    readonly StageView nextView = new();
    readonly Label nextName = new KeyWords();
    Panel contentVote = null!;
    Panel contentCompleted = null!;
    Button buttonSkip = null!;
    Button buttonLike = null!;
    Button buttonBack = null!;
    Pressable containerNextStage = null!;
    Widget imageSpendTicketNext = null!;
    Widget imageSpendTicketRestart = null!;

    WorkshopStageData? currentLoadedStageData;
    Panel shown = null!;

    protected override bool HidesHud => true;
    protected override bool ComesUnasked => true;

    /// <summary>Keys begin where a hasty press neither votes nor spends a ticket.</summary>
    public override Widget FirstForKeys => shown == contentVote ? buttonSkip : buttonBack;

    static StagePlay Play => StagePlay.Instance;

    // ---- Layout

    protected override Widget Build()
    {
        var faces = new Grid(columns: 4, gap: 6, leastWidth: 90);
        foreach (var label in Enum.GetValues<StageLabel>())
            faces.Add(new VoteKey(label, () => ButtonVote(label)));
        contentVote = new Panel("StageComplete", Tone.Meadow, width: 288, widest: 460, gap: 12)
        {
            new Label("HowWasIt", Lettering.Bold),
            faces,
            new Button("Skip", ButtonSkipVote, Tone.Cream).In(out buttonSkip),
        }.At(Anchor.Center);

        containerNextStage = new Button(null, Play.PlayNextStage)
        {
            nextView.Sized(StageView.Side, StageView.Side),
            new Column(gap: 4, across: Align.Center)
            {
                new KeyWords("NextStage"),
                new Row(gap: 4) { nextName, Ticket().In(out imageSpendTicketNext) },
            },
        }
            .High(122)
            .ForGood()
            .Named("Next");
        contentCompleted = new Panel("StageComplete", Tone.Meadow, width: 288, gap: 8)
        {
            new Row(gap: 10)
            {
                view.Sized(StageView.Side + 16, StageView.Side),
                new Column(gap: 5)
                {
                    textStageId,
                    new Label("BuiltBy", Lettering.Note.FromStart()),
                    builder,
                    wins,
                }.Growing(),
            },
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
            containerNextStage,
        }.At(Anchor.Center);
        winners.Add(new Winner(contentVote));
        winners.Add(new Winner(contentCompleted));
        return new Widget { contentVote, contentCompleted }.Fill();
    }

    static Row Ticket() => new(gap: 2) { new Image("icons/ticket") };

    public void SetScreen(WorkshopStageData stage)
    {
        currentLoadedStageData = stage;
        var asks = !stage.alreadyVoted && !StageInteractions.IsOwn(stage);
        shown = asks ? contentVote : contentCompleted;
        contentVote.IsActiveItself = asks;
        contentCompleted.IsActiveItself = !asks;
        ShowNumbers();

        imageSpendTicketRestart.IsActiveItself = stage.SpendsTicket;
        var next = Play.NextStage;
        containerNextStage.IsActiveItself = next is not null;
        if (next is null)
            return;
        nextView.Show(next);
        nextName.Text = next.StageIDBase36;
        imageSpendTicketNext.IsActiveItself = next.SpendsTicket;
    }

    void ShowNumbers()
    {
        var stage = currentLoadedStageData!;
        view.Show(stage);
        textStageId.Text = stage.StageIDBase36;
        builder.Show(stage);
        wins.Show(stage);
        votes.Show(stage);
        heart.Picture = Game.Pictures[stage.alreadyLiked ? "workshop_icons/like-large" : "workshop_icons/like-off"];
        textLikes.Number = stage.qtyLikes;
        buttonLike.IsActiveItself = stage.stageType != StageType.Top && !StageInteractions.IsOwn(stage);
    }

    public override void Show(float delay)
    {
        if (currentLoadedStageData is null)
            SetScreen(new() { world = 2, username = "?" });
        winners.ForEach(static winner => winner.Show());
        base.Show(delay);
        Game.Mixer.Music.Volume.FadeTo(0.3f, 1);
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
        if (Screens.Animating || shown != contentVote)
            return;
        currentLoadedStageData!.AddLabelVote((int)label);
        StageInteractions.Instance.LogVotedStage(currentLoadedStageData, (int)label);
        OnCompleteVote();
    }

    /// <summary>Goes on without a vote. The next time the player is asked again.</summary>
    public void ButtonSkipVote()
    {
        if (!Screens.Animating && shown == contentVote)
            OnCompleteVote();
    }

    void OnCompleteVote()
    {
        ShowNumbers();
        shown = contentCompleted;
        StartRoutine(Turn());

        IEnumerator<Wait> Turn()
        {
            using var moving = Screens.Animations.Take();
            contentVote.ScaleTo(0, ShrinkSeconds).Ease(Ease.InBack).InRealTime();
            yield return Wait.RealSeconds(ShrinkSeconds);
            contentVote.IsActiveItself = false;
            // In this very step the tween would still shrink the panel, and nobody would see the next question.
            contentVote.KillTweens();
            contentVote.LocalScale = Vector2.One;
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
        heart.LocalScale = new Vector2(1.4f);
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
        if (shown == contentVote)
            ButtonSkipVote();
        else
            ButtonClose();
    }

    /// <summary>A button with a face, which votes for how the stage was.</summary>
    sealed class VoteKey : Button
    {
        public VoteKey(StageLabel label, Action vote)
            : base(null, vote, Tone.Cream)
        {
            var face = new Image($"votes/{label.ToString().ToLowerInvariant()}-1");
            face.Add(new Animator("votes") { IsInRealTime = true });
            face.Get<Animator>()!.Play(label.ToString().ToLowerInvariant());
            Add(
                new Column(gap: 8, across: Align.Center, along: Align.Center)
                {
                    new Widget { face }.Sized(56, 52),
                    new KeyWords($"Vote{label}"),
                }
            );
            this.High(104).ForGood();
            Name = label.ToString();
        }
    }
}
