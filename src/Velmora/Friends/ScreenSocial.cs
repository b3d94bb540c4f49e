using Velmora.House;
using Velmora.Online;
using Velmora.UI;

namespace Velmora.Friends;

/// <summary>Shows the player's friends, and finds other players by their number.</summary>
public sealed class ScreenSocial : Screen<ScreenSocial>
{
    readonly FriendList<ContainerSocialFriend> friends = new();
    readonly Label ownNumber = new(style: Lettering.Bold);

    protected override bool HidesHud => true;

    /// <summary>Keys begin on the first friend's card, or on the search if there is no friend yet.</summary>
    public override Widget? FirstForKeys =>
        contentScreen.Find<Button>("Card") is { IsActive: true } card ? card : base.FirstForKeys;

    protected override Widget Build() =>
        new Panel("Social", Tone.Sky, close: ButtonClose, widest: 470)
        {
            new Halves(gap: 6, gapBetween: 12, beginsRight: true, firstShare: 0.6f)
            {
                new Column(gap: 6)
                {
                    new Label("FindSomebody", Lettering.Heading.FromStart()),
                    new NumberLine(("friends/search", "Search", ShowProfile)),
                    friends.Keys(),
                    new Well(padding: (10, 6))
                    {
                        new Label("YourNumber", Lettering.Heading.FromStart()).Growing(),
                        ownNumber,
                    }.Read(),
                },
                friends.Growing(),
            }.Growing(),
        };

    public override void Show(float delay)
    {
        friends.Load();
        base.Show(delay);
        StartRoutine(ShowOwnNumber());
    }

    /// <summary>Shows the player's number, to be told to friends. If he has none yet, he gets one now.</summary>
    IEnumerator<Wait> ShowOwnNumber()
    {
        var account = AccountManager.Instance;
        account.SignUp();
        ownNumber.Text = "–";
        yield return Wait.Until(() => account.AlreadySignup);
        ownNumber.Text = account.UserIdBase36;
    }

    static void ShowProfile(int number) => PlayerCards.Instance.ShowProfile(number, isNew: true);
}
