namespace Velmora.Enemies;

/// <summary>Hangs an arrow over every enemy of a stage in which beginners meet their first enemies.</summary>
[MapExtra("target-marks")]
sealed class TargetMarks : Component
{
    protected override void OnCreated() => Get<Stage>()!.enemies.ForEach(static enemy => EnemyIndicator.Mark(enemy));
}
