using Velmora.House;
using Velmora.Packages;
using Velmora.TownLife;
using Velmora.UI;
using BundleName = Velmora.Packages.AssetBundleManager.BundleName;

namespace Velmora.Dungeon;

/// <summary>
/// The screen before the dungeon, with what is unlocked next and the way in. A button shows today's depth, the relic of
/// the week, and what else can be found.
/// </summary>
public sealed class ScreenDungeon : Screen<ScreenDungeon>
{
    const float SegmentSeconds = 0.15f;

    /// <summary>Some pieces that are found nowhere else, to make the player curious.</summary>
    static readonly (DecorationItem.Category Category, int Id)[] samples =
    [
        (DecorationItem.Category.Seat, 44),
        (DecorationItem.Category.Decorative, 65),
        (DecorationItem.Category.Decorative, 68),
        (DecorationItem.Category.DecorativeWall, 33),
        (DecorationItem.Category.Seat, 42),
    ];

    DungeonMouth mouth = null!;
    Label textPrizes = null!;
    PrizeRow prizes = null!;
    DepthDial dial = null!;
    DepthClock clock = null!;
    Label textDepth = null!;
    RelicKey relic = null!;
    Label textSamples = null!;
    Button buttonMore = null!;
    Widget more = null!;

    public override string Host => "rat_portrait";
    protected override bool HidesHud => true;
    protected override bool CoversScreens => true;

    static DungeonManager Dungeon => DungeonManager.Instance;

    protected override Widget Build()
    {
        var info = new ContainerDungeonContentInfo();
        relic = new(ButtonRelic);
        return new Panel("Dungeon", Tone.Violet, close: ButtonClose, width: 312, gap: 6, widest: 440)
        {
            new DungeonMouth().In(out mouth),
            new Label(style: Lettering.Heading.FromStart()).In(out textPrizes),
            new PrizeRow(info).In(out prizes),
            new MainButton("EnterDungeon", ButtonEnterDungeon).ForGood(),
            new Button("WhatElseIsThere", ShowMore, Tone.Cream, "icons/info").High(36).In(out buttonMore),
            new Halves(gap: 6)
            {
                new Well(padding: (8, 4))
                {
                    new Column(gap: 4, across: Align.Center, along: Align.Center)
                    {
                        new DepthDial().In(out dial),
                        new Label(style: Lettering.Bold).In(out textDepth),
                        new DepthClock(Lettering.Note, Lettering.Bold).In(out clock),
                    },
                },
                new Column(gap: 6) { relic.View, Samples() },
            }.In(out more),
            info.Floating(),
        };
    }

    /// <summary>Places an arrow in the upper corner where lines end.</summary>
    internal static Row InCorner(Widget arrow) =>
        new Row(padding: 8, across: Align.Start) { new Widget().Growing(), arrow }
            .Read()
            .Fill();

    Pressable Samples()
    {
        var row = new Row(gap: 6, padding: (8, 0), along: Align.Center);
        foreach (var (category, id) in samples)
            row.Add(new Image(HouseEditorManager.Instance.GetItemById(category, id)!.iconSprite));
        return new Pressable(ButtonSeeMoreRewards)
        {
            new Image("panels/button-cream").Fill(),
            new Column(padding: new Insets(0, 3, 0, 0))
            {
                new Label(style: Lettering.Note).In(out textSamples),
                row,
            }.Fill(),
            InCorner(new Onwards()),
        }
            .High(64)
            .Named("Rewards");
    }

    protected override void OnEnabled() => DungeonTicketSystem.Instance.StartCountdown(this);

    public override void Show(float delay)
    {
        DungeonTicketSystem.Instance.PeriodBegan += Fill;
        buttonMore.IsActiveItself = true;
        more.IsActiveItself = false;
        Fill();
        base.Show(delay);
        prizes.Center();
    }

    void ShowMore()
    {
        buttonMore.IsActiveItself = false;
        more.IsActiveItself = true;
        Present();
        StartRoutine(LightDial());
    }

    public override void Hide()
    {
        DungeonTicketSystem.Instance.PeriodBegan -= Fill;
        base.Hide();
    }

    void Fill()
    {
        var progress = Dungeon.Progress;
        if (progress.UnlockedAllContent)
            textPrizes.Say("DungeonPrizes", progress.Unlocked, DungeonContent.All.Count);
        else
            textPrizes.Say("NextPrize");
        prizes.Show(progress.qtyRoomsCleared);
        mouth.Show(Dungeon.currentTilesetDifficulty);
        dial.Show(Dungeon.currentTilesetDifficulty);
        clock.Show(Dungeon.currentTilesetDifficulty);
        textDepth.Say($"DungeonTileset{Dungeon.currentTilesetDifficulty}");
        relic.Show(Dungeon.Relic);
    }

    /// <summary>
    /// Tells the player what else there is. The first time, it says that these pieces are only found here.
    /// </summary>
    void Present()
    {
        var save = SaveManager.Instance;
        textSamples.Say(save.AlreadyShowExclusiveDungeon ? "MayBeInside" : "OnlyHere");
        save.AlreadyShowExclusiveDungeon = true;
    }

    protected override void EndShow() => StartRoutine(ShowFinds());

    /// <summary>
    /// Shows what the player hasn't seen yet: a relic that he got on another device, or entries from a run that was cut
    /// off.
    /// </summary>
    IEnumerator<Wait> ShowFinds()
    {
        if (Dungeon.Relic.IsOwed)
        {
            Dungeon.Relic.ReceiveRelic();
            Fill();
            yield return Wait.Until(EndOfRun.ShowRelic());
        }
        yield return Wait.Until(EndOfRun.ShowPrizes());
    }

    IEnumerator<Wait> LightDial()
    {
        for (var depth = 0; depth <= Dungeon.currentTilesetDifficulty; depth++)
        {
            dial.Light(depth);
            yield return Wait.RealSeconds(SegmentSeconds);
        }
    }

    // ---- Buttons

    public void ButtonEnterDungeon()
    {
        if (Screens.Animating || LocationManager.Instance.IsOnTheWay)
            return;
        if (LocationManager.Instance.town.npcDungeon is { Bolt: not null } rat)
            rat.Refuse();
        else if (AssetBundleManager.Instance.CheckIfBundleIsCachedAndAskToDownload(BundleName.Dungeon, ShowDepth))
            ShowDepth();
    }

    void ShowDepth()
    {
        Screens.Hide(this);
        ScreenDungeonDepth.Instance.Play(EnterDungeon);
    }

    static void EnterDungeon()
    {
        Dungeon.Begin();
        if (Screens.IsScreenOpen<ScreenWorldSelection>())
            Screens.Hide(ScreenWorldSelection.Instance);
    }

    /// <summary>Opens the relic's orbs, and the rat explains them.</summary>
    public void ButtonRelic()
    {
        if (Screens.Animating || Dungeon.Relic.RelicAlreadyCollected)
            return;
        ScreenDungeonOrbs.Instance.Open(withNewOrb: false);
        ScreenDialogue.Instance.StartDialogue(
            ScreenDialogue.NpcName.Dungeon,
            "DungeonOrbDialogue",
            ScreenDungeonOrbs.Instance.ButtonSkipAddCollectible,
            customDialogueParameters:
            [
                [DungeonRelic.qtyCollectibleDungeonRelicMax],
            ]
        );
    }

    public void ButtonSeeMoreRewards()
    {
        if (!Screens.Animating)
            Screens.Open<ScreenDungeonRewards>();
    }
}
