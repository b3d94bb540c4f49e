using Velmora.Engine.Text;

namespace Velmora.UI;

/// <summary>
/// Tabs over a sheet of paper. The chosen tab is higher and open towards the paper. Players with keys come to the
/// chosen tab first, and choose another one with the left and right keys.
/// </summary>
public sealed class Tabs : Row
{
    const float UsualHeight = 34;

    /// <summary>How much higher the chosen tab is.</summary>
    const float ChosenRise = 6;

    readonly List<Tab> tabs = [];
    int chosen;

    public Tabs(Action<int>? changed = null, params ReadOnlySpan<string> icons)
        : this(changed, [.. icons.ToArray().Select(icon => new Image(icon))]) { }

    /// <param name="faces">The pictures or words on the tabs.</param>
    public Tabs(Action<int>? changed, IEnumerable<Widget> faces)
        : base(gap: 2, across: Align.End)
    {
        foreach (var face in faces)
        {
            var index = tabs.Count;
            tabs.Add(new Tab(face, () => Chosen = index, way => TryPressBeside(index, way)));
            Add(tabs[^1].Growing());
        }
        this.Read().High(UsualHeight + ChosenRise);
        Open(0);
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
            Open(value);
            Changed?.Invoke(value);
        }
    }

    public Pressable this[int index] => tabs[index];

    /// <summary>
    /// Whether the left and right keys pass over the tabs without choosing them, so that they lead to buttons beside
    /// the tabs that only one tab has. Enter then chooses.
    /// </summary>
    public bool LetsPass { get; init; }

    /// <summary>Chooses the tab beside the present one.</summary>
    /// <param name="way">-1 to the left, 1 to the right.</param>
    public void Turn(int way) => Chosen = Math.Clamp(chosen + Onwards(way), 0, tabs.Count - 1);

    void Open(int tab)
    {
        chosen = tab;
        ChosenTab = tabs[tab];
        for (var i = 0; i < tabs.Count; i++)
            tabs[i].Show(i == tab);
    }

    /// <summary>
    /// Counts a step to the left or right in the order of the tabs: the first one stands where the language begins to
    /// read.
    /// </summary>
    int Onwards(float way) => Math.Sign(way) * (Game.Texts.Language.IsRightToLeft ? -1 : 1);

    /// <summary>Presses the tab beside another one, and moves the golden frame there.</summary>
    bool TryPressBeside(int tab, float way)
    {
        var next = tab + Onwards(way);
        if (LetsPass || next == tab || next < 0 || next == Count)
            return false;
        tabs[next].Click();
        Game.Canvas.Focus.Show(tabs[next]);
        return true;
    }

    sealed class Tab : Pressable, IWordedKey
    {
        readonly Image back = new();
        readonly Func<float, bool> turn;

        public Tab(Widget face, Action choose, Func<float, bool> turn)
            : base(choose)
        {
            this.turn = turn;
            Add(back.Fill());
            Add(face is Label ? face.Fill((6, 2)) : face);
        }

        public TextStyle Letters { get; private set; } = Lettering.On(Tone.Plum);

        protected override bool UseDirection(Vector2 way) => turn(way.X);

        public void Show(bool isChosen)
        {
            back.Picture = Game.Pictures[isChosen ? "panels/tab-chosen" : "panels/tab"];
            Letters = Lettering.On(isChosen ? Tone.Cream : Tone.Plum);
            this.High(isChosen ? UsualHeight + ChosenRise : UsualHeight);
        }
    }
}
