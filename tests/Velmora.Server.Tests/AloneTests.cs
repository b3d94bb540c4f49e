/*
 * Runs the server as a separate process and talks to it over real HTTP. A test writes server.json
 * into its own temporary folder, starts one or more Alone instances there, and sends requests
 * through Caller, Crowd or HttpClient. Settings are written before the start, except where a test
 * is about changing them while the server runs. Tests that need PostgreSQL take new databases from
 * the class fixture or start their own, and are skipped where it isn't installed.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Velmora.Server.Tests;

/// <summary>Tests the server program as an administrator uses it.</summary>
public sealed class AloneTests(Postgres postgres) : IClassFixture<Postgres>, IDisposable
{
    readonly Crowd crowd = new();
    /// <summary>
    /// Serves the server as working and state directory, so both server.json and server.db belong
    /// here.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;

    /// <summary>
    /// The tests hold their servers in using declarations, so no server is using the folder any
    /// more when it is deleted.
    /// </summary>
    public void Dispose()
    {
        crowd.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void What_is_closed_opens_again_without_a_restart()
    {
        Write("""{ "Closed": "Everything" }""");
        using var server = new Alone(folder);
        using var mia = new Caller(null, server.Address);
        Assert.Equal("mainte2", mia.Send(new GetServerTime()).Text);
        Write("""{ "Closed": ["Workshop", "Duels"] }""");
        // The running server notices a changed file only after a moment, so the test asks until
        // the answer changes.
        Until(() => mia.Send(new GetServerTime()).IsUsable);
        Assert.Equal("mainte1", mia.Send(new GetNewestStages()).Text);
        // A name that doesn't exist makes the new settings invalid. The server has to keep the
        // former ones, so the workshop stays closed.
        Write("""{ "Closed": "Werkshop" }""");
        // Until can't wait for something that must not happen, so this gives the server a fixed
        // time to notice the file.
        Thread.Sleep(1200);
        Assert.Equal("mainte1", mia.Send(new GetNewestStages()).Text);
        Write("{}");
        Until(() => mia.Send(new GetNewestStages()).IsUsable);
        // Version 17 is too old and gets its own answer, even though nothing is closed any more.
        Assert.Equal("update", mia.Send(new GetNewestStages { gameVersion = 17 }).Text);
    }

    [Theory]
    [InlineData("--Adress http://localhost:1", "Did you mean \"Address\"?")]
    [InlineData("--Address localhost", "is no address")]
    [InlineData("--Closed Werkshop", "there is no \"Werkshop\"")]
    [InlineData("--SigningKey secret", "everybody can read command lines")]
    [InlineData("--OldestVersion new", "is no number")]
    [InlineData("--Rivals", "is no setting")]
    public void A_setting_without_sense_is_told_in_one_sentence(string words, string said)
    {
        var (code, text) = Alone.Run(folder, words.Split(' '));
        Assert.Equal(1, code);
        // Single fails on a second line, so a stack trace or a longer explanation would break the
        // test.
        Assert.Contains(said, Assert.Single(text.Trim().Split('\n')));
    }

    [Fact]
    public async Task Requests_that_are_no_requests_disturb_nobody()
    {
        using var server = new Alone(folder);
        var address = new Uri(server.Address);
        var path = $"{server.Address}/{Request.Folder}";
        using var client = new HttpClient();

        // This client begins a request and never completes it.
        using var slow = new TcpClient(address.Host, address.Port);
        // Announces 100 bytes and sends 4. The connection stays open until the test ends, so the
        // requests below are answered while the server still waits for the rest.
        await slow.GetStream()
            .WriteAsync(
                Encoding.ASCII.GetBytes(
                    "POST /server_velmora/CreateUserV2.php HTTP/1.1\r\nHost: a\r\nContent-Length: 100\r\n\r\ngame"
                )
            );

        (string Path, string Form, string Answer)[] cases =
        [
            ("CreateUserV2.php", "game_version=18&username=&user_data=&hash=0", "200 error"),
            ("CreateUserV2.php", "game_version=18&game_version=18", "200 error"),
            ("CreateUserV2.php", "", "200 update"),
            ("workshop/GetTopStages.php", "game_version=18&world_id=99999999999", "200 error"),
            ("workshop/GetRecentPlayedStages.php", "game_version=18&stages_ids=2%00", "200 error"),
            ("workshop/GetTopStages.php", "game_version=18&world_id=%ZZ&=&&", "200 error"),
            ("workshop/GetTopStages.php", new string('a', 300_000), "413 "),
            ("../../etc/passwd", "game_version=18", "404 "),
        ];
        foreach (var (endpoint, form, answer) in cases)
        {
            using var reply = await client.PostAsync(path + endpoint, new StringContent(form));
            // Compares status and body together. Senseless form values give 200 with a word in the
            // body, whereas a form that is too long and an unknown path give an error status with
            // an empty body.
            Assert.Equal(answer, $"{(int)reply.StatusCode} {await reply.Content.ReadAsStringAsync()}");
        }
    }

    [Fact]
    public void Whoever_asks_too_much_has_to_wait()
    {
        Write("""{ "RequestsOfAccount": 20, "AccountsOfAddress": 2, "WrongCodesOfAccount": 3 }""");
        using var server = new Alone(folder);
        using var mia = new Caller(null, server.Address).SignUp();
        for (var i = 0; i < 3; i++)
            Assert.Null(mia.Ask(new GetPromocode { promocode = $"GUESS{i}" }));
        // The three wrong codes allowed were answered with nothing; the fourth is refused before
        // it counts as a guess.
        Assert.Equal(429, mia.Send(new GetPromocode { promocode = "GUESS4" }).Status);
        // Ben's is the second account from this address, which uses up AccountsOfAddress.
        using var ben = new Caller(null, server.Address).SignUp();
        using var third = new Caller(null, server.Address);
        // Signing in with an unknown social account would also create an account, so it falls
        // under the same limit as CreateUser.
        var newPass = new SyncAccountOnServer { socialName = "gp", socialId = new string('a', 64) };
        Assert.Equal(429, third.Send(new CreateUser { userData = UserData.NoChanges }).Status);
        Assert.Equal(429, third.Send(newPass).Status);
        // A request for a list of stages counts as two requests.
        for (var i = 0; i < 9; i++)
            ben.Ask(new GetNewestStages());
        // Nine lists make 18 of the 20 requests. With what his sign-up has used, a tenth list no
        // longer fits.
        Assert.Equal(429, ben.Send(new GetNewestStages()).Status);
        // Requests are counted for each account, so Ben's don't touch Mia's share, and her wrong
        // codes block only further codes.
        Assert.True(mia.Send(new GetNewestStages()).IsUsable);
    }

    /// <summary>
    /// A request without a stated length counts as one of the greatest length, which can exceed a client's limit for a
    /// minute.
    /// </summary>
    [Fact]
    public async Task Whoever_doesnt_say_how_much_he_sends_has_sent_enough()
    {
        Write("""{ "RequestsOfAddress": 3 }""");
        using var server = new Alone(folder);
        using var client = new HttpClient();
        // Chunked sending leaves out the Content-Length header. Each form has only 15 bytes, so
        // with a stated length two of them would fit into the limit of 3.
        client.DefaultRequestHeaders.TransferEncodingChunked = true;
        var path = $"{server.Address}/{Request.Folder}GetServerTime.php";
        using var first = await client.PostAsync(path, new StringContent("game_version=18"));
        using var second = await client.PostAsync(path, new StringContent("game_version=18"));
        Assert.Equal((HttpStatusCode.OK, HttpStatusCode.TooManyRequests), (first.StatusCode, second.StatusCode));
    }

    [Fact]
    public async Task Limits_hold_for_all_that_comes_in_the_same_instant()
    {
        Write("""{ "AccountsOfAddress": 5, "WrongCodesOfAccount": 3 }""");
        using var server = new Alone(folder);
        // Forty sign-ups run at once. If the server checked the limit and counted in two separate
        // steps, more than five could slip through.
        var players = await Together(_ => crowd.SignUp(1, server.Address));
        Assert.Equal(5, players.Count);
        // Each success is a list with the one player that was asked for.
        var guesser = players[0].Single();
        Assert.Equal(
            3,
            (
                await Together(i => crowd.Ask(server.Address, guesser, new GetPromocode { promocode = $"GUESS{i}" }))
            ).Count
        );

        // Sends many requests at the same time, and returns the answers of those that succeeded.
        static async Task<List<T>> Together<T>(Func<int, Task<T>> ask)
        {
            var all = Enumerable.Range(0, 40).Select(i => Task.Run(() => ask(i))).ToList();
            // WhenAll fails if one request fails. The empty continuation completes in either case,
            // so the code waits for all requests and leaves the failures to the filter below.
            await Task.WhenAll(all).ContinueWith(_ => { }, TaskScheduler.Default);
            return [.. all.Where(one => one.IsCompletedSuccessfully).Select(one => one.Result)];
        }
    }

    [Theory]
    [InlineData("", "20.0.0.1", "20.0.0.2", 429)]
    [InlineData("10.0.0.1", "20.0.0.1", "20.0.0.2", 429)]
    [InlineData("127.0.0.1,::1", "20.0.0.1", "20.0.0.2", 200)]
    [InlineData("127.0.0.1,::1", "2001:db8::1", "2001:db8:0:1::1", 200)]
    // A client with an IPv6 address usually owns the whole network around it, so the limit counts for that network.
    [InlineData("127.0.0.1,::1", "2001:db8::1", "2001:db8::5:1", 429)]
    public async Task Only_a_known_balancer_says_where_players_come_from(
        string balancers,
        string first,
        string second,
        int status
    )
    {
        // With one request allowed for each address, the second answer shows whether the server
        // took both for the same player. Without a known balancer the header is ignored and both
        // count for the local address. Of the IPv6 pairs, 2001:db8:0:1::1 differs from the first
        // address in the fourth group and counts as another network, while 2001:db8::5:1 differs
        // only in the seventh and doesn't.
        Write($$"""{ "RequestsOfAddress": 1, "Balancers": "{{balancers}}" }""");
        using var server = new Alone(folder);
        Assert.Equal(200, await Ask(first));
        Assert.Equal(status, await Ask(second));

        async Task<int> Ask(string player)
        {
            using var client = new HttpClient();
            client.DefaultRequestHeaders.Add("X-Forwarded-For", player);
            using var reply = await client.GetAsync($"{server.Address}/{Request.Folder}GetServerTime.php");
            return (int)reply.StatusCode;
        }
    }

    /// <summary>
    /// Both servers create the tables at the same time. Players then use both, and one server is stopped.
    /// </summary>
    [Fact]
    public async Task Two_servers_share_one_database_and_one_may_leave()
    {
        Assert.SkipUnless(Postgres.IsInstalled, "PostgreSQL isn't installed.");
        var database = postgres.NewDatabase();
        // All players come from this one computer, so the limits for an address have to be out of
        // the way.
        Write("""{ "AccountsOfAddress": 1000000, "RequestsOfAddress": 1000000 }""");
        // The constructor of Alone blocks until its server is ready, so each one gets a task; one
        // after the other, they wouldn't create the tables at the same time.
        var servers = await Task.WhenAll(
            Enumerable.Range(0, 2).Select(_ => Task.Run(() => new Alone(folder, database)))
        );
        using var first = servers[0];
        using var second = servers[1];

        var numbers = await SignUp(4_000, first, second);
        // Numbers given by two servers must not collide.
        Assert.Equal(4_000, numbers.Distinct().Count());
        using var friend = new Caller(null, second.Address);
        Assert.Equal(2, friend.Ask(new GetUsersInfoById { userIds = $"{numbers[0]},{numbers[1]}" }).Count);

        // When the first server has ended a computer's key, the second one must refuse it, although it has the key in
        // its cache.
        var guest = (await crowd.SignUp(1, first.Address)).Single();
        var save = new SaveUserData { userId = guest.number, userData = UserData.NoChanges };
        // Shows that the first server accepts the key. The key is then ended through the second
        // server, and the same save, sent to the first again, must fail.
        await crowd.Ask(first.Address, guest, save);
        await crowd.Ask(second.Address, guest, new EndKey { userId = guest.number });
        var refused = await Assert.ThrowsAsync<HttpRequestException>(() => crowd.Send(first.Address, guest, save));
        Assert.Equal(HttpStatusCode.Unauthorized, refused.StatusCode);

        // Few enough requests that the server can answer all of them before it closes, even on a busy machine.
        var coming = SignUp(200, first);
        // The sign-ups above aren't awaited yet, so the server is told to stop while they are
        // under way.
        first.Terminate();
        await Task.Delay(500);
        // The server must still run and answer here, only no longer as ready. If it were gone, the
        // request would throw instead of giving false.
        Assert.False(await first.IsReady());
        Assert.Equal(200, (await coming).Distinct().Count());
        // Zero means that it ended by itself in good order.
        Assert.Equal(0, first.WaitForExit());
        Assert.True(await second.IsReady());
    }

    [Fact]
    public void A_database_that_is_away_for_a_while_costs_nothing_but_time()
    {
        Assert.SkipUnless(Postgres.IsInstalled, "PostgreSQL isn't installed.");
        // This test stops its database server, so it can't use the one that the class shares.
        using var own = new Postgres();
        using var server = new Alone(folder, own.NewDatabase());
        using var mia = new Caller(null, server.Address).SignUp();
        var save = new SaveUserData { userId = mia.Number, userData = $"@@@@7{new string('@', 27)}" };
        own.Stop();
        Assert.Equal(503, mia.Send(save, key: "one", state: "1").Status);
        Assert.Equal(503, mia.Send(new GetNewestStages()).Status);
        own.Start();
        // The server process isn't restarted; it has to find its way back to the database by
        // itself.
        Until(() => mia.Send(save, key: "one", state: "1").IsUsable);
        // The save has moved the state from 1 to 2. Sent again with the same key, it gets the same
        // answer and doesn't move the state on. A client can therefore repeat a save when it
        // doesn't know whether the first attempt arrived.
        Assert.Equal("2", mia.Send(save, key: "one", state: "1").State);
        Until(() => mia.Send(new GetNewestStages()).IsUsable);
    }

    [Fact]
    public void A_copied_database_gives_nobody_a_number_that_others_may_know()
    {
        Assert.SkipUnless(Postgres.IsInstalled, "PostgreSQL isn't installed.");
        var original = postgres.NewDatabase();
        // The elements are evaluated in order, so the copy is made after two sign-ups. Its next
        // number would be 1298, and the copy skips 10,000 to reach 11298.
        Assert.Equal(
            [1296, 1297, 11298],
            [NextNumber(original), NextNumber(original), NextNumber(postgres.NewDatabase(original))]
        );

        int NextNumber(string database)
        {
            // Each call starts a new server and kills it afterwards, so the count can only
            // continue through the database.
            using var server = new Alone(folder, database);
            using var mia = new Caller(null, server.Address);
            return mia.SignUp().Number;
        }
    }

    [Fact]
    public async Task A_backup_under_load_has_every_save_answered_before()
    {
        Write("""{ "AccountsOfAddress": 1000000, "RequestsOfAddress": 1000000 }""");
        var copy = Directory.CreateDirectory(Path.Combine(folder, "copy")).FullName;
        using var server = new Alone(folder);
        var before = await SignUp(2_000, server);
        // Not awaited, so that the backup below runs while the server is writing.
        var meanwhile = SignUp(5_000, server);
        var (code, said) = Alone.Run(folder, "backup", Path.Combine(copy, "server.db"));
        Assert.True(code == 0, said);
        // A backup never overwrites an earlier one.
        Assert.Equal(1, Alone.Run(folder, "backup", Path.Combine(copy, "server.db")).Code);
        // The backup must not make any of these sign-ups fail.
        await meanwhile;
        // Other users of this computer can read neither the database nor its copy.
        if (!OperatingSystem.IsWindows())
            foreach (var file in (string[])[Path.Combine(folder, "server.db"), Path.Combine(copy, "server.db")])
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));

        // Starts in the folder of the copy, where there is a server.db but no server.json, so the
        // raised limits don't apply here.
        using var restored = new Alone(copy);
        using var mia = new Caller(null, restored.Address);
        // Asks for the 2,000 players in four requests of 500. They are sent only when Count goes
        // through the sequence.
        var known = before
            .Chunk(500)
            .SelectMany(numbers => mia.Ask(new GetUsersInfoById { userIds = string.Join(',', numbers) }));
        Assert.Equal(before.Length, known.Count());
        // The original may have given further numbers since the backup, and friends' lists contain them, so the copy
        // skips those.
        Assert.True(mia.SignUp().Number > 1296 + 10_000);
    }

    [Fact]
    public void A_backup_that_fails_leaves_nothing_that_looks_like_one()
    {
        // An empty file takes the place of the database, so the backup has nothing that it could
        // copy.
        File.WriteAllText(Path.Combine(folder, "server.db"), "");
        var (code, said) = Alone.Run(folder, "backup", Path.Combine(folder, "copy.db"));
        Assert.Equal((1, 1), (code, said.Trim().Split('\n').Length));
        // The pattern also finds partial or auxiliary files whose names begin like the copy's.
        Assert.Empty(Directory.GetFiles(folder, "copy*"));
    }

    /// <summary>
    /// Without an await the sign-ups go on in the background, which some tests use to keep a server
    /// busy.
    /// </summary>
    async Task<int[]> SignUp(int count, params Alone[] servers) =>
        [.. (await crowd.SignUp(count, [.. servers.Select(server => server.Address)])).Select(player => player.number)];

    void Write(string settings) => File.WriteAllText(Path.Combine(folder, "server.json"), settings);

    /// <summary>
    /// Asks again every 50 milliseconds and fails after 10 seconds. An exception from the condition
    /// ends the wait at once.
    /// </summary>
    static void Until(Func<bool> condition)
    {
        for (var since = Stopwatch.StartNew(); !condition(); Thread.Sleep(50))
            Assert.True(since.Elapsed < TimeSpan.FromSeconds(10), "It didn't happen.");
    }
}
