namespace Velmora.Hero;

/// <summary>The hero's animations for portals, doors and whirls. The caller moves him on the grid.</summary>
public static class PlayerTravel
{
    /// <summary>The scale of a figure inside a portal, where it becomes a tall, thin beam.</summary>
    static readonly Vector2 beam = new(0, 8);

    // A portal first squashes the hero after a moment, then draws him out.
    const float SquashDelay = 0.1f;
    const float SquashSeconds = 0.15f;
    const float DrawOutSeconds = 0.4f;
    const float ArriveSeconds = 0.45f;

    /// <summary>Opacity of the hero while his house is being furnished.</summary>
    const float PaleAlpha = 0.5f;

    /// <summary>Makes the hero vanish in a portal: he is squashed, then drawn out until nothing is left.</summary>
    public static void PlayTeleportAnimation(this Player hero)
    {
        var look = hero.spritesParent;
        hero.Game.Mixer.Play("misc_portal_enter", at: hero.Object.Position);
        hero.KeepSide();
        DrawOut(look);
        if (hero.currentMount is { } mount)
            DrawOut(mount.Object);
        hero.spriteShadow.FadeTo(0, 0.2f);
        hero.Flash(1, 0.3f, delay: 0.1f);
    }

    static void DrawOut(SceneObject look)
    {
        var squashed = new Vector2(look.LocalScale.X * 1.1f, 0.7f);
        var squash = look.ScaleTo(squashed, SquashSeconds).Ease(Ease.InBack).Delay(SquashDelay);
        look.ScaleTo(beam, DrawOutSeconds).Ease(Ease.InOutQuad).After(squash);
    }

    /// <summary>Makes the hero appear out of a portal's beam, whether he has vanished in one or not.</summary>
    public static void ArrivePortalAnimation(this Player hero)
    {
        hero.HideInBeam();
        hero.Game.Mixer.Play("misc_portal_arrive", at: hero.Object.Position);
        hero.spritesParent.ScaleTo(new Vector2(hero.scaleBeforeTeleport.X, 1), ArriveSeconds).Ease(Ease.InOutBounce);
        if (hero.currentMount is { } mount)
            mount.Object.ScaleTo(1, ArriveSeconds).Ease(Ease.InOutBounce);
        hero.spriteShadow.FadeTo(1, 0.2f).Delay(0.3f);
        hero.Flash(0, 0.35f, delay: 0.25f);
    }

    /// <summary>Hides the hero until he arrives by a portal.</summary>
    public static void HideInBeam(this Player hero)
    {
        hero.KeepSide();
        hero.spritesParent.LocalScale = beam;
        if (hero.currentMount is { } mount)
        {
            mount.Object.KillTweens();
            mount.Object.LocalScale = beam;
        }
        hero.spriteShadow.Alpha = 0;
        hero.Flash(1, 0, delay: 0);
    }

    /// <summary>Stores the side to which the hero looks, because it is lost in a beam.</summary>
    static void KeepSide(this Player hero)
    {
        if (hero.spritesParent.LocalScale.X is var side and not 0)
            hero.scaleBeforeTeleport = new Vector2(MathF.Sign(side), 1);
    }

    /// <summary>Plays the whirl that carries the hero from one stage of a race to the next.</summary>
    /// <param name="forward">Whether the whirl takes the hero away. Otherwise it brings him.</param>
    public static IEnumerator<Wait> PlayTimeAttackTeleport(this Player hero, bool forward)
    {
        var whirl = hero.animatorTeleportTimeAttack;
        whirl.Object.IsActiveItself = true;
        whirl.Object.Get<Sprite>()!.UpdateSpriteDepth(hero.currentPosIndex.y, Extensions.layersDistance - 1);
        whirl.Play(forward ? "TeleportIn" : "TeleportOut");
        hero.Game.Mixer.Play(
            forward ? "misc_timeAttackTeleport_in" : "misc_timeAttackTeleport_out",
            at: hero.Object.Position,
            delay: forward ? 0.18f : 0
        );
        hero.body.IsActiveItself = forward;
        yield return Wait.Seconds(forward ? 0.75f : 0.3f);

        hero.body.IsActiveItself = !forward;
        if (forward)
            yield break;
        yield return Wait.Seconds(0.5f);
        whirl.Object.IsActiveItself = false;
    }

    /// <summary>Moves the hero two cells on, out of the picture, when his step has ended.</summary>
    public static void AnimationMoveToDirection(this Player hero, Direction direction) =>
        hero
            .Object.MoveLocalTo(hero.nextMoveTarget + 2 * direction.ToVector2(), hero.currentMoveTime)
            .Ease(hero.curveMove)
            .Delay(hero.currentMoveTime + hero.currentDelayNextMove)
            .OnStart(() => hero.PlayMoveAnimation(1));

    /// <summary>Moves the hero into the next room of a house.</summary>
    public static void MoveOneTileToDirection(this Player hero, Direction direction)
    {
        hero.nextMoveTarget = hero.PositionTransform + direction.ToVector2();
        hero.PlayMoveAnimation(1);
        hero.Object.MoveLocalTo(hero.nextMoveTarget, hero.currentMoveTime).Ease(hero.curveMove);
    }

    /// <summary>Makes the hero pale and still, while his house is being furnished.</summary>
    public static void SetActiveState(this Player hero, bool active)
    {
        foreach (var animator in hero.animators)
            animator.Enabled = active;
        foreach (var sprite in hero.sprites)
            sprite.Alpha = active ? 1 : PaleAlpha;
        hero.currentMount?.SetAlpha(active ? 1 : PaleAlpha);
        InputManager.Instance.SetVisibleAlternativeControls(active);
    }

    static void Flash(this Player hero, float amount, float seconds, float delay)
    {
        foreach (var sprite in hero.sprites)
            sprite.FlashTo(amount, seconds).Delay(delay);
        hero.currentMount?.FlashTo(amount, seconds, delay);
    }
}
