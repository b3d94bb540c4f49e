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
    const float FadeSeconds = 0.2f;

    /// <summary>How many chests the player may still open.</summary>
    int chestsLeft;

    /// <summary>Whether the next chest is one that a film has paid for.</summary>
    bool isPaidByFilm;

    /// <summary>The chest that stands in front of the shelf; null if there is none.</summary>
    TimedChest? selectedChest;
    PrizeStage stage = null!;
    Panel panel = null!;
    GiftShelf shelf = null!;
    Ribbon title = null!;
    Label textCoinRewards = null!;
    Label textGemsRewards = null!;

    /// <summary>The sign for clothes. A season has its own; it is shown until the player owns them all.</summary>
    Image clothes = null!;
    Button buttonOpenAnother = null!;

    /// <summary>The chests on the shelf, from the upper left.</summary>
    public IReadOnlyList<Pressable> Chests => shelf.Chests;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool BlursGame => true;
    protected override bool QuietsMusic => true;

    /// <summary>After a prize, keys begin on the close button, so that a hasty press starts no film.</summary>
    public override Widget? FirstForKeys =>
        selectedChest is not null ? stage
        : chestsLeft > 0 ? Chests.FirstOrDefault(static chest => chest.IsEnabled)
        : contentScreen.Find<Button>("Close");

    /// <summary>While a chest stands in front, keys reach only that one.</summary>
    public override Widget KeysReach => selectedChest is null ? base.KeysReach : stage;

    protected override Widget Build()
    {
        shelf = new GiftShelf(ButtonSelectChest);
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
            shelf.View,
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
        shelf.PopUp();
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
        shelf.Dress(name);
    }

    static void ShowRange(Label label, Func<Reward, int> quantity)
    {
        var quantities = TimedChestManager.rewards.Select(quantity).Where(static some => some > 0).ToList();
        label.Text = string.Create(CultureInfo.InvariantCulture, $"{quantities.Min()} ~ {quantities.Max()}");
    }

    void ShowKeys()
    {
        foreach (var chest in shelf.Chests)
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

    /// <summary>Shows all that lies around the shelf, or hides it, so that no words stand behind a prize.</summary>
    void ShowPanel(bool isShown)
    {
        foreach (var part in panel.Children.OfType<Widget>())
            if (part != shelf.View)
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
