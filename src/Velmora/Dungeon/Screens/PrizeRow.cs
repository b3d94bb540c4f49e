using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>All that the dungeon opens, in a row that scrolls. Before the first lock a bar tells how many rooms are missing.</summary>
sealed class PrizeRow : Widget
{
    const float GrowSeconds = 0.5f;
    const float GrowDelay = 0.3f;

    const float ArrowInside = 8;

    /// <summary>Nobody misses so little.</summary>
    const float Unseen = 4;

    readonly List<ContainerDungeonContent> contents = [];
    readonly Scroll scrollDungeonContent;
    readonly Column progress;

    /// <summary>At each end an arrow tells that the row goes on there.</summary>
    readonly Image[] more = new Image[2];
    readonly Label textTitleRemainingRooms;
    readonly Label textCurrentRooms;
    readonly Bar sliderProgress;

    static DungeonProgress Progress => DungeonManager.Instance.Progress;

    /// <param name="info">Stands somewhere above it, where it isn't clipped.</param>
    public PrizeRow(ContainerDungeonContentInfo info)
    {
        Add(new Image("panels/sheet").Fill());
        Add(scrollDungeonContent = new Scroll(new Row(gap: 4, padding: (8, 5)), isAcross: true).Fill(2));
        foreach (var _ in DungeonContent.All)
            scrollDungeonContent.Add(new ContainerDungeonContent(info.Show).In(out var content));
        contents.AddRange(scrollDungeonContent.Content.Children.Cast<ContainerDungeonContent>());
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
        foreach (var (index, edge) in ((Vector2[])[Anchor.Left, Anchor.Right]).Index())
        {
            var arrow = new Image("panels/more_below") { LocalRotation = 180 * index - 90, LetsTouchesPass = true };
            Add(more[index] = arrow.At(edge, index == 0 ? ArrowInside : -ArrowInside));
            arrow.Pivot = Anchor.Center;
        }
        this.High(62);
    }

    protected override void Draw(Brush brush)
    {
        more[0].Alpha = scrollDungeonContent.Offset > Unseen ? 1 : 0;
        more[1].Alpha = scrollDungeonContent.Offset < scrollDungeonContent.LargestOffset - Unseen ? 1 : 0;
    }

    /// <summary>As it is now; only the bar stands where it was.</summary>
    /// <param name="roomsBefore">From there it will grow.</param>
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
        // A prize has come, and the count began anew.
        var isAnew = roomsBefore > Progress.qtyRoomsCleared;
        sliderProgress.Share = isAnew ? 0 : (float)roomsBefore / next.roomsToUnlock;
    }

    /// <summary>The bar in the middle.</summary>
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

    /// <summary>What the run has added.</summary>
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
