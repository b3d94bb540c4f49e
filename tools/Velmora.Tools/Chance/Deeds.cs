using Microsoft.Data.Sqlite;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.Presents;
using Velmora.Races;
using Velmora.Tools.Maps.Players;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tools.Chance;

/// <summary>
/// Does what the server must know of, such as publishing a stage, and checks in the end that the server has all of it.
/// </summary>
sealed class Deeds(TwoComputers player, GameRandom chance)
{
    static readonly (Key Key, Direction Way)[] keys =
    [
        (Key.Left, Direction.Left),
        (Key.Right, Direction.Right),
        (Key.Up, Direction.Up),
        (Key.Down, Direction.Down),
    ];

    static readonly Dictionary<string, int> codes = new()
    {
        ["BISCUIT"] = 100,
        ["LANTERN"] = 0,
        ["PICNIC"] = 50,
    };
    static readonly WorkshopStageData[] stages = [.. FirstStages.All.Select(static stage => stage.Stage).Take(12)];

    readonly HashSet<string> redeemed = [];
    readonly List<string> published = [];
    readonly HashSet<(int Stage, string Act)> acts = [];
    readonly Dictionary<RaceWeek, List<int>> times = [];
    readonly List<(DateTime Moment, int Number, int Least, int Most)> duels = [];

    /// <summary>Duels that the server lost before the player answered them.</summary>
    readonly HashSet<int> lost = [];
    readonly Dictionary<RaceWeek, int> prizes = [];
    bool isAtHare;

    static SaveManager Save => SaveManager.Instance;
    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static Minigame1? Arena => Places.currentLocation as Minigame1;

    /// <summary>
    /// Coins that the player has found. They are counted in a value of his save that nothing else changes here.
    /// </summary>
    public int Found => Save.QtyDungeonRoomsCleared;

    static int Coins => Save.Wallet.Coins.Amount + Save.Wallet.Coins.Owed;

    /// <summary>Whether the player looks at this screen on purpose, so that it must stay open.</summary>
    public bool IsBusyWith(ScreenBaseModel screen) =>
        isAtHare && screen is ScreenEnterTimeAttack or ScreenRankingTimeAttack;

    public void Do()
    {
        switch (chance.Below(100))
        {
            case < 25:
                Find(chance.Between(1, 30));
                break;
            case < 40:
                var (code, _) = chance.Pick(codes.ToList());
                player.Tell($"redeems {code}");
                redeemed.Add(code);
                GiftCodes.Instance.Redeem(code);
                break;
            case < 50:
                Befriend(Base36.EncodeForDisplay(chance.Between(36, 111)));
                break;
            case < 60:
                Publish();
                break;
            case < 75:
                Visit(chance.Pick(stages));
                break;
            case < 83:
                player.SignIn();
                break;
            case < 91:
                Fight();
                break;
            case < 95:
                MeetHare();
                break;
            case < 97:
                Rename();
                break;
            case < 98:
                Hoard();
                break;
            default:
                AccountManager.Instance.TrySaveGameOnServer();
                break;
        }
        player.Wait(chance.Between(0.1f, 15));
    }

    static void Find(int coins)
    {
        using var together = Save.Together();
        Save.QtyDungeonRoomsCleared += coins;
        Save.Coins += coins;
    }

    static void Befriend(string number)
    {
        if (Save.friendsIds.Contains(number))
            Save.RemoveFriend(number);
        else
            Save.AddFriend(number);
    }

    void Publish()
    {
        if (published.Count == stages.Length)
            return;
        var text = stages[published.Count].stringStage;
        published.Add(text);
        player.Tell("publishes a stage");
        Save.WorkshopStageDraft = text;
        Promises.Instance.KeepBeforeHisEyes(Publication.GenerateStageData(StageText.Read(text)!, userId: 0));
    }

    void Visit(WorkshopStageData stage)
    {
        var deeds = StageInteractions.Instance;
        player.Tell($"plays stage {stage.StageIDBase36}");
        deeds.LogPlayedStage(stage);
        acts.Add((stage.stageID, "played"));
        player.Wait(chance.Between(0, 3f));
        if (chance.Percent(50))
        {
            deeds.LogLikedStage(stage);
            acts.Add((stage.stageID, "liked"));
        }
        deeds.SubmitStageInteractionToServer(stage.stageID);
    }

    void Rename()
    {
        var name = $"Mika {chance.Between(1, 99)}";
        player.Tell($"wants to be called {name}");
        AccountManager.Instance.StartRoutine(AccountManager.Instance.Rename(name));
    }

    /// <summary>Makes the save larger than a server accepts. The player tidies up when he opens the game again.</summary>
    void Hoard()
    {
        player.Tell("owns too much");
        Save.HouseInventory = new string('1', 70_000);
    }

    public void TidyUp()
    {
        if (Save.HouseInventory.Length > 60_000)
            Save.HouseInventory = "";
    }

    // ---- A duel

    /// <summary>Deletes unanswered duels from the server, as if they had expired or got lost.</summary>
    public void LoseDuels(string database)
    {
        using var file = new SqliteConnection($"Data Source={database}");
        file.Open();
        using var delete = file.CreateCommand();
        delete.CommandText = $"DELETE FROM duels WHERE result = 0 AND owner <= {Rival.All[^1].Number} RETURNING number";
        using var gone = delete.ExecuteReader();
        while (gone.Read())
            lost.Add(gone.GetInt32(0));
    }

    void Fight()
    {
        if (Places.currentLocation is not Town || Save.MinigameTickets == 0)
            return;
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
        if (Arena is null)
            return;
        player.WaitUntil(static () => Arena is { updateTime: true });
        var cell = Places.currentLocation!.map.Start!.Value;
        while (Arena is { updateTime: true })
        {
            foreach (var (key, way) in keys)
                player.Game.Input.PostKey(key, player.Game.Time.Steps % 4 < 2 && IsTarget(cell + way));
            player.Step();
        }
        player.Game.Input.PostRelease();
        var duel = Matchmaker.Instance.currentLoadedMatchMinigame1!;
        var coins = MinigamesManager.RewardOf(duel.IsWon);
        // An opponent whom the player has challenged answers later, or never.
        duels.Add(
            duel.IsOpen
                ? (player.Now, 0, 0, MinigamesManager.rewardWinMinigame1)
                : (duel.dateCreated, duel.matchId, coins, coins)
        );
        player.WaitUntil(static () => Places is { currentLocation: Store, IsOnTheWay: false });
        Places.MoveToTown();
        player.WaitUntil(static () => Places is { currentLocation: Town, IsOnTheWay: false });
    }

    static bool IsTarget(Vector2Int cell) =>
        Places.Grid.ThingAt<ObjectMG1>(cell) is { isShowing: true, isPositive: true };

    // ---- A race

    void MeetHare()
    {
        if (Places.currentLocation is not Town || Screens.OpenScreens.Count > 1)
            return;
        player.Tell("goes to the hare");
        isAtHare = true;
        ServerTime.Instance.GetServerTimeAndCallMethod(TimeAttackManager.Instance.GetTimeAttackInfo);
        player.Wait(chance.Between(2, 20));
        if (Screens.IsScreenOpen<ScreenEnterTimeAttack>())
        {
            TakePrize();
            Run();
        }
        isAtHare = false;
    }

    void TakePrize()
    {
        var race = TimeAttackManager.Instance;
        if (race.timeAttackResult is null)
            return;
        if (race.Prize is { } prize)
            prizes[times.Keys.Where(week => week != race.Week).MaxBy(static week => week.Start)] = prize.qtyCoins;
        for (var presses = 0; race.timeAttackResult is not null && presses < 5; presses++)
        {
            player.Tell("takes his prize");
            ScreenEnterTimeAttack.Instance.Confirm();
            player.Wait(chance.Between(1, 9));
        }
    }

    void Run()
    {
        if (Screens.IsScreenOpen<ScreenEnterTimeAttack>())
            ScreenEnterTimeAttack.Instance.ButtonPlayTimeAttack();
        player.Wait(5);
        if (Places is not { currentLocation: TimeAttackStage, IsOnTheWay: false })
            return;
        RunOnce();
        // The player may race again before the server has received his first time.
        if (chance.Percent(40))
        {
            player.WaitUntil(static () => Screens.IsScreenOpen<ScreenRankingTimeAttack>() && !Screens.Animating);
            Screens.PressConfirm();
            player.WaitUntil(static () =>
                TimeAttackManager.Instance.currentTime == TimeSpan.Zero && !Places.IsOnTheWay
            );
            player.Wait(2);
            RunOnce();
        }
        isAtHare = false;
        player.WaitUntil(static () => Places is { currentLocation: Town, IsOnTheWay: false });
    }

    void RunOnce()
    {
        player.Tell("races");
        var race = TimeAttackManager.Instance;
        var (milliseconds, run) = RaceCourse
            .Of(race.currentTimeAttack)
            .Fresh(hands: chance.Between(1, RivalRuns.Count));
        Key? held = null;
        foreach (var order in run.Play())
        {
            Hold(order.IsHeld ? KeyOf(order.Way) ?? held : null);
            player.Step();
        }
        Hold(null);
        player.Step();
        player.Tell($"has run {milliseconds} ms");
        if (!times.TryGetValue(race.Week, out var ran))
            times[race.Week] = ran = [];
        ran.Add(milliseconds);

        void Hold(Key? key)
        {
            if (key == held)
                return;
            if (key is { } down)
                player.Game.Input.PostKey(down, isDown: true);
            if (held is { } up)
                player.Game.Input.PostKey(up, isDown: false);
            held = key;
        }
    }

    static Key? KeyOf(Direction? way) => way is null or Direction.None ? null : Enum.Parse<Key>(way.Value.ToString());

    // ---- Checks

    /// <summary>What the server has got wrong or missed; empty if all is well.</summary>
    public string Objection()
    {
        var me = AccountManager.Instance.UserId;
        var known = Ask(new SaveUserData { userId = me, userData = UserData.NoChanges }, state: "0");
        if (known.Status != 412)
            return $"The server doesn't know him: {known.Status}.";
        var (here, there) = (Save.GetLocalSaveUserData().Items(), known.Text[2..].Split('@'));
        var differs = Enumerable.Range(0, UserData.ItemCount).Where(item => item != 21 && here[item] != there[item]);
        if (differs.Any())
            return $"His save differs from the server's: {string.Join(", ", differs.Select(item => $"{item}: {here[item]} / {there[item]}"))}.";

        var mine = Ask(new GetUserStages { userId = me }).Answer.Select(static stage => stage.stringStage).ToList();
        if (!mine.Order().SequenceEqual(published.Order()))
            return $"He has published {published.Count} stages, and the server has {mine.Count} of his.";
        var fought = Ask(new GetMatchesMinigame1 { userId = me, paid = "" }).Answer.matches;
        // A duel that the player has answered on both computers counts once.
        var duels = (
            from duel in this.duels
            where !lost.Contains(duel.Number)
            group duel by (duel.Number, duel.Number == 0 ? duel.Moment : default) into same
            select (
                Moment: same.Min(duel => duel.Moment),
                Least: same.Min(duel => duel.Least),
                Most: same.Max(duel => duel.Most)
            )
        ).ToList();
        // The server forgets duels after three days.
        var latest = duels.Count(duel => duel.Moment > player.Now.AddDays(-3).AddHours(1));
        if (fought.Count(static duel => duel.result != 0) is var decided && decided < latest || decided > duels.Count)
            return $"He has fought {latest} duels, and the server knows {decided}.";
        if (fought.Exists(static duel => duel.rewardPending == 1))
            return "A duel's coins haven't come.";
        foreach (var (stage, act) in acts)
            if (
                Ask(new GetStageById { stageId = stage }).Answer.Single() is var seen
                && (act == "played" ? seen.qtyPlays : seen.qtyLikes) is var count and not 1
            )
                return $"He has {act} a stage, and that counts {count} times.";

        if (times.TryGetValue(TimeAttackManager.Instance.Week, out var ran))
        {
            var group = Ask(new GetTimeAttackScores { userId = me }).Answer.rows;
            var time = group.Find(racer => racer.number == me)?.milliseconds;
            // If the server has refused one of the runs, it may have the time of another run, or none.
            if (player.HasLostRace ? time is { } other && !ran.Contains(other) : time != ran.Min())
                return $"He has run {string.Join(", ", ran)} ms, and the server says {time}.";
        }

        var others = redeemed.Sum(static code => codes[code]) + prizes.Values.Sum();
        var (least, most) = (
            others + duels.Sum(static duel => duel.Least),
            others + duels.Sum(static duel => duel.Most)
        );
        var paid = Coins - Found;
        return paid > most || paid < least && player.GivenUp == 0
            ? $"He has earned {least} coins, and got {paid}."
            : "";
    }

    Sent<T> Ask<T>(Request<T> request, string state = "") => player.Ask(request, state);
}
