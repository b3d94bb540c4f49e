using Velmora.House;
using Velmora.Online;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Friends;

/// <summary>The buttons on another player's card, for a visit, for his stages and for the friendship.</summary>
sealed class ProfileButtons
{
    readonly Button buttonHouse;
    readonly Button buttonWorkshop;
    readonly Button buttonAddFriend;
    readonly Button buttonRemoveFriend;
    UserInfo? currentFriend;

    public ProfileButtons() =>
        View = new Row(gap: 6)
        {
            new Button("Visit", ButtonHouse, Tone.Plum).In(out buttonHouse),
            new Button("Stages", ButtonWorkshop, Tone.Plum).In(out buttonWorkshop),
            new Button("AddFriend", ButtonAddFriend, icon: "friends/add").Growing().In(out buttonAddFriend),
            new Button("RemoveFriend", ButtonRemoveFriend, Tone.Cream, "friends/remove")
                .ForGood()
                .Growing()
                .In(out buttonRemoveFriend),
        };

    public Widget View { get; }

    /// <summary>The button on which keys begin; null if the card doesn't offer the friendship.</summary>
    public Widget? FirstForKeys => buttonAddFriend.IsActive ? buttonAddFriend : null;

    static SocialManager Social => SocialManager.Instance;

    public void Show(UserInfo user)
    {
        currentFriend = user;
        View.IsActiveItself = !PlayerCards.IsOwn(user);
        ShowFriendship();
    }

    void ShowFriendship()
    {
        var isFriend = Social.IsFriend(currentFriend!);
        // A friendship from the network can only be ended there.
        var canChange = currentFriend!.facebookInfo is null;
        buttonAddFriend.IsActiveItself = canChange && !isFriend;
        buttonRemoveFriend.IsActiveItself = canChange && isFriend;
        // The other two buttons share the room that is left.
        buttonHouse.Grow = canChange ? 0 : 1;
        buttonWorkshop.Grow = canChange ? 0 : 1;
    }

    void ButtonHouse() => LocationManager.Instance.MoveToFriendHouse(currentFriend!.GetHouseInfo());

    void ButtonWorkshop() => ScreenUserWorkshopStages.Instance.Open(currentFriend!);

    void ButtonAddFriend()
    {
        Social.AddFriend(currentFriend!);
        ShowFriendship();
    }

    void ButtonRemoveFriend()
    {
        Social.RemoveFriend(currentFriend!);
        ShowFriendship();
    }
}
