namespace Velmora.UI;

/// <summary>
/// Buttons for things that are available only now and then, in a column below the hero's hearts. In a tall window the
/// column rises from the right end of the bar, or beside it, where a thumb reaches it and where it leaves the middle of
/// the town free. Each button is described by a <see cref="ColumnKey"/>.
/// </summary>
public sealed class FloatingButtons : Column
{
    /// <summary>
    /// Height of the lowest button above a tall window's lower edge, just above the bar. The column grows from the
    /// corner, so that a single button covers no way.
    /// </summary>
    const float LowestButton = 56;

    /// <summary>The lowest button's height beside a short bar, where it covers nothing of the stage.</summary>
    const float BesideBar = 4;

    /// <summary>Distance of the buttons from the window's side, or from the gamepad beside a wide window.</summary>
    const float Margin = 6;

    /// <summary>
    /// Height of the HUD's upper bar with the hearts, below which the column of a wide window begins.
    /// </summary>
    const float HeartsHeight = 62;

    /// <summary>
    /// Time between two new buttons, so that the player can look at each by itself. It also runs while he visits a
    /// house.
    /// </summary>
    const float AloneSeconds = 90;

    /// <summary>Time without new buttons after a lesson: the player first goes where the lesson sends him.</summary>
    const float AfterLessonSeconds = 30;
    const float FadeSeconds = 0.2f;

    readonly ScreenIngame hud;
    readonly List<FloatingButton> buttons = [];

    /// <summary>
    /// Buttons that a lesson has kept back. They appear after the lesson, one by one, so that the player notices each.
    /// </summary>
    readonly HashSet<FloatingButton> keptBack = [];

    /// <summary>The lowest button's height above a tall window's lower edge in this place.</summary>
    float lowest = LowestButton;

    /// <summary>Whether the column has made room together with the lower bar.</summary>
    bool isAside;

    /// <summary>The moment from which the next button that was kept back may appear.</summary>
    double nextComes;

    /// <summary>The place for which the buttons are chosen; null where there are none.</summary>
    Location? here;

    /// <summary>The balloon lies over the other buttons and below open screens.</summary>
    public readonly HudTip tip;

    public FloatingButtons(ScreenIngame hud)
        : base(gap: 0)
    {
        this.hud = hud;
        tip = new HudTip(hud);
        foreach (var key in HudKey.All<ColumnKey>())
        {
            var button = new FloatingButton(hud, key);
            button.Clicked += () => hud.Press(key);
            buttons.Add(button);
            Add(button);
        }
        AwayHolds.Changed += _ => Fade();
    }

    /// <summary>Held while a message takes the place of the buttons, which fade out for that time.</summary>
    public Holds AwayHolds { get; } = new();

    public FloatingButton Of<T>()
        where T : ColumnKey => buttons.Find(static button => button.Key is T)!;

    /// <summary>Whether the balloon points at one of the buttons or at another part of the HUD.</summary>
    public bool IsExplaining => tip.IsActiveItself;

    /// <summary>The button that the balloon points at, or null.</summary>
    public FloatingButton? Explained => tip.IsActiveItself ? tip.Subject as FloatingButton : null;

    /// <summary>
    /// The first button behind which something new waits, or else the first that has something to give.
    /// </summary>
    public FloatingButton? Calling =>
        buttons.Find(static button => button is { IsActive: true, Key.HasNews: true })
        ?? buttons.Find(static button => button is { IsActive: true, HasGiven: false });

    /// <summary>Whether any of the buttons is visible.</summary>
    public bool AreSeen => buttons.Exists(static button => button.IsActive);

    /// <summary>Updates the buttons for a new place, which may need other ones.</summary>
    public void Enter(Location place)
    {
        here = place;
        tip.Close();
        MakeRoom(LowestButton);
        Look(isNew: false);
    }

    /// <summary>
    /// Moves the column of a tall window up by the height of a place's own buttons at the lower edge.
    /// </summary>
    public void MakeRoom(float below)
    {
        lowest = below;
        Fit(Game.Outside.Screen.IsLandscape);
    }

    /// <summary>Hides all buttons, for places where neither gifts nor boosts count.</summary>
    public void HideAll()
    {
        here = null;
        Look();
    }

    /// <param name="isNew">Whether new buttons pop up before the player's eyes.</param>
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
            // Buttons that this place doesn't want use up no turn.
            isWanted = isWanted && (!keptBack.Contains(button) || !isTaught && isNew && TryTakeTurn(button));
            if (!isWanted)
                button.IsActiveItself = false;
            else if (button.IsActiveItself)
                button.Look();
            else
                button.Appear(pops: isNew);
        }
    }

    /// <summary>
    /// Lets a button that was kept back appear, if the HUD is visible and no other button came shortly before.
    /// </summary>
    bool TryTakeTurn(FloatingButton button)
    {
        var now = Game.Time.Real.Now;
        if (now < nextComes || !hud.HiddenHolds.AreFree)
            return false;
        nextComes = now + AloneSeconds;
        return keptBack.Remove(button);
    }

    /// <summary>Moves the column to the corner that is free in this window.</summary>
    public void Fit(bool isWide)
    {
        var place =
            !isWide ? new Vector2(-Margin, hud.Bottom.LeavesCorners ? BesideBar : lowest)
            : VirtualGamepadEnabler.InstanceOrNull?.panelLandscape.FreeRoom is { } room ? room + new Vector2(Margin, 0)
            : new Vector2(Margin, -HeartsHeight);
        this.At(isWide ? Anchor.TopLeft : Anchor.BottomRight, place.X, place.Y);
        if (tip.IsActiveItself)
            tip.PointAtSubject();
    }

    /// <summary>Fades the column in or out: it is too high to slide out below the edge with the bar.</summary>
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
        this.FadeTo(visible ? 1 : 0, FadeSeconds).InRealTime();
    }

    /// <summary>
    /// Returns a button to which the player is led now. If it still waits for its turn, it appears at once, and at full
    /// size, because its place is unknown while it grows.
    /// </summary>
    public FloatingButton Reveal<T>()
        where T : ColumnKey
    {
        var button = Of<T>();
        if (keptBack.Remove(button))
        {
            Look(isNew: false);
            Game.Canvas.ArrangeNow();
        }
        return button;
    }

    /// <summary>Points at a button with a balloon for a few seconds, if the player can see that button.</summary>
    public void Explain<T>([ContentName(ContentKind.Text)] string text)
        where T : ColumnKey
    {
        var button = Reveal<T>();
        if (button.IsActive)
            tip.Explain(button, text);
    }
}
