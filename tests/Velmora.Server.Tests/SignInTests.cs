namespace Velmora.Server.Tests;

/// <summary>Which account a player gets when he signs in.</summary>
public sealed class SignInTests : Party
{
    static readonly string pass = new('a', 64);
    static readonly string newPass = new('b', 64);
    static readonly string coins = $"@@@@70{new string('@', 27)}";

    static SyncAccountOnServer.Link SignIn(Caller caller, string pass, int? number = null) =>
        caller.Ask(
            new SyncAccountOnServer
            {
                userId = number ?? caller.Number,
                socialName = SyncAccountOnServer.GameServices,
                socialId = pass,
            }
        );

    [Fact]
    public void A_second_pass_opens_the_same_account()
    {
        var mia = Arrive().SignUp("Mia", coins);
        Assert.Equal(new(), SignIn(mia, pass));
        Assert.Equal(new(), SignIn(mia, newPass));
        Assert.All([pass, newPass], one => Assert.Contains("@Mia@", SignIn(Arrive(), one).Record));
    }

    /// <summary>
    /// The player closes the game after signing in, before anything was saved. His next sign-in must not replace his
    /// game.
    /// </summary>
    [Fact]
    public void An_account_that_nobody_has_saved_replaces_no_game()
    {
        var home = Arrive();
        var made = SignIn(home, pass).NewAccount;
        Assert.Equal(1296, made);

        // If the answer was lost, the player tries again, here or on another computer, and gets the same account.
        Assert.Equal(made, SignIn(home, pass).NewAccount);
        Assert.Equal(made, SignIn(Arrive(), pass).NewAccount);
        Assert.Equal(new(), SignIn(home, pass, made));

        // The player went on as a guest and then used the pass. From now on the pass belongs to this game.
        var guest = Arrive().SignUp("Guest", coins);
        Assert.Equal(new(), SignIn(guest, pass));
        Assert.Contains("@Guest@", SignIn(home, pass, made).Record);
    }

    [Fact]
    public void A_first_save_makes_it_a_record_like_any_other()
    {
        var home = Arrive();
        var save = new SaveUserData { userId = SignIn(home, pass).NewAccount, userData = coins };
        Assert.Equal("2", home.Send(save, state: "1").State);
        Assert.Contains("@70@", SignIn(Arrive(), pass).Record);
    }

    /// <summary>The player opened a friend's account with her pass, but then kept his own.</summary>
    [Fact]
    public void A_code_counts_for_whom_the_request_names()
    {
        var mia = Arrive().SignUp("Mia", coins);
        SignIn(mia, pass);
        var ben = Arrive().SignUp("Ben", coins);
        SignIn(ben, pass);
        var (hers, his) = (Code(mia.Number), Code(ben.Number));
        Assert.NotNull(ben.Ask(his));
        Assert.Null(ben.Ask(his));
        Assert.NotNull(mia.Ask(hers));
        // Older games send no number, which means the player who last played on that computer.
        Assert.NotNull(Arrive().SignUp().Ask(Code(0)));

        static GetPromocode Code(int number) => new() { userId = number, promocode = "BISCUIT" };
    }

    /// <summary>Older games send no number, which means the player who last played on that computer.</summary>
    [Fact]
    public void Whoever_sends_no_number_renames_himself()
    {
        var mia = Arrive().SignUp("Mia");
        Assert.True(mia.Ask(new CreateUsername { username = "Mo" }));
        Assert.Equal("Mo", NameOf(mia.Number));
    }

    /// <summary>The server remembers what it has saved last, so it hardly asks who saves again.</summary>
    [Fact]
    public void Whoever_saves_is_back_at_his_account()
    {
        var mia = Arrive().SignUp("Mia");
        var first = mia.Number;
        Assert.Equal("2", Save("1").State);
        mia.SignUp("Another");
        Assert.Equal("3", Save("2").State);
        mia.Ask(new CreateUsername { username = "Mo" });
        Assert.Equal("Mo", NameOf(first));

        Sent<SaveUserData.Saved> Save(string state) =>
            mia.Send(new SaveUserData { userId = first, userData = coins }, state: state);
    }

    string NameOf(int number) =>
        Arrive().Ask(new GetUserInfoById { userId = $"{number}" }).Single().ToUserInfo().username;
}
