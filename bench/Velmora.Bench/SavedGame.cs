using Velmora.Engine.Storage;

namespace Velmora.Bench;

/// <summary>Creates the saved games with which measurements begin.</summary>
static class SavedGame
{
    /// <summary>A player who has accepted the privacy policy, which would cover the game otherwise.</summary>
    public static Preferences With(params ReadOnlySpan<(string Key, int Value)> values)
    {
        var stored = new Preferences();
        stored.Set("AcceptedPrivacyPolicy", 1);
        foreach (var (key, value) in values)
            stored.Set(key, value);
        return stored;
    }
}
