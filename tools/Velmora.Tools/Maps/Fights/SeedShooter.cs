/*
 * Shoots in a fixed round of Waiting, Threatening and Recoiling that the hero's moves can't shift;
 * they only turn it. Winding up at 0, it shoots at 400, recoils until 650 and winds up again at
 * 4400.
 */
namespace Velmora.Tools.Maps.Fights;

/// <summary>Never moves, turns to the hero when he is in line, and shoots on its own beat.</summary>
static class SeedShooter
{
    const int WindUpTime = 400;
    const int RecoilTime = 250;
    const int ShotInterval = 4000;

    public static void OnHeroMoved(Fight fight, ref Foe foe)
    {
        var direction = fight.Board.DirectionTo(foe.Cell, fight.Hero);
        if (direction == Board.None)
            return;
        // During wind-up and recoil only the wish is noted, so the shot flies where it aimed when
        // the wind-up began.
        foe.WantedFacing = direction;
        if (foe.Doing == Doing.Waiting)
            foe.Facing = direction;
    }

    public static void GoOn(Fight fight, ref Foe foe)
    {
        switch (foe.Doing)
        {
            case Doing.Waiting:
                (foe.Doing, foe.Next) = (Doing.Threatening, fight.Now + WindUpTime);
                break;
            case Doing.Threatening:
                fight.Shoot(foe);
                (foe.Doing, foe.Next) = (Doing.Recoiling, fight.Now + RecoilTime);
                break;
            case Doing.Recoiling:
                foe.Facing = foe.WantedFacing;
                (foe.Doing, foe.Next) = (Doing.Waiting, fight.Now + ShotInterval - RecoilTime);
                break;
        }
    }
}
