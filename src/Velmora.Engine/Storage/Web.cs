namespace Velmora.Engine.Storage;

/// <summary>
/// Asks servers. What they answer arrives between two steps of the game, so that the same answers make the same game.
/// </summary>
public sealed class Web
{
    const int MostBytesOfText = 4 << 20;

    readonly Func<WebRequest, Task<WebAnswer>> wire;
    readonly List<WebRequest> open = [];

    Web(Func<WebRequest, Task<WebAnswer>> wire) => this.wire = wire;

    /// <summary>For trying out a slow line; 0 is as fast as it goes.</summary>
    public int BytesPerSecond { get; set; }

    /// <summary>For trying out a long way: so many seconds of the game an answer is on it.</summary>
    public Func<float> SecondsToAnswer { get; set; } = static () => 0;

    /// <summary>Something has been asked, and nothing has come back yet.</summary>
    public bool IsWaiting => open.Count > 0;

    /// <summary>The real network, or a server within this program that a handler leads to.</summary>
    public static Web Online(Func<HttpMessageHandler>? handler = null) => new(new HttpWire(handler).Ask);

    /// <summary>A text answers at once, null is a network error: for tests, and for a game that stays alone.</summary>
    public static Web Answering(Func<WebRequest, string?> answer) =>
        new(request => Task.FromResult(answer(request) is { } text ? new WebAnswer(200, text) : new WebAnswer(0, "")));

    /// <summary>Only encrypted connections leave this computer.</summary>
    public static bool Reaches(Uri address) => address.Scheme == Uri.UriSchemeHttps || address.IsLoopback;

    /// <summary>Sends a form, its fields in the order given.</summary>
    public WebRequest Post(
        string address,
        IReadOnlyList<(string Name, string Value)> fields,
        float timeoutSeconds,
        params IReadOnlyList<(string Name, string Value)> headers
    ) => Ask(new WebRequest(HttpMethod.Post, address, fields, headers, timeoutSeconds, MostBytesOfText));

    /// <summary>Fetches a text, a picture or a package.</summary>
    public WebRequest Get(
        string address,
        float timeoutSeconds,
        int mostBytes = MostBytesOfText,
        params IReadOnlyList<(string Name, string Value)> headers
    ) => Ask(new WebRequest(HttpMethod.Get, address, [], headers, timeoutSeconds, mostBytes));

    /// <summary>Asks only for <see cref="WebRequest.TotalBytes"/>.</summary>
    public WebRequest GetSize(string address, float timeoutSeconds) =>
        Ask(new WebRequest(HttpMethod.Head, address, [], [], timeoutSeconds, 0));

    WebRequest Ask(WebRequest request)
    {
        (request.bytesPerSecond, request.secondsToAnswer) = (BytesPerSecond, SecondsToAnswer());
        request.answering = wire(request);
        open.Add(request);
        return request;
    }

    /// <summary>Until everybody has answered who was asked: for a game that is to run the same way again.</summary>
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
}
