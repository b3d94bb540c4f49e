using Velmora.Engine.Storage;

namespace Velmora.Bench;

/// <summary>Creates the saved games with which measurements begin.</summary>
static class SavedGame
{
    /// <summary>
    /// A save with these values, of a player who has accepted the privacy policy: its screen would cover the game
    /// otherwise.
    /// </summary>
    public static Preferences With(params ReadOnlySpan<(string Key, int Value)> values)
    {
        var stored = new Preferences();
        stored.Set("AcceptedPrivacyPolicy", 1);
        foreach (var (key, value) in values)
            stored.Set(key, value);
        return stored;
    }
}
