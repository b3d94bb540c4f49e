namespace Velmora.Server;

/// <summary>
/// Reads a URL-encoded form. A field that was sent twice stays there twice, so that the server can refuse the request.
/// </summary>
public static class WebForm
{
    public static List<KeyValuePair<string, string>> Parse(string form) =>
        form == "" ? [] : [.. form.Split('&').Select(Field)];

    static KeyValuePair<string, string> Field(string field)
    {
        var equals = field.IndexOf('=');
        return equals < 0 ? new(Decode(field), "") : new(Decode(field[..equals]), Decode(field[(equals + 1)..]));
    }

    static string Decode(string text) => Uri.UnescapeDataString(text.Replace('+', ' '));
}
