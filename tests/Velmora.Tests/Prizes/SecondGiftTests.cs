using Velmora.Characters;
using Velmora.House;
using Velmora.Prizes;
using Velmora.Tests.World;

namespace Velmora.Tests.Prizes;

public sealed class SecondGiftTests
{
    /// <summary>
    /// A table may draw the same prize twice, and two computers may pay it twice. Money, energy and furniture add up; a
    /// piece of clothing, a mount, a trophy and a hero stay single.
    /// </summary>
    [Theory]
    [InlineData("coins", "20", 40)]
    [InlineData("gems", "3", 6)]
    [InlineData("energy", "2", 4)]
    [InlineData("shirt", "41", 1)]
    [InlineData("pants", "3", 1)]
    [InlineData("shoes", "3", 1)]
    [InlineData("mount", "2", 1)]
    [InlineData("decoration", "Trophy:1", 1)]
    [InlineData("decoration", "Seat:41", 2)]
    [InlineData("hero", "3", 1)]
    public void The_same_gift_twice_adds_up_or_stays_single(string word, string text, int count)
    {
        using var game = new TestCampaign();
        var before = Count();
        for (var time = 0; time < 2; time++)
            if (word == "hero")
                PlayerAvatarManager.Instance.AddAvatar(int.Parse(text));
            else
                new Reward(Prize.Named(word, text)).Own();
        Assert.Equal(count, Count() - before);

        int Count()
        {
            var (save, wardrobe) = (game.Save, PlayerEquipmentManager.Instance);
            return word switch
            {
                "coins" => save.Wallet.Coins.Total,
                "gems" => save.Wallet.Gems.Total,
                "energy" => save.Energy,
                "hero" => PlayerAvatarManager.Instance.inventoryPlayerAvatar.Count,
                "decoration" when Prize.Named(word, text) is DecorationPrize piece => HouseEditorManager
                    .Instance.GetInventoryItemById(piece.Category, piece.Id)
                    ?.qty
                    ?? 0,
                _ => wardrobe.inventoryPlayerEquipments.Count,
            };
        }
    }
}
