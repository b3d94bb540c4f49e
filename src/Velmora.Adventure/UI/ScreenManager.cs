using Velmora.Journal;

namespace Velmora.UI;

/// <summary>
/// The stack of open screens, with the HUD at its bottom. Screens are created when they are first asked for, so there
/// is no list of them.
/// </summary>
public sealed class ScreenManager : Manager<ScreenManager>, IUpdated
{
    /// <summary>Width of the window from which large screens have two columns.</summary>
    public const float TwoColumnsWidth = 440;

    /// <summary>The least memory of a machine that can draw extra effects.</summary>
    const int MegabytesForEffects = 4000;

    readonly List<IScreen> openScreens = [];
    readonly Dictionary<Type, ScreenBaseModel> made = [];
    Hold? pause;

    /// <summary>All open screens, the lowest first.</summary>
    public IReadOnlyList<IScreen> OpenScreens => openScreens;

    /// <summary>
    /// The open screens that keep the hero where he is, the lowest first. Pop-ups are left out, because they belong to
    /// their moment.
    /// </summary>
    internal List<IScreen> ListsAndCards =>
        openScreens.FindAll(static screen => screen is ScreenBaseModel { LetsPlayerWalk: false } and not ScreenPopup);

    /// <summary>The top screen, the only one that receives Back and Confirm.</summary>
    public IScreen? currentScreen => openScreens.Count > 0 ? openScreens[^1] : null;

    /// <summary>
    /// Whether the player sees the game and can walk there: on top is the HUD, or a screen that leaves him free.
    /// </summary>
    public bool LetsPlayerWalk => currentScreen is ScreenBaseModel { LetsPlayerWalk: true };

    /// <summary>The screen that was on top before the latest one was shown, where the player came from.</summary>
    public IScreen? lastScreen { get; private set; }

    /// <summary>Held by every animation that opens or closes a screen, until it ends or is interrupted.</summary>
    public Holds Animations { get; } = new();

    /// <summary>Whether something still moves. Buttons that open or close screens wait for that long.</summary>
    public bool Animating => !Animations.AreFree;

    /// <summary>Held by each screen while it opens or closes.</summary>
    internal Holds Changes { get; } = new();

    /// <summary>Held by open screens that stop game time.</summary>
    internal Holds TimeHolds { get; } = new();

    /// <summary>Whether the machine has enough memory for extra effects.</summary>
    public bool isHighEndDevice => Game.Outside.MemoryMegabytes > MegabytesForEffects;

    /// <summary>Whether extra effects are switched on. Developers can switch them off.</summary>
    public bool IsRich { get; private set; }

    /// <summary>The widget that holds all screens.</summary>
    public Widget Place { get; private set; } = null!;

    /// <summary>
    /// Room at each side of the screens, in canvas units, that something else takes, such as the gamepad beside a wide
    /// window. Screens keep at least the width that they have in the smallest window.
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

    /// <summary>Lies over all screens, for counters, notices and balloons.</summary>
    public Widget Above { get; private set; } = null!;

    /// <summary>Lies over everything, for fades and the loading screen.</summary>
    public Widget Cover { get; private set; } = null!;

    /// <summary>The screen of a type, created at the first call.</summary>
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

    /// <summary>The classes of all screens.</summary>
    public static IEnumerable<Type> All => Kinds.Of<ScreenBaseModel>();

    /// <summary>Finds a screen's class by its name.</summary>
    /// <exception cref="FormatException">No screen has this name; the message suggests a similar one.</exception>
    public static Type Find(string name)
    {
        var screens = All.ToDictionary(type => type.Name);
        return screens.GetValueOrDefault(name)
            ?? throw new FormatException($"There is no screen \"{name}\".{Likely.Name(name, screens.Keys)}");
    }

    /// <summary>Opens a screen that needs no further values on top of all others.</summary>
    public void Open<T>()
        where T : ScreenBaseModel, new() => ShowUpon(Screen<T>());

    /// <summary>
    /// Opens a screen on top of the stack. If it is open already, it moves there. A screen under which the hero can
    /// walk stays below those that stop him, because a message may have opened on his way.
    /// </summary>
    public void ShowUpon(IScreen screen, float delay = 0, bool logScreen = true)
    {
        Push(screen);
        screen.Show(delay);
        if (logScreen && screen is Component component)
            AnalyticsManager.LogScreen(component.Object.Name);
    }

    /// <summary>
    /// Opens a screen that the player hasn't asked for, though he may at other times. The keys that he is pressing
    /// aren't meant for the screen, and his first key there can't spend anything.
    /// </summary>
    public void ShowUnasked(ScreenBaseModel screen, float delay = 0)
    {
        screen.CameByItself = true;
        ShowUpon(screen, delay);
    }

    /// <summary>Replaces the lowest screen of the stack.</summary>
    public void Show(IScreen screen)
    {
        Push(screen);
        screen.Show(0);
        if (openScreens[0] != screen)
            Hide(openScreens[0]);
    }

    /// <summary>Closes the top screen.</summary>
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

    /// <summary>Closes several screens, given from the lowest to the top one. The top one closes first.</summary>
    internal void Hide(IEnumerable<IScreen> screens)
    {
        foreach (var screen in screens.Reverse())
            Hide(screen);
    }

    /// <summary>Closes all screens that keep the hero where he is, because he goes elsewhere.</summary>
    public void LetPlayerGo()
    {
        for (var i = openScreens.Count - 1; i >= 0; i--)
            if (openScreens[i] is ScreenBaseModel { LetsPlayerWalk: false } screen)
                Hide(screen);
    }

    /// <summary>Takes a screen off the stack without closing it, because it already closes by itself.</summary>
    public void Forget(IScreen screen) => openScreens.Remove(screen);

    public bool IsScreenOpen(IScreen screen) => openScreens.Contains(screen);

    public bool IsScreenOpen<T>()
        where T : ScreenBaseModel => made.TryGetValue(typeof(T), out var screen) && openScreens.Contains(screen);

    /// <summary>Whether coins and gems fly to the counters above the screens instead of those in the HUD.</summary>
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
        Game.Canvas.Refused += Nods.Nod;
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
    /// Stops game time for open screens, but neither on the way to another place nor while the window is covered. Both
    /// may need game time to end, and nobody could close the screen until then.
    /// </summary>
    void StopTime() =>
        Game.Time.Pauses.Keep(
            ref pause,
            !TimeHolds.AreFree && !ScreenFade.Instance.IsCovering && !LocationManager.Instance.IsOnTheWay
        );

    static bool CanWalkBehind(IScreen screen) => screen is ScreenBaseModel { LetsPlayerWalk: true };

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
        var place = CanWalkBehind(screen) ? openScreens.FindIndex(static open => !CanWalkBehind(open)) : -1;
        openScreens.Insert(place < 0 ? openScreens.Count : place, screen);
        foreach (var above in openScreens.Skip(openScreens.IndexOf(screen)))
            if (above is Component component)
                component.Object.SiblingIndex = int.MaxValue;
        // The player is about to look at his money, so he must see all that he can spend.
        if (screen is ScreenBaseModel { ShowsMoney: true })
            SaveManager.Instance.Wallet.Settle();
    }
}
