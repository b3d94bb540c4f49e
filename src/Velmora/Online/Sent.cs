using Velmora.Engine.Storage;

namespace Velmora.Online;

/// <summary>A request on its way, and what came back.</summary>
public sealed class Sent<T>(Request<T> request, WebRequest web)
{
    (bool IsUsable, T Answer, string Problem)? read;

    public string Path => request.Path;
    public bool IsDone => web.IsDone;

    /// <summary>0 if nobody has answered.</summary>
    public int Status => web.Status;

    public string Text => web.Text;

    /// <summary>Of the record on the server; "" if it doesn't say.</summary>
    public string State => web.Header("ETag").Trim('"');

    /// <summary>The server has said something that answers this request.</summary>
    public bool IsUsable => Read().IsUsable;

    public T Answer => Read().Answer;

    /// <summary>Why there is no answer; "" if the server just refuses.</summary>
    public string Problem => Read().Problem;

    /// <summary>Why it isn't done, or doesn't count; null if it does, or if nobody has answered.</summary>
    public Refusal? Refusal => Refusals.Read(web.Header(Refusals.Header), web.Succeeded ? Text : "");

    /// <summary>Refused for good: to send the same again would be no use.</summary>
    public bool IsRefused => !IsUsable && Refusal is { } refusal && !refusal.MayPass;

    /// <summary>What the endpoint can't answer comes from somebody else, such as a hotel's login page.</summary>
    (bool IsUsable, T Answer, string Problem) Read()
    {
        if (read is { } known)
            return known;
        if (!web.Succeeded)
            return (read = (false, default!, web.Error)).Value;
        if (Refusals.Read("", Text) is not null)
            return (read = (false, default!, "")).Value;
        try
        {
            return (read = (true, request.Answer.Read(Text), "")).Value;
        }
        catch (FormatException)
        {
            return (read = (false, default!, "")).Value;
        }
    }
}
