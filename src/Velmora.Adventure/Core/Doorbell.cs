namespace Velmora.Core;

/// <summary>
/// Keeps the game to one running copy. If the player starts a second one, perhaps because he has lost sight of the
/// first, the second copy rings here, and the window of the first comes to the front.
/// </summary>
public sealed class Doorbell : Manager<Doorbell>
{
    const float ListenSeconds = 0.5f;

    /// <summary>The bell is a file beside the saved game, which both copies use.</summary>
    static string BellOf(string savedGame) => savedGame + ".bell";

    public static void Ring(string savedGame)
    {
        try
        {
            File.WriteAllBytes(BellOf(savedGame), []);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // If the bell can't be rung, the player has to find the window himself.
        }
    }

    protected override void Start()
    {
        if (Game.Outside.Preferences.File is { } savedGame)
            StartRoutine(Listen(BellOf(savedGame)));
    }

    IEnumerator<Wait> Listen(string bell)
    {
        // Somebody may have rung just as the last game ended.
        TryTake(bell);
        while (true)
        {
            yield return Wait.RealSeconds(ListenSeconds);
            if (TryTake(bell))
                Game.Outside.Screen.IsWanted = true;
        }
    }

    /// <summary>
    /// Takes a rung bell away. While another program still uses the file, the bell stays for the next time.
    /// </summary>
    static bool TryTake(string bell)
    {
        try
        {
            if (!File.Exists(bell))
                return false;
            File.Delete(bell);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
