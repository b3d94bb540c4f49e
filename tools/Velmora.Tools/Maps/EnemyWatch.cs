using System.Numerics;
using Velmora.Core;
using Velmora.Enemies.Toy;
using Velmora.Engine.Time;
using Velmora.Props;
using Velmora.Tools.Maps.Players;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>Lets the hero stand at the entrance for some minutes, and watches every enemy meanwhile.</summary>
sealed class EnemyWatch : IDisposable
{
    const int Seconds = 240;

    /// <summary>Steps from the entrance within which no enemy may come.</summary>
    const int QuietSteps = 3;

    /// <summary>
    /// Seconds in which nothing may hurt a hero who has just come in, so that the player can look around.
    /// </summary>
    const int QuietSeconds = 6;

    /// <summary>Seconds that the hero takes for a step on his way to something that he can break.</summary>
    const double StepSeconds = 0.3;

    /// <summary>Shots from at least this many cells away are allowed, because the player sees them coming.</summary>
    const int ShotCells = 7;

    /// <summary>Half a cell. An enemy that has come this far and turns back has found the next cell taken.</summary>
    const float HalfCell = 0.5f;

    readonly MapFile map;
    readonly Terrain terrain;
    readonly Visit visit;
    readonly List<Patrol> patrols;

    /// <summary>What the hero could still break for a reward.</summary>
    readonly List<DestructibleProp> treats;

    /// <summary>The cell where the hero comes in, and the cell behind it.</summary>
    readonly Vector2Int[] entrance;

    public EnemyWatch(MapFile map, Terrain terrain)
    {
        this.map = map;
        this.terrain = terrain;
        visit = new(map, seed: 1);
        visit.Hero.HP = 1;
        patrols =
        [
            .. visit.Stage.enemies.Select(enemy => new Patrol(
                enemy,
                map.Things.First(thing => thing.Cell == enemy.currentPosIndex)
            )),
        ];
        treats = visit.Stage.Object.FindAllBelow<DestructibleProp>().FindAll(prop => !prop.IsSoft);
        var start = visit.Hero.currentPosIndex;
        entrance = [start, start - (visit.Stage.GetEntranceDoor()?.direction ?? Direction.None)];
    }

    /// <summary>
    /// Returns what goes wrong. The watch ends early when the hero is hurt or an enemy's way is blocked.
    /// </summary>
    public IEnumerable<Fault> Faults()
    {
        for (var step = 0; step < Seconds * GameTime.StepsPerSecond; step++)
        {
            visit.Game.Step();
            if ((FindWound() ?? FindBlockedWay()) is { } end)
            {
                yield return end;
                yield break;
            }
            if (step == QuietSeconds * GameTime.StepsPerSecond)
                visit.Hero.InvulnerableHolds.Take(visit.Stage);
            foreach (var fault in FindBrokenTreats().Concat(patrols.SelectMany(FindTrespasses)))
                yield return fault;
        }
        foreach (var patrol in patrols.Where(patrol => patrol.IsStuck))
            yield return new(patrol.Thing, map, "it can't walk its way to the end: something stands there.");
    }

    public void Dispose() => visit.Dispose();

    Fault? FindWound() =>
        visit.Hero.dead
            ? new(
                map,
                $"{visit.Hero.causeOfDeath} hurts him {visit.Seconds:0.0} s after he came in, though he only stood there; {QuietSeconds} s are his.",
                visit.Hero.currentPosIndex.x,
                visit.Hero.currentPosIndex.y
            )
            : null;

    Fault? FindBlockedWay()
    {
        foreach (var patrol in patrols)
            if (patrol.FindsWayTaken() is { } cell)
                return new(patrol.Thing, map, $"after {visit.Seconds:0} s its way is blocked at {cell.x},{cell.y}.");
        return null;
    }

    IEnumerable<Fault> FindBrokenTreats()
    {
        foreach (var treat in treats.FindAll(treat => !treat.Object.IsActiveItself))
        {
            treats.Remove(treat);
            var (x, row) = treat.currentPosIndex;
            if (visit.Seconds < QuietSeconds + terrain.StepsTo(x, row) * StepSeconds)
                yield return new(map, "somebody breaks this before he gets there: put it out of their way.", x, row);
        }
    }

    IEnumerable<Fault> FindTrespasses(Patrol patrol)
    {
        var here = patrol.Enemy.currentPosIndex;
        if (!patrol.IsTooNear && terrain.StepsTo(here.x, here.y) is >= 0 and < QuietSteps)
        {
            patrol.IsTooNear = true;
            yield return new(patrol.Thing, map, $"it comes within {QuietSteps} steps of the entrance.");
        }
        if (!patrol.HasStruck && patrol.StrikesAt(entrance))
        {
            patrol.HasStruck = true;
            yield return new(patrol.Thing, map, "it goes for him at the entrance: keep it out of that row and column.");
        }
    }

    /// <summary>An enemy that is being watched on its path.</summary>
    /// <param name="thing">What the map says about the enemy.</param>
    sealed class Patrol(Enemy enemy, MapThing thing)
    {
        Vector2Int cell = enemy.currentPosIndex;
        Vector2 away;
        double lastStep;

        public Enemy Enemy => enemy;
        public MapThing Thing => thing;

        /// <summary>Whether it has been reported that the enemy comes too near.</summary>
        public bool IsTooNear { get; set; }

        /// <summary>Whether it has been reported that the enemy attacks at the entrance.</summary>
        public bool HasStruck { get; set; }

        /// <summary>Whether the enemy has a path, but hasn't moved for half of the watch.</summary>
        public bool IsStuck =>
            enemy.path.Any(step => step != Direction.None) && enemy.Game.Time.Game.Now - lastStep > Seconds / 2;

        /// <summary>
        /// Whether the enemy attacks a hero at the entrance. A toy car charges at him as soon as he is in its row or
        /// column; shooters count only if their shots reach him.
        /// </summary>
        public bool StrikesAt(Vector2Int[] entrance) =>
            thing.Template switch
            {
                "E-ToyCar" => entrance.Any(IsInSight),
                "E-ToyShooter" or "E-VinylShooter" => enemy.IsWarning
                    && entrance.Any(IsNear)
                    && enemy.Threatened.Any(entrance.Contains),
                _ => false,
            };

        bool IsInSight(Vector2Int place) =>
            (place.x == cell.x && Math.Abs(place.y - cell.y) <= EnemyToyCar.SightCells)
            || (place.y == cell.y && Math.Abs(place.x - cell.x) <= EnemyToyCar.SightCells);

        bool IsNear(Vector2Int place) => Vector2.Distance(place.ToVector2(), cell.ToVector2()) < ShotCells;

        /// <returns>The taken cell that makes the enemy turn back; null if its way is free.</returns>
        public Vector2Int? FindsWayTaken()
        {
            var was = cell;
            var before = away;
            cell = enemy.currentPosIndex;
            lastStep = cell == was ? lastStep : enemy.Game.Time.Game.Now;
            away = enemy.Object.LocalPosition - cell.Centre;
            return cell == was && before.Length() > HalfCell && away.Length() < before.Length()
                ? cell + before.ToDirection()
                : null;
        }
    }
}
