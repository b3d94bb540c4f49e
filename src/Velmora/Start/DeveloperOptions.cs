using Velmora.Bag;
using Velmora.Packages;
#if DEVELOPER
using System.ComponentModel;
using Velmora.Characters;
using Velmora.Dungeon;
using Velmora.Minigames;
using Velmora.Online;
using Velmora.Presents;
using Velmora.Races;
using Velmora.Services;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.Workshop;
using Category = Velmora.Characters.PlayerEquipment.Category;
using Component = Velmora.Engine.Component;

namespace Velmora.Start;

/// <summary>Options for developers, given when the game is started.</summary>
public static class DeveloperOptions
{
    /// <summary>
    /// Sets a saved value by its name, or any preference by its key: "Energy=0", "ControlType=Arrows",
    /// "CurrentStage=4". It must be called before the save is loaded.
    /// </summary>
    /// <exception cref="FormatException">The text can't be read. The message says why.</exception>
    public static void Set(SaveManager save, string wish)
    {
        if (wish.Split('=', 2) is not [var name, var text])
            throw new FormatException($"\"{wish}\" lacks a value: write Name=value.");

        var values = typeof(SaveManager).GetProperties().Where(value => value.SetMethod is { IsPublic: true }).ToList();
        if (values.Find(value => value.Name == name) is { } known)
            known.SetValue(save, Read(text, known.PropertyType, wish));
        else
        {
            save.Game.Outside.Preferences.Set(name, text);
            save.Game.Outside.Log($"{name} is set.{Likely.Name(name, values.Select(value => value.Name))}");
        }
    }

    const float AskingSeconds = 0.1f;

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

    /// <summary>
    /// Opens a screen by its class as soon as the first place is loaded. "Camera" opens the camera's panel.
    /// </summary>
    /// <exception cref="FormatException">There is no such screen.</exception>
    public static void Show(string wish)
    {
        if (wish == "Camera")
        {
            CameraController.Instance.Object.Get<PixelPerfectCamera>()!.showHUD = true;
            return;
        }
        var screen = ScreenManager.Find(wish);
        var manager = ScreenManager.Instance;
        WhenPlaying(() =>
        {
            ways.GetValueOrDefault(screen)?.Invoke();
            WhenPlaying(() =>
            {
                samples.GetValueOrDefault(screen)?.Invoke();
                if (!manager.IsScreenOpen(manager.Screen(screen)))
                    manager.ShowUpon(manager.Screen(screen));
            });
        });
    }

    /// <summary>Adds one of the trial components to the running game.</summary>
    /// <exception cref="FormatException">There is no such component.</exception>
    public static void AddTrial(string wish)
    {
        var trials = typeof(DeveloperOptions)
            .Assembly.GetTypes()
            .Where(type => type.Namespace == typeof(EventTest).Namespace && type.IsSubclassOf(typeof(Component)))
            .ToDictionary(type => type.Name);
        if (!trials.TryGetValue(wish, out var trial))
            throw new FormatException($"There is no \"{wish}\" to try out.{Likely.Name(wish, trials.Keys)}");
        WhenPlaying(() => Game.Current.Root.AddChild(wish).Add((Component)Activator.CreateInstance(trial)!));
    }

    /// <summary>
    /// Gives the hero clothes, another look, or chances in percent: "shirt=3,accessory=4,hero=9,luck=100". Clothes and
    /// heroes are given by their numbers in the catalogues.
    /// </summary>
    /// <exception cref="FormatException">There is no such piece or chance. The message says which.</exception>
    public static void Dress(string wish)
    {
        foreach (var part in wish.Split(','))
        {
            var (name, value) = part.Split('=', 2) is [var left, var right] ? (left, right) : (part, "");
            if (!int.TryParse(value, out var number))
                throw new FormatException($"\"{part}\" lacks a number: write shirt=3 or critical=100.");
            Action wear =
                name == "hero" ? Become(Hero(number))
                : name == "orb" ? () => DungeonManager.Instance.Relic.probabilityDropOrb = number
                : Enum.TryParse<Category>(name, ignoreCase: true, out var category) ? Wear(category, number)
                : Enum.TryParse<Player.Attribute>(name, ignoreCase: true, out var attribute)
                    ? () => GameManager.Instance.player.SetChance(attribute, number)
                : throw new FormatException($"Nobody wears a {name}.{Likely.Name(name, wishes)}");
            // Loading the save dresses the hero, too, so this comes afterwards.
            WhenPlaying(wear);
        }
    }

    static readonly string[] wishes =
    [
        "hero",
        "orb",
        .. Enum.GetNames<Category>().Concat(Enum.GetNames<Player.Attribute>()).Select(name => name.ToLowerInvariant()),
    ];

    static PlayerAvatar Hero(int number) =>
        PlayerAvatarManager.Instance.GetAvatarById(number) is var hero && hero.id == number
            ? hero
            : throw new FormatException($"There is no hero {number}.");

    static Action Become(PlayerAvatar hero) =>
        () =>
        {
            PlayerAvatarManager.Instance.AddAvatar(hero);
            PlayerAvatarManager.Instance.SetAvatar(hero);
        };

    static Action Wear(Category category, int number)
    {
        var wardrobe = PlayerEquipmentManager.Instance;
        var piece =
            wardrobe.GetEquipmentById(category, number)
            ?? throw new FormatException(
                $"content/catalogues has no {category.ToString().ToLowerInvariant()} {number}."
            );
        return () =>
        {
            if (!wardrobe.IsEquipmentOwned(piece))
                wardrobe.AddEquipmentToInventory(piece);
            var free = Array.IndexOf(wardrobe.equippedAccessories, null);
            wardrobe.EquipEquipment(piece, category == Category.Accessory ? Math.Max(0, free) : 0);
        };
    }

    static void WhenPlaying(Action action)
    {
        ScreenManager.Instance.StartRoutine(WaitForPlay());

        IEnumerator<Wait> WaitForPlay()
        {
            yield return Wait.Until(() => LocationManager.Instance.currentLocation is not null);
            yield return Wait.Until(() => !ScreenLoading.Instance.IsLoading() && !LocationManager.Instance.IsOnTheWay);
            // A question to the server opens a pop-up, which must close first.
            yield return Wait.RealSeconds(AskingSeconds);
            yield return Wait.Until(() => !ScreenManager.Instance.IsScreenOpen<ScreenPopup>());
            yield return Wait.RealSeconds(AskingSeconds);
            yield return Wait.Until(() => !ScreenManager.Instance.Animating);
            action();
        }
    }

    static object? Read(string text, Type type, string wish)
    {
        if (type == typeof(bool))
            return text is "1" or "true";
        try
        {
            return TypeDescriptor.GetConverter(type).ConvertFromInvariantString(text);
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            throw new FormatException($"\"{wish}\": {e.Message}");
        }
    }
}
#endif
