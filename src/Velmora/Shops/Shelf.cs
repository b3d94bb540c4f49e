using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Shops;

/// <summary>
/// Tabs over a list of goods. The cards are created once and used for all tabs, so that a tab opens at once.
/// </summary>
sealed class Shelf : Column
{
    const float CardWidth = 48;
    const float CardHeight = 60;
    const float CardGap = 4;
    const float Edge = 9;
    const float TabsHeight = 40;

    readonly Action<ButtonPlayerEquipmentShop> choose;
    readonly Func<int, IEnumerable<PlayerEquipment>> goods;
    readonly Grid grid = new(CardWidth, CardHeight, gap: CardGap, padding: (6, Edge));
    readonly LongList list;
    readonly List<ButtonPlayerEquipmentShop> cards = [];

    /// <param name="goods">Returns the goods of a tab.</param>
    public Shelf(
        Func<int, IEnumerable<PlayerEquipment>> goods,
        Action<ButtonPlayerEquipmentShop> choose,
        params ReadOnlySpan<string> icons
    )
    {
        this.goods = goods;
        this.choose = choose;
        Add(Tabs = new Tabs(null, icons));
        Add(list = new LongList(grid));
        Tabs.Changed += _ => Fill();
        var focus = Game.Canvas.Focus;
        focus.Moved += widget => KeysMoved?.Invoke(widget, cards.Find(card => card == widget && focus.IsChosen));
    }

    /// <summary>
    /// Raised when keys have moved the frame to a widget. The card is given if the player has moved there himself.
    /// </summary>
    public event Action<Widget?, ButtonPlayerEquipmentShop?>? KeysMoved;

    /// <summary>Returns the height of the tabs and some rows of cards.</summary>
    public static float HeightOf(int rows) => TabsHeight + 2 * Edge + rows * (CardHeight + CardGap) - CardGap;

    public Tabs Tabs { get; }

    public IEnumerable<ButtonPlayerEquipmentShop> Cards => cards.Where(static card => card.IsActiveItself);

    /// <summary>Whether the player has chosen a piece.</summary>
    public required Func<PlayerEquipment, bool> IsChosen { get; init; }

    /// <summary>The large button that buys the chosen pieces.</summary>
    public required Func<Pressable> Buy { get; init; }

    public void Open(int tab)
    {
        if (Tabs.Chosen == tab)
            Fill();
        else
            Tabs.Chosen = tab;
    }

    void Fill()
    {
        var count = 0;
        foreach (var piece in goods(Tabs.Chosen))
        {
            if (count == cards.Count)
            {
                var card = new ButtonPlayerEquipmentShop(choose);
                card.Deed = () => card.Current == Card.State.Locked ? null : Buy();
                card.ChosenByKey += () => KeysMoved?.Invoke(card, card);
                cards.Add(card);
                grid.Add(card);
            }
            cards[count].Set(piece);
            cards[count].IsActiveItself = true;
            count++;
        }
        for (var i = count; i < cards.Count; i++)
            cards[i].IsActiveItself = false;
        list.Scroll.NormalizedPosition = 1;
        Renew();
    }

    /// <summary>Updates all cards, because something was bought or chosen.</summary>
    public void Renew()
    {
        foreach (var card in Cards)
            card.Show(IsChosen(card.playerEquipment));
    }
}
