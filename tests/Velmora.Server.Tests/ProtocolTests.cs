using Velmora.Engine;
using Velmora.Start;

namespace Velmora.Server.Tests;

/// <summary>Sends every kind of request to each kind of server.</summary>
public sealed class ProtocolTests(Postgres postgres) : IClassFixture<Postgres>, IDisposable
{
    const string Everything =
        "1@2@5@10@70@3@0,3,0@4@4|@2|||||@0,2|@0-0|house@1,2,3|@@@@@0@@@5,-1@2@@1@@@0010@7,30@5@@@";

    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    readonly List<IDisposable> open = [];
    readonly HashSet<Type> asked = [];
    Func<Caller> arrive = null!;

    /// <summary>Starts a server of the given kind, and lets players connect.</summary>
    void Begin(string home)
    {
        if (home == "within the game")
        {
            var server = new ServerWithin(
                Path.Combine(folder, "server.db"),
                new SetClock(),
                Caller.SigningKey,
                Console.Error.WriteLine
            );
            open.Add(server);
            arrive = () => new Caller(() => server, "", asked);
            return;
        }
        Assert.SkipUnless(home != "alone on PostgreSQL" || Postgres.IsInstalled, "PostgreSQL isn't installed.");
        File.WriteAllText(Path.Combine(folder, "codes.txt"), "PICNIC 50@2@@2,25");
        var alone = new Alone(folder, home == "alone on PostgreSQL" ? postgres.NewDatabase() : null);
        open.Add(alone);
        arrive = () => new Caller(null, alone.Address, asked);
    }

    Caller Arrive(string name = "", string changes = "")
    {
        var caller = arrive().SignUp(name, changes);
        open.Add(caller);
        return caller;
    }

    public void Dispose()
    {
        open.Reverse();
        open.ForEach(thing => thing.Dispose());
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData("within the game")]
    [InlineData("alone on SQLite")]
    [InlineData("alone on PostgreSQL")]
    public void Every_request_is_answered(string home)
    {
        Begin(home);
        var mia = Arrive("Mia", Everything);
        const string house = "1-1|1;2;0,1,6,3,2/&1;1;&";
        Assert.True(mia.Ask(new SaveHouse { userId = mia.Number, placed = house }));
        // The player never gets his own house, even if there is no other.
        Assert.DoesNotContain(mia.Ask(new GetRandomHouses()), house => house.playerId == mia.Number);
        var ben = Arrive();
        Assert.Equal((1296, 1297), (mia.Number, ben.Number));
        mia.Ask(new GetServerTime());

        // ---- Accounts
        Assert.True(ben.Ask(new CreateUsername { userId = ben.Number, username = "Ben" }));
        ben.Ask(new SaveUserData { userId = ben.Number, userData = Everything }, state: "1");
        var seen = ben.Ask(new GetUserInfoById { userId = "1296" }).Single().ToUserInfo();
        Assert.Equal(
            ("Mia", 1, 2, 4, 7),
            (seen.username, seen.currentWorldId, seen.currentStageId, seen.avatarId, seen.currentLevel)
        );
        Assert.Equal(("2|||||", -1), (seen.playerEquipedEquipments, seen.currentHardStageIds[1]));
        Assert.Equal(
            [1297, 36, 1296],
            ben.Ask(new GetUsersInfoById { userIds = "1297,36,1297,5,1296" }).Select(it => it.playerId)
        );
        Assert.Empty(ben.Ask(new GetUserInfoById { userId = "1" }));

        // ---- Sign-ins: this account, a new one beside it, and the first one from another computer
        var pass = new string('a', 64);
        var link = new SyncAccountOnServer
        {
            userId = mia.Number,
            socialId = pass,
            socialName = "gp",
        };
        Assert.Equal(new(), mia.Ask(link));
        using var laptop = arrive();
        var found = laptop.Ask(new SyncAccountOnServer { socialId = pass, socialName = "gp" });
        Assert.Equal(("Mia", 70), (Read(found).username, Read(found).coins));
        Assert.True(laptop.Ask(new CreateUsername { userId = mia.Number, username = "Mia M" }));

        var gift = ben.Ask(new GetPromocode { promocode = "picnic" })!;
        Assert.Equal((50, 2, 25), (gift.coins, gift.gems, gift.equipment.Single().id));
        Assert.Null(ben.Ask(new GetPromocode { promocode = "PICNIC" }));

        // ---- Workshop
        Assert.True(mia.Ask(new CanCreateWorkshopStage()));
        var published = TestStage.Of(mia.Number);
        var number = mia.Ask(published);
        var next = mia.Ask(published);
        Assert.Equal(("FERN", "KITE"), (Base36.Encode(number), Base36.Encode(next)));
        for (var i = 0; i < 2; i++)
            ben.Ask(
                new SubmitStageInteraction
                {
                    stageId = number,
                    played = 1,
                    completed = 1,
                    liked = 1,
                    voteId = 3,
                }
            );
        mia.Ask(new SubmitStageInteraction { stageId = number, liked = 1 });
        Assert.True(ben.Ask(new SubmitStageInteraction { stageId = 5, liked = 1 }));
        var stage = ben.Ask(new GetStageById { stageId = number }).Single();
        Assert.Equal(
            ("Mia M", 5, 6, 1, published.stringStage),
            (stage.username, stage.width, stage.height, stage.qtyEnemies, stage.stringStage)
        );
        Assert.Equal((1, 1, 1, 100), (stage.qtyPlays, stage.qtyCompleted, stage.qtyLikes, stage.GetLabelPercent(3)));
        Assert.Equal(1, mia.Ask(new GetMyStagesStats { userId = mia.Number })[1].stage.qtyLikes);
        List<WorkshopStageData>[] lists =
        [
            ben.Ask(new GetUserStages { userId = mia.Number }),
            ben.Ask(new GetNewestStages()),
            ben.Ask(new GetTopStages { worldId = 2 }),
            ben.Ask(new GetFilteredStages { difficulty = 2, qtyToFetch = 100 }),
            ben.Ask(new GetRecentPlayedStages { stagesIds = $"{number},{next},77" }),
        ];
        Assert.All(lists, list => Assert.Equal(2, list.Count(one => one.userID == mia.Number)));
        Assert.Equal(next, lists[1][0].stageID);
        Assert.DoesNotContain(mia.Ask(new GetRandomStages()), one => one.userID == mia.Number);
        Assert.Equal("Quince", ben.Ask(new GetStageById { stageId = Base36.Decode("NEAR") }).Single().username);

        // ---- Houses
        Assert.True(mia.Ask(new SaveInventory { userId = mia.Number, equipped = "|||||" }));
        Assert.Equal(house, ben.Ask(new GetHouseById { userId = mia.Number }).Single().stringHouse);
        Assert.StartsWith("0-0|", ben.Ask(new GetHouseById { userId = 36 }).Single().stringHouse);
        var visits = ben.Ask(new GetRandomHouses());
        Assert.Equal((10, mia.Number), (visits.Count, visits[0].playerId));
        Assert.DoesNotContain(visits, house => house.playerId == ben.Number);
        Assert.DoesNotContain(mia.Ask(new GetRandomHouses()), house => house.playerId == mia.Number);

        // ---- Races: a forged run changes nothing, and is no error
        var race = mia.Ask(new GetTimeAttackInfo { userId = mia.Number });
        Assert.Equal((1, 20, null), (race.place.league, race.prizes.Count, race.result));
        Assert.Equal(race.race.start, mia.Ask(new GetTimeAttackTimeInfo { userId = mia.Number }).start);
        var forged = new SaveTimeAttackScore
        {
            userId = mia.Number,
            score = 9000,
            run = "fast",
        };
        Assert.DoesNotContain(mia.Ask(forged).Ranking!, racer => racer.number == mia.Number);
        Assert.Equal(race.ranking.Count, mia.Ask(new GetTimeAttackScores { userId = mia.Number }).rows.Count);
        Assert.Empty(mia.Ask(new GetTimeAttackScoresGlobal { userId = mia.Number }).own);
        Assert.Empty(mia.Ask(new GetTimeAttackScoresFriends { userId = mia.Number, friendsIds = "1296" }).rows);
        Assert.Equal("error", mia.Send(new GetTimeAttackReward { userId = mia.Number }).Text);

        // ---- Duels
        var duel = mia.Ask(TestDuel.Begun(mia.Number));
        // The player never gets himself as his opponent.
        var rivals = mia.Ask(new GetRandomMatchMinigame1 { userId = mia.Number }).Single();
        Assert.True(Rival.Has(rivals.ownerId));
        var drawn = ben.Ask(new GetRandomMatchMinigame1 { userId = ben.Number }).Single();
        Assert.Equal(
            (duel, "Mia M", TestDuel.Slow, 0),
            (drawn.matchId, drawn.opponentUsername, drawn.ownerMoves, drawn.result)
        );
        ben.Ask(TestDuel.Answered(ben.Number, duel));
        var mine = new GetMatchesMinigame1 { userId = mia.Number };
        Assert.Equal((2, 1, "Ben"), Of(mia.Ask(mine, key: "once")));
        Assert.Equal((2, 1, "Ben"), Of(mia.Ask(mine, key: "once")));
        Assert.Equal((2, 0, "Ben"), Of(mia.Ask(mine)));

        // ---- He goes home, and takes the key along
        Assert.True(ben.Ask(new EndKey { userId = ben.Number }));
        Assert.Equal(401, ben.Send(new EndKey { userId = ben.Number }).Status);

        var all = typeof(Request)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Request)) && !type.IsAbstract);
        Assert.Empty(all.Except(asked));

        static UserData Read(SyncAccountOnServer.Link link) => UserData.ParseUserData(link.Record, fromServer: true);
        (int, int, string) Of(GetMatchesMinigame1.Matches answer)
        {
            var match = answer.matches.Single(match => match.matchId == duel);
            return (match.result, match.rewardPending, match.opponentUsername);
        }
    }
}
