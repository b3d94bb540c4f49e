using Velmora.House;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>Shows what lies in the treasure room of a world: coins, gems and the boss's trophy.</summary>
sealed class TreasureAhead : Well
{
    const float LowHeight = 32;
    const float LowTrophy = 24;
    const float RoomyHeight = 42;
    const float RoomyTrophy = 40;

    readonly Label textRewardCoins;
    readonly Label textRewardGems;
    readonly Widget trophy;
    readonly Image imageRewardTrophy;

    public TreasureAhead()
        : base(gap: 6)
    {
        Add(new Label("TreasureAhead", Lettering.Note.FromStart()).Growing());
        Add(new Image("icons/coin"));
        Add(textRewardCoins = new Label(style: Lettering.Bold));
        Add(new Image("icons/gem"));
        Add(textRewardGems = new Label(style: Lettering.Bold));
        imageRewardTrophy = new Image().At(Anchor.Bottom);
        Add(trophy = new Widget("Trophy") { imageRewardTrophy }.Sized(34, LowTrophy));
        Height = LowHeight;
    }

    /// <summary>Fits the row into its screen. In small windows the trophy is higher than the row.</summary>
    public void Fit(bool isRoomy)
    {
        Height = isRoomy ? RoomyHeight : LowHeight;
        trophy.Height = isRoomy ? RoomyTrophy : LowTrophy;
    }

    public void Show(int world, bool isHard)
    {
        textRewardCoins.Number = TreasureChestOfTreasureRoom.QtyCoins(world, isHard);
        textRewardGems.Number = TreasureChestOfTreasureRoom.QtyGems(world, isHard);
        var trophies = isHard ? LocationManager.Instance.bossHardTrophyIds : LocationManager.Instance.bossTrophyIds;
        var item = HouseEditorManager.Instance.GetItemById(DecorationItem.Category.Trophy, trophies[world])!;
        imageRewardTrophy.Picture = Game.Pictures[item.iconSprite];
    }
}
