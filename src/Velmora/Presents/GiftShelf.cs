using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// A shelf with six gift chests. Its wood, its garlands and the things between the chests follow the season, as the
/// chests do.
/// </summary>
sealed class GiftShelf
{
    const int Rows = 2;
    const int Columns = 3;

    /// <summary>From a bay's lower edge to the board on which things stand.</summary>
    const float ThingsHeight = 13;
    const float FirstPopSeconds = 0.1f;

    /// <summary>Seconds from the moment when a chest pops up to the next one.</summary>
    const float BetweenPops = 0.055f;

    /// <summary>The bays at whose left edge something else stands, between two chests.</summary>
    static readonly int[] baysWithThings = [1, 5];

    readonly List<TimedChest> chests = [];
    readonly List<Image> bays = [];

    /// <summary>The garlands above the upper row.</summary>
    readonly List<Image> garlands = [];

    /// <summary>What else stands on the shelf, a thing for each of <see cref="baysWithThings"/>.</summary>
    readonly List<Image> things = [];

    /// <param name="choose">Called with the chest that the player has pressed.</param>
    public GiftShelf(Action<TimedChest> choose)
    {
        var grid = new Grid(columns: Columns);
        for (var i = 0; i < Rows * Columns; i++)
        {
            var chest = new TimedChest();
            chest.Clicked += () => choose(chest);
            chests.Add(chest);
            bays.Add(new Image("gift_shelf/plain") { chest.Fill(TimedChest.FreeRoom) });
            grid.Add(bays[i]);
            if (i >= Columns)
                continue;
            garlands.Add(new Image().At(Anchor.Top));
            bays[i].Add(garlands[i]);
        }
        foreach (var bay in baysWithThings)
        {
            things.Add(new Image().At(Anchor.BottomLeft, 0, ThingsHeight));
            things[^1].Pivot = Anchor.Bottom;
            bays[bay].Add(things[^1]);
        }
        View = new Row(padding: (4, 4)) { new Image("panels/tray").Fill().Floating(), grid.Growing() };
    }

    public Row View { get; }

    /// <summary>The chests, from the upper left.</summary>
    public IReadOnlyList<TimedChest> Chests => chests;

    /// <param name="season">The season's name, as its pictures have it.</param>
    public void Dress(string season)
    {
        var pictures = Game.Current.Pictures;
        foreach (var (bay, chest) in bays.Zip(chests))
        {
            bay.Picture = pictures[$"gift_shelf/{season}"];
            chest.Season = season;
        }
        foreach (var garland in garlands)
            garland.Picture = pictures[$"gift_shelf/{season}-garland"];
        foreach (var (number, thing) in things.Index())
            thing.Picture = pictures[$"gift_shelf/{season}-thing-{number + 1}"];
    }

    /// <summary>Closes all chests, and lets them pop up one after the other.</summary>
    public void PopUp()
    {
        foreach (var (i, chest) in chests.Index())
        {
            chest.Reset();
            var wait = FirstPopSeconds + i * BetweenPops;
            chest.Pop(afterSeconds: wait);
            AudioManager.Instance.PlaySound("ui_timedchest_pop", 1, 1, delay: wait);
        }
    }
}
