using Velmora.Bag;
using Velmora.Dungeon;
using Velmora.Engine.Storage;
using Velmora.House;
using Velmora.Menus;
using Velmora.Online;
using Velmora.Presents;
using Velmora.Shops;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World.Landscapes;

namespace Velmora.Start;

/// <summary>
/// Warms up the code, which is slow when it runs for the first time. While the player looks at the loading screen, a
/// second, invisible game runs on a thread of its own. It walks from a stage into the town, a store and the house,
/// opens some screens, and meets a boss.
/// </summary>
public sealed class Rehearsal
{
    /// <summary>The stage where the rehearsal begins.</summary>
    const int StageNumber = 3;
    const int StepsAFrame = 2;

    /// <summary>Screens that together contain all widgets of the others.</summary>
    static readonly Type[] screens =
    [
        typeof(ScreenOptions),
        typeof(ScreenControls),
        typeof(ScreenLanguage),
        typeof(ScreenCharacterSelect),
        typeof(ScreenAccessoriesShop),
        typeof(ScreenDailyQuest),
        typeof(ScreenWorldSelection),
        typeof(ScreenWorkshop),
    ];

    readonly Frame frame = new();

    readonly Game game = GameScene.Create(new Outside { Web = Web.Answering(Answer) });

    static LocationManager Places => LocationManager.Instance;

    /// <summary>Answers requests in place of a server.</summary>
    static string Answer(WebRequest request) =>
        request.Address.EndsWith(new GetFilteredStages().Path, StringComparison.Ordinal)
            ? WorkshopStageData.List.Write([.. FirstStages.All.Select(static row => row.Stage)])
            : "1296|Player1296|12/31/2026 23:59:59";

    public static Thread Begin()
    {
        var thread = new Thread(PlayUnseen)
        {
            IsBackground = true,
            Name = "Rehearsal",
            Priority = ThreadPriority.BelowNormal,
        };
        thread.Start();
        return thread;
    }

    /// <summary>Plays the rehearsal. If it fails, the player only notices short delays later.</summary>
    static void PlayUnseen()
    {
        try
        {
            new Rehearsal().Play();
        }
        catch (FormatException)
        {
            // A map is faulty. The game itself reports that when it loads the map.
        }
        catch (Exception e)
        {
            Console.Error.WriteLine($"The rehearsal broke off: {e}");
        }
    }

    /// <returns>The name of the place that was reached last.</returns>
    public string Play()
    {
        using var _ = game;
        SaveManager.Instance.LoadGame();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        Places.LoadSpecificLevel(StageNumber);
        Show(seconds: 1);

        foreach (var type in screens)
        {
            ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(type));
            Show(seconds: 0.5f);
            ScreenManager.Instance.Hide();
            Show(seconds: 0.5f);
        }

        Places.EndStage(dontReceivePuzzleXp: true);
        Places.MoveToStage(Places.currentStage!.GetExitDoor()!, delay: 0);
        Show(seconds: 3);
        AccountManager.Instance.lastTimeSavedGame = -AccountManager.minimumSaveInterval;
        Places.MoveToCheckpoint(fromTown: false, Places.currentStage!.GetExitDoor());
        Show(seconds: 3);

        // Otherwise the greeting for the first visit would start there.
        SaveManager.Instance.VisitedTown = true;
        Places.MoveToTown(toPortal: true, delayFade: 0);
        Show(seconds: 3);
        Places.MoveToBuilding(Places.town[BuildingEntrance.Type.Clothes]);
        Show(seconds: 2);
        SaveManager.Instance.AlreadyVisitedHouse = true;
        Places.MoveToHouse();
        Show(seconds: 2);
        ScreenHouse.Instance.ButtonEdit();
        Show(seconds: 0.5f);
        // One room isn't enough: code only becomes fast after it has run often.
        foreach (var room in new RoomPools(Places.Campaign.Find, game.Random).All)
            Landscape.Prepare(room.Map, game.Pictures, Worlds.Depths[0]);
        // The hero stands still until the first boss has struck him, because the first wound runs much new code, too.
        Places.SetOut(world: 0, Places.Campaign.Stages[0].Length - 1, hard: false);
        Show(seconds: 3);
        Places.MoveToStage(((Checkpoint)Places.currentLocation!).WayOn, delay: 0);
        Show(seconds: 12);
        return Places.currentLocation!.Object.Name;
    }

    void Show(float seconds)
    {
        for (var steps = 0; steps < seconds * Engine.Time.GameTime.StepsPerSecond; steps++)
        {
            game.Step();
            if (steps % StepsAFrame != 0)
                continue;
            frame.Begin(game.Outside.Screen.Size);
            game.Draw(frame);
        }
    }
}
