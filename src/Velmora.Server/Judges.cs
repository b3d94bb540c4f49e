namespace Velmora.Server;

/// <summary>
/// What only the game can judge: whoever starts a server hands it in. Each gives the reason why something can't be, or null.
/// They are asked on any thread, before anybody has to wait for them.
/// </summary>
public sealed record Judges
{
    /// <summary>Whether somebody has really run that race in that time.</summary>
    public Func<SaveTimeAttackScore, string?> Race { get; init; } = static _ => null;

    /// <summary>Whether a challenge's rounds and hits can be read.</summary>
    public Func<SaveMatchMinigame1, string?> Challenge { get; init; } = static _ => null;

    /// <summary>Who wins when both recordings are played through the rounds: 1 the owner, 2 the other. Null if nobody can say.</summary>
    public Func<DuelRecord, int?> Duel { get; init; } = static _ => null;
}
