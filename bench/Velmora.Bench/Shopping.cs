using Velmora.Bag;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Storage;
using Velmora.Shops;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures the bag and all shops for a player who owns everything: opening them, changing tabs, and leaving them open.
/// </summary>
sealed class Shopping : IMeasurement
{
    const int StepsAFrame = 2;
    const int FramesToOpen = 30;
    const int FramesATab = 12;
    const int FramesAtRest = 600;

    static readonly Type[] screens =
    [
        typeof(ScreenInventory),
        typeof(ScreenClothesShop),
        typeof(ScreenAccessoriesShop),
        typeof(ScreenBuyAvatar),
        typeof(ScreenBuyMount),
        typeof(ScreenShop),
    ];

    readonly Frame frame = new();

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        // Requests for an account are refused; without any answer, the game would repeat them again and again.
        var web = Web.Answering(static _ => "error");
        using var game = LoadingManager.Begin(new Outside { Preferences = Rich(), Web = web });
        while (LocationManager.Instance.currentLocation is null || ScreenLoading.Instance.IsLoading())
            DrawFrame(game);

        // Sets the server's time, as an answering server does; otherwise the game would ask for it again and again.
        ServerTime.Instance.SetServerTime(game.Outside.Clock.Now);
        foreach (var type in screens)
        {
            var screen = ScreenManager.Instance.Screen(type);
            var opening = Slowest(game, FramesToOpen, () => ScreenManager.Instance.ShowUpon(screen));
            yield return new($"slowest frame while {type.Name} opens", opening, "ms", Most: 16);

            if (screen.contentScreen.Find<Tabs>() is { IsActive: true } tabs)
            {
                var slowest = 0.0;
                for (var tab = tabs.Children.Count - 1; tab >= 0; tab--)
                {
                    var chosen = tabs[tab];
                    slowest = Math.Max(slowest, Slowest(game, FramesATab, chosen.Click));
                }
                yield return new($"slowest frame while a tab of {type.Name} opens", slowest, "ms", Most: 16);
            }
            // Now and then the game updates its clocks; all other frames cost nothing.
            yield return new($"garbage while {type.Name} stays open", GarbageAtRest(game), "bytes a frame", Most: 1);
            ScreenManager.Instance.Hide();
            Slowest(game, FramesToOpen, static () => { });
        }
    }

    static Preferences Rich()
    {
        var stored = new Preferences();
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentWorld", 2);
        stored.Set("CurrentStage", 13);
        stored.Set("LocalTimeGotDailyReward", new SetClock().Now.ToDateText());
        using (GameScene.Create(new Outside()))
        {
            var pieces = PlayerEquipmentManager.Instance.equipmentLists.SelectMany(list => list);
            stored.Set(
                "EquipmentInventory",
                string.Concat(pieces.Select(piece => $"{(int)piece.category},{piece.id}|"))
            );
            var heroes = PlayerAvatarManager.Instance.playerAvatarList;
            stored.Set("AvatarInventory", string.Concat(heroes.Select(hero => $"{hero.id}|")));
        }
        return stored;
    }

    double Slowest(Game game, int frames, Action first)
    {
        var slowest = 0.0;
        for (var i = 0; i < frames; i++)
        {
            var begin = WorkTime.Milliseconds;
            if (i == 0)
                first();
            DrawFrame(game);
            slowest = Math.Max(slowest, WorkTime.Milliseconds - begin);
        }
        return slowest;
    }

    double GarbageAtRest(Game game)
    {
        // Wait until the opened screen has come to rest.
        for (var i = 0; i < FramesAtRest; i++)
            DrawFrame(game);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < FramesAtRest; i++)
            DrawFrame(game);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)FramesAtRest;
    }

    void DrawFrame(Game game)
    {
        for (var i = 0; i < StepsAFrame; i++)
            game.Step();
        frame.Begin(new(720, 1280));
        game.Draw(frame);
    }
}
