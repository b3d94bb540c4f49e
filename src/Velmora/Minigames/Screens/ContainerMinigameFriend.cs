using Velmora.Online;
using Velmora.Races;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>A friend in the list of possible opponents.</summary>
public sealed class ContainerMinigameFriend : Row, IShowsFriend
{
    readonly Opponent opponent = new();
    UserInfo userInfo = null!;

    public ContainerMinigameFriend()
        : base(gap: 6, padding: new Insets(8, 3, 6, 7))
    {
        IsRead = true;
        Add(new Image("panels/button-cream").Fill(new Insets(0, 0, 0, -1)).Floating());
        Add(opponent.Growing());
        Add(new Button("Challenge", () => Matchmaker.Instance.Challenge(userInfo), Tone.Sky).ForGood().Sized(104, 40));
    }

    public void Set(UserInfo user)
    {
        userInfo = user;
        opponent.Show(
            user.playerId,
            user.username,
            user.avatarId,
            Leagues.Name(user.timeAttackLeague),
            user.facebookInfo
        );
    }
}
