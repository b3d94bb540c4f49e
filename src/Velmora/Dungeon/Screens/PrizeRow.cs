using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// All entries that the dungeon unlocks, in a row that scrolls. A bar in front of the first locked one shows how many
/// rooms are missing.
/// </summary>
sealed class PrizeRow : Widget
{
    const float GrowSeconds = 0.5f;
    const float GrowDelay = 0.3f;

    /// <summary>The room for an arrow beside the row. No entry ever lies below it.</summary>
    const float ArrowWidth = 16;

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

    static DungeonProgress Progress => DungeonManager.Instance.Progress;

    /// <param name="info">The bubble with an entry's description. It stands outside the row, which would clip
    /// it.</param>
    public PrizeRow(ContainerDungeonContentInfo info)
    {
        Add(new Image("panels/sheet").Fill((ArrowWidth, 0)));
        Add(
            scrollDungeonContent = new Scroll(new Row(gap: 4, padding: (8, 5)), isAcross: true).Fill(
                (ArrowWidth + 2, 2)
            )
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
                .Wide(128)
                .In(out progress)
        );
        Add(arrowLeft = Arrow(Anchor.Left, degrees: -90, shift: ArrowWidth / 2));
        Add(arrowRight = Arrow(Anchor.Right, degrees: 90, shift: -ArrowWidth / 2));
        this.High(62);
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
            contents[index].Set(content, Progress.IsContentUnlocked(index));
        progress.IsActiveItself = !Progress.UnlockedAllContent;
        if (Progress.NextContent is not { } next)
            return;
        progress.SiblingIndex = contents.FindIndex(content => !content.unlocked);
        textTitleRemainingRooms.Say("RemainingDungeonRooms", Progress.RemainingRoomsNextContent);
        textCurrentRooms.Text = $"{Progress.qtyRoomsCleared}/{next.roomsToUnlock}";
        // The run has unlocked an entry, so the count began anew.
        var isAnew = roomsBefore > Progress.qtyRoomsCleared;
        sliderProgress.Share = isAnew ? 0 : (float)roomsBefore / next.roomsToUnlock;
    }

    /// <summary>Scrolls the row until the bar is in the middle.</summary>
    public void Center()
    {
        Game.Canvas.ArrangeNow();
        var start = progress.LocalPosition.X + progress.Corner.X - scrollDungeonContent.Content.Corner.X;
        var middle = progress.IsActiveItself ? start + progress.Width / 2 : 0;
        scrollDungeonContent.Offset = Math.Clamp(
            middle - scrollDungeonContent.Width / 2,
            0,
            scrollDungeonContent.LargestOffset
        );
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
