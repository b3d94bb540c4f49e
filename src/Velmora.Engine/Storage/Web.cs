namespace Velmora.Engine.Storage;

/// <summary>
/// Sends requests to servers. Answers arrive between two steps of the game, so that the same answers give the same
/// game.
/// </summary>
public sealed class Web
{
    const int MostBytesOfText = 4 << 20;

    readonly Func<WebRequest, Task<WebAnswer>> wire;
    readonly List<WebRequest> open = [];

    Web(Func<WebRequest, Task<WebAnswer>> wire) => this.wire = wire;

    /// <summary>Limits the speed of downloads, to try out a slow connection; 0 for no limit.</summary>
    public int BytesPerSecond { get; set; }

    /// <summary>Delays each answer by these seconds, to try out a distant server.</summary>
    public Func<float> SecondsToAnswer { get; set; } = static () => 0;

    /// <summary>Whether a request is still without an answer.</summary>
    public bool IsWaiting => open.Count > 0;

    /// <summary>Uses the real network, or the given handler, which may lead to a server within this program.</summary>
    public static Web Online(Func<HttpMessageHandler>? handler = null) => new(new HttpWire(handler).Ask);

    /// <summary>
    /// Answers requests with a function, for tests and for games without a network. A text arrives at once; null is a
    /// network error.
    /// </summary>
    public static Web Answering(Func<WebRequest, string?> answer) =>
        new(request => Task.FromResult(answer(request) is { } text ? new WebAnswer(200, text) : new WebAnswer(0, "")));

    /// <summary>Whether requests may go to this address: only encrypted ones leave this computer.</summary>
    public static bool Reaches(Uri address) => address.Scheme == Uri.UriSchemeHttps || address.IsLoopback;

    /// <summary>Sends a form with its fields in the given order.</summary>
    public WebRequest Post(
        string address,
        IReadOnlyList<(string Name, string Value)> fields,
        float timeoutSeconds,
        params IReadOnlyList<(string Name, string Value)> headers
    ) => Ask(new WebRequest(HttpMethod.Post, address, fields, headers, timeoutSeconds, MostBytesOfText));

    /// <summary>Downloads a text, a picture or a package.</summary>
    public WebRequest Get(
        string address,
        float timeoutSeconds,
        int mostBytes = MostBytesOfText,
        params IReadOnlyList<(string Name, string Value)> headers
    ) => Ask(new WebRequest(HttpMethod.Get, address, [], headers, timeoutSeconds, mostBytes));

    /// <summary>Asks only for the size of a file, which <see cref="WebRequest.TotalBytes"/> then returns.</summary>
    public WebRequest GetSize(string address, float timeoutSeconds) =>
        Ask(new WebRequest(HttpMethod.Head, address, [], [], timeoutSeconds, 0));

    /// <summary>Blocks until all open requests are answered, for a game that has to run the same way again.</summary>
    public void WaitForAnswers()
    {
        foreach (var request in open)
            request.answering!.Wait();
    }

    internal void Advance(float seconds)
    {
        for (var i = open.Count - 1; i >= 0; i--)
            if (open[i].Advance(seconds))
                open.RemoveAt(i);
    }

    WebRequest Ask(WebRequest request)
    {
        request.bytesPerSecond = BytesPerSecond;
        request.secondsToAnswer = SecondsToAnswer();
        request.answering = wire(request);
        open.Add(request);
        return request;
    }
}
