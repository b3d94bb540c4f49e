using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// A quest's card: its picture, the player's progress, and the button for its reward. On a wide card they stand side by
/// side, on a narrow one below each other.
/// </summary>
sealed class ContainerDailyQuest : Widget
{
    const float NarrowWidth = 200;
    const float Rim = 9;
    const float Gap = 8;
    const float LineGap = 6;
    const float PaleAlpha = 0.6f;

    static readonly TextStyle besideIcon = Lettering.Text.FromStart();
    static readonly Vector2 icon = new(56);
    static readonly Vector2 key = new(70, 44);

    readonly Image paper = new();
    readonly Image imageQuest = new();
    readonly SharedText description = new();
    readonly Label textQuestDescription;
    readonly Row contentProgress = new(gap: LineGap, along: Align.Center);
    readonly Bar sliderProgress = new();
    readonly Label textProgress = new(style: Lettering.Bold);
    readonly Widget contentReward = new();
    readonly Widget contentCompleted = new Image("calendar/tick").At(Anchor.Center);
    readonly Widget contentAhead;
    readonly PrizeRow ahead = new(Lettering.Bold);
    readonly PrizeRow due = new(Lettering.Key);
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
        contentReward.Add(contentAhead = new Well { ahead.Growing() }.Fill(new Insets(0, 6, 0, 6)));
        contentReward.Add(
            buttonClaim = new Button(null, () => Claim(claim)) { due }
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
        paper.Picture = Game.Pictures[
            isDue ? "quests/card-due"
            : isTaken ? "quests/card-done"
            : "quests/card"
        ];
        imageQuest.Picture = quest.SpriteIcon;
        imageQuest.Alpha = textQuestDescription.Alpha = textProgress.Alpha = isTaken ? PaleAlpha : 1;
        description.Show(() => quest.Description);
        textProgress.Text = string.Create(CultureInfo.InvariantCulture, $"{quest.progress}/{quest.qtyEnemiesOrStages}");
        sliderProgress.Share = (float)quest.progress / quest.qtyEnemiesOrStages;
        sliderProgress.Tone = quest.completed ? Tone.Meadow : Tone.Sky;
        ahead.Show(quest.Reward);
        due.Show(quest.Reward);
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

    static float WordsWidth(float width) => width - 2 * Rim - (IsNarrow(width) ? 0 : icon.X + Gap + key.X + Gap);

    float ProgressHeight => contentProgress.Ask(float.PositiveInfinity).Y;

    protected override Vector2 AskContents(float widest)
    {
        var style = IsNarrow(widest) ? Lettering.Text : besideIcon;
        if (textQuestDescription.Style != style)
            textQuestDescription.Style = style;
        var words = textQuestDescription.Ask(WordsWidth(widest)).Y;
        var height = IsNarrow(widest)
            ? icon.Y + LineGap + words + LineGap + ProgressHeight + LineGap + key.Y
            : Math.Max(icon.Y, words + LineGap + ProgressHeight);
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
            var foot = inner.Y - key.Y;
            var below = inner.Y - key.Y - LineGap - bar;
            Put(imageQuest, (inner.X - icon.X) / 2, 0, icon);
            Put(textQuestDescription, 0, (icon.Y + below - words) / 2, new(beside, words));
            Put(contentProgress, 0, below, new(inner.X, bar));
            Put(contentReward, 0, foot, new(inner.X, key.Y));
            return;
        }
        var top = (inner.Y - words - LineGap - bar) / 2;
        Put(imageQuest, 0, (inner.Y - icon.Y) / 2, icon);
        Put(textQuestDescription, icon.X + Gap, top, new(beside, words));
        Put(contentProgress, icon.X + Gap, top + words + LineGap, new(beside, bar));
        Put(contentReward, inner.X - key.X, (inner.Y - key.Y) / 2, key);
    }

    /// <summary>Places a part, measured from the upper corner where reading begins.</summary>
    void Put(Widget widget, float along, float down, Vector2 size)
    {
        var left = Game.Texts.Language.IsRightToLeft ? Size.X - Rim - along - size.X : Rim + along;
        Place(widget, new(left, Size.Y - Rim - MathF.Floor(down) - size.Y), size);
    }
}
