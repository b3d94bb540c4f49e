using Velmora.Engine.Storage;
using Velmora.House;
using Velmora.Tests.World;

namespace Velmora.Tests.House;

/// <summary>The player at home: he has just come in.</summary>
sealed class Household : IDisposable
{
    /// <param name="house">As he has left it; without it he moves in.</param>
    public Household(string house = "", string inventory = "", Preferences? stored = null)
    {
        Life = new TestCampaign(stored, stage: "town");
        Life.Save.VisitedTown = true;
        if (house != "")
            (Life.Save.HousePlacedItems, Life.Save.HouseInventory) = (house, inventory);
        HouseEditorManager.Instance.LoadSave(Life.Save);
        Life.WaitUntil(() => !Life.Places.IsOnTheWay);
        Life.Places.MoveToHouse();
        Life.WaitUntil(() => !Life.Places.IsOnTheWay);
    }

    public TestCampaign Life { get; }
    public PlayerHouse House => HouseEditorManager.Instance.currentHouse!;

    /// <summary>One step, or a bump.</summary>
    public void Go(Direction way)
    {
        Life.Press(way);
        Life.Wait(0.05);
        Life.Release(way);
        Life.Wait(0.4);
    }

    public void Dispose() => Life.Dispose();
}
