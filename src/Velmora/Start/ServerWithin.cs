using System.Net;
using System.Text;
using Microsoft.Data.Sqlite;
using Velmora.Engine.Storage;
using Velmora.Online;
using Velmora.Packages;
using Velmora.Server;
using Velmora.Server.Storage;

namespace Velmora.Start;

/// <summary>
/// The game's server for a player who plays alone: the same as for thousands, but it opens no port and needs no
/// network. It starts with the first request. Requests to other addresses leave the game as usual.
/// </summary>
public sealed class ServerWithin : DelegatingHandler
{
    /// <summary>Whoever closes the game doesn't wait longer than this for the server's last write.</summary>
    static readonly TimeSpan longestClosing = TimeSpan.FromSeconds(2);

    readonly Lazy<GameServer?> server;
    readonly Action<string> log;
    volatile bool isClosed;

    /// <param name="file">The file with the server's tables; without one the server can't answer.</param>
    public ServerWithin(string? file, IWallClock clock, string signingKey, Action<string> log)
        : base(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false })
    {
        Clock = new ShiftedClock(clock);
        this.log = log;
        var settings = new ServerSettings
        {
            SigningKey = signingKey,
            Codes = () => Gifts.OfEverybody,
            Judges = GameJudges.All,
            NetworkLogin = token => NetworkLogins.At(Network, new(this, disposeHandler: false))(token),
        };
        server = new(() => file is null || isClosed ? null : Open(file, settings, Clock, log));
    }

    /// <summary>
    /// The address of the friends network, which tells the server who somebody is; "" if there is none.
    /// </summary>
    public string Network { get; set; } = "";

    /// <summary>Random numbers with a seed, for a game that is to be replayed exactly.</summary>
    public Random? Chance { get; init; }

    /// <summary>The device's time, unless developers set another.</summary>
    public ShiftedClock Clock { get; }

    protected override async Task<HttpResponseMessage> SendAsync(
        HttpRequestMessage request,
        CancellationToken cancellation
    )
    {
        var address = request.RequestUri!.AbsoluteUri;
        if (!address.StartsWith(ServerManager.AddressWithin, StringComparison.Ordinal))
            return await base.SendAsync(request, cancellation).ConfigureAwait(false);
        var path = address[ServerManager.AddressWithin.Length..];
        if (PackageShelf.Find(path) is { } package)
            return new HttpResponseMessage(HttpStatusCode.OK) { Content = ContentOf(package, request.Method) };
        // This server never has news.
        if (!path.StartsWith(Request.Folder, StringComparison.Ordinal))
            return new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent([]) };

        var form = request.Content is null ? "" : await request.Content.ReadAsStringAsync(cancellation);
        var question = Read(request, path[Request.Folder.Length..], form);
        var reply = server.Value is { } open ? await open.Answer(question).ConfigureAwait(false) : Reply.Later;
        if (reply.Reason != "")
            log($"The server within the game: {question.Path}, {reply.Reason}");
        return Write(reply);
    }

    Question Read(HttpRequestMessage request, string path, string form)
    {
        return new(path, WebForm.Parse(form))
        {
            AccountKey = request.Headers.Authorization?.Parameter ?? "",
            IdempotencyKey = Header("Idempotency-Key"),
            IfMatch = Header("If-Match"),
            NetworkToken = Header("Network-Token"),
            Chance = Chance,
        };

        string Header(string name) => request.Headers.TryGetValues(name, out var values) ? values.First() : "";
    }

    static HttpResponseMessage Write(Reply reply)
    {
        var response = new HttpResponseMessage((HttpStatusCode)reply.Status)
        {
            Content = new ByteArrayContent(Encoding.UTF8.GetBytes(reply.Text)),
        };
        if (reply.State > 0)
            response.Headers.ETag = new($"\"{reply.State}\"");
        if (reply.Refusal is { } refusal)
            response.Headers.Add(Refusals.Header, $"{refusal}");
        return response;
    }

    /// <summary>Returns a package, or only its size for a request that asks for nothing else.</summary>
    static HttpContent ContentOf(string file, HttpMethod method)
    {
        if (method != HttpMethod.Head)
            return new StreamContent(File.OpenRead(file));
        var nothing = new ByteArrayContent([]);
        nothing.Headers.ContentLength = new FileInfo(file).Length;
        return nothing;
    }

    protected override void Dispose(bool disposing)
    {
        // All answered requests are stored, and the current write ends. A request that comes later opens no server.
        isClosed = true;
        if (disposing && server.Value is { } open)
            open.DisposeAsync().AsTask().Wait(longestClosing);
        base.Dispose(disposing);
    }

    /// <summary>
    /// Opens the server. A damaged file is set aside, and the game makes a new account with its own save.
    /// </summary>
    static GameServer? Open(string file, ServerSettings settings, TimeProvider clock, Action<string> log)
    {
        try
        {
            try
            {
                return new GameServer(new SqliteEngine(file), settings, clock);
            }
            catch (SqliteException e) when (DatabaseFile.IsDamaged(e))
            {
                log($"The damaged {file} is kept as {DatabaseFile.SetAside(file)}: {e.Message}");
                return new GameServer(new SqliteEngine(file), settings, clock);
            }
        }
        catch (Exception e)
            when (e is SqliteException or IOException or UnauthorizedAccessException or NewerTablesException)
        {
            log($"The server within the game can't begin: {e.Message}");
            return null;
        }
    }
}
