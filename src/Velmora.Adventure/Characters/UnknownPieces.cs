namespace Velmora.Characters;

/// <summary>
/// The pieces in a save that only a newer version of the game knows, by their numbers. The save keeps those that the
/// player owns for good, and those that the hero wears until something else takes their place.
/// </summary>
sealed class UnknownPieces
{
    readonly Dictionary<WornPlace, int> worn = [];
    readonly List<(int Category, int Id)> owned = [];

    public IReadOnlyList<(int Category, int Id)> Owned => owned;

    public int? WornAt(WornPlace place) => worn.TryGetValue(place, out var id) ? id : null;

    public void Own(int category, int id) => owned.Add((category, id));

    public void PutOn(WornPlace place, int id) => worn[place] = id;

    public void TakeOff(WornPlace place) => worn.Remove(place);

    public void Clear()
    {
        worn.Clear();
        owned.Clear();
    }

    /// <summary>Moves the accessories together, the first of them to this slot.</summary>
    public void CloseUp(int firstSlot)
    {
        var accessories = new List<int>();
        for (var slot = 0; slot < WornPlace.AccessorySlots; slot++)
            if (worn.Remove(new(PlayerEquipment.Category.Accessory, slot), out var id))
                accessories.Add(id);
        foreach (var (index, id) in accessories.Index())
            worn[new(PlayerEquipment.Category.Accessory, firstSlot + index)] = id;
    }
}
