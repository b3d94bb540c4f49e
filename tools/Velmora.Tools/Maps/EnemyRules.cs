using System.Numerics;
using Velmora.Core;
using Velmora.Enemies.Toy;
using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Props;
using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// Checks that enemies are fair: they have their usual hit points, their paths are free, and they leave the player in
/// peace when he arrives.
/// </summary>
static class EnemyRules
{
    /// <summary>Seconds for which every enemy is watched.</summary>
    const int PatrolSeconds = 240;

    /// <summary>Steps from the entrance within which no enemy may come.</summary>
    const int QuietSteps = 3;

    /// <summary>Seconds in which nothing may hurt a hero who has just come in, so that the player can look around.</summary>
    const int QuietSeconds = 6;

    /// <summary>Seconds that the hero takes for a step on his way to something that he can break.</summary>
    const double StepSeconds = 0.3;

    /// <summary>Shots from at least this many cells away are allowed, because the player sees them coming.</summary>
    const int ShotCells = 7;

    /// <summary>Half a cell. An enemy that has come this far and turns back has found the next cell taken.</summary>
    const float HalfCell = 0.5f;

    /// <summary>The usual hit points of each enemy template, from the mark on its class.</summary>
    static readonly Dictionary<string, int> hearts = Templates
        .Marked(typeof(Enemy).Assembly)
        .ToDictionary(
            template => template.Mark.Name,
            template => Parameters.Parse(template.Mark.Parameters).Number("hp", 1)
        );

    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain)
    {
        var foes = map.Things.Where(thing => thing.Code == TileCodes.ENEMY).ToList();
        if (
            foes.Count == 0
            && map.Scene.Count == 0
            && !map.Things.Any(thing =>
                thing.Code is TileCodes.PUZZLE_FLOOR or TileCodes.BUTTON_UNLOCK_DOOR or TileCodes.BOSS
            )
        )
            yield return new(map, "nothing ends this stage: it has no enemies, floors, bells or scene.");

        foreach (var foe in foes)
        {
            if (hearts[foe.Template] is var usual && foe.Parameters.Number("hp", usual) != usual)
                yield return new(foe, map, $"{foe.Template} has {usual} hp on every stage.");
            if (terrain.StepsTo(foe.X, foe.Row) < 0)
                yield return new(foe, map, "nobody can get to this enemy.");
            if (foe.Template == "E-ToyMatryoshka" && !HasRoomBeside(foe, map, terrain))
                yield return new(foe, map, "she lets nobody out here: leave a free cell beside her.");
        }
        foreach (var fault in Watch(map, terrain))
            yield return fault;
    }

    static bool HasRoomBeside(MapThing foe, MapFile map, Terrain terrain)
    {
        for (var row = foe.Row - 1; row <= foe.Row + 1; row++)
        for (var x = foe.X - 1; x <= foe.X + 1; x++)
            if (
                terrain.IsOpen(x, row)
                && map.ThingsAt(x, row)
                    .All(thing =>
                        thing.Code is TileCodes.ANIMATED_PROP or TileCodes.PUZZLE_FLOOR or TileCodes.BUTTON_UNLOCK_DOOR
                    )
            )
                return true;
        return false;
    }

    /// <summary>Lets the hero stand at the entrance for some minutes, and watches every enemy meanwhile.</summary>
    static IEnumerable<Fault> Watch(MapFile map, Terrain terrain)
    {
        using var visit = new Visit(map, seed: 1);
        visit.Hero.HP = 1;
        var patrols = visit.Stage.enemies.Select(enemy => new Patrol(enemy)).ToList();
        var start = visit.Hero.currentPosIndex;
        Vector2Int[] entrance = [start, start - (visit.Stage.GetEntranceDoor()?.direction ?? Direction.None)];
        var treats = visit.Stage.Object.FindAllBelow<DestructibleProp>().FindAll(prop => !prop.IsSoft);
        for (var step = 0; step < PatrolSeconds * GameTime.StepsPerSecond; step++)
        {
            visit.Game.Step();
            if (visit.Hero.dead)
            {
                yield return new(
                    map,
                    $"{visit.Hero.causeOfDeath} hurts him {visit.Seconds:0.0} s after he came in, though he only stood there; {QuietSeconds} s are his.",
                    visit.Hero.currentPosIndex.x,
                    visit.Hero.currentPosIndex.y
                );
                yield break;
            }
            if (step == QuietSeconds * GameTime.StepsPerSecond)
                visit.Hero.InvulnerableHolds.Take(visit.Stage);

            foreach (var treat in treats.FindAll(treat => !treat.Object.IsActiveItself))
            {
                treats.Remove(treat);
                var (x, row) = treat.currentPosIndex;
                if (visit.Seconds < QuietSeconds + terrain.StepsTo(x, row) * StepSeconds)
                    yield return new(
                        map,
                        "somebody breaks this before he gets there: put it out of their way.",
                        x,
                        row
                    );
            }

            foreach (var patrol in patrols)
            {
                var thing = map.Things.First(thing => thing.Cell == patrol.Home);
                if (patrol.FindsWayTaken() is { } cell)
                {
                    yield return new(thing, map, $"after {visit.Seconds:0} s its way is blocked at {cell.x},{cell.y}.");
                    yield break;
                }
                var here = patrol.Enemy.currentPosIndex;
                if (!patrol.IsTooNear && terrain.StepsTo(here.x, here.y) is >= 0 and < QuietSteps)
                {
                    patrol.IsTooNear = true;
                    yield return new(thing, map, $"it comes within {QuietSteps} steps of the entrance.");
                }
                if (!patrol.HasStruck && patrol.StrikesAt(entrance, thing.Template))
                {
                    patrol.HasStruck = true;
                    yield return new(
                        thing,
                        map,
                        "it goes for him at the entrance: keep it out of that row and column."
                    );
                }
            }
        }
        foreach (var patrol in patrols.Where(patrol => patrol.IsStuck))
            yield return new(
                map.Things.First(thing => thing.Cell == patrol.Home),
                map,
                "it can't walk its way to the end: something stands there."
            );
    }

    /// <summary>An enemy that is being watched on its path.</summary>
    sealed class Patrol(Enemy enemy)
    {
        Vector2Int cell = enemy.currentPosIndex;
        Vector2 away;
        double lastStep;

        public Enemy Enemy => enemy;
        public Vector2Int Home { get; } = enemy.currentPosIndex;
        public bool IsTooNear { get; set; }
        public bool HasStruck { get; set; }

        /// <summary>Whether the enemy has a path, but hasn't moved for half of the watch.</summary>
        public bool IsStuck =>
            enemy.path.Any(step => step != Direction.None) && enemy.Game.Time.Game.Now - lastStep > PatrolSeconds / 2;

        /// <summary>
        /// Whether the enemy attacks a hero at the entrance. A toy car charges at him as soon as he is in its row or
        /// column; shooters count only if their shots reach him.
        /// </summary>
        /// <param name="entrance">The cell where the hero comes in, and the cell behind it.</param>
        public bool StrikesAt(Vector2Int[] entrance, string template) =>
            template switch
            {
                "E-ToyCar" => entrance.Any(IsInSight),
                "E-ToyShooter" or "E-VinylShooter" => Enemy.IsWarning
                    && entrance.Any(IsNear)
                    && Enemy.Threatened.Any(entrance.Contains),
                _ => false,
            };

        bool IsInSight(Vector2Int place) =>
            (place.x == cell.x && Math.Abs(place.y - cell.y) <= EnemyToyCar.SightCells)
            || (place.y == cell.y && Math.Abs(place.x - cell.x) <= EnemyToyCar.SightCells);

        bool IsNear(Vector2Int entrance) => Vector2.Distance(entrance.ToVector2(), cell.ToVector2()) < ShotCells;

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
