using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// A quest's card: its picture, the player's progress, and the button for its reward. On a wide card they stand side by
/// side, on a narrow one below each other.
/// </summary>
sealed class ContainerDailyQuest : Widget
{
    /// <summary>Below this width, the parts of the card stand below each other.</summary>
    const float NarrowWidth = 200;
    const float Rim = 9;
    const float Gap = 8;
    const float LineGap = 6;
    const float PaleAlpha = 0.6f;

    static readonly TextStyle besideIcon = Lettering.Text.FromStart();
    static readonly Vector2 iconSize = new(56);
    static readonly Vector2 buttonSize = new(70, 44);

    readonly Image paper = new();
    readonly Image imageQuest = new();
    readonly SharedText description = new();
    readonly Label textQuestDescription;
    readonly Row contentProgress = new(gap: LineGap, along: Align.Center);
    readonly Bar sliderProgress = new() { IsOnPaper = true };
    readonly Label textProgress = new(style: Lettering.Bold);
    readonly Widget contentReward = new();
    readonly Widget contentCompleted = new Image("calendar/tick").At(Anchor.Center);
    readonly Widget contentAhead;

    /// <summary>The reward while the quest isn't done.</summary>
    readonly PrizeRow rewardAhead = new(Lettering.Bold);

    /// <summary>The reward on the button that fetches it.</summary>
    readonly PrizeRow rewardDue = new(Lettering.Key);

    readonly PrizeBurst burst = new();

    public readonly Button buttonClaim;

    public DailyQuest? quest { get; private set; }

    public ContainerDailyQuest(Action<DailyQuest> claim)
    {
        Add(paper.Fill(new Insets(0, 0, 0, -1)).Floating());
        Add(imageQuest);
        Add(textQuestDescription = new Label(style: Lettering.Text).Follow(description));
        contentProgress.Add(sliderProgress.Growing());
        contentProgress.Add(textProgress);
        Add(contentProgress.Read());
        Add(contentReward);
        contentReward.Add(contentCompleted);
        contentReward.Add(contentAhead = new Well { rewardAhead.Growing() }.Fill(new Insets(0, 6, 0, 6)));
        contentReward.Add(
            buttonClaim = new Button(null, () => Claim(claim)) { rewardDue }
                .Fill()
                .Named("Claim")
        );
        contentReward.Add(burst.At(Anchor.Center));
    }

    public void Set(DailyQuest quest)
    {
        this.quest = quest;
        var isDue = quest.completed && !quest.claimedReward;
        var isTaken = quest.claimedReward;
        var card =
            isDue ? "quests/card-due"
            : isTaken ? "quests/card-done"
            : "quests/card";
        paper.Picture = Game.Pictures[card];
        imageQuest.Picture = quest.SpriteIcon;
        var alpha = isTaken ? PaleAlpha : 1;
        imageQuest.Alpha = alpha;
        textQuestDescription.Alpha = alpha;
        textProgress.Alpha = alpha;
        description.Show(() => quest.Description);
        textProgress.Text = string.Create(CultureInfo.InvariantCulture, $"{quest.progress}/{quest.qtyEnemiesOrStages}");
        sliderProgress.Share = (float)quest.progress / quest.qtyEnemiesOrStages;
        sliderProgress.Tone = quest.completed ? Tone.Meadow : Tone.Sky;
        rewardAhead.Show(quest.Reward);
        rewardDue.Show(quest.Reward);
        contentCompleted.IsActiveItself = isTaken;
        contentAhead.IsActiveItself = !quest.completed;
        buttonClaim.IsActiveItself = isDue;
    }

    void Claim(Action<DailyQuest> claim)
    {
        burst.Play(quest!.Reward);
        claim(quest);
    }

    // ---- The card's two layouts

    static bool IsNarrow(float width) => width < NarrowWidth;

    static float WordsWidth(float width) =>
        width - 2 * Rim - (IsNarrow(width) ? 0 : iconSize.X + Gap + buttonSize.X + Gap);

    float ProgressHeight => contentProgress.Ask(float.PositiveInfinity).Y;

    protected override Vector2 AskContents(float widest)
    {
        var style = IsNarrow(widest) ? Lettering.Text : besideIcon;
        if (textQuestDescription.Style != style)
            textQuestDescription.Style = style;
        var words = textQuestDescription.Ask(WordsWidth(widest)).Y;
        var height = IsNarrow(widest)
            ? iconSize.Y + LineGap + words + LineGap + ProgressHeight + LineGap + buttonSize.Y
            : Math.Max(iconSize.Y, words + LineGap + ProgressHeight);
        return new(widest, height + 2 * Rim);
    }

    protected override void Arrange()
    {
        var inner = Size - new Vector2(2 * Rim);
        var beside = WordsWidth(Size.X);
        var bar = ProgressHeight;
        var words = textQuestDescription.Ask(beside).Y;
        if (IsNarrow(Size.X))
        {
            // A card with fewer lines than its neighbours leaves the free room around them.
            var foot = inner.Y - buttonSize.Y;
            var below = inner.Y - buttonSize.Y - LineGap - bar;
            Put(imageQuest, (inner.X - iconSize.X) / 2, 0, iconSize);
            Put(textQuestDescription, 0, (iconSize.Y + below - words) / 2, new(beside, words));
            Put(contentProgress, 0, below, new(inner.X, bar));
            Put(contentReward, 0, foot, new(inner.X, buttonSize.Y));
            return;
        }
        var top = (inner.Y - words - LineGap - bar) / 2;
        Put(imageQuest, 0, (inner.Y - iconSize.Y) / 2, iconSize);
        Put(textQuestDescription, iconSize.X + Gap, top, new(beside, words));
        Put(contentProgress, iconSize.X + Gap, top + words + LineGap, new(beside, bar));
        Put(contentReward, inner.X - buttonSize.X, (inner.Y - buttonSize.Y) / 2, buttonSize);
    }

    /// <summary>Places a part, measured from the upper corner where reading begins.</summary>
    void Put(Widget widget, float along, float down, Vector2 size)
    {
        var left = Game.Texts.Language.IsRightToLeft ? Size.X - Rim - along - size.X : Rim + along;
        Place(widget, new(left, Size.Y - Rim - MathF.Floor(down) - size.Y), size);
    }
}
