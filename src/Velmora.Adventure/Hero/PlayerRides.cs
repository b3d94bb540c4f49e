using Velmora.Characters;
using Velmora.Rides;

namespace Velmora.Hero;

/// <summary>The animals and carts that carry the hero.</summary>
public static class PlayerRides
{
    extension(Player hero)
    {
        /// <summary>The animal that the hero rides; null if he walks.</summary>
        public Mount? currentMount => hero.Saddle.Mount;

        public bool mountEnabled => hero.currentMount is not null;

        /// <inheritdoc cref="Saddle.FootHolds"/>
        public Holds FootHolds => hero.Saddle.FootHolds;

        /// <summary>
        /// Makes the hero ride this animal from now on. Mounting takes a moment, in which he stands still.
        /// </summary>
        public void EnterMount(PlayerEquipment mount) => hero.Saddle.Wish(mount);

        public void LeaveMount() => hero.Saddle.Wish(null);

        public bool isInsideMinecart => hero.CartRide.Cart is not null;

        /// <inheritdoc cref="CartRide.IsRunning"/>
        internal bool IsTakenByCart => hero.CartRide.IsRunning;

        /// <summary>
        /// Whether the hero is being taken to another place, by a way or a cart. He follows commands that come
        /// meanwhile when he is there; of several only the last one.
        /// </summary>
        internal bool IsUnderway =>
            !InputManager.Instance.detectionEnabled && (hero.IsTakenByCart || LocationManager.Instance.IsOnTheWay);

        /// <summary>How many more cells the hero makes a second on wheels or an animal than on his own feet.</summary>
        internal float Hurry
        {
            get
            {
                var onFoot = 1 / (hero.moveTime + hero.delayNextMove);
                return hero.isInsideMinecart ? 1 / CartRide.CellSeconds - onFoot
                    : hero.mountEnabled && hero.isMoving ? 1 / hero.moveTimeMount - onFoot
                    : 0;
            }
        }

        /// <summary>Starts the ride in a cart, into which the hero's step leads.</summary>
        internal void EnterMinecart(MinecartObject cart) => hero.CartRide.Begin(cart);

        /// <summary>Moves the hero up onto a seat, or down from it.</summary>
        internal void Sit(bool isSeated, float seconds)
        {
            hero.Looks.Sit(isSeated, seconds);
            hero.spriteShadow.Object.MoveLocalYTo(isSeated ? Looks.SeatHeight : 0, seconds);
        }
    }
}
