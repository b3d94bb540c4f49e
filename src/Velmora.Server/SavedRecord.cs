using Velmora.House;

namespace Velmora.Server;

/// <summary>A player's record as a save leaves it, together with what other players see of it.</summary>
/// <param name="Items">The items of the record. The server's own ones stay as they are.</param>
/// <param name="House">The house as visitors see it; "" if nobody can live there.</param>
/// <param name="Seen">The rest of what other players see.</param>
readonly record struct SavedRecord(string[] Items, string House, string Seen)
{
    /// <summary>
    /// The most characters of a record. A player of many years who owns everything has a third of that.
    /// </summary>
    const int MostCharacters = 64 * 1024;

    public static SavedRecord Empty { get; } = new SavedRecord(new UserData().Items(), "", "").With(UserData.NoChanges);

    /// <exception cref="RefusedException">The record is longer than anything that a player can own.</exception>
    public SavedRecord With(string changes)
    {
        var items = UserData.Merge(Items, changes);
        if (items.Sum(item => item.Length) > MostCharacters)
            throw new RefusedException(Refusal.SaveTooLong, "too long a record");
        var house = items[RecordItem.House];
        // House and portrait are only checked again if they have changed, because visitors ask for a hundred of
        // them at once.
        return new(
            items,
            house == House || HouseLayout.IsWhole(house) ? house : "",
            Seen != "" && Portrait.IsSame(Items, items)
                ? Seen
                : Portrait.Of(UserData.FromItems(items), items[RecordItem.Worn])
        );
    }

    public string Text => string.Join('@', Items);
    public string Worn => Items[RecordItem.Worn];
}
