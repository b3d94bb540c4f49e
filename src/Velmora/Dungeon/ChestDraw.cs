using Velmora.Prizes;
using static Velmora.Dungeon.DungeonChestMaterial;

namespace Velmora.Dungeon;

/// <summary>Draws what a chest of the dungeon is, and what it holds.</summary>
/// <param name="chests">Those that are open to the player, in their order.</param>
/// <param name="isOwned">He would get it for the second time.</param>
public sealed class ChestDraw(GameRandom chance, IReadOnlyList<DungeonContent> chests, Func<Reward, bool> isOwned)
{
    const int MostTypes = 10;

    /// <summary>In percent, by material; a row for each of the run's four chests.</summary>
    static readonly int[][] probablityChestMaterialEachChestRoom =
    [
        [90, 10, 0, 0],
        [75, 20, 5, 0],
        [5, 75, 24, 0],
        [0, 0, 90, 10],
    ];

    /// <summary>In percent, by what it holds.</summary>
    static readonly int[] probablityChestType = [35, 15, 35, 10, 5];

    /// <param name="number">Of the run's chest, from 0.</param>
    public (DungeonContent Chest, Reward Reward) Draw(int number)
    {
        while (true)
        {
            var chest = DrawChest(probablityChestMaterialEachChestRoom[number]);
            // Of wealth and furniture nobody has enough; who has all of the rest draws another chest.
            if (Reward.Draw(chance, chest.Rewards, isOwned) is { } reward)
                return (chest, reward);
        }
    }

    /// <summary>Of a better material than he knows it becomes the next lower one.</summary>
    DungeonContent DrawChest(int[] materials)
    {
        var (material, type) = ((DungeonChestMaterial)DrawIndex(materials), DrawType());
        for (var types = 0; ; )
        {
            foreach (var chest in chests)
                if ((chest.chestMaterial, chest.chestType) == (material, type))
                    return chest;
            if (types < MostTypes)
                (type, types) = (DrawType(), types + 1);
            else if (material > Bone)
                material--;
            else
                return chests.First(chest => chest.chestType == DungeonChestType.Coin);
        }
    }

    DungeonChestType DrawType() => (DungeonChestType)DrawIndex(probablityChestType);

    int DrawIndex(int[] probabilities)
    {
        var drawn = chance.Between(1, 100);
        return Math.Max(0, Array.FindIndex(probabilities, probability => (drawn -= probability) <= 0));
    }
}
