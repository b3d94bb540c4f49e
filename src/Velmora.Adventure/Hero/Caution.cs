using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Before danger a key that he still holds doesn't mean every step, nor does a blow that comes too late. After a hit or a blow
/// at nobody it doesn't mean spikes that are out: it leads him on when they are in. After a kill it doesn't mean the cell that
/// the next enemy is about to strike, before one can let go; nor does the blow itself lead him there.
/// </summary>
sealed class Caution(Player hero)
{
    const float AfterHitSeconds = 2;
    const float AfterKillSeconds = 0.3f;

    /// <summary>So long ago somebody hopped off or fell: a blow at him still goes where he was.</summary>
    const float TooLateSeconds = 0.25f;

    /// <summary>He looks so often whether it is over.</summary>
    const float LookSeconds = 0.05f;

    double waryUntil;
    double breathEnd;

    /// <summary>Whom he struck there is gone, and harm waits. So long a tap is still meant for him.</summary>
    Vector2Int? lostCell;
    double lostUntil;

    /// <summary>In a race every moment counts, and he runs as he is told.</summary>
    public static bool IsUnhurried => Places.currentLocation is { HitsCostTime: false };

    static LocationManager Places => LocationManager.Instance;
    double Now => hero.Game.Time.Game.Now;

    public void RememberHit()
    {
        if (IsUnhurried)
            waryUntil = Now + AfterHitSeconds;
    }

    /// <summary>He has beaten somebody, and is mostly on his way into that place.</summary>
    public void RememberKill()
    {
        if (IsUnhurried)
            breathEnd = Now + hero.recalculatedMoveTime + AfterKillSeconds;
    }

    /// <param name="isFree">Nobody stands there any more.</param>
    /// <returns>Whether spikes wait there, or somebody else is about to strike there: he doesn't step into that place.</returns>
    public bool RememberBlow(Vector2Int cell, bool isFree)
    {
        lostCell = null;
        if (isFree && IsBarred(cell))
            StayOff(cell);
        return lostCell is not null;
    }

    void StayOff(Vector2Int cell, float seconds = 0) => (lostCell, lostUntil) = (cell, Now + seconds + TooLateSeconds);

    /// <summary>He stays, and looks again in a moment.</summary>
    public bool HoldsBack(Direction towards)
    {
        if (InputManager.Instance.IsNews)
            return false;
        var cell = hero.currentPosIndex + towards;
        var isBlind = (Now < waryUntil && HasSpikesOut(cell)) || (cell == lostCell && IsBarred(cell));
        if (!isBlind && !(Now < breathEnd && IsThreatened(cell)))
            return false;
        hero.Steps.MoveAgain(LookSeconds);
        return true;
    }

    /// <summary>Somebody was there a moment ago: the step was meant to be a blow.</summary>
    public bool IsTooLate(Vector2Int cell)
    {
        var isLost = cell == lostCell && IsBarred(cell) && Now < lostUntil;
        lostCell = null;
        return isLost || HasJustLeft(cell);
    }

    /// <summary>His blow has met air.</summary>
    /// <param name="seconds">So long it takes.</param>
    /// <returns>Whether a trap lies there, or a blow is about to fall: then he stays off it.</returns>
    public bool StaysOff(Vector2Int cell, float seconds)
    {
        if (TrapAt(cell) is null && !IsBarred(cell) && !IsUnderFire(cell))
            return false;
        StayOff(cell, seconds);
        return true;
    }

    /// <summary>He meant to strike there, not to come to harm.</summary>
    bool IsBarred(Vector2Int cell) =>
        HasSpikesOut(cell) || (IsUnhurried && IsThreatened(cell) && !IsThreatened(hero.currentPosIndex));

    /// <summary>Something in a wall shoots along there, now or later, and not where he stands.</summary>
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

    /// <summary>By anybody who is about to strike there, or whose shot is seen to come.</summary>
    public static bool IsThreatened(Vector2Int cell)
    {
        if (Places.currentStage is not { } stage)
            return false;
        foreach (var enemy in stage.enemies)
            if (
                !enemy.dead
                && (
                    enemy.Threatened.Contains(cell)
                    || enemy is EnemyShooter shooter && shooter.SecondsToShot(cell) is not null
                )
            )
                return true;
        return Projectile.IsComingTo(cell, stage.Grid);
    }

    /// <summary>
    /// For one more blow at it: nobody aims at him, or will in a moment, or that blow comes first. Before a giant anything may fall
    /// on him.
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

    /// <summary>Or about to come out.</summary>
    static bool HasSpikesOut(Vector2Int cell) => TrapAt(cell) is { } trap && trap.Threatened.Any();

    static FloorTrap? TrapAt(Vector2Int cell) => Places.Grid.FloorAt<FloorTrap>(cell);
}
