using Velmora.Core;
using Velmora.Enemies.Toy;
using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures two nesting dolls with all their small dolls in a wide window, and counts objects after an hour of beating
/// them.
/// </summary>
sealed class FullHouse : IMeasurement
{
    const int SmallOnes = 8;

    /// <summary>
    /// The most small dolls that may exist. They are reused by colour: all eight may have been red once and green once,
    /// and two of each colour fade while the next ones jump.
    /// </summary>
    const int MostSmallOnes = 2 * (SmallOnes + 2);

    /// <summary>Seconds until all small dolls are out and everything has happened once.</summary>
    const int WarmUpSeconds = 60;
    const int Seconds = 60;
    const int HourSeconds = 3600;

    /// <summary>Seconds between two defeats of all small dolls; in between, new ones appear.</summary>
    const int RoundSeconds = 20;

    static Stage Stage => LocationManager.Instance.currentStage!;

    public bool IsQuick => true;

    public IEnumerable<Figure> Measure()
    {
        using var game = GameScene.Create(new Outside());
        game.Outside.Screen.Resize(1920, 1080);
        var places = LocationManager.Instance;
        places.Run = new SingleStage(places.Campaign.FindStage("toy-hard-02"));
        places.LoadCurrentStage();
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();

        var viewer = new Viewer(game);
        viewer.Watch(WarmUpSeconds);
        var garbage = viewer.Garbage(Seconds);
        if (Stage.enemies.Count(enemy => enemy is EnemyToyMatryoshkaSmall) != SmallOnes)
            throw new InvalidOperationException("The dolls don't fill the room.");
        yield return new("garbage among eight small dolls", garbage, "bytes a frame", Most: 0);
        foreach (var figure in new FrameCost(game).Measure("a full house"))
            yield return figure;

        Beat(game, WarmUpSeconds);
        var others = CountOthers(game.Root);
        Beat(game, HourSeconds);
        yield return new("small dolls after an hour", Small(game).Count, "objects", Most: MostSmallOnes);
        yield return new("others after an hour of dolls", CountOthers(game.Root), "objects", Most: others);
    }

    static void Beat(Game game, int seconds)
    {
        for (var step = 0; step < seconds * GameTime.StepsPerSecond; step++)
        {
            if (step % (RoundSeconds * GameTime.StepsPerSecond) == 0)
                foreach (var small in Stage.enemies.OfType<EnemyToyMatryoshkaSmall>())
                    small.Kill();
            game.Step();
        }
    }

    static List<EnemyToyMatryoshkaSmall> Small(Game game) => game.Root.FindAllBelow<EnemyToyMatryoshkaSmall>();

    static int CountOthers(SceneObject thing) =>
        thing.Get<EnemyToyMatryoshkaSmall>() is null ? 1 + thing.Children.Sum(CountOthers) : 0;
}
