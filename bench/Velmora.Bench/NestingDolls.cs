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
sealed class NestingDolls : IMeasurement
{
    /// <summary>The small dolls that two nesting dolls let out at most.</summary>
    const int SmallDolls = 8;
    const int Colours = 2;

    /// <summary>
    /// The most small dolls that may exist. Each colour keeps its own for reuse: eight, and two that fade while the
    /// next ones jump.
    /// </summary>
    const int MostSmallDolls = Colours * (SmallDolls + 2);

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
        Entry.ToStage("toy-hard-02");
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();

        var viewer = new Viewer(game);
        viewer.Watch(WarmUpSeconds);
        var garbage = viewer.Garbage(Seconds);
        if (Stage.enemies.Count(enemy => enemy is EnemyToyMatryoshkaSmall) != SmallDolls)
            throw new InvalidOperationException("The dolls don't fill the room.");
        yield return new($"garbage among {SmallDolls} small dolls", garbage, "bytes a frame", Most: 0);
        foreach (var figure in new FrameCost(game).Measure("a room full of dolls"))
            yield return figure;

        Beat(game, WarmUpSeconds);
        var others = CountOthers(game.Root);
        Beat(game, HourSeconds);
        var dolls = game.Root.FindAllBelow<EnemyToyMatryoshkaSmall>().Count;
        yield return new("small dolls after an hour", dolls, "objects", Most: MostSmallDolls);
        yield return new("others after an hour of dolls", CountOthers(game.Root), "objects", Most: others);
    }

    static void Beat(Game game, int seconds)
    {
        for (var step = 0; step < seconds * GameTime.StepsPerSecond; step++)
        {
            if (step % (RoundSeconds * GameTime.StepsPerSecond) == 0)
                foreach (var doll in Stage.enemies.OfType<EnemyToyMatryoshkaSmall>())
                    doll.Kill();
            game.Step();
        }
    }

    /// <summary>The number of objects that aren't small dolls.</summary>
    static int CountOthers(SceneObject thing) =>
        thing.Get<EnemyToyMatryoshkaSmall>() is null ? 1 + thing.Children.Sum(CountOthers) : 0;
}
