using Velmora.Engine.Storage;
using Velmora.House;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;
using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.Tests.House;

/// <summary>A test game in which the hero has just come home.</summary>
sealed class Household : IDisposable
{
    /// <param name="house">The stored house; without it the player moves in for the first time.</param>
    public Household(string house = "", string inventory = "", Web? web = null)
    {
        Life = new TestCampaign(stage: "town", web: web);
        Life.Save.VisitedTown = Life.Save.AlreadyVisitedHouse = true;
        if (house != "")
        {
            Life.Save.HousePlacedItems = house;
            Life.Save.HouseInventory = inventory;
        }
        HouseEditorManager.Instance.LoadSave(Life.Save);
        Life.WaitUntil(() => !Life.Places.IsOnTheWay);
        ComeIn();
    }

    public void ComeIn()
    {
        Life.Places.MoveToHouse();
        Life.WaitUntil(() => !Life.Places.IsOnTheWay);
    }

    public TestCampaign Life { get; }
    public PlayerHouse House => HouseEditorManager.Instance.currentHouse!;

    /// <summary>Takes one step, or runs into something.</summary>
    public void Go(Direction way)
    {
        Life.Press(way);
        Life.Wait(0.05);
        Life.Release(way);
        Life.Wait(0.4);
    }

    public ScreenHouse Screen => ScreenHouse.Instance;

    /// <summary>
    /// The house and the inventory as they are stored, which is what the next start of the game finds.
    /// </summary>
    public string Stored => $"{Life.Save.HousePlacedItems} {Life.Save.HouseInventory}";

    public void Click(string key)
    {
        Screen.contentScreen.Find<Button>(key)!.Click();
        Life.Wait(1);
    }

    public void Answer(bool yes)
    {
        if (yes)
            ScreenPopup.Instance.ButtonYes();
        else
            ScreenPopup.Instance.ButtonNo();
        Life.Wait(1);
    }

    /// <summary>Pulls a piece out of its list, straight onto a cell.</summary>
    public void Place(Category category, int id, int x, int row)
    {
        var work = Screen.Work!;
        work.Hands.Take(work.Bench.Make(HouseEditorManager.Instance.GetItemById(category, id)!), default);
        Drop(x, row);
    }

    public void Move(int fromX, int fromRow, int x, int row)
    {
        var work = Screen.Work!;
        work.Hands.Press(work.Lookout.PointOf(new Vector2Int(fromX, fromRow)));
        Life.Wait(0.3);
        Drop(x, row);
    }

    void Drop(int x, int row)
    {
        var work = Screen.Work!;
        work.Hands.MoveTo(work.Lookout.PointOf(new Vector2Int(x, row)));
        Life.Wait(0.1);
        work.Hands.Release();
        Life.Wait(0.2);
    }

    public void Tap(int x, int row)
    {
        var work = Screen.Work!;
        work.Hands.Press(work.Lookout.PointOf(new Vector2Int(x, row)));
        work.Hands.Release();
        Life.Wait(0.2);
    }

    public void Dispose() => Life.Dispose();
}
