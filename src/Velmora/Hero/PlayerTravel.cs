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
        DrawOut(look);
        if (hero.currentMount is { } mount)
            DrawOut(mount.Object);
        hero.spriteShadow.FadeTo(0, 0.2f);
        hero.Flash(1, 0.3f, delay: 0.1f);
    }

    static void DrawOut(SceneObject look)
    {
        look.ScaleTo(new Vector2(look.LocalScale.X * 1.1f, 0.7f), 0.15f).Ease(Ease.InBack).Delay(0.1f);
        look.ScaleTo(Beam, 0.4f).Ease(Ease.InOutQuad).Delay(0.25f);
    }

    public static void ArrivePortalAnimation(this Player hero)
    {
        hero.Game.Mixer.Play("misc_portal_arrive", at: hero.Object.Position);
        hero.spritesParent.ScaleTo(new Vector2(hero.scaleBeforeTeleport.X, 1), 0.45f).Ease(Ease.InOutBounce);
        if (hero.currentMount is { } mount)
        {
            mount.Object.KillTweens();
            mount.Object.LocalScale = Beam;
            mount.Object.ScaleTo(1, 0.45f).Ease(Ease.InOutBounce);
        }
        hero.spriteShadow.FadeTo(1, 0.2f).Delay(0.3f);
        hero.Flash(0, 0.35f, delay: 0.25f);
    }

    /// <summary>He will arrive by a portal, so nobody sees him before.</summary>
    public static void HideInBeam(this Player hero)
    {
        hero.spritesParent.LocalScale = Beam;
        hero.spriteShadow.Alpha = 0;
        hero.Flash(1, 0, delay: 0);
    }

    /// <summary>Two cells on, out of the picture, when his step has ended.</summary>
    public static void AnimationMoveToDirection(this Player hero, Direction direction) =>
        hero
            .Object.MoveLocalTo(hero.nextMoveTarget + 2 * direction.ToVector2(), hero.currentMoveTime)
            .Ease(hero.curveMove)
            .Delay(hero.currentMoveTime + hero.currentDelayNextMove)
            .OnStart(() => hero.PlayMoveAnimation(1));

    /// <summary>Into the next room of a house.</summary>
    public static void MoveOneTileToDirection(this Player hero, Direction direction)
    {
        hero.nextMoveTarget = hero.PositionTransform + direction.ToVector2();
        hero.PlayMoveAnimation(1);
        hero.Object.MoveLocalTo(hero.nextMoveTarget, hero.currentMoveTime).Ease(hero.curveMove);
    }

    /// <summary>While his house is being furnished he is only a pale guest there.</summary>
    public static void SetActiveState(this Player hero, bool active)
    {
        foreach (var animator in hero.animators)
            animator.Enabled = active;
        foreach (var sprite in hero.sprites)
            sprite.Alpha = active ? 1 : 0.5f;
        hero.currentMount?.SetAlpha(active ? 1 : 0.5f);
        InputManager.Instance.SetVisibleAlternativeControls(active);
    }

    static void Flash(this Player hero, float amount, float seconds, float delay)
    {
        foreach (var sprite in hero.sprites)
            sprite.FlashTo(amount, seconds).Delay(delay);
        hero.currentMount?.FlashTo(amount, seconds, delay);
    }
}
