using System.Numerics;
using Velmora.Engine.Storage;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Tests.TownLife;

/// <summary>The base for tests in which a player who knows the town comes home, walks about and taps.</summary>
public abstract class InTown
{
    protected readonly Preferences stored = new();

    protected static IScreen? Screen => ScreenManager.Instance.currentScreen;

    protected TestCampaign ComeHome(int world = 0)
    {
        stored.Set("CurrentWorld", world);
        stored.Set("CurrentStage", 8);
        stored.Set("VisitedTown", 1);
        var game = new TestCampaign(stored);
        Arrive(game);
        return game;
    }

    protected static void Arrive(TestCampaign game) => game.WaitUntil(() => !game.Places.IsOnTheWay);

    protected static void Enter(TestCampaign game, BuildingEntrance.Type house)
    {
        game.Places.MoveToBuilding(game.Places.town[house]);
        Arrive(game);
    }

    protected static void GoHome(TestCampaign game)
    {
        game.Places.MoveToTown(toPortal: true);
        Arrive(game);
    }

    protected static void Tap(TestCampaign game, Vector2 point) => game.Game.Tap(point);
}
