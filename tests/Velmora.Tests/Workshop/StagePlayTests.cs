using System.Numerics;
using Velmora.Core;
using Velmora.Engine.Drawing;
using Velmora.Online;
using Velmora.Presents;
using Velmora.Services;
using Velmora.Start;
using Velmora.Tests.Races;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;
using Velmora.World;
using static Velmora.Online.WorkshopStageData;

namespace Velmora.Tests.Workshop;

/// <summary>Tests other players' stages, from the workshop's lists on, with the server that stores them.</summary>
public sealed class StagePlayTests : IDisposable
{
    readonly TestRace life = new();

    public StagePlayTests() => DeveloperOptions.Set(Save, "CurrentWorld=1");

    SaveManager Save => life.Save;
    static ScreenManager Screens => ScreenManager.Instance;
    static LocationManager Places => LocationManager.Instance;
    static Velmora.Hero.Player Hero => GameManager.Instance.player;
    static StagePlay Play => StagePlay.Instance;
    static StageLists Lists => StageLists.Instance;

    public void Dispose() => life.Dispose();

    StageList Newest()
    {
        Lists.newestStages.Fetch();
        life.WaitUntil(() => Lists.newestStages.IsLoaded && !Screens.Animating);
        return Lists.newestStages;
    }

    void Begin(WorkshopStageData stage, StageList? list)
    {
        Play.Play(stage, list);
        Arrive();
    }

    void Arrive()
    {
        Assert.True(Places.IsOnTheWay);
        life.WaitUntil(() => !Places.IsOnTheWay && !Screens.Animating);
    }

    void Win()
    {
        foreach (var enemy in Places.currentStage!.enemies.ToList())
            enemy.Die();
        life.WaitUntil(() => Screens.IsScreenOpen<ScreenWorkshopStageCompleted>() && !Screens.Animating);
    }

    static void Fall()
    {
        Hero.HP = 1;
        Hero.ReceiveAttack(Vector2.Zero, "");
        Assert.True(Hero.dead);
    }

    [Fact]
    public void What_is_asked_for_while_a_list_loads_is_answered_once()
    {
        var answers = 0;
        Lists.newestStages.Fetch(showPopup: false);
        Lists.newestStages.Fetch(then: () => answers++);
        life.WaitUntil(() => answers > 0 && !Lists.newestStages.IsLoading);
        life.Wait(1);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void From_stage_to_stage_and_home_again()
    {
        var list = Newest();
        Screens.Open<ScreenWorkshop>();
        life.Wait(1);
        var first = list.Stages[0];
        Play.Play(first, list);
        // A second press neither costs a ticket nor starts another stage.
        Play.Play(list.Stages[1], list);
        Assert.Equal((9, first), (Save.WorkshopTickets, Play.loadedStageData));
        life.Wait(1.8);
        life.Game.Step();
        Assert.Equal((true, 2, 2), (Hero.canMove, Hero.HP, Hero.MaxHP));
        Assert.False(Screens.IsScreenOpen<ScreenWorkshop>());

        Win();
        Assert.Equal((true, 1), (first.alreadyCompleted, first.qtyCompleted));
        life.WaitUntil(() => Save.Coins == 12);
        var end = ScreenWorkshopStageCompleted.Instance;
        end.ButtonVote(StageLabel.Fun);
        end.ButtonVote(StageLabel.Boring);
        life.Wait(1);
        Assert.Equal([0, 0, 0, 1], first.labelsVotes);

        Play.PlayNextStage();
        Arrive();
        Assert.Equal((list.Stages[1], 8), (Play.loadedStageData, Save.WorkshopTickets));

        // Whoever doesn't like a stage goes on without winning it.
        Assert.True(ScreenIngame.Instance.Bottom.Of<ButtonNextWorkshop>().IsActive);
        var third = Play.NextStage;
        ScreenIngame.Instance.Press<ButtonNextWorkshop>();
        Arrive();
        Assert.Equal((third, 7), (Play.loadedStageData, Save.WorkshopTickets));

        ScreenIngame.Instance.Press<ButtonMenuWorkshop>();
        Arrive();
        life.Wait(1);
        Assert.Equal((true, false), (Screens.IsScreenOpen<ScreenWorkshop>(), Hero.Object.IsActive));
        // The player now looks for the next stage.
        Assert.IsType<Tabs>(ScreenWorkshop.Instance.FirstForKeys);
        ScreenWorkshop.Instance.ButtonClose();
        life.WaitUntil(() => Places is { currentLocation: Town, IsOnTheWay: false });
        Assert.True(Hero.Object.IsActive);

        // The server has received the result exactly once. The player was so quick that the hero hasn't taken a step.
        Lists.newestStages.Fetch();
        life.WaitUntil(() => !ReferenceEquals(Lists.newestStages.Stages[0], first));
        Assert.Equal((0, 1, 1), (list.Stages[0].qtyPlays, list.Stages[0].qtyCompleted, list.Stages[0].labelsVotes[3]));
    }

    /// <summary>
    /// The first stage of a list that anybody has played makes all cards higher, because they show numbers.
    /// </summary>
    [Fact]
    public void After_a_stage_he_finds_the_list_where_he_left_it()
    {
        life.Game.Outside.Screen.Resize(1280, 720);
        var list = Newest();
        Screens.Open<ScreenWorkshop>();
        life.Wait(1);
        ScreenWorkshop.Instance.contentScreen.Find<Tabs>()!.Chosen = 2;
        life.Wait(1);
        Assert.DoesNotContain(list.Stages, ContainerWorkshopStageInfo.HasNumbers);
        var cards = ScreenWorkshop.Instance.contentScreen.FindAll<LongList>().Single(one => one.IsActive);
        cards.Scroll.NormalizedPosition = 0;
        life.Wait(1);
        var first = FirstSeen();

        list.Stages[0].qtyPlays = 1;
        Screens.Hide(ScreenWorkshop.Instance);
        life.Wait(1);
        Screens.Open<ScreenWorkshop>();
        life.Wait(1);
        Assert.Equal(first, FirstSeen());
        Assert.NotEqual(list.Stages[0], first);

        static WorkshopStageData FirstSeen()
        {
            var scroll = ScreenWorkshop.Instance.contentScreen.FindAll<LongList>().Single(one => one.IsActive).Scroll;
            return scroll
                .FindAll<ContainerWorkshopStageInfo>()
                .Where(card => card.IsActive && card.Position.Y < scroll.Position.Y + scroll.Size.Y / 2)
                .MaxBy(card => card.Position.Y)!
                .workshopStageData!;
        }
    }

    /// <summary>The votes and the next stage make the panel higher than the one that has asked for a vote.</summary>
    [Theory]
    [InlineData(720, 432)]
    [InlineData(1280, 720)]
    [InlineData(320, 480)]
    public void After_a_vote_all_that_follows_lies_within_the_window(int width, int height)
    {
        life.Game.Outside.Screen.Resize(width, height);
        var list = Newest();
        Begin(list.Stages[0], list);
        Win();
        ScreenWorkshopStageCompleted.Instance.ButtonVote(StageLabel.Fun);
        life.Wait(1);
        var panel = ScreenWorkshopStageCompleted.Instance.contentScreen.FindAll<Panel>().Single(one => one.IsActive);
        Assert.InRange(Math.Abs(panel.AnchoredPosition.Y) + panel.Size.Y / 2, 0, Screens.Place.Size.Y / 2);
    }

    /// <summary>An answer that is on its way can't know what he has done since he asked.</summary>
    [Fact]
    public void A_list_that_is_wanted_again_meanwhile_is_asked_for_again()
    {
        var asked = 0;
        var list = new StageList(
            StageType.Newest,
            () =>
            {
                asked++;
                return new GetNewestStages();
            }
        );
        list.Fetch();
        list.Fetch();
        life.WaitUntil(() => list is { IsLoaded: true, IsLoading: false });
        Assert.Equal(2, asked);
    }

    /// <summary>The tools are to the left of the lists, and the button for building is below them.</summary>
    [Fact]
    public void Keys_begin_where_he_builds_and_find_back_there_from_the_lists()
    {
        life.Game.Outside.Screen.Resize(1280, 720);
        Screens.Open<ScreenWorkshop>();
        life.Wait(1);
        var focus = life.Game.Canvas.Focus;
        Assert.Equal("BuildStage", focus.Current?.Name);

        focus.Show(ScreenWorkshop.Instance.contentScreen.Find<Tabs>());
        focus.Move(-Vector2.UnitX);
        for (var i = 0; i < 6; i++)
            focus.Move(-Vector2.UnitY);
        Assert.Equal("BuildStage", focus.Current?.Name);
    }

    /// <summary>
    /// The game goes on for a moment during the postcard's flash. Then everything stands still until the player closes
    /// the card.
    /// </summary>
    [Fact]
    public void A_victory_during_a_postcards_flash_waits_until_he_has_put_it_away()
    {
        var list = Newest();
        Begin(list.Stages[0], list);
        Sharer.Instance.ShareStage(list.Stages[0]);
        life.Wait(0.05);
        foreach (var enemy in Places.currentStage!.enemies.ToList())
            enemy.Die();
        life.WaitUntil(() =>
        {
            life.Game.Outside.Screen.TakeShots(Shot.Blank);
            return life.Game.Time.IsPaused && !Screens.Animating;
        });
        ScreenSharer.Instance.ButtonClose();
        life.WaitUntil(() => Screens.IsScreenOpen<ScreenWorkshopStageCompleted>() && !Screens.Animating);
        Assert.False(Screens.IsScreenOpen<ScreenSharer>());
    }

    [Fact]
    public void Whoever_falls_tries_again_for_nothing_and_whoever_has_won_pays_once_more()
    {
        var list = Newest();
        Begin(list.Stages[0], list);
        Fall();
        life.WaitUntil(() => Screens.IsScreenOpen<ScreenReviveWorkshop>() && !Screens.Animating);
        // The player doesn't answer, which counts as a no after 5 s.
        life.WaitUntil(() => Screens.IsScreenOpen<ScreenStageLost>() && !Screens.Animating);
        ScreenStageLost.Instance.ButtonRestart();
        Arrive();
        Assert.Equal((9, 2, false), (Save.WorkshopTickets, Hero.HP, Hero.dead));

        Win();
        life.Wait(1);
        ScreenWorkshopStageCompleted.Instance.ButtonRestart();
        Arrive();
        Assert.Equal(8, Save.WorkshopTickets);
    }

    [Fact]
    public void Two_gems_bring_him_back_to_his_feet_where_he_fell()
    {
        var list = Newest();
        Begin(list.Stages[0], list);
        Save.Gems = 10;
        var stage = Places.currentStage;
        Fall();
        life.WaitUntil(() => Screens.IsScreenOpen<ScreenReviveWorkshop>() && !Screens.Animating);
        ScreenReviveWorkshop.Instance.ButtonReviveWithDiamond();
        life.WaitUntil(() => !Hero.dead && !Screens.IsScreenOpen<ScreenReviveWorkshop>());
        life.Wait(6);
        Assert.Equal((8, 9, stage), (Save.Gems, Save.WorkshopTickets, Places.currentStage));
        Assert.False(Screens.IsScreenOpen<ScreenStageLost>());
    }

    [Fact]
    public void What_a_victory_brings_is_his_though_he_closes_the_game_at_once_and_the_server_hears_of_it_later()
    {
        var list = Newest();
        var stage = list.Stages[0];
        life.IsCutOff = true;
        Begin(stage, list);
        Hero.TryMove(Velmora.Core.Extensions.Direction.Right);
        life.Wait(1);
        foreach (var enemy in Places.currentStage!.enemies.ToList())
            enemy.Die();
        life.Game.Step();
        life.IsCutOff = false;
        life.Restart();
        Assert.Equal((12, 0), (Save.Coins, Save.WorkshopTickets - 9));

        life.WaitUntil(() => !StageInteractions.Instance.stageInteractionsPending.Any());
        stage = Newest().Stages[0];
        Assert.Equal((1, 1, true), (stage.qtyPlays, stage.qtyCompleted, stage.alreadyCompleted));
    }

    [Fact]
    public void Next_is_only_what_he_can_play_and_chance_brings_nothing_twice()
    {
        var list = Newest();
        Assert.False(StagePlay.IsOpen(list.Stages[^1]));
        Begin(list.Stages.Last(StagePlay.IsOpen), list);
        Assert.Null(Play.NextStage);

        Lists.randomStages.Fetch();
        life.WaitUntil(() => Lists.randomStages.IsLoaded);
        var (first, second) = (Lists.randomStages.Stages[0], Lists.randomStages.Stages[1]);
        Begin(first, Lists.randomStages);
        Assert.DoesNotContain(first, Lists.randomStages.Stages);
        Assert.Equal(second, Play.NextStage);

        Lists.randomStages.Fetch();
        life.WaitUntil(() => !Lists.randomStages.IsLoading);
        var numbers = Lists.randomStages.Stages.Select(stage => stage.stageID).ToList();
        Assert.Distinct(numbers);
        Assert.NotEqual(first.stageID, numbers[0]);
    }

    /// <summary>
    /// After his victory the player has looked at the builder's card, and played another of the builder's stages.
    /// </summary>
    [Fact]
    public void The_list_that_he_has_played_from_last_opens_again_upon_all_others()
    {
        var list = Newest();
        Screens.Open<ScreenWorkshop>();
        life.Wait(1);
        Begin(list.Stages[0], list);
        Win();
        var builder = StageLists.Instance.Of(list.Stages[0].userID);
        builder.Fetch();
        life.WaitUntil(() => builder.IsLoaded && !Screens.Animating);
        Screens.Open<ScreenUserWorkshopStages>();
        life.Wait(1);
        Begin(builder.Stages[0], builder);
        Play.AbortStagePlay();
        Arrive();
        Assert.Equal(
            [ScreenIngame.Instance, ScreenWorkshop.Instance, ScreenUserWorkshopStages.Instance],
            Screens.OpenScreens
        );
    }

    /// <summary>The player plays another player's stage twice, and then one of his own.</summary>
    [Fact]
    public void He_is_asked_for_one_vote_a_stage_and_none_on_his_own_which_fulfils_no_quest()
    {
        var quest = new DailyQuest(
            0,
            Parameters.Parse("goal=CompleteWorkshopStages count=5 coins=20 icon=quests/hammer")
        );
        DailyQuestManager.Instance.currentQuests.Clear();
        DailyQuestManager.Instance.currentQuests.Add(quest);
        var (list, end) = (Newest(), ScreenWorkshopStageCompleted.Instance);
        var asked = new List<bool>();
        Begin(list.Stages[0], list);
        WinAndVote();
        end.ButtonRestart();
        Arrive();
        WinAndVote();
        AccountManager.Instance.SignUp();
        life.WaitUntil(static () => AccountManager.Instance.AlreadySignup);
        list.Stages[1].userID = AccountManager.Instance.UserId;
        Play.PlayNextStage();
        Arrive();
        WinAndVote();
        Assert.Equal([true, false, false], asked);
        Assert.Equal(2, quest.progress);

        void WinAndVote()
        {
            Win();
            asked.Add(end.FirstForKeys.Name == "Skip");
            end.ButtonVote(StageLabel.Fun);
            life.Wait(1);
        }
    }

    /// <summary>The hero's last blow beats the enemy at the moment in which the hero dies.</summary>
    [Fact]
    public void Whoever_falls_with_the_last_enemy_wins_as_soon_as_he_rises()
    {
        var list = Newest();
        Begin(list.Stages[0], list);
        Save.Gems = 10;
        Fall();
        foreach (var enemy in Places.currentStage!.enemies.ToList())
            enemy.Die();
        life.WaitUntil(() => Screens.IsScreenOpen<ScreenReviveWorkshop>() && !Screens.Animating);
        Assert.False(list.Stages[0].alreadyCompleted);
        ScreenReviveWorkshop.Instance.ButtonReviveWithDiamond();
        life.WaitUntil(() => Screens.IsScreenOpen<ScreenWorkshopStageCompleted>());
        Assert.True(list.Stages[0].alreadyCompleted);
    }

    [Fact]
    public void Stages_by_chance_never_run_out()
    {
        var list = Lists.randomStages;
        list.Fetch();
        life.WaitUntil(() => list is { IsLoaded: true, IsLoading: false });
        Save.WorkshopTickets = 20;
        for (var played = 0; played < 12; played++)
        {
            life.WaitUntil(() => list.Stages.Count > 0 && !Screens.Animating, atMost: 5);
            Begin(list.Stages[0], list);
        }
    }

    [Fact]
    public void Each_builder_has_his_own_list()
    {
        var (first, second) = (Lists.Of(36), Lists.Of(37));
        Assert.NotSame(first, second);
        Assert.Same(second, Lists.Of(37));
    }

    /// <summary>A newer game may have built in worlds that this one doesn't know.</summary>
    [Theory]
    [InlineData(2, 0, true)]
    [InlineData(2, 2, true)]
    [InlineData(2, 3, false)]
    [InlineData(2, -1, false)]
    [InlineData(0, 0, false)]
    [InlineData(1, 0, true)]
    [InlineData(4, 0, true)]
    [InlineData(5, 0, false)]
    public void Only_stages_of_worlds_that_are_there_can_be_played(int place, int contentLevel, bool isAvailable) =>
        Assert.Equal(isAvailable, StagePlay.IsAvailable(new() { world = place, contentLevel = contentLevel }));
}
