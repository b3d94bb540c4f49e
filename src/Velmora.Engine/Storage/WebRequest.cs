using System.Text;

namespace Velmora.Engine.Storage;

/// <summary>
/// A request to a server, and its answer. Wait for it with <c>yield return Wait.Until(() => request.IsDone)</c>. The
/// answer comes from outside, so read it strictly.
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

    /// <summary>Whether the request was answered or has failed.</summary>
    public bool IsDone => answer is not null;

    public bool Succeeded => Status is >= 200 and < 300;

    /// <summary>
    /// No answer has come: there is no network or no such server, it took too long, or the request was aborted.
    /// </summary>
    public bool IsNetworkError => IsDone && Status == 0;

    /// <summary>The HTTP status of the answer, such as 404 for an unknown address; 0 without an answer.</summary>
    public int Status => answer?.Status ?? 0;

    /// <summary>The reason for a failure, in words for the log.</summary>
    public string Error => answer?.Error ?? "";

    public byte[] Body => answer?.Body ?? [];

    public string Text => answer?.Text ?? "";

    /// <summary>Returns one of the answer's headers; "" if it is missing.</summary>
    public string Header(string name) => answer?.Headers.GetValueOrDefault(name) ?? "";

    public long ReceivedBytes => Interlocked.Read(ref received);

    /// <summary>The size of the answer in bytes; 0 if the server hasn't told it.</summary>
    public long TotalBytes => Interlocked.Read(ref total);

    /// <summary>The received share of the answer, from 0 to 1.</summary>
    public float Progress =>
        Succeeded ? 1
        : TotalBytes == 0 ? 0
        : (float)ReceivedBytes / TotalBytes;

    public void Abort() => End("Aborted.");

    /// <returns>Whether the request is over.</returns>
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

/// <summary>The answer to a request. Status 0 means that none has come.</summary>
sealed record WebAnswer(int Status, byte[] Body)
{
    public WebAnswer(int status, string text)
        : this(status, Encoding.UTF8.GetBytes(text)) { }

    /// <summary>
    /// The body as a text. It is kept, because lists are long and their text is read again and again.
    /// </summary>
    public string Text => field ??= Encoding.UTF8.GetString(Body);

    public string Error { get; init; } = "";
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();
}
