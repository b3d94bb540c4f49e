using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Storage;
using Velmora.Start;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures stages built by other players: a long list with pictures, and then playing one after another.
/// </summary>
sealed class OthersStages : IMeasurement
{
    const int Cards = 30;
    const int StepsAFrame = 2;

    /// <summary>
    /// Stages to play before objects are counted: each stage twice, so that all pools are full. Each round ends in the
    /// same stage.
    /// </summary>
    const int WarmUpPlays = 2 * Cards;
    const int Plays = 4 * Cards;

    static readonly string answer = WorkshopStageData.List.Write([
        .. FirstStages.All.Take(Cards).Select(row => row.Stage),
    ]);

    readonly Frame frame = new();
    Game game = null!;

    static LocationManager Places => LocationManager.Instance;
    static StageList List => StageLists.Instance.filteredStages;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var stored = new Preferences();
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("VisitedTown", 1);
        stored.Set("CurrentWorld", 3);
        var web = Web.Answering(request => request.Address.Contains("GetFilteredStages") ? answer : null);
        using var opened = game = GameScene.Create(new Outside { Preferences = stored, Web = web });
        // The game's window loads the remaining pictures in the same way.
        game.Pictures.LoadRest();
        game.Root.AddChild("Start").Add<LoadingManager>();
        while (Places.currentLocation is null || ScreenLoading.Instance.IsLoading())
            Draw();

        var (slowest, seconds) = LookAround();
        yield return new($"slowest frame while a list of {Cards} stages opens and scrolls", slowest, "ms", Most: 16);
        yield return new("until the last of their pictures is there", seconds, "s", Most: 1);

        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        var before = 0;
        for (var plays = 1; plays <= Plays; plays++)
        {
            WorkshopTicketSystem.Instance.AddTicket(1);
            StagePlay.Instance.Play(List.Stages[plays % List.Stages.Count], List);
            while (Places.IsOnTheWay)
                game.Step();
            if (plays == WarmUpPlays)
                before = CountObjects(game.Root);
        }
        yield return new(
            $"objects after {Plays} stages played, beyond those after {WarmUpPlays}",
            CountObjects(game.Root) - before,
            "objects",
            Most: 0
        );
    }

    /// <returns>The slowest frame, and the seconds until the list was completely loaded.</returns>
    (double Slowest, double Seconds) LookAround()
    {
        var (slowest, opened, began) = (0.0, 0.0, game.Time.Real.Now);
        Draw(ScreenManager.Instance.Open<ScreenWorkshop>);
        while (!List.IsLoaded || ScreenManager.Instance.Animating)
            Draw();
        opened = game.Time.Real.Now - began;
        var scroll = ScreenWorkshop.Instance.contentScreen.Find<LongList>()!.Scroll;
        for (var turn = 0; turn < 60; turn++)
            Draw(() => scroll.Offset = scroll.LargestOffset * turn / 59);
        return (slowest, opened);

        void Draw(Action? first = null) => slowest = Math.Max(slowest, this.Draw(first));
    }

    double Draw(Action? first = null)
    {
        var begin = WorkTime.Milliseconds;
        first?.Invoke();
        for (var i = 0; i < StepsAFrame; i++)
            game.Step();
        frame.Begin(new(1920, 1080));
        game.Draw(frame);
        return WorkTime.Milliseconds - begin;
    }

    static int CountObjects(SceneObject place) => 1 + place.Children.Sum(CountObjects);
}
