namespace Velmora.Enemies;

/// <summary>How an enemy flies that is thrown: up, down, and with a separate movement over the floor.</summary>
/// <param name="Seconds">Seconds until the enemy lands.</param>
/// <param name="Ease">The movement over the floor.</param>
/// <param name="Stretch">Seconds until the enemy has grown long and thin.</param>
/// <param name="Rise">Seconds until the enemy is highest.</param>
/// <param name="Fall">Seconds from there to the ground.</param>
public sealed record Toss(float Seconds, Ease Ease, float Stretch, float Rise, float Fall);
