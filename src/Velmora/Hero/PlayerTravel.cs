namespace Velmora.Hero;

/// <summary>How he vanishes into portals, comes out of them and walks through doors. Whoever calls moves him on the grid.</summary>
public static class PlayerTravel
{
    /// <summary>A tall white streak: what is left of somebody inside a portal.</summary>
    static readonly Vector2 Beam = new(0, 8);

    /// <summary>Squashed, then drawn out until nothing is left.</summary>
    public static void PlayTeleportAnimation(this Player hero)
    {
        var look = hero.spritesParent;
        hero.Game.Mixer.Play("misc_portal_enter", at: hero.Object.Position);
        hero.scaleBeforeTeleport = look.LocalScale;
        look.ScaleTo(new Vector2(look.LocalScale.X * 1.1f, 0.7f), 0.15f).Ease(Ease.InBack).Delay(0.1f);
        look.ScaleTo(Beam, 0.4f).Ease(Ease.InOutQuad).Delay(0.25f);
        hero.Flash(1, 0.3f, delay: 0.1f);
    }

    public static void ArrivePortalAnimation(this Player hero)
    {
        hero.Game.Mixer.Play("misc_portal_arrive", at: hero.Object.Position);
        hero.spritesParent.ScaleTo(new Vector2(hero.scaleBeforeTeleport.X, 1), 0.45f).Ease(Ease.InOutBounce);
        hero.Flash(0, 0.35f, delay: 0.25f);
    }

    /// <summary>He will arrive by a portal, so nobody sees him before.</summary>
    public static void HideInBeam(this Player hero)
    {
        hero.spritesParent.LocalScale = Beam;
        hero.Flash(1, 0, delay: 0);
    }

    /// <summary>Two cells on, out of the picture, when his step has ended.</summary>
    public static void AnimationMoveToDirection(this Player hero, Direction direction) =>
        hero
            .Object.MoveLocalTo(hero.nextMoveTarget + 2 * direction.ToVector2(), hero.currentMoveTime)
            .Ease(hero.curveMove)
            .Delay(hero.currentMoveTime + hero.currentDelayNextMove)
            .OnStart(() => hero.PlayMoveAnimation(1));

    static void Flash(this Player hero, float amount, float seconds, float delay)
    {
        foreach (var sprite in hero.sprites)
            sprite.FlashTo(amount, seconds).Delay(delay);
    }
}
