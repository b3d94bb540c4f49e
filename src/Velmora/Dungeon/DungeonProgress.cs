namespace Velmora.Dungeon;

/// <summary>How much of the dungeon the player has unlocked. Cleared rooms unlock one entry after another.</summary>
public sealed class DungeonProgress
{
    static readonly int qtyInitialUnlockedContent = DungeonContent.All.Count(content => content.roomsToUnlock == 0);

    static SaveManager Save => SaveManager.Instance;

    /// <summary>The number of unlocked entries. They are always the first ones of the list.</summary>
    public int Unlocked => qtyInitialUnlockedContent + Save.QtyUnlockedDungeonContent;

    /// <summary>Rooms cleared since the last entry was unlocked.</summary>
    public int qtyRoomsCleared => Save.QtyDungeonRoomsCleared;

    public bool UnlockedAllContent => Unlocked >= DungeonContent.All.Count;

    /// <summary>The entry that is unlocked next; null when the player has all.</summary>
    public DungeonContent? NextContent => DungeonContent.All.ElementAtOrDefault(Unlocked);

    public int RemainingRoomsNextContent => Math.Max(0, (NextContent?.roomsToUnlock ?? 0) - qtyRoomsCleared);

    public bool IsContentUnlocked(int index) => index < Unlocked;

    public bool IsTilesetUnlocked(int depth) =>
        DungeonContent.All.Take(Unlocked).Any(content => !content.IsChest && content.contentLevel == depth);

    public IReadOnlyList<DungeonContent> GetUnlockedChests() =>
        [.. DungeonContent.All.Take(Unlocked).Where(content => content.IsChest)];

    /// <summary>Counts cleared rooms, and unlocks what they are enough for.</summary>
    public void Add(int rooms)
    {
        if (UnlockedAllContent)
            return;
        using var together = Save.Together();
        var left = qtyRoomsCleared + rooms;
        var before = Save.QtyUnlockedDungeonContent;
        while (NextContent is { } next && left >= next.roomsToUnlock)
        {
            left -= next.roomsToUnlock;
            Save.QtyUnlockedDungeonContent++;
            Save.UnseenDungeonContent++;
        }
        if (Save.QtyUnlockedDungeonContent > before)
            Journal.AnalyticsManager.SetUserProperty("dungeon_content", $"{Save.QtyUnlockedDungeonContent}");
        Save.QtyDungeonRoomsCleared = left;
    }

    /// <summary>
    /// Returns the next unlocked entry that the player hasn't seen yet, and marks it as seen; null if there is none.
    /// </summary>
    public DungeonContent? LookAtNext()
    {
        if (Save.UnseenDungeonContent <= 0)
            return null;
        var next = DungeonContent.All[Unlocked - Save.UnseenDungeonContent];
        Save.UnseenDungeonContent--;
        return next;
    }
}
