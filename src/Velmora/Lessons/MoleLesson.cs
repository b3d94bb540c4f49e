using Velmora.Enemies;
using Velmora.UI;

namespace Velmora.Lessons;

/// <summary>
/// Tells a player once how to call a mole up, if only moles are left and he waits for them at a distance.
/// </summary>
public sealed class MoleLesson : Manager<MoleLesson>
{
    /// <summary>The distance from a mole, in cells, at which a player who stands still is waiting for it.</summary>
    const int Near = 4;

    static SaveManager Save => SaveManager.Instance;

    protected override void Start() =>
        Hints.Instance.Teach("MoleHint", IsNeeded, static () => Save.KnowsMoles = true, IsWaiting);

    static bool IsNeeded() =>
        !Save.KnowsMoles
        && LocationManager.Instance.currentStage is { completed: false, enemies: [_, ..] left }
        && left.TrueForAll(static enemy => enemy is EnemyMole { isHidden: true, ComesUp: false });

    /// <summary>Whether the hero stands still at some distance from a mole.</summary>
    static bool IsWaiting() =>
        Rests.Instance.IsStill
        && LocationManager.Instance.currentStage is { } stage
        && stage.enemies.Exists(static mole =>
            mole.currentPosIndex.IsAround(GameManager.Instance.player.currentPosIndex, Near)
        );
}
