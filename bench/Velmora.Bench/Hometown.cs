using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Hero;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Measures the town in a wide window, its stores, and the moves between them and the stages.</summary>
sealed class Hometown : IMeasurement
{
    const int Moves = 100;
    const int WarmUpSeconds = 60;
    const int Seconds = 60;

    static readonly Vector2Int crossroads = new(12, 6);

    static readonly BuildingEntrance.Type[] houses =
    [
        BuildingEntrance.Type.Clothes,
        BuildingEntrance.Type.Accessories,
        BuildingEntrance.Type.Mounts,
        BuildingEntrance.Type.Minigames,
    ];

    static LocationManager Places => LocationManager.Instance;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var stored = SavedGame.With(("CurrentStage", 8), ("VisitedTown", 1));
        stored.Set("LocalTimeGotDailyReward", new SetClock().Now.ToDateText());
        // All requests are refused; without any answer, the game would retry again and again.
        var web = Web.Answering(static _ => "error");
        var outside = new Outside { Preferences = stored, Web = web };
        outside.Screen.Resize(1920, 1080);
        using var game = Entry.ByLoading(outside);

        var longest = 0.0;
        for (var move = 0; move < Moves; move++)
        {
            Leave(move);
            longest = Math.Max(longest, game.LongestStepUntil(() => !Places.IsOnTheWay));
            // The second after an arrival belongs to the move.
            var end = game.Time.Real.Now + 1;
            longest = Math.Max(longest, game.LongestStepUntil(() => game.Time.Real.HasReached(end)));
        }
        yield return new($"longest step in {Moves} moves between town, stores and rooms", longest, "ms", Most: 8);

        // Closes the message that the server has refused a request.
        ScreenPopup.Instance.ButtonOk();
        GameManager.Instance.MovePlayerTo(crossroads, Direction.Down);
        // The hero walks in circles beside the portal, where there is no door.
        var viewer = new Viewer(game);
        Action<int> walk = new WalkingKeys(game, duration: 30, Key.Right, Key.Down, Key.Left, Key.Up).Press;
        viewer.Watch(WarmUpSeconds, walk);
        var garbage = viewer.Garbage(Seconds, walk);
        if (Places.currentLocation is not Town || !InputManager.Instance.detectionEnabled)
            throw new InvalidOperationException("He doesn't walk through the town.");
        yield return new("garbage while walking through the town", garbage, "bytes a frame", Most: 0);

        foreach (var figure in new FrameCost(game).Measure("the town"))
            yield return figure;
    }

    /// <summary>
    /// Moves to the next place: into a building and back to the town, in turn, and at last to the room before a stage
    /// and back.
    /// </summary>
    static void Leave(int move)
    {
        var way = move / 2 % (houses.Length + 1);
        if (Places.currentLocation is not Town)
            Places.MoveToTown(toPortal: way == houses.Length);
        else if (way < houses.Length)
            Places.MoveToBuilding(Places.town[houses[way]]);
        else
            Places.SetOut(world: 0, stage: 7, hard: false);
    }
}
