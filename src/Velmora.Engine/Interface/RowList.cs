using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>
/// A list of any length with rows of equal height. It creates only as many rows as are visible, and refills them while
/// it scrolls.
/// </summary>
public sealed class RowList<T> : Scroll
    where T : Widget
{
    readonly Rows rows;

    /// <param name="make">Creates a row, which will show many different entries.</param>
    /// <param name="show">Fills a row with the entry of that number.</param>
    /// <param name="above">Room above the first row, for what sticks out of it.</param>
    public RowList(float rowHeight, Func<T> make, Action<T, int> show, float gap = 0, float above = 0)
        : this(new Rows(rowHeight, gap, above, make, show)) { }

    RowList(Rows rows)
        : base(rows)
    {
        this.rows = rows;
        rows.List = this;
        Moved += rows.Follow;
    }

    /// <summary>The number of entries. Setting it refills all rows.</summary>
    public int Count
    {
        get => rows.Count;
        set => rows.Count = value;
    }

    protected internal override void OnResized() => rows.Follow();

    protected internal override bool TryScrollOn(Vector2 way)
    {
        var target = Math.Clamp(Offset - way.Y * rows.Step, 0, LargestOffset);
        if (target == Offset)
            return false;
        Offset = target;
        ArrangeNow();
        return true;
    }

    sealed class Rows(float rowHeight, float gap, float above, Func<T> make, Action<T, int> show) : Widget
    {
        /// <summary>The number of the entry that each row shows; null for none.</summary>
        readonly List<int?> shown = [];
        int count;

        public Scroll? List { get; set; }

        public float Step => rowHeight + gap;

        public int Count
        {
            get => count;
            set
            {
                count = value;
                for (var i = 0; i < Children.Count; i++)
                    shown[i] = null;
                AskForArranging();
                Follow();
            }
        }

        /// <summary>
        /// Fills the rows for the current scroll position. Each row shows every n-th entry, so that only those rows
        /// change that come into view.
        /// </summary>
        public void Follow()
        {
            if (List is null)
                return;
            var needed = Math.Min(count, (int)(List.Height / Step) + 2);
            while (Children.Count < needed)
            {
                shown.Add(null);
                Add(make());
            }
            var first = Math.Clamp((int)((List.Offset - above) / Step), 0, Math.Max(0, count - Children.Count));
            for (var i = 0; i < Children.Count; i++)
            {
                var entry = first + (i - first % Children.Count + Children.Count) % Children.Count;
                var row = (T)Children[i];
                row.IsActiveItself = entry < count;
                if (entry >= count || shown[i] == entry)
                    continue;
                shown[i] = entry;
                row.MarkNew();
                show(row, entry);
                AskForArranging();
            }
        }

        protected override Vector2 AskContents(float widest) => new(widest, Math.Max(0, above + count * Step - gap));

        protected override void Arrange()
        {
            for (var i = 0; i < Children.Count; i++)
                if (shown[i] is { } entry)
                    Place(
                        (T)Children[i],
                        new Vector2(0, Height - above - entry * Step - rowHeight),
                        new Vector2(Width, rowHeight)
                    );
        }
    }
}
