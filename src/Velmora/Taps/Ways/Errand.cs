using Velmora.Enemies;
using Velmora.Play;
using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// Makes the hero walk a way, as if the player held the direction keys. On the way to a place he avoids every blow that
/// he can see coming, with <see cref="Patience"/>. To an enemy he goes straight, and follows it until he has struck it.
/// </summary>
/// <param name="beyond">
/// The cell to which the hero was sent, if he can't get there. At the end of the way, he shakes his head towards it.
/// </param>
/// <param name="isOver">Whether the errand is over, so that the hero only leaves the traps on which he stands.</param>
sealed class Errand(ErrandWay way, Location here, Vector2Int? beyond, bool isOver = false)
{
    /// <summary>Seconds for which the hero runs against something in his way, until he gives up.</summary>
    const float BlockedSeconds = 1.5f;

    /// <summary>Seconds for which the hero remembers a command that came while he couldn't move.</summary>
    const float StartleSeconds = 3;

    /// <summary>Seconds between two looks at a trap, while the hero waits for it.</summary>
    const float LookSeconds = 0.05f;

    /// <summary>The direction in which the hero is walking; None if he stands.</summary>
    Direction aim = Direction.None;

    /// <summary>The time since which the hero has made no progress.</summary>
    double since;

    static Player Hero => GameManager.Instance.player;
    static double Now => Game.Current.Time.Game.Now;

    /// <summary>Whether a screen that the player hasn't opened himself is in the way.</summary>
    static bool IsInterrupted =>
        ScreenManager.Instance.currentScreen is ScreenBaseModel { IsUnasked: true, LetsPlayerWalk: false };

    /// <summary>Makes the hero stop whatever he is doing.</summary>
    public static IEnumerator<Order> Halt()
    {
        yield return Order.Stop;
    }

    public IEnumerator<Order> Walk()
    {
        // A tap that comes while the hero is startled tells him where to go afterwards.
        var startleEnd = Now + StartleSeconds;
        while (!InputManager.Instance.detectionEnabled && Now < startleEnd && !Spectacle.IsShown)
            yield return default;
        foreach (var order in Go())
            yield return order;
        foreach (var order in Arrive())
            yield return order;
    }

    IEnumerable<Order> Go()
    {
        since = Now;
        // The cell from which the hero has last looked for the next step.
        Vector2Int? seen = null;
        // To a cell beside him the hero goes at once, without ending his present step first, because he may have to get
        // out of a blow.
        var isHasty = !here.IsCalm && way.EndsBeside(Hero.currentPosIndex);
        while (LocationManager.Instance.currentLocation == here)
        {
            // Whatever the player wanted before a scene, he has seen something else since.
            if (Spectacle.IsShown)
                yield break;
            if (IsInterrupted)
            {
                aim = Direction.None;
                seen = null;
                since = Now;
                yield return default;
                continue;
            }
            var cell = Hero.currentPosIndex;
            if (!InputManager.Instance.detectionEnabled || isOver && here.TrapAt(cell) is null)
                yield break;
            if (Hero.isMoving)
                since = Now;
            if (isHasty && way.ShortCut is not Direction.None and var turn)
            {
                isHasty = false;
                yield return Order.Press(turn);
                aim = turn;
                continue;
            }
            // A rider makes no pause between two cells, so the next step is found as soon as he enters a cell.
            if (Hero.attacking || Hero.isMoving && cell == seen)
            {
                yield return aim == Direction.None ? default : Order.Hold;
                continue;
            }
            seen = cell;
            if (way.Next(cell, aim) is not { } next || Now - since > BlockedSeconds)
                yield break;
            ShowGoal();
            var ahead = cell + next;
            var isBlow = way.LeadsInto(ahead);
            var isHeldUp = next == Direction.None || way.LeadsIntoBlow(cell, ahead);
            if (isHeldUp && !Hero.isMoving && !way.Wait(next))
                yield break;
            if (isHeldUp || Hero.isMoving && (isBlow || next != aim))
            {
                foreach (var order in Wait(isLong: next == Direction.None))
                    yield return order;
                continue;
            }
            way.GoOn();
            if (!isBlow)
            {
                yield return Order.Press(next) with
                {
                    Began = next != aim,
                };
                aim = next;
                continue;
            }
            if (!way.MayPush(next))
            {
                if (here.Grid.AboveFloorIsEmpty(ahead + next))
                    Hero.OfferPush(next);
                else
                    Hero.Decline(next);
                yield break;
            }
            var hp = way.Foe?.hp;
            var isTooQuick = way.Foe is { invulnerable: true };
            yield return Order.Press(next);
            if (way.Foe is not { } foe)
                yield break;
            foreach (var order in Strike(foe, ahead, hp))
                yield return order;
            // An enemy that was rushing by will rest, and one underground comes up, so he stays.
            if (foe.hp == hp && !isTooQuick && !foe.isHidden && Hero.attacking && way.LeadsInto(ahead))
                yield break;
        }
    }

    /// <summary>Marks the goal until the hero arrives, so that the player sees that he hasn't forgotten it.</summary>
    void ShowGoal()
    {
        if (way.Quarry is { } quarry)
            GameManager.Instance.playerTargetPos.ShowOn(quarry, TrapWay.Pace);
        else
            GameManager.Instance.playerTargetPos.Show(way.Goal, TrapWay.Pace);
    }

    /// <summary>Stops the hero, because the next step isn't possible yet.</summary>
    IEnumerable<Order> Wait(bool isLong)
    {
        since = Now;
        aim = Direction.None;
        do yield return Order.Stop;
        while (isLong && Now < since + LookSeconds);
    }

    /// <summary>
    /// Waits until the hero has struck. He may have to catch his breath first. If the enemy moves on meanwhile, he
    /// follows it.
    /// </summary>
    /// <param name="hp">The enemy's health before the blow.</param>
    IEnumerable<Order> Strike(Enemy foe, Vector2Int ahead, int? hp)
    {
        aim = Direction.None;
        yield return Order.Stop;
        while (foe.hp == hp && Hero is { attacking: false, isMoving: false, canAttack: false } && way.LeadsInto(ahead))
            yield return default;
        since = Now;
    }

    /// <summary>Ends the way, at the goal or before something that the hero can't pass.</summary>
    IEnumerable<Order> Arrive()
    {
        if (beyond is not { } goal || !way.EndsAt(Hero.currentPosIndex))
        {
            yield return Order.Stop;
            yield break;
        }
        do yield return Order.Stop;
        while (Hero.isMoving);
        if (Hero is not { sleeping: false, dead: false })
            yield break;
        Hero.Decline((goal.Centre - Hero.currentPosIndex.Centre).ToNearestDirection());
        if (here.ShutDoorAt(goal) is { } shut)
            here.AnswerFrom(shut);
    }
}
