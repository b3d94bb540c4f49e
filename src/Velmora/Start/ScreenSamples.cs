#if DEVELOPER
using Velmora.Bag;
using Velmora.Dungeon;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.Packages;
using Velmora.Presents;
using Velmora.Races;
using Velmora.Services;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Start;

/// <summary>
/// What developers see on screens that need something first: a place, an answer of the server, or an example of what
/// they show.
/// </summary>
static class ScreenSamples
{
    /// <summary>Example contents for screens that show nothing until they are told what.</summary>
    static readonly Dictionary<Type, Action> samples = new()
    {
        [typeof(ScreenLetter)] = () => ScreenLetter.Instance.Set("Forest"),
        [typeof(ScreenLevelUp)] = () => ScreenLevelUp.Instance.Set(6),
        [typeof(ScreenSaveOverrideChecker)] = () =>
        {
            var save = SaveManager.Instance.GetLocalSaveUserData();
            save.lastSaveDate = Game.Current.Outside.Clock.UtcNow.ToDateText();
            ScreenSaveOverrideChecker.Instance.Ask(save, save, static _ => { });
        },
        // This screen needs the town.
        [typeof(ScreenWarp)] = () => _ = LocationManager.Instance.town,
        [typeof(ScreenItemEarned)] = () => ScreenItemEarned.Instance.Set(LocationManager.World.Forest),
        [typeof(ScreenChoice)] = () => ScreenChoice.Instance.Ask(["Easy", "Medium", "Hard"], 1, static _ => { }),
        [typeof(ScreenPopup)] = () =>
            ScreenPopup.Instance.ShowPopupYesNo("Message", "MessageBackToTown", static () => { }),
        [typeof(ScreenDialogue)] = () =>
            ScreenDialogue.Instance.StartDialogue(ScreenDialogue.NpcName.Raccoon, "Greeting"),
        [typeof(ScreenDownloadContent)] = () =>
            ScreenDownloadContent.Instance.Ask([AssetBundleManager.BundleName.Toy], static () => { }),
        [typeof(ScreenSharer)] = () => Sharer.Instance.ShareAvatar(),
        // Films are ready at once, so nobody would see this screen.
        [typeof(ScreenVideoWait)] = () => AdsManager.Instance.SecondsToLoad = 10,
        [typeof(ScreenDungeonPrize)] = () => ScreenDungeonPrize.Instance.Set(DungeonContent.All[0]),
        [typeof(ScreenUserWorkshopStages)] = () =>
            ScreenUserWorkshopStages.Instance.Open(SocialManager.Instance.TryGetLoadedUserById(Builder)!),
        [typeof(ScreenStageCreated)] = () =>
        {
            SaveManager.Instance.AlreadyDidWorkshopTutorial1 = true;
            ScreenWorkshopCreateMode.Instance.BeginWork();
            ScreenStageCreated.Instance.Set("VE1M", FirstStages.All.First().Stage.Map!);
        },
        [typeof(ScreenMinigameEnd)] = WinDuel,
        [typeof(ScreenDungeonEnd)] = BeginRun,
        [typeof(ScreenReviveDungeon)] = BeginRun,
        [typeof(ScreenWorkshopStageCompleted)] = () =>
            ScreenWorkshopStageCompleted.Instance.SetScreen(StagePlay.Instance.loadedStageData!),
    };

    /// <summary>What some screens need before they open: a certain place, or an answer of the server.</summary>
    static readonly Dictionary<Type, Action> ways = new()
    {
        [typeof(ScreenEnterTimeAttack)] = AskForRace,
        [typeof(ScreenLeagues)] = AskForRace,
        [typeof(ScreenRacePrizes)] = AskForRace,
        [typeof(ScreenRankingTimeAttack)] = AskForRace,
        [typeof(ScreenDungeonBoost)] = static () => DungeonManager.Instance.Begin(),
        [typeof(ScreenMinigame)] = static () =>
            AccountManager.Instance.StartRoutine(AccountManager.Instance.TrySignupUser(showPopup: true)),
        [typeof(ScreenMinigameEnd)] = static () => Matchmaker.Instance.TryOut(),
        [typeof(ScreenUserWorkshopStages)] = static () => PlayerCards.Instance.ShowProfile(Builder),
        [typeof(ScreenSaveStage)] = static () => LocationManager.Instance.MoveToWorkshopCreateMode(),
        [typeof(ScreenStageCreated)] = static () => LocationManager.Instance.MoveToWorkshopCreateMode(),
        [typeof(ScreenReviveWorkshop)] = PlayFirstStage,
        [typeof(ScreenStageLost)] = PlayFirstStage,
        [typeof(ScreenWorkshopStageCompleted)] = PlayFirstStage,
    };

    /// <summary>Goes where the screen can be opened, or asks what it needs to know.</summary>
    public static void LeadTo(Type screen) => ways.GetValueOrDefault(screen)?.Invoke();

    /// <summary>Gives the screen an example to show.</summary>
    public static void Fill(Type screen) => samples.GetValueOrDefault(screen)?.Invoke();

    /// <summary>The number of a player who has built stages.</summary>
    static int Builder => FirstStages.All.First().Stage.userID;

    static void AskForRace() => TimeAttackManager.Instance.GetTimeAttackInfo();

    /// <summary>Enters the first room, because a run can't end before it.</summary>
    static void BeginRun() => DungeonManager.Instance.Descent.GetFirstStage();

    static void WinDuel()
    {
        var rival = Rival.All.First();
        var duel = new DuelRecord
        {
            ownerId = rival.Number,
            opponentUsername = rival.Name,
            opponentAvatarId = rival.Hero,
        };
        RivalHand.Play(duel, hand: 1, seed: 1);
        RivalHand.Play(duel, hand: 10, seed: 1);
        ScreenMinigameEnd.Instance.Set(new MatchInfo(duel, AccountManager.Instance.UserId));
    }

    static void PlayFirstStage() => StagePlay.Instance.Play(FirstStages.All.First().Stage, list: null);
}
#endif
