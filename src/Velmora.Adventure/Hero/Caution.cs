using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Keeps the hero from stepping into danger when the player hasn't meant that, because a key is only still held or a
/// blow came too late. After a hit, or a blow at nobody, the hero doesn't step onto spikes that are out; he goes on
/// when they are in. After a kill, he doesn't step onto a cell that the next enemy is about to strike before the player
/// can let go, and his blow doesn't carry him there either.
/// </summary>
sealed class Caution(Player hero)
{
    /// <summary>How long the hero avoids spikes after a hit.</summary>
    const float AfterHitSeconds = 2;

    /// <summary>How long the hero avoids all blows after he has reached the cell of a beaten enemy.</summary>
    const float AfterKillSeconds = 0.3f;

    /// <summary>
    /// The time in which a blow still goes to the old cell of an enemy that has hopped away or fallen.
    /// </summary>
    const float TooLateSeconds = 0.25f;

    /// <summary>Seconds between two checks whether the danger is over.</summary>
    const float LookSeconds = 0.05f;

    /// <summary>The moment until which the hero avoids spikes, because he was just hit.</summary>
    double waryUntil;

    /// <summary>The moment until which the hero avoids all blows, because he has just beaten an enemy.</summary>
    double pauseEnd;

    /// <summary>
    /// A dangerous cell whose enemy is gone. For a moment, a tap towards it is still meant as a blow.
    /// </summary>
    Vector2Int? lostCell;

    /// <summary>The moment until which a tap towards <see cref="lostCell"/> is meant as a blow.</summary>
    double lostUntil;

    /// <summary>
    /// Whether the hero is cautious at all. In a race every moment counts, and he runs exactly as he is told.
    /// </summary>
    public static bool IsUnhurried => Places.currentLocation is { HitsCostTime: false };

    static LocationManager Places => LocationManager.Instance;
    double Now => hero.Game.Time.Game.Now;

    public void RememberHit()
    {
        if (IsUnhurried)
            waryUntil = Now + AfterHitSeconds;
    }

    /// <summary>Notes a kill, after which the hero is usually on his way to the freed cell.</summary>
    public void RememberKill()
    {
        if (IsUnhurried)
            pauseEnd = Now + hero.recalculatedMoveTime + AfterKillSeconds;
    }

    /// <param name="isFree">Whether the cell is free after the blow.</param>
    /// <returns>
    /// Whether spikes or another enemy's blow are waiting there, so that the hero doesn't step into the free cell.
    /// </returns>
    public bool RememberBlow(Vector2Int cell, bool isFree)
    {
        lostCell = null;
        if (isFree && IsBarred(cell))
            StayOff(cell);
        return lostCell is not null;
    }

    void StayOff(Vector2Int cell, float seconds = 0)
    {
        lostCell = cell;
        lostUntil = Now + seconds + TooLateSeconds;
    }

    /// <summary>Stops a step into danger by a key that is only held, and tries it again in a moment.</summary>
    /// <returns>Whether the hero stays where he is.</returns>
    public bool HoldBack(Direction towards)
    {
        if (InputManager.Instance.IsNews)
            return false;
        var cell = hero.currentPosIndex + towards;
        var isSpikyAfterHit = Now < waryUntil && HasSpikesOut(cell);
        var isBarredAfterBlow = cell == lostCell && IsBarred(cell);
        var isThreatenedAfterKill = Now < pauseEnd && IsThreatened(cell);
        if (!isSpikyAfterHit && !isBarredAfterBlow && !isThreatenedAfterKill)
            return false;
        hero.Steps.MoveAgain(LookSeconds);
        return true;
    }

    /// <summary>Tells whether an enemy stood on the cell a moment ago, so that the step was meant as a blow.</summary>
    public bool IsTooLate(Vector2Int cell) =>
        cell == lostCell && IsBarred(cell) && Now < lostUntil || HasJustLeft(cell);

    /// <summary>Notes that the next tap is meant as a step again, wherever it leads.</summary>
    public void ForgetLostCell() => lostCell = null;

    /// <summary>Keeps the hero off an empty cell at which he has struck, if it is dangerous.</summary>
    /// <param name="seconds">The length of the blow.</param>
    /// <returns>Whether a trap lies there or a blow is about to fall, so that he stays off it.</returns>
    public bool TryStayOff(Vector2Int cell, float seconds)
    {
        if (!IsPerilous(cell))
            return false;
        StayOff(cell, seconds);
        return true;
    }

    /// <summary>Tells whether a trap lies on the cell or shoots at it, or a blow is about to fall there.</summary>
    public bool IsPerilous(Vector2Int cell) => TrapAt(cell) is not null || IsBarred(cell) || IsUnderFire(cell);

    /// <summary>
    /// Tells whether the hero would be hurt on the cell: by spikes, or by an enemy's blow that doesn't reach him where
    /// he stands.
    /// </summary>
    bool IsBarred(Vector2Int cell) =>
        HasSpikesOut(cell) || (IsUnhurried && IsThreatened(cell) && !IsThreatened(hero.currentPosIndex));

    /// <summary>Tells whether a trap shoots at the cell, but not at the one on which the hero stands.</summary>
    bool IsUnderFire(Vector2Int cell)
    {
        if (IsUnhurried && Places.currentStage is { } stage)
            foreach (var trap in stage.traps)
                if (trap.Watched.Contains(cell) && !trap.Watched.Contains(hero.currentPosIndex))
                    return true;
        return false;
    }

    static bool HasJustLeft(Vector2Int cell)
    {
        if (Places.currentStage is { } stage)
            foreach (var enemy in stage.enemies)
                if (enemy.HasJustLeft(cell, TooLateSeconds))
                    return true;
        return false;
    }

    /// <summary>Tells whether an enemy is about to strike the cell, or a shot is coming to it.</summary>
    public static bool IsThreatened(Vector2Int cell)
    {
        if (Places.currentStage is not { } stage)
            return false;
        foreach (var enemy in stage.enemies)
            if (!enemy.dead && IsThreatenedBy(enemy, cell))
                return true;
        return Projectile.IsComingTo(cell, stage.Grid);
    }

    static bool IsThreatenedBy(Enemy enemy, Vector2Int cell) =>
        enemy.Threatened.Contains(cell) || enemy is EnemyShooter shooter && shooter.SecondsToShot(cell) is not null;

    /// <summary>
    /// Tells whether the hero can stay for one more blow at an enemy: nobody aims at him, or his blow comes first. In
    /// front of a boss it is never safe.
    /// </summary>
    public bool MayStayFor(Enemy enemy) =>
        Places.currentStage is { bossStage: false } stage && (enemy.ShowsChance || !IsInSights(stage));

    bool IsInSights(Stage stage)
    {
        var cell = hero.currentPosIndex;
        foreach (var enemy in stage.enemies)
            if (enemy.IsAimingAt(cell) || enemy.Watched.Contains(cell))
                return true;
        return TrapAt(cell) is not null || IsThreatened(cell);
    }

    /// <summary>Tells whether spikes on the cell are out, or about to come out.</summary>
    static bool HasSpikesOut(Vector2Int cell) => TrapAt(cell) is { } trap && trap.Threatened.Any();

    static FloorTrap? TrapAt(Vector2Int cell) => Places.Grid.FloorAt<FloorTrap>(cell);
}
