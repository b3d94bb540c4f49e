namespace Velmora.TownLife;

/// <summary>What awaits him in the town. Much may be new at once, but each arrival brings only the first of it.</summary>
static class Welcome
{
    static SaveManager Save => SaveManager.Instance;

    /// <param name="left">Where he comes from.</param>
    public static void Greet(Location? left)
    {
        if (Save.ComingFromTreasureRoom)
        {
            Save.ComingFromTreasureRoom = false;
            ScreenManager.Instance.Open<ScreenWorldSelection>();
        }
        else if (left is TreasureRoom || HasSeenTheGame)
            AskForOpinion();
    }

    /// <summary>He has come back to the game, and has got far enough.</summary>
    static bool HasSeenTheGame => Save.BootCount >= 2 && WorldBadge.IsWon(0);

    static void AskForOpinion()
    {
        if (!Save.AlreadyRateGame)
            ScreenManager.Instance.Open<ScreenRateGame>();
    }
}
