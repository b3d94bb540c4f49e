using Velmora.Bag;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Shops;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Bench;

/// <summary>
/// Measures the bag and all shops for a player who owns everything: opening them, changing tabs, and leaving them open.
/// </summary>
sealed class Shopping : IMeasurement
{
    const int FramesToOpen = 30;
    const int FramesATab = 12;

    /// <summary>
    /// Seconds for which an opened screen is left alone, once before and once while its garbage is measured.
    /// </summary>
    const int SecondsAtRest = 10;

    static readonly Type[] screens =
    [
        typeof(ScreenInventory),
        typeof(ScreenClothesShop),
        typeof(ScreenAccessoriesShop),
        typeof(ScreenBuyAvatar),
        typeof(ScreenBuyMount),
        typeof(ScreenShop),
    ];

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        // Requests for an account are refused; without any answer, the game would repeat them again and again.
        var web = Web.Answering(static _ => "error");
        using var game = LoadingManager.Begin(new Outside { Preferences = Rich(), Web = web });
        var viewer = new Viewer(game);
        viewer.UntilLoaded();

        // Sets the server's time, as an answering server does; otherwise the game would ask for it again and again.
        ServerTime.Instance.SetServerTime(game.Outside.Clock.Now);
        foreach (var type in screens)
        {
            var screen = ScreenManager.Instance.Screen(type);
            var opening = viewer.Slowest(FramesToOpen, () => ScreenManager.Instance.ShowUpon(screen));
            yield return new($"slowest frame while {type.Name} opens", opening, "ms", Most: 16);

            if (screen.contentScreen.Find<Tabs>() is { IsActive: true } tabs)
            {
                var slowest = 0.0;
                for (var tab = tabs.Children.Count - 1; tab >= 0; tab--)
                {
                    var chosen = tabs[tab];
                    slowest = Math.Max(slowest, viewer.Slowest(FramesATab, chosen.Click));
                }
                yield return new($"slowest frame while a tab of {type.Name} opens", slowest, "ms", Most: 16);
            }
            viewer.Watch(SecondsAtRest);
            // Now and then the game updates its clocks; all other frames cost nothing.
            yield return new(
                $"garbage while {type.Name} stays open",
                viewer.Garbage(SecondsAtRest),
                "bytes a frame",
                Most: 1
            );
            ScreenManager.Instance.Hide();
            viewer.Slowest(FramesToOpen);
        }
    }

    static Preferences Rich()
    {
        var stored = SavedGame.With(("CurrentWorld", 2), ("CurrentStage", 13));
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
}
