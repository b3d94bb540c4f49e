using Velmora.Online;

namespace Velmora.Core;

/// <summary>
/// A player's record on the server. As a text it has items joined by "@", in three forms: the server's own, the copy
/// that the game keeps, and the changes that a save sends.
/// </summary>
public sealed class UserData : IRow
{
    /// <summary>The sign for a text that was emptied, because an empty item means that nothing has changed.</summary>
    const string Emptied = " ";

    /// <summary>Items that only the server decides, so a save doesn't send them.</summary>
    static readonly int[] serversOwn =
    [
        RecordItem.Number,
        RecordItem.Name,
        RecordItem.Saved,
        RecordItem.Registered,
        RecordItem.League,
    ];

    public int userId;
    public string username = "";
    public int worldId;
    public int stageId;
    public int energy;
    public int workshopTickets;
    public int coins;
    public int gems;
    public string skippedStages = "";
    public int currentAvatar;
    public string inventoryAvatar = "";
    public string equipmentsEquipped = "";
    public string equipmentsInInventory = "";
    public string housePlacedItems = "";
    public string houseInventoryItems = "";
    public string serverTimeGotTimedReward = "";
    public string serverTimeGotDailyReward = "";
    public int currentDailyRewardDay;
    public string lastSaveDate = "";
    public string registerDate = "";
    public string stageIdsHard = "";
    public int dungeonTickets;
    public string serverTimeRefilledDungeon = "";
    public int accessorySlots;
    public string friendsIds = "";
    public string playerLevelAndXp = "";
    public int timeAttackLeague = 1;
    public int minigameTickets;
    public string serverTimeRefilledMinigameTicket = "";
    public string dungeonSave = "";

    public void Describe(Fields items)
    {
        items.Number("number", ref userId);
        items.Text("name", ref username);
        items.Number("world", ref worldId);
        items.Number("stage", ref stageId);
        items.Number("energy", ref energy);
        items.Number("workshop tickets", ref workshopTickets);
        items.Number("coins", ref coins);
        items.Number("gems", ref gems);
        items.Text("skipped stages", ref skippedStages);
        items.Number("hero", ref currentAvatar);
        items.Text("heroes", ref inventoryAvatar);
        items.Text("worn", ref equipmentsEquipped);
        items.Text("wardrobe", ref equipmentsInInventory);
        items.Text("house", ref housePlacedItems);
        items.Text("decorations", ref houseInventoryItems);
        items.Text("chest opened", ref serverTimeGotTimedReward);
        items.Text("gift taken", ref serverTimeGotDailyReward);
        items.Unused();
        items.Unused();
        items.Number("gift day", ref currentDailyRewardDay);
        items.Text("saved", ref lastSaveDate);

        items.RestMayBeMissing();
        items.Text("registered", ref registerDate);
        items.Unused("0");
        items.Unused("0");
        items.Text("hard stages", ref stageIdsHard);
        items.Number("dungeon tickets", ref dungeonTickets);
        items.Text("their refill", ref serverTimeRefilledDungeon);
        items.Number("accessory slots", ref accessorySlots);
        items.Unused("0");
        items.Unused("0");
        items.Text("friends", ref friendsIds);
        items.Text("level and experience", ref playerLevelAndXp);
        items.Number("league", ref timeAttackLeague);
        items.Number("duel tickets", ref minigameTickets);
        items.Text("their refill", ref serverTimeRefilledMinigameTicket);
        items.Text("dungeon", ref dungeonSave);
        items.Unused();
    }

    // ---- The server's form, and the copy that the game keeps

    /// <exception cref="FormatException">The text is no such record.</exception>
    /// <param name="fromServer">Whether the text has the server's form. Otherwise it is the game's own copy.</param>
    public static UserData ParseUserData(string userDataRaw, bool fromServer)
    {
        if (fromServer)
            return Fields.Read<UserData>(userDataRaw, '@');
        var items = userDataRaw.Split('@').ToList();
        if (items.Count > RecordItem.Registered)
            items.Insert(RecordItem.Registered, "");
        if (items.Count > RecordItem.League)
            items.Insert(RecordItem.League, "1");
        return FromItems(items);
    }

    /// <summary>
    /// Reads a record that is to replace everything the player has. Of a broken record nothing is taken, not even the
    /// readable parts.
    /// </summary>
    /// <exception cref="FormatException">Something in the record makes no sense.</exception>
    public static UserData ParseWhole(string userDataRaw)
    {
        var record = ParseUserData(userDataRaw, fromServer: true);
        var dungeon = record.dungeonSave == "" ? [] : record.dungeonSave.Split(';');
        if (record.userId < 1 || dungeon.Length is not (0 or SavedValues.DungeonParts))
            throw Formats.Strange("whole record");
        string[] numbers =
        [
            record.skippedStages,
            record.inventoryAvatar,
            record.equipmentsEquipped,
            record.equipmentsInInventory,
            record.houseInventoryItems,
            record.stageIdsHard,
            record.playerLevelAndXp,
            .. dungeon.Take(SavedValues.DungeonNumbers),
        ];
        foreach (var number in numbers.SelectMany(list => list.Split(',', '/', '|')).Where(text => text != ""))
            Formats.Number.Read(number);
        string[] moments =
        [
            record.serverTimeGotTimedReward,
            record.serverTimeGotDailyReward,
            record.serverTimeRefilledDungeon,
            record.serverTimeRefilledMinigameTicket,
            .. dungeon.Skip(SavedValues.DungeonNumbers),
        ];
        foreach (var moment in moments.Where(text => text != ""))
            Formats.Moment.Read(moment);
        Formats.Moment.Read(record.lastSaveDate);
        Formats.Moment.Read(record.registerDate);
        return record;
    }

    public string ToServerForm() => Fields.Write(this, '@');

    public string ToLocalForm() =>
        string.Join('@', Items().Where((_, item) => item is not (RecordItem.Registered or RecordItem.League)));

    /// <summary>The items of the server's form.</summary>
    public string[] Items() => ToServerForm().Split('@');

    public static UserData FromItems(IEnumerable<string> items) =>
        ParseUserData(Formats.Join(items, '@'), fromServer: true);

    // ---- What has changed

    /// <summary>
    /// Returns what a save sends: the local value of each item that differs from the server's, and nothing for the
    /// others.
    /// </summary>
    public static string GetStringModifiedUserData(UserData serverUserData, UserData localUserData)
    {
        var known = serverUserData.Items();
        var changes = localUserData
            .Items()
            .Select(
                (value, item) =>
                    value == known[item] ? ""
                    : value == "" ? Emptied
                    : value
            );
        return string.Join('@', changes.Where((_, item) => !serversOwn.Contains(item)));
    }

    /// <summary>Returns the server's record as it is once the server has accepted the local changes.</summary>
    public static UserData GetModifiedUserData(UserData serverUserData, UserData localUserData) =>
        FromItems(Merge(serverUserData.Items(), GetStringModifiedUserData(serverUserData, localUserData)));

    /// <summary>The text of a save that changes nothing.</summary>
    public static string NoChanges { get; } = new('@', RecordItem.Count - serversOwn.Length - 1);

    /// <summary>Whether a save is needed.</summary>
    public static bool LocalDataChanged(UserData serverUserData, UserData localUserData) =>
        serverUserData.lastSaveDate != localUserData.lastSaveDate
        || GetStringModifiedUserData(serverUserData, localUserData).AsSpan().ContainsAnyExcept('@');

    /// <summary>Returns a record's items, with the changes that a save has sent.</summary>
    /// <exception cref="FormatException">The changes can't be read.</exception>
    public static string[] Merge(string[] items, string changes)
    {
        var sent = changes.Split('@');
        if (sent.Length != RecordItem.Count - serversOwn.Length)
            throw new FormatException($"Changes have {sent.Length} items.");
        var merged = (string[])items.Clone();
        var next = 0;
        for (var item = 0; item < RecordItem.Count; item++)
        {
            if (serversOwn.Contains(item) || sent[next++] is not { Length: > 0 } value)
                continue;
            merged[item] = value == Emptied ? "" : value;
        }
        // Without this check, a number that isn't one would make the whole record unreadable.
        FromItems(merged);
        return merged;
    }
}
