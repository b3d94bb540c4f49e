using Velmora.Bag;
using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Energy;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Races;
using Velmora.Shops;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>Tests that every way from place to place ends, whatever happens meanwhile.</summary>
public sealed class WayTests
{
    const double Moment = 0.23;
    const int Moments = 12;

    static readonly Type[] screens =
    [
        typeof(ScreenOptions),
        typeof(ScreenShop),
        typeof(ScreenInventory),
        typeof(ScreenBuyEnergy),
        typeof(ScreenMap),
        typeof(ScreenClothesShop),
    ];

    static readonly Dictionary<string, (string Begins, Action<TestCampaign> Begin)> ways = new()
    {
        ["to the next stage"] = ("forest-03", game => game.Places.MoveToStage(game.Stage.GetExitDoor()!, delay: 0)),
        ["to a room"] = ("forest-04", game => game.Places.MoveToCheckpoint(false, game.Stage.GetExitDoor())),
        ["to a boss"] = ("forest-16", game => game.Places.MoveToStage(game.Stage.GetExitDoor()!, delay: 0)),
        ["behind a boss"] = ("forest-17", game => game.Places.MoveToTreasureRoom()),
        ["back after a defeat"] = ("forest-09", game => game.Places.RespawnOnCheckpoint()),
        ["past a stage"] = ("forest-09", game => game.Places.SkipStage(dontReceivePuzzleXp: false)),
        ["home"] = ("forest-09", game => game.Places.MoveToTown(toPortal: true)),
        ["to the portal"] = ("forest-09", game => game.Places.MoveToPortal()),
        ["out into a world"] = ("town", game => game.Places.SetOut(world: 0, stage: 9, hard: false)),
        ["to somebody"] = ("town", game => game.Places.MoveToNpc(game.Places.town.npcWorkshop)),
        ["into a store"] = (
            "town",
            game => game.Places.MoveToBuilding(game.Places.town[BuildingEntrance.Type.Clothes])
        ),
    };

    public static TheoryData<string> Ways => [.. ways.Keys];

    [Fact]
    public void Who_falls_on_his_way_wakes_in_the_last_room()
    {
        using var game = new TestCampaign();
        game.Places.LoadSpecificLevel(9);
        game.Places.MoveToStage(game.Stage.GetExitDoor()!, delay: 0);
        game.Wait(0.3);
        game.Places.RespawnOnCheckpoint();
        game.Places.RespawnOnCheckpoint();
        game.WaitUntil(() => game.Room is not null && !game.Places.IsOnTheWay);
        game.Wait(0.5);
        Assert.False(game.Places.IsOnTheWay);
    }

    [Fact]
    public void What_a_sign_has_said_stays_behind()
    {
        using var game = new TestCampaign();
        game.Places.LoadSpecificLevel(9);
        game.Places.MoveToStage(game.Stage.GetExitDoor()!, delay: 0);
        Voices.Instance.Say("SignWayOn", game.Hero.Object.Position);
        var words = Game.Current.Root.Child("Spoken Text")!;
        var isSeen = words.IsActive;
        game.Places.Entered += _ => isSeen = words.IsActive;
        Assert.True(isSeen);
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        Assert.False(isSeen);
    }

    /// <summary>The game takes the same steps either way. Only the player's waiting time gets shorter.</summary>
    [Theory]
    [InlineData("forest")]
    [InlineData("race")]
    [InlineData("dungeon")]
    [InlineData("dungeon's first lamps")]
    public void A_press_shortens_the_way(string where)
    {
        var (patient, hasty) = (Go(where, presses: false), Go(where, presses: true));
        // A frame has two steps, and the hero may arrive in its first one.
        Assert.InRange(hasty.Steps, patient.Steps - 1, patient.Steps + 1);
        Assert.InRange(hasty.Seconds, 0, 0.6 * patient.Seconds);

        static (int Steps, double Seconds) Go(string where, bool presses)
        {
            using var game = new TestCampaign();
            if (where == "forest")
                game.Places.LoadSpecificLevel(9);
            else if (where == "race")
                new TimeAttackRun(new RaceWeek(new DateTime(2026, 1, 5))).Begin();
            else
            {
                game.WaitUntil(() => !game.Places.IsOnTheWay);
                DungeonManager.Instance.Begin();
                game.WaitUntil(() => ScreenDungeonBoost.Instance.IsShown && !ScreenManager.Instance.Animating);
                ScreenManager.Instance.Hide();
                game.WaitUntil(() => ScreenManager.Instance.currentScreen is ScreenIngame);
            }
            if (where != "dungeon's first lamps")
            {
                game.WaitUntil(() => !game.Places.IsOnTheWay);
                if (where == "race")
                    game.Places.MoveToTimeAttackStage();
                else
                    game.Places.MoveToStage(game.Stage.GetExitDoor()!, delay: 0);
            }
            var (steps, frames) = (0, 0);
            for (; game.Places.IsOnTheWay; frames++)
            {
                Assert.True(frames < 3600, "He never arrives.");
                if (presses && frames is 10 or 12)
                    game.Game.Input.PostKey(Key.Space, isDown: frames == 10);
                steps += game.Game.Advance(1 / 60.0);
            }
            game.Game.Advance(1 / 60.0);
            Assert.Equal(1, game.Game.Pace);
            return (steps, frames / 60.0);
        }
    }

    [Theory]
    [MemberData(nameof(Ways))]
    public void Whatever_is_pressed_or_opens_he_arrives_and_walks_on(string name)
    {
        var (begins, begin) = ways[name];
        for (var moment = 0; moment < Moments; moment++)
        {
            var stored = new Preferences();
            stored.Set("CurrentStage", 10);
            stored.Set("VisitedTown", 1);
            using var game = new TestCampaign(stored);
            game.WaitUntil(() => !game.Places.IsOnTheWay);
            if (begins != "town")
                game.Places.LoadSpecificLevel(int.Parse(begins[^2..]));
            game.WaitUntil(() => !game.Places.IsOnTheWay);

            begin(game);
            game.Wait(moment * Moment);
            var screen = screens[moment % screens.Length];
            foreach (var isDown in (bool[])[true, false])
            foreach (var key in Enum.GetValues<Key>())
                game.Game.Input.PostKey(key, isDown);
            game.Wait(0.02);
            ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(screen));

            game.WaitUntil(() => !game.Places.IsOnTheWay && !ScreenFade.Instance.IsCovering);
            game.WaitUntil(IsFree);
        }
    }

    /// <summary>
    /// Whether the hero can walk. Closes every screen that opens, even one that the last key has opened.
    /// </summary>
    static bool IsFree()
    {
        ScreenManager.Instance.LetPlayerGo();
        Game.Current.Canvas.Focus.Hide();
        return InputManager.Instance.detectionEnabled && GameManager.Instance.isPlaying;
    }
}
