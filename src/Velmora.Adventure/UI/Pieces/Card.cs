namespace Velmora.UI;

/// <summary>Something to buy: its picture, and its price on the strip below. The chosen card is larger.</summary>
public class Card : Pressable
{
    /// <summary>What the strip below the picture tells.</summary>
    public enum State
    {
        ForCoins,
        ForGems,
        Owned,

        /// <summary>The strip shows the stage that unlocks the card.</summary>
        Locked,

        /// <summary>The strip shows how many of them the player has.</summary>
        Held,
    }

    const float StripHeight = 17;
    const float LockedAlpha = 0.45f;
    const float GrowSeconds = 0.15f;
    const float ShrinkSeconds = 0.1f;

    /// <summary>The scale of a chosen card, by which its paper gets 52 wide and 68 high.</summary>
    static readonly Vector2 larger = new(52 / 48f, 68 / 60f);

    readonly Image paper = new Image().Fill(new Insets(0, 0, 0, -1));
    readonly Image mark = new();
    bool isChosen;

    public Card(string icon, Action? click = null)
        : base(click)
    {
        Add(paper);
        Add(Icon = new Image(icon).At(Anchor.Center, 0, StripHeight / 2));
        Add(
            new Row(gap: 2, along: Align.Center) { mark, (Price = new Label(style: Lettering.Bold)) }
                .FillBottom((3, 3))
                .High(StripHeight)
        );
        this.Sized(48, 60);
        Show();
    }

    public Image Icon { get; }

    /// <summary>The price, or the stage that unlocks the card: "1-5".</summary>
    public Label Price { get; }

    public State Current
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public bool IsChosen
    {
        get => isChosen;
        set
        {
            if (isChosen == value)
                return;
            isChosen = value;
            Show();
            // The card may still grow, and that takes longer than to shrink.
            paper.KillTweens();
            paper
                .ScaleTo(value ? larger : Vector2.One, value ? GrowSeconds : ShrinkSeconds)
                .Ease(Ease.OutBack)
                .InRealTime();
        }
    }

    static (string Paper, string? Mark) LookOf(State state) =>
        state switch
        {
            State.ForCoins => ("panels/card", "icons/coin"),
            State.ForGems => ("panels/card-gems", "icons/gem"),
            State.Owned => ("panels/card-owned", "panels/owned"),
            State.Locked => ("panels/card", "panels/locked"),
            _ => ("panels/card-owned", null),
        };

    void Show()
    {
        var look = LookOf(Current);
        paper.Picture = Game.Pictures[isChosen ? "panels/card-chosen" : look.Paper];
        mark.IsActiveItself = look.Mark is not null;
        if (look.Mark is not null)
            mark.Picture = Game.Pictures[look.Mark];
        Icon.Alpha = Current == State.Locked ? LockedAlpha : 1;
        Price.IsActiveItself = Current != State.Owned;
    }
}
