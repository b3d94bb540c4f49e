using Velmora.World.Maps;

namespace Velmora.Props;

/// <summary>
/// A portal that fills three by three cells, and throws back whoever enters them, until something big falls on it.
/// </summary>
[Template("RP-RedPortal")]
[OnGrid(TileCodes.RED_PORTAL, Layer.Floor, Size = "3x3", Growth = Growth.Around, Cost = Location.Impassable)]
public sealed class RedPortal : GridThing
{
    /// <summary>How long the player sees the hero step in before the portal strikes.</summary>
    const float ReactSeconds = 0.15f;

    SceneObject barrier = null!;
    Sprite spriteRendererBarrier = null!;
    Animator animatorBarrier = null!;
    Animator animator = null!;
    Particles particlePortal = null!;
    Particles particlesDestroyed = null!;

    public bool destroyed { get; private set; }

    protected override void Build(Parameters parameters)
    {
        Object.Add(new Sprite());
        animator = Object.Add(new Animator("red_portal"));
        particlePortal = Object.AddChild("Sparks").Add(new Particles("red_portal/Sparks"));
        particlesDestroyed = Object.AddChild("Smoke").Add(new Particles("red_portal/Smoke"));
        barrier = Object.AddChild("Barrier");
        spriteRendererBarrier = barrier.Add(new Sprite { Alpha = 0 });
        animatorBarrier = barrier.Add(new Animator("red_portal_barrier"));
    }

    /// <summary>
    /// Sorts the portal's pictures. It is flat but for its rim: a hero inside is drawn before it, and the barrier
    /// before him.
    /// </summary>
    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row - 1, extra);
        spriteRendererBarrier.UpdateSpriteDepth(row + 1, 9);
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        particlePortal.Play();
        Game.Mixer.Play("misc_redPortal_activated_loop", owner: this);
    }

    protected internal override void StepOn(Player hero, Vector2 way) => EnterArea(way);

    /// <summary>Called when the hero is on his way into one of the portal's cells.</summary>
    public void EnterArea(Vector2 way)
    {
        if (!destroyed)
            StartRoutine(ThrowBack());

        IEnumerator<Wait> ThrowBack()
        {
            var hero = GameManager.Instance.player;
            using (hero.MoveHolds.Take())
                yield return Wait.Seconds(ReactSeconds);
            FlashBarrier();
            hero.KnockbackAndStun(IsOutside(way) && !IsOutside(-way) ? way : -way);

            // A hero may be deep inside the portal, because somebody stood behind him. He is then thrown on, and not
            // back in.
            bool IsOutside(Vector2 side) => Grid.GetFloorTransform(hero.currentPosIndex + side.ToDirection()) != Object;
        }
    }

    void FlashBarrier()
    {
        spriteRendererBarrier.KillTweens();
        barrier.KillTweens();
        spriteRendererBarrier.Alpha = 0;
        barrier.LocalScale = Vector2.One;
        var flash = spriteRendererBarrier.FadeTo(1, 0.08f);
        spriteRendererBarrier.FadeTo(0, 0.1f).After(flash).Delay(0.15f);
        var swell = barrier.ScaleTo(1.25f, 0.1f).Ease(Ease.OutBack);
        barrier.ScaleTo(1, 0.08f).Ease(Ease.Linear).After(swell);
        animatorBarrier.Trigger("Activate");
        Game.Mixer.Play("misc_redPortal_hit", at: Object.Position);
    }

    /// <summary>Destroys the portal. From now on anybody may walk there.</summary>
    public void SetDestroyed()
    {
        if (destroyed)
            return;
        destroyed = true;
        spriteRendererBarrier.KillTweens();
        spriteRendererBarrier.FadeTo(0, 0.1f);
        Game.Mixer.StopAllOf(this);
        Game.Mixer.Play("misc_redPortal_destroyed_loop", owner: this);
        animator.Trigger("Destroy");
        particlePortal.Stop();
        particlesDestroyed.Play();
        Particles.Burst("red_portal/Burst", Object, Vector2.Zero, particlesDestroyed.Order + 1);
    }

    protected override void OnDisabled() => Game.Mixer.StopAllOf(this);
}
