using System.Data.Common;

namespace Velmora.Server;

/// <summary>A player's account as the database has it.</summary>
sealed record Account
{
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
        House = row.Text("house");
        Seen = row.Int("seen_state") == State ? row.Text("seen") : "";
    }

    public int Number { get; }
    public string Name { get; }

    /// <summary>The number of the record's state, which grows with each save.</summary>
    public int State { get; private init; }
    public DateTime Registered { get; }
    public DateTime Saved { get; private init; }

    /// <summary>Whether the account was ever saved. Until then its record says nothing.</summary>
    public bool HasSave => Saved > DateTime.UnixEpoch;
    public int League { get; }

    /// <summary>The key of the last save, by which it is recognised when it comes again.</summary>
    public string LastKey { get; private init; }

    /// <summary>The items of the record as last saved. The server keeps its own items elsewhere.</summary>
    public string[] Items { get; private init; }

    /// <summary>The house as visitors see it; "" if nobody can live there.</summary>
    public string House { get; private init; }

    /// <summary>The <see cref="Portrait"/> that other players see; "" if it shows an older record.</summary>
    public string Seen { get; private init; }

    /// <summary>Whether the asking computer has used this account last, of all those that it may speak for.</summary>
    public bool IsInUse { get; init; }

    /// <summary>
    /// Whether a save builds on the present state of the record. It doesn't if another computer has saved since.
    /// </summary>
    /// <param name="ifMatch">The state that the save names.</param>
    public bool IsAt(string ifMatch) => ifMatch == State.ToString(CultureInfo.InvariantCulture);

    /// <summary>Returns the account as it is after a save.</summary>
    public Account After(SavedRecord record, int state, DateTime saved, string key) =>
        this with
        {
            IsInUse = true,
            Items = record.Items,
            House = record.House,
            Seen = record.Seen,
            State = state,
            Saved = saved,
            LastKey = key,
        };

    /// <summary>Returns the whole record, as the game reads it.</summary>
    public UserData Record()
    {
        var record = UserData.FromItems(Items);
        record.userId = Number;
        record.username = Name;
        record.timeAttackLeague = League;
        record.registerDate = Registered.ToDateText();
        record.lastSaveDate = Saved.ToDateText();
        return record;
    }

    /// <summary>
    /// Finds an account, if the asking computer may speak for it. The number 0 stands for the account that the computer
    /// has used last.
    /// </summary>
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
    /// Notes that the asking computer speaks for this account from now on. So a player who has only looked at another
    /// of his accounts is back at the first one.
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
}
