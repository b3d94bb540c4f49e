using Velmora.TownLife;

namespace Velmora.Online;

/// <summary>Where the player's game and friends are kept, each with its way in and out.</summary>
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
                "GameServices",
                "GameServicesMeaning",
                ButtonSocialConnect,
                ButtonSocialDisconnect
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

    static void ButtonSocialDisconnect() => Social.DisconnectSocial();

    static void ButtonFacebookDisconnect()
    {
        Network.Logout();
        ScreenPopup.Instance.ShowPopupOk("Message", "SocialDisconnected");
    }

    sealed class SignInRow : Well
    {
        readonly string meaning;
        readonly Label note = new(style: Lettering.Note.FromStart()) { IsPlain = true };
        readonly Button connect;
        readonly Button disconnect;

        public SignInRow(
            [ContentName(ContentKind.Picture)] string icon,
            [ContentName(ContentKind.Text)] string name,
            [ContentName(ContentKind.Text)] string meaning,
            Action signIn,
            Action signOut
        )
            : base(gap: 8, padding: 6)
        {
            this.meaning = meaning;
            IsRead = true;
            Add(new Image(icon));
            Add(new Column { new Label(name, Lettering.Bold.FromStart()), note }.Growing());
            Add(connect = new Button("SignIn").Wide(84));
            Add(disconnect = new Button("SignOut", signOut, Tone.Plum).Wide(84));
            connect.Clicked += () => TrySignIn(signIn);
        }

        /// <summary>Another save may come back, so nothing may be half done: he stands in the town, or nowhere yet.</summary>
        void TrySignIn(Action signIn)
        {
            if (LocationManager.Instance.currentLocation is null or Town)
                signIn();
            else
                ScreenNotifications.Instance.ShowBalloonNotification("FeatureAvailableInTown", connect);
        }

        /// <param name="name">As whom he is signed in; null if he isn't.</param>
        public void Show(string? name)
        {
            (connect.IsActiveItself, disconnect.IsActiveItself) = (name is null, name is not null);
            // Beside another column there is no room for words that its own screen says, too.
            var isNarrow = Game.Canvas.Size.X >= ScreenManager.TwoColumnsWidth;
            note.IsActiveItself = name is not null || !isNarrow;
            if (name is null)
                note.Say(meaning);
            else if (isNarrow)
                note.Text = name;
            else
                note.Say("ConnectedAs", name);
        }
    }
}
