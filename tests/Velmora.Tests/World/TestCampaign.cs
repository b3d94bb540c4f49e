using System.Numerics;
using System.Runtime.CompilerServices;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Hero;
using Velmora.Journal;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>
/// The game from its start, without a window: on the maps that people play, or on a small campaign drawn for a test.
/// </summary>
public sealed class TestCampaign : IDisposable
{
    const int MostPlaces = 100;

    /// <param name="stored">What an earlier game left; the same one again is the next start.</param>
    /// <param name="maps">By their files' names.</param>
    /// <param name="stage">One to try out alone.</param>
    /// <param name="web">Without it nothing answers.</param>
    public TestCampaign(
        Preferences? stored = null,
        Dictionary<string, string>? maps = null,
        string? stage = null,
        Web? web = null
    )
    {
        Game = GameScene.Create(
            new Outside
            {
                Preferences = stored ?? new Preferences(),
                Log = Log.Add,
                Web = web ?? Web.Answering(static _ => null),
            }
        );
        if (maps is not null)
            Places.Campaign = new Campaign(name =>
                maps.TryGetValue(name, out var text) ? new(() => GameMaps.Parse(name, text)) : null
            );
        Game.Mixer.Asked += Sounds.Add;
        AnalyticsManager.Instance.logEnabled = true;
        Save.LoadGame();
        // Nothing opens by itself before him.
        Save.AlreadyRateGame = true;
        Save.LocalTimeGotDailyReward = Game.Outside.Clock.Now.ToDateText();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        if (stage is not null)
            Places.Run = new SingleStage(Places.Campaign.FindStage(stage));
        Places.LoadCurrentStage();
    }

    public Game Game { get; }
    public List<string> Log { get; } = [];
    public List<string> Sounds { get; } = [];
    public LocationManager Places => LocationManager.Instance;
    public SaveManager Save => SaveManager.Instance;
    public Player Hero => GameManager.Instance.player;
    public Stage Stage => Places.currentStage!;
    public Checkpoint? Room => Places.currentLocation as Checkpoint;

    /// <summary>"forest-03", "Room 4".</summary>
    public string Place => Places.currentLocation?.Object.Name ?? "";

    public Vector2 HeroOnScreen => Hero.Object.Position - CameraController.Instance.Object.Position;

    public void Wait(double seconds) => Game.Wait(seconds);

    public void WaitUntil(
        Func<bool> condition,
        double atMost = 10,
        Action? meanwhile = null,
        [CallerArgumentExpression(nameof(condition))] string what = ""
    ) => Game.WaitUntil(condition, atMost, meanwhile, $"{what}, in {Place}");

    public void Press(Direction direction) => Game.Input.PostKey(Enum.Parse<Key>(direction.ToString()), isDown: true);

    public void Release(Direction direction) =>
        Game.Input.PostKey(Enum.Parse<Key>(direction.ToString()), isDown: false);

    public void StandBefore(Door door) => StandOn(door.currentPosIndex - door.direction);

    public void StandOn(Vector2Int cell)
    {
        Places.Grid.RemoveObjectFromPosition(Hero.currentPosIndex, TileCodes.PLAYER);
        Hero.SetPosition(cell.Centre, cell);
        Places.Grid.PutObjectOnPosition(cell, TileCodes.PLAYER, Hero.Object);
    }

    /// <summary>By keys, until he can be steered in the next place.</summary>
    public void WalkThrough(Door door)
    {
        StandBefore(door);
        var place = Places.currentLocation;
        Press(door.direction);
        WaitUntil(() => Places.currentLocation != place);
        Release(door.direction);
        WaitUntil(() =>
        {
            if (ScreenManager.Instance.currentScreen is ScreenItemEarned earned)
                earned.ButtonSkip();
            return InputManager.Instance.detectionEnabled;
        });
    }

    /// <summary>Wins the stage, waits for a room's door, or takes the portal, and goes on.</summary>
    public void GoOn()
    {
        WaitUntil(() => Places.currentLocation is not null);
        if (Places.currentLocation is Town)
        {
            WaitUntil(() => !Places.IsOnTheWay);
            Places.SetOut(Places.currentPlayingWorldId, Places.currentPlayingStageId, hard: false);
            WaitUntil(() => Room is not null && !Places.IsOnTheWay);
            return;
        }
        if (Room is { } room)
        {
            if (Save is { currentStageId: 7, currentWorldId: 0, VisitedTown: false })
            {
                // Nobody has to greet him.
                Save.VisitedTown = true;
                room.townPortal!.Enter();
                WaitUntil(() => Places.currentLocation is Town && !Places.IsOnTheWay);
                return;
            }
            WaitUntil(() => room.WayOn.open);
            WalkThrough(room.WayOn);
            return;
        }
        Win();
        WalkThrough(Stage.GetExitDoor()!);
    }

    /// <summary>Its enemies are beaten, and a new level is his.</summary>
    public void Win()
    {
        var level = LevelingSystem.Instance.currentLevel;
        Places.EndStage(dontReceivePuzzleXp: false);
        Wait(0.2);
        if (LevelingSystem.Instance.currentLevel == level)
            return;
        // Somebody may speak first.
        WaitUntil(IsPraised, atMost: 20);
        ScreenLevelUp.Instance.ButtonClaim();
    }

    /// <summary>He reads what somebody says, as quickly as he can.</summary>
    public void EndTalk() =>
        WaitUntil(
            static () => ScreenManager.Instance.currentScreen is not ScreenDialogue,
            meanwhile: () =>
            {
                if (Game.Time.Steps % 12 == 0)
                    (ScreenManager.Instance.currentScreen as ScreenDialogue)?.ButtonDialogueBox();
            }
        );

    /// <summary>By his own steps, until he sees what he has earned.</summary>
    public void GoOnToBadge()
    {
        var door = Stage.GetExitDoor()!;
        StandBefore(door);
        Press(door.direction);
        WaitUntil(() => Room is not null);
        Release(door.direction);
        WaitUntil(() => ScreenItemEarned.Instance is { IsShown: true, imageBlackMask.Alpha: > 0 });
    }

    /// <summary>Other things may come first, one at each rest: he looks at them, and walks about.</summary>
    static bool IsPraised()
    {
        if (ScreenManager.Instance.currentScreen is ScreenItemEarned earned)
            earned.ButtonSkip();
        else if (InputManager.Instance.detectionEnabled)
            EventManager.TriggerEvent(EventManager.PlayerChangePosition);
        return ScreenManager.Instance is { currentScreen: ScreenLevelUp, Animating: false };
    }

    /// <param name="passing">In each place before it.</param>
    public void GoOnTo(string place, Action? passing = null) => GoOnUntil(() => Place == place, passing, place);

    /// <summary>From place to place.</summary>
    public void GoOnUntil(
        Func<bool> condition,
        Action? passing = null,
        [CallerArgumentExpression(nameof(condition))] string what = ""
    )
    {
        for (var places = 0; !condition(); places++)
        {
            Assert.True(places < MostPlaces, $"He has gone on to {Place} and never come to this: {what}");
            passing?.Invoke();
            GoOn();
        }
    }

    public void Dispose() => Game.Dispose();
}
