using Velmora.Engine.Time;
using Velmora.Races;
using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// Checks that nothing hurts the hero in his first two seconds. It is the only rule for enemies on races and workshop
/// stages, where the player sees everything at once.
/// </summary>
static class FirstMoment
{
    const int QuietSeconds = 2;

    public static IEnumerable<Fault> Check(MapFile map)
    {
        using var visit = new Visit(map, seed: 1);
        if (map.IsRace)
            TimeAttackManager.Instance.StartTimeAttack();
        for (var step = 0; step < QuietSeconds * GameTime.StepsPerSecond; step++)
        {
            visit.Game.Step();
            if (LocationManager.Instance.hpLost == 0 && !visit.Hero.sleeping)
                continue;
            yield return new(
                map,
                $"the hero is hurt here after {(double)step / GameTime.StepsPerSecond:0.0} s: leave him {QuietSeconds} s.",
                visit.Hero.currentPosIndex.x,
                visit.Hero.currentPosIndex.y
            );
            yield break;
        }
    }
}
