namespace Velmora.UI;

/// <summary>Tabs over a sheet of paper. The chosen one is higher, and open towards the paper.</summary>
public sealed class Tabs : Row
{
    const float Rise = 6;

    readonly List<Tab> tabs = [];
    int chosen = -1;

    public Tabs(Action<int>? changed = null, params ReadOnlySpan<string> icons)
        : this(changed, [.. icons.ToArray().Select(icon => new Image(icon))]) { }

    /// <param name="faces">Pictures or words.</param>
    public Tabs(Action<int>? changed, IEnumerable<Widget> faces)
        : base(gap: 2, across: Align.End)
    {
        foreach (var face in faces)
        {
            var index = tabs.Count;
            tabs.Add(new Tab(face, () => Chosen = index));
            Add(tabs[^1].Growing());
        }
        this.High(34 + Rise);
        Chosen = 0;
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
        readonly Widget face;

        public Tab(Widget face, Action choose)
            : base(choose)
        {
            this.face = face;
            Add(back.Fill());
            Add(face is Label ? face.Fill((6, 2)) : face);
        }

        public void Show(bool isChosen)
        {
            back.Picture = Game.Pictures[isChosen ? "panels/tab-chosen" : "panels/tab"];
            (face as Label)?.Style = Lettering.On(isChosen ? Tone.Cream : Tone.Plum);
            this.High(isChosen ? 34 + Rise : 34);
        }
    }
}
