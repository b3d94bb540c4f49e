namespace Velmora.Server;

/// <summary>Makes accounts and keeps each player's record.</summary>
static class Accounts
{
    public static void Open(Desks desks)
    {
        desks.Read<GetServerTime, DateTime>((_, visit) => visit.Now);
        desks.Write<CreateUser, CreateUser.Account>(Create);
        desks.Write<CreateUsername, bool>(Rename);
        desks.Write<SaveUserData, SaveUserData.Saved>(Save, remembers: false);
    }

    static CreateUser.Account Create(CreateUser request, Visit visit)
    {
        if (visit.Digest == "")
            throw new RefusedException("no account key");
        if (request.username != "" && !PlayerName.IsValid(request.username))
            throw new RefusedException("bad name");
        var record = new SavedRecord(UserData.Merge(new UserData().Items(), request.userData));

        var number = (int)Next(visit, "accounts");
        var name = request.username == "" ? $"Player{number}" : request.username;
        var now = visit.Seconds;
        visit.Sql.Run(
            $"""
            INSERT INTO accounts (number, name, record, state, registered, saved, house, worn, last_key)
            VALUES ({number}, {name}, {record.Text}, 1, {now}, {now}, {record.House}, {record.Worn}, '')
            """
        );
        visit.Sql.Run($"INSERT INTO account_keys VALUES ({visit.Digest}, {number}, {visit.Seconds})");
        visit.State = 1;
        return new()
        {
            userId = number,
            username = name,
            saved = visit.Now,
        };
    }

    static bool Rename(CreateUsername request, Visit visit)
    {
        if (!PlayerName.IsValid(request.username))
            throw new RefusedException("bad name");
        visit.Sql.Run($"UPDATE accounts SET name = {request.username} WHERE number = {request.userId}");
        return true;
    }

    static SaveUserData.Saved Save(SaveUserData request, Visit visit)
    {
        var me = visit.Me;
        visit.State = me.State;
        if (me.LastKey != "" && me.LastKey == visit.IdempotencyKey)
            return new() { moment = me.Saved };
        if (visit.IfMatch != me.State.ToString(CultureInfo.InvariantCulture))
            throw new RefusedException(
                "builds on another state",
                new Reply(412, $"2@{me.Record().ToServerForm()}") { State = me.State, Account = me.Number }
            );
        var record = new SavedRecord(UserData.Merge(me.Items, request.userData));

        visit.State++;
        var changed = visit.Sql.Run(
            $"""
            UPDATE accounts SET record = {record.Text}, house = {record.House}, worn = {record.Worn},
                state = {visit.State}, saved = {visit.Seconds}, last_key = {visit.IdempotencyKey}
            WHERE number = {me.Number} AND state = {me.State}
            """
        );
        if (changed == 0)
            throw new InvalidOperationException("Another instance has saved at the same moment.");
        return new() { moment = visit.Now };
    }

    /// <param name="Items">The server's own ones are left as they are.</param>
    readonly record struct SavedRecord(string[] Items)
    {
        public string Text => string.Join('@', Items);
        public string House => Items[13];
        public string Worn => Items[11];
    }

    /// <summary>A number that nobody had before, on any instance.</summary>
    public static long Next(Visit visit, string counter) =>
        visit
            .Sql.RunAndRead(
                $"UPDATE counters SET value = value + 1 WHERE name = {counter} RETURNING value",
                row => row.GetInt64(0)
            )
            .Single();
}
