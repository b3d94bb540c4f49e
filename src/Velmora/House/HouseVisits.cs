using Velmora.Online;
using Velmora.UI;

namespace Velmora.House;

/// <summary>Leads the player to other houses: one that he looks for, or random houses one after another.</summary>
public sealed class HouseVisits : Manager<HouseVisits>
{
    /// <summary>The random houses. The first is the one that the player visits now or has visited last.</summary>
    readonly List<FriendHouseInfo> randomHouses = [];

    /// <summary>The present or the last visit.</summary>
    internal HouseVisit? Present { get; set; }

    static LocationManager Places => LocationManager.Instance;

    /// <summary>Visits the house of the player with this number.</summary>
    public void VisitHouse(int playerId) =>
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetHouseById { userId = playerId },
            found =>
            {
                if (found.Count == 0)
                    ScreenPopup.Instance.ShowPopupOk("Message", "PlayerNotFound");
                else
                    Places.MoveToFriendHouse(found[0]);
            },
            showPopup: true
        );

    /// <summary>Visits a random house. A new tour begins where the last one has ended.</summary>
    public void VisitRandomHouse() =>
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetRandomHouses { userId = AccountManager.Instance.UserId },
            found =>
            {
                randomHouses.AddRange(found);
                if (randomHouses.Count > 0)
                    Places.MoveToFriendHouse(randomHouses[0], isOnTour: true);
            },
            showPopup: true
        );

    public void ButtonNextFriendHouse()
    {
        if (Places.IsOnTheWay)
            return;
        if (randomHouses.Count > 0)
            randomHouses.RemoveAt(0);
        if (randomHouses.Count > 0)
            Places.MoveToFriendHouse(randomHouses[0], isOnTour: true);
        else
            VisitRandomHouse();
    }
}
