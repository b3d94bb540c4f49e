using Velmora.Engine.Storage;
using HttpStatusCode = System.Net.HttpStatusCode;

namespace Velmora.Online;

/// <summary>A request on its way, and the server's answer.</summary>
public sealed class Sent<T>(Request<T> request, WebRequest web)
{
    (bool IsUsable, T Answer, string Problem)? read;

    public string Path => request.Path;
    public bool IsDone => web.IsDone;

    /// <summary>The HTTP status; 0 if nobody has answered.</summary>
    public int Status => web.Status;

    /// <summary>
    /// Whether the status is 200. The text may still come from somebody else, such as a hotel's login page.
    /// </summary>
    public bool IsAnswered => Status == (int)HttpStatusCode.OK;

    /// <summary>Whether the server doesn't accept this computer's key to the account.</summary>
    public bool IsKeyRefused => Status == (int)HttpStatusCode.Unauthorized;

    public string Text => web.Text;

    /// <summary>The state of the player's record on the server; "" if the answer doesn't tell it.</summary>
    public string State => web.Header("ETag").Trim('"');

    /// <summary>Whether the server has sent something that answers this request.</summary>
    public bool IsUsable => Read().IsUsable;

    public T Answer => Read().Answer;

    /// <summary>Why there is no answer; "" if the server just refuses.</summary>
    public string Problem => Read().Problem;

    /// <summary>Why the server has refused the request; null if it hasn't, or if nobody has answered.</summary>
    public Refusal? Refusal => Refusals.Read(web.Header(Refusals.Header), web.Succeeded ? Text : "");

    /// <summary>Whether the request is refused for good, so that sending it again would be no use.</summary>
    public bool IsRefused => !IsUsable && Refusal is { } refusal && !refusal.MayPass;

    /// <summary>
    /// Reads the answer once. A text that doesn't fit the request comes from somebody else, such as a hotel's login
    /// page.
    /// </summary>
    (bool IsUsable, T Answer, string Problem) Read() => read ??= Judge();

    (bool IsUsable, T Answer, string Problem) Judge()
    {
        if (!web.Succeeded)
            return (false, default!, web.Error);
        if (Refusals.Read("", Text) is not null)
            return (false, default!, "");
        try
        {
            return (true, request.Answer.Read(Text), "");
        }
        catch (FormatException)
        {
            return (false, default!, "");
        }
    }
}
