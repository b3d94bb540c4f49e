/*
 * Goes round from Waiting through Waking and Hopping to Landing, one stage for each call of GoOn,
 * which also sets when the next is due. OnHit only resets the end of the sleep and marks the next
 * jump.
 */
namespace Velmora.Tools.Maps.Fights;

/// <summary>Sleeps, jumps one cell along its path and puts to sleep whoever stands beside its landing.</summary>
static class Mushroom
{
    const int AlertTime = 400;
    const int JumpTime = 200;
    const int CommitTime = 120;
    const int SlideBackTime = 100;
    const int SleepTime = 1800;
    const int StartledTime = 300;
    const int SpellTime = 1500;

    public static void GoOn(Fight fight, ref Foe foe)
    {
        switch (foe.Doing)
        {
            case Doing.Waiting:
                foe.Target = foe.Cell + fight.Board.Steps[Behaviour.PathDirection(fight, foe)];
                (foe.Doing, foe.Next) = (Doing.Waking, fight.Now + AlertTime);
                break;
            case Doing.Waking:
                // A jump on the spot skips Hopping and lands after 200 ms; a hop takes as long,
                // 120 before the new cell is taken and 80 after it.
                var staysHere = foe.JumpsOnSpot || foe.Target == foe.Cell || foe.Target == fight.Hero;
                foe.JumpsOnSpot = false;
                (foe.Doing, foe.Next) = staysHere
                    ? (Doing.Landing, fight.Now + JumpTime)
                    : (Doing.Hopping, fight.Now + CommitTime);
                break;
            case Doing.Hopping:
                // The hero may have stepped onto the target during those 120 ms. The path moves on
                // only if the cell was entered.
                var enters = foe.Target != fight.Hero && fight.TryEnter(ref foe);
                if (enters)
                    Behaviour.AdvancePath(fight, ref foe);
                (foe.Doing, foe.Next) = (Doing.Landing, fight.Now + (enters ? JumpTime - CommitTime : SlideBackTime));
                break;
            case Doing.Landing:
                (foe.Doing, foe.Next) = (Doing.Waiting, fight.Now + SleepTime);
                if (fight.IsHeroNear(foe.Cell))
                    fight.PutToSleep(SpellTime);
                break;
        }
    }

    /// <summary>A hit in its sleep wakes it for a jump on the spot.</summary>
    public static void OnHit(Fight fight, ref Foe foe)
    {
        if (foe.Doing != Doing.Waiting)
            return;
        // The mark is used up in Waking, so a hit leads to a landing after 300 + 400 + 200 = 900
        // ms.
        foe.JumpsOnSpot = true;
        foe.Next = fight.Now + StartledTime;
    }
}
