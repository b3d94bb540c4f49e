using System.Text.Json;

namespace Velmora.Online;

/// <summary>
/// Questions to the friends network. The game asks them, and so does its server, which doesn't simply believe a game
/// who the player is.
/// </summary>
public static class NetworkQueries
{
    public const string OwnProfile = "/me?fields=id,first_name,picture.width(120).height(120)";

    /// <summary>Asks for the player's first 100 friends, which is as many as his list ever shows.</summary>
    public const string Friends = "/me/friends?fields=id,first_name,last_name,picture.width(128).height(128)&limit=100";

    /// <summary>Returns a value of an answer, or of an entry in it, by its name; undefined if there is none.</summary>
    public static JsonElement Property(JsonElement entry, string name) =>
        entry.ValueKind == JsonValueKind.Object && entry.TryGetProperty(name, out var value) ? value : default;

    /// <summary>
    /// Returns a text by its name; "" if there is none, or if it was cut in the middle of a character.
    /// </summary>
    public static string Text(JsonElement entry, string name)
    {
        try
        {
            return Property(entry, name) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : "";
        }
        catch (InvalidOperationException)
        {
            return "";
        }
    }

    /// <summary>Reads an answer; null if it isn't JSON, such as a hotel's login page.</summary>
    public static JsonDocument? Parse(string answer)
    {
        try
        {
            return JsonDocument.Parse(answer);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
