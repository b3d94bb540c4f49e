namespace Velmora.Core;

/// <summary>
/// There is one game at a time. Who starts another copy, perhaps because he lost sight of the first, rings here: the first
/// one's window comes to the front.
/// </summary>
public sealed class Doorbell : Manager<Doorbell>
{
    const float ListenSeconds = 0.5f;

    /// <summary>Beside the saved game, which both copies want.</summary>
    static string BellOf(string savedGame) => savedGame + ".bell";

    public static void Ring(string savedGame)
    {
        try
        {
            File.WriteAllBytes(BellOf(savedGame), []);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Then he has to find the window himself.
        }
    }

    protected override void Start()
    {
        if (Game.Outside.Preferences.File is { } savedGame)
            StartRoutine(Listen(BellOf(savedGame)));
    }

    IEnumerator<Wait> Listen(string bell)
    {
        File.Delete(bell);
        while (true)
        {
            yield return Wait.RealSeconds(ListenSeconds);
            if (!File.Exists(bell))
                continue;
            File.Delete(bell);
            Game.Outside.Screen.IsWanted = true;
        }
    }
}
