using Velmora.Engine;
using Velmora.Hero;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>The ways in which the hero gets to the place where a measurement begins.</summary>
static class Entry
{
    /// <summary>Whether the hero stands in a place, and the player can steer him.</summary>
    public static bool IsOver =>
        LocationManager.Instance.currentLocation is not null && InputManager.Instance.detectionEnabled;

    /// <summary>
    /// Begins a game with its loading screen, and returns it when that has led the hero to his first place.
    /// </summary>
    public static Game ByLoading(Outside outside)
    {
        // LoadingManager.Begin would also ask a server for the time, and without an answer again and again.
        var game = GameScene.Create(outside);
        game.Root.AddChild("Start").Add<LoadingManager>();
        // The game's window does this in the background.
        game.Pictures.LoadRest();
        game.LongestStepUntil(() => IsOver);
        return game;
    }

    /// <summary>Puts the hero into a stage of the campaign at once.</summary>
    /// <param name="name">The name of its map.</param>
    public static void ToStage(string name)
    {
        var places = LocationManager.Instance;
        places.Run = new SingleStage(places.Campaign.FindStage(name));
        places.LoadCurrentStage();
    }

    /// <summary>Puts the hero into a new place at once.</summary>
    /// <param name="map">The text of its map.</param>
    public static void To(Location place, string map)
    {
        Game.Current.Root.AddChild("Place").Add(place);
        place.map = GameMaps.Parse("place", map);
        LocationManager.Instance.currentLocation = place;
        place.Load();
    }
}
