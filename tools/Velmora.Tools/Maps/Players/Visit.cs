using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Sound;
using Velmora.Engine.Time;
using Velmora.Start;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps.Players;

/// <summary>
/// The real game without a window, with the hero just arrived in a stage. Only the thread that created it may use it.
/// </summary>
sealed class Visit : IDisposable
{
    const int LongestLoadingSeconds = 60;

    /// <param name="seed">The random seed; the same seed gives the same game.</param>
    /// <param name="sounds">The game's sounds; without them it has none.</param>
    public Visit(MapFile map, int seed, Action<Game>? prepare = null, SoundBook? sounds = null)
    {
        Game = GameScene.Create(new Outside { Seed = (ulong)seed, Sounds = sounds ?? SoundBook.Empty });
        prepare?.Invoke(Game);
        var places = LocationManager.Instance;
        places.Run = new StageTemplate(map.Name, new(map)).Alone();
        places.LoadCurrentStage();
        // The stage of a race loads only once a white screen covers the view.
        for (var steps = 0; places.currentStage is null; steps++)
        {
            if (steps == LongestLoadingSeconds * GameTime.StepsPerSecond)
                throw new InvalidOperationException($"maps/{map.Name} never gets loaded.");
            Game.Step();
        }
    }

    public Game Game { get; }
    public Stage Stage => LocationManager.Instance.currentStage!;
    public Player Hero => GameManager.Instance.player;
    public double Seconds => Game.Time.Game.Now;

    public void Dispose() => Game.Dispose();
}
