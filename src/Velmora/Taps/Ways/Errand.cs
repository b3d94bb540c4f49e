using Velmora.Enemies;
using Velmora.Play;
using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// Walks a way as if the player held the direction keys. On his way he gives way to each blow that he sees coming. Sent to an enemy
/// he follows it until he has struck it once. What takes courage is the player's choice: the next blow, when to step out of its
/// answer, and when to run where he may come to harm. For that he asks.
/// </summary>
/// <param name="beyond">The cell to which he was sent, if he can't get there: at the end he shakes his head.</param>
/// <param name="isOver">The errand has ended, and he only leaves the traps on which it has led him.</param>
sealed class Errand(ErrandWay way, Location here, Vector2Int? beyond, bool isOver = false)
{
    /// <summary>In seconds: so long the hero stands before something in his way until he gives up.</summary>
    const float Patience = 1.5f;

    /// <summary>In seconds: whoever may not move for longer has forgotten what he was told.</summary>
    const float StartleSeconds = 3;

    /// <summary>The hero asks so often when he shall run, and waits so long for an answer.</summary>
    const int Questions = 4;
    const float QuestionSeconds = 2.5f;

    /// <summary>Before traps he looks so often whether he can go.</summary>
    const float LookSeconds = 0.05f;

    static Player Hero => GameManager.Instance.player;
    static double Now => Game.Current.Time.Game.Now;

    /// <summary>A screen for which the player hasn't asked stands before him.</summary>
    static bool IsInterrupted =>
        ScreenManager.Instance.currentScreen is ScreenBaseModel { IsUnasked: true, LetsPlayerWalk: false };

    /// <summary>The hero lets go of whatever he was doing.</summary>
    public static IEnumerator<Order> Halt()
    {
        yield return Order.Stop;
    }

    /// <summary>The way that he goes; None when he stands.</summary>
    Direction aim = Direction.None;

    /// <summary>Since then nothing has gone on.</summary>
    double since;

    public IEnumerator<Order> Walk()
    {
        // Whoever taps as he is startled means his first way afterwards.
        var startleEnd = Now + StartleSeconds;
        while (!InputManager.Instance.detectionEnabled && Now < startleEnd)
            yield return default;
        foreach (var order in Go())
            yield return order;
        foreach (var order in Arrive())
            yield return order;
    }

    IEnumerable<Order> Go()
    {
        since = Now;
        // The cell from which he has looked for the next step.
        Vector2Int? seen = null;
        // Out of somebody's way he goes at once, and doesn't end his step first.
        var isHasty = !here.IsCalm && way.EndsBeside(Hero.currentPosIndex);
        while (LocationManager.Instance.currentLocation == here)
        {
            if (Spectacle.IsShown || IsInterrupted)
            {
                (aim, seen, since) = (Direction.None, null, Now);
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
            // A rider makes no pause between two cells, so he looks ahead as soon as he enters the next.
            if (Hero.attacking || Hero.isMoving && cell == seen)
            {
                yield return aim == Direction.None ? default : Order.Hold;
                continue;
            }
            seen = cell;
            if (way.Next(cell, aim) is not { } next || Now - since > Patience)
                yield break;
            ShowGoal();
            var ahead = cell + next;
            var isBlow = way.LeadsInto(ahead);
            if (next == Direction.None || way.LeadsIntoBlow(cell, ahead) || Hero.isMoving && (isBlow || next != aim))
            {
                foreach (var order in Wait(isLong: next == Direction.None))
                    yield return order;
                continue;
            }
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
            yield return Order.Press(next);
            if (way.Foe is not { } foe)
                yield break;
            foreach (var order in Strike(foe, ahead, hp))
                yield return order;
            // A mole that hears him comes up.
            if (foe.hp == hp && foe is not EnemyMole && (foe.isHidden || Hero.attacking && way.LeadsInto(ahead)))
                yield break;
        }
    }

    /// <summary>Until he is there it is seen that he hasn't forgotten.</summary>
    void ShowGoal()
    {
        if (way.Quarry is { } quarry)
            GameManager.Instance.playerTargetPos.ShowOn(quarry, TrapWay.Pace);
        else
            GameManager.Instance.playerTargetPos.Show(way.Goal, TrapWay.Pace);
    }

    /// <summary>The next step has to wait.</summary>
    IEnumerable<Order> Wait(bool isLong)
    {
        (since, aim) = (Now, Direction.None);
        do yield return Order.Stop;
        while (isLong && Now < since + LookSeconds);
    }

    /// <summary>The blow may still have to wait until he has drawn breath. An enemy that hops off meanwhile is followed.</summary>
    /// <param name="hp">What the enemy had before.</param>
    IEnumerable<Order> Strike(Enemy foe, Vector2Int ahead, int? hp)
    {
        aim = Direction.None;
        yield return Order.Stop;
        while (foe.hp == hp && Hero is { attacking: false, isMoving: false, canAttack: false } && way.LeadsInto(ahead))
            yield return default;
        since = Now;
    }

    /// <summary>The way has ended: here, or before something that he can't or won't pass by himself.</summary>
    IEnumerable<Order> Arrive()
    {
        if (way.Offered == Direction.None && (beyond is null || !way.EndsAt(Hero.currentPosIndex)))
        {
            yield return Order.Stop;
            yield break;
        }
        do yield return Order.Stop;
        while (Hero.isMoving);
        if (Hero is not { sleeping: false, dead: false })
            yield break;
        if (way.Offered is not Direction.None and var across)
        {
            // He stays ready, and asks again.
            for (var i = 0; i < Questions; i++)
            {
                AskWhen(across, isTooEarly: way.IsTooEarly && i == 0);
                for (var begin = Now; Now < begin + QuestionSeconds; )
                    yield return Order.Stop;
            }
        }
        else if (beyond is { } goal)
        {
            Hero.Decline(InputManager.GetNearestDirection(goal.Centre - Hero.currentPosIndex.Centre));
            if (here.ShutDoorAt(goal) is { } shut)
                here.AnswerFrom(shut);
        }
    }

    /// <summary>The player says when the hero shall run.</summary>
    void AskWhen(Direction towards, bool isTooEarly)
    {
        Hero.Offer(towards, way.Goal, QuestionSeconds);
        var head = Hero.Object.LocalPosition + Vector2.UnitY;
        if (!SaveManager.Instance.KnowsSayWhen)
        {
            SaveManager.Instance.KnowsSayWhen = true;
            ScreenNotifications.Instance.ShowDefaultNotification(
                Game.Current.Input.Device == InputDevice.Finger ? "SayWhenHint" : "SayWhenHintMouse"
            );
        }
        if (isTooEarly)
            IngameUI.Instance.AnimateTooEarly(head);
        else
            IngameUI.Instance.AnimateQuestion(head);
    }
}
