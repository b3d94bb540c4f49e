using Velmora.Online;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.House;

/// <summary>The large buttons at the foot of the window while nobody furnishes the house.</summary>
static class HouseMenu
{
    const float SmallKeyWidth = 44;

    /// <summary>Distance from the buttons to the window's edges.</summary>
    const float Margin = 6;

    /// <summary>The owner's name hangs below the hearts and the energy in the HUD.</summary>
    const float NameY = -46;

    static bool IsWide => Game.Current.Outside.Screen.IsLandscape;

    /// <summary>The buttons that the player has in his own house.</summary>
    public static Widget OfOwner(Action decorate, Action enlarge, Action openOptions)
    {
        HouseKey[] keys =
        [
            new("house_icons/decorate", "Decorate", decorate, Tone.Gold) { IsForGood = false },
            new("house_icons/visit", "Visit", ScreenManager.Instance.Open<ScreenVisitHouses>) { Turn = 1 },
            new("house_icons/enlarge", "Enlarge", enlarge) { Turn = 2 },
        ];
        var tray = new Tray();
        foreach (var key in keys)
            tray.Add(key.Growing());
        var share = new SignButton("share", Sharer.Instance.ShareHouse, Tone.Sky);
        if (IsWide)
            tray.Add(Small(share));
        tray.Add(Small(new Button(null, openOptions, Tone.Plum, "icons/gear")));
        return new Widget { IsWide ? null : share.At(Anchor.BottomLeft, 8, ScreenHouse.KeysHeight), AtFoot(tray) };

        Button Small(Button key) => key.Sized(SmallKeyWidth, keys[0].Height);
    }

    /// <summary>The name of the visited house's owner, and the buttons to go on or home.</summary>
    public static Widget OfVisitor(PlayerHouse house)
    {
        var owner = house.Owner!;
        var name = new PlayerLabel(Lettering.Plate);
        name.Show(owner.playerId, owner.username);
        var tray = new Tray
        {
            new HouseKey("icons/town_door", "Home", LocationManager.Instance.ExitFriendHouse).Growing(),
            house.IsOnTour
                ? new HouseKey("house_icons/visit", "NextHouse", HouseVisits.Instance.ButtonNextFriendHouse, Tone.Sky)
                {
                    Turn = 1,
                }.Growing()
                : null,
        };
        return new Widget
        {
            new Plate(gap: 10, padding: (12, 6))
            {
                name,
                new Label(style: Lettering.Clock) { Text = owner.PlayerIdBase36 },
            }.At(Anchor.Top, 0, NameY),
            AtFoot(tray),
        };
    }

    static EdgePanel AtFoot(Tray tray)
    {
        var panel = new EdgePanel(tray, -Vector2.UnitY);
        return IsWide ? panel.At(Anchor.BottomRight, -Margin, Margin) : panel.FillBottom((Margin, Margin));
    }
}
