using System.Collections.Concurrent;
using Velmora.House;

namespace Velmora.Server;

/// <summary>Makes accounts and keeps each player's record.</summary>
sealed class Accounts
{
    const int MostRemembered = 20_000;

    /// <summary>Signs. A player of many years, with all that there is, has a third of it.</summary>
    const int LongestRecord = 64 * 1024;

    /// <summary>
    /// Players as their last save left them, by the computers that they play on: the next one needs no look into the
    /// database. Whether another server has seen them since, or has ended that computer's key, is told when the save is
    /// written.
    /// </summary>
    readonly ConcurrentDictionary<string, Account> playing = [];

    /// <summary>Of the database that this one is a copy of; before all others if it is none.</summary>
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

    /// <summary>An account that nobody can open yet.</summary>
    /// <param name="hasSave">Else the first save is still to come, and until then nobody takes the record for one.</param>
    public static int Add(Visit visit, string username, SavedRecord record, bool hasSave)
    {
        visit.CountAccount();
        var (number, saved) = (visit.Next("accounts"), hasSave ? visit.Seconds : 0);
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
        visit.Sql.Run($"UPDATE accounts SET name = {request.username} WHERE number = {request.userId}");
        return true;
    }

    /// <summary>
    /// If the save builds on what we know, it is still true, or nobody has told this server yet. Then the same save comes
    /// again, and by that time we have forgotten it.
    /// </summary>
    Account? Find(SaveUserData request, Visit visit) =>
        playing.TryRemove(visit.Digest, out var known)
        && known.Number == request.userId
        && visit.IfMatch == StateText(known.State)
            ? known
            : null;

    SaveUserData.Saved Save(SaveUserData request, Visit visit)
    {
        var me = visit.Me;
        visit.State = me.State;
        if (me.LastKey != "" && me.LastKey == visit.IdempotencyKey)
            return new() { moment = me.Saved };
        if (visit.IfMatch != StateText(me.State))
            throw new RefusedException(
                new Reply(412, $"2@{me.Record().ToServerForm()}") { State = me.State, Account = me.Number },
                "builds on another state"
            );
        var record = new SavedRecord(me.Items, me.House, me.Seen).With(request.userData);

        // Since a copy was made his games may have been told other states: this one lies beyond them.
        visit.State += me.Saved > lastSaveOfCopy ? 1 : Tables.Gap;
        visit.Sql.RunAtEnd(
            $"""
            UPDATE accounts SET record = {record.Text}, house = {record.House}, worn = {record.Worn},
                seen = {record.Seen}, seen_state = {visit.State},
                state = {visit.State}, saved = {visit.Seconds}, last_key = {visit.IdempotencyKey}
            WHERE number = {me.Number} AND state = {me.State}
                AND EXISTS (SELECT 1 FROM account_keys WHERE digest = {visit.Digest} AND account = {me.Number})
            """
        );
        if (playing.Count >= MostRemembered)
            playing.Clear();
        playing[visit.Digest] = me.After(record, visit.State, visit.Now, visit.IdempotencyKey);
        return new() { moment = visit.Now };
    }

    static bool EndKey(EndKey request, Visit visit)
    {
        visit.Sql.Run($"DELETE FROM account_keys WHERE digest = {visit.Digest} AND account = {visit.Me.Number}");
        return true;
    }

    static string StateText(int state) => state.ToString(CultureInfo.InvariantCulture);

    /// <param name="Items">The server's own ones are left as they are.</param>
    /// <param name="House">As visitors see it; "" if nobody can live there.</param>
    /// <param name="Seen">The rest of what others see.</param>
    public readonly record struct SavedRecord(string[] Items, string House, string Seen)
    {
        const int HouseItem = 13;

        public static SavedRecord Empty { get; } =
            new SavedRecord(new UserData().Items(), "", "").With(UserData.NoChanges);

        /// <exception cref="RefusedException">Nobody can have so much.</exception>
        public SavedRecord With(string changes)
        {
            var items = UserData.Merge(Items, changes);
            if (items.Sum(item => item.Length) > LongestRecord)
                throw new RefusedException(Refusal.SaveTooLong, "too long a record");
            var house = items[HouseItem];
            // Looked at only while visitors see another one: they ask for a hundred at once.
            return new(
                items,
                house == House || HouseLayout.IsWhole(house) ? house : "",
                Seen != "" && Portrait.IsSame(Items, items) ? Seen : Portrait.Of(UserData.FromItems(items), items[11])
            );
        }

        public string Text => string.Join('@', Items);
        public string Worn => Items[11];
    }
}
