namespace Velmora.Bosses;

/// <summary>
/// Whoever was told nothing sees when to strike: the arena lies in the dusk, and all light falls on what can be hurt. It
/// also falls on a boss's end.
/// </summary>
sealed class Limelight : Component
{
    const float FadeSeconds = 0.25f;

    static readonly Color dusk = Color.Parse("#a8a2cc");

    readonly Action<float> fade;
    PointLight light = null!;
    float share;

    public Limelight() => fade = Fade;

    protected override void OnCreated() => light = Object.Add(new PointLight { Range = 3.5f });

    /// <param name="isOnHim">Else what shines by itself is lit.</param>
    public void Fall(bool isOnHim)
    {
        light.Intensity = isOnHim ? 1 : 0;
        FadeTo(1);
    }

    /// <summary>It wanders to what is left of him.</summary>
    public void Follow(Vector2 place, float seconds)
    {
        Object.KillTweens();
        Object.MoveTo(place, seconds).Ease(Ease.InQuad);
    }

    public void Rise() => FadeTo(0);

    void FadeTo(float goal)
    {
        Object.KillTweens();
        if (share != goal)
            Game.Tweens.Value(Object, share, goal, FadeSeconds, fade);
    }

    void Fade(float amount)
    {
        share = amount;
        CameraController.Instance._camera.Ambient = Color.Lerp(Color.White, dusk, share);
    }

    /// <summary>The hero leaves in the middle of it; where he goes there is other light.</summary>
    protected override void OnDisabled()
    {
        if (share > 0)
            Fade(0);
    }
}
