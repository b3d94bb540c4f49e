using Velmora.Engine.Time;
using Velmora.Races;
using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>The first moment of a race belongs to the racer, wherever everybody goes.</summary>
static class RaceWatch
{
    const int QuietSeconds = 2;

    public static IEnumerable<Fault> Check(MapFile map)
    {
        using var visit = new Visit(map, seed: 1);
        TimeAttackManager.Instance.StartTimeAttack();
        for (var step = 0; step < QuietSeconds * GameTime.StepsPerSecond; step++)
        {
            visit.Game.Step();
            if (LocationManager.Instance.hpLost == 0 && !visit.Hero.sleeping)
                continue;
            yield return new(
                map,
                $"somebody meets him here {(double)step / GameTime.StepsPerSecond:0.0} s after his first step; {QuietSeconds} s are his.",
                visit.Hero.currentPosIndex.x,
                visit.Hero.currentPosIndex.y
            );
            yield break;
        }
    }
}
