using Velmora.Characters;
using Velmora.Engine;
using Velmora.Engine.Sprites;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Tests.Characters;

/// <summary>
/// Puts on each piece of the catalogues and becomes each hero. What it costs, what it says about itself, how it looks
/// and what it does for the hero must stay as it is stored in the folder Diaries.
/// </summary>
public sealed class WardrobeDiaryTests : IDisposable
{
    readonly TestGame game = new(
        """
        ###
        #@#
        ###
        """
    );

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_piece_is_as_its_diary_says()
    {
        var lines = Wardrobe.equipmentLists.SelectMany(static list => list).Select(Tell);
        StoredDiary.ShouldBe("wardrobe", string.Concat(lines));
    }

    [Fact]
    public void Each_hero_is_as_the_diary_says()
    {
        var heroes = PlayerAvatarManager.Instance;
        var lines = heroes.playerAvatarList.Select(hero =>
        {
            heroes.SetAvatar(hero);
            return $"{hero.id}: {hero.Price} {hero.priceCurrency}, place {hero.OrderValue}, looks {Look()}\n";
        });
        StoredDiary.ShouldBe("heroes", string.Concat(lines));
    }

    string Tell(PlayerEquipment piece)
    {
        var says =
            piece.category == Category.Accessory
                ? $", \"{piece.Description("")}\", \"{piece.ShortDescription("")}\"".ReplaceLineEndings(" ")
                : "";
        var isLocked = piece.lockedByStage ? $", from {piece.LockBadge}" : "";
        var costs = piece.cantBuy ? "not for sale" : $"{piece.Price} {piece.priceCurrency}, place {piece.OrderValue}";
        var bare = Worn();
        Wardrobe.EquipEquipment(piece);
        var (hero, chances) = (game.Hero, Enum.GetValues<Player.Attribute>());
        var does = string.Join(' ', chances.Select(chance => $"{hero.ChanceOf(chance)}"));
        var looks = Look();
        var worn = $"{Wardrobe.GetTotalAccessoriesHP()} hearts, {does} %, magnet {Wardrobe.HaveMagnetEquipped()}";
        Wardrobe.DesequipEquipment(piece.category);
        // He needs a moment to get down from an animal.
        game.WaitUntil(() => Worn() == bare, atMost: 2, what: $"{piece.referemceName} is taken off");
        return $"{piece.category} {piece.id}: {costs}{isLocked}{says}, {worn}, speed {piece.speed}, looks {looks}\n";
    }

    /// <summary>What can be seen on the hero, whichever way he moves at the moment.</summary>
    string Worn() =>
        string.Join(
            ' ',
            game.Hero.Object.FindAllBelow<Sprite>()
                .Where(static one => one is { Object.IsActive: true, Enabled: true, Alpha: > 0, Picture: not null })
                .Select(static one => $"{one.Object.Name}:{one.Picture!.Name.Split('/')[0]}:{one.Palette}")
        );

    string Look()
    {
        var looks = new Looks();
        game.Wait(0.1);
        looks.LookAtWorld(Game.Current);
        return looks.Sum;
    }
}
