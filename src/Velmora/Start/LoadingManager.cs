using Velmora.Bag;
using Velmora.Characters;
using Velmora.Engine.Text;
using Velmora.Menus;
using Velmora.Online;
using Velmora.Packages;
using Velmora.Services;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Start;

/// <summary>
/// Leads from the open window to the first step: language, the player's consent, loading, signing in, play.
/// </summary>
[AddedLater]
public sealed class LoadingManager : Manager<LoadingManager>
{
    const float FirstQuestionSeconds = 1;
    const float FirstPictureSeconds = 0.3f;

    /// <summary>Without a network.</summary>
    const float LonelySeconds = 1;

    /// <summary>Whoever signs the player in may take so long, questions to him not counted.</summary>
    const float SignInSeconds = 10;
    const float HideSeconds = 1.5f;

    bool areLandscapesPrepared;

    /// <summary>Until the first picture of play.</summary>
    public bool IsStarting { get; private set; } = true;

    /// <summary>Once given, it is never taken back.</summary>
    public bool AcceptedPrivacyPolicy
    {
        get => Game.Outside.Preferences.Int(nameof(AcceptedPrivacyPolicy)) == 1;
        set => Game.Outside.Preferences.Set(nameof(AcceptedPrivacyPolicy), 1);
    }

    protected override void Start()
    {
        ScreenLoading.Instance.ShowInstant();
        LoadLanguage();
        if (AcceptedPrivacyPolicy)
            StartLoadingScene();
        else
            Call(ScreenManager.Instance.Open<ScreenPrivacyPolicy>, FirstQuestionSeconds);
    }

    /// <summary>The player's choice, else the device's language, else English.</summary>
    public void LoadLanguage()
    {
        var device = Language.Of(Game.Outside.Culture);
        var first = device is { IsRightToLeft: false } ? device : Language.Default;
        var chosen = Language.Find(Game.Outside.Preferences.Text(nameof(Language))) ?? first;
        Game.Texts.Language = chosen;
        Game.Outside.Preferences.Set(nameof(Language), chosen.Name);
    }

    /// <summary>The player has agreed. Once is enough.</summary>
    public void StartLoadingScene() => StartRoutine(Loading());

    IEnumerator<Wait> Loading()
    {
        yield return Wait.Seconds(FirstPictureSeconds);
        InitializeLoad();
        StartRoutine(PrepareLandscapes());
    }

    /// <summary>Lays out every place of the world once, so that no door has to wait for what lies behind it.</summary>
    IEnumerator<Wait> PrepareLandscapes()
    {
        var places = LocationManager.Instance;
        var all = AssetBundleManager.Instance.HasWorld(places.currentPlayingWorldId)
            ? places.PlacesOnTheWay.ToList()
            : [];
        foreach (var (done, (map, season)) in all.Index())
        {
            Landscape.Prepare(map, Game.Pictures, places.PlayedWorld, season);
            ScreenLoading.Instance.UpdateProgress((done + 1f) / all.Count);
            yield return Wait.NextStep;
        }
        // What stays for good is sorted out now, not in the middle of a fight.
        GC.Collect();
        areLandscapesPrepared = true;
    }

    public void InitializeLoad()
    {
        var save = SaveManager.Instance;
        save.LoadGame();
        save.BootCount++;
        if (InternetChecker.Instance.Reachable)
        {
            var isSignedIn = SocialManager.Instance.SignInAgain() | FacebookManager.Instance.SignInAgain();
            if (!isSignedIn && save.SaveToChoose != "")
                AccountSync.Instance.ChooseSave();
        }
        StartRoutine(WaitForSignIn());
    }

    /// <summary>Nobody has to wait for a server that never answers: he plays on his own save. Questions are waited for.</summary>
    IEnumerator<Wait> WaitForSignIn()
    {
        if (!InternetChecker.Instance.Reachable)
            yield return Wait.Seconds(LonelySeconds);
        yield return Wait.Until(() => areLandscapesPrepared);
        for (var seconds = 0f; IsSigningIn() && seconds < SignInSeconds; )
        {
            yield return Wait.NextStep;
            if (ScreenManager.Instance.currentScreen is null)
                seconds += Game.Time.Real.Delta;
        }
        StartGame();

        static bool IsSigningIn() => AccountSync.Instance.syncingAccount || FacebookManager.Instance.IsAskingWho;
    }

    void StartGame()
    {
        IsStarting = false;
        StopRoutines();
        ScreenLoading.Instance.CoverScreens();
        ScreenLoading.Instance.CallInRealTime(ScreenLoading.Instance.Hide, HideSeconds);
        var screens = ScreenManager.Instance;
        screens.Show(ScreenIngame.Instance);
        if (LocationManager.Instance.Run.NeedsHero)
            screens.Open<ScreenCharacterSelect>();
        else
        {
            OwnHero();
            LocationManager.Instance.LoadCurrentStage();
        }
    }

    /// <summary>A game that begins further on has never asked whom he wants to play: no shop sells him to himself.</summary>
    static void OwnHero()
    {
        var avatars = PlayerAvatarManager.Instance;
        if (avatars.inventoryPlayerAvatar.Count == 0)
            avatars.AddAvatar(avatars.currentAvatar);
    }

    /// <summary>The game from its first picture on.</summary>
    public static Game Begin(Outside outside)
    {
        var game = GameScene.Create(outside);
        game.Root.AddChild("Start").Add<LoadingManager>();
        ServerTime.Instance.Begin();
        return game;
    }

    /// <summary>Another save has taken the place of the one that this running game has in mind.</summary>
    /// <param name="isNew">He begins anew: the progress is forgotten once nobody can write it down again.</param>
    public static void BeginAgain(Game game, bool isNew = false)
    {
        // On the server that he plays on, wherever it was named.
        var (server, network) = (Addresses.Instance.Server, Addresses.Instance.Network);
        game.Successor = () =>
        {
            var next = Begin(game.Outside);
            if (isNew)
                SaveManager.Instance.EraseSave();
            (Addresses.Instance.Server, Addresses.Instance.Network) = (server, network);
            return next;
        };
    }

    /// <summary>Forgets the progress.</summary>
    public void BeginAnew() => BeginAgain(Game, isNew: true);
}
