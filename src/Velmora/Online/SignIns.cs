using Velmora.UI;

namespace Velmora.Online;

/// <summary>Shows where the player's game and friends are kept, with buttons to sign in and out.</summary>
public sealed class SignIns : Column
{
    readonly SignInRow gameServices;
    readonly SignInRow network;

    public SignIns()
        : base(gap: 6)
    {
        Add(
            gameServices = new(
                "icons/card",
                "PassTitle",
                "GameServicesMeaning",
                ButtonSocialConnect,
                ButtonSocialDisconnect,
                look: static () => ScreenNewPass.Instance.ShowAgain(Social.Pass!)
            )
        );
        Add(
            network = new(
                "icons/people",
                "FriendsNetwork",
                "FriendsNetworkMeaning",
                () => Network.Login(),
                ButtonFacebookDisconnect
            )
        );
        network.IsActiveItself = Network.IsOffered;
        Social.StatusChanged += Show;
        Network.Changed += Show;
        Show();
    }

    static SocialManager Social => SocialManager.Instance;
    static FacebookManager Network => FacebookManager.Instance;

    protected override void OnDestroyed()
    {
        SocialManager.InstanceOrNull?.StatusChanged -= Show;
        FacebookManager.InstanceOrNull?.Changed -= Show;
    }

    public void Show()
    {
        gameServices.Show(Social.Pass is { } pass ? $"{pass.Beginning}…" : null);
        network.Show(Network.IsLoggedIn ? Network.nameFacebook : null);
    }

    static void ButtonSocialConnect() => ScreenManager.Instance.Open<ScreenGameServices>();

    static void ButtonSocialDisconnect() => ScreenManager.Instance.Open<ScreenSignOut>();

    static void ButtonFacebookDisconnect()
    {
        Network.Logout();
        ScreenPopup.Instance.ShowPopupOk("Message", "SocialDisconnected");
    }
}
