namespace Velmora.Bosses;

/// <summary>
/// Shows when to strike, without words: the arena lies in the dusk, and all light falls on what can be hurt. The light
/// also falls on a boss's end.
/// </summary>
sealed class Limelight : Component
{
    const float FadeSeconds = 0.25f;

    static readonly Color dusk = Color.Parse("#a8a2cc");

    readonly Action<float> fade;
    PointLight light = null!;

    /// <summary>How dark the arena is, from 0 (day) to 1 (dusk).</summary>
    float darkness;

    public Limelight() => fade = Fade;

    // The light has an object of its own, so that it can move and fade at the same time.
    protected override void OnCreated() => light = Object.AddChild("Light").Add(new PointLight { Range = 3.5f });

    /// <summary>Darkens the arena but for what can be hurt.</summary>
    /// <param name="isOnBoss">
    /// The light falls on the boss. Otherwise only things that shine by themselves are lit.
    /// </param>
    public void LightUp(bool isOnBoss)
    {
        light.Intensity = isOnBoss ? 1 : 0;
        FadeTo(1);
    }

    /// <summary>Moves the light to another place, such as that of a boss's trophy.</summary>
    public void Follow(Vector2 place, float seconds)
    {
        Object.KillTweens();
        Object.MoveTo(place, seconds).Ease(Ease.InQuad);
    }

    /// <summary>Lets the day return to the arena.</summary>
    public void GoOut() => FadeTo(0);

    void FadeTo(float goal)
    {
        light.Object.KillTweens();
        if (darkness != goal)
            Game.Tweens.Value(light.Object, darkness, goal, FadeSeconds, fade);
    }

    void Fade(float amount)
    {
        darkness = amount;
        CameraController.Instance._camera.Ambient = Color.Lerp(Color.White, dusk, darkness);
    }

    /// <summary>The light returns when the hero leaves the arena while it is dark, because it would go along.</summary>
    protected override void OnDisabled()
    {
        if (darkness > 0)
            Fade(0);
    }
}
