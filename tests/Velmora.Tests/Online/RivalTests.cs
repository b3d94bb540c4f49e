using Velmora.Characters;
using Velmora.Online;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Tests.Online;

public sealed class RivalTests
{
    /// <summary>With a wrong hero or name, other players would see somebody else, or their lists would break.</summary>
    [Fact]
    public void Rivals_are_somebody_whom_the_game_can_show()
    {
        using var game = new TestGame("@.");
        Assert.Equal(Enumerable.Range(36, 76), Rival.All.Select(rival => rival.Number));
        Assert.Equal(76, Rival.All.Select(rival => rival.Name).Where(PlayerName.IsValid).Distinct().Count());
        Assert.All(Rival.All.CountBy(rival => rival.League), league => Assert.Equal(19, league.Value));
        Category[] places =
        [
            Category.Shirt,
            Category.Pants,
            Category.Shoes,
            Category.Accessory,
            Category.Accessory,
            Category.Accessory,
            Category.Mount,
        ];
        Assert.All(
            Rival.All,
            rival =>
            {
                Assert.Equal(rival.Hero, PlayerAvatarManager.Instance.GetAvatarById(rival.Hero).id);
                foreach (var (category, piece) in places.Zip(rival.Worn.Split('|'), (place, id) => (place, id)))
                    if (piece != "")
                        Assert.NotNull(PlayerEquipmentManager.Instance.GetEquipmentById(category, int.Parse(piece)));
            }
        );
    }
}
