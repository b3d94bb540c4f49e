using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Makes the hero stop on a walk where a key that is only still held may not mean the next step: before a temple's
/// portal, and behind a stone that has reached its plate.
/// </summary>
sealed class Hesitation(Player hero)
{
    /// <summary>Seconds after which the hero walks on if the key is still down.</summary>
    public const float Seconds = 0.4f;

    bool hasHesitated;

    /// <summary>
    /// The direction in which the key that is still held has pushed a stone; None if it has pushed none.
    /// </summary>
    Direction pushedWay = Direction.None;

    static LocationManager Places => LocationManager.Instance;

    /// <summary>Whether the hero should stop before his next step.</summary>
    public bool IsDue => IsBeforePlate || !hasHesitated && IsBeforePortal;

    /// <summary>Notes that the hero stops. Before a portal he does so only once.</summary>
    public void Begin() => hasHesitated = true;

    /// <summary>Notes that the held key has pushed a stone.</summary>
    public void RememberPush() => pushedWay = hero.direction;

    /// <summary>Notes that the hero has made a step, so that he may hesitate again.</summary>
    public void EndStep() => hasHesitated = false;

    /// <summary>Notes that the player has let go of the key.</summary>
    public void LetGo()
    {
        hasHesitated = false;
        pushedWay = Direction.None;
    }

    bool IsBeforePortal =>
        Places.isOnCheckpoint
        && !InputManager.Instance.IsLed
        && Places.Grid.FloorAt<TownPortal>(hero.currentPosIndex + hero.direction) is { Invites: false };

    /// <summary>
    /// Whether the hero has pushed a stone onto its plate. It stays there until the player presses anew: a stone that
    /// has gone too far can rarely be brought back.
    /// </summary>
    bool IsBeforePlate =>
        Caution.IsUnhurried
        && pushedWay == hero.direction
        && Places.Grid.ThingAt<PuzzleStone>(hero.currentPosIndex + hero.direction) is { IsOnPlate: true };
}
