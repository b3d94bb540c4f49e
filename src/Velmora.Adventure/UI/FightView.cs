using Velmora.Bosses;
using Velmora.Enemies;

namespace Velmora.UI;

/// <summary>
/// What the player has to see of a fight: the hero, whoever can strike him, and the cells between them. Texts that
/// only tell something never lie there: they take another place, or wait until the fight has moved on or is over.
/// </summary>
public static class FightView
{
    /// <summary>
    /// An enemy within this distance, in cells, can be beside the hero before the player has read a line.
    /// </summary>
    const int NearCells = 2;

    /// <summary>How far a figure reaches around its feet, in cells.</summary>
    const float Aside = 0.45f;

    /// <inheritdoc cref="Aside"/>
    const float Below = 0.1f;

    /// <inheritdoc cref="Aside"/>
    const float Above = 1.1f;

    /// <summary>Height of the sign over an enemy that is about to strike.</summary>
    const float SignHeight = 0.8f;

    /// <summary>How much of its opacity a widget loses or regains in a second.</summary>
    internal const float FadingPerSecond = 5;

    static Player Hero => GameManager.Instance.player;
    static Canvas Canvas => Game.Current.Canvas;

    /// <summary>The present stage, unless it is calm.</summary>
    static Stage? Fight => LocationManager.Instance.currentLocation is Stage { IsCalm: false } stage ? stage : null;

    /// <summary>Whether nobody can strike the hero at the moment.</summary>
    public static bool IsEmpty => Fight is not { } stage || !stage.enemies.Exists(static enemy => CanStrike(enemy));

    /// <summary>Whether an area of the world covers any of the fight, or the hero in peace.</summary>
    /// <param name="low">The area's lower left corner.</param>
    /// <param name="high">The area's upper right corner.</param>
    public static bool IsCoveredBy(Vector2 low, Vector2 high) =>
        IsBetween(low, high, Hero.Object.Position, Above) || IsFoeCoveredBy(low, high);

    /// <inheritdoc cref="IsCoveredBy(Vector2, Vector2)"/>
    public static bool IsCoveredBy(Widget told) =>
        IsCoveredBy(Canvas.ToWorld(told.ToScene(told.Corner)), Canvas.ToWorld(told.ToScene(told.Corner + told.Size)));

    /// <summary>Whether an area covers an enemy that can strike the hero, or any cell between the two.</summary>
    public static bool IsFoeCoveredBy(Vector2 low, Vector2 high)
    {
        if (Fight is { } stage)
            foreach (var enemy in stage.enemies)
                if (
                    CanStrike(enemy)
                    && IsBetween(low, high, enemy.Object.Position, enemy.IsWarning ? Above + SignHeight : Above)
                )
                    return true;
        return false;
    }

    /// <summary>
    /// Fades a widget out while it covers the fight. While time rests nobody fights, so the player can read it.
    /// </summary>
    /// <returns>Whether the player can read the widget.</returns>
    public static bool GiveWay(this Widget told)
    {
        var isInTheWay = told.IsActive && !Game.Current.Time.IsPaused && IsCoveredBy(told);
        var change = FadingPerSecond * (float)GameTime.StepSeconds;
        told.Alpha = isInTheWay
            ? Math.Max(told.Alpha - change, IsEmpty ? Faintness.Alpha : 0)
            : Math.Min(told.Alpha + change, 1);
        return !isInTheWay || IsEmpty;
    }

    /// <summary>
    /// Moves a widget to the first of several places where it leaves the fight free, or to the last one if there is
    /// none.
    /// </summary>
    public static void TakeFreePlace(this Widget told, params ReadOnlySpan<(Vector2 Anchor, Vector2 Offset)> places)
    {
        foreach (var (anchor, offset) in places)
        {
            told.At(anchor, offset.X, offset.Y);
            Canvas.ArrangeNow();
            if (!IsCoveredBy(told))
                return;
        }
    }

    /// <summary>Whether an enemy could strike the hero before the player has read a line.</summary>
    static bool CanStrike(Enemy enemy)
    {
        if (enemy.dead || enemy is { isHidden: true, IsWarning: false })
            return false;
        var (cell, hero) = (enemy.currentPosIndex, Hero.currentPosIndex);
        return enemy is Boss
            || cell.IsAround(hero, NearCells)
            || enemy.IsAboutToStrike(hero)
            || enemy.FliesBy && enemy.Grid.LetsShotReach(cell, hero);
    }

    /// <summary>Whether an area covers somebody's place, or any cell between it and the hero.</summary>
    static bool IsBetween(Vector2 low, Vector2 high, Vector2 feet, float height)
    {
        // A sleeping hero goes nowhere, so the cells between the two don't matter.
        var hero = Hero.sleeping ? feet : Hero.Object.Position;
        var from = Vector2.Min(feet, hero) - new Vector2(Aside, Below);
        var to = Vector2.Max(feet + new Vector2(Aside, height), hero + new Vector2(Aside, Above));
        return low.X < to.X && high.X > from.X && low.Y < to.Y && high.Y > from.Y;
    }
}
