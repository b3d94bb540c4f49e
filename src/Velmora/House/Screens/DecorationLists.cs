using Velmora.Arranging;
using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// All lists of furniture, one at a time. Beside the room a list is a sheet of several columns, below it one long row.
/// The colours of a piece open below the list, or take its place where they would cover the room.
/// </summary>
public sealed class DecorationLists : Column
{
    /// <summary>The columns of a list that lies beside the room.</summary>
    const int Columns = 3;
    const float CardGap = 4;

    /// <summary>Higher than other cards: a chair needs the room above the price.</summary>
    internal const float CardHeight = 70;

    /// <summary>Height of what lies above and below the cards of a list: its frame and their shadows.</summary>
    const float EdgesHeight = 16;

    /// <summary>Width of the frame around a list.</summary>
    const float FrameWidth = 6;

    /// <summary>Number of visible rows of a collection; the rest scrolls.</summary>
    const int MostRows = 3;

    readonly Decorating work;
    readonly bool isBeside;
    readonly List<(Image Back, WaitingMark New)> parentTabs = [];
    readonly Grid tabs;
    readonly List<ButtonHouseItem> shownItems = [];
    readonly List<ButtonCollectionItem> shownCollections = [];
    readonly Widget items = new();
    readonly Widget subItems = new() { Clips = true };
    ButtonCollectionItem? currentButtonCollectionItem;

    /// <param name="isBeside">Whether the lists lie beside the room instead of below it.</param>
    public DecorationLists(Decorating work, bool isBeside, int first)
        : base(CardGap)
    {
        this.work = work;
        this.isBeside = isBeside;
        tabs = new Grid(isBeside ? 4 : Editor.itemLists.Count, gap: CardGap);
        foreach (var list in Editor.itemLists)
            tabs.Add(Tab((int)list.category));
        Add(tabs);
        if (isBeside)
        {
            Add(items.Growing());
            Add(subItems);
        }
        else
            Add(new Widget { items.Fill(), subItems.Fill() }.High(HeightOf(rows: 1)));
        ChangeTab(first);
    }

    public int currentTabIndex { get; private set; } = -1;

    /// <summary>Raised when another list is open.</summary>
    public event Action? Changed;

    static float HeightOf(int rows) => rows * (CardHeight + CardGap) + EdgesHeight;

    Vector2 ToRoom => isBeside ? Vector2.UnitX : Vector2.UnitY;

    static HouseEditorManager Editor => HouseEditorManager.Instance;

    public void RefreshInfo()
    {
        shownItems.ForEach(static button => button.RefreshInfo());
        shownCollections.ForEach(static button => button.RefreshInfo());
        ShowCollection();
    }

    // ---- Lists

    Pressable Tab(int tabId)
    {
        var back = new Image();
        var mark = new WaitingMark();
        parentTabs.Add((back, mark));
        return new ListTab(() => ChangeTab(tabId)) { back.Fill(), new Image($"house_icons/list-{tabId}"), mark }.High(
            isBeside ? 38 : 34
        );
    }

    /// <summary>The left and right keys go through all rows of tabs in reading order.</summary>
    sealed class ListTab(Action choose) : Pressable(choose)
    {
        protected override bool UseDirection(Vector2 way)
        {
            var tabs = Parent!.Children;
            var next = SiblingIndex + Math.Sign(way.X);
            if (way.X == 0 || next < 0 || next == tabs.Count)
                return false;
            Game.Canvas.Focus.Show((Widget)tabs[next]);
            return true;
        }
    }

    public void ChangeTab(int tabId)
    {
        if (tabId == currentTabIndex)
            return;
        currentTabIndex = tabId;
        CloseCollection();
        tabs.ChosenTab = (Widget)tabs.Children[tabId];
        foreach (var (number, (back, mark)) in parentTabs.Index())
        {
            back.Picture = Game.Pictures[number == tabId ? "panels/slot-chosen" : "panels/slot"];
            mark.IsActiveItself =
                number != tabId && Editor.newDecorationIds.Exists(news => (int)news.Category == number);
        }
        shownItems.Clear();
        shownCollections.Clear();
        Fill(items, Editor.itemLists[tabId].Shelf(IsOwn, DecorationLocks.IsUnlocked).Select(Card));
        ForgetNews();
        Changed?.Invoke();
    }

    static bool IsOwn(DecorationItem item) => Editor.CountOf(item) > 0;

    Widget Card(IReadOnlyList<DecorationItem> together)
    {
        if (!together[0].isCollection)
            return Button(together[0]);
        shownCollections.Add(
            new(together, work, OpenCollection, FirstColour, ToRoom) { IsNews = together.Any(IsNews) }
        );
        return shownCollections[^1];
    }

    ButtonHouseItem Button(DecorationItem item)
    {
        shownItems.Add(new(item, work, ToRoom) { IsNews = IsNews(item) });
        return shownItems[^1];
    }

    void Fill(Widget place, IEnumerable<Widget> cards)
    {
        place.DestroyChildren();
        Widget line = isBeside
            ? new Grid(Columns, gap: CardGap, padding: (0, 4))
            : new Row(gap: CardGap, padding: (4, 3));
        foreach (var card in cards)
            line.Add(card);
        place.Add(
            new Widget
            {
                new Image("panels/panel").Fill(new Insets(0, 0, 0, -1)),
                isBeside
                    ? new LongList(line, hasSheet: false).Fill(FrameWidth)
                    : new Scroll(line, isAcross: true).Fill(FrameWidth),
            }.Fill()
        );
    }

    // ---- A collection

    void OpenCollection(ButtonCollectionItem button)
    {
        var isOpen = currentButtonCollectionItem == button;
        CloseCollection();
        if (isOpen)
            return;
        currentButtonCollectionItem = button;
        button.IsChosen = true;
        work.Bench.LeaveLast();
        var isByKeys = Game.Canvas.Focus.Current == button;
        subItems.IsActiveItself = true;
        ShowCollection();
        var colours = button.Items.Select(Button).ToList();
        Fill(subItems, isBeside ? colours : [WayBack(), .. colours]);
        colours[0].Propose();
        // The list above has become shorter, so the card must be scrolled into view again. Keys lead back to this card.
        Game.Canvas.ArrangeNow();
        Canvas.BringIntoView(button);
        ((Widget)button.Parent!).ChosenTab = button;
        // For players with keys the frame moves on to the colours.
        if (isByKeys)
            Game.Canvas.Focus.Show(colours[0]);
        if (!button.IsNews)
            return;
        button.IsNews = false;
        Editor.RemoveNewDecorationId(button.Items[0]);
    }

    /// <summary>Leads from the colours back to the list whose place they have taken.</summary>
    SignButton WayBack() => new SignButton("back", LeaveCollection) { Height = CardHeight }.Named("Back");

    void LeaveCollection()
    {
        var left = currentButtonCollectionItem;
        var isByKeys = Game.Canvas.Focus.Current is not null;
        CloseCollection();
        if (isByKeys && left is not null)
            Game.Canvas.Focus.Show(left);
    }

    /// <summary>
    /// Returns the first colour of a collection when the player pulls its card. The collection opens, so that he sees
    /// the other colours.
    /// </summary>
    PullOut FirstColour(ButtonCollectionItem button)
    {
        if (currentButtonCollectionItem != button)
            OpenCollection(button);
        return shownItems.Find(colour => colour.decorationItem == button.Items[0])!.Pull;
    }

    /// <summary>
    /// Beside the room, hides the colours while the player holds a new piece, so that he sees more of the list. Below
    /// the room they cover the list, which stays there as long as he may still be pulling the piece out of it.
    /// </summary>
    void ShowCollection()
    {
        if (currentButtonCollectionItem is not { } open)
            return;
        var isHeld = work.Bench.NewItem is not null;
        items.IsActiveItself = isBeside || isHeld;
        if (isBeside)
            subItems.Height = isHeld ? 0 : HeightOf(Math.Min(MostRows, (open.Items.Count + Columns - 1) / Columns));
    }

    void CloseCollection()
    {
        subItems.IsActiveItself = false;
        items.IsActiveItself = true;
        if (currentButtonCollectionItem is not { } open)
            return;
        currentButtonCollectionItem = null;
        open.IsChosen = false;
        ((Widget)open.Parent!).ChosenTab = null;
        work.Hands.Chosen = null;
        shownItems.RemoveAll(button => open.Items.Contains(button.decorationItem));
    }

    // ---- Marks for new pieces

    static bool IsNews(DecorationItem item) =>
        Editor.newDecorationIds.Exists(news => (news.Category, news.Id) == (item.category, item.id));

    /// <summary>
    /// Forgets that the single pieces of this list are new, because the player sees them now. Their marks stay as long
    /// as the list is open.
    /// </summary>
    void ForgetNews()
    {
        foreach (var item in Editor.itemLists[currentTabIndex].itemList)
            if (!item.isCollection && IsNews(item))
                Editor.RemoveNewDecorationId(item);
    }
}
