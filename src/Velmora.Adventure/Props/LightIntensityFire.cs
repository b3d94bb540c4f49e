namespace Velmora.Props;

/// <summary>
/// Lets a flame's light tremble a little around its own strength, as long as this component is enabled.
/// </summary>
public sealed class LightIntensityFire : Component
{
    const float percentVariation = 10;
    const float Quickest = 0.04f;
    const float Slowest = 0.09f;

    /// <summary>The light's own strength.</summary>
    float startIntensity;

    public required PointLight Light { get; init; }

    protected override void OnCreated() => startIntensity = Light.Intensity;

    protected override void OnEnabled() => StartRoutine(Flicker());

    protected override void OnDisabled() => StopRoutines();

    IEnumerator<Wait> Flicker()
    {
        while (true)
        {
            Light.Intensity = startIntensity * (1 + Game.Whims.Between(-percentVariation, percentVariation) / 100);
            yield return Wait.Seconds(Game.Whims.Between(Quickest, Slowest));
        }
    }
}
