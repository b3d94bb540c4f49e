using Velmora.Arranging;
using Velmora.TownLife;
using Velmora.UI;
using static Velmora.House.DecorationItem;
using LockInfo = Velmora.House.DecorationItem.LockInfo;

namespace Velmora.House;

/// <summary>
/// A piece in the list, with its price, the number that the player has, or what unlocks it. When the player pulls the
/// card into the room, the piece follows the pointer; floors and walls are chosen by a press.
/// </summary>
public sealed class ButtonHouseItem : Card
{
    readonly Decorating work;
    readonly WaitingMark contentNew = new WaitingMark().Hidden();

    /// <param name="toRoom">The direction in which the room lies.</param>
    public ButtonHouseItem(DecorationItem decorationItem, Decorating work, Vector2 toRoom)
        : base(decorationItem.iconSprite)
    {
        this.decorationItem = decorationItem;
        this.work = work;
        Pull = new(work.Hands, work.Frame, toRoom, Take, () => IconOf(decorationItem), isChosen => IsChosen = isChosen);
        Add(contentNew);
        Height = DecorationLists.CardHeight;
        ColorSwapTool.Instance.ChangeToTargetColors(Icon, decorationItem.ColorSwaps(Game.Pictures));
        Name = decorationItem.referemceName;
        RefreshInfo();
    }

    public DecorationItem decorationItem { get; }

    /// <summary>Brings the piece into the room.</summary>
    public PullOut Pull { get; }

    /// <summary>Whether the player hasn't looked at the piece yet.</summary>
    public bool IsNews
    {
        set => contentNew.IsActiveItself = value;
    }

    static HouseEditorManager Editor => HouseEditorManager.Instance;

    bool IsSurface => decorationItem.category is Category.Floor or Category.Wall;

    /// <summary>
    /// The number of these pieces that the player has, without those in the rooms. His own floor counts while he tries
    /// out another one there.
    /// </summary>
    int Owned
    {
        get
        {
            var left = work.Bench.LeftOf(decorationItem);
            return IsSurface && Surface.Own == decorationItem && !IsChosen ? left + 1 : left;
        }
    }

    RoomSurface Surface => work.Room.SurfaceOf(decorationItem);

    static Image IconOf(DecorationItem item)
    {
        var icon = new Image(item.iconSprite) { LetsTouchesPass = true };
        ColorSwapTool.Instance.ChangeToTargetColors(icon, item.ColorSwaps(Game.Current.Pictures));
        return icon;
    }

    public void RefreshInfo()
    {
        IsChosen = IsSurface ? Surface.Shown == decorationItem : work.Hands.Chosen == Pull;
        if (Owned is > 0 and var owned)
        {
            Current = State.Held;
            Price.Text = $"×{owned}";
        }
        else if (IsChosen && Surface.Own == decorationItem)
            Current = State.Owned;
        else if (!decorationItem.IsUnlocked() && work.Room.House.Has(decorationItem))
            Current = State.Owned;
        else if (!decorationItem.IsUnlocked())
        {
            Current = State.Locked;
            Price.Text = LockLabel;
        }
        else
        {
            Current = decorationItem.priceCurrency.CardState;
            Price.Number = decorationItem.Price;
        }
    }

    string LockLabel =>
        decorationItem.lockInfo == LockInfo.Stage
            ? $"{decorationItem.UnlockWorld + 1}-{decorationItem.minimumStage}"
            : "";

    // ---- Taking a piece out of the list

    protected override bool WantsDrag(Vector2 way) => Pull.Wants(way);

    protected override bool ComesOutOfLists => true;

    protected override void OnDragBegan(Finger finger)
    {
        if (IsSurface)
            Choose();
        else
            Pull.Begin(finger);
    }

    protected override void OnDragged(Finger finger) => Pull.Move(finger);

    protected override void OnDragEnded(Finger finger) => Pull.End();

    protected override void OnClicked()
    {
        base.OnClicked();
        if (IsSurface)
            Choose();
        else if (IsPurchasable())
        {
            var isRecoloured = !work.Hands.AreBusy && work.Bench.TryRecolour(decorationItem);
            // For a player with keys, another piece would follow the frame at once.
            if (!isRecoloured || !Game.Input.IsByKeys)
                Pull.Choose(this);
        }
    }

    protected override void OnDestroyed() => Pull.Forget();

    /// <summary>
    /// Suggests the first of several colours: the next cell gets it, unless the player chooses another colour.
    /// </summary>
    public void Propose()
    {
        if (!IsSurface && IsAvailable)
            work.Hands.Chosen = Pull;
    }

    void Choose()
    {
        if (!IsPurchasable())
            return;
        work.Bench.TryResetSelectedItem();
        work.Cart.ChangeDecoration(decorationItem);
    }

    DecorationItemPrefab? Take() => IsPurchasable() ? work.Bench.Make(decorationItem) : null;

    bool IsAvailable => decorationItem.IsUnlocked() || decorationItem.cantBuy && Editor.CountOf(decorationItem) > 0;

    /// <summary>Whether the player may have the piece. If not, he is told why.</summary>
    bool IsPurchasable()
    {
        if (IsAvailable)
            return true;
        var texts = Game.Texts;
        var world = decorationItem.UnlockWorld;
        switch (decorationItem.lockInfo)
        {
            case LockInfo.Stage:
                Tell("LockedByStage", decorationItem.minimumStage, texts[$"WorldName{world}"]);
                break;
            case LockInfo.World:
                Tell("LockedByWorld", texts[$"WorldName{world - 1}"]);
                break;
            case LockInfo.WorldHard:
                Tell("LockedByWorldHard", texts[$"WorldName{world - 1}"]);
                break;
            case LockInfo.TimeAttack:
                Tell("DecorationLockedTimeAttack");
                break;
            case LockInfo.DungeonHalloween when !IsHalloween:
                Tell("LockedHalloween");
                break;
            case LockInfo.Dungeon or LockInfo.DungeonHalloween:
                Tell("DecorationLockedDungeon");
                break;
            default:
                Tell("CantBuyThisDecoration");
                break;
        }
        return false;
    }

    static bool IsHalloween =>
        SpecialEventsManager.Instance.currentEvent.eventName == SpecialEventsManager.SpecialEventName.Halloween;

    void Tell([ContentName(ContentKind.Text)] string key, params object[] values) =>
        ScreenNotifications.Instance.ShowBalloonNotification(key, this, values);
}
