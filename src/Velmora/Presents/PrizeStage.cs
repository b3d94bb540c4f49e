using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>
/// Shows a closed box in front of everything. A press anywhere opens it; the next one, after the prize has been seen,
/// puts it away.
/// </summary>
/// <remarks>The box's subject has the clips Idle, Open and HideReward; Lid is a second layer, if there is
/// one.</remarks>
sealed class PrizeStage : Pressable
{
    const string Lid = nameof(Lid);
    const float DarkSeconds = 0.2f;
    const float BringSeconds = 0.25f;
    const float ReadSeconds = 0.9f;
    const float PutAwaySeconds = 0.4f;

    /// <summary>Seconds before a hand shows where to press.</summary>
    const float HelpSeconds = 1.5f;

    readonly Component owner;
    readonly Widget dark;
    readonly Widget box;
    readonly Widget prize;
    readonly Widget hand;
    readonly Image imageReward;
    readonly Label textQty;
    readonly PrizeBurst burst;
    readonly Burst glint;
    readonly Animator animator;
    readonly Animator lid;
    Vector2 home;
    float smallest;
    bool isBusy;

    /// <summary>Whether the player has pressed again after seeing the prize, but before it could be put away.</summary>
    bool hasSeenEnough;

    /// <param name="owner">The screen on which the box stands.</param>
    public PrizeStage(Component owner)
    {
        this.owner = owner;
        Add(
            new Backdrop { IsSolid = false }
                .Fill()
                .In(out dark)
        );
        Add(
            new Widget("Prize")
            {
                new Rays(),
                new Image("hud/glow") { LocalScale = new Vector2(2) },
                new Row(gap: 6, along: Align.Center)
                {
                    new Image { LocalScale = new Vector2(3) }.In(out imageReward),
                    new Label(style: Lettering.On(Tone.Gold) with { Scale = 3 }).In(out textQty),
                },
            }
                .At(Anchor.Center, 0, 60)
                .In(out prize)
        );
        Add(
            new Widget("Place")
            {
                new Widget("Box")
                {
                    new Image { Ground = Anchor.Center }.In(out var body),
                    new Image { Ground = Anchor.Center }.In(out var cover),
                }.In(out box),
                new PrizeBurst().At(Anchor.Center, 0, 60).In(out burst),
                new Burst("gifts/Glint").At(Anchor.Center, 0, 60).In(out glint),
                new Image { Ground = Anchor.Center }
                    .At(Anchor.Center, 0, 6)
                    .In(out hand),
            }.At(Anchor.Center, 0, -90)
        );
        animator = body.Add(new Animator { IsInRealTime = true });
        lid = cover.Add(new Animator { IsInRealTime = true });
        hand.Add(new Animator("hand") { IsInRealTime = true }).Play("Tap");
        Clicked += Press;
        this.Fill().Hidden();
    }

    public string Subject
    {
        set => animator.Subject = lid.Subject = Game.Pictures.Subject(value);
    }

    /// <summary>Seconds from the press to the prize.</summary>
    public float PrizeAt { get; init; } = 0.55f;
    public string Sound { get; init; } = "ui_timedchest_open";

    /// <summary>Called when the player opens the box; returns the prize.</summary>
    public required Func<Reward> Opened { get; init; }

    /// <summary>Called when the box is gone, opened or not.</summary>
    public required Action PutBack { get; init; }

    /// <summary>The prize; null while the box is closed.</summary>
    public Reward? Reward { get; private set; }

    /// <param name="from">The widget from whose place the box comes, at half its size; without one it appears in the
    /// middle.</param>
    public void Bring(Widget? from = null)
    {
        Reward = null;
        isBusy = true;
        hasSeenEnough = false;
        IsActiveItself = true;
        hand.IsActiveItself = false;
        prize.IsActiveItself = false;
        animator.Play("Idle");
        lid.Object.IsActiveItself = false;
        home = from is null ? Vector2.Zero : from.Position - box.Parent!.Position;
        smallest = from is null ? 0 : 0.5f;
        box.KillTweens();
        box.AnchoredPosition = home;
        box.LocalScale = new Vector2(smallest);
        box.MoveAnchoredTo(Vector2.Zero, BringSeconds).Ease(Ease.OutQuad).InRealTime();
        box.ScaleTo(1, BringSeconds).Ease(Ease.OutBack).InRealTime();
        dark.KillTweens();
        dark.Alpha = 0;
        dark.FadeTo(1, DarkSeconds).InRealTime();
        owner.CallInRealTime(Rest, BringSeconds);
        owner.CallInRealTime(ShowHand, HelpSeconds);
    }

    void Rest()
    {
        isBusy = false;
        if (hasSeenEnough)
            PutAway();
    }

    void ShowHand() => hand.IsActiveItself = true;

    void HideHand()
    {
        owner.CancelCall(ShowHand);
        hand.IsActiveItself = false;
    }

    /// <summary>Opens the box, or puts it away.</summary>
    public void Press()
    {
        if (isBusy)
            hasSeenEnough = prize.IsActiveItself;
        else if (Reward is null)
            Open(Opened());
        else
            PutAway();
    }

    void Open(Reward reward)
    {
        Reward = reward;
        isBusy = true;
        HideHand();
        animator.Play("Open");
        if (lid.Subject!.Clips.ContainsKey(Lid))
        {
            lid.Object.IsActiveItself = true;
            lid.Play(Lid);
        }
        Game.Mixer.Play(Sound);
        Game.Mixer.Play("ui_timedchest_opened", delay: 0.5f);
        imageReward.Show(reward.Prizes[0]);
        textQty.Text = reward.Prizes[0].Amount;
        reward.CountIn(PrizeAt + 1);
        owner.CallInRealTime(ShowPrize, PrizeAt);
        owner.CallInRealTime(Rest, PrizeAt + ReadSeconds);
    }

    void ShowPrize()
    {
        prize.IsActiveItself = true;
        prize.LocalScale = new Vector2(0.2f);
        prize.ScaleTo(1, 0.25f).Ease(Ease.OutBack).InRealTime();
        imageReward.Flash = 1;
        Game.Tweens.Value(imageReward, 1, 0, 0.25f, flash => imageReward.Flash = flash).Delay(0.25f).InRealTime();
        glint.Play();
        burst.Play(Reward!);
    }

    /// <summary>Puts the box away, unless it is still moving. A closed box returns unopened.</summary>
    public void PutAway()
    {
        if (isBusy)
            return;
        isBusy = true;
        HideHand();
        Game.Mixer.FadeOut("ui_timedchest_opened", 0.3f);
        Game.Mixer.Play("ui_timedchest_close");
        prize.ScaleTo(0, 0.15f).InRealTime();
        if (Reward is not null)
            animator.Play("HideReward");
        box.MoveAnchoredTo(home, PutAwaySeconds).Ease(Ease.InOutQuad).InRealTime();
        box.ScaleTo(smallest, PutAwaySeconds).Ease(Ease.InOutQuad).InRealTime();
        dark.FadeTo(0, PutAwaySeconds).InRealTime();
        owner.CallInRealTime(Leave, PutAwaySeconds);
    }

    void Leave()
    {
        IsActiveItself = false;
        PutBack();
    }

    /// <summary>Removes the box at once, because its screen has closed.</summary>
    public void Clear()
    {
        foreach (var call in (Action[])[Rest, ShowHand, ShowPrize, Leave])
            owner.CancelCall(call);
        IsActiveItself = false;
    }
}
