using Velmora.Characters;
using Velmora.Prizes;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// Six chests on a shelf. The player chooses one, opens it, and puts it away. The others stay closed, but he may open
/// one more for watching a film.
/// </summary>
public sealed class ScreenTimedChest : Screen<ScreenTimedChest>
{
    const int Rows = 2;
    const int Columns = 3;

    /// <summary>From a bay's lower edge to the board on which things stand.</summary>
    const float ThingsHeight = 13;
    const float FirstPopSeconds = 0.1f;
    const float FadeSeconds = 0.2f;

    /// <summary>The bays at whose left edge something else stands, between two chests.</summary>
    static readonly int[] baysWithThings = [1, 5];

    /// <summary>Seconds from the moment when a chest pops up to the next one.</summary>
    const float BetweenPops = 0.055f;

    readonly List<TimedChest> chests = [];
    readonly List<Image> bays = [];

    /// <summary>The garlands above the shelf's upper row.</summary>
    readonly List<Image> garlands = [];

    /// <summary>What else stands on the shelf, a thing for each of <see cref="baysWithThings"/>.</summary>
    readonly List<Image> things = [];

    /// <summary>How many chests the player may still open.</summary>
    int chestsLeft;
    bool isPaidByFilm;
    TimedChest? selectedChest;
    PrizeStage stage = null!;
    Panel panel = null!;
    Row shelves = null!;
    Ribbon title = null!;
    Label textCoinRewards = null!;
    Label textGemsRewards = null!;

    /// <summary>The sign for clothes. A season has its own; it is shown until the player owns them all.</summary>
    Image clothes = null!;
    Button buttonOpenAnother = null!;

    /// <summary>The chests on the shelf, from the upper left.</summary>
    public IReadOnlyList<Pressable> Chests => chests;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;

    protected override bool QuietsMusic => true;

    /// <summary>After a prize, keys begin on the close button, so that a hasty press starts no film.</summary>
    public override Widget? FirstForKeys =>
        selectedChest is not null ? stage
        : chestsLeft > 0 ? chests.Find(chest => chest.IsEnabled)
        : contentScreen.Find<Button>("Close");

    /// <summary>While a chest stands in front, keys reach only that one.</summary>
    public override Widget KeysReach => selectedChest is null ? base.KeysReach : stage;

    protected override Widget Build()
    {
        var shelf = new Grid(columns: Columns);
        for (var i = 0; i < Rows * Columns; i++)
        {
            var chest = new TimedChest();
            chest.Clicked += () => ButtonSelectChest(chest);
            chests.Add(chest);
            bays.Add(new Image("gift_shelf/plain") { chest.Fill() });
            shelf.Add(bays[i]);
            if (i >= Columns)
                continue;
            garlands.Add(new Image().At(Anchor.Top));
            bays[i].Add(garlands[i]);
        }
        foreach (var bay in baysWithThings)
        {
            things.Add(new Image().At(Anchor.BottomLeft, 0, ThingsHeight));
            things[^1].Pivot = Anchor.Bottom;
            bays[bay].Add(things[^1]);
        }
        panel = new Panel("ChooseChest", Tone.Ember, close: ButtonClose, width: 302, gap: 8)
        {
            new Well(gap: 6, padding: (10, 6))
            {
                new Label("MayBeInside", Lettering.Note),
                new Image("icons/coin"),
                new Label(style: Lettering.Bold).In(out textCoinRewards),
                new Image("icons/gem"),
                new Label(style: Lettering.Bold).In(out textGemsRewards),
                new Image("icons/shirt").In(out clothes),
            }.Read(),
            new Row(padding: (4, 4)) { new Image("panels/tray").Fill().Floating(), shelf.Growing() }.In(out shelves),
            new FilmButton("OneMoreChest", ButtonOpenAnother).In(out buttonOpenAnother),
        };
        title = panel.Ribbon!;
        return panel;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ((Widget)Object).Add(stage = new PrizeStage(this) { Opened = Open, PutBack = PutBack });
    }

    public override void Show(float delay)
    {
        chestsLeft = 1;
        isPaidByFilm = SaveManager.Instance.HasPaidTimedChest;
        selectedChest = null;
        Dress(TimedChestManager.Season);
        ShowRange(textCoinRewards, static reward => reward.qtyCoins);
        ShowRange(textGemsRewards, static reward => reward.qtyGems);
        clothes.IsActiveItself = TimedChestManager.rewards.Any(static reward =>
            !reward.IsOwned && reward.Prizes.Any(static prize => prize is WearPrize)
        );
        foreach (var (i, chest) in chests.Index())
        {
            chest.Reset();
            var wait = FirstPopSeconds + i * BetweenPops;
            chest.Pop(afterSeconds: wait);
            AudioManager.Instance.PlaySound("ui_timedchest_pop", 1, 1, delay: wait);
        }
        ShowKeys();
        ShowPanel(true);
        AdsManager.Instance.RequestRewardedVideo();
        base.Show(delay);
    }

    public override void Hide()
    {
        Game.Mixer.Play("ui_timedchest_hide");
        base.Hide();
    }

    protected override void EndHide() => stage.Clear();

    /// <summary>Closes the screen, unless a chest stands in front.</summary>
    public override void ButtonClose()
    {
        if (selectedChest is null)
            base.ButtonClose();
    }

    /// <summary>Gives chests, shelf and ribbon the look of the season.</summary>
    void Dress(string season)
    {
        var name = season.ToLowerInvariant();
        title.Tone = season switch
        {
            "Christmas" => Tone.Berry,
            "Carnaval" => Tone.Violet,
            _ => Tone.Ember,
        };
        stage.Subject = $"gift_chest_{name}";
        foreach (var (bay, chest) in bays.Zip(chests))
        {
            bay.Picture = Game.Pictures[$"gift_shelf/{name}"];
            chest.Season = name;
        }
        foreach (var garland in garlands)
            garland.Picture = Game.Pictures[$"gift_shelf/{name}-garland"];
        foreach (var (number, thing) in things.Index())
            thing.Picture = Game.Pictures[$"gift_shelf/{name}-thing-{number + 1}"];
    }

    static void ShowRange(Label label, Func<Reward, int> quantity)
    {
        var quantities = TimedChestManager.rewards.Select(quantity).Where(static some => some > 0).ToList();
        label.Text = string.Create(CultureInfo.InvariantCulture, $"{quantities.Min()} ~ {quantities.Max()}");
    }

    void ShowKeys()
    {
        foreach (var chest in chests)
            chest.IsEnabled = chestsLeft > 0 && !chest.opened;
        buttonOpenAnother.IsActiveItself = chestsLeft == 0 && !isPaidByFilm;
    }

    public override void Back()
    {
        if (selectedChest is not null)
            stage.PutAway();
        else
            ButtonClose();
    }

    // ---- Opening a chest

    void ButtonSelectChest(TimedChest chest)
    {
        if (Screens.Animating || selectedChest is not null || chestsLeft == 0)
            return;
        selectedChest = chest;
        chest.Alpha = 0;
        Game.Mixer.Play("ui_timedchest_select");
        stage.Bring(chest);
        LeadKeys(stage);
    }

    /// <summary>
    /// Opens the chosen chest. The free one begins the wait for the next three hours; one that a film has paid for
    /// doesn't.
    /// </summary>
    Reward Open()
    {
        using var together = SaveManager.Instance.Together();
        if (isPaidByFilm)
            SaveManager.Instance.HasPaidTimedChest = false;
        else
            TimedChestManager.Instance.SetGetReward();
        chestsLeft--;
        selectedChest!.opened = true;
        var reward = TimedChestManager.GetRandomReward();
        reward.Own();
        ShowPanel(false);
        return reward;
    }

    /// <summary>Shows all that lies around the shelves, or hides it, so that no words stand behind a prize.</summary>
    void ShowPanel(bool isShown)
    {
        foreach (var part in panel.Children.OfType<Widget>())
            if (part != shelves)
                part.FadeTo(isShown ? 1 : 0, FadeSeconds).InRealTime();
    }

    void PutBack()
    {
        ShowPanel(true);
        selectedChest!.ShowOnShelf();
        selectedChest = null;
        ShowKeys();
        LeadKeys(FirstForKeys!);
        stage.Reward?.ShowEarned();
    }

    /// <summary>Moves the keys' frame. Players who use touch don't see one.</summary>
    void LeadKeys(Widget to)
    {
        if (Game.Input.IsByKeys)
            Game.Canvas.Focus.Show(to);
    }

    // ---- One more chest

    void ButtonOpenAnother()
    {
        if (!Screens.Animating)
            AdsManager.Instance.TryShowRewardedVideo(
                AdsManager.RewardedVideoReward.OpenAnotherTimedChest,
                OnConfirmOpenAnother
            );
    }

    /// <summary>
    /// Gives the player one more chest. It waits until he opens it, even if the game is closed before.
    /// </summary>
    void OnConfirmOpenAnother()
    {
        chestsLeft = 1;
        isPaidByFilm = true;
        SaveManager.Instance.HasPaidTimedChest = true;
        ShowKeys();
        LeadKeys(FirstForKeys!);
    }
}
