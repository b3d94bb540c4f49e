using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// All entries that the dungeon unlocks, in a row that scrolls from one whole entry to the next. The first locked one
/// is larger, and a bar behind it shows how many rooms are missing.
/// </summary>
sealed class PrizeRow : Widget
{
    const float GrowSeconds = 0.5f;
    const float GrowDelay = 0.3f;

    /// <summary>The room for an arrow beside the row. No entry ever lies below it.</summary>
    const float ArrowWidth = 16;

    const float RowHeight = 72;
    const float Gap = 4;

    /// <summary>How far apart the entries begin.</summary>
    const float Step = ContainerDungeonContent.SmallWidth + Gap;

    /// <summary>
    /// The next entry and its bar take the room of this many entries, so that the others stay in step.
    /// </summary>
    const int StepsOfNext = 3;

    /// <summary>The room for the locks, which stand out to the right of their entries.</summary>
    const float Rim = 2;

    /// <summary>If no more than this is hidden, the arrow isn't shown.</summary>
    const float HiddenTolerance = 4;

    readonly List<ContainerDungeonContent> contents = [];
    readonly Scroll scrollDungeonContent;
    readonly Column progress;

    /// <summary>Shows that the row goes on to the left.</summary>
    readonly Image arrowLeft;

    /// <summary>Shows that the row goes on to the right.</summary>
    readonly Image arrowRight;
    readonly Label textTitleRemainingRooms;
    readonly Label textCurrentRooms;
    readonly Bar sliderProgress;

    /// <summary>How many entries have room in the view.</summary>
    int entriesInView;

    static DungeonProgress Progress => DungeonManager.Instance.Progress;
    int FirstLocked => contents.FindIndex(content => !content.unlocked);

    /// <param name="info">The bubble with an entry's description. It stands outside the row, which would clip
    /// it.</param>
    public PrizeRow(ContainerDungeonContentInfo info)
    {
        Add(new Image("panels/sheet").Fill((ArrowWidth, 0)));
        Add(
            scrollDungeonContent = new Scroll(new Row(gap: Gap, padding: new(0, 0, Rim, 0)), isAcross: true)
            {
                Step = Step,
            }.At(Anchor.Center)
        );
        foreach (var _ in DungeonContent.All)
        {
            contents.Add(new ContainerDungeonContent(info.Show));
            scrollDungeonContent.Add(contents[^1]);
        }
        scrollDungeonContent.Add(
            new Column(gap: 4, along: Align.Center)
            {
                new Label(style: Lettering.Note).In(out textTitleRemainingRooms),
                new Bar().In(out sliderProgress),
                new Label(style: Lettering.Bold).In(out textCurrentRooms),
            }
                .Wide(StepsOfNext * Step - 2 * Gap - ContainerDungeonContent.LargeWidth)
                .In(out progress)
        );
        Add(arrowLeft = Arrow(Anchor.Left, degrees: -90, shift: ArrowWidth / 2));
        Add(arrowRight = Arrow(Anchor.Right, degrees: 90, shift: -ArrowWidth / 2));
        this.High(RowHeight);
    }

    /// <summary>The view is as wide as the entries that have room in it.</summary>
    protected override void OnResized()
    {
        entriesInView = (int)((Size.X - 2 * (ArrowWidth + Rim) + Gap) / Step);
        scrollDungeonContent.Sized(entriesInView * Step - Gap + Rim, RowHeight - 2 * Rim);
        ShowNext();
    }

    /// <summary>Makes an arrow from a picture that points down.</summary>
    static Image Arrow(Vector2 edge, float degrees, float shift)
    {
        var arrow = new Image("panels/more_below") { LocalRotation = degrees, LetsTouchesPass = true }.At(edge, shift);
        arrow.Pivot = Anchor.Center;
        return arrow;
    }

    protected override void Draw(Brush brush)
    {
        arrowLeft.Alpha = scrollDungeonContent.Offset > HiddenTolerance ? 1 : 0;
        arrowRight.Alpha = scrollDungeonContent.Offset < scrollDungeonContent.LargestOffset - HiddenTolerance ? 1 : 0;
    }

    /// <summary>Shows the row as it is now. Only the bar still shows the value from before the run.</summary>
    /// <param name="roomsBefore">The number of rooms from which <see cref="GrowBar"/> starts.</param>
    public void Show(int roomsBefore)
    {
        foreach (var (index, content) in DungeonContent.All.Index())
            contents[index].Set(content, Progress.IsContentUnlocked(index), isNext: content == Progress.NextContent);
        progress.IsActiveItself = !Progress.UnlockedAllContent;
        if (Progress.NextContent is not { } next)
            return;
        progress.SiblingIndex = FirstLocked + 1;
        textTitleRemainingRooms.Say("RemainingDungeonRooms", Progress.RemainingRoomsNextContent);
        textCurrentRooms.Text = $"{Progress.qtyRoomsCleared}/{next.roomsToUnlock}";
        // The run has unlocked an entry, so the count began anew.
        var isAnew = roomsBefore > Progress.qtyRoomsCleared;
        sliderProgress.Share = isAnew ? 0 : (float)roomsBefore / next.roomsToUnlock;
    }

    /// <summary>Scrolls the row until the next entry and its bar are in the middle.</summary>
    public void Center()
    {
        Game.Canvas.ArrangeNow();
        ShowNext();
    }

    void ShowNext()
    {
        var (steps, before) = Progress.UnlockedAllContent
            ? (contents.Count, 0)
            : (contents.Count - 1 + StepsOfNext, FirstLocked - (entriesInView - StepsOfNext) / 2);
        scrollDungeonContent.Offset = Math.Clamp(before, 0, Math.Max(0, steps - entriesInView)) * Step;
    }

    /// <summary>Grows the bar by the rooms of the last run.</summary>
    public void GrowBar()
    {
        if (Progress.NextContent is not { } next)
            return;
        var (from, to) = (sliderProgress.Share, (float)Progress.qtyRoomsCleared / next.roomsToUnlock);
        if (from == to)
            return;
        Game.Tweens.Value(sliderProgress, from, to, GrowSeconds, share => sliderProgress.Share = share)
            .Delay(GrowDelay)
            .InRealTime();
        Game.Mixer.Play("ui_addXp", pitch: 0.7f, delay: GrowDelay);
    }
}
