using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Hero;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tests.World;

/// <summary>
/// The game from its start, without a window: on the maps that people play, or on a small campaign drawn for a test.
/// </summary>
public sealed class TestCampaign : IDisposable
{
    public TestCampaign(Preferences? stored = null, Dictionary<string, string>? maps = null)
    {
        Game = GameScene.Create(new Outside { Preferences = stored ?? new Preferences(), Log = Log.Add });
        if (maps is not null)
            Places.Campaign = new Campaign(name =>
                maps.TryGetValue(name, out var text) ? () => MapFile.Parse(name, text) : null
            );
        Save.LoadGame();
        Game.Mixer.Asked += Sounds.Add;
        Places.LoadCurrentStage();
    }

    public Game Game { get; }
    public List<string> Log { get; } = [];
    public List<string> Sounds { get; } = [];
    public LocationManager Places => LocationManager.Instance;
    public Player Hero => GameManager.Instance.player;
    public SaveManager Save => SaveManager.Instance;
    public Stage Stage => Places.currentStage!;

    public void Wait(double seconds)
    {
        for (var steps = Math.Round(seconds * GameTime.StepsPerSecond); steps > 0; steps--)
            Game.Step();
    }

    public void WaitUntil(Func<bool> condition, double atMost = 10)
    {
        for (var steps = atMost * GameTime.StepsPerSecond; steps > 0 && !condition(); steps--)
            Game.Step();
        Assert.True(condition(), $"Nothing came of it within {atMost} s.");
    }

    public void Press(Direction direction, double seconds = 0.1)
    {
        var key = Enum.Parse<Key>(direction.ToString());
        Game.Input.PostKey(key, isDown: true);
        Wait(seconds);
        Game.Input.PostKey(key, isDown: false);
        Wait(1 / 60.0);
    }

    /// <summary>Puts him before the door and walks him through it, with keys.</summary>
    public void WalkThrough(Door door)
    {
        var cell = door.currentPosIndex - door.direction;
        Places.RemoveObjectFromPosition(Hero.currentPosIndex, LocationManager.PLAYER);
        Hero.SetPosition(cell.Centre, cell);
        Places.PutObjectOnPosition(cell, LocationManager.PLAYER, Hero.Object);
        var before = Places.currentLocation;
        Game.Input.PostKey(Enum.Parse<Key>(door.direction.ToString()), isDown: true);
        WaitUntil(() => Places.currentLocation != before);
        Game.Input.PostKey(Enum.Parse<Key>(door.direction.ToString()), isDown: false);
        WaitUntil(() => InputManager.Instance.detectionEnabled);
    }

    /// <summary>Wins the stage and leaves it by its way on.</summary>
    public void Win()
    {
        Places.EndStage(dontReceivePuzzleXp: false);
        WalkThrough(Stage.GetExitDoor()!);
    }

    public void Dispose() => Game.Dispose();
}
