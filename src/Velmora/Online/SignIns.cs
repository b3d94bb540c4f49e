using Velmora.TownLife;

namespace Velmora.Online;

/// <summary>Where the player's game and friends are kept, each with its way in and out.</summary>
public sealed class SignIns : Column
{
    readonly SignInRow gameServices;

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
        Social.StatusChanged += Show;
        Show();
    }

    static SocialManager Social => SocialManager.Instance;

    protected override void OnDestroyed() => SocialManager.InstanceOrNull?.StatusChanged -= Show;

    public void Show() => gameServices.Show(Social.Pass is { } pass ? $"{pass.Beginning}…" : null);

    static void ButtonSocialConnect() => ScreenManager.Instance.Open<ScreenGameServices>();

    static void ButtonSocialDisconnect() => Social.DisconnectSocial();

    sealed class SignInRow : Well
    {
        readonly string meaning;
        readonly Label note = new(style: Lettering.Note.FromStart());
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
            note.IsActiveItself = name is not null || Game.Canvas.Size.X < ScreenManager.TwoColumnsWidth;
            if (name is null)
                note.Say(meaning);
            else
                note.Say("ConnectedAs", name);
        }
    }
}
