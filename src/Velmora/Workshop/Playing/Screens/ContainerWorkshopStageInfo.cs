using Velmora.Online;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>A stage in a list: its picture, its builder, the votes, and the button to play it.</summary>
public sealed class ContainerWorkshopStageInfo : Widget
{
    /// <summary>The height of a card that shares its row with others. Its button stands below the rest.</summary>
    public const float HighHeight = 143;

    /// <summary>The height of such a card without numbers, because nobody has played the stage yet.</summary>
    public const float NewHeight = StageView.Side + 8;

    /// <summary>The height of a card that has the whole width. Its button stands beside the rest.</summary>
    public const float FlatHeight = 104;

    /// <summary>
    /// The height of a wide card without numbers. It is low, so that a tall window shows two of them.
    /// </summary>
    public const float NewFlatHeight = 74;

    readonly StageView view = new();
    readonly Label textStageId = new(style: Lettering.Bold.FromStart());
    readonly Image stageCompleted = new("panels/done");
    readonly BuilderKey builder = new();
    readonly Label textQtyLikes = new(style: Lettering.Bold.FromStart());
    readonly Label textQtyPlays = new(style: Lettering.Bold.FromStart());
    readonly WinBar wins = new();
    readonly Line counts;

    /// <summary>Takes the place of the counts as long as they are zeros.</summary>
    readonly Widget gap = new Widget().Growing();
    readonly SignButton share;
    readonly bool isFlat;
    readonly VoteRow votes = new();
    readonly Button play;
    readonly Label words = new KeyWords("Play");
    readonly Widget imageSpendTicket;

    /// <summary>
    /// The lock of a closed stage. It stands beside the number of the stage that brings its badge: "1-6".
    /// </summary>
    readonly Image closed = new("icons/sign-lock");
    StageList? list;

    public ContainerWorkshopStageInfo(bool isFlat)
    {
        this.isFlat = isFlat;
        imageSpendTicket = new Row(gap: 2)
        {
            new Image("icons/ticket"),
            new KeyWords() { Text = "1" },
        };
        play = new PlayKey(ButtonPlayStage)
        {
            isFlat
                ? new Column(gap: 3, across: Align.Center) { words, closed, imageSpendTicket }
                : new Row(gap: 6) { words, closed, imageSpendTicket },
        }.Named("Play");
        share = new SignButton("share", () => Sharer.Instance.ShareStage(workshopStageData!), Tone.Cream);
        var name = new Row(gap: 4) { textStageId, stageCompleted }.Read();
        var likes = Fact("workshop_icons/like", textQtyLikes);
        var plays = Fact("workshop_icons/plays", textQtyPlays);
        counts = isFlat ? new Row { likes.Growing(), plays.Growing() } : new Column { likes, plays };
        // In a low card less of the picture is seen: the middle of the stage.
        view.Sized(StageView.Side, StageView.Side);
        Add(new Image("panels/well").Fill());
        Add((isFlat ? Flat() : High()).Fill());

        Widget Flat() =>
            new Row(gap: 4, padding: new(6, 2, 2, 2))
            {
                view,
                new Column(gap: 2)
                {
                    new Row(gap: 2) { new Column(gap: 2) { name, builder }.Growing(), play.Sized(52, 38) },
                    new Row(gap: 5) { new Column(gap: 2) { counts, wins }.Growing(), share.Sized(30, 26) },
                    votes,
                }.Growing(),
            };

        Widget High() =>
            new Column(gap: 2, padding: new(6, 4, 4, 4))
            {
                new Row(gap: 5)
                {
                    view,
                    new Column(gap: 1)
                    {
                        name,
                        builder,
                        new Row { counts.Growing(), gap, share.Sized(28, 28) },
                        play.High(28),
                    }.Growing(),
                },
                wins,
                votes,
            };
    }

    public WorkshopStageData? workshopStageData { get; private set; }

    static Row Fact([ContentName(ContentKind.Picture)] string icon, Label value) =>
        new Row(gap: 4) { new Widget { new Image(icon) }.Sized(18, 14), value.Growing() }.Read();

    /// <param name="list">The list to which the stage belongs.</param>
    public void Set(WorkshopStageData stage, StageList list)
    {
        workshopStageData = stage;
        this.list = list;
        view.Show(stage);
        textStageId.Text = stage.StageIDBase36;
        builder.Show(stage);
        RefreshInfo();
    }

    /// <summary>Updates the card, after the player has played the stage or won another badge.</summary>
    public void RefreshInfo()
    {
        if (workshopStageData is not { } stage)
            return;
        stageCompleted.IsActiveItself = stage.alreadyCompleted;
        textQtyLikes.Number = stage.qtyLikes;
        textQtyPlays.Number = stage.qtyPlays;
        wins.Show(stage);
        ShowNumbers(HasNumbers(stage));
        votes.Show(stage);
        var isOpen = StagePlay.IsOpen(stage);
        play.Tone = isOpen ? Tone.Sky : Tone.Ink;
        play.IsForGood = isOpen && stage.SpendsTicket;
        imageSpendTicket.IsActiveItself = play.IsForGood;
        closed.IsActiveItself = !isOpen;
        words.IsActiveItself = StagePlay.IsAvailable(stage);
        if (isOpen)
            words.Say("Play");
        else if (words.IsActiveItself)
            words.Text = $"{stage.contentLevel + 1}-{WorldBadge.Wanted(stage.contentLevel).Stage}";
    }

    void ShowNumbers(bool haveAny)
    {
        counts.IsActiveItself = haveAny;
        wins.IsActiveItself = haveAny;
        gap.IsActiveItself = !haveAny;
        view.IsNew = !haveAny;
    }

    /// <summary>Whether anybody has played or praised a stage.</summary>
    public static bool HasNumbers(WorkshopStageData stage) => stage.qtyPlays + stage.qtyLikes > 0;

    void ButtonPlayStage()
    {
        var stage = workshopStageData!;
        if (!StagePlay.IsAvailable(stage))
            ScreenPopup.Instance.ShowPopupOk("Message", "ContentUnavailable");
        else if (!StagePlay.IsOpen(stage))
        {
            var (wanted, world) = WorldBadge.Wanted(stage.contentLevel);
            ScreenPopup.Instance.ShowPopupOk("Message", "NeedWorkshopBadge", null, world, wanted);
        }
        else
            StagePlay.Instance.Play(stage, list);
    }

    /// <summary>
    /// The button that plays a stage. Up and down move to the next stage's button, past the builders.
    /// </summary>
    sealed class PlayKey(Action play) : Button(null, play, Tone.Sky)
    {
        protected override bool UseDirection(Vector2 way)
        {
            var next = Stages(this)
                .FindAll<PlayKey>()
                .Where(key => key.IsActive && Vector2.Dot(Apart(key), way) > 1 && way.Y != 0)
                .MinBy(key => Apart(key).Length());
            if (next is null)
                return false;
            Game.Canvas.Focus.Show(next);
            return true;
        }

        Vector2 Apart(PlayKey other) => other.ToScene(Vector2.Zero) - ToScene(Vector2.Zero);

        static Widget Stages(SceneObject key)
        {
            while (key is not StageCards)
                key = key.Parent!;
            return (Widget)key;
        }
    }
}
