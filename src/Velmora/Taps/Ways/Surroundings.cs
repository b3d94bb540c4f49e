using Velmora.Enemies;
using Velmora.Props;
using Velmora.TownLife;

namespace Velmora.Taps;

/// <summary>What the hero knows of a place before he sets out: how far he can get, and where the dangers are.</summary>
static class Surroundings
{
    /// <summary>The furthest that an enemy can jump and strike, in cells.</summary>
    const int StrikeReach = 2;

    static Player Hero => GameManager.Instance.player;

    extension(Location here)
    {
        /// <summary>
        /// All cells that the hero can reach, the nearest first. Doors are among them, but the way doesn't lead on
        /// through them.
        /// </summary>
        public List<Vector2Int> CellsInReach => here.CellsInReachOf(Hero.currentPosIndex);

        public List<Vector2Int> CellsInReachOf(Vector2Int begin)
        {
            List<Vector2Int> reached = [begin];
            var seen = reached.ToHashSet();
            var closed = here.ClosedCells.ToHashSet();
            var costs = here.Grid.tilesInfoPathFinding;
            var people = here.Passersby.Select(static passerby => passerby.currentPosIndex).ToHashSet();
            for (var i = 0; i < reached.Count; i++)
            {
                // The hero may begin on a closed cell, but no way leads on through one.
                if (i > 0 && closed.Contains(reached[i]))
                    continue;
                foreach (var way in Direction.Sides)
                {
                    var next = reached[i] + way;
                    if (IsOpen(next) && seen.Add(next))
                        reached.Add(next);
                }
            }
            return reached;

            bool IsOpen(Vector2Int cell) =>
                here.Grid.CanMove(cell)
                && (costs[cell.x, cell.y] != Location.Impassable || closed.Contains(cell) || people.Contains(cell));
        }

        /// <summary>Returns the shortest way between two cells, whatever dangers lie on it.</summary>
        public List<Vector2Int> WayBetween(Vector2Int begin, Vector2Int end)
        {
            List<Vector2Int> path = [];
            new PathFinder(here.Grid.tilesInfoPathFinding).Find(begin, end, path);
            return path;
        }

        /// <summary>
        /// Cells through which no way leads: doors, which lead to other places, and benches, which have a back.
        /// </summary>
        public List<Vector2Int> ClosedCells =>
            [
                .. HitTest
                    .ThingsToVisit(here)
                    .Where(thing => thing.OnGrid?.Layer == Layer.Floor && thing is not Seating { Back: Direction.None })
                    .SelectMany(thing => thing.CellsAt(thing.currentPosIndex)),
            ];

        /// <summary>People who stroll about. If there is no other way, they let the hero pass.</summary>
        public List<Passerby> Passersby => here.Object.FindAllBelow<Passerby>();

        /// <summary>Everything that can hurt the hero. Beaten enemies don't count.</summary>
        public IEnumerable<IDanger> Dangers =>
            here.Object.FindAllBelow<IDanger>().Where(static danger => danger is not Enemy { dead: true });

        /// <summary>
        /// The dangers that the hero avoids by himself. Sent to an enemy, he avoids only traps and red ground: the
        /// fight is the player's, the ground is the hero's.
        /// </summary>
        public IEnumerable<IDanger> DangersOnTheWayTo(Enemy? foe) =>
            foe is null
                ? here.Dangers
                : here.Dangers.Where(static danger => danger is Trap or Enemy { StrikesAllAround: true });

        /// <summary>Whether a blow or shot is about to hit the cell. Traps in the floor don't count.</summary>
        public bool IsThreatened(Vector2Int cell, Enemy? foe = null) =>
            here.DangersOnTheWayTo(foe)
                .Any(danger =>
                    danger is Enemy enemy
                        ? enemy.IsAboutToStrike(cell)
                        : danger is not FloorTrap && danger.Threatened.Contains(cell)
                );

        /// <summary>Whether a trap or a blow would hurt the hero if he waited on this cell.</summary>
        public bool MustBeLeft(Vector2Int cell, Enemy? foe = null) =>
            here.IsTrapped(cell) || here.IsThreatened(cell, foe);

        /// <summary>Whether a blow, shot or trap is about to hit the hero.</summary>
        public bool IsHeroInDanger => !here.IsCalm && here.MustBeLeft(Hero.currentPosIndex);

        public bool IsAimedAt(Vector2Int cell) =>
            here.Dangers.Any(danger => danger.Watched.Contains(cell) || danger.Threatened.Contains(cell));

        /// <summary>Whether the cell is safe, and will stay so for a moment.</summary>
        public bool IsQuiet(Vector2Int cell) =>
            !here.IsAimedAt(cell)
            && here.TrapAt(cell) is null
            && !here
                .Object.FindAllBelow<Enemy>()
                .Exists(enemy => !enemy.dead && enemy.currentPosIndex.IsAround(cell, StrikeReach));

        /// <summary>
        /// Cells with spikes, and cells along which something in a wall shoots. The hero doesn't stop there.
        /// </summary>
        public HashSet<Vector2Int> ExposedCells =>
            here.IsCalm
                ? []
                :
                [
                    .. here.Dangers.OfType<TrapArrowShooter>().SelectMany(static trap => trap.Lane),
                    .. here
                        .Dangers.OfType<FloorTrap>()
                        .Where(trap => trap.KeepsBeat && here.TrapAt(trap.currentPosIndex) == trap)
                        .Select(static trap => trap.currentPosIndex),
                ];

        /// <summary>
        /// Tells whether a shot or trap will hit the cell between two moments, as far as this can be foreseen.
        /// </summary>
        /// <param name="from">The first moment, in seconds from now.</param>
        public bool WillStrike(Vector2Int cell, float from, float to)
        {
            return here.TrapAt(cell)?.WillHurt(from, to) == true || here.Dangers.Any(WillShoot);

            bool WillShoot(IDanger danger) =>
                danger switch
                {
                    Projectile shot => shot.WillReach(cell)
                        && IsThen(Projectile.FlightSeconds(shot.currentPosIndex, cell)),
                    TrapArrowShooter trap => trap.HasShot(cell, from, to)
                        || trap.Threatened.Contains(cell)
                            && IsThen(
                                Projectile.FlightSeconds(trap.currentPosIndex, cell),
                                upTo: TrapArrowShooter.WindUpSeconds
                            ),
                    EnemyShooter shooter => shooter.SecondsToShot(cell) is { } seconds && IsThen(seconds),
                    _ => false,
                };

            bool IsThen(float seconds, float upTo = 0) => seconds < to && seconds + upTo > from;
        }

        public FloorTrap? TrapAt(Vector2Int cell) => here.Grid.FloorAt<FloorTrap>(cell);

        /// <summary>
        /// Whether there are traps that soon vanish, so that it may be faster to wait than to walk around them.
        /// </summary>
        public bool HasWitheringTraps =>
            here.Object.FindAllBelow<FloorTrap>().Exists(trap => !trap.KeepsBeat && trap.Threatened.Any());

        /// <summary>Whether a trap will hurt the hero if he goes to the cell now.</summary>
        public bool IsTrapped(Vector2Int cell) =>
            here.TrapAt(cell) is { } trap && trap.WillHurt(0, TrapWay.Pace + TrapWay.Leeway);
    }
}
