using Velmora.Core;
using Velmora.Engine;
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
    const int FramesToScroll = 60;

    /// <summary>
    /// Stages to play before objects are counted: each stage twice, so that all pools are full. Each round ends in the
    /// same stage.
    /// </summary>
    const int WarmUpPlays = 2 * Cards;
    const int Plays = 4 * Cards;

    static readonly string answer = WorkshopStageData.List.Write([
        .. FirstStages.All.Take(Cards).Select(row => row.Stage),
    ]);

    static LocationManager Places => LocationManager.Instance;
    static StageList List => StageLists.Instance.filteredStages;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var stored = SavedGame.With(("VisitedTown", 1), ("CurrentWorld", 3));
        var web = Web.Answering(request => request.Address.Contains("GetFilteredStages") ? answer : null);
        using var game = LoadingManager.Begin(new Outside { Preferences = stored, Web = web });
        var viewer = new Viewer(game);
        viewer.UntilLoaded();

        var (opening, scrolling, seconds) = LookAround(game, viewer);
        // The first frame builds the whole screen and draws all its texts. Nobody sees that it comes late, because the
        // screen has yet to fade in.
        yield return new($"slowest frame while a list of {Cards} stages opens", opening, "ms", Most: 30);
        yield return new("slowest frame while it scrolls", scrolling, "ms", Most: 16);
        yield return new("until the last of their pictures is there", seconds, "s", Most: 1);

        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        var before = 0;
        for (var plays = 1; plays <= Plays; plays++)
        {
            WorkshopTicketSystem.Instance.AddTicket(1);
            StagePlay.Instance.Play(List.Stages[plays % List.Stages.Count], List);
            game.LongestStepUntil(() => !Places.IsOnTheWay);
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

    /// <returns>The slowest frames, and the seconds until the list was completely loaded.</returns>
    static (double Opening, double Scrolling, double Seconds) LookAround(Game game, Viewer viewer)
    {
        var began = game.Time.Real.Now;
        var opening = viewer.Slowest(1, ScreenManager.Instance.Open<ScreenWorkshop>);
        opening = Math.Max(opening, viewer.SlowestUntil(() => List.IsLoaded && !ScreenManager.Instance.Animating));
        var opened = game.Time.Real.Now - began;
        var scroll = ScreenWorkshop.Instance.contentScreen.Find<LongList>()!.Scroll;
        var scrolling = viewer.Slowest(
            FramesToScroll,
            frame => scroll.Offset = scroll.LargestOffset * (frame + 1) / FramesToScroll
        );
        return (opening, scrolling, opened);
    }

    static int CountObjects(SceneObject place) => 1 + place.Children.Sum(CountObjects);
}
