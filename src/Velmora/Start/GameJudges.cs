using Velmora.Minigames;
using Velmora.Races;
using Velmora.Server;

namespace Velmora.Start;

/// <summary>The game's rules that a server needs: whether a race or a duel is valid, and who wins.</summary>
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
