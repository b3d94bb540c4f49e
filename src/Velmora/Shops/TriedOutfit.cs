using Velmora.Characters;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Shops;

/// <summary>
/// The clothes that the preview in the clothes shop wears, a piece for each category. One piece more can be shown for a
/// glance: when the player goes on, the preview wears again what it wore before.
/// </summary>
sealed class TriedOutfit(int categories)
{
    readonly PlayerEquipment?[] pieces = new PlayerEquipment?[categories];

    /// <summary>The piece that a glance has replaced, with its category; null while there is no glance.</summary>
    (Category Category, PlayerEquipment? Piece)? wornBefore;

    /// <summary>The worn pieces in the order of their categories, with null for those that are bare.</summary>
    public IReadOnlyList<PlayerEquipment?> Pieces => pieces;

    /// <summary>The piece that is worn only for a glance; null if there is none.</summary>
    public PlayerEquipment? Glanced => wornBefore is { } worn ? this[worn.Category] : null;

    public PlayerEquipment? this[Category category]
    {
        get => pieces[(int)category];
        set => pieces[(int)category] = value;
    }

    /// <summary>Shows a piece for a glance, instead of the last one. Null ends the glance.</summary>
    /// <returns>Whether the preview has to change.</returns>
    public bool TryGlance(PlayerEquipment? piece)
    {
        if (piece is null && wornBefore is null)
            return false;
        if (wornBefore is { } worn)
            this[worn.Category] = worn.Piece;
        wornBefore = piece is null ? null : (piece.category, this[piece.category]);
        if (piece is not null)
            this[piece.category] = piece;
        return true;
    }

    /// <summary>Ends the glance, but keeps the piece on.</summary>
    public void Keep() => wornBefore = null;
}
