using Velmora.Props;

namespace Velmora.Hero;

/// <summary>What the player tells the hero to do: to walk, to strike, or to meet whoever is beside him.</summary>
sealed class Commands(Player hero, Life life)
{
    static InputManager Input => InputManager.Instance;

    /// <summary>Whether the hero still has to make a step or a blow for which the player has asked.</summary>
    public bool AreOpen => hero.Steps.HasWish || hero.Fight.Owed.Towards != Direction.None;

    /// <summary>
    /// The side that the player means if he tells the hero to act, but not where: that of an enemy, otherwise that to
    /// which the hero looks, if there is something to meet. None if there is neither.
    /// </summary>
    public Direction SideMeant
    {
        get
        {
            if (hero.Fight.FindsEnemy(hero.lastDirection))
                return hero.lastDirection;
            var enemy = Direction.Sides.FirstOrDefault(hero.Fight.FindsEnemy, Direction.None);
            if (enemy != Direction.None)
                return enemy;
            var ahead = LocationManager.Instance.Grid.ThingAt<GridThing>(hero.currentPosIndex + hero.lastDirection);
            return ahead is { Host: not null } ? hero.lastDirection : Direction.None;
        }
    }

    /// <summary>
    /// Follows a new direction. A press that comes while the hero is busy counts when he is free, however soon the key
    /// goes up again.
    /// </summary>
    public void Follow(Direction towards)
    {
        var oldTarget = hero.nextMoveTarget;
        var couldAttack = hero.canAttack;
        hero.Steps.Wish = Direction.None;
        if (Input.IsNews)
            hero.Fight.ForgetOwedBlow();
        if (Input.IsNews && hero.sleeping)
        {
            hero.Gestures.Stir(towards);
            life.Sleep.HearPress();
        }
        hero.TryMove(towards);
        if (Input.IsNews && hero.nextMoveTarget == oldTarget)
            Keep(towards, couldAttack);
    }

    /// <summary>Keeps a command that the hero couldn't follow at once.</summary>
    void Keep(Direction towards, bool couldAttack)
    {
        if ((hero.sleeping ? OwedBlow.Outlasts : !couldAttack) && hero.Fight.FindsEnemy(towards))
            hero.Fight.OweBlow(towards);
        else if (hero.isMoving || hero.attacking)
            hero.Steps.Wish = towards;
    }
}
