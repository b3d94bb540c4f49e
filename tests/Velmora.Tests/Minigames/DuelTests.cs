using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.Start;
using Velmora.Tests.Online;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Minigames;

/// <summary>
/// Plays duels from the arcade to the prize, with a real server. The test's keys strike every right lantern.
/// </summary>
public sealed class DuelTests : OnlineGame
{
    static readonly (Key Key, Direction Way)[] keys =
    [
        (Key.Left, Direction.Left),
        (Key.Right, Direction.Right),
        (Key.Up, Direction.Up),
        (Key.Down, Direction.Down),
    ];

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static MinigamesManager Duels => MinigamesManager.Instance;
    static SaveManager Saved => SaveManager.Instance;
    static Minigame1? Arena => Places.currentLocation as Minigame1;

    static int Coins => Saved.Wallet.Coins.Amount + Saved.Wallet.Coins.Owed;

    void Wait(double seconds)
    {
        for (var i = 0; i < seconds * 120; i++)
            Step();
    }

    /// <summary>Opens the duels as if the hero had run into the machine. A new player reads the rules first.</summary>
    void OpenDuels()
    {
        var isNew = !Saved.KnowsDuels;
        Screens.Show(ScreenIngame.Instance);
        Places.Run = new SingleStage(Places.Campaign.FindStage("store-minigames"));
        Places.LoadCurrentStage();
        WaitUntil(() => Places is { currentLocation: Store, IsOnTheWay: false });
        Places.currentLocation!.Object.FindAllBelow<StoreArcade>().Single().Hit();
        WaitUntil(() => Screens.IsScreenOpen<ScreenMinigame>() && !Duels.IsLoading);
        Wait(1);
        Assert.Equal(isNew, Screens.currentScreen == ScreenDuelRules.Instance);
        ScreenDuelRules.Instance.ButtonClose();
        Wait(0.5);
    }

    /// <summary>Starts a duel with a random opponent. A tall window needs a press more to get there.</summary>
    void MeetSomebody()
    {
        foreach (var button in (string[])["Play", "ByChance"])
        {
            ScreenMinigame.Instance.contentScreen.Find<Button>(button)!.Click();
            Wait(1);
        }
    }

    /// <summary>Strikes the right lanterns at once until a screen shows the result, or strikes none.</summary>
    void Fight(bool isQuick = true)
    {
        WaitUntil(() => Arena is not null && InputManager.Instance.detectionEnabled);
        var cell = Places.currentLocation!.map.Start!.Value;
        for (var steps = 0; steps < 60 * 120 && !HasEnded(); steps++)
        {
            foreach (var (key, way) in keys)
                game.Input.PostKey(
                    key,
                    isQuick
                        && steps % 4 < 2
                        && Places.Grid.ThingAt<ObjectMG1>(cell + way) is { isShowing: true, isPositive: true }
                );
            Step();
        }
        Assert.True(HasEnded());
        WaitUntil(() => !Screens.Animating);

        static bool HasEnded() =>
            Screens.IsScreenOpen<ScreenMinigameEnd>()
            || Screens.IsScreenOpen<ScreenMinigame>()
            || ScreenPopup.Instance.isOpen;
    }

    [Fact]
    public void Keys_begin_at_whoever_comes_by_chance()
    {
        game.Outside.Screen.Resize(1280, 720);
        OpenDuels();
        Assert.Equal("ByChance", game.Canvas.Focus.Current?.Name);
    }

    /// <summary>A player may look into the arcade, close the game, and come back another day.</summary>
    [Fact]
    public void The_rules_wait_for_his_first_duel()
    {
        Saved.AlreadyInteractedWithMinigameArcade = true;
        OpenDuels();
        Assert.True(Saved.KnowsDuels);
    }

    /// <summary>The server gives him the duel that he has drawn until he answers it.</summary>
    [Fact]
    public void Whoever_draws_a_duel_again_has_it_once()
    {
        for (var draws = 0; draws < 2; draws++)
        {
            var duel = MatchInfo.Challenge(null, game.Random);
            duel.matchId = 7;
            Duels.AddMatch(duel);
        }
        Assert.Single(Duels.matchesMinigame1);
    }

    [Fact]
    public void A_tap_on_a_target_strikes_it()
    {
        OpenDuels();
        MeetSomebody();
        WaitUntil(() => Arena is { updateTime: true } && InputManager.Instance.detectionEnabled);
        var cell = Arena!.map.Start!.Value;
        for (var tries = 0; tries < 40 && Arena.Score.User == 0; tries++)
        {
            foreach (var (_, way) in keys)
                if (Places.Grid.ThingAt<ObjectMG1>(cell + way) is { isShowing: true, isPositive: true })
                    Tap(GameManager.Instance.player.Object.Position + way.ToVector2());
            Wait(0.25);
        }

        Assert.Equal(1, Arena.Score.User);
    }

    void Tap(Vector2 place) => Touch(game.Canvas.FromWorld(place));

    void Touch(Vector2 place)
    {
        game.Input.PostTouch(1, game.Canvas.ToPixels(place), TouchPhase.Began);
        Step();
        game.Input.PostTouch(1, game.Canvas.ToPixels(place), TouchPhase.Ended);
        Step();
    }

    /// <summary>
    /// Two keys go down at the same moment. In a small window, a drawn arrow key lies close to a target.
    /// </summary>
    [Theory]
    [InlineData(false, "Right Down")]
    [InlineData(true, "Left Right Down")]
    public void Each_arrow_strikes_once(bool isDrawn, string left)
    {
        game.Outside.Screen.Resize(320, 480);
        OpenDuels();
        var rounds = string.Join('/', Enumerable.Repeat("p,p,p,n,1", RoundInfo.qtyRounds));
        var record = new DuelRecord
        {
            ownerId = 7,
            stringRoundsInfo = rounds,
            ownerMoves = "60000,0/",
            dateCreated = clock.Now,
        };
        Matchmaker.Instance.Answer(new(record, me: 1));
        WaitUntil(() => Arena is { updateTime: true } && InputManager.Instance.detectionEnabled);
        Wait(1.1);
        if (isDrawn)
        {
            InputManager.Instance.Show(InputManager.ControlType.Arrows);
            Step();
            var arrows = InputManager.Instance.joystickArrows;
            Touch(arrows.Position + new Vector2(0, arrows.Height * 0.88f));
        }
        else
        {
            game.Input.PostKey(Key.Left, isDown: true);
            game.Input.PostKey(Key.Up, isDown: true);
        }
        Wait(0.2);

        var cell = Arena!.map.Start!.Value;
        var showing = keys.Where(it => Places.Grid.ThingAt<ObjectMG1>(cell + it.Way)!.isShowing);
        Assert.Equal(left, string.Join(' ', showing.Select(it => it.Way)));
    }

    [Fact]
    public void Chance_brings_a_rival_and_the_quicker_one_wins_coins_for_a_ticket()
    {
        OpenDuels();
        MeetSomebody();
        Fight();
        var duel = Assert.Single(Duels.matchesMinigame1);
        Assert.True(Rival.Has(duel.opponentId));
        var score = Arena!.Score;
        Assert.Equal((true, 6), (duel.IsWon, score.User));
        Assert.InRange(score.Opponent, 0, 5);
        Assert.Equal(score, DuelJudge.Score(duel));
        Assert.Equal((4, MinigamesManager.rewardWinMinigame1), (Saved.MinigameTickets, Coins));

        // A watched duel ends in the very same step, and changes nothing.
        ScreenMinigameEnd.Instance.ButtonBack();
        WaitUntil(() => !Screens.Animating);
        var asked = wire.asked;
        Matchmaker.Instance.Watch(duel);
        WaitUntil(() => Arena is { updateTime: true });
        WaitUntil(() => !Arena!.updateTime);
        Assert.Equal(DuelHit.ParseAll(duel.userMoves)[^1].Step, Arena!.Clock);
        Assert.Equal(score, Arena.Score);
        WaitUntil(() => Screens.IsScreenOpen<ScreenMinigame>() && !Screens.Animating);
        Assert.Equal(asked, wire.asked);

        // The player leaves the arena and stands before the machine again.
        ScreenMinigame.Instance.ButtonClose();
        WaitUntil(() => Places is { currentLocation: Store, IsOnTheWay: false });
        Wait(1);
        Assert.True(ScreenIngame.Instance.HiddenHolds.AreFree);
        Assert.Equal([ScreenIngame.Instance], Screens.OpenScreens);
        Assert.Equal(1, game.Time.Scale);
        Assert.True(InputManager.Instance.detectionEnabled);
    }

    [Fact]
    public void A_made_up_rival_answers_a_challenge_at_once_and_its_coins_come_once()
    {
        OpenDuels();
        MeetSomebody();
        Fight(isQuick: false);
        Assert.False(Assert.Single(Duels.matchesMinigame1).IsWon);
        Assert.Equal(MinigamesManager.rewardDefeatMinigame1, Coins);

        var tickets = Saved.MinigameTickets;
        Matchmaker.Instance.PlayAgain();
        Assert.Equal(tickets - 1, Saved.MinigameTickets);
        Fight();
        Assert.True(Screens.IsScreenOpen<ScreenMinigame>());
        wire.losesAnswers = true;
        Duels.GetMatches();
        WaitUntil(() => !Duels.IsLoading);
        wire.losesAnswers = false;
        for (var i = 0; i < 2; i++)
        {
            Duels.GetMatches();
            WaitUntil(() => !Duels.IsLoading);
            Assert.False(Duels.matchesMinigame1[0].IsOpen);
            // The player can spend the coins before he has seen them arrive.
            Assert.Equal(
                (10 + MinigamesManager.RewardOf(Duels.matchesMinigame1[0].IsWon), 0),
                (Coins, Saved.Wallet.Coins.Owed)
            );
        }
        Duels.CollectRewards();
        Assert.Equal(0, Duels.pendingReward);
        Wait(5);
        Assert.Equal((0, Coins), (Saved.Wallet.Coins.Owed, Saved.Wallet.Coins.Amount));
    }

    /// <summary>
    /// Either the server never hears of the duel, or its answer gets lost. The player tries again, waits, or closes the
    /// game.
    /// </summary>
    [Theory]
    [InlineData(false, "Yes")]
    [InlineData(true, "Yes")]
    [InlineData(false, "No")]
    [InlineData(true, "No")]
    [InlineData(false, "closes")]
    [InlineData(true, "closes")]
    public void A_duel_counts_once_whatever_becomes_of_the_answer(bool arrives, string does)
    {
        OpenDuels();
        MeetSomebody();
        WaitUntil(() => Arena is not null);
        wire.losesQuestions = !arrives;
        wire.losesAnswers = arrives;
        Fight();
        // The player doesn't have to fight the duel again.
        Assert.True(Assert.Single(Duels.matchesMinigame1) is { IsWon: true });
        if (does == "No")
        {
            ScreenPopup.Instance.ButtonNo();
            WaitUntil(() => Screens.IsScreenOpen<ScreenMinigame>() && !Duels.IsLoading);
            Assert.Equal(0, Coins);
        }
        wire.losesQuestions = wire.losesAnswers = false;
        if (does == "Yes")
            ScreenPopup.Instance.ButtonYes();
        else if (does == "closes")
            Restart();
        WaitUntil(() => Coins > 0);
        Duels.GetMatches();
        WaitUntil(() => !Duels.IsLoading);
        Assert.Equal((true, 20), (Assert.Single(Duels.matchesMinigame1).IsWon, Coins));
    }

    [Fact]
    public void A_duel_that_the_server_refuses_isnt_shown_as_won()
    {
        OpenDuels();
        var record = new DuelRecord
        {
            matchId = 99,
            ownerId = 7,
            stringRoundsInfo = string.Join('/', Enumerable.Repeat("p,n,n,n,1", RoundInfo.qtyRounds)),
            ownerMoves = "60000,0/",
            dateCreated = game.ServerClock.GetUpdatedServerTime(),
        };
        Matchmaker.Instance.Answer(new(record, me: 1));
        Fight();
        // When the player next rests, he is told that the duel doesn't count.
        WaitUntil(() => ScreenPopup.Instance.isOpen);
        Assert.Equal(0, Coins);
        Assert.False(Screens.IsScreenOpen<ScreenMinigameEnd>());
    }

    [Fact]
    public void A_duels_coins_come_once_though_the_server_hasnt_heard_that_they_came()
    {
        OpenDuels();
        Matchmaker.Instance.FindRandomMatch();
        WaitUntil(() => Arena is not null);
        var rounds = Matchmaker.Instance.currentLoadedMatchMinigame1!.stringRoundsInfo;
        // The coins have arrived. The message that confirms them gets lost, but the next request doesn't.
        wire.Spoil = text =>
        {
            wire.losesQuestions |= text.Contains(rounds);
            return text;
        };
        Fight();
        WaitUntil(() => Coins > 0);
        wire.Spoil = null;
        Wait(1);
        Assert.Single(Promises.Instance.Open<GetMatchesMinigame1>());
        WaitUntil(() => !Duels.IsLoading);
        var (coins, asked) = (Coins, wire.asked);
        Duels.GetMatches();
        for (var steps = 0; steps < 2400 && (steps == 0 || Duels.IsLoading); steps++)
        {
            game.Outside.Web.WaitForAnswers();
            wire.losesQuestions &= wire.asked == asked;
            game.Step();
        }
        Assert.False(wire.losesQuestions);
        Assert.Equal(coins, Coins);
    }

    [Fact]
    public void A_friend_answers_on_his_own_computer_and_both_see_the_same_winner()
    {
        Restart("there");
        Save();
        var friend = new UserInfo(Account.UserId, "", "", "", "Pip", 1, 1, "", "", 1, "", "", 0);
        Restart();
        OpenDuels();
        Matchmaker.Instance.Challenge(friend);
        Fight();
        Assert.True(Assert.Single(Duels.matchesMinigame1) is { IsOpen: true, IsPendingMatch: false });

        Restart("there");
        OpenDuels();
        var duel = Assert.Single(Duels.matchesMinigame1);
        Assert.True(duel.IsPendingMatch);
        // A duel that expires while the player looks at his list costs no ticket.
        var tickets = Saved.MinigameTickets;
        duel.dateCreated -= TimeSpan.FromDays(3);
        Matchmaker.Instance.Answer(duel);
        Assert.Equal((tickets, true), (Saved.MinigameTickets, ScreenPopup.Instance.isOpen));
        ScreenPopup.Instance.ButtonOk();
        WaitUntil(() => !Duels.IsLoading && !Screens.Animating);
        duel = Assert.Single(Duels.matchesMinigame1);
        // The player is a little slower than his opponent.
        Matchmaker.Instance.Answer(duel);
        WaitUntil(() => Arena is { updateTime: true });
        Wait(4);
        Fight();
        var score = Arena!.Score;
        Assert.Equal((false, 6, MinigamesManager.rewardDefeatMinigame1), (duel.IsWon, score.Opponent, Coins));
        ScreenMinigameEnd.Instance.ButtonBack();
        WaitUntil(() => !Screens.Animating);
        Assert.True(ScreenMinigame.Instance.contentScreen.Find<Button>("Watch") is { IsActive: true });

        Restart();
        OpenDuels();
        duel = Assert.Single(Duels.matchesMinigame1);
        Assert.Equal((true, MinigamesManager.rewardWinMinigame1), (duel.IsWon, Coins));
        Assert.Equal((score.Opponent, score.User), DuelJudge.Score(duel));
    }

    [Fact]
    public void Whoever_leaves_a_replay_at_its_last_blow_takes_no_slow_motion_along()
    {
        OpenDuels();
        MeetSomebody();
        Fight();
        ScreenMinigameEnd.Instance.ButtonBack();
        WaitUntil(() => !Screens.Animating);
        Matchmaker.Instance.Watch(Duels.matchesMinigame1[0]);
        WaitUntil(() => Arena is { updateTime: true });
        WaitUntil(() => !Arena!.updateTime);
        Wait(0.2);
        Assert.True(game.Time.Scale < 1);
        ScreenMinigamePlaying.Instance.Back();
        Assert.Equal((1, 0), (game.Time.Scale, CameraController.Instance.Nearness));
        WaitUntil(() => Screens.IsScreenOpen<ScreenMinigame>() && !Screens.Animating);
        ScreenMinigame.Instance.ButtonClose();
        WaitUntil(() => Places is { currentLocation: Store, IsOnTheWay: false });
        Wait(4);
        Assert.Equal([ScreenIngame.Instance], Screens.OpenScreens);
        Assert.True(CameraController.Instance.FollowHolds.AreFree);
    }
}
