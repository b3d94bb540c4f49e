using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// A blow that the player has asked for before the hero could strike, because he was recovering from the last one,
/// dizzy or asleep. It comes as soon as he can, and hits the enemy for which it was meant. Any other command replaces
/// it.
/// </summary>
sealed class OwedBlow(Player hero)
{
    /// <summary>
    /// The time before a blow in which the player may let go of the key, and the blow comes all the same: he has seen
    /// it coming by then.
    /// </summary>
    public const float PromiseSeconds = 0.55f;

    /// <summary>The longest time that a step waits for an owed blow, in seconds.</summary>
    const float FirstSeconds = 0.45f;

    /// <summary>
    /// Whether the player's command outlasts sleep, a hit, or a key that goes up too soon. Only in a race it doesn't,
    /// so that times stay comparable.
    /// </summary>
    public static bool Outlasts => Caution.IsUnhurried;

    /// <summary>The enemy that stood there when the player asked for the blow.</summary>
    Enemy? target;

    /// <summary>The direction of the owed blow; None if there is none.</summary>
    public Direction Towards { get; private set; } = Direction.None;

    bool IsOwed => Towards != Direction.None;

    /// <summary>Tells whether the owed blow is for that cell. A key that is only held owes none.</summary>
    public bool IsFor(Vector2Int cell) => IsOwed && !hero.sleeping && cell == hero.currentPosIndex + Towards;

    /// <summary>Tells whether the owed blow comes within that time.</summary>
    public bool ComesWithin(float seconds) => IsOwed && !hero.sleeping && hero.Fight.IsReadyWithin(seconds);

    /// <summary>
    /// Tells whether the blow comes before a step that is pressed right after it, because the player means both. A hero
    /// in danger makes the step first.
    /// </summary>
    public bool ComesBefore(Direction press) =>
        press != Towards
        && ComesWithin(FirstSeconds)
        && hero.Fight.EnemyAt(Towards) is { isHidden: false } enemy
        && hero.Fight.Caution.MayStayFor(enemy);

    /// <summary>Notes that the player has asked for a blow on that side.</summary>
    public void Ask(Direction towards)
    {
        Towards = towards;
        target = hero.Fight.EnemyAt(towards);
    }

    /// <summary>
    /// Keeps the blow when the player lets go of the key, if the hero has drawn back already and the player has seen
    /// it.
    /// </summary>
    /// <returns>Whether the hero strikes all the same.</returns>
    public bool Keep(Direction drawn)
    {
        if (!IsOwed && Outlasts && hero.Fight.IsReadyWithin(PromiseSeconds) && hero.Fight.FindsEnemy(drawn))
            Ask(drawn);
        return IsOwed;
    }

    public void Forget() => Towards = Direction.None;

    /// <summary>
    /// Ends the owed blow, and tells where to strike. An enemy that has stepped aside is still struck if it stands
    /// beside the hero, but not followed.
    /// </summary>
    /// <returns>The direction in which to strike; None if no enemy is there any more.</returns>
    public Direction Take()
    {
        var towards = Towards;
        if (
            IsOwed
            && !hero.Fight.FindsEnemy(towards)
            && target is { dead: false, isHidden: false, currentPosIndex: var cell }
            && cell.IsBeside(hero.currentPosIndex)
        )
            towards = hero.currentPosIndex.DirectionTo(cell);
        Forget();
        return towards != Direction.None && hero.Fight.FindsEnemy(towards) ? towards : Direction.None;
    }
}
