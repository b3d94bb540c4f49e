using Velmora.Journal;

namespace Velmora.UI;

/// <summary>
/// The stack of open screens, the HUD at its bottom. Screens are made when they are first asked for; nobody lists them.
/// </summary>
public sealed class ScreenManager : Manager<ScreenManager>, IUpdated
{
    /// <summary>From here on large screens have two columns.</summary>
    public const float TwoColumnsWidth = 440;

    readonly List<IScreen> openScreens = [];
    readonly Dictionary<Type, ScreenBaseModel> made = [];
    Hold? pause;

    /// <summary>Bottom first.</summary>
    public IReadOnlyList<IScreen> OpenScreens => openScreens;

    /// <summary>Those that hold him where he is, bottom first. A pop-up belongs to its moment.</summary>
    internal List<IScreen> ListsAndCards =>
        openScreens.FindAll(static screen => screen is ScreenBaseModel { LetsPlayerWalk: false } and not ScreenPopup);

    /// <summary>The top one, which hears Back and Confirm.</summary>
    public IScreen? currentScreen => openScreens.Count > 0 ? openScreens[^1] : null;

    /// <summary>Which one was current before the latest was shown: where the player came from.</summary>
    public IScreen? lastScreen { get; private set; }

    /// <summary>Every opening and closing holds this while it runs, however it ends.</summary>
    public Holds Animations { get; } = new();

    /// <summary>Something still moves, so buttons that open or close screens wait.</summary>
    public bool Animating => !Animations.AreFree;

    /// <summary>Each screen holds this while it opens or closes.</summary>
    internal Holds Changes { get; } = new();

    /// <summary>Open screens under which the game stands still.</summary>
    internal Holds TimeHolds { get; } = new();

    /// <summary>The machine can do more than the least for the eye.</summary>
    public bool isHighEndDevice => Game.Outside.MemoryMegabytes > 4000;

    /// <summary>Whether it does so now: the town has enough to show already.</summary>
    public bool IsRich { get; private set; }

    /// <summary>Where screens stand.</summary>
    public Widget Place { get; private set; } = null!;

    /// <summary>
    /// Canvas units that something else takes at each side of the screens, such as the gamepad beside a wide window.
    /// Screens keep at least what the smallest window would give them.
    /// </summary>
    public float SideWidth
    {
        get;
        set
        {
            field = value;
            FitSides();
        }
    }

    /// <summary>Over all screens: counters, notices, balloons.</summary>
    public Widget Above { get; private set; } = null!;

    /// <summary>Over everything: fades, loading.</summary>
    public Widget Cover { get; private set; } = null!;

    /// <summary>The screen of that type.</summary>
    public T Screen<T>()
        where T : ScreenBaseModel, new() => (T)Screen(typeof(T));

    public ScreenBaseModel Screen(Type type)
    {
        if (made.TryGetValue(type, out var known))
            return known;
        var root = new Widget(type.Name).Fill();
        Place.Add(root);
        var screen = (ScreenBaseModel)Activator.CreateInstance(type)!;
        made[type] = screen;
        return root.Add(screen);
    }

    /// <summary>The classes of all screens that there are.</summary>
    public static IEnumerable<Type> All => Kinds.Of<ScreenBaseModel>();

    /// <summary>A screen's class by its name.</summary>
    /// <exception cref="FormatException">There is none; the message names the likely one.</exception>
    public static Type Find(string name)
    {
        var screens = All.ToDictionary(type => type.Name);
        return screens.GetValueOrDefault(name)
            ?? throw new FormatException($"There is no screen \"{name}\".{Likely.Name(name, screens.Keys)}");
    }

    /// <summary>Opens a screen over all others, for whoever doesn't need to say more to it.</summary>
    public void Open<T>()
        where T : ScreenBaseModel, new() => ShowUpon(Screen<T>());

    /// <summary>
    /// Opens it on top. One that is open already moves there. A place's own keys stay below whatever holds him there: a message
    /// may have come on his way.
    /// </summary>
    public void ShowUpon(IScreen screen, float delay = 0, bool logScreen = true)
    {
        Push(screen);
        screen.Show(delay);
        if (logScreen && screen is Component component)
            AnalyticsManager.LogScreen(component.Object.Name);
    }

    /// <summary>
    /// Opens by itself what he asks for at other times. Whatever he was pressing isn't meant for it, and his first key there
    /// costs nothing.
    /// </summary>
    public void ShowUnasked(ScreenBaseModel screen, float delay = 0)
    {
        screen.CameByItself = true;
        ShowUpon(screen, delay);
    }

    /// <summary>Makes it the bottom of the stack in place of the one that stood there.</summary>
    public void Show(IScreen screen)
    {
        Push(screen);
        screen.Show(0);
        if (openScreens[0] != screen)
            Hide(openScreens[0]);
    }

    /// <summary>Closes the top one.</summary>
    public void Hide()
    {
        if (currentScreen is { } screen)
            Hide(screen);
    }

    public void Hide(IScreen screen)
    {
        openScreens.Remove(screen);
        screen.Hide();
    }

    /// <summary>Several, given bottom first: the top one goes first.</summary>
    internal void Hide(IEnumerable<IScreen> screens)
    {
        foreach (var screen in screens.Reverse())
            Hide(screen);
    }

    /// <summary>He goes elsewhere: whatever holds him closes.</summary>
    public void LetPlayerGo()
    {
        for (var i = openScreens.Count - 1; i >= 0; i--)
            if (openScreens[i] is ScreenBaseModel { LetsPlayerWalk: false } screen)
                Hide(screen);
    }

    /// <summary>Takes it off the stack without closing it: it is closing by itself.</summary>
    public void Forget(IScreen screen) => openScreens.Remove(screen);

    public bool IsScreenOpen(IScreen screen) => openScreens.Contains(screen);

    public bool IsScreenOpen<T>()
        where T : ScreenBaseModel => made.TryGetValue(typeof(T), out var screen) && openScreens.Contains(screen);

    /// <summary>Coins and gems fly to the counters above the screens instead of the HUD's.</summary>
    public bool IsOnScreenUsingAboveUIMoney() =>
        openScreens.Exists(static screen => screen is ScreenBaseModel { ShowsMoney: true });

    public void SetLowQuality() => IsRich = false;

    public void SetHighQuality() => IsRich = isHighEndDevice;

    public void PressConfirm() => currentScreen?.Confirm();

    public void PressCancel() => currentScreen?.Back();

    protected override void OnCreated()
    {
        SetHighQuality();
        Game.Canvas.Add(Place = new Widget("Screens").Fill());
        Game.Canvas.Add(Above = new Widget("Above").Fill());
        Game.Canvas.Add(Cover = new Widget("Cover").Fill());
        Game.Outside.Screen.Resized += FitSides;
        TimeHolds.Changed += _ => StopTime();
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= FitSides;

    public void Update()
    {
        foreach (var screen in openScreens)
            (screen as ScreenBaseModel)?.HoldGame();
        StopTime();
    }

    /// <summary>
    /// Not on a way, nor under a cover: what brings both to their end may count game time, and meanwhile nobody could
    /// close the screen.
    /// </summary>
    void StopTime() =>
        Game.Time.Pauses.Keep(
            ref pause,
            !TimeHolds.AreFree && !ScreenFade.Instance.IsCovering && !LocationManager.Instance.IsOnTheWay
        );

    static bool LetsHimWalk(IScreen screen) => screen is ScreenBaseModel { LetsPlayerWalk: true };

    void FitSides()
    {
        var free = (Game.Canvas.Size.X - Canvas.SmallestSize.X) / 2;
        var side = MathF.Floor(Math.Clamp(SideWidth, 0, Math.Max(0, free)));
        Place.Fill((side, 0));
        Above.Fill((side, 0));
    }

    void Push(IScreen screen)
    {
        lastScreen = currentScreen;
        openScreens.Remove(screen);
        var place = LetsHimWalk(screen) ? openScreens.FindIndex(static open => !LetsHimWalk(open)) : -1;
        openScreens.Insert(place < 0 ? openScreens.Count : place, screen);
        foreach (var above in openScreens.Skip(openScreens.IndexOf(screen)))
            if (above is Component component)
                component.Object.SiblingIndex = int.MaxValue;
        // He is about to count his money, and the HUD counts no further while the game stands still.
        if (screen is ScreenBaseModel { ShowsMoney: true })
            ScreenIngame.Instance.Top.EndCounting();
    }
}
