using Velmora.Core;
using Velmora.Engine;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Maps.Players;

/// <summary>
/// A simulated player who plays the present stage by the game's keys, also when it begins anew. He follows the first of
/// his aims that has something to do, but gets out of danger first.
/// </summary>
/// <param name="pushes">The pushes that solve the stage's stone puzzle.</param>
sealed class Person(Game game, Sight sight, IReadOnlyList<Push> pushes)
{
    /// <summary>Extra steps that the player takes to avoid a danger instead of waiting for its end.</summary>
    const int WorthwhileDetour = 2;

    readonly Ways ways = new(sight, LocationManager.Instance.currentStage!);
    readonly IReadOnlyList<IAim> aims =
    [
        new Leave(),
        new FightBoss(),
        new PushStones(pushes),
        new PressBells(),
        new TakeKeys(),
        new OpenChest(),
        new BeatEnemies(),
        new Explore(),
        new BoardCart(),
    ];
    Direction held = Direction.None;

    public Stage Stage => LocationManager.Instance.currentStage!;
    public Vector2Int Here => Hero.currentPosIndex;

    static Player Hero => GameManager.Instance.player;

    public IReadOnlyList<IDanger> Dangers => sight.Dangers;

    public bool Fears(Vector2Int cell) => sight.IsThreatened(cell);

    /// <summary>
    /// Whether the player knows the beat of the trap on this cell, and would be hit if he stepped there now.
    /// </summary>
    public bool KnowsTrapAt(Vector2Int cell) =>
        sight.KnowsBeatOf(cell) && sight.IsThreatened(cell, 0, Ways.LooksPerStep);

    /// <summary>Looks around, and presses or releases keys accordingly.</summary>
    public void Play()
    {
        sight.Look();
        if (ScreenManager.Instance.currentScreen is not (null or ScreenBaseModel { LetsPlayerWalk: true }))
            Confirm();
        else if (!InputManager.Instance.detectionEnabled || !GameManager.Instance.isPlaying)
            Hold(Direction.None);
        else if (!Hero.isMoving)
            Hold(Choose());
        else if (LocationManager.Instance.Grid.GetFloorId(Here) == TileCodes.FLOOR_TRIGGER)
            // A key that is still held would make the hero walk on where the belt lets him out.
            Hold(Direction.None);
        else if (held != Direction.None && !Hero.IsNearLastCell && sight.IsThreatened(Here + held))
            // The player releases the key before the hero runs into a danger, but not so soon that this step is taken
            // back.
            Hold(Direction.None);
    }

    public void LetGo() => Hold(Direction.None);

    Direction Choose()
    {
        if (sight.IsAbsent)
            return Direction.None;
        if (sight.IsThreatened(Here))
            return Flee();
        if (sight.IsWatching)
            return Direction.None;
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
            game.Input.PostKey(ArrowKeys.Of(side), isDown: true);
        if (held != Direction.None)
            game.Input.PostKey(ArrowKeys.Of(held), isDown: false);
        held = side;
    }

    /// <summary>Closes the open screen or dialogue with Enter, without reading it.</summary>
    void Confirm()
    {
        Hold(Direction.None);
        game.Input.PostKey(Key.Enter, isDown: true);
        game.Input.PostKey(Key.Enter, isDown: false);
    }

    // ---- Ways

    /// <summary>
    /// The first step of the shortest way to one of the cells; None when the player is there or has to wait.
    /// </summary>
    /// <param name="onFoot">The player avoids belts, which could move more than the hero.</param>
    /// <returns>Null when no way leads there.</returns>
    public Direction? WalkTo(IReadOnlySet<Vector2Int> goals, bool onFoot = false)
    {
        if (goals.Contains(Here))
            return Direction.None;
        var safeStep = ways.Find(Here, goals.Contains, isCautious: true, onFoot);
        if (safeStep is not null && sight.KnowsBeats)
            return safeStep;
        var safeLength = ways.Length;
        if (ways.Find(Here, goals.Contains, isCautious: false, onFoot) is not { } step)
            return null;
        // Waiting for a danger to end takes less time than a long detour.
        return safeStep is not null && safeLength <= ways.Length + WorthwhileDetour ? safeStep : AsFarAsSafe(step);
    }

    /// <summary>
    /// Stops right before a threatened cell, so that the player can go on as soon as the danger is over.
    /// </summary>
    Direction AsFarAsSafe(Direction step) => sight.IsThreatened(Here + step) ? Direction.None : step;

    public Direction? WalkTo(Vector2Int goal, bool onFoot = false) => WalkTo(new HashSet<Vector2Int> { goal }, onFoot);

    Direction Flee() => ways.Find(Here, cell => !sight.IsThreatened(cell), isCautious: false) ?? Direction.None;
}
