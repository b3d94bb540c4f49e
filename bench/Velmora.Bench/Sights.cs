using Velmora.Core;
using Velmora.Engine;
using Velmora.House;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Measures the places with most to draw, in the widest window that the game supports.</summary>
sealed class Sights : IMeasurement
{
    const int Width = 3440;
    const int Height = 1440;

    /// <summary>Seconds until the hero has arrived and everything that drifts through the air is on its way.</summary>
    const int WarmUpSeconds = 60;
    const int Seconds = 30;

    static readonly string[] places =
    [
        "house",
        "town",
        "store-accessories",
        "store-minigames",
        "store-mounts",
        "treasure-room",
        "dungeon-1-left-1",
        "dungeon-2-left-2",
        "race-1-1",
        "race-3-1",
        "workshop-camp",
        "forest-05",
        "music-13",
        "music-hard-07",
    ];

    public IEnumerable<Figure> Measure() => places.SelectMany(Measure);

    static IEnumerable<Figure> Measure(string place)
    {
        var stored = SavedGame.With(("VisitedTown", 1), ("CurrentStage", 8));
        stored.Set("LocalTimeGotDailyReward", new SetClock().Now.ToDateText());
        stored.Set("HousePlacedItems", "3-3");
        using var game = LoadingManager.Begin(new Outside { Preferences = stored });
        game.Outside.Screen.Resize(Width, Height);
        var locations = LocationManager.Instance;
        locations.Run = place == "house" ? new HouseRun() : locations.Campaign.FindStage(place).Alone();
        var viewer = new Viewer(game);
        viewer.Watch(1);
        // If the hero fell here, the screen would only show his defeat.
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        viewer.Watch(WarmUpSeconds);
        if (locations.currentLocation is null || locations.IsOnTheWay)
            throw new InvalidOperationException($"Nobody came to {place}.");
        yield return new($"garbage in {place}", viewer.TypicalGarbage(Seconds), "bytes a frame", Most: 0);

        foreach (var figure in new FrameCost(game).Measure($"{place} in the widest window"))
            yield return figure;
    }
}
