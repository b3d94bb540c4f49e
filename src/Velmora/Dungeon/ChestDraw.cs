using Velmora.Prizes;
using static Velmora.Dungeon.DungeonChestMaterial;

namespace Velmora.Dungeon;

/// <summary>Draws a chest of the dungeon and its reward.</summary>
/// <param name="chests">The chests that the player has unlocked, in their order.</param>
/// <param name="isOwned">Tells whether the player has the reward already.</param>
public sealed class ChestDraw(GameRandom chance, IReadOnlyList<DungeonContent> chests, Func<Reward, bool> isOwned)
{
    /// <summary>
    /// If there is no chest of the drawn type and material, another type is drawn so often before the material changes.
    /// </summary>
    const int MostRedraws = 10;

    /// <summary>
    /// Chances of the materials in percent, with a row for each of the run's four chests. In the third row silver gets
    /// only 20, because the row ends at 100.
    /// </summary>
    static readonly int[][] probablityChestMaterialEachChestRoom =
    [
        [90, 10, 0, 0],
        [75, 20, 5, 0],
        [5, 75, 24, 0],
        [0, 0, 90, 10],
    ];

    /// <summary>Chances of the types in percent, in their order.</summary>
    static readonly int[] probablityChestType = [35, 15, 35, 10, 5];

    /// <param name="number">The number of the chest in this run, from 0.</param>
    public (DungeonContent Chest, Reward Reward) Draw(int number)
    {
        while (true)
        {
            var chest = DrawChest(probablityChestMaterialEachChestRoom[number]);
            // Coins, gems and furniture can always be given again. A player who owns everything else in this chest gets
            // another one.
            if (Reward.Draw(chance, chest.Rewards, isOwned) is { } reward)
                return (chest, reward);
        }
    }

    /// <summary>
    /// Draws a chest that the player has unlocked. If none is of the drawn material, it becomes the next lower one.
    /// </summary>
    DungeonContent DrawChest(int[] materials)
    {
        var material = (DungeonChestMaterial)DrawIndex(materials);
        var type = DrawType();
        for (var redraws = 0; redraws < MostRedraws; redraws++)
        {
            if (Find(material, type) is { } chest)
                return chest;
            type = DrawType();
        }
        for (; material >= Bone; material--)
            if (Find(material, type) is { } chest)
                return chest;
        return chests.First(chest => chest.chestType == DungeonChestType.Coin);
    }

    DungeonContent? Find(DungeonChestMaterial material, DungeonChestType type) =>
        chests.FirstOrDefault(chest => (chest.chestMaterial, chest.chestType) == (material, type));

    DungeonChestType DrawType() => (DungeonChestType)DrawIndex(probablityChestType);

    int DrawIndex(int[] probabilities)
    {
        var drawn = chance.Between(1, 100);
        return Math.Max(0, Array.FindIndex(probabilities, probability => (drawn -= probability) <= 0));
    }
}
