namespace Velmora.UI;

/// <summary>
/// Paper in a plum frame, with the title on a ribbon across its upper edge and a red button to close it. The panel's
/// contents stand one below the other.
/// </summary>
public sealed class Panel : Column
{
    /// <summary>How far the ribbon rises above the paper.</summary>
    const float RibbonRise = 15;

    /// <summary>How far the close button rises above the paper.</summary>
    const float CloseRise = 12;

    /// <summary>How far the close button reaches beyond the paper's side.</summary>
    const float CloseReach = 8;

    /// <summary>Distance from the paper's edge to the contents.</summary>
    const float Margin = 15;

    /// <summary>Distance from the paper's upper edge to the contents, where the ribbon lies between.</summary>
    const float BelowRibbon = 30;

    /// <summary>The least distance from a panel with two columns to the window's sides.</summary>
    const float Rim = 4;

    readonly Image paper;
    readonly SignButton? closeKey;

    /// <summary>The panel's width where its contents stand in one column.</summary>
    readonly float width;

    /// <summary>The panel's largest width with two columns; null if it has only one.</summary>
    readonly float? widest;

    /// <param name="close">Closes the panel. Without it the panel has no close button.</param>
    /// <param name="widest">
    /// The panel's largest width where screens have room for two columns: see <see cref="Halves"/>.
    /// </param>
    public Panel(
        string? title = null,
        Tone tone = Tone.Plum,
        Action? close = null,
        float width = 296,
        float gap = 8,
        Align along = Align.Start,
        float? widest = null
    )
        : base(gap, Room(title is not null, close is not null), along: along)
    {
        IsSolid = true;
        var side = close is null ? 0 : CloseReach;
        Add(new Image("panels/panel").Fill(Paper(side, title is not null)).Floating().Named("Paper").In(out paper));
        if (title is not null)
            Add(Ribbon = new Ribbon(title, tone).At(Anchor.Top).Floating());
        if (close is not null)
            Add(
                closeKey = new SignButton("close", close, Tone.Berry)
                    .At(Anchor.TopRight, 0, CloseRise - RibbonRise)
                    .Floating()
                    .Named("Close")
            );
        this.width = width + side * 2;
        this.widest = widest + side * 2;
        if (widest is null)
            this.Wide(this.width);
    }

    public Ribbon? Ribbon { get; }

    /// <summary>Shows the title, or hides it where each row counts.</summary>
    public void ShowTitle(bool isShown)
    {
        Ribbon!.IsActiveItself = isShown;
        Padding = Room(isShown, closeKey is not null);
        paper.Fill(Paper(closeKey is null ? 0 : CloseReach, isShown));
    }

    /// <summary>Gives the panel its usual frame, or that of hard stages.</summary>
    public void Frame(bool isHard) => paper.Picture = Game.Pictures[isHard ? "panels/panel-hard" : "panels/panel"];

    protected override Vector2 AskContents(float room)
    {
        var wanted =
            widest is not { } most ? room
            : Game.Canvas.Size.X < ScreenManager.TwoColumnsWidth ? width
            : Math.Min(most, room - 2 * Rim);
        return base.AskContents(wanted) with { X = wanted };
    }

    /// <summary>A long title moves aside to leave room for the close button.</summary>
    protected override void Arrange()
    {
        if (Ribbon is null || closeKey is null)
        {
            base.Arrange();
            return;
        }
        var key = closeKey.Ask(Size.X).X;
        Ribbon.Widest = Size.X - CloseReach - key;
        base.Arrange();
        var reach = Size.X / 2 - key;
        Ribbon.AnchoredPosition = new Vector2(Math.Min(0, MathF.Floor(reach - Ribbon.Ask(Size.X).X / 2)), 0);
    }

    /// <summary>The room around the paper, into which ribbon and close button reach.</summary>
    static Insets Paper(float side, bool hasTitle) => new(side, hasTitle ? RibbonRise : 0, side, -1);

    /// <summary>The room around the contents.</summary>
    static Insets Room(bool hasTitle, bool canClose)
    {
        var side = Margin + (canClose ? CloseReach : 0);
        return new Insets(side, hasTitle ? RibbonRise + BelowRibbon : Margin, side, Margin - 1);
    }
}
