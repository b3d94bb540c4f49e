using System.Data.Common;

namespace Velmora.Server;

/// <summary>A player as the database has him.</summary>
sealed record Account
{
    /// <summary>Of the pieces in their order of being worn.</summary>
    static readonly int[] categories = [0, 1, 2, 3, 3, 3, 4];

    readonly string worn;

    Account(DbDataReader row)
    {
        Number = row.Int("number");
        Name = row.Text("name");
        State = row.Int("state");
        Registered = Visit.MomentOf(row.Long("registered"));
        Saved = Visit.MomentOf(row.Long("saved"));
        League = row.Int("league");
        LastKey = row.Text("last_key");
        Items = row.Text("record").Split('@');
        (House, worn) = (row.Text("house"), row.Text("worn"));
    }

    public int Number { get; }
    public string Name { get; }
    public int State { get; private init; }
    public DateTime Registered { get; }
    public DateTime Saved { get; private init; }

    /// <summary>Somebody has ever saved him: until then his record says nothing.</summary>
    public bool HasSave => Saved > DateTime.UnixEpoch;
    public int League { get; }
    public string LastKey { get; private init; }

    /// <summary>The record as last saved, the server's own items excepted.</summary>
    public string[] Items { get; private init; }

    /// <summary>As visitors see it; "" if nobody can live there.</summary>
    public string House { get; private init; }

    /// <summary>Of all accounts that the asking computer may speak for, this is the one it speaks for.</summary>
    public bool IsInUse { get; init; }

    /// <summary>The same player after a save.</summary>
    public Account After(string[] items, string house, int state, DateTime saved, string key) =>
        this with
        {
            IsInUse = true,
            Items = items,
            House = house,
            State = state,
            Saved = saved,
            LastKey = key,
        };

    /// <summary>The whole record, as the game reads it.</summary>
    public UserData Record()
    {
        var record = UserData.FromItems(Items);
        (record.userId, record.username, record.timeAttackLeague) = (Number, Name, League);
        (record.registerDate, record.lastSaveDate) = (Registered.ToDateText(), Saved.ToDateText());
        return record;
    }

    /// <summary>What others see. Whatever can't be true stays hidden: they would see their lists broken, or a cheat.</summary>
    public PublicRecord Public()
    {
        var record = Record();
        var level = SavedList.Number(record.playerLevelAndXp.Split(',')[0]) ?? 1;
        return new()
        {
            playerId = Number,
            username = Name,
            currentWorldId = Math.Clamp(record.worldId, 0, UserInfo.WorldCount),
            currentStageId = Math.Clamp(record.stageId, 0, 999),
            hardStages = string.Join(
                ',',
                record
                    .stageIdsHard.Split(',', UserInfo.WorldCount + 1)
                    .Take(UserInfo.WorldCount)
                    .Select(SavedList.Number)
                    .OfType<int>()
            ),
            house = House,
            avatarId = Has(record.inventoryAvatar, $"{record.currentAvatar}") ? record.currentAvatar : 1,
            worn = Wearable(record.equipmentsInInventory),
            levelAndXp = $"{Math.Clamp(level, 1, SavedValues.HighestLevel)},0",
            timeAttackLeague = League,
        };
    }

    /// <summary>Lists are as long as players like, so nobody takes them apart for a single thing.</summary>
    static bool Has(string list, string thing) => $"|{list}|".Contains($"|{thing}|", StringComparison.Ordinal);

    /// <summary>Shirt, pants, shoes, three accessories, mount: those that he has.</summary>
    string Wearable(string wardrobe) =>
        string.Join(
            '|',
            worn.Split('|', categories.Length + 1)
                .Take(categories.Length)
                .Select(
                    (piece, place) =>
                        SavedList.Number(piece) is { } number && Has(wardrobe, $"{categories[place]},{number}")
                            ? $"{number}"
                            : ""
                )
        );

    /// <summary>For who owns just what he wears.</summary>
    public static string Wardrobe(string worn) =>
        string.Concat(
            worn.Split('|')
                .Zip(categories)
                .Where(piece => piece.First != "")
                .Select(piece => $"{piece.Second},{piece.First}|")
        );

    /// <summary>That account, if the computer may speak for it. For none in particular: the one that it used last.</summary>
    public static Account? OfKey(Visit visit, int number) =>
        visit.Digest == ""
            ? null
            : visit.Sql.First(
                $"""
                SELECT accounts.*, used,
                    (SELECT MAX(used) FROM account_keys WHERE digest = {visit.Digest}) AS last_used
                FROM accounts JOIN account_keys ON account = number
                WHERE digest = {visit.Digest} AND (number = {number} OR {number} = 0)
                ORDER BY used DESC LIMIT 1
                """,
                row => new Account(row) { IsInUse = row.Long("used") == row.Long("last_used") }
            );

    /// <summary>
    /// This computer speaks for him from now on. Whoever has looked at another of his accounts, and didn't stay, is back.
    /// </summary>
    public static void Use(Visit visit, int number) =>
        visit.Sql.Run(
            $"""
            INSERT INTO account_keys
            SELECT {visit.Digest}, {number}, COALESCE(MAX(used), 0) + 1 FROM account_keys WHERE digest = {visit.Digest}
            ON CONFLICT (digest, account) DO UPDATE SET used = EXCLUDED.used
            """
        );

    public static Account? Find(Visit visit, int number) =>
        visit.Sql.First($"SELECT * FROM accounts WHERE number = {number}", row => new Account(row));

    /// <summary>The first from that number on.</summary>
    public static Account? Following(Visit visit, int number, int except) =>
        visit.Sql.First(
            $"SELECT * FROM accounts WHERE number >= {number} AND number <> {except} ORDER BY number LIMIT 1",
            row => new Account(row)
        );
}
