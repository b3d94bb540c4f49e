namespace Velmora.Online;

/// <summary>
/// Signs the player in, by his pass or by the friends network, and knows his friends. Who was signed in is so again at the
/// next start, without a question.
/// </summary>
public sealed class SocialManager : Manager<SocialManager>
{
    public enum LoginMethod
    {
        Guest,
        DefaultSocialPlatform,
        Facebook,
    }

    static SaveManager Save => SaveManager.Instance;

    public LoginMethod lastLoginMethod => (LoginMethod)Save.LastLoginMethod;

    /// <summary>The pass that keeps his game, as long as he is signed in.</summary>
    public Pass? Pass { get; private set; }

    /// <summary>Somebody has signed in or out.</summary>
    public event Action? StatusChanged;

    public void SetLastLoginMethod(LoginMethod method) => Save.LastLoginMethod = (int)method;

    // ---- Game services

    /// <summary>At the start, if he was so the last time and his pass still lies there.</summary>
    /// <returns>The server is being asked.</returns>
    public bool SignInAgain()
    {
        if (!Save.GameServicesSignedIn)
            return false;
        if (PassFile.Read(Game.Outside, out var isBroken) is not { } known)
        {
            if (isBroken)
                StorageNotice.Instance.Tell("PassNotKept");
            return false;
        }
        // One start without a server signs nobody out for good.
        Connect(known, static () => { });
        return true;
    }

    /// <summary>His game is kept under this pass from now on, or the one that is kept there becomes his.</summary>
    /// <returns>False if the pass can't be kept here. He knows why.</returns>
    public bool ConnectSocial(Pass pass)
    {
        if (!PassFile.TryKeep(Game.Outside, pass, out var undo))
        {
            ScreenPopup.Instance.ShowPopupOk("Message", "PassNotKept");
            return false;
        }
        Connect(pass, undo);
        return true;
    }

    void Connect(Pass pass, Action undo) =>
        AccountSync.Instance.SyncAccountOnServer(
            new SyncAccountOnServer { socialName = SyncAccountOnServer.GameServices, socialId = pass.Digest },
            outcome =>
            {
                if (outcome == AccountSync.Outcome.Connected)
                {
                    Pass = pass;
                    Save.GameServicesSignedIn = true;
                    SetLastLoginMethod(LoginMethod.DefaultSocialPlatform);
                    StatusChanged?.Invoke();
                    return;
                }
                undo();
                if (outcome == AccountSync.Outcome.Declined)
                    DisconnectSocial(dontShowMessage: true);
            }
        );

    /// <summary>It lasts: the next start asks for nobody's save.</summary>
    public void DisconnectSocial(bool dontShowMessage = false)
    {
        Pass = null;
        Save.GameServicesSignedIn = false;
        if (lastLoginMethod == LoginMethod.DefaultSocialPlatform)
            SetLastLoginMethod(Save.FacebookSignedIn ? LoginMethod.Facebook : LoginMethod.Guest);
        StatusChanged?.Invoke();
        if (!dontShowMessage)
            ScreenPopup.Instance.ShowPopupOk("Message", "SocialDisconnected");
    }
}
