using Velmora.Props;

namespace Velmora.Minigames;

/// <summary>
/// A target that rises from a hatch beside a duellist. A round slime should be struck, a pointed mushroom shouldn't.
/// The arena decides what a blow is worth.
/// </summary>
[Template("AB-Target", "art=target_slime voice=misc_forest_tree_hit moves=Hit")]
public sealed class ObjectMG1 : AnimatedBlock
{
    static readonly Color praise = new(0.48f, 1, 0.58f);
    static readonly Color blame = new(0.93f, 0.46f, 1);

    /// <summary>Whether the target is up and can be struck.</summary>
    public bool isShowing { get; private set; }

    /// <summary>Whether the target should be struck.</summary>
    public bool isPositive { get; private set; }

    public void Show(bool isPositive)
    {
        isShowing = true;
        this.isPositive = isPositive;
        var art = isPositive ? "target_slime" : "target_mushroom";
        fallingParticles = isPositive ? "target_slime/Burst" : "target_mushroom/Burst";
        animator!.Subject = Game.Pictures.Subject(art);
        animator.Play(isPositive ? "Positive" : "Negative");
    }

    /// <summary>Rattles the hatch before the target rises. The knocks get higher and higher.</summary>
    /// <param name="knocksLeft">The number of knocks until the target rises.</param>
    public void Rattle(int knocksLeft)
    {
        if (isShowing)
            return;
        animator!.Play("Rattle");
        Game.Mixer.Play("misc_wood_knock", at: Object.Position, pitch: 1.8f - 0.05f * knocksLeft);
    }

    public void Hide()
    {
        if (isShowing)
            animator!.Play("Hide");
        isShowing = false;
    }

    public override void Hit(Vector2 dir, bool isPlayer)
    {
        if (Place is not Minigame1 duel)
            return;
        var blow = duel.HitObject(isPlayer, dir.ToDirection());
        if (blow == Blow.Nothing)
            return;
        isShowing = false;
        base.Hit(dir, isPlayer);
        duel.ShowBlow(isPlayer, Object.Position, dir);
        sprite.TintTo(blow == Blow.Positive ? praise : blame, 0.1f).Repeat(Loop.Yoyo, 2);
        if (blow == Blow.Negative)
            Game.Mixer.Play("enemy_sleepyMushroom_poison", at: Object.Position);
    }

    public override void ProjectileHit(Vector2 dir) { }
}
