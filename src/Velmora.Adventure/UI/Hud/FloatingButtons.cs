namespace Velmora.UI;

/// <summary>
/// What waits only now and then has its keys in a column below the hero's hearts. In a tall window they lie side by side above
/// the bar: along its edges he is led to the left and right. Each key is a <see cref="ColumnKey"/>.
/// </summary>
public sealed class FloatingButtons : Column
{
    /// <summary>Above the bar of a tall window. From its corner the row grows, so a single key covers no way.</summary>
    const float LowestButton = 56;

    const float TipSeconds = 5;

    /// <summary>So long he has to himself what is new, before the next comes, also when he looks into a house meanwhile.</summary>
    const float AloneSeconds = 90;

    /// <summary>After a lesson he first goes where it sends him.</summary>
    const float AfterLessonSeconds = 30;

    readonly ScreenIngame hud;
    readonly List<FloatingButton> buttons = [];

    /// <summary>A lesson has kept them from him. They come when it is over, one by one, so that he sees what is new.</summary>
    readonly HashSet<FloatingButton> keptBack = [];

    float lowest = LowestButton;
    bool isAside;
    double nextComes;
    Location? here;
    FloatingButton? explained;

    /// <summary>The balloon points there, wherever the window's shape puts it.</summary>
    Widget told = null!;

    /// <summary>Over the other keys, and below whatever screen opens.</summary>
    public readonly Balloon tip = new();

    public FloatingButtons(ScreenIngame hud)
        : base(gap: 0)
    {
        this.hud = hud;
        foreach (var key in HudKey.All<ColumnKey>())
        {
            var button = new FloatingButton(hud, key);
            button.Clicked += () => hud.Press(key);
            buttons.Add(button);
            Add(button);
        }
        tip.Clicked += tip.Close;
        AwayHolds.Changed += _ => Fade();
    }

    /// <summary>Something is told where they lie.</summary>
    public Holds AwayHolds { get; } = new();

    public FloatingButton Of<T>()
        where T : ColumnKey => buttons.Find(static button => button.Key is T)!;

    /// <summary>A balloon points at one of them, or at another piece of the HUD.</summary>
    public bool IsExplaining => tip.IsActiveItself;

    /// <summary>A balloon points at it just now.</summary>
    public FloatingButton? Explained => tip.IsActiveItself ? explained : null;

    /// <summary>Behind it something waits. Where nothing does, it is the first one that has something to give.</summary>
    public FloatingButton? Calling =>
        buttons.Find(static button => button is { IsActive: true, Key.HasNews: true })
        ?? buttons.Find(static button => button is { IsActive: true, HasGiven: false });

    /// <summary>He can see any of them.</summary>
    public bool AreSeen => buttons.Exists(static button => button.IsActive);

    /// <summary>He comes to another place, which may need others.</summary>
    public void Enter(Location place)
    {
        here = place;
        tip.Close();
        MakeRoom(LowestButton);
        Look(isNew: false);
    }

    /// <summary>This place has keys of its own at a tall window's foot, so high.</summary>
    public void MakeRoom(float below)
    {
        lowest = below;
        Fit(Game.Outside.Screen.IsLandscape);
    }

    /// <summary>Where neither gifts nor a boost count, there is none.</summary>
    public void HideAll()
    {
        here = null;
        Look();
    }

    /// <param name="isNew">He sees how they come.</param>
    public void Look(bool isNew = true)
    {
        var isTaught = !Rests.Instance.LessonHolds.AreFree;
        if (isTaught)
            nextComes = Game.Time.Real.Now + AfterLessonSeconds;
        foreach (var button in buttons)
        {
            var isWanted = here is not null && button.Key.IsWanted(here);
            if (isWanted && isTaught)
                keptBack.Add(button);
            // Keys that this place doesn't want use up no turn.
            isWanted = isWanted && (!keptBack.Contains(button) || !isTaught && isNew && TakesItsTurn(button));
            if (isWanted && !button.IsActiveItself)
            {
                button.Dress();
                button.Appear(isNew);
            }
            else if (!isWanted)
                button.IsActiveItself = false;
            if (isWanted)
                button.Look();
        }
    }

    /// <summary>He sees it come, and nothing else with it.</summary>
    bool TakesItsTurn(FloatingButton button)
    {
        var now = Game.Time.Real.Now;
        if (now < nextComes || !hud.HiddenHolds.AreFree)
            return false;
        nextComes = now + AloneSeconds;
        return keptBack.Remove(button);
    }

    public void Fit(bool isWide)
    {
        IsColumn = isWide;
        AnchorMin = AnchorMax = isWide ? Anchor.TopLeft : Anchor.BottomRight;
        Pivot = isWide ? Anchor.TopLeft : Anchor.BottomRight;
        AnchoredPosition =
            !isWide ? new Vector2(-6, lowest)
            : VirtualGamepadEnabler.InstanceOrNull?.panelLandscape.FreeRoom is { } room ? room + new Vector2(6, 0)
            : new Vector2(6, -62);
        if (tip.IsActiveItself)
            PointAt(told);
    }

    /// <summary>The column is too high to slide out below the edge with the bar.</summary>
    public void SetVisible(bool visible)
    {
        isAside = !visible;
        Fade();
    }

    void Fade()
    {
        var visible = !isAside && AwayHolds.AreFree;
        this.KillTweens();
        LetsTouchesPass = !visible;
        this.FadeTo(visible ? 1 : 0, 0.2f).InRealTime();
    }

    /// <summary>A balloon points at a key that he can see, for a while.</summary>
    public void Explain<T>([ContentName(ContentKind.Text)] string text)
        where T : ColumnKey
    {
        var button = Of<T>();
        // It may have waited for its turn. While it grew, nobody could tell where it stands.
        if (keptBack.Remove(button))
        {
            Look(isNew: false);
            Game.Canvas.ArrangeNow();
        }
        if (!button.IsActive)
            return;
        Explain(button, text);
        explained = button;
    }

    /// <summary>The same for any other piece of the HUD.</summary>
    public void Explain(Widget piece, [ContentName(ContentKind.Text)] string text)
    {
        explained = null;
        tip.Text.Say(text);
        PointAt(piece);
        tip.Open();
        hud.CallInRealTime(tip.Close, TipSeconds);
    }

    void PointAt(Widget piece)
    {
        told = piece;
        // In a wide window his hearts and energy are above the column, and he has just lost some.
        if (Game.Outside.Screen.IsLandscape || piece.Parent != this)
            tip.StandBelow(piece);
        else
            tip.StandAbove(piece);
    }
}
