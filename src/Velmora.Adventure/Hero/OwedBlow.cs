using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// A blow that the player has asked for before the hero could strike: while he recovers from the last one, is dizzy, or sleeps. It
/// comes as soon as he can, and finds whoever it was meant for. Any other wish takes its place.
/// </summary>
sealed class OwedBlow(Player hero)
{
    /// <summary>Everybody has seen by then that a held key will strike again: whoever lets go just before means that blow, too.</summary>
    const float PromiseSeconds = 0.55f;

    /// <summary>So long a step waits for his blow.</summary>
    const float FirstSeconds = 0.45f;

    /// <summary>
    /// The player's word outlasts whatever keeps the hero: sleep, a hit, a key that goes up too soon. Only in a race it doesn't, so that
    /// its times stay comparable.
    /// </summary>
    public static bool Outlasts => Caution.IsUnhurried;

    /// <summary>The enemy that stood there when he was told to strike.</summary>
    Enemy? target;

    /// <summary>None when he owes nobody a blow.</summary>
    public Direction Towards { get; private set; } = Direction.None;

    bool IsOwed => Towards != Direction.None;

    /// <summary>A press that came since his last blow. A key that is still held doesn't count.</summary>
    public bool IsFor(Vector2Int cell) => IsOwed && !hero.sleeping && cell == hero.currentPosIndex + Towards;

    /// <summary>He is about to strike.</summary>
    public bool ComesWithin(float seconds) => IsOwed && !hero.sleeping && hero.Fight.IsReadyWithin(seconds);

    /// <summary>
    /// Whoever presses on at once means both: a blow that is about to fall comes first. Only out of harm's way he goes before it.
    /// </summary>
    public bool ComesBefore(Direction press) =>
        press != Towards
        && ComesWithin(FirstSeconds)
        && hero.Fight.EnemyAt(Towards) is { isHidden: false } enemy
        && hero.Fight.Caution.MayStayFor(enemy);

    public void Ask(Direction towards) => (Towards, target) = (towards, hero.Fight.EnemyAt(towards));

    /// <summary>No key is held any more, but he has drawn back already, and everybody has seen it.</summary>
    /// <returns>Whether he strikes all the same.</returns>
    public bool Keep(Direction drawn)
    {
        if (!IsOwed && Outlasts && hero.Fight.IsReadyWithin(PromiseSeconds) && hero.Fight.FindsEnemy(drawn))
            Ask(drawn);
        return IsOwed;
    }

    public void Forget() => Towards = Direction.None;

    /// <summary>Who has stepped aside meanwhile is struck if he still stands beside him, and not followed.</summary>
    /// <returns>Where to strike now; None when nobody is there any more.</returns>
    public Direction Take()
    {
        var towards = Towards;
        if (
            IsOwed
            && !hero.Fight.FindsEnemy(towards)
            && target is { dead: false, isHidden: false, currentPosIndex: var cell }
            && cell.IsBeside(hero.currentPosIndex)
        )
            towards = (cell.Centre - hero.currentPosIndex.Centre).ToDirection();
        Forget();
        return towards != Direction.None && hero.Fight.FindsEnemy(towards) ? towards : Direction.None;
    }
}
