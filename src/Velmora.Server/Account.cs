using System.Data.Common;

namespace Velmora.Server;

/// <summary>A player as the database has him.</summary>
sealed class Account(DbDataReader row)
{
    public int Number { get; } = row.GetInt32(0);
    public string Name { get; } = row.GetString(1);
    public int State { get; } = row.GetInt32(3);
    public DateTime Registered { get; } = Visit.MomentOf(row.GetInt64(4));
    public DateTime Saved { get; } = Visit.MomentOf(row.GetInt64(5));
    public int League { get; } = row.GetInt32(6);
    public string LastKey { get; } = row.GetString(7);

    /// <summary>The record as last saved, the server's own items excepted.</summary>
    public string[] Items { get; } = row.GetString(2).Split('@');

    /// <summary>The whole record, as the game reads it.</summary>
    public UserData Record()
    {
        var record = UserData.FromItems(Items);
        (record.userId, record.username, record.timeAttackLeague) = (Number, Name, League);
        (record.registerDate, record.lastSaveDate) = (Registered.ToDateText(), Saved.ToDateText());
        return record;
    }

    /// <summary>That account, if the computer may speak for it. For none in particular: the one it got last.</summary>
    public static Account? OfKey(Visit visit, int number) =>
        visit.Digest == "" ? null
        : number != 0
            ? visit.Sql.First(
                $"""
                SELECT number, name, record, state, registered, saved, league, last_key
                FROM accounts JOIN account_keys ON account = number
                WHERE digest = {visit.Digest} AND number = {number}
                """,
                row => new Account(row)
            )
        : visit.Sql.First(
            $"""
            SELECT number, name, record, state, registered, saved, league, last_key
            FROM accounts JOIN account_keys ON account = number
            WHERE digest = {visit.Digest} ORDER BY added DESC, number DESC LIMIT 1
            """,
            row => new Account(row)
        );
}
