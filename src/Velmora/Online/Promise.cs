namespace Velmora.Online;

/// <summary>A request that counts, however late its answer comes. <see cref="Promises"/> keeps it.</summary>
public sealed class Promise(Request request)
{
    public Request Request => request;

    /// <summary>
    /// The key that goes with each try, so that the server does it only once. It is "" until the promise is first sent;
    /// until then the request may change.
    /// </summary>
    public string Key { get; set; } = "";

    /// <summary>Whether the server has answered and the result is stored.</summary>
    public bool IsKept { get; internal set; }

    /// <summary>Whether the server has refused the request for good.</summary>
    public bool IsRefused { get; internal set; }

    /// <summary>The HTTP status of the last try; 0 if nobody answered.</summary>
    public int Status { get; internal set; }

    /// <summary>Held while the promise is being sent, so that it isn't sent twice at the same time.</summary>
    internal Holds SendingHolds { get; } = new();

    /// <summary>Tells whether this is the same request. A player who asks twice for the same means it once.</summary>
    public bool IsFor(Request other)
    {
        other.Speaker = request.Speaker;
        return other.Path == request.Path && FormOf(other) == FormOf(request);
    }

    // ---- How a promise is stored

    public override string ToString() => $"{Key}|{Uri.EscapeDataString(request.Note)}|{request.Path}|{FormOf(request)}";

    /// <param name="make">Makes an empty request for a path; null if the game knows none.</param>
    /// <returns>Null if the text can't be read.</returns>
    public static Promise? Parse(string text, Func<string, Request?> make)
    {
        if (text.Split('|') is not [var key, var note, var path, var form] || make(path) is not { } request)
            return null;
        var fields = form.Split('&').Select(field => field.Split('=')).ToLookup(field => field[0], field => field[^1]);
        try
        {
            request.Describe(new Fields(name => fields[name].Select(Uri.UnescapeDataString).FirstOrDefault()));
        }
        catch (FormatException)
        {
            return null;
        }
        request.gameVersion = Request.CurrentVersion;
        request.Note = Uri.UnescapeDataString(note);
        return new(request) { Key = key };
    }

    static string FormOf(Request request)
    {
        var form = new Fields();
        request.Describe(form);
        return string.Join('&', form.Written.Select(field => $"{field.Name}={Uri.EscapeDataString(field.Value)}"));
    }
}
