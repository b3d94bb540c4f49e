#if DEVELOPER
using Velmora.Characters;
using Velmora.Dungeon;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Start;

/// <summary>Lets developers try out clothes, heroes and chances without earning them.</summary>
static class HeroOption
{
    static readonly string[] wishes =
    [
        "hero",
        "orb",
        .. Enum.GetNames<Category>().Concat(Enum.GetNames<Player.Attribute>()).Select(name => name.ToLowerInvariant()),
    ];

    /// <summary>
    /// Gives the hero clothes, another look, or chances in percent: "shirt=3,accessory=4,hero=9,luck=100". Clothes and
    /// heroes are given by their numbers in the catalogues.
    /// </summary>
    /// <exception cref="FormatException">There is no such piece or chance. The message says which.</exception>
    public static void Dress(string wish)
    {
        foreach (var part in wish.Split(','))
        {
            var (name, value) = part.Split('=', 2) is [var left, var right] ? (left, right) : (part, "");
            if (!int.TryParse(value, out var number))
                throw new FormatException($"\"{part}\" lacks a number: write shirt=3 or critical=100.");
            Action wear =
                name == "hero" ? Become(Hero(number))
                : name == "orb" ? () => DungeonManager.Instance.Relic.probabilityDropOrb = number
                : Enum.TryParse<Category>(name, ignoreCase: true, out var category) ? Wear(category, number)
                : Enum.TryParse<Player.Attribute>(name, ignoreCase: true, out var attribute)
                    ? () => GameManager.Instance.player.SetChance(attribute, number)
                : throw new FormatException($"Nobody wears a {name}.{Likely.Name(name, wishes)}");
            // Loading the save dresses the hero, too, so this comes afterwards.
            DeveloperOptions.WhenPlaying(wear);
        }
    }

    static PlayerAvatar Hero(int number) =>
        PlayerAvatarManager.Instance.GetAvatarById(number) is var hero && hero.id == number
            ? hero
            : throw new FormatException($"There is no hero {number}.");

    static Action Become(PlayerAvatar hero) =>
        () =>
        {
            PlayerAvatarManager.Instance.AddAvatar(hero);
            PlayerAvatarManager.Instance.SetAvatar(hero);
        };

    static Action Wear(Category category, int number)
    {
        var wardrobe = PlayerEquipmentManager.Instance;
        var piece =
            wardrobe.GetEquipmentById(category, number)
            ?? throw new FormatException(
                $"content/catalogues has no {category.ToString().ToLowerInvariant()} {number}."
            );
        return () =>
        {
            if (!wardrobe.IsEquipmentOwned(piece))
                wardrobe.AddEquipmentToInventory(piece);
            var free = Array.IndexOf(wardrobe.equippedAccessories, null);
            wardrobe.EquipEquipment(piece, category == Category.Accessory ? Math.Max(0, free) : 0);
        };
    }
}
#endif
