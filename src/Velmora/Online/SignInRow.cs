using Velmora.UI;

namespace Velmora.Online;

/// <summary>One way to sign in: what it keeps, as whom the player is signed in, and the buttons for it.</summary>
sealed class SignInRow : Well
{
    /// <summary>
    /// In a narrower row there is no room for the explanation, which the sign-in's own screen gives, too.
    /// </summary>
    const float WideFrom = 250;

    readonly string meaning;
    readonly Label title;
    readonly Label note = new(style: Lettering.Note.FromStart()) { IsPlain = true };
    readonly Image icon;
    readonly Button? look;
    readonly Button connect;
    readonly Button disconnect;
    string? user;

    /// <param name="look">Shows what the player signs in with, such as his pass.</param>
    public SignInRow(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string name,
        [ContentName(ContentKind.Text)] string meaning,
        Action signIn,
        Action signOut,
        Action? look = null
    )
        : base(gap: 6, padding: 6)
    {
        this.meaning = meaning;
        IsRead = true;
        Add(this.icon = new Image(icon));
        if (look is not null)
            Add(this.look = new Button(null, look, Tone.Sky, icon).Sized(38, 40).Named("Look"));
        Add(new Column { new Label(name, Lettering.Bold.FromStart()).In(out title), note }.Growing());
        Add(connect = new Button("SignIn").Wide(84));
        Add(disconnect = new Button("SignOut", signOut, Tone.Plum).Wide(84));
        connect.Clicked += () => TrySignIn(signIn);
    }

    /// <summary>
    /// Signs in only while the hero stands in the town or nowhere yet. Another save may come back, so nothing may
    /// be half done.
    /// </summary>
    void TrySignIn(Action signIn)
    {
        if (LocationManager.Instance.currentLocation is null or { LetsSaveBeReplaced: true })
            signIn();
        else
            ScreenNotifications.Instance.ShowBalloonNotification("FeatureAvailableInTown", connect);
    }

    /// <param name="name">The name or pass of the signed-in player; null if he is signed out.</param>
    public void Show(string? name)
    {
        user = name;
        connect.IsActiveItself = name is null;
        disconnect.IsActiveItself = name is not null;
        look?.IsActiveItself = name is not null;
        icon.IsActiveItself = look is null or { IsActiveItself: false };
        ShowNote();
    }

    protected override void OnResized() => ShowNote();

    void ShowNote()
    {
        var isWide = Size.X >= WideFrom;
        title.IsActiveItself = isWide || icon.IsActiveItself;
        note.IsActiveItself = user is not null || isWide;
        if (user is null)
            note.Say(meaning);
        else if (isWide)
            note.Say("ConnectedAs", user);
        else
            note.Text = user;
    }
}
