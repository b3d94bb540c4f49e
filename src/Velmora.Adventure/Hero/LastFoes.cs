namespace Velmora.Hero;

/// <summary>
/// The sides on which the hero has just met an enemy: one that he has felled, and one that has thrown him back. What
/// the player presses a moment later is still meant for that enemy.
/// </summary>
sealed class LastFoes(Player hero)
{
    /// <summary>Seconds from a blow until a player who has seen it presses the next key.</summary>
    const float ReactionSeconds = 0.25f;

    /// <summary>
    /// Seconds after a hit has thrown the hero back in which the player may still act as if the hero stood on his old
    /// cell.
    /// </summary>
    const float RiposteSeconds = 1.2f;

    /// <summary>The side where the last blow has felled an enemy, until every player has seen it.</summary>
    TimedSide felledSide = TimedSide.None;

    /// <summary>The side of the enemy that has thrown the hero back, as long as the player may strike back.</summary>
    TimedSide riposteSide = TimedSide.None;

    double Now => hero.Game.Time.Game.Now;

    /// <summary>
    /// Tells whether a press comes from before the player has seen the enemy fall. Then it was meant as a blow, and not
    /// as a step.
    /// </summary>
    public bool IsMeantForFelled(Direction towards) =>
        towards == felledSide.Side && Now < felledSide.End && Caution.IsUnhurried && !hero.Fight.FindsEnemy(towards);

    /// <summary>
    /// The side of an enemy that has thrown the hero back, if one step has led him there again: the player meant that
    /// step as a blow. Otherwise None.
    /// </summary>
    public Direction Riposte =>
        Now < riposteSide.End
        && hero.lastMoveDirection == riposteSide.Side.ToVector2()
        && hero.Fight.FindsEnemy(riposteSide.Side)
            ? riposteSide.Side
            : Direction.None;

    public void RememberFelled(Direction towards) => felledSide = new(towards, Now + ReactionSeconds);

    /// <summary>Notes that an enemy on that side throws the hero back.</summary>
    public void ExpectRiposte(Direction towards) => riposteSide = new(towards, Now + RiposteSeconds);

    public void ForgetRiposte() => riposteSide = TimedSide.None;
}
