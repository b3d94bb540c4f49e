namespace Velmora.Core;

/// <summary>Owner of the hero, and of what follows his death.</summary>
public sealed class GameManager : Manager<GameManager>, IUpdated
{
    /// <summary>Units a step leads.</summary>
    public const int tileDistance = 1;

    const float ArrowHeight = 0.4f;

    /// <summary>The hero may act.</summary>
    public bool isPlaying = true;
    public Player player = null!;

    /// <summary>Shows around the hero where the finger pulls.</summary>
    public SceneObject arrowAngle = null!;

    /// <summary>Shows the cell he is heading for.</summary>
    public SceneObject playerTargetPos = null!;

    /// <summary>Turns the arrow around the hero; it is pale where the pull is between two directions.</summary>
    public void PointArrow(float angle, bool isClear)
    {
        arrowAngle.LocalRotation = angle;
    }

    /// <summary>Marks the cell he is heading for.</summary>
    public void ShowTarget(Vector2 place) => playerTargetPos.LocalPosition = place;

    public void Update() => arrowAngle.LocalPosition = player.Object.LocalPosition + new Vector2(0, ArrowHeight);
}
