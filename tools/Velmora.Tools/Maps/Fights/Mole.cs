/*
 * Waits underground with Next at int.MaxValue until a move of the hero ends beside it; OnHeroMoved
 * then sets the alarm, and GoOn strikes, stays open and hides again. Alarmed at 0, it strikes at
 * 1235, even if he has left, and hides at 3435.
 */
namespace Velmora.Tools.Maps.Fights;

/// <summary>Hides until the hero comes near, strikes all eight cells around it and then stays open for a while.</summary>
static class Mole
{
    const int AlarmTime = 1000;
    const int StrikeTime = 235;
    const int OpenTime = 1200 + 1000;

    public static void OnHeroMoved(Fight fight, ref Foe foe)
    {
        // Once alarmed, Next is no longer int.MaxValue, so further steps beside it don't put the
        // strike off.
        if (foe.Next == int.MaxValue && fight.IsHeroNear(foe.Cell))
            (foe.Doing, foe.Next) = (Doing.Striking, fight.Now + AlarmTime + StrikeTime);
    }

    public static void GoOn(Fight fight, ref Foe foe)
    {
        if (foe.Doing == Doing.Striking)
        {
            (foe.Doing, foe.Next, foe.IsHidden) = (Doing.Exposed, fight.Now + OpenTime, false);
            BreakProps(fight, foe.Cell);
            if (fight.IsHeroNear(foe.Cell))
                fight.Hurt(Board.None);
        }
        else
            (foe.Next, foe.IsHidden) = (int.MaxValue, true);
    }

    static void BreakProps(Fight fight, int cell)
    {
        for (var row = -fight.Board.Width; row <= fight.Board.Width; row += fight.Board.Width)
        for (var x = -1; x <= 1; x++)
            if (fight.Grid[cell + row + x] == Stands.Prop)
                fight.Grid[cell + row + x] = Stands.Nothing;
    }
}
