namespace Velmora.UI;

/// <summary>
/// Shows how much of something there is: health, experience, time. A paler part can show what comes next.
/// </summary>
public sealed class Bar : Widget
{
    readonly Image groove = new("panels/groove");
    readonly Image full;
    readonly Image soon;

    public Bar(Tone tone = Tone.Meadow, float share = 0)
    {
        Add(groove.Fill());
        Add(soon = new Image(tone.Of("panels/bar_pale")).Fill(2).Named("Soon"));
        Add(full = new Image(tone.Of("panels/bar")).Fill(2).Named("Full"));
        soon.Amount = 0;
        Share = share;
        this.High(11);
    }

    public Tone Tone
    {
        set
        {
            soon.Picture = Game.Pictures[value.Of("panels/bar_pale")];
            full.Picture = Game.Pictures[value.Of("panels/bar")];
        }
    }

    /// <summary>Whether the bar lies on pale paper among words, where a dark one would be all that is seen.</summary>
    public bool IsOnPaper
    {
        init => groove.Picture = Game.Pictures[value ? "panels/groove-paper" : "panels/groove"];
    }

    /// <summary>
    /// Whether the bar lies along a drawn way, which leads to the right in each language. All other bars begin where
    /// the language's lines begin.
    /// </summary>
    public bool IsWay { private get; init; }

    /// <summary>How much of the bar is filled, from 0 to 1.</summary>
    public float Share
    {
        get => full.Amount;
        set => full.Amount = value;
    }

    /// <summary>Where the paler part of the bar ends, from 0 to 1.</summary>
    public float SoonShare
    {
        get => soon.Amount;
        set => soon.Amount = value;
    }

    protected override void Draw(Brush brush)
    {
        var direction = Game.Texts.Language.IsRightToLeft && !IsWay ? Fill.FromRight : Fill.FromLeft;
        full.Fill = direction;
        soon.Fill = direction;
    }
}
