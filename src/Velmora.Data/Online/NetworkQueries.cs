using System.Text.Json;

namespace Velmora.Online;

/// <summary>What is asked of the friends network: by the game, and by its server, which believes no game who somebody is.</summary>
public static class NetworkQueries
{
    public const string OwnProfile = "/me?fields=id,first_name,picture.width(120).height(120)";
    public const string Friends = "/me/friends?fields=id,first_name,last_name,picture.width(128).height(128)&limit=100";

    /// <summary>What an answer, or an entry in it, has under that name; undefined if it has nothing.</summary>
    public static JsonElement Of(JsonElement entry, string name) =>
        entry.ValueKind == JsonValueKind.Object && entry.TryGetProperty(name, out var value) ? value : default;

    /// <summary>"" where there is no such text.</summary>
    public static string Text(JsonElement entry, string name) =>
        Of(entry, name) is { ValueKind: JsonValueKind.String } value ? value.GetString()! : "";

    /// <summary>Null for anything else, such as a hotel's login page.</summary>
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
