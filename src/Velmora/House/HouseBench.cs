using Velmora.Arranging;

namespace Velmora.House;

/// <summary>
/// Changes a room as the player wants: pieces come, move, turn and go. Whatever is paid for is saved at once.
/// </summary>
public sealed class HouseBench(PlayerHouseRoom room, HouseCart cart) : IWorkbench, IDisposable
{
    const float SettleSeconds = 0.1f;

    /// <summary>
    /// How much a piece grows for a moment when it gets a new colour, so that the player notices which one.
    /// </summary>
    const float RecolouredScale = 1.2f;

    readonly CursorSelectedItem cursor = room.Object.AddChild("Cursor").Add<CursorSelectedItem>();

    /// <summary>Where a piece was before the player dragged or turned it.</summary>
    Footprint placeBefore;

    /// <summary>
    /// A piece that fits nowhere in its present rotation. It takes up no cell until it is turned again.
    /// </summary>
    DecorationItemPrefab? selectedItem;

    /// <summary>The new piece that the player has taken out of a list and still holds.</summary>
    public DecorationItemPrefab? NewItem { get; private set; }

    /// <summary>The piece that the player has just put down or touched, and whose colour he may still change.</summary>
    DecorationItemPrefab? lastTouched;

    public SceneObject Place => room.Object;

    public float PullDistance => 15;

    /// <summary>The cells that can be furnished, including the back wall.</summary>
    public (Vector2Int First, Vector2Int Size) Cells => (new(1, 0), new(room.Plan.Columns, room.Plan.Height - 1));

    /// <summary>
    /// Returns the piece that the player sees on a cell. Carpets lie below everything else, and tall pieces reach into
    /// the cell above them.
    /// </summary>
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

    /// <summary>The number of these pieces that are left in the list, without one that the player holds.</summary>
    public int LeftOf(DecorationItem item)
    {
        var owned = HouseEditorManager.Instance.CountOf(item);
        return NewItem?.decorationItem == item ? Math.Max(0, owned - 1) : owned;
    }

    /// <summary>Creates a new piece that the player takes out of the list.</summary>
    public DecorationItemPrefab Make(DecorationItem item)
    {
        TryResetSelectedItem();
        lastTouched = null;
        NewItem = DecorationItemPrefab.Make(room.tilemapObjectsAbove, item, item.defaultRotation);
        Show(NewItem);
        HouseEditorManager.Instance.TellChanged();
        return NewItem;
    }

    public void Lift(ICarried piece)
    {
        var held = (DecorationItemPrefab)piece;
        lastTouched = null;
        if (held == selectedItem)
            selectedItem = null;
        else
        {
            TryResetSelectedItem();
            placeBefore = room.TakeUp(held);
        }
        Show(held);
    }

    /// <summary>Shows the grid and the arrows for the piece that the player holds, or hides them.</summary>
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

    public void Drop(ICarried piece, Vector2Int cell)
    {
        var held = (DecorationItemPrefab)piece;
        Show(null);
        Put(held, cell);
        lastTouched = held;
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

    /// <summary>Takes back a piece that the player doesn't want after all.</summary>
    public void GiveBack(DecorationItemPrefab piece)
    {
        TryResetSelectedItem();
        Remove(piece);
    }

    // ---- Colours

    /// <summary>
    /// Replaces the last piece by the same one in another colour, which the player has chosen in the list.
    /// </summary>
    /// <returns>False if the last piece doesn't exist in this colour.</returns>
    public bool TryRecolour(DecorationItem colour)
    {
        if (
            lastTouched is not { Object.IsDestroyed: false, decorationItem: var item } old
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
        lastTouched = DecorationItemPrefab.Make(room.tilemapObjectsAbove, colour, rotation);
        lastTouched.InPlaceOf = own;
        room.AddItem(cell, lastTouched);
        cart.AddItemToHouse(lastTouched);
        lastTouched.Object.ScaleTo(RecolouredScale, SettleSeconds).Repeat(Loop.Yoyo, 2).InRealTime();
        room.Game.Mixer.Play("misc_house_placeItem");
        return true;
    }

    /// <summary>
    /// Forgets the last piece, because the player looks at another one, whose colours don't suit the last.
    /// </summary>
    public void LeaveLast() => lastTouched = null;

    // ---- Turning

    /// <summary>
    /// Turns a piece. Where it doesn't fit it gets red, until it is turned again or the player does something else.
    /// </summary>
    public void Tap(ICarried piece)
    {
        var tapped = (DecorationItemPrefab)piece;
        lastTouched = tapped;
        if (tapped != selectedItem)
        {
            TryResetSelectedItem();
            if (!tapped.decorationItem.canRotate)
                return;
            placeBefore = room.TakeUp(tapped);
        }
        var turned = tapped.Footprint.Turned;
        tapped.SetCurrentRotation(turned.Rotation);
        if (room.Fits(turned, placeBefore))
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

    /// <summary>Turns a piece that fits nowhere back, because the player does something else.</summary>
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
        piece.SetCurrentRotation(placeBefore.Rotation);
        Put(piece, placeBefore.Cell);
    }

    /// <summary>Lets a piece glide into its place.</summary>
    void Put(DecorationItemPrefab piece, Vector2Int cell)
    {
        var from = piece.Object.LocalPosition;
        piece.ChangeColor(true);
        room.AddItem(cell, piece);
        piece.Object.LocalPosition = from;
        piece.Object.MoveLocalTo(cell.Centre, SettleSeconds).InRealTime();
    }
}
