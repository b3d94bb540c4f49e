namespace Velmora.Online;

/// <summary>A request that counts, however late its answer comes. <see cref="Promises"/> keeps it.</summary>
public sealed class Promise(Request request)
{
    public Request Request => request;

    /// <summary>The same for each try, so the server does it once. "" as long as it hasn't left: until then it may change.</summary>
    public string Key { get; set; } = "";

    /// <summary>The server has answered, and what follows from it is stored.</summary>
    public bool IsKept { get; internal set; }

    /// <summary>The server says no, for good.</summary>
    public bool IsRefused { get; internal set; }

    /// <summary>Of the last try; 0 if nobody was there.</summary>
    public int Status { get; internal set; }

    internal Holds Ways { get; } = new();

    /// <summary>Whoever asks twice for the same means it once.</summary>
    public bool IsFor(Request other)
    {
        other.Speaker = request.Speaker;
        return other.Path == request.Path && FormOf(other) == FormOf(request);
    }

    // ---- As it lies in the save

    public override string ToString() => $"{Key}|{Uri.EscapeDataString(request.Note)}|{request.Path}|{FormOf(request)}";

    /// <param name="make">A request of that path; null if the game knows none.</param>
    /// <returns>Null if nobody can read it.</returns>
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
        (request.gameVersion, request.Note) = (Request.CurrentVersion, Uri.UnescapeDataString(note));
        return new(request) { Key = key };
    }

    static string FormOf(Request request)
    {
        var form = new Fields();
        request.Describe(form);
        return string.Join('&', form.Written.Select(field => $"{field.Name}={Uri.EscapeDataString(field.Value)}"));
    }
}
