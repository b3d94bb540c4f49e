namespace Velmora.Dungeon;

/// <summary>How much of the dungeon is open to the player. Rooms that he clears open one thing after another.</summary>
public sealed class DungeonProgress
{
    static readonly int qtyInitialUnlockedContent = DungeonContent.All.Count(content => content.roomsToUnlock == 0);

    static SaveManager Save => SaveManager.Instance;

    /// <summary>Always the first ones of the list.</summary>
    public int Unlocked => qtyInitialUnlockedContent + Save.QtyUnlockedDungeonContent;

    /// <summary>Since the last thing was opened.</summary>
    public int qtyRoomsCleared => Save.QtyDungeonRoomsCleared;

    public bool UnlockedAllContent => Unlocked >= DungeonContent.All.Count;

    /// <summary>None when he has all.</summary>
    public DungeonContent? NextContent => DungeonContent.All.ElementAtOrDefault(Unlocked);

    public int RemainingRoomsNextContent => Math.Max(0, (NextContent?.roomsToUnlock ?? 0) - qtyRoomsCleared);

    /// <summary>He has opened nothing yet.</summary>
    public bool IsNew => Save.QtyUnlockedDungeonContent == 0;

    public bool IsContentUnlocked(int index) => index < Unlocked;

    public bool IsTilesetUnlocked(int depth) =>
        DungeonContent.All.Take(Unlocked).Any(content => !content.IsChest && content.contentLevel == depth);

    public IReadOnlyList<DungeonContent> GetUnlockedChests() =>
        [.. DungeonContent.All.Take(Unlocked).Where(content => content.IsChest)];

    /// <summary>He has cleared them.</summary>
    /// <returns>What they have opened, in order.</returns>
    public IReadOnlyList<DungeonContent> Add(int rooms)
    {
        var opened = new List<DungeonContent>();
        if (UnlockedAllContent)
            return opened;
        using var together = Save.Together();
        var left = qtyRoomsCleared + rooms;
        while (NextContent is { } next && left >= next.roomsToUnlock)
        {
            left -= next.roomsToUnlock;
            Save.QtyUnlockedDungeonContent++;
            opened.Add(next);
        }
        Save.QtyDungeonRoomsCleared = left;
        if (opened.Count > 0)
            Services.AnalyticsManager.SetUserProperty("dungeon_content", $"{Save.QtyUnlockedDungeonContent}");
        return opened;
    }
}
