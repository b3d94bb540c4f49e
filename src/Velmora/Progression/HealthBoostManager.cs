namespace Velmora.Progression;

/// <summary>For some time the hero has a heart more.</summary>
public sealed class HealthBoostManager : Manager<HealthBoostManager>
{
    public float remainingSeconds;

    public bool HaveBoost() => remainingSeconds > 0;
}
