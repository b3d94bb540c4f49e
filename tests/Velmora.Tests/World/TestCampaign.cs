using System.Numerics;
using System.Runtime.CompilerServices;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Journal;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>
/// The game from its start, without a window, on the real maps or on a small campaign that a test has drawn.
/// </summary>
public sealed class TestCampaign : IDisposable
{
    const int MostPlaces = 100;

    /// <param name="stored">What an earlier game has stored. The same object again makes this the next start.</param>
    /// <param name="maps">The texts of the maps by their files' names.</param>
    /// <param name="stage">The name of a single stage to try out.</param>
    /// <param name="web">The connection to a server; without it no request is answered.</param>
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
        // No screen may open by itself.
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

    /// <summary>The name of the current place, such as "forest-03" or "Room 4".</summary>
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

    /// <summary>Takes the hero's last heart, as an enemy would.</summary>
    public void KillHero()
    {
        Hero.HP = 0;
        Hero.dead = true;
        GameManager.Instance.Die();
    }

    public void StandBefore(Door door) => StandOn(door.currentPosIndex - door.direction);

    public void StandOn(Vector2Int cell)
    {
        Places.Grid.RemoveObjectFromPosition(Hero.currentPosIndex, TileCodes.PLAYER);
        Hero.SetPosition(cell.Centre, cell);
        Places.Grid.PutObjectOnPosition(cell, TileCodes.PLAYER, Hero.Object);
    }

    /// <summary>Walks through the door by keys, and waits until the hero can be steered in the next place.</summary>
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

    /// <summary>Leaves the current place: wins the stage, waits for a room's door, or takes the portal.</summary>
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
                // The welcome in the town is left out.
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

    /// <summary>Wins the stage, and accepts the reward for a new level.</summary>
    public void Win()
    {
        var level = LevelingSystem.Instance.currentLevel;
        Places.EndStage(dontReceivePuzzleXp: false);
        Wait(0.2);
        if (LevelingSystem.Instance.currentLevel == level)
            return;
        // A dialogue may come first.
        WaitUntil(IsPraised, atMost: 20);
        ScreenLevelUp.Instance.ButtonClaim();
    }

    /// <summary>Reads a dialogue to its end, as quickly as possible.</summary>
    public void EndTalk() =>
        WaitUntil(
            static () => ScreenManager.Instance.currentScreen is not ScreenDialogue,
            meanwhile: () =>
            {
                if (Game.Time.Steps % 12 == 0)
                    (ScreenManager.Instance.currentScreen as ScreenDialogue)?.ButtonDialogueBox();
            }
        );

    /// <summary>Walks through the exit into the next room, and waits until the player sees his prize.</summary>
    public void GoOnToBadge()
    {
        var door = Stage.GetExitDoor()!;
        StandBefore(door);
        Press(door.direction);
        WaitUntil(() => Room is not null);
        Release(door.direction);
        WaitUntil(() => ScreenItemEarned.Instance is { IsShown: true, imageBlackMask.Alpha: > 0 });
    }

    /// <summary>
    /// Whether the new level is shown. Other screens may come first, one at each rest, so this closes them and walks
    /// about.
    /// </summary>
    static bool IsPraised()
    {
        if (ScreenManager.Instance.currentScreen is ScreenItemEarned earned)
            earned.ButtonSkip();
        else if (InputManager.Instance.detectionEnabled)
            EventManager.TriggerEvent(EventManager.PlayerChangePosition);
        return ScreenManager.Instance is { currentScreen: ScreenLevelUp, Animating: false };
    }

    /// <param name="passing">Called in each place before it.</param>
    public void GoOnTo(string place, Action? passing = null) => GoOnUntil(() => Place == place, passing, place);

    /// <summary>Goes on from place to place until the condition is met.</summary>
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
