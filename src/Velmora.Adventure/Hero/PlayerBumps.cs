using Velmora.Props;

namespace Velmora.Hero;

/// <summary>The hero's reactions when something stands in his way.</summary>
public static class PlayerBumps
{
    const float JoltSeconds = 0.16f;

    /// <summary>The drawing order of sparks and dust within the hero's row, which puts them in front of him.</summary>
    internal const int BeforeHero = Extensions.layersDistance - 2;

    extension(Player hero)
    {
        /// <summary>Makes the hero bump into something that doesn't give way.</summary>
        public void Bump(Direction towards)
        {
            hero.Gestures.Bump(towards);
            hero.PlayMoveAnimation(1);
        }

        /// <summary>Stops the hero at something firm.</summary>
        internal Answer RunInto(Direction towards, bool isHeard = true)
        {
            hero.TryBump(towards, isHeard);
            return Answer.Stop;
        }

        /// <summary>
        /// Makes the hero bump into something firm. If he would have turned to it during a step, that step simply goes
        /// on.
        /// </summary>
        /// <returns>Whether the hero bumps into it.</returns>
        internal bool TryBump(Direction towards, bool isHeard = true)
        {
            hero.FaceDirectionNow(towards);
            if (hero.directionChanged || !hero.HitObject())
                return false;
            hero.Bump(towards);
            if (isHeard)
            {
                hero.Clash(towards);
                hero.AnimatePlayerTarget();
            }
            hero.Steps.Detour.TakeSoon();
            return true;
        }

        /// <summary>
        /// Shows that a blow hits something that can't be hurt, such as a wall. Where there are fights, sparks fly.
        /// </summary>
        internal void Clash(Direction towards)
        {
            hero.Thud();
            if (LocationManager.Instance.currentLocation is { IsPeaceful: true })
                return;
            var place = towards.ToVector2() * 0.7f + new Vector2(0, 0.4f);
            var order = Extensions.GetSortingOrder(hero.currentPosIndex.y) + BeforeHero;
            Particles.Burst("enemy/Glance", hero.Object, place, order);
        }

        internal void Thud() => hero.Game.Mixer.Play("player_hitWall", at: hero.Object.Position);

        /// <summary>Makes the hero lean against a stone that is too heavy or can't move.</summary>
        internal void Lean(Direction towards)
        {
            hero.Gestures.Strain(towards);
            hero.PlayMoveAnimation(1);
        }

        /// <summary>
        /// Shakes the hero, because a moving floor has no room to carry him on. Then he walks on, if a key is held.
        /// </summary>
        public void Jolt(Direction towards)
        {
            hero.Gestures.Jolt(towards.ToVector2());
            hero.Steps.MoveAgain(JoltSeconds);
        }

        /// <summary>Makes the hero red with anger, because he was robbed.</summary>
        public void AnimateFadeToRed()
        {
            hero.Looks.FlashRed();
            hero.Gestures.Swell();
        }
    }
}
