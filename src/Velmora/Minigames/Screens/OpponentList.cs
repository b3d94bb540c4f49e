using Velmora.Online;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The ways to an opponent: by chance, among friends, or by a player's number.</summary>
sealed class OpponentList : Column
{
    readonly FriendList<ContainerMinigameFriend> friends = new(secondsToRefresh: 4);

    public OpponentList()
        : base(gap: 6)
    {
        Add(
            new Button(null, Matchmaker.Instance.FindRandomMatch, Tone.Violet)
            {
                new Image("duels/dice"),
                new Column(gap: 2)
                {
                    new KeyWords("ByChance", Lettering.Key.FromStart()),
                    new Label("ByChanceNote", Lettering.OnDark),
                }.Growing(),
                new Image("icons/ticket"),
            }
                .High(56)
                .Named("ByChance")
                .ForGood()
        );
        Add(new Label("Social", Lettering.Heading.FromStart()));
        Add(friends.Growing());
        Add(friends.Keys(hasProfile: false));
        Add(new NumberLine(("friends/search", "Search", ShowProfile)));
    }

    static void ShowProfile(int number) => PlayerCards.Instance.ShowProfile(number, isNew: true);

    public void Load() => friends.Load();
}
