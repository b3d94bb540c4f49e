using Velmora.House;

namespace Velmora.Dungeon;

/// <summary>
/// The relic of the week. Five orbs wake it, and a run hides one at the most. Whoever has it finds no more until the next
/// week begins.
/// </summary>
public sealed class DungeonRelic
{
    public const int qtyCollectibleDungeonRelicMax = 5;

    /// <summary>By trophies' numbers, in the order of the weeks.</summary>
    static readonly int[] relicIds = [13, 14, 15, 16, 17];

    /// <summary>In percent, for each barrel and each creature.</summary>
    public float probabilityDropOrb = 0.5f;

    static SaveManager Save => SaveManager.Instance;

    public bool RelicAlreadyCollected => Save.QtyCollectibleDungeonRelic < 0;

    /// <summary>Of this week's. Who has the relic has them all.</summary>
    public int Orbs => RelicAlreadyCollected ? qtyCollectibleDungeonRelicMax : Save.QtyCollectibleDungeonRelic;

    /// <summary>He has found all five, but hasn't got it.</summary>
    public bool IsOwed => Save.QtyCollectibleDungeonRelic == qtyCollectibleDungeonRelicMax;

    public DecorationItem CurrentRelicDecoration =>
        HouseEditorManager.Instance.GetItemById(
            DecorationItem.Category.Trophy,
            relicIds[Save.CurrentDungeonRelicIndex]
        )!;

    /// <summary>The key of its name.</summary>
    public static string Name => $"RelicName{Save.CurrentDungeonRelicIndex}";

    /// <summary>The fifth orb's relic is his at once, whatever happens to his run.</summary>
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

    /// <summary>A new week begins.</summary>
    public void ResetRelic()
    {
        using var together = Save.Together();
        if (IsOwed)
            ReceiveRelic();
        Save.QtyCollectibleDungeonRelic = 0;
        Save.CurrentDungeonRelicIndex = (Save.CurrentDungeonRelicIndex + 1) % relicIds.Length;
    }
}
