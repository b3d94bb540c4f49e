using Velmora.Props;

namespace Velmora.Hero;

/// <summary>What his body does when something stands in his way.</summary>
public static class PlayerBumps
{
    const float JoltSeconds = 0.16f;

    extension(Player hero)
    {
        /// <summary>Against something that doesn't give way, and back.</summary>
        public void Bump(Direction towards)
        {
            hero.Gestures.Bump(towards);
            hero.PlayMoveAnimation(1);
        }

        /// <summary>Something firm stops him.</summary>
        internal Answer RunInto(Direction towards, bool isHeard = true)
        {
            hero.BumpsInto(towards, isHeard);
            return Answer.Stop;
        }

        /// <summary>A turn against something firm is no turn: the running step goes on.</summary>
        /// <returns>Whether he feels it.</returns>
        internal bool BumpsInto(Direction towards, bool isHeard = true)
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
            hero.Steps.Insist();
            return true;
        }

        /// <summary>The hero's blow hits something that can't be hurt, such as a wall. Where there are fights, sparks fly.</summary>
        internal void Clash(Direction towards)
        {
            hero.Thud();
            if (LocationManager.Instance.currentLocation is { IsPeaceful: true })
                return;
            var place = towards.ToVector2() * 0.7f + new Vector2(0, 0.4f);
            var order = Extensions.GetSortingOrder(hero.currentPosIndex.y) + 18;
            Particles.Burst("enemy/Glance", hero.Object, place, order);
        }

        internal void Thud() => hero.Game.Mixer.Play("player_hitWall", at: hero.Object.Position);

        /// <summary>Against a stone that is too heavy, or in its way.</summary>
        internal void Lean(Direction towards)
        {
            hero.Gestures.Strain(towards);
            hero.PlayMoveAnimation(1);
        }

        /// <summary>A floor pushes him, but there is no room: he is shaken, then walks on, if that is his wish.</summary>
        public void Jolt(Direction towards)
        {
            hero.Gestures.Jolt(towards.ToVector2());
            hero.Steps.MoveAgain(JoltSeconds);
        }

        /// <summary>Somebody has robbed him.</summary>
        public void AnimateFadeToRed()
        {
            hero.Looks.Blush();
            hero.Gestures.Swell();
        }
    }
}
