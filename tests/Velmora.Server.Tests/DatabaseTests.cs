using System.Data.Common;
using Velmora.Engine;
using Velmora.Server.Storage;
using Velmora.Start;

namespace Velmora.Server.Tests;

public sealed class DatabaseTests
{
    /// <summary>
    /// Databases allow only a limited number of connections, so a refused request must give its connection back.
    /// </summary>
    [Fact]
    public async Task Whoever_is_refused_leaves_his_connection_to_the_next()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-");
        var engine = new Counting(new SqliteEngine(Path.Combine(folder.FullName, "server.db")));
        await using (var database = new Database(engine))
        {
            await database.Read(sql => sql.Number($"SELECT 1"));
            var before = engine.connections;
            for (var i = 0; i < 3; i++)
                await Assert.ThrowsAsync<RefusedException>(() =>
                    database.Read<int>(_ => throw new RefusedException(Refusal.Senseless, "not his account"))
                );
            Assert.Equal(before, engine.connections);
        }
        folder.Delete(recursive: true);
    }

    [Fact]
    public void A_copy_that_was_put_back_mixes_no_two_games_of_a_player()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-").FullName;
        var (file, copy) = (Path.Combine(folder, "server.db"), Path.Combine(folder, "copy.db"));
        var server = Open(file);
        using var desk = new Caller(() => new Line(() => server), "");
        using var laptop = new Caller(() => new Line(() => server), "");
        var mia = desk.SignUp().Number;
        foreach (var (computer, number) in new[] { (desk, mia), (laptop, 0) })
            computer.Ask(
                new SyncAccountOnServer
                {
                    userId = number,
                    socialName = SyncAccountOnServer.GameServices,
                    socialId = new string('a', 64),
                }
            );
        server.Dispose();
        File.Copy(file, copy);
        using (var session = new Session(new SqliteEngine(copy).Connect()))
            Tables.SkipNumbers(session);

        server = Open(file);
        Assert.Equal("2", Save(desk, "1").State);
        server.Dispose();
        server = Open(copy);
        server.Clock.Set(server.Clock.GetUtcNow().UtcDateTime.AddHours(1));
        // Both computers build on the same state, so the server accepts only the first save.
        var state = Save(laptop, "1").State;
        Assert.Equal(412, Save(desk, "2").Status);
        Assert.Equal($"{int.Parse(state) + 1}", Save(laptop, state).State);
        server.Dispose();
        Directory.Delete(folder, recursive: true);

        Sent<SaveUserData.Saved> Save(Caller computer, string state) =>
            computer.Send(new SaveUserData { userId = mia, userData = UserData.NoChanges }, state: state);
    }

    /// <summary>
    /// During an update, an older and a newer server use the same tables. The older one doesn't store portraits.
    /// </summary>
    [Fact]
    public void Others_see_also_what_a_player_has_saved_on_an_older_server()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-").FullName;
        var file = Path.Combine(folder, "server.db");
        var server = Open(file);
        using var mia = new Caller(() => new Line(() => server), "").SignUp();
        server.Dispose();
        using (var session = new Session(new SqliteEngine(file).Connect()))
        {
            var record = session.First($"SELECT record FROM accounts WHERE number = {mia.Number}", Read)!;
            record.worldId = 2;
            session.Run(
                $"UPDATE accounts SET record = {string.Join('@', record.Items())}, state = 2 WHERE number = {mia.Number}"
            );
        }

        server = Open(file);
        Assert.Equal(2, Seen());
        var save = new SaveUserData { userId = mia.Number, userData = UserData.NoChanges };
        Assert.Equal("3", mia.Send(save, state: "2").State);
        Assert.Equal(2, Seen());
        server.Dispose();
        Directory.Delete(folder, recursive: true);

        static UserData Read(DbDataReader row) => UserData.FromItems(row.GetString(0).Split('@'));
        int Seen() => mia.Ask(new GetUsersInfoById { userIds = $"{mia.Number}" }).Single().currentWorldId;
    }

    static ServerWithin Open(string file) => new(file, new SetClock(), Caller.SigningKey, Console.Error.WriteLine);

    /// <summary>Forwards requests to whichever server is running at that moment.</summary>
    sealed class Line(Func<HttpMessageHandler> server) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancellation
        ) => new HttpMessageInvoker(server(), disposeHandler: false).SendAsync(request, cancellation);
    }

    sealed class Counting(Storage.Engine engine) : Storage.Engine
    {
        public int connections;

        public override int Writers => engine.Writers;
        public override int Readers => engine.Readers;
        public override FormattableString CountOfTables => engine.CountOfTables;

        public override DbConnection Connect()
        {
            connections++;
            return engine.Connect();
        }
    }
}
