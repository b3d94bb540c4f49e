using Velmora.Online;
using Velmora.UI;

namespace Velmora.House;

/// <summary>Offers houses to visit: those of friends, of a player whose number is known, or of anybody.</summary>
public sealed class ScreenVisitHouses : Screen<ScreenVisitHouses>
{
    readonly FriendList<ContainerSocialFriend> friends = new();

    protected override bool HidesHud => true;

    protected override Widget Build() =>
        new Panel("Visit", Tone.Sky, close: ButtonClose, widest: 470)
        {
            new Halves(gap: 6, gapBetween: 12, beginsRight: true, firstShare: 0.8f)
            {
                new Column(gap: 6)
                {
                    new Button("SurpriseVisit", ButtonRandomFriends, Tone.Meadow, "house_icons/visit"),
                    new Label("FindSomebody", Lettering.Heading.FromStart()),
                    new NumberLine(
                        ("icons/town_door", "House", HouseVisits.Instance.VisitHouse),
                        ("icons/card", "Search", static number => PlayerCards.Instance.ShowProfile(number, isNew: true))
                    ),
                    friends.Keys(),
                },
                friends.Growing(),
            }.Growing(),
        };

    public override void Show(float delay)
    {
        friends.Load();
        base.Show(delay);
    }

    void ButtonRandomFriends()
    {
        if (!Screens.Animating)
            HouseVisits.Instance.VisitRandomHouse();
    }
}
