namespace Velmora.UI;

/// <summary>
/// The gamepad beside a wide window: a cross or a stick at the left, two round keys at the right. What the HUD shows in
/// other windows finds room above them.
/// </summary>
public sealed class ScreenGamepadLandscape : Widget
{
    /// <summary>Of each side, in its own units.</summary>
    public const float PanelWidth = 140;

    readonly JoystickArrows directional = new JoystickArrows("pad").At(Anchor.Center, 0, -20);
    readonly JoystickAnalog analog = new JoystickAnalog().At(Anchor.Center, 0, -20).Hidden();
    readonly HeartRow hearts = new();
    readonly HudButton buttonSkip = Key("icons/sign-skip", hud => hud.ButtonSkip);
    readonly HudButton buttonMap = Key("icons/treasure_map", hud => hud.ButtonMap);
    readonly HudButton buttonTown = Key("icons/town", hud => hud.ButtonTown);
    readonly HudButton buttonSocial = Key("icons/friends", hud => hud.ButtonSocial);
    readonly HudButton buttonShop = Key("icons/shop", hud => hud.ButtonShop);
    readonly HudButton buttonBag = Key("icons/bag", hud => hud.ButtonInventory);
    readonly HudButton buttonLeaveStage = Key("icons/way_out", hud => hud.ButtonMenuWorkshop);
    readonly HudButton buttonShareStage = Key("icons/sign-share", hud => hud.ButtonShareWorkshop);
    readonly HudButton buttonNextStage = Key("icons/sign-skip", hud => hud.ButtonNextWorkshop);
    readonly HudButton buttonQuests = Key("icons/quest", hud => hud.ButtonDailyQuest);
    readonly HudButton buttonOptions = Key("icons/gear", hud => hud.ButtonOptions);
    readonly HudButton buttonRestart = Key("icons/sign-restart", hud => hud.ButtonRestart);
    readonly Widget leftAnchor;
    readonly Widget rightAnchor;
    readonly Widget[] shortcuts;

    public ScreenGamepadLandscape()
    {
        Add(Sides.Fill());
        Sides.Add(
            leftAnchor = new Image("controls/side")
            {
                new Column(gap: 8, padding: 8)
                {
                    new Plate(padding: (6, 5)) { hearts }.High(24),
                    new Row(gap: 8)
                    {
                        buttonMap.Growing(),
                        buttonTown.Growing(),
                        buttonSocial.Growing(),
                        buttonShop.Growing(),
                        buttonLeaveStage.Growing(),
                        buttonShareStage.Growing(),
                    },
                }
                    .FillTop()
                    .In(out var left),
                directional,
                analog,
                new Row(gap: 9)
                {
                    new Image("controls/small_cross"),
                    new Switch(changed: ToggleAnalog),
                    new Image("controls/small_stick"),
                }.At(Anchor.Bottom, 0, 24),
            }.At(Anchor.Left)
        );
        Sides.Add(
            rightAnchor = new Image("controls/side")
            {
                new Column(gap: 8, padding: 8)
                {
                    new Row(gap: 8) { buttonSkip.Growing(), buttonRestart.Growing() },
                    new Row(gap: 8)
                    {
                        buttonBag.Growing(),
                        buttonQuests.Growing(),
                        buttonNextStage.Growing(),
                        buttonOptions.Growing(),
                    },
                }
                    .FillTop()
                    .In(out var right),
                new OrbButton("controls/confirm", ButtonOk).At(Anchor.Center, 29, 6),
                new OrbButton("controls/cancel", ButtonCancel).At(Anchor.Center, -31, -52),
            }.At(Anchor.Right)
        );
        shortcuts = [left, right];
        foreach (var column in shortcuts)
            (column.Alpha, column.LetsTouchesPass) = (0, true);
        InputManager.Instance.Pads.AddRange([directional, analog]);
    }

    /// <summary>Both halves, for scenes that want the whole window.</summary>
    public Widget Sides { get; } = new("Sides");

    /// <summary>The restart key, for whoever points at it.</summary>
    public Widget RestartButton => buttonRestart;

    /// <summary>Does what the HUD's own key does, while nothing but play lies on the screen.</summary>
    static HudButton Key([ContentName(ContentKind.Picture)] string icon, Func<ScreenIngame, Action> key) =>
        new(
            icon,
            () =>
            {
                if (ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: true })
                    key(ScreenIngame.Instance)();
            }
        );

    /// <summary>Only where the HUD has them, too.</summary>
    public void ShowWaysOut(bool restart, bool skip) => (buttonRestart.IsWanted, buttonSkip.IsWanted) = (restart, skip);

    /// <summary>For whoever points at it.</summary>
    public Widget BagButton => buttonBag;

    /// <summary>One place for both: in the town, the map is the town's.</summary>
    public void ShowTravel(bool map, bool town, bool friends) =>
        (buttonMap.IsWanted, buttonTown.IsWanted, buttonSocial.IsWanted) = (map, town, friends);

    public void ShowBagAndShop(bool bag, bool shop) => (buttonBag.IsWanted, buttonShop.IsWanted) = (bag, shop);

    public void ShowWorkshop(bool leave, bool next, bool nextTakesTicket = false)
    {
        (buttonLeaveStage.IsWanted, buttonShareStage.IsWanted, buttonNextStage.IsWanted) = (leave, leave, next);
        buttonNextStage.TakesTicket = nextTakesTicket;
    }

    public void ShowQuests(bool wanted) => buttonQuests.IsWanted = wanted;

    /// <summary>Screens of some places have a key of their own for them.</summary>
    public void ShowOptions(bool wanted) => buttonOptions.IsWanted = wanted;

    /// <summary>Scenes and screens hide them with the HUD; the pads stay.</summary>
    public void SetShortcutsVisible(bool visible)
    {
        foreach (var column in shortcuts)
        {
            column.KillTweens();
            column.LetsTouchesPass = !visible;
            column.FadeTo(visible ? 1 : 0, 0.15f).InRealTime();
        }
    }

    public void Fit(float scale)
    {
        foreach (var side in (Widget[])[leftAnchor, rightAnchor])
        {
            side.LocalScale = new Vector2(scale);
            side.Sized(PanelWidth, MathF.Ceiling(Game.Canvas.Size.Y / scale));
        }
    }

    /// <summary>The HUD's own hearts are hidden beside it.</summary>
    public void UpdateHp(int hp, int maxHp) => hearts.UpdateHp(hp, maxHp);

    void ToggleAnalog(bool isOn) => (analog.IsActiveItself, directional.IsActiveItself) = (isOn, !isOn);

    static void ButtonOk() => ScreenManager.Instance.PressConfirm();

    static void ButtonCancel() => ScreenManager.Instance.PressCancel();
}
