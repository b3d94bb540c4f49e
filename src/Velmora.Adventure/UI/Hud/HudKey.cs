namespace Velmora.UI;

/// <summary>
/// A key of the HUD. It says what it shows, where and when it is wanted, whether something waits behind it, and what it does.
/// Such a class is all that a new one takes: the HUD finds it.
/// </summary>
/// <param name="place">Among its neighbours, from the first on.</param>
public abstract class HudKey(int place)
{
    /// <summary>Something new waits behind it. The HUD asks once a second, and whenever it comes back into sight.</summary>
    public virtual bool HasNews => false;

    /// <summary>Nobody presses it where no screen may open.</summary>
    public abstract void Press();

    protected static LocationManager Places => LocationManager.Instance;
    protected static SaveManager Save => SaveManager.Instance;

    protected static void Open<T>()
        where T : ScreenBaseModel, new()
    {
        if (!ScreenManager.Instance.IsScreenOpen<T>())
            ScreenManager.Instance.Open<T>();
    }

    /// <summary>One of each kind, in their order.</summary>
    internal static IReadOnlyList<T> All<T>()
        where T : HudKey =>
        [.. Kinds.Of<T>().Select(static type => (T)Activator.CreateInstance(type)!).OrderBy(static key => key.Place)];

    int Place => place;
}

/// <summary>What follows when a part of the HUD itself is pressed, such as the plate with his energy.</summary>
public abstract class PartKey(PartKey.Part part) : HudKey((int)part)
{
    public enum Part
    {
        Level,
        Energy,
        Coins,
        Gems,
        WorkshopTickets,
        MinigameTickets,
        Skip,
        Controls,
    }

    static readonly Dictionary<Part, PartKey> all = All<PartKey>().ToDictionary(static key => key.BelongsTo);

    public static PartKey Of(Part part) => all[part];

    Part BelongsTo => part;
}

/// <summary>Along the lower edge, or up from the lower right corner; on the gamepad beside a wide window, too.</summary>
public abstract class BarKey([ContentName(ContentKind.Picture)] string icon, int place) : HudKey(place)
{
    public string Icon => icon;

    /// <summary>Whether a layout of the bar has it.</summary>
    public abstract bool IsIn(ScreenIngame.BottomBarTypes bar);

    /// <summary>It can't be undone: no haste presses it.</summary>
    public virtual bool IsForGood => false;

    /// <summary>Whoever presses it pays with one.</summary>
    public virtual bool TakesTicket => false;

    /// <summary>Above the gamepad's right half.</summary>
    public virtual bool IsAtRight => false;

    /// <summary>It stays in the same corner, whatever else there is, and its shortcut works where the bar is hidden.</summary>
    public virtual bool IsInCorner => false;

    /// <summary>The real gamepad's own key for it.</summary>
    public virtual Key? Shortcut => null;

    /// <summary>What it opens: the same key closes that. On a keyboard such keys have numbers.</summary>
    public virtual Type? Screen => null;
}

/// <summary>In the column beside the play field, for what waits only now and then.</summary>
public abstract class ColumnKey([ContentName(ContentKind.Picture)] string icon, int place, Tone tone = Tone.Plum)
    : HudKey(place)
{
    public string Icon => icon;
    public Tone Tone => tone;

    public abstract bool IsWanted(Location here);

    /// <summary>Its picture of today.</summary>
    public virtual string Face => icon;

    /// <summary>There is something to take. Else it is pale, and tells when; it can be pressed all the same.</summary>
    public virtual bool IsReady => true;

    /// <summary>What is left until something changes, such as "59:12". Asked once a second.</summary>
    public virtual string Clock => "";

    /// <summary>It hops every few seconds, so that he comes.</summary>
    public virtual bool Hops => false;

    /// <summary>What it stands for is at work: it beats like a heart.</summary>
    public virtual bool Beats => false;

    /// <summary>It could help him.</summary>
    public virtual bool Glows => false;
}
