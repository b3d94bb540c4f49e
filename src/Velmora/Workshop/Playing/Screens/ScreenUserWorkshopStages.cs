/*
 * Shows one player's stages as cards, beside a badge for each world and a button to refresh.
 * Callers enter through Open, which shows the screen only if the player's list has stages, and
 * fetches an empty list first. The list then stays in a field for later refreshes, while the cards
 * follow its changes by themselves.
 */
using Velmora.Online;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>The stages that one player has built.</summary>
public sealed class ScreenUserWorkshopStages : Screen<ScreenUserWorkshopStages>
{
    readonly ContainerBadgeInfo containerBadgeInfo = new();
    readonly List<ButtonBadgeInfo> buttonsBadges = [];
    readonly StageCards cards = new(rowsSeen: 1.3f);
    readonly PlayerLabel name = new(Lettering.Bold);
    readonly ListAge age = new(secondsToRefresh: 5);
    StageList list = null!;

    protected override bool HidesHud => true;
    protected override bool CoversScreens => true;

    protected override Widget Build()
    {
        var badges = new Row(gap: 4);
        for (var world = 0; world < Worlds.All.Count; world++)
        {
            // The list grows by one in each turn, so the world's number is also the index of its
            // badge. This needs a list that is empty when Build begins.
            buttonsBadges.Add(new ButtonBadgeInfo(world, containerBadgeInfo));
            badges.Add(buttonsBadges[world].Sized(48, 54));
        }
        return new Panel("Stages", Tone.Ember, close: ButtonClose, width: 296, widest: 680)
        {
            new Row(gap: 6) { name.Growing(), badges, new SignButton("restart", ButtonRefresh).Named("Refresh") },
            cards.Growing(),
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ((Widget)Object).Add(containerBadgeInfo);
    }

    /// <summary>
    /// Opens the list once it has stages. That of the last player is still known and needn't be loaded.
    /// </summary>
    public void Open(UserInfo user)
    {
        var next = StageLists.Instance.Of(user.playerId);
        if (next.Stages.Count > 0)
            Show();
        else
            next.Fetch(then: () =>
            {
                // The age starts anew only after a fetch; opening a list that already has stages
                // leaves it as it was.
                age.Begin();
                if (next.Stages.Count > 0)
                    Show();
                else
                    ScreenPopup.Instance.ShowPopupOk("Message", "UserDoesntHaveStages");
            });

        void Show()
        {
            // Set before the screen appears, because ButtonRefresh uses the field without a check
            // for null.
            list = next;
            name.Show(user.playerId, user.username);
            cards.Show(list, "UserDoesntHaveStages");
            Screens.ShowUpon(this);
        }
    }

    public override void Show(float delay)
    {
        buttonsBadges.ForEach(static badge => badge.Show());
        cards.Refresh();
        base.Show(delay);
    }

    public void ButtonRefresh()
    {
        if (!Screens.Animating && age.MayRefresh())
            list.Fetch(then: age.Begin);
    }
}
