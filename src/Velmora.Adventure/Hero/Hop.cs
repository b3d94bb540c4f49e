namespace Velmora.Hero;

/// <summary>
/// The look and the sound of a step on the hero's own feet: his pictures leap, and his shadow shrinks below them.
/// </summary>
sealed class Hop(Player hero)
{
    const float LeapSeconds = 0.12f;

    /// <summary>The moment in which the hero's feet touch the ground again, as a share of the step.</summary>
    const float LandingShare = 0.5f;

    readonly Action raiseDust = () => LocationManager.Instance.LandingDust(hero);
    Tween leap;

    public void Play(float speed, bool isHeard)
    {
        hero.Looks.Hop(speed);
        leap.Kill();
        var shadow = hero.spriteShadow.Object;
        shadow.LocalScale = Vector2.One;
        leap = shadow.ScaleTo(0.6f, LeapSeconds).Ease(hero.curveMove).Repeat(Loop.Yoyo, 2);
        if (!isHeard)
            return;
        hero.Game.Mixer.Play("player_step_jump", at: hero.Object.Position);
        hero.Game.Mixer.Play("player_step", at: hero.Object.Position, delay: hero.currentMoveTime * LandingShare);
        hero.Call(raiseDust, hero.currentMoveTime * LandingShare);
    }
}
