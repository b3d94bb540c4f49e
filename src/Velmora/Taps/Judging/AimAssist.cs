using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Finds the enemy for which a press is meant, although enemies move quickly and the press before may have felled one.
/// </summary>
sealed class AimAssist(ViewHistory history)
{
    /// <summary>A quick press within this distance of the one before means the same target.</summary>
    public const float SamePlace = 24;

    /// <summary>
    /// Seconds for which impatient players press the same place again and again. Once the enemy there has fallen, they
    /// want to walk on after <see cref="BlindSeconds"/>.
    /// </summary>
    const float HammerSeconds = 2;

    /// <summary>
    /// A press this soon after the one before, and this near to it, wasn't aimed anew. It means the same target, even
    /// if the hero is in danger.
    /// </summary>
    const float BlindSeconds = 0.7f;
    const float BlindPlace = 8;

    /// <summary>
    /// The last press at an enemy: its point on the ground, its place in the window, and its time. Further presses
    /// there still mean that enemy.
    /// </summary>
    (Vector2 Ground, Vector2 Place, double Time) last;

    /// <summary>The enemy for which the press is meant, even if it has moved on since; null if there is none.</summary>
    public Enemy? Foe { get; private set; }

    /// <summary>Whether the press moves the hero out of a blow that is about to fall on him.</summary>
    public bool IsStepAside { get; private set; }

    static double Now => Game.Current.Time.Real.Now;

    /// <summary>Finds out for whom a new press is meant.</summary>
    /// <param name="place">The place of the press in the window.</param>
    /// <param name="ground">The point of the world that the player saw at that place.</param>
    /// <param name="before">The way on which the last press has sent the hero.</param>
    /// <returns>Whether the press is meant for an enemy.</returns>
    public bool Take(Vector2 place, Vector2 ground, Location here, ErrandWay? before)
    {
        var same = SameFoe(place, ground, here, before);
        var seen = history.WalkerAt(place, here);
        var cell = HitTest.CellAt(ground, here);
        var isSure = same is not null && IsSure(same, place, isReplaced: seen?.currentPosIndex == cell);
        // A player who goes on striking doesn't want the hero to step back.
        IsStepAside = !isSure && IsWayOut(cell, here) && seen is not { ShowsChance: true };
        Foe =
            IsStepAside ? null
            : isSure ? same
            : seen ?? (IsStillMeant(same, before, place, here) ? same : null);
        var isAtEnemy = Foe is not null || HitTest.Thing(place, here) is Enemy;
        if (isAtEnemy)
            last = (ground, place, Now);
        return isAtEnemy;
    }

    /// <summary>
    /// Returns the enemy to which the last press has sent the hero, if the new press comes soon and near enough to mean
    /// it again.
    /// </summary>
    Enemy? SameFoe(Vector2 place, Vector2 ground, Location here, ErrandWay? before) =>
        before?.Foe is { Host: not null } foe
        && foe.Place == here
        && IsSame(place, ground, foe.dead ? BlindSeconds : HammerSeconds)
            ? foe
            : null;

    /// <summary>
    /// Whether the press means the same enemy again, whatever else is there: the player has tapped twice where it has
    /// fallen, or presses on without aiming anew.
    /// </summary>
    /// <param name="isReplaced">Whether another enemy stands on the very cell of the press.</param>
    bool IsSure(Enemy same, Vector2 place, bool isReplaced) =>
        same.dead ? !isReplaced : !same.isHidden && IsBlind(place);

    /// <summary>
    /// Whether a press beside the last enemy still means that enemy: nothing else is there, and the enemy doesn't
    /// threaten the hero.
    /// </summary>
    static bool IsStillMeant(Enemy? same, ErrandWay? before, Vector2 place, Location here) =>
        same is { isHidden: false }
        && before?.IsAnswered(GameManager.Instance.player.currentPosIndex) == false
        && HitTest.Thing(place, here) is null or ItemDrop;

    bool IsSame(Vector2 place, Vector2 ground, float within) =>
        Now < last.Time + within
        && (
            Vector2.Distance(ground, last.Ground) <= ViewHistory.Reach
            || Vector2.Distance(place, last.Place) <= SamePlace
        );

    bool IsBlind(Vector2 place) => Now < last.Time + BlindSeconds && Vector2.Distance(place, last.Place) <= BlindPlace;

    /// <summary>Finds the enemy below the mouse, which leads the hero and has moved on.</summary>
    public void Follow(Vector2 place, Location here)
    {
        Foe = history.WalkerAt(place, here);
        IsStepAside = false;
    }

    /// <summary>
    /// Whether the press is a way out: the hero stands where a blow is about to fall, and the cell beside him is free.
    /// </summary>
    static bool IsWayOut(Vector2Int cell, Location here) => HitTest.IsRoomBeside(cell, here) && here.IsHeroInDanger;
}
