/*
 * Keeps one choice among a row of icons. A click on a tab sets `Chosen`, as other code may do too;
 * the setter redraws the tabs and then raises `Changed` with the new index.
 */
namespace Velmora.UI;

/// <summary>Tabs over a sheet of paper. The chosen one is higher, and open towards the paper.</summary>
public sealed class Tabs : Row
{
    const float Rise = 6;

    readonly List<Tab> tabs = [];
    /// <summary>
    /// Matches no tab, so the constructor's `Chosen = 0` gets past the equality check and draws
    /// them all for the first time.
    /// </summary>
    int chosen = -1;

    public Tabs(Action<int>? changed = null, params ReadOnlySpan<string> icons)
        : base(gap: 2, across: Align.End)
    {
        foreach (var icon in icons)
        {
            // A copy for each turn: read inside the lambda, `tabs.Count` would give the final
            // count at every click.
            var index = tabs.Count;
            tabs.Add(new Tab(icon, () => Chosen = index));
            Add(tabs[^1].Growing());
        }
        this.High(34 + Rise);
        Chosen = 0;
        // Subscribed after the first choice, so `changed` isn't called for tab 0 during
        // construction.
        if (changed is not null)
            Changed += changed;
    }

    public event Action<int>? Changed;

    public int Count => tabs.Count;

    public int Chosen
    {
        get => chosen;
        set
        {
            if (chosen == value)
                return;
            // Stored before the event, so a handler that reads `Chosen` gets the new index.
            chosen = value;
            for (var i = 0; i < tabs.Count; i++)
                tabs[i].Show(i == value);
            Changed?.Invoke(value);
        }
    }

    public Pressable this[int index] => tabs[index];

    sealed class Tab : Pressable
    {
        readonly Image back = new();

        public Tab(string icon, Action choose)
            : base(choose)
        {
            Add(back.Fill());
            Add(new Image(icon));
        }

        public void Show(bool isChosen)
        {
            back.Picture = Game.Pictures[isChosen ? "panels/tab-chosen" : "panels/tab"];
            this.High(isChosen ? 34 + Rise : 34);
        }
    }
}
