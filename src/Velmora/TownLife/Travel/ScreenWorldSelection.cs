using Velmora.Dungeon;
using Velmora.Energy;
using Velmora.Online;
using Velmora.Packages;
using Velmora.UI;
using BundleName = Velmora.Packages.AssetBundleManager.BundleName;

namespace Velmora.TownLife;

/// <summary>
/// The choice of worlds at the town's portal. For each world it shows the player's progress, and the rooms from which
/// he can set out. The other side of the panel shows the hard stages.
/// </summary>
public sealed class ScreenWorldSelection : Screen<ScreenWorldSelection>
{
    const float FoldSeconds = 0.2f;

    /// <summary>Below this height there is no room for the headings.</summary>
    const float RoomForHeadings = 500;

    /// <summary>From this height on, a tall window has room for a high strip with the world's rooms.</summary>
    const float RoomForHighStrip = 620;

    /// <summary>The page behind the last world, which promises more worlds.</summary>
    readonly int comingSoon = Worlds.All.Count;

    Panel panel = null!;
    WorldCarousel carousel = null!;
    SignButton buttonPrevious = null!;
    SignButton buttonNext = null!;
    WorldPage page = null!;
    HardStagesKey buttonHardStages = null!;
    PlaceKey buttonDungeon = null!;
    PlaceKey buttonWorkshop = null!;
    WaitingMark notificationDungeon = null!;
    bool isHard;

    /// <summary>
    /// Turns the panel over to the hard stages or back. It ends early if the player closes the screen.
    /// </summary>
    Routine? turning;

    protected override bool HidesHud => true;
    public override Widget FirstForKeys => page.Furthest ?? buttonNext;

    bool IsTurning => turning is { IsRunning: true };
    static LocationManager Places => LocationManager.Instance;
    static SaveManager Save => SaveManager.Instance;
    static NpcRat Rat => Places.town.npcDungeon;
    static NpcWorkshop Beaver => Places.town.npcWorkshop;

    protected override Widget Build()
    {
        page = new(Start);
        return new Column(gap: 6, across: Align.Center, along: Align.Center)
        {
            new Panel("WorldName0", Tone.Meadow, close: ButtonClose, width: 312, widest: 600)
            {
                new Halves
                {
                    new Column(gap: 6)
                    {
                        new WorldCarousel().In(out carousel),
                        new Row
                        {
                            new SignButton("left", carousel.PreviousScreen, Tone.Sky).In(out buttonPrevious),
                            new PageDots(carousel).Growing(),
                            new SignButton("right", carousel.NextScreen, Tone.Sky).Named("Next").In(out buttonNext),
                        },
                        page.Explored,
                    },
                    page.View,
                },
            }.In(out panel),
            new Tray(gap: 6)
            {
                new HardStagesKey(ButtonHardStages).In(out buttonHardStages),
                new PlaceKey("Dungeon", ButtonDungeon, Tone.Violet)
                {
                    new WaitingMark().In(out notificationDungeon),
                }.In(out buttonDungeon),
                new PlaceKey("Workshop", ButtonGoToWorkshop, Tone.Plum).In(out buttonWorkshop),
            },
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        carousel.PageChanged += SelectWorld;
        Game.Canvas.Focus.Moved += ShowSeasonBehind;
        Game.Outside.Screen.Resized += FitSoon;
    }

    protected override void OnDestroyed()
    {
        Game.Outside.Screen.Resized -= FitSoon;
        base.OnDestroyed();
    }

    /// <summary>Shows the world in the season of the room that the player looks at.</summary>
    void ShowSeasonBehind(Widget? room)
    {
        if (page.SeasonBehind(room) is { } season)
            carousel.Dress(season);
    }

    /// <summary>
    /// Opens on the world that the player is in. If everything there is won, it is the one where his way goes on, as
    /// the portal's sign promises.
    /// </summary>
    public override void Show(float delay)
    {
        // The player has found the portal himself, so it needn't be shown to him any more.
        TutorialManager.Instance.focusOnTownPortal = false;
        Places.playingHardStage |= Save.currentWorldId >= comingSoon;
        var world = Math.Clamp(Places.currentPlayingWorldId, 0, comingSoon - 1);
        if (Save.currentWorldId >= comingSoon || new WorldProgress(world, Places.playingHardStage).IsWon)
            world = FirstUnfinished(Places.playingHardStage);
        buttonHardStages.AreNew = Save.ShowHardStagesNotification;
        notificationDungeon.IsActiveItself = Save.ShowExclamationDungeonWorldSelection;
        buttonDungeon.Look(Rat.Bolt is not null, Tone.Violet);
        buttonWorkshop.Look(Beaver.Bolt is not null, Tone.Plum);
        carousel.JumpTo(world);
        panel.KillTweens();
        panel.LocalScale = Vector2.One;
        ShowStages(Places.playingHardStage);
        buttonHardStages.Lure();
        base.Show(delay);
    }

    /// <summary>
    /// A player who confirms by finger, on the drawn gamepad, sees no golden frame. He sets out for the marked room at
    /// once.
    /// </summary>
    public override void Confirm()
    {
        if (Game.Input.Device == InputDevice.Finger && FirstForKeys is Pressable start)
            start.Click();
        else
            base.Confirm();
    }

    /// <summary>
    /// Returns the first world in which something is left to win; if there is none, the page behind the last world.
    /// </summary>
    int FirstUnfinished(bool hard) =>
        !hard ? Save.currentWorldId
        : Array.FindIndex(Save.currentHardStageIds, stage => stage != -1) is >= 0 and var left ? left
        : comingSoon;

    protected override void EndShow() => Places.SetPlayerLastPositionInTown();

    protected override void EndHide() => buttonHardStages.Calm();

    // ---- A world's page

    void SelectWorld(int world)
    {
        var reached = world < comingSoon ? new WorldProgress(world, isHard) : null;
        buttonPrevious.IsEnabled = world > 0;
        buttonNext.IsEnabled = world < comingSoon;
        panel.Ribbon!.Label.Say($"WorldName{world}");
        page.Show(world, isHard, reached);
        Fit();
        carousel.Dress("");
        ShowSeasonBehind(page.Furthest);
    }

    /// <summary>Waits until the screens have taken the window's new size.</summary>
    void FitSoon() => CallInRealTime(Fit, 0);

    /// <summary>Shows as much of the page as the window has room for.</summary>
    void Fit()
    {
        var hasTwoColumns = Screens.Place.Width >= ScreenManager.TwoColumnsWidth;
        var height = Screens.Place.Height;
        page.Fit(
            isRoomy: hasTwoColumns || height >= RoomForHeadings,
            isLarge: hasTwoColumns || height >= RoomForHighStrip
        );
    }

    // ---- The other side of the panel

    public void ButtonHardStages()
    {
        if (!IsTurning)
            turning = StartRoutine(TurnOver());
    }

    IEnumerator<Wait> TurnOver()
    {
        buttonHardStages.Calm();
        if (!isHard)
        {
            buttonHardStages.AreNew = false;
            Save.ShowHardStagesNotification = false;
        }
        panel.ScaleTo(new Vector2(0, 1), FoldSeconds).Ease(Ease.InBack).InRealTime();
        yield return Wait.RealSeconds(FoldSeconds);
        carousel.JumpTo(FirstUnfinished(!isHard));
        ShowStages(!isHard);
        panel.ScaleTo(1, FoldSeconds).Ease(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(FoldSeconds);
    }

    void ShowStages(bool hard)
    {
        isHard = hard;
        panel.Frame(isHard: hard);
        panel.Ribbon!.Tone = hard ? Tone.Ember : Tone.Meadow;
        buttonHardStages.Label!.Say(hard ? "NormalStages" : "HardStages");
        buttonHardStages.Look(!hard && Bolt.Of(world: 0) is not null, hard ? Tone.Meadow : Tone.Ember);
        carousel.Show(hard);
        SelectWorld(carousel.CurrentPage);
    }

    // ---- Buttons. Only the first press counts.

    void Start(int stageId)
    {
        if (Screens.Animating)
            return;
        if (Save.Energy < 1)
        {
            Screens.Open<ScreenBuyEnergy>();
            return;
        }
        var world = carousel.CurrentPage;
        if (world == 0 || AssetBundleManager.Instance.CheckIfBundleIsCachedAndAskToDownload((BundleName)world, SetOut))
            SetOut();

        void SetOut()
        {
            Places.SetOut(world, stageId, isHard);
            Screens.Hide(this);
        }
    }

    public void ButtonDungeon()
    {
        if (IsTurning)
            return;
        if (Rat.Bolt is not null)
        {
            Rat.Refuse();
            return;
        }
        notificationDungeon.IsActiveItself = false;
        Save.ShowExclamationDungeonWorldSelection = false;
        ServerTime.Instance.GetServerTimeAndCallMethod(Screens.Open<ScreenDungeon>);
    }

    public void ButtonGoToWorkshop()
    {
        if (Places.IsOnTheWay)
            return;
        if (Beaver.Bolt is not null)
        {
            Beaver.Refuse();
            return;
        }
        Places.MoveToNpc(Beaver);
        Screens.Hide(this);
    }
}
