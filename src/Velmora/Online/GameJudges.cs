using Velmora.Minigames;
using Velmora.Races;
using Velmora.Server;

namespace Velmora.Online;

/// <summary>What the server leaves to the game, wherever it runs.</summary>
public static class GameJudges
{
    public static Judges All { get; } =
        new()
        {
            Race = RaceJudge.Objection,
            Challenge = DuelJudge.Objection,
            Duel = static duel => (int)DuelJudge.Winner(duel),
            RivalDuel = RivalHand.Play,
        };
}
