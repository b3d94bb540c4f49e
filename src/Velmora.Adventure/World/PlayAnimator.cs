using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.World;

/// <summary>A torch. It flares up a moment after it is told to.</summary>
[Template("B-Torch")]
public sealed class PlayAnimator : Block
{
    /// <summary>The delay between the call of <see cref="Play"/> and the flame.</summary>
    public const float FlareSeconds = 0.5f;

    /// <summary>How long the torch's light takes to come and go.</summary>
    const float GlowSeconds = 0.1f;

    /// <summary>How opaque the pool of light is that a burning torch throws on the floor.</summary>
    const float PoolAlpha = 0.55f;
    static readonly Color firelight = Color.Parse("#ffc46b");

    public float delay = FlareSeconds;
    public Animator animator = null!;
    public PointLight light = null!;
    LightIntensityFire flicker = null!;
    Particles embers = null!;
    Sprite pool = null!;
    public string soundToPlay = "";
    public float originalLightIntensity;

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        animator = Object.Add(new Animator("torch"));
        pool = Object.AddChild("Pool").Add(new Sprite("temple/glow-torch") { Alpha = PoolAlpha });
        var flame = Object.AddChild("Light");
        flame.LocalPosition = new Vector2(0, 1);
        light = flame.Add(new PointLight { Range = 2.6f, Color = firelight });
        originalLightIntensity = light.Intensity;
        flicker = flame.Add(new LightIntensityFire { Light = light });
        embers = flame.Add(new Particles("torch/Embers"));
        embers.Play();
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        pool.Order = Layout.OnFloor;
    }

    public void Play([ContentName(ContentKind.Sound)] string sound)
    {
        soundToPlay = sound;
        Call(DelayedPlay, delay);
    }

    public void Disable()
    {
        CancelCall(DelayedPlay);
        flicker.Enabled = false;
        embers.Stop();
        light.KillTweens();
        light.IntensityTo(0, GlowSeconds);
        pool.KillTweens();
        pool.Alpha = 0;
        animator.Play("Off");
    }

    void DelayedPlay()
    {
        if (soundToPlay != "")
            Game.Mixer.Play(soundToPlay, at: Object.Position);
        light.KillTweens();
        light.IntensityTo(originalLightIntensity, GlowSeconds).OnDone(() => flicker.Enabled = true);
        pool.FadeTo(PoolAlpha, GlowSeconds * 2);
        animator.Trigger("Activate");
        embers.Play();
    }
}
