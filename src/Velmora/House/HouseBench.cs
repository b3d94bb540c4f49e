using Velmora.Arranging;

namespace Velmora.House;

/// <summary>
/// What hands do to a room: pieces come, move, turn and go. All that is paid is kept at once.
/// </summary>
public sealed class HouseBench(PlayerHouseRoom room, HouseCart cart) : IWorkbench, IDisposable
{
    const float SettleSeconds = 0.1f;

    /// <summary>For a moment, so that he sees which one has got its new colour.</summary>
    const float Swollen = 1.2f;

    readonly CursorSelectedItem cursor = room.Object.AddChild("Cursor").Add<CursorSelectedItem>();

    /// <summary>Where a piece was before a hand or a tap took it from there.</summary>
    Footprint before;

    /// <summary>So turned it fits nowhere: it stands on no cell until it is turned on.</summary>
    DecorationItemPrefab? selectedItem;

    /// <summary>Out of a list, and still in the hand.</summary>
    public DecorationItemPrefab? NewItem { get; private set; }

    /// <summary>He has just put it down, or touched it, and may still choose its colour.</summary>
    DecorationItemPrefab? last;

    public SceneObject Place => room.Object;

    public float PullDistance => 15;

    /// <summary>The back wall, too.</summary>
    public (Vector2Int First, Vector2Int Size) Cells => (new(1, 0), new(room.Plan.Columns, room.Plan.Height - 1));

    /// <summary>What somebody sees there: carpets lie below all else, and tall things reach into the cell above.</summary>
    public ICarried? PieceAt(Vector2Int cell)
    {
        if (selectedItem?.Footprint.Covers(cell) == true)
            return selectedItem;
        DecorationItemPrefab? found = null;
        foreach (var piece in room.addedItems)
            if (piece.Footprint.Covers(cell) && (found is null || !piece.IsCarpet))
                found = piece;
        return found is { IsCarpet: false }
            ? found
            : room.addedItems.Find(piece => piece.IsTall && piece.Footprint.Covers(cell + Direction.Down)) ?? found;
    }

    /// <summary>A new one out of the list.</summary>
    public DecorationItemPrefab Make(DecorationItem item)
    {
        TryResetSelectedItem();
        last = null;
        NewItem = DecorationItemPrefab.Make(room.tilemapObjectsAbove, item, item.defaultRotation);
        Show(NewItem);
        HouseEditorManager.Instance.TellChanged();
        return NewItem;
    }

    public void Lift(ICarried piece)
    {
        var held = (DecorationItemPrefab)piece;
        last = null;
        if (held == selectedItem)
            selectedItem = null;
        else
        {
            TryResetSelectedItem();
            before = room.TakeUp(held);
        }
        Show(held);
    }

    /// <summary>Something is in the hand, or nothing any more.</summary>
    void Show(DecorationItemPrefab? held)
    {
        room.Picture.ShowGrid(held?.decorationItem.type);
        if (held is null)
            cursor.Disable();
        else
            cursor.Set(held);
    }

    public bool CanDropObject(ICarried piece, Vector2Int cell)
    {
        var held = (DecorationItemPrefab)piece;
        return room.Fits(new(held.decorationItem, cell, held.currentRotation));
    }

    public bool IsTaken(ICarried piece, Vector2Int cell)
    {
        var small = ((DecorationItemPrefab)piece).decorationItem with { size = new(1, 1) };
        return !room.Fits(new(small, cell, small.defaultRotation));
    }

    public void Drop(ICarried piece, Vector2Int cell)
    {
        var held = (DecorationItemPrefab)piece;
        Show(null);
        Put(held, cell);
        last = held;
        room.Game.Mixer.Play("misc_house_placeItem");
        if (held == NewItem)
        {
            NewItem = null;
            cart.AddItemToHouse(held);
        }
        else
            HouseEditorManager.Instance.SaveEdit();
    }

    public void Return(ICarried piece, bool isRefused)
    {
        var held = (DecorationItemPrefab)piece;
        Show(null);
        if (isRefused)
            room.Game.Mixer.Play("misc_house_placeItemInvalidPosition");
        if (held == NewItem)
            Forget(held);
        else
            PutBack(held);
    }

    public void Remove(ICarried piece)
    {
        var held = (DecorationItemPrefab)piece;
        Show(null);
        room.Game.Mixer.Play("misc_house_removeItem");
        room.RemoveItem(held);
        if (held != NewItem)
            cart.RemoveItemFromHouse(held);
        Forget(held);
    }

    void Forget(DecorationItemPrefab piece)
    {
        NewItem = null;
        piece.Object.Destroy();
        HouseEditorManager.Instance.TellChanged();
    }

    /// <summary>He doesn't want it after all.</summary>
    public void GiveBack(DecorationItemPrefab piece)
    {
        TryResetSelectedItem();
        Remove(piece);
    }

    // ---- Colours

    /// <summary>He presses another colour in the list: the last piece changes places with one like that.</summary>
    /// <returns>False when it isn't a colour for it.</returns>
    public bool TryRecolour(DecorationItem colour)
    {
        if (
            last is not { Object.IsDestroyed: false, decorationItem: var item } old
            || item.art != colour.art
            || item == colour
        )
            return false;
        TryResetSelectedItem();
        var (_, cell, rotation) = old.Footprint;
        var own = old.IsUnpaid ? old.InPlaceOf : item;
        room.RemoveItem(old);
        cart.RemoveItemFromHouse(old);
        old.Object.Destroy();
        last = DecorationItemPrefab.Make(room.tilemapObjectsAbove, colour, rotation);
        last.InPlaceOf = own;
        room.AddItem(cell, last);
        cart.AddItemToHouse(last);
        last.Object.ScaleTo(Swollen, SettleSeconds).Repeat(Loop.Yoyo, 2).InRealTime();
        room.Game.Mixer.Play("misc_house_placeItem");
        return true;
    }

    /// <summary>He looks for another piece: its colours aren't for the last one.</summary>
    public void LeaveLast() => last = null;

    // ---- Turning

    /// <summary>Turns it. Where it doesn't fit it is red, until it is turned on, or something else is done.</summary>
    public void Tap(ICarried piece)
    {
        var tapped = (DecorationItemPrefab)piece;
        last = tapped;
        if (tapped != selectedItem)
        {
            TryResetSelectedItem();
            if (!tapped.decorationItem.canRotate)
                return;
            before = room.TakeUp(tapped);
        }
        var turned = tapped.Footprint.Turned;
        tapped.SetCurrentRotation(turned.Rotation);
        if (room.Fits(turned, before))
        {
            selectedItem = null;
            Put(tapped, turned.Cell);
            HouseEditorManager.Instance.SaveEdit();
            return;
        }
        selectedItem = tapped;
        tapped.Set(turned.Cell, room.Plan);
        tapped.ChangeColor(false);
    }

    public bool HearsTaps(ICarried piece) => ((DecorationItemPrefab)piece).decorationItem.canRotate;

    public void TapBeside() => TryResetSelectedItem();

    /// <summary>Whatever else he does: a piece that fits nowhere turns back.</summary>
    public void TryResetSelectedItem()
    {
        if (selectedItem is not { } piece)
            return;
        selectedItem = null;
        PutBack(piece);
    }

    public void Dispose()
    {
        TryResetSelectedItem();
        cursor.Object.Destroy();
    }

    void PutBack(DecorationItemPrefab piece)
    {
        piece.SetCurrentRotation(before.Rotation);
        Put(piece, before.Cell);
    }

    /// <summary>It glides into its place.</summary>
    void Put(DecorationItemPrefab piece, Vector2Int cell)
    {
        var from = piece.Object.LocalPosition;
        piece.ChangeColor(true);
        room.AddItem(cell, piece);
        piece.Object.LocalPosition = from;
        piece.Object.MoveLocalTo(cell.Centre, SettleSeconds).InRealTime();
    }
}
