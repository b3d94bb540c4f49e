using System.Text;

namespace Velmora.Engine.Storage;

/// <summary>
/// A question to a server, and its answer: <c>yield return Wait.Until(() => request.IsDone)</c>. The answer comes from
/// outside, so read it strictly.
/// </summary>
public sealed class WebRequest(
    HttpMethod method,
    string address,
    IReadOnlyList<(string Name, string Value)> fields,
    IReadOnlyList<(string Name, string Value)> headers,
    float timeoutSeconds,
    int mostBytes
)
{
    readonly CancellationTokenSource cancelling = new();
    float secondsLeft = timeoutSeconds;
    WebAnswer? answer;
    internal Task<WebAnswer>? answering;
    internal long received;
    internal long total;
    internal int bytesPerSecond;
    internal float secondsToAnswer;

    public HttpMethod Method => method;
    public string Address => address;
    public IReadOnlyList<(string Name, string Value)> Fields => fields;
    public IReadOnlyList<(string Name, string Value)> Headers => headers;
    internal int MostBytes => mostBytes;
    internal CancellationToken Cancelled => cancelling.Token;

    /// <summary>There is an answer, or there will be none.</summary>
    public bool IsDone => answer is not null;

    public bool Succeeded => Status is >= 200 and < 300;

    /// <summary>Nobody answered: no network, no such server, too late, aborted.</summary>
    public bool IsNetworkError => IsDone && Status == 0;

    /// <summary>What the server says of itself: 404 when it doesn't know the address. 0 without an answer.</summary>
    public int Status => answer?.Status ?? 0;

    /// <summary>Why it failed, in words for the log.</summary>
    public string Error => answer?.Error ?? "";

    public byte[] Body => answer?.Body ?? [];

    public string Text => answer?.Text ?? "";

    /// <summary>One of the answer's headers, or nothing.</summary>
    public string Header(string name) => answer?.Headers.GetValueOrDefault(name) ?? "";

    public long ReceivedBytes => Interlocked.Read(ref received);

    /// <summary>0 while, or because, the server doesn't say.</summary>
    public long TotalBytes => Interlocked.Read(ref total);

    /// <summary>0 to 1.</summary>
    public float Progress =>
        Succeeded ? 1
        : TotalBytes == 0 ? 0
        : (float)ReceivedBytes / TotalBytes;

    public void Abort() => End("Aborted.");

    /// <returns>It is over.</returns>
    internal bool Advance(float seconds)
    {
        secondsLeft -= seconds;
        secondsToAnswer -= seconds;
        if (!IsDone && secondsToAnswer <= 0 && answering is { IsCompleted: true })
            answer = answering.Result;
        if (secondsLeft <= 0)
            End("No answer in time.");
        return IsDone;
    }

    void End(string reason)
    {
        if (IsDone)
            return;
        answer = new WebAnswer(0, "") { Error = reason };
        cancelling.Cancel();
    }
}

/// <summary>What came back. Status 0: nothing did.</summary>
sealed record WebAnswer(int Status, byte[] Body)
{
    public WebAnswer(int status, string text)
        : this(status, Encoding.UTF8.GetBytes(text)) { }

    /// <summary>Lists are long, and their text is asked for again and again.</summary>
    public string Text => field ??= Encoding.UTF8.GetString(Body);

    public string Error { get; init; } = "";
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();
}
