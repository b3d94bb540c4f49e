using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// A blow that the player has asked for before the hero could strike: while he recovers from the last one, is dizzy, or sleeps. It
/// comes as soon as he can, and finds whoever it was meant for. Any other wish takes its place.
/// </summary>
sealed class OwedBlow(Player hero)
{
    /// <summary>
    /// Seconds before a blow by which every player has seen it coming: whoever lets go of the key then still means it.
    /// </summary>
    const float PromiseSeconds = 0.55f;

    /// <summary>In seconds: a step waits no longer for a blow.</summary>
    const float FirstSeconds = 0.45f;

    /// <summary>
    /// The player's word outlasts whatever keeps the hero: sleep, a hit, a key that goes up too soon. Only in a race it
    /// doesn't, so that its times stay comparable.
    /// </summary>
    public static bool Outlasts => Caution.IsUnhurried;

    /// <summary>The enemy that stood there when he was told to strike.</summary>
    Enemy? target;

    /// <summary>The side on which he will strike; None when he owes nobody a blow.</summary>
    public Direction Towards { get; private set; } = Direction.None;

    bool IsOwed => Towards != Direction.None;

    /// <summary>The owed blow is for that cell. A key that is only held owes none.</summary>
    public bool IsFor(Vector2Int cell) => IsOwed && !hero.sleeping && cell == hero.currentPosIndex + Towards;

    /// <summary>The owed blow falls within that time.</summary>
    public bool ComesWithin(float seconds) => IsOwed && !hero.sleeping && hero.Fight.IsReadyWithin(seconds);

    /// <summary>
    /// The blow comes before a step that is pressed at once after it: the player means both. Only out of harm's way the hero
    /// goes first.
    /// </summary>
    public bool ComesBefore(Direction press) =>
        press != Towards
        && ComesWithin(FirstSeconds)
        && hero.Fight.EnemyAt(Towards) is { isHidden: false } enemy
        && hero.Fight.Caution.MayStayFor(enemy);

    public void Ask(Direction towards) => (Towards, target) = (towards, hero.Fight.EnemyAt(towards));

    /// <summary>The player lets go of the key, but the hero has drawn back already, and everybody has seen it.</summary>
    /// <returns>Whether he strikes all the same.</returns>
    public bool Keep(Direction drawn)
    {
        if (!IsOwed && Outlasts && hero.Fight.IsReadyWithin(PromiseSeconds) && hero.Fight.FindsEnemy(drawn))
            Ask(drawn);
        return IsOwed;
    }

    public void Forget() => Towards = Direction.None;

    /// <summary>
    /// Ends the debt. An enemy that has stepped aside meanwhile is struck if it still stands beside the hero, and not followed.
    /// </summary>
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
