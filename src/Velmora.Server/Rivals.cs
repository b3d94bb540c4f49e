namespace Velmora.Server;

/// <summary>Fills the places of players who aren't there. They are accounts like any other, under numbers of their own.</summary>
static class Rivals
{
    /// <summary>Adds whoever is missing. On several instances, at the same moment, too.</summary>
    public static void MoveIn(Session sql, long now)
    {
        foreach (var line in Resources.Text("Rivals").Split('\n'))
            if (line.Length > 0 && !line.StartsWith("//", StringComparison.Ordinal))
                Add(line.Split(' ', StringSplitOptions.RemoveEmptyEntries), sql, now);
    }

    static void Add(string[] words, Session sql, long now)
    {
        var numbers = Array.ConvertAll(words, word => SavedList.Number(word) ?? 0);
        var (number, name, hero, worn, league) = (numbers[0], words[1], numbers[2], words[3], numbers[7]);
        var record = new UserData
        {
            currentAvatar = hero,
            inventoryAvatar = $"{hero}|",
            equipmentsEquipped = worn,
            equipmentsInInventory = string.Concat(
                worn.Split('|').Index().Where(piece => piece.Item != "").Select(piece => $"{piece.Index},{piece.Item}|")
            ),
            playerLevelAndXp = $"{numbers[4]},0",
            worldId = numbers[5],
            stageId = numbers[6],
        };
        sql.Run(
            $"""
            INSERT INTO accounts (number, name, record, state, registered, saved, league, worn)
            VALUES ({number}, {name}, {string.Join('@', record.Items())}, 1, {now}, {now}, {league}, {worn})
            ON CONFLICT (number) DO NOTHING
            """
        );
    }
}
