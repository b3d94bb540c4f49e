/*
 * Drives a slime by its Doing: GoOn carries out what was due and sets the next moment. A patrol
 * goes from Waiting through Hopping to Landing; a hero in the way turns it to Threatening and
 * Lunging along AttackDirection, which has to be set before Threaten is called. OnHit breaks into
 * this from outside through Waking.
 */
namespace Velmora.Tools.Maps.Fights;

/// <summary>
/// Hops along its patrol and lunges at a hero on its next cell. The red one also answers hits, and attacks again
/// while he stays.
/// </summary>
static class Slime
{
    const int HopTime = 200;
    const int CommitTime = 120;
    const int SlideBackTime = 100;
    const int Pause = 1000;
    const int ThreatTime = 700;
    const int LungeTime = 450;
    const int AnswerDelay = 400;

    public static void GoOn(Fight fight, ref Foe foe)
    {
        switch (foe.Doing)
        {
            case Doing.Waiting:
                TryHop(fight, ref foe);
                break;
            case Doing.Hopping:
                Enter(fight, ref foe);
                break;
            case Doing.Landing:
                if (foe.WillAttack)
                    Threaten(fight, ref foe);
                else
                    (foe.Doing, foe.Next) = (Doing.Waiting, fight.Now + Pause);
                break;
            case Doing.Waking:
                Threaten(fight, ref foe);
                break;
            case Doing.Threatening:
                (foe.Doing, foe.Next) = (Doing.Lunging, fight.Now + LungeTime);
                // The blow falls as the lunge begins, 700 ms after the threat, and only if he
                // stands on the attacked cell at that moment.
                if (Attacked(fight, foe) == fight.Hero)
                    fight.Hurt(foe.AttackDirection);
                break;
            case Doing.Lunging:
                // A red one starts over while he stays. Otherwise the pause counts from the start
                // of the lunge, so 1000 - 450 = 550 ms are left; a slime without a patrol rests
                // until it is hit.
                if (foe.Kind == Kind.RedSlime && Attacked(fight, foe) == fight.Hero)
                    Threaten(fight, ref foe);
                else
                    (foe.Doing, foe.Next) = (
                        Doing.Waiting,
                        Walks(fight, foe) ? fight.Now + Pause - LungeTime : int.MaxValue
                    );
                break;
        }
    }

    /// <summary>The blow interrupts a hop; unless an attack is under way, an answer follows.</summary>
    public static void OnHit(Fight fight, ref Foe foe, int direction)
    {
        if (foe.Doing is Doing.Threatening or Doing.Lunging)
            return;
        // The direction is that of the hero's blow, so the slime answers the other way: struck to
        // the right (1), it attacks left (0).
        foe.AttackDirection = Board.Opposite(direction);
        (foe.Doing, foe.Next) = (Doing.Waking, fight.Now + AnswerDelay);
    }

    static void TryHop(Fight fight, ref Foe foe)
    {
        var direction = Behaviour.PathDirection(fight, foe);
        foe.Target = foe.Cell + fight.Board.Steps[direction];
        if (direction != Board.None)
            foe.AttackDirection = direction;
        if (foe.Target == fight.Hero)
            Threaten(fight, ref foe);
        else
            (foe.Doing, foe.Next) = (Doing.Hopping, fight.Now + CommitTime);
    }

    static void Enter(Fight fight, ref Foe foe)
    {
        foe.Doing = Doing.Landing;
        if (foe.Target != fight.Hero && fight.TryEnter(ref foe))
        {
            Behaviour.AdvancePath(fight, ref foe);
            foe.Next = fight.Now + HopTime - CommitTime;
        }
        else
        {
            // The hop fails if the hero or anything else took the cell within the 120 ms; only the
            // hero makes a red one attack after sliding back.
            foe.WillAttack = foe.Kind == Kind.RedSlime && foe.Target == fight.Hero;
            foe.Next = fight.Now + SlideBackTime;
        }
    }

    static void Threaten(Fight fight, ref Foe foe)
    {
        foe.WillAttack = false;
        (foe.Doing, foe.Next) = (Doing.Threatening, fight.Now + ThreatTime);
    }

    static int Attacked(Fight fight, in Foe foe) => foe.Cell + fight.Board.Steps[foe.AttackDirection];

    static bool Walks(Fight fight, in Foe foe) => fight.Board.Paths[foe.Number].Steps.Length > 0;
}
