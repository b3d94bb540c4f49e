using Velmora.Online;

namespace Velmora.House;

/// <summary>The ways through houses, the player's own and those of others.</summary>
public static class HouseWays
{
    extension(LocationManager places)
    {
        public bool visitingFriendHouse => places.currentLocation is PlayerHouseRoom { House.Owner: not null };

        /// <summary>
        /// Leads the hero into another player's house. From there he can go on to further houses, or back.
        /// </summary>
        /// <param name="isOnTour">Whether the player goes from one random house to the next.</param>
        public void MoveToFriendHouse(FriendHouseInfo friendHouseInfo, bool isOnTour = false)
        {
            if (!places.IsFree)
                return;
            var visits = HouseVisits.Instance;
            if (!places.visitingFriendHouse || visits.Present is null)
                visits.Present = new HouseVisit();
            places.Go(visits.Present.To(friendHouseInfo, isOnTour));
        }

        public void ExitFriendHouse() => places.Go(HouseVisits.Instance.Present!.Home());

        /// <summary>Shows the house with its new room.</summary>
        public void UpgradeHouse() => places.Go(new HouseUpgradeMove());

        /// <summary>Leads the hero through a door to the next room, without a cut.</summary>
        public void ChangeHouseRoom(HouseRoomChanger sourceHouseRoomInfo) =>
            places.Go(new HouseRoomMove(sourceHouseRoomInfo));

        /// <summary>Lets the hero enter his own house, which has just been loaded.</summary>
        internal PlayerHouseRoom EnterHouse()
        {
            places.currentLocation?.Leave();
            return places.Enter(HouseEditorManager.Instance.currentHouse!);
        }

        internal PlayerHouseRoom Enter(PlayerHouse house)
        {
            var room = places.Enter(house.CurrentRoom);
            places.TellEntered();
            return room;
        }
    }
}
