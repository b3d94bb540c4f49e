namespace Velmora.UI;

/// <summary>
/// Describes a button of the HUD: its picture, where and when it appears, whether something new waits behind it, and
/// what it does. A new button takes only such a class: the HUD finds it by itself.
/// </summary>
/// <param name="place">
/// The button's place among its neighbours, in ascending order. In the bar it also chooses the key on the keyboard: see
/// <see cref="BarKey.Number"/>.
/// </param>
public abstract class HudKey(int place)
{
    protected int Place => place;

    /// <summary>
    /// Whether something new waits behind the button. The HUD asks once a second, and whenever it becomes visible
    /// again.
    /// </summary>
    public virtual bool HasNews => false;

    /// <summary>Does what the button is for. The HUD calls it only where screens may open.</summary>
    public abstract void Press();

    protected static LocationManager Places => LocationManager.Instance;
    protected static SaveManager Save => SaveManager.Instance;

    protected static void Open<T>()
        where T : ScreenBaseModel, new()
    {
        if (!ScreenManager.Instance.IsScreenOpen<T>())
            ScreenManager.Instance.Open<T>();
    }

    /// <summary>One instance of each kind of key, in the order of their places.</summary>
    internal static IReadOnlyList<T> All<T>()
        where T : HudKey =>
        [.. Kinds.Of<T>().Select(static type => (T)Activator.CreateInstance(type)!).OrderBy(static key => key.Place)];
}

/// <summary>Describes what happens when a part of the HUD itself is pressed, such as the energy plate.</summary>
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

/// <summary>
/// Describes a button of the bar, which lies along the lower edge or in the lower right corner, and on the gamepad
/// beside a wide window.
/// </summary>
public abstract class BarKey([ContentName(ContentKind.Picture)] string icon, int place) : HudKey(place)
{
    public string Icon => icon;

    /// <summary>Whether the given layout of the bar has this button.</summary>
    public abstract bool IsIn(ScreenIngame.BottomBarTypes bar);

    /// <summary>Whether the button has a use at the moment. If not, it is missing in its layouts.</summary>
    public virtual bool IsWanted => true;

    /// <summary>Whether a press can't be undone. Hasty presses are then ignored.</summary>
    public virtual bool IsForGood => false;

    /// <summary>Whether a press costs a ticket.</summary>
    public virtual bool TakesTicket => false;

    /// <summary>Whether the button lies above the gamepad's right half.</summary>
    public virtual bool IsAtRight => false;

    /// <summary>
    /// Whether the button stays in the same corner in all layouts. Its shortcut then works even while the bar is
    /// hidden.
    /// </summary>
    public virtual bool IsInCorner => false;

    /// <summary>The key on a real gamepad that presses this button.</summary>
    public virtual Key? Shortcut => null;

    /// <summary>The screen that the button opens; the same key closes it again.</summary>
    public virtual Type? Screen => null;

    /// <summary>
    /// The number that presses the button on a keyboard; null for none. It is the same in all layouts: 1 for the places
    /// 10 to 19, 2 for the next ten. The corner button has Escape and needs no number.
    /// </summary>
    public int? Number => Screen is null || IsInCorner ? null : Place / 10;
}

/// <summary>
/// Describes a button of the column beside the play field, for things that are available only now and then.
/// </summary>
public abstract class ColumnKey([ContentName(ContentKind.Picture)] string icon, int place, Tone tone = Tone.Plum)
    : HudKey(place)
{
    /// <summary>The button's usual picture. What the player sees is its <see cref="Face"/>.</summary>
    public string Icon => icon;
    public Tone Tone => tone;

    public abstract bool IsWanted(Location here);

    /// <summary>The button's picture today; it may change with the season.</summary>
    public virtual string Face => icon;

    /// <summary>
    /// Whether there is something to take. If not, the button is pale and shows when there will be; the player can
    /// press it all the same.
    /// </summary>
    public virtual bool IsReady => true;

    /// <summary>The time left until something changes, such as "59:12". The HUD asks once a second.</summary>
    public virtual string Clock => "";

    /// <summary>Whether the button hops every few seconds, to draw the player's attention.</summary>
    public virtual bool Hops => false;

    /// <summary>Whether the button's effect is active: the button then beats like a heart.</summary>
    public virtual bool Beats => false;

    /// <summary>Whether the button could help the hero right now.</summary>
    public virtual bool Glows => false;
}
