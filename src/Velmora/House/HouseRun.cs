using Velmora.TownLife;

namespace Velmora.House;

/// <summary>Begins the game in the player's house.</summary>
public sealed class HouseRun : IRun
{
    static LocationManager Places => LocationManager.Instance;

    public void Begin()
    {
        Places.TryOutAtHome(Places.Campaign.FindStage("town").Map);
        Places.MoveToHouse();
    }

    public StageTemplate? Behind(Door door) => null;

    public Stage NewStage() => throw new InvalidOperationException("No stage begins at home.");
}
