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

/// <summary>Starts the game: language, the player's consent, loading, signing in, and the first place.</summary>
[AddedLater]
public sealed class LoadingManager : Manager<LoadingManager>
{
    const float FirstQuestionSeconds = 1;
    const float FirstPictureSeconds = 0.3f;

    /// <summary>Seconds that the loading screen stays if there is no network.</summary>
    const float LonelySeconds = 1;

    /// <summary>The longest time for signing in, without the time in which the player answers questions.</summary>
    const float SignInSeconds = 10;
    const float HideSeconds = 1.5f;

    bool areLandscapesPrepared;

    /// <summary>Whether the game is still loading, before the hero or the choice of one is shown.</summary>
    public bool IsStarting
    {
        get => AccountSync.Instance.IsStarting;
        private set => AccountSync.Instance.IsStarting = value;
    }

    /// <summary>Whether the player has agreed. This is never taken back.</summary>
    public bool AcceptedPrivacyPolicy
    {
        get => Game.Outside.Preferences.Int(nameof(AcceptedPrivacyPolicy)) == 1;
        set => Game.Outside.Preferences.Set(nameof(AcceptedPrivacyPolicy), 1);
    }

    protected override void OnCreated() => IsStarting = true;

    protected override void Start()
    {
        ScreenLoading.Instance.ShowInstant();
        LoadLanguage();
        if (AcceptedPrivacyPolicy)
            StartLoadingScene();
        else
            Call(ScreenManager.Instance.Open<ScreenPrivacyPolicy>, FirstQuestionSeconds);
    }

    /// <summary>
    /// Chooses the language: the player's choice, otherwise the device's language, otherwise English.
    /// </summary>
    public void LoadLanguage()
    {
        var device = Language.Of(Game.Outside.Culture);
        var first = device is { IsRightToLeft: false } ? device : Language.Default;
        var chosen = Language.Find(Game.Outside.Preferences.Text(nameof(Language))) ?? first;
        Game.Texts.Language = chosen;
        Game.Outside.Preferences.Set(nameof(Language), chosen.Name);
    }

    /// <summary>Begins loading, after the player has agreed.</summary>
    public void StartLoadingScene() => StartRoutine(Loading());

    IEnumerator<Wait> Loading()
    {
        yield return Wait.Seconds(FirstPictureSeconds);
        InitializeLoad();
        StartRoutine(PrepareLandscapes());
    }

    /// <summary>Lays out every place on the way once, so that no door has to wait for the place behind it.</summary>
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
        // Collecting garbage now avoids a pause in the middle of a fight.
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

    /// <summary>
    /// Waits for the sign-in, but not forever: if the server doesn't answer, the player goes on with his own save.
    /// While a question is open, the time stands still.
    /// </summary>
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
        ScreenLoading.Instance.Finish();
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

    /// <summary>
    /// Gives the player the hero that he plays. A game that begins further on has never asked for one, and shops must
    /// not sell him his own.
    /// </summary>
    static void OwnHero()
    {
        var avatars = PlayerAvatarManager.Instance;
        if (avatars.inventoryPlayerAvatar.Count == 0)
            avatars.AddAvatar(avatars.currentAvatar);
    }

    /// <summary>Creates a running game that begins with the loading screen.</summary>
    public static Game Begin(Outside outside)
    {
        var game = GameScene.Create(outside);
        game.Root.AddChild("Start").Add<LoadingManager>();
        ServerTime.Instance.Begin();
        return game;
    }

    /// <summary>
    /// Begins a new running game, because another save has replaced the one that this game has loaded.
    /// </summary>
    /// <param name="isNew">Whether the progress is erased. That happens in the new game, when the old one can't store
    /// it again.</param>
    public static void BeginAgain(Game game, bool isNew = false)
    {
        // The new game stays on the same server, even if that was given at the start.
        var server = Addresses.Instance.Server;
        var network = Addresses.Instance.Network;
        game.Successor = () =>
        {
            var next = Begin(game.Outside);
            if (isNew)
                SaveManager.Instance.EraseSave();
            Addresses.Instance.Server = server;
            Addresses.Instance.Network = network;
            return next;
        };
    }

    /// <summary>Erases the progress and begins anew.</summary>
    public void BeginAnew() => BeginAgain(Game, isNew: true);
}
