using Velmora.Online;
using Velmora.UI;

namespace Velmora.House;

/// <summary>A friend in a list: his face and name, with buttons to his house and to his card.</summary>
public sealed class ContainerSocialFriend : Row, IShowsFriend
{
    readonly AvatarIcon head = new();
    readonly PlayerLabel textUsername = new(Lettering.Bold.FromStart());
    readonly NetworkFriend network = new();
    UserInfo? userInfo;

    public ContainerSocialFriend()
        : base(gap: 8, padding: new Insets(8, 3, 6, 7))
    {
        IsRead = true;
        Add(new Image("panels/button-cream").Fill(new Insets(0, 0, 0, -1)).Floating());
        Add(head);
        Add(new Column(gap: 1) { textUsername, network }.Growing());
        Add(new Button(null, ButtonHouse, Tone.Plum, "icons/town_door").Sized(44, 40).Named("House"));
        Add(new Button(null, ButtonFriend, Tone.Sky, "icons/card").Sized(44, 40).Named("Card"));
    }

    public void Set(UserInfo user)
    {
        userInfo = user;
        head.ShowOther(user.avatarId);
        textUsername.Show(user.playerId, user.username);
        network.Show(user.facebookInfo);
    }

    void ButtonHouse() => LocationManager.Instance.MoveToFriendHouse(userInfo!.GetHouseInfo());

    void ButtonFriend() => PlayerCards.Instance.ShowProfile(userInfo!);
}
