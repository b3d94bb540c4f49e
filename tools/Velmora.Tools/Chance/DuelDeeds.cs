using Microsoft.Data.Sqlite;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.TownLife;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>Fights duels in the arcade, and checks in the end that the server knows each of them once.</summary>
sealed class DuelDeeds(OnlinePlayer player, GameRandom chance)
{
    /// <summary>Days after which the server deletes a duel.</summary>
    const int DaysKept = 3;

    /// <summary>A duel that the player has fought.</summary>
    /// <param name="Number">The duel's number on the server; 0 while nobody has answered it.</param>
    /// <param name="Least">The fewest coins that the duel earns.</param>
    /// <param name="Most">The most coins that the duel can earn, if its opponent answers in time.</param>
    readonly record struct Duel(DateTime Moment, int Number, int Least, int Most);

    readonly List<Duel> fought = [];

    /// <summary>Duels that the server lost before the player answered them.</summary>
    readonly HashSet<int> deleted = [];

    static LocationManager Places => LocationManager.Instance;
    static Minigame1? Arena => Places.currentLocation as Minigame1;

    /// <summary>Deletes unanswered duels from the server, as if they had expired or got lost.</summary>
    public void DeleteUnanswered(string database)
    {
        using var file = new SqliteConnection($"Data Source={database}");
        file.Open();
        using var delete = file.CreateCommand();
        delete.CommandText = $"DELETE FROM duels WHERE result = 0 AND owner <= {Rival.All[^1].Number} RETURNING number";
        using var gone = delete.ExecuteReader();
        while (gone.Read())
            deleted.Add(gone.GetInt32(0));
    }

    /// <summary>Fights a new duel, or answers one that waits for the player.</summary>
    public void Fight()
    {
        if (Places.currentLocation is not Town || SaveManager.Instance.MinigameTickets == 0)
            return;
        EnterArena();
        if (Arena is null)
            return;
        StrikeTargets();
        var duel = Matchmaker.Instance.currentLoadedMatchMinigame1!;
        var coins = MinigamesManager.RewardOf(duel.IsWon);
        // An opponent whom the player has challenged answers later, or never.
        fought.Add(
            duel.IsOpen
                ? new(player.Now, Number: 0, Least: 0, Most: MinigamesManager.rewardWinMinigame1)
                : new(duel.dateCreated, duel.matchId, coins, coins)
        );
        player.WaitUntil(static () => Places is { currentLocation: Store, IsOnTheWay: false });
        Places.MoveToTown();
        player.WaitUntil(static () => Places is { currentLocation: Town, IsOnTheWay: false });
    }

    void EnterArena()
    {
        // The duel may have been answered on the player's other computer already, without the server knowing.
        if (
            chance.Percent(40)
            && MinigamesManager.Instance.matchesMinigame1.Find(duel => duel.IsPendingMatch) is { } waiting
        )
        {
            player.Tell($"answers duel {waiting.matchId}");
            Matchmaker.Instance.Answer(waiting);
        }
        else
        {
            player.Tell("duels");
            Matchmaker.Instance.FindRandomMatch();
        }
        for (var seconds = 0; Arena is null && seconds < 10; seconds++)
            player.Wait(1);
    }

    void StrikeTargets()
    {
        player.WaitUntil(static () => Arena is { updateTime: true });
        while (Arena is { updateTime: true } duel)
        {
            Strike(duel);
            player.Step();
        }
        player.Game.Input.PostRelease();
    }

    /// <summary>
    /// Holds the keys towards all lanterns that give points. Called in each step, it releases them again after two
    /// steps.
    /// </summary>
    public static void Strike(Minigame1 duel)
    {
        var game = Game.Current;
        var hero = duel.map.Start!.Value;
        foreach (var (key, way) in ArrowKeys.All)
            game.Input.PostKey(
                key,
                game.Time.Steps % 4 < 2
                    && duel.Grid.ThingAt<ObjectMG1>(hero + way) is { isShowing: true, isPositive: true }
            );
    }

    // ---- Checks

    /// <summary>What the server has got wrong or missed; null if all is well.</summary>
    public string? FindFault(int me)
    {
        var known = player.Ask(new GetMatchesMinigame1 { userId = me, paid = "" }).Answer.matches;
        var duels = DistinctDuels();
        // Duels that the server may just be deleting aren't expected any more.
        var latest = duels.Count(duel => duel.Moment > player.Now.AddDays(-DaysKept).AddHours(1));
        var decided = known.Count(static duel => duel.result != 0);
        if (decided < latest || decided > duels.Count)
            return $"He has fought {latest} duels, and the server knows {decided}.";
        return known.Exists(static duel => duel.rewardPending == 1) ? "A duel's coins haven't come." : null;
    }

    /// <summary>The fewest and the most coins that all duels together can have earned.</summary>
    public (int Least, int Most) PossibleCoins()
    {
        var duels = DistinctDuels();
        return (duels.Sum(static duel => duel.Least), duels.Sum(static duel => duel.Most));
    }

    /// <summary>The duels that count. One that the player has answered on both computers counts once.</summary>
    List<Duel> DistinctDuels() =>
        [
            .. from duel in fought
            where !deleted.Contains(duel.Number)
            group duel by (duel.Number, duel.Number == 0 ? duel.Moment : default) into same
            select new Duel(
                same.Min(duel => duel.Moment),
                same.Key.Number,
                same.Min(duel => duel.Least),
                same.Max(duel => duel.Most)
            ),
        ];
}
