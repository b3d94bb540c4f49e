using Velmora.Core;
using Velmora.Engine;
using Velmora.Hero;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>
/// Somebody who plays the running game by its keys. He is after what his aims tell, the first of them that has something
/// to do; but first of all he gets out of danger as soon as he sees it.
/// </summary>
sealed class Person(Visit visit, Sight sight, IReadOnlyList<IAim> aims)
{
    /// <summary>So near a threatened cell bars his way. Further off he trusts that it will be over when he comes.</summary>
    const int Caution = 3;

    public static readonly Direction[] Sides = [Direction.Left, Direction.Right, Direction.Up, Direction.Down];

    readonly Dictionary<Vector2Int, (Vector2Int From, int Steps)> ways = [];
    readonly Queue<Vector2Int> next = new();
    Direction held = Direction.None;

    public Stage Stage => visit.Stage;
    public Vector2Int Here => visit.Hero.currentPosIndex;

    public IReadOnlyList<IDanger> Dangers => sight.Dangers;

    public bool Fears(Vector2Int cell) => sight.IsThreatened(cell);

    static LocationManager Places => LocationManager.Instance;

    /// <summary>Looks around, and acts where he can.</summary>
    public void Play()
    {
        sight.Look();
        if (ScreenManager.Instance.currentScreen is not (null or ScreenBaseModel { LetsPlayerWalk: true }))
            Confirm();
        else if (!InputManager.Instance.detectionEnabled || !GameManager.Instance.isPlaying)
            Hold(Direction.None);
        else if (!visit.Hero.isMoving)
            Hold(Choose());
        else if (held != Direction.None && sight.IsThreatened(Here + held))
            // He lets go before he runs into it.
            Hold(Direction.None);
    }

    Direction Choose()
    {
        if (sight.IsAbsent)
            return Direction.None;
        if (sight.IsThreatened(Here))
            return Flee();
        foreach (var aim in aims)
            if (aim.Next(this) is { } wish)
                return wish;
        return Direction.None;
    }

    // ---- Keys

    void Hold(Direction side)
    {
        if (side == held)
            return;
        if (side != Direction.None)
            visit.Game.Input.PostKey(KeyOf(side), isDown: true);
        if (held != Direction.None)
            visit.Game.Input.PostKey(KeyOf(held), isDown: false);
        held = side;
    }

    /// <summary>He reads no long texts.</summary>
    void Confirm()
    {
        Hold(Direction.None);
        visit.Game.Input.PostKey(Key.Enter, isDown: true);
        visit.Game.Input.PostKey(Key.Enter, isDown: false);
    }

    static Key KeyOf(Direction side) =>
        side switch
        {
            Direction.Left => Key.Left,
            Direction.Right => Key.Right,
            Direction.Up => Key.Up,
            _ => Key.Down,
        };

    // ---- Ways

    /// <summary>The first step of the shortest way to one of the cells; None when he is there or has to wait.</summary>
    /// <returns>Null when no way leads there.</returns>
    public Direction? WalkTo(IReadOnlySet<Vector2Int> goals)
    {
        if (goals.Contains(Here))
            return Direction.None;
        return Search(goals.Contains, isCautious: true)
            ?? (Search(goals.Contains, isCautious: false) is null ? null : Direction.None);
    }

    public Direction? WalkTo(Vector2Int goal) => WalkTo(new HashSet<Vector2Int> { goal });

    Direction Flee() => Search(cell => !sight.IsThreatened(cell), isCautious: false) ?? Direction.None;

    Direction? Search(Func<Vector2Int, bool> isGoal, bool isCautious)
    {
        ways.Clear();
        next.Clear();
        ways[Here] = (Here, 0);
        next.Enqueue(Here);
        while (next.TryDequeue(out var cell))
        {
            var steps = ways[cell].Steps;
            if (steps > 0 && isGoal(cell))
                return FirstStepTo(cell);
            foreach (var side in Sides)
            {
                var beside = cell + side;
                if (ways.ContainsKey(beside) || !CanEnter(beside))
                    continue;
                if (isCautious && steps < Caution && sight.IsThreatened(beside))
                    continue;
                ways[beside] = (cell, steps + 1);
                next.Enqueue(beside);
            }
        }
        return null;
    }

    Direction FirstStepTo(Vector2Int cell)
    {
        while (ways[cell].From != Here)
            cell = ways[cell].From;
        return Sides.First(side => Here + side == cell);
    }

    /// <summary>Bushes are no obstacle. Doors and portals lead away.</summary>
    static bool CanEnter(Vector2Int cell) =>
        (Places.AboveFloorIsEmpty(cell) || Places.GetAboveFloorId(cell) == TileCodes.DESTRUCTIBLE_PROP)
        && Places.GetFloorId(cell) is not (TileCodes.DOOR or TileCodes.RED_PORTAL or TileCodes.TOWN_PORTAL);
}
