using System.Collections.Concurrent;

namespace Velmora.Server;

/// <summary>Creates accounts and keeps each player's record.</summary>
sealed class Accounts
{
    const int MostAccountsRemembered = 20_000;

    /// <summary>
    /// The accounts as the last saves have left them, by the digest of the computer's key, so that the next save needs
    /// no query. If another server has changed the account since or has ended the key, or if the computer has used
    /// another account, the write itself notices it.
    /// </summary>
    readonly ConcurrentDictionary<string, Account> lastSaved = [];

    /// <summary>
    /// If this database is a copy: the time of the last save in it. Otherwise it is earlier than any save.
    /// </summary>
    DateTime lastSaveOfCopy;

    public Accounts(Database database) =>
        database.Change(sql => lastSaveOfCopy = Visit.MomentOf(sql.Number($"SELECT last_save FROM copied") ?? -1));

    public void Open(Desks desks)
    {
        desks.Read<GetServerTime, DateTime>((_, visit) => visit.Now);
        desks.Write<CreateUser, CreateUser.Account>(Create);
        desks.Write<CreateUsername, bool>(Rename);
        desks.Write<SaveUserData, SaveUserData.Saved>(Save, known: Find, isRepeatable: true);
        desks.Write<EndKey, bool>(EndKey);
    }

    static CreateUser.Account Create(CreateUser request, Visit visit)
    {
        if (visit.Digest == "")
            throw new RefusedException(Refusal.Senseless, "no account key");
        if (request.username != "" && !PlayerName.IsValid(request.username))
            throw new RefusedException(Refusal.Senseless, "bad name");
        var number = Add(visit, request.username, SavedRecord.Empty.With(request.userData), hasSave: true);
        Account.Use(visit, number);
        visit.State = 1;
        return new()
        {
            userId = number,
            username = NameOf(number, request.username),
            saved = visit.Now,
        };
    }

    /// <summary>Adds an account that no computer can open yet, and returns its number.</summary>
    /// <param name="hasSave">
    /// False if the first save is still to come. Until then, the record doesn't count as a save.
    /// </param>
    public static int Add(Visit visit, string username, SavedRecord record, bool hasSave)
    {
        visit.CountAccount();
        var number = visit.Next("accounts");
        var saved = hasSave ? visit.Seconds : 0;
        visit.Sql.Run(
            $"""
            INSERT INTO accounts (number, name, record, state, registered, saved, house, worn, seen, seen_state)
            VALUES ({number}, {NameOf(number, username)}, {record.Text}, 1, {visit.Seconds}, {saved},
                {record.House}, {record.Worn}, {record.Seen}, 1)
            """
        );
        return number;
    }

    static string NameOf(int number, string wish) => wish == "" ? $"Player{number}" : wish;

    static bool Rename(CreateUsername request, Visit visit)
    {
        if (!PlayerName.IsValid(request.username))
            throw new RefusedException(Refusal.Senseless, "bad name");
        visit.Sql.Run($"UPDATE accounts SET name = {request.username} WHERE number = {visit.Me.Number}");
        return true;
    }

    /// <summary>
    /// Finds the account without a query, if the save builds on the state that this server remembers. The remembered
    /// account is removed: if another server has changed it meanwhile, the save is tried a second time, and then the
    /// database is asked.
    /// </summary>
    Account? Find(SaveUserData request, Visit visit) =>
        lastSaved.TryRemove(visit.Digest, out var known) && known.Number == request.userId && known.IsAt(visit.IfMatch)
            ? known
            : null;

    SaveUserData.Saved Save(SaveUserData request, Visit visit)
    {
        var me = visit.Me;
        visit.State = me.State;
        if (me.LastKey != "" && me.LastKey == visit.IdempotencyKey)
            return new() { moment = me.Saved };
        if (!me.IsAt(visit.IfMatch))
            throw new RefusedException(
                new Reply(412, $"2@{me.Record().ToServerForm()}") { State = me.State, Account = me.Number },
                "builds on another state"
            );
        var record = new SavedRecord(me.Items, me.House, me.Seen).With(request.userData);

        // If the account was last saved before the database was copied, the player's games may know later states than
        // this copy. The new state lies beyond those.
        visit.State += me.Saved > lastSaveOfCopy ? 1 : Tables.SkippedNumbers;
        visit.Sql.RunAtEnd(
            $"""
            UPDATE accounts SET record = {record.Text}, house = {record.House}, worn = {record.Worn},
                seen = {record.Seen}, seen_state = {visit.State},
                state = {visit.State}, saved = {visit.Seconds}, last_key = {visit.IdempotencyKey}
            WHERE number = {me.Number} AND state = {me.State}
                AND EXISTS (
                    SELECT 1 FROM account_keys WHERE digest = {visit.Digest} AND account = {me.Number}
                        AND used = (SELECT MAX(used) FROM account_keys WHERE digest = {visit.Digest})
                )
            """
        );
        if (lastSaved.Count >= MostAccountsRemembered)
            lastSaved.Clear();
        lastSaved[visit.Digest] = me.After(record, visit.State, visit.Now, visit.IdempotencyKey);
        return new() { moment = visit.Now };
    }

    static bool EndKey(EndKey request, Visit visit)
    {
        visit.Sql.Run($"DELETE FROM account_keys WHERE digest = {visit.Digest} AND account = {visit.Me.Number}");
        return true;
    }
}
