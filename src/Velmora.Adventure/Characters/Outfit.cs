/*
 * Holds the pieces that are worn now and passes each change on to the player's figure. PutOn and
 * TakeOff change the stored piece first and then call the matching method of Player. Null stands
 * for an empty place. HasMagnet and ExtraHearts are worked out from the accessories at each call,
 * so there is no total to keep up to date.
 */
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>What the hero wears. He is seen in it at once, and it changes what he can do.</summary>
sealed class Outfit
{
    /// <summary>
    /// Shields of 2 and 2 hearts give 3, not 4. The catalogue lists "hearts" first among the
    /// effects, so a piece with hearts has Health as its main type and is counted.
    /// </summary>
    const int MostExtraHearts = 3;

    public PlayerEquipment? Shirt { get; private set; }
    public PlayerEquipment? Pants { get; private set; }
    public PlayerEquipment? Shoes { get; private set; }
    public PlayerEquipment? Mount { get; private set; }
    public PlayerEquipment?[] Accessories { get; } = new PlayerEquipment?[WornPlace.AccessorySlots];

    /// <summary>
    /// Looked up at each use, so that changes reach the player whom GameManager holds at that
    /// moment.
    /// </summary>
    static Player Hero => GameManager.Instance.player;

    /// <summary>
    /// Each call fills a new array, so a loop over it may put pieces on or take them off.
    /// </summary>
    public IEnumerable<PlayerEquipment> Pieces =>
        ((PlayerEquipment?[])[Shirt, Pants, Shoes, Mount, .. Accessories]).OfType<PlayerEquipment>();

    /// <summary>
    /// The slot matters only for accessories and has to lie within the array.
    /// </summary>
    public PlayerEquipment? this[WornPlace place] =>
        place.Category switch
        {
            Category.Shirt => Shirt,
            Category.Pants => Pants,
            Category.Shoes => Shoes,
            Category.Mount => Mount,
            _ => Accessories[place.Slot],
        };

    /// <summary>
    /// The pattern fails on null, so empty slots need no check.
    /// </summary>
    public bool HasMagnet =>
        Array.Exists(
            Accessories,
            static accessory => accessory is { accessoryType: PlayerEquipment.AccessoryType.Magnet }
        );

    /// <summary>The number of hearts that the hero's shields give him.</summary>
    public int ExtraHearts =>
        Math.Min(
            Accessories
                .OfType<PlayerEquipment>()
                .Where(accessory => accessory.accessoryType == PlayerEquipment.AccessoryType.Health)
                .Sum(accessory => accessory.health),
            MostExtraHearts
        );

    /// <summary>Puts a piece on. The slot of an accessory must be empty.</summary>
    public void PutOn(PlayerEquipment piece, int accessorySlot)
    {
        switch (piece.category)
        {
            case Category.Shirt:
                Shirt = piece;
                Hero.SetShirt(piece);
                break;
            case Category.Pants:
                Pants = piece;
                Hero.SetPants(piece);
                break;
            case Category.Shoes:
                Shoes = piece;
                Hero.SetShoes(piece);
                break;
            case Category.Accessory:
                // Overwriting a worn accessory would skip RemoveAccessory for it, which is why the
                // slot must be empty.
                Accessories[accessorySlot] = piece;
                Hero.EquipAccessory(piece);
                // Has to follow the change of the slot, because the sword is chosen from
                // Accessories.
                Hero.SetSword(PlayerEquipment.Sword(Accessories));
                break;
            case Category.Mount:
                Mount = piece;
                Hero.EnterMount(piece);
                break;
        }
    }

    public void TakeOff(WornPlace place)
    {
        switch (place.Category)
        {
            case Category.Shirt:
                Shirt = null;
                Hero.RemoveShirt();
                break;
            case Category.Pants:
                Pants = null;
                Hero.RemovePants();
                break;
            case Category.Shoes:
                Shoes = null;
                Hero.RemoveShoes();
                break;
            // An empty slot matches no case, so nothing happens. The variable keeps the piece for
            // RemoveAccessory after its slot has been cleared.
            case Category.Accessory when Accessories[place.Slot] is { } accessory:
                Accessories[place.Slot] = null;
                Hero.RemoveAccessory(accessory);
                Hero.SetSword(PlayerEquipment.Sword(Accessories));
                break;
            case Category.Mount:
                Mount = null;
                Hero.LeaveMount();
                break;
        }
    }
}
