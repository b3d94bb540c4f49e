using System.Data.Common;

namespace Velmora.Server;

/// <summary>What other players see of a player.</summary>
static class Portrait
{
    static readonly Format<PublicRecord> format = Formats.Row<PublicRecord>('@');

    /// <summary>The category of each piece of clothing, in the order in which they are worn.</summary>
    static readonly int[] wornCategories = [0, 1, 2, 3, 3, 3, 4];

    /// <summary>The items of a record that others can see.</summary>
    static readonly int[] visibleItems =
    [
        RecordItem.World,
        RecordItem.Stage,
        RecordItem.Hero,
        RecordItem.Heroes,
        RecordItem.Worn,
        RecordItem.Wardrobe,
        RecordItem.HardStages,
        RecordItem.LevelAndXp,
    ];

    /// <summary>The highest number of a stage that others see. Only a cheat can have a higher one.</summary>
    const int HighestStage = 999;

    public static PublicRecord? Of(Visit visit, int number) =>
        visit.Sql.First($"SELECT * FROM portraits WHERE number = {number}", Read);

    /// <summary>Returns the first player from this number on.</summary>
    public static PublicRecord? Following(Visit visit, int number, int except) =>
        visit.Sql.First(
            $"SELECT * FROM portraits WHERE number >= {number} AND number <> {except} ORDER BY number LIMIT 1",
            Read
        );

    static PublicRecord Read(DbDataReader row)
    {
        var seen = row.Text("record") is { Length: > 0 } record
            ? Create(UserData.FromItems(record.Split('@')), row.Text("worn"))
            : format.Read(row.Text("seen"));
        seen.playerId = row.Int("number");
        seen.username = row.Text("name");
        seen.house = row.Text("house");
        seen.timeAttackLeague = row.Int("league");
        return seen;
    }

    /// <summary>Returns the portrait as text, as it is stored beside the record.</summary>
    public static string Of(UserData record, string worn) => format.Write(Create(record, worn));

    /// <summary>Whether a save leaves the portrait as it was.</summary>
    public static bool IsSame(string[] before, string[] after)
    {
        foreach (var item in visibleItems)
            if (before[item] != after[item])
                return false;
        return true;
    }

    /// <summary>
    /// Creates the portrait of a record and leaves out everything impossible, which would break other players' lists or
    /// show a cheat.
    /// </summary>
    static PublicRecord Create(UserData record, string worn)
    {
        var level = SavedList.Number(record.playerLevelAndXp.Split(',')[0]) ?? 1;
        return new()
        {
            currentWorldId = Math.Clamp(record.worldId, 0, UserInfo.WorldCount),
            currentStageId = Math.Clamp(record.stageId, 0, HighestStage),
            hardStages = string.Join(
                ',',
                record
                    .stageIdsHard.Split(',', UserInfo.WorldCount + 1)
                    .Take(UserInfo.WorldCount)
                    .Select(SavedList.Number)
                    .OfType<int>()
            ),
            avatarId = Contains(record.inventoryAvatar, $"{record.currentAvatar}") ? record.currentAvatar : 1,
            worn = Wearable(worn, record.equipmentsInInventory),
            levelAndXp = $"{Math.Clamp(level, 1, SavedValues.HighestLevel)},0",
        };
    }

    /// <summary>
    /// Whether a list contains an entry. The text is searched as it is, because players' lists can be long.
    /// </summary>
    static bool Contains(string list, string thing) => $"|{list}|".Contains($"|{thing}|", StringComparison.Ordinal);

    /// <summary>
    /// Returns the clothes that the player really owns: shirt, pants, shoes, three accessories, mount.
    /// </summary>
    static string Wearable(string worn, string wardrobe) =>
        string.Join(
            '|',
            worn.Split('|', wornCategories.Length + 1)
                .Take(wornCategories.Length)
                .Select(
                    (piece, place) =>
                        SavedList.Number(piece) is { } number && Contains(wardrobe, $"{wornCategories[place]},{number}")
                            ? $"{number}"
                            : ""
                )
        );

    /// <summary>Returns the wardrobe of a player who owns only what he wears.</summary>
    public static string Wardrobe(string worn) =>
        string.Concat(
            worn.Split('|')
                .Zip(wornCategories)
                .Where(piece => piece.First != "")
                .Select(piece => $"{piece.Second},{piece.First}|")
        );
}
