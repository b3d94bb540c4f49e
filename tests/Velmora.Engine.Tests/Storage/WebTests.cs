/*
 * Checks web requests against a listener on this computer, with the test playing the server. A
 * request is started, the test accepts its connection, reads it with Hear and answers with raw
 * text through Say. The result reaches the request while the game steps, so StepUntil moves the
 * game on until it is there. Tests of patience count game steps instead, and one of them uses a
 * Web that answers without a network.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Velmora.Engine.Storage;

namespace Velmora.Engine.Tests.Storage;

/// <summary>Real requests to a small server of the test's own.</summary>
public sealed class WebTests : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port. The listener must be started before Address is
    /// read, as the real port is known only then.
    /// </summary>
    readonly TcpListener server = new(IPAddress.Loopback, 0);
    readonly Web web = Web.Online();
    readonly Game game;

    public WebTests()
    {
        server.Start();
        game = new Game(new Outside { Web = web });
    }

    string Address => $"http://{server.LocalEndpoint}/save";

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_form_arrives_in_order_and_its_answer_between_two_steps()
    {
        var request = web.Post(Address, [("z", "1"), ("a", "ü & b")], 7, ("Idempotency-Key", "k1"));

        using var caller = server.AcceptSocket();
        // The body may arrive after the headers, so reading goes on until its last characters. In
        // a form, "&" becomes %26 and a space becomes a plus sign.
        var heard = Hear(caller, "%26+b");
        Assert.StartsWith("POST /save ", heard);
        Assert.Contains("Idempotency-Key: k1\r\n", heard);
        // "z" stays before "a": the fields keep the order in which they were given.
        Assert.EndsWith("\r\n\r\nz=1&a=%C3%BC+%26+b", heard);
        Say(caller, "HTTP/1.1 200 OK\r\nETag: \"7\"\r\nContent-Length: 2\r\n\r\nok");

        // The answer is on its way, but a request changes only while the game moves on, so no game
        // code sees it change halfway through a step.
        Assert.False(request.IsDone);
        StepUntil(() => request.IsDone);
        Assert.Equal((true, "ok", "\"7\""), (request.Succeeded, request.Text, request.Header("etag")));
    }

    [Fact]
    public void A_refusal_is_one_thing_and_no_answer_another()
    {
        var refused = web.Get(Address, 7);
        using (var caller = server.AcceptSocket())
        {
            Hear(caller, "\r\n\r\n");
            Say(caller, "HTTP/1.1 302 Found\r\nLocation: /login\r\nContent-Length: 0\r\n\r\n");
            StepUntil(() => refused.IsDone);
        }
        // A redirect isn't followed. It counts as an answer, so it is no success but no network
        // error either.
        Assert.Equal((302, false, false), (refused.Status, refused.Succeeded, refused.IsNetworkError));

        var silent = web.Get(Address, 7);
        // Seven seconds are 840 steps. No real time needs to pass, since patience is measured in
        // game time, and the extra step below leaves room for rounding.
        for (var step = 0; step < 7 * 120; step++)
        {
            Assert.False(silent.IsDone);
            game.Step();
        }
        game.Step();
        var unsafely = web.Get("http://velmora.example/", 7);
        StepUntil(() => unsafely.IsDone);
        Assert.True(silent.IsNetworkError && unsafely.IsNetworkError);
    }

    [Fact]
    public void A_download_tells_how_far_it_is_and_can_be_ended()
    {
        var request = web.Get(Address, 600, mostBytes: 1000);
        using var caller = server.AcceptSocket();
        Hear(caller, "\r\n\r\n");
        Say(caller, "HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\n" + new string('x', 250));
        StepUntil(() => request.Progress == 0.25f);

        request.Abort();

        // The request is done at once, without another step.
        Assert.True(request.IsDone && request.IsNetworkError);
        // Receiving zero bytes means that the other end has closed the connection, so the download
        // has really ended.
        Assert.Equal(0, caller.Receive(new byte[1]));
    }

    [Theory]
    [InlineData("https://velmora.example/", true)]
    [InlineData("http://localhost:8080/", true)]
    [InlineData("http://127.0.0.1/", true)]
    [InlineData("http://[::1]/", true)]
    [InlineData("http://velmora.example/", false)]
    [InlineData("http://localhost.velmora.example/", false)]
    [InlineData("http://127.0.0.1.velmora.example/", false)]
    [InlineData("http://localhost@velmora.example/", false)]
    [InlineData("http://192.168.0.1/", false)]
    [InlineData("ws://velmora.example/", false)]
    public void Only_encrypted_requests_leave_this_computer(string address, bool mayGo) =>
        Assert.Equal(mayGo, Web.Reaches(new(address)));

    /// <summary>Half a save would be worse than none.</summary>
    [Theory]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Le")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhalf")]
    [InlineData("HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n4\r\nhalf\r\n")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\ntoo long!")]
    [InlineData("HTTP/1.1 200 OK\r\nContent-Length: 8\r\n\r\nall of it", "all of i")]
    public void An_answer_that_is_cut_or_too_long_is_none(string said, string text = "")
    {
        // With a limit of 8 bytes, "too long!" is one byte too many. "all of it" has 9 as well,
        // but its header announces 8, so the answer is complete without the last letter.
        var request = web.Get(Address, 60, mostBytes: 8);
        // The connection is closed before the game steps on, which tells the request that nothing
        // more will come.
        using (var caller = server.AcceptSocket())
        {
            Hear(caller, "\r\n\r\n");
            Say(caller, said);
        }
        StepUntil(() => request.IsDone);
        Assert.Equal((text, text == "", text != ""), (request.Text, request.IsNetworkError, request.Succeeded));
    }

    [Theory]
    [InlineData(0, 1, true)]
    [InlineData(2, 240, true)]
    [InlineData(6.9f, 828, true)]
    [InlineData(7.1f, 840, false)]
    public void A_slow_answer_counts_until_the_patience_ends(float seconds, int steps, bool counts)
    {
        var slow = Web.Answering(static _ => "ok");
        slow.SecondsToAnswer = () => seconds;
        using var other = new Game(new Outside { Web = slow });
        var (request, taken) = (slow.Get(Address, 7), 0);
        for (; !request.IsDone; taken++)
            other.Step();
        // Two seconds take 240 steps and 6.9 take 828. At 7.1 the patience of 7 seconds ends
        // first, after 840. One step more is allowed for rounding.
        Assert.InRange(taken, steps, steps + 1);
        Assert.Equal((counts, !counts), (request.Text == "ok", request.IsNetworkError));
    }

    /// <summary>The network takes real time, so the game does, too.</summary>
    void StepUntil(Func<bool> condition)
    {
        // Each round waits 5 milliseconds and moves the game on by as much. After a thousand
        // rounds, at least five seconds, the test fails instead of hanging.
        for (var wait = 0; !condition(); wait++)
        {
            Assert.True(wait < 1000, "It never came.");
            Thread.Sleep(5);
            game.Advance(0.005);
        }
    }

    static string Hear(Socket caller, string end)
    {
        var heard = "";
        var piece = new byte[4096];
        // A request can arrive in several pieces, so they are joined until the expected end is
        // there. That text must be the last of the request, since nothing after it is waited for.
        while (!heard.EndsWith(end, StringComparison.Ordinal))
            heard += Encoding.ASCII.GetString(piece, 0, caller.Receive(piece));
        return heard;
    }

    static void Say(Socket caller, string answer) => caller.Send(Encoding.ASCII.GetBytes(answer));
}
