namespace Velmora.UI;

/// <summary>
/// A scrolling list on its own sheet. While there are more rows below, the last visible rows fade into the paper above
/// a small arrow. A press on the arrow scrolls on.
/// </summary>
public sealed class LongList : Widget
{
    const float LeadSeconds = 0.25f;

    /// <summary>
    /// Share of the visible height that a press on the arrow scrolls. Some rows stay visible, so that the player
    /// doesn't lose his place.
    /// </summary>
    const float LeadShare = 0.75f;

    /// <summary>The arrow vanishes when this little is left below.</summary>
    const float NearEnd = 4;

    readonly Widget more;

    /// <param name="content">
    /// A column or grid that receives what is added to the list, or a scroll area of its own.
    /// </param>
    public LongList(Widget? content = null, bool hasSheet = true)
    {
        if (hasSheet)
            base.Add(new Image("panels/sheet").Fill());
        Scroll = content as Scroll ?? new Scroll(content ?? new Column(gap: 6, padding: 8));
        // Without a sheet the last row needs room for its shadow.
        base.Add(Scroll.Fill(hasSheet ? 1 : new Insets(0, 0, 0, -1)));
        base.Add(
            more = new Widget
            {
                new Image("panels/sink") { LetsTouchesPass = true }.Fill(),
                new Image("panels/more_below").At(Anchor.Bottom, 0, 1).In(out var arrow),
            }
                .FillBottom(hasSheet ? 1 : 0)
                .High(12)
        );
        arrow.Clicked += LeadOn;
        Grow = 1;
        Scroll.Moved += ShowMore;
    }

    public Scroll Scroll { get; }

    public override void Add(Widget? child) => Scroll.Add(child);

    /// <summary>Removes all rows.</summary>
    public void Clear() => Scroll.Content.DestroyChildren();

    protected override void Draw(Brush brush) => ShowMore();

    /// <summary>Shows the arrow while there are more rows below.</summary>
    void ShowMore()
    {
        more.LetsTouchesPass = Scroll.Offset >= Scroll.LargestOffset - NearEnd;
        more.Alpha = more.LetsTouchesPass ? 0 : 1;
    }

    /// <summary>Scrolls on to the next rows.</summary>
    void LeadOn()
    {
        var goal = Math.Min(Scroll.LargestOffset, Scroll.Offset + Scroll.Height * LeadShare);
        Scroll.KillTweens();
        Game.Tweens.Value(Scroll, Scroll.Offset, goal, LeadSeconds, offset => Scroll.Offset = offset).InRealTime();
    }
}
