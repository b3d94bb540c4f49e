using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Online;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Online;

/// <summary>Runs the whole game on as many computers as a test needs, with one server.</summary>
public abstract class Computers : OnlineGame
{
    /// <summary>A computer's own clock, if it differs from the server's.</summary>
    protected SetClock? wrongClock;

    protected static SaveManager Saved => SaveManager.Instance;
    protected static SocialManager Social => SocialManager.Instance;
    protected static ScreenManager Screens => ScreenManager.Instance;
    protected static LocationManager Places => LocationManager.Instance;
    protected static int Coins => Saved.Wallet.Coins.Amount + Saved.Wallet.Coins.Owed;

    protected static bool IsAsked =>
        ScreenPopup.Instance.isOpen && ScreenPopup.Instance.contentScreen.Find<Button>("Yes")!.IsActive;

    protected static string Words =>
        ScreenPopup.Instance.isOpen ? ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text : "";

    /// <summary>Closes the game that is open, and starts it on this computer.</summary>
    protected void Open(string computer)
    {
        game.Dispose();
        stored.Dispose();
        stored = Preferences.Open(Path.Combine(folder, computer, "preferences.db"));
        stored.Set("AcceptedPrivacyPolicy", 1);
        game = LoadingManager.Begin(
            new Outside
            {
                Preferences = stored,
                Clock = wrongClock ?? clock,
                Log = log.Add,
                Web = Web.Online(() => wire),
            }
        );
        WaitUntil(static () =>
            Places.currentLocation is not null && !Places.IsOnTheWay
            || Screens.IsScreenOpen<ScreenCharacterSelect>()
            || Screens.IsScreenOpen<ScreenSaveOverrideChecker>()
        );
    }

    /// <summary>
    /// Starts the game for a player who has been on this computer before, and waits until he stands in the town.
    /// </summary>
    protected void OpenInTown(string computer, int coins = 0)
    {
        Open(computer);
        if (Places.currentLocation is null)
        {
            Saved.Coins = coins;
            Saved.CurrentAvatar = 2;
            Saved.AvatarInventory = "2|";
            Saved.SaveCurrentWorld(0);
            Saved.SaveCurrentStage(9);
            Saved.VisitedTown = Saved.UsernameAlreadySet = Saved.AlreadyRateGame = true;
            Save();
            Open(computer);
        }
        Wait(1);
    }

    protected void Wait(double seconds)
    {
        for (var steps = seconds * Engine.Time.GameTime.StepsPerSecond; steps > 0; steps--)
            Step();
    }

    protected void SignIn(Pass pass)
    {
        Assert.True(Social.ConnectSocial(pass));
        WaitUntil(static () => AccountSync.Instance.syncingAccount);
        WaitUntil(static () => !AccountSync.Instance.syncingAccount || IsAsked);
        WaitUntil(static () => !Account.IsSaving);
    }

    /// <summary>Sends a request that reaches the server, but whose answer gets lost.</summary>
    protected void LoseAnswer(Action ask)
    {
        wire.losesAnswers = true;
        ask();
        Wait(2);
        wire.losesAnswers = false;
    }

    protected T Ask<T>(Request<T> request)
    {
        var sent = ServerManager.Instance.Send(request);
        WaitUntil(() => sent.IsDone);
        return sent.Answer;
    }
}
