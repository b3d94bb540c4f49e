using System.Diagnostics;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Minigames;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Bench;

/// <summary>Measures duels and long lists of them, and checks that the judge accepts no forged duel.</summary>
sealed class Duelling : IMeasurement
{
    const int Forgeries = 10_000;
    const int Duels = 1000;
    const int Seconds = 12;
    const int Me = 1296;
    const int FramesToOpen = 60;
    const int FramesToScroll = 240;

    readonly Random random = new(1);

    public IEnumerable<Figure> Measure()
    {
        yield return new("to make and judge a made-up player's duel", Judge(), "ms", Most: 1);
        yield return new($"forged duels accepted of {Forgeries}", Forge(), "duels", Most: 0);
        // While the game has no server, it retries every ten seconds, which allocates 2.5 KB.
        yield return new("garbage in a duel", Garbage(), "bytes a frame", Most: 10);
        var (opening, scrolling) = Scroll();
        // The first frame builds the whole screen. Nobody sees that it comes late, because the screen has yet to fade
        // in.
        yield return new($"slowest frame while a list of {Duels} duels opens", opening, "ms", Most: 30);
        yield return new("slowest frame while it scrolls", scrolling, "ms", Most: 16);
    }

    /// <summary>Makes a complete duel in which two computer rivals have played.</summary>
    static DuelRecord Fight(int seed)
    {
        var duel = new DuelRecord
        {
            matchId = seed,
            ownerId = Rival.All[seed % Rival.All.Count].Number,
            otherId = Me,
            opponentUsername = Rival.All[seed % Rival.All.Count].Name,
            opponentAvatarId = 1,
            dateCreated = new(2026, 12, 1),
        };
        RivalHand.Play(duel, 1 + seed % 10, seed);
        RivalHand.Play(duel, 1 + seed / 10 % 10, seed + Duels);
        return duel;
    }

    static double Judge()
    {
        Fight(0);
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Duels; i++)
            Fight(i);
        return watch.Elapsed.TotalMilliseconds / Duels;
    }

    /// <summary>Alters real duels so that they are impossible, and counts those that the judge accepts.</summary>
    int Forge()
    {
        var accepted = 0;
        for (var i = 0; i < Forgeries; i++)
        {
            var duel = Fight(i % Duels);
            var hits = DuelHit.ParseAll(duel.ownerMoves);
            var hit = random.Next(hits.Count);
            switch (random.Next(6))
            {
                case 0: // The last lantern lights up without a hit.
                    hits.RemoveAt(hits.Count - 1);
                    break;
                case 1: // The duellist hits the same target twice.
                    hits.Insert(hit, hits[hit]);
                    break;
                case 2: // The duellist hits before a target is up.
                    hits = hits.ConvertAll(real => real with { Step = real.Step / 3 });
                    break;
                case 3: // The duellist hits after the end of the duel.
                    hits.Add(new(hits[^1].Step + 200, hits[0].Towards));
                    break;
                case 4: // The duel lacks a round.
                    duel.stringRoundsInfo = duel.stringRoundsInfo[..duel.stringRoundsInfo.LastIndexOf('/')];
                    break;
                default: // Each good target counts for two.
                    duel.stringRoundsInfo = duel.stringRoundsInfo.Replace('n', 'p');
                    break;
            }
            duel.ownerMoves = DuelHit.Write(hits);
            accepted += DuelJudge.Objection(duel) is null ? 1 : 0;
        }
        return accepted;
    }

    static double Garbage()
    {
        using var game = GameScene.Create(new Outside());
        var viewer = new Viewer(game);
        var duel = new MatchInfo(Fight(0), Me);
        // Play the duel twice to warm up, until the last confetti has fallen. The third time, measure from the first
        // blows on.
        for (var i = 0; i < 3; i++)
        {
            Matchmaker.Instance.Watch(duel);
            viewer.Watch(i < 2 ? 30 : 5);
        }
        return viewer.Garbage(Seconds);
    }

    /// <summary>
    /// Opens the list of duels and scrolls to its last row; returns the milliseconds of the slowest frame of each.
    /// </summary>
    static (double Opening, double Scrolling) Scroll()
    {
        var answer = new GetMatchesMinigame1.Matches
        {
            now = new(2026, 12, 1),
            matches = [.. Enumerable.Range(0, Duels).Select(Fight)],
        };
        var text = new GetMatchesMinigame1().Answer.Write(answer);
        // All other requests get an account as their answer.
        using var game = GameScene.Create(
            new Outside
            {
                Web = Web.Answering(request =>
                    request.Address.EndsWith(new GetMatchesMinigame1().Path, StringComparison.Ordinal)
                        ? text
                        : $"{Me}|Player{Me}|12/31/2026 23:59:59"
                ),
            }
        );
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        var viewer = new Viewer(game);
        Practice.Repeat(() => Look());
        return Look();

        (double Opening, double Scrolling) Look()
        {
            ScreenMinigame.Instance.forceRefresh = true;
            var opening = viewer.Slowest(FramesToOpen, ScreenManager.Instance.Open<ScreenMinigame>);
            var scroll = ScreenMinigame.Instance.contentScreen.Find<LongList>()!.Scroll;
            var scrolling = viewer.Slowest(
                FramesToScroll,
                frame => scroll.Offset = scroll.LargestOffset * (frame + 1) / FramesToScroll
            );
            if (MinigamesManager.Instance.matchesMinigame1.Count != Duels)
                throw new InvalidOperationException("The list hasn't come.");
            ScreenManager.Instance.Hide(ScreenMinigame.Instance);
            return (opening, scrolling);
        }
    }
}
