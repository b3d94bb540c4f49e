using Velmora.Prizes;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>A prize to wear or to ride.</summary>
[PrizeWord("shirt", Category.Shirt)]
[PrizeWord("pants", Category.Pants)]
[PrizeWord("shoes", Category.Shoes)]
[PrizeWord("accessory", Category.Accessory)]
[PrizeWord("mount", Category.Mount)]
public sealed record WearPrize(Category Category, int Id) : Prize
{
    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;

    /// <summary>The piece itself; null if this version doesn't know it.</summary>
    PlayerEquipment? Piece => Wardrobe.GetEquipmentById(Category, Id);

    public override Picture Picture => Game.Pictures[Piece!.iconSprite];
    public override IReadOnlyList<ColorSwapColors> Colors => Piece!.listColorSwap;
    public override string Amount => "";
    public override (string, string)? News => (Game.Texts["GotNewItem"], Game.Texts["AddedToBag"]);

    /// <summary>Whether the player needs no second piece. An accessory never counts as owned.</summary>
    public override bool IsOwned =>
        Category != Category.Accessory && Piece is { } piece && Wardrobe.IsEquipmentOwned(piece);

    public override string? Mistake => Piece is null ? $"no {Category} has the number {Id}" : null;

    public override void Own()
    {
        if (!IsOwned && Piece is { } piece)
            Wardrobe.Give(piece);
    }
}
