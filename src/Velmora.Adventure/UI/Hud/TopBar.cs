namespace Velmora.UI;

/// <summary>
/// The bar along the upper edge: the hero's hearts, level and energy, his money, and the buttons to restart or skip a
/// puzzle.
/// </summary>
public sealed class TopBar : Widget
{
    /// <summary>What a layout can show.</summary>
    [Flags]
    enum Piece
    {
        None = 0,
        Hearts = 1,
        Level = 2,
        Energy = 4,
        Coins = 8,
        Gems = 16,
        Restart = 32,
        Skip = 64,
        Money = Coins | Gems,
        BesideGamepad = Hearts | Restart | Skip,
        Hero = Hearts | Level | Energy | Money,
    }

    /// <summary>Distance from the upper edge to the end of the lowest buttons.</summary>
    public const float End = 66;

    const float HeartsX = 36;
    const float HeartsY = -7;

    /// <summary>The hearts' place without the portrait, whose edge otherwise covers their beginning.</summary>
    const float HeartsAlone = 6;

    const float EnergyX = 36;
    const float EnergyY = -30;

    /// <summary>The energy plate's place without hearts above it.</summary>
    const float EnergyAlone = -18;

    /// <summary>Distance from the upper and the right edge to what lies in that corner.</summary>
    const float Rim = -6;

    /// <summary>Distance from the upper edge to the buttons below the counters.</summary>
    const float KeysY = -31;

    /// <summary>Distance from the right edge to the button to skip, which lies left of the one to restart.</summary>
    const float SkipX = -50;

    /// <summary>The place of the button to skip in the corner beside a tall window's lower bar.</summary>
    static readonly Vector2 skipBelow = new(8, 14);

    const float MoneySeconds = 0.2f;

    /// <summary>Adds what the hero has earned to the counter, bit by bit.</summary>
    readonly EarnCount earnedCoins;

    /// <inheritdoc cref="earnedCoins"/>
    readonly EarnCount earnedGems;
    readonly Widget money;
    Piece layout;

    /// <summary>The hero's health that the hearts show, and its maximum.</summary>
    (int, int) shownHearts;
    bool hasGamepad;

    public readonly HeartRow hearts = new();
    public readonly LevelRing ring;
    public readonly Plate contentHearts;
    public readonly Widget contentEnergy;
    public readonly Counter coins;
    public readonly Counter gems;
    public readonly Label textAddedCoins;
    public readonly Label textAddedGems;
    public readonly HudButton buttonRestart;
    public readonly HudButton buttonSkip;

    /// <summary>Where the player sees his coins counted, as a point of the interface; null while he doesn't.</summary>
    internal Vector2? Purse =>
        coins is { IsActive: true, Alpha: > 0 } ? coins.ToScene(coins.Corner + coins.Size / 2) : null;

    static Player Hero => GameManager.Instance.player;

    /// <summary>The gamepad that stands beside wide windows.</summary>
    static ScreenGamepadLandscape? Pad => VirtualGamepadEnabler.InstanceOrNull?.panelLandscape;

    public TopBar(ScreenIngame hud)
    {
        // The hearts are added first, so that they lie behind the ring.
        Add(contentHearts = new Plate(gap: 0) { hearts }.At(Anchor.TopLeft));
        Add(contentEnergy = new EnergyPlate(Behind(PartKey.Part.Energy)).At(Anchor.TopLeft, EnergyX, EnergyY));
        Add(ring = new LevelRing(Behind(PartKey.Part.Level)).At(Anchor.TopLeft, 5, -5));

        Add(
            buttonRestart = new HudButton("icons/sign-restart", hud.ButtonRestart)
            {
                Letter = "R",
                OnPad = Key.PadWest,
            }.At(Anchor.TopRight, Rim, KeysY)
        );
        Add(buttonSkip = new HudButton("icons/sign-skip", hud.ButtonSkip).ForGood());
        foreach (var button in (HudButton[])[buttonRestart, buttonSkip])
            button.Sized(40, 35);

        // The counters are added last, because the label for added money hangs down over the buttons.
        money = new Widget("Money")
        {
            new Counter("icons/gem", Behind(PartKey.Part.Gems), width: 66).At(Anchor.TopRight).In(out gems),
            new Counter("icons/coin", Behind(PartKey.Part.Coins), width: 66).At(Anchor.TopLeft).In(out coins),
        };
        Add(money.At(Anchor.TopRight, Rim, Rim).Sized(137, 20));
        coins.Label.Follow(SharedCounters.Instance.Coins);
        gems.Label.Follow(SharedCounters.Instance.Gems);
        coins.Add(textAddedCoins = Added());
        gems.Add(textAddedGems = Added());

        var wallet = SaveManager.Instance.Wallet;
        earnedCoins = new EarnCount(wallet.Coins, coins.Label, textAddedCoins, "ui_coin_increment") { SilentUpTo = 20 };
        earnedGems = new EarnCount(wallet.Gems, gems.Label, textAddedGems, "ui_gem_increment");
        wallet.Coins.Earned += CountInCoins;
        wallet.Gems.Earned += CountInGems;
        Hero.StrengthChanged += ShowStrength;

        Action Behind(PartKey.Part part) => () => hud.Press(PartKey.Of(part));
    }

    /// <summary>Lets the player see who stands below energy and money, which cover the end of a tall window.</summary>
    public void ShowFightBelow()
    {
        contentEnergy.ShowFightBelow();
        money.ShowFightBelow();
    }

    /// <summary>Counts in money that the purse already owes the player.</summary>
    public void CountInCoins(int owed) => earnedCoins.Add(owed);

    /// <inheritdoc cref="CountInCoins"/>
    public void CountInGems(int owed) => earnedGems.Add(owed);

    void ShowStrength()
    {
        if (shownHearts != (Hero.HP, Hero.MaxHP))
            UpdateHp(Hero.HP, Hero.MaxHP);
    }

    public void UpdateHp(int hp, int maxHp)
    {
        shownHearts = (hp, maxHp);
        hearts.UpdateHp(hp, maxHp);
        Pad?.UpdateHp(hp, maxHp);
    }

    /// <summary>
    /// Adapts the bar to a gamepad beside the game, which has its own hearts and its own buttons to restart and skip.
    /// </summary>
    public void Fit(bool hasGamepad)
    {
        this.hasGamepad = hasGamepad;
        contentEnergy.AnchoredPosition = new Vector2(EnergyX, hasGamepad ? EnergyAlone : EnergyY);
        Show();
    }

    /// <summary>
    /// Puts the button to skip a puzzle beside the other one, or into the free corner beside a tall window's lower bar:
    /// in such a window it would cover the stage's door.
    /// </summary>
    public void PutSkip(Widget bar)
    {
        bar.Add(buttonSkip);
        if (bar == this)
            buttonSkip.At(Anchor.TopRight, SkipX, KeysY).SiblingIndex = buttonRestart.SiblingIndex;
        else
            buttonSkip.At(Anchor.BottomLeft, skipBelow.X, skipBelow.Y);
    }

    /// <summary>Chooses a layout and hides all pieces that don't belong to it.</summary>
    public void Set(ScreenIngame.TopBarTypes type)
    {
        layout = PiecesOf(type);
        Show();
    }

    /// <summary>Shows the pieces of the present layout, and puts them where they have room.</summary>
    void Show()
    {
        var shown = hasGamepad ? layout & ~Piece.BesideGamepad : layout;
        contentHearts.IsActiveItself = shown.HasFlag(Piece.Hearts);
        ring.IsActiveItself = shown.HasFlag(Piece.Level);
        contentHearts.Padding = new Insets(ring.IsActiveItself ? 14 : 7, 3, 7, 4);
        contentHearts.AnchoredPosition = new(ring.IsActiveItself ? HeartsX : HeartsAlone, HeartsY);
        contentEnergy.IsActiveItself = shown.HasFlag(Piece.Energy);
        coins.IsActiveItself = shown.HasFlag(Piece.Coins);
        gems.IsActiveItself = shown.HasFlag(Piece.Gems);
        // The counters lead to the shop only in peaceful places, so that a hasty tap in a fight doesn't open it.
        foreach (var counter in (Counter[])[coins, gems])
            counter.LeadToMore(LocationManager.Instance.currentLocation is { IsPeaceful: true });
        buttonRestart.IsActiveItself = shown.HasFlag(Piece.Restart);
        buttonSkip.IsActiveItself = shown.HasFlag(Piece.Skip);
        // Only in a race does the bar show nothing else. The button then lies in the corner, where the counters are
        // otherwise, and undoes nothing. In a puzzle, a restart undoes everything that the player has pushed.
        var isAlone = layout == Piece.Restart;
        buttonRestart.IsForGood = !isAlone;
        buttonRestart.AnchoredPosition = new Vector2(Rim, isAlone ? Rim : KeysY);
        Pad?.Hud.ShowWaysOut(layout.HasFlag(Piece.Restart), layout.HasFlag(Piece.Skip));
    }

    /// <summary>
    /// Returns the distance from the window's upper edge to the end of what hangs between two points of the interface;
    /// 0 if nothing hangs there.
    /// </summary>
    internal float EndBetween(float left, float right)
    {
        var end = 0f;
        foreach (var child in Children)
            if (child is Widget { IsActive: true } piece)
            {
                var low = piece.ToScene(piece.Corner);
                if (low.X < right && low.X + piece.Size.X > left)
                    end = Math.Max(end, Game.Canvas.Size.Y / 2 - low.Y);
            }
        return end;
    }

    /// <summary>Shows which key begins the stage anew.</summary>
    public void Look() => buttonRestart.ShowKey(Game.Input.Device);

    /// <summary>Hides the buttons to restart and skip once the stage is won.</summary>
    public void HideRestart()
    {
        layout &= ~(Piece.Restart | Piece.Skip);
        Show();
    }

    /// <summary>Shows or hides the money. While another counter shows it, the two could differ for a moment.</summary>
    public void ShowMoney(bool isShown)
    {
        foreach (var counter in (Counter[])[coins, gems])
        {
            counter.KillTweens();
            counter.FadeTo(isShown ? 1 : 0, MoneySeconds).InRealTime();
        }
    }

    static Piece PiecesOf(ScreenIngame.TopBarTypes layout) =>
        layout switch
        {
            ScreenIngame.TopBarTypes.Complete => Piece.Hero | Piece.Restart | Piece.Skip,
            ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip => Piece.Hero,
            ScreenIngame.TopBarTypes.HeartsLevelCoinsAndGems => Piece.Hearts | Piece.Level | Piece.Money,
            ScreenIngame.TopBarTypes.CoinsAndGems => Piece.Money,
            ScreenIngame.TopBarTypes.OnlyHearts => Piece.Hearts,
            ScreenIngame.TopBarTypes.HeartsAndRestart => Piece.Hearts | Piece.Restart,
            ScreenIngame.TopBarTypes.OnlyRestart => Piece.Restart,
            _ => Piece.None,
        };

    /// <summary>Creates the label below a counter that shows money while it counts in.</summary>
    static Label Added() => new Label(style: Lettering.On(Tone.Gold)).At(Anchor.Bottom, 8, -14).Floating().Faded(0);
}
