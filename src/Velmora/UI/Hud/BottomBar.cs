using Velmora.Characters;
using Velmora.Shops;

namespace Velmora.UI;

/// <summary>
/// Ways to other screens, along the lower edge or up from the lower right corner. Each layout shows its own tray of keys.
/// </summary>
public sealed class BottomBar : Widget
{
    const float CompactAside = -125;
    const float NarrowKey = 32;

    /// <summary>One on each tray.</summary>
    readonly List<HudButton> options = [];
    readonly Widget compact;
    readonly Widget optionsOnly;

    public readonly List<Widget> bottomBars;
    public readonly HudButton buttonOptions;
    public readonly HudButton buttonShop;
    public readonly HudButton buttonBag;
    public readonly HudButton buttonTown;
    public readonly HudButton buttonMap;
    public readonly HudButton buttonSocial;
    public readonly HudButton buttonDailyQuest;
    public readonly HudButton buttonNextStage;

    public BottomBar(ScreenIngame hud)
    {
        buttonShop = new HudButton("icons/shop", hud.ButtonShop);
        buttonBag = new HudButton("icons/bag", hud.ButtonInventory);
        buttonTown = new HudButton("icons/town", hud.ButtonTown);
        buttonMap = new HudButton("icons/treasure_map", hud.ButtonMap);
        // What this opens comes with its own place: until then nobody sees it.
        buttonSocial = new HudButton("icons/friends", hud.ButtonSocial);
        buttonDailyQuest = new HudButton("icons/quest", hud.ButtonDailyQuest);
        buttonNextStage = new HudButton("icons/sign-skip", hud.ButtonNextWorkshop).ForGood();
        buttonOptions = Options();
        DailyQuestManager.Instance.Changed += ShowNews;

        var complete = Bar(
            "Complete",
            buttonOptions,
            buttonShop,
            buttonBag,
            buttonTown,
            buttonMap,
            buttonSocial,
            buttonDailyQuest
        );
        compact = Bar("Compact", Options(), new HudButton("icons/bag", hud.ButtonInventory));
        optionsOnly = Bar("Options", Options());
        bottomBars =
        [
            complete,
            complete,
            complete,
            complete,
            complete,
            compact,
            Bar(
                "Workshop",
                new HudButton("icons/way_out", hud.ButtonMenuWorkshop).ForGood(),
                Options(),
                new HudButton("icons/sign-share", hud.ButtonShareWorkshop),
                buttonNextStage
            ),
            optionsOnly,
        ];
        Current = complete;

        HudButton Options()
        {
            options.Add(new HudButton("icons/gear", hud.ButtonOptions));
            return options[^1];
        }
    }

    /// <summary>The one shown last, also while none is seen.</summary>
    public Widget Current { get; private set; }

    /// <summary>A wide window has no room below its place, but at its sides.</summary>
    public void Fit(bool isWide)
    {
        var isSquarish = isWide && Game.Canvas.Size.X < Game.Canvas.Size.Y * 1.5f;
        foreach (var tray in bottomBars)
        {
            // Where the window is hardly wider than high, a column of them would reach into the stage, and so would a long row.
            ((Tray)tray).IsColumn = isWide && !isSquarish;
            foreach (var key in tray.Children.OfType<HudButton>())
                key.Width = isSquarish ? NarrowKey : HudButton.UsualWidth;
            _ = isWide ? tray.At(Anchor.BottomRight, -4, 4) : tray.At(Anchor.Bottom, 0, 4);
        }
        // The options stay in the corner, whatever else there is.
        foreach (var button in options)
            button.SiblingIndex = isWide ? int.MaxValue : 1;
    }

    public void Set(ScreenIngame.BottomBarTypes type)
    {
        Current.IsActiveItself = false;
        if (type == ScreenIngame.BottomBarTypes.Hidden)
            return;
        Current = bottomBars[(int)type];
        Current.IsActiveItself = true;
        ShowNews();

        if (type <= ScreenIngame.BottomBarTypes.OptionsShopBagAndQuest)
        {
            buttonTown.IsWanted =
                type
                    is ScreenIngame.BottomBarTypes.CompleteWithTown
                        or ScreenIngame.BottomBarTypes.CompleteWithoutSocial;
            buttonMap.IsWanted = type is ScreenIngame.BottomBarTypes.CompleteWithMap;
            buttonSocial.IsWanted = type is ScreenIngame.BottomBarTypes.CompleteWithTown;
            buttonDailyQuest.IsWanted =
                type
                    is ScreenIngame.BottomBarTypes.CompleteWithMap
                        or ScreenIngame.BottomBarTypes.OptionsShopBagAndQuest;
        }
        else if (type == ScreenIngame.BottomBarTypes.OptionsOnly && optionsOnly.Alpha < 0.1f)
        {
            optionsOnly.Alpha = 0;
            optionsOnly.FadeTo(1, 0.5f).InRealTime();
        }
    }

    /// <summary>Gems for nothing may wait in the shop, something new in the bag, and quests have news of their own.</summary>
    public void ShowNews()
    {
        buttonShop.Notification.IsActiveItself = ShopOffersSystem.Instance.HasNews;
        buttonBag.Notification.IsActiveItself = PlayerEquipmentManager.Instance.HasAnyNews;
        buttonDailyQuest.Notification.IsActiveItself = DailyQuestManager.Instance.HasNews;
    }

    /// <summary>Makes room for whoever looks at the whole place.</summary>
    public void MoveCompact(bool aside) => compact.MoveAnchoredTo(new Vector2(aside ? CompactAside : 0, 4), 0.2f);

    Widget Bar(string name, params HudButton[] buttons)
    {
        var tray = new Tray(gap: 6, padding: new Insets(7, 6, 7, 7));
        foreach (var button in buttons)
            tray.Add(button);
        Add(tray.Named(name).At(Anchor.Bottom, 0, 4).Hidden());
        return tray;
    }
}
