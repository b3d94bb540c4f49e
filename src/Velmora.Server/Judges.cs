namespace Velmora.Server;

/// <summary>
/// What only the game can judge: whoever starts a server hands it in. Each gives the reason why something can't be, or null.
/// They are asked on any thread, before anybody has to wait for them.
/// </summary>
public sealed record Judges
{
    /// <summary>Whether somebody has really run that race in that time.</summary>
    public Func<SaveTimeAttackScore, Objection?> Race { get; init; } = static _ => null;

    /// <summary>Whether a challenge's rounds and hits can be read.</summary>
    public Func<SaveMatchMinigame1, string?> Challenge { get; init; } = static _ => null;

    /// <summary>
    /// Who wins when both recordings are played through the rounds: 1 the owner, 2 the other, 0 if that can't have been. Null
    /// if nobody can say.
    /// </summary>
    public Func<DuelRecord, int?> Duel { get; init; } = static _ => null;

    /// <summary>
    /// Plays for somebody made up, with a hand from 1 to 10 and a seed: begins that duel if it has no rounds yet, else answers
    /// it. Null where only players duel.
    /// </summary>
    public Action<DuelRecord, int, int>? RivalDuel { get; init; }
}
