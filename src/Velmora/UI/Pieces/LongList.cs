namespace Velmora.UI;

/// <summary>A list on its own sheet. Where it goes on, its last rows sink into the paper above a small arrow.</summary>
public sealed class LongList : Widget
{
    readonly Scroll scroll;
    readonly Widget more;

    /// <param name="content">A column or grid, into which comes what is added to the list; or a list of its own.</param>
    public LongList(Widget? content = null, bool hasSheet = true)
    {
        if (hasSheet)
            base.Add(new Image("panels/sheet").Fill());
        scroll = content as Scroll ?? new Scroll(content ?? new Column(gap: 6, padding: 8));
        base.Add(scroll.Fill(hasSheet ? 1 : 0));
        base.Add(
            more = new Widget
            {
                new Image("panels/sink").Fill(),
                new Image("panels/more_below").At(Anchor.Bottom, 0, 1),
            }
                .FillBottom(hasSheet ? 1 : 0)
                .High(12)
        );
        more.LetsTouchesPass = true;
        Grow = 1;
        scroll.Moved += ShowMore;
    }

    public Scroll Scroll => scroll;

    public override void Add(Widget? child) => scroll.Add(child);

    protected override void Draw(Brush brush) => ShowMore();

    void ShowMore() => more.Alpha = scroll.Offset < scroll.LargestOffset - 4 ? 1 : 0;
}
