using Velmora.Engine;
using Velmora.Start;
using Velmora.Tests.House;
using Velmora.Tests.Workshop;
using Velmora.UI;

namespace Velmora.Tests.UI;

public class DeviceChangeTests
{
    [Fact]
    public void Each_watcher_looks_for_itself_also_in_a_pause()
    {
        using var game = GameScene.Create(new Outside());
        var news = new List<string>();
        var (gone, here) = (game.Root.AddChild("Gone").Add<DeviceChange>(), game.Root.Add<DeviceChange>());
        here.OnResolutionChange += () => news.Add("size");
        here.OnOrientationChange += () => news.Add("turned");
        gone.Object.Destroy();
        using var pause = game.Time.Pauses.Take();

        game.Outside.Screen.Resize(700, 1280);
        Step(0.5);
        Assert.Equal(["size"], news);

        game.Outside.Screen.Resize(1280, 720);
        Step(0.25);
        game.Outside.Screen.Resize(1290, 720);
        Step(1);
        Assert.Equal(["size", "size", "turned"], news);

        void Step(double seconds)
        {
            for (var steps = Math.Round(seconds * 120) + 1; steps > 0; steps--)
                game.Step();
        }
    }

    /// <summary>The player has chosen another save, and the next game begins in the same window.</summary>
    [Fact]
    public void A_game_that_has_ended_no_longer_lays_out_its_tools()
    {
        var home = new Household("0-0|1;1;&");
        home.Click("Decorate");
        var (atHome, atWorkbench) = (home.Life.Game, new TestBench("_4,1,3,0,").Game);
        foreach (var game in new[] { atHome, atWorkbench })
        {
            game.Dispose();
            game.Outside.Screen.Resize(500, 900);
        }
    }
}
