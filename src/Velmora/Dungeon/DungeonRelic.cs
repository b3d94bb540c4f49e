using Velmora.House;

namespace Velmora.Dungeon;

/// <summary>
/// The relic of the week. The player gets it for five orbs, of which each run has one at the most. Then there are no
/// more until the next week.
/// </summary>
public sealed class DungeonRelic
{
    /// <summary>The number of orbs that bring the relic.</summary>
    public const int qtyCollectibleDungeonRelicMax = 5;

    /// <summary>The trophies' numbers, in the order of the weeks.</summary>
    static readonly int[] relicIds = [13, 14, 15, 16, 17];

    /// <summary>The chance of an orb in percent, for each barrel and each enemy.</summary>
    public float probabilityDropOrb = 0.5f;

    static SaveManager Save => SaveManager.Instance;

    public bool RelicAlreadyCollected => Save.QtyCollectibleDungeonRelic < 0;

    /// <summary>The number of orbs that the player has found this week. With the relic he has them all.</summary>
    public int Orbs => RelicAlreadyCollected ? qtyCollectibleDungeonRelicMax : Save.QtyCollectibleDungeonRelic;

    /// <summary>
    /// Whether the player has found all five orbs but hasn't got the relic yet. That lasts only in old saves, which
    /// gave the relic later: today the fifth orb brings it at once.
    /// </summary>
    public bool IsOwed => Save.QtyCollectibleDungeonRelic == qtyCollectibleDungeonRelicMax;

    public DecorationItem CurrentRelicDecoration =>
        HouseEditorManager.Instance.GetItemById(
            DecorationItem.Category.Trophy,
            relicIds[Save.CurrentDungeonRelicIndex]
        )!;

    /// <summary>The text key of the relic's name.</summary>
    public static string Name => $"RelicName{Save.CurrentDungeonRelicIndex}";

    /// <summary>Adds an orb. With the fifth one the player has the relic, even if the hero dies in this run.</summary>
    public void AddRelicCollectible()
    {
        using var together = Save.Together();
        Save.QtyCollectibleDungeonRelic++;
        if (IsOwed)
            ReceiveRelic();
    }

    public void ReceiveRelic()
    {
        using var together = Save.Together();
        Save.QtyCollectibleDungeonRelic = -1;
        HouseEditorManager.Instance.AddTrophy(CurrentRelicDecoration.id);
    }

    /// <summary>Begins a new week with another relic.</summary>
    public void ResetRelic()
    {
        using var together = Save.Together();
        if (IsOwed)
            ReceiveRelic();
        Save.QtyCollectibleDungeonRelic = 0;
        Save.CurrentDungeonRelicIndex = (Save.CurrentDungeonRelicIndex + 1) % relicIds.Length;
    }
}
