namespace Velmora.Bosses;

/// <summary>
/// Shows a player who was told nothing when to strike: the arena lies in the dusk, and all light falls on what can be
/// hurt. The light also falls on a boss's end.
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

    /// <param name="isOnBoss">The light falls on the boss. Otherwise only things that shine by themselves are lit.</param>
    public void Fall(bool isOnBoss)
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

    /// <summary>The hero may leave while the arena is dark. Where he goes there is other light.</summary>
    protected override void OnDisabled()
    {
        if (share > 0)
            Fade(0);
    }
}
