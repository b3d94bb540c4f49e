namespace Velmora.UI;

/// <summary>A dark band that unrolls, names the place or tells what has happened, and rolls up again.</summary>
public sealed class Banner : Image
{
    const float WriteSeconds = 0.2f;
    const float RollUpSeconds = 0.3f;
    const float LowestHeight = 28;

    /// <summary>Room above and below the text together.</summary>
    const float Rim = 10;

    /// <summary>Room beside the text, both sides together.</summary>
    const float Ends = 12;

    readonly float unrollSeconds;

    /// <summary>The band's length when it is unrolled.</summary>
    float width;

    public Banner(float width, float unrollSeconds)
        : base("panels/banner")
    {
        this.unrollSeconds = unrollSeconds;
        Clips = true;
        LetsTouchesPass = true;
        Add(Text = new Label(style: Lettering.Plate));
        Fit(width);
        this.Sized(0, LowestHeight);
        IsActiveItself = false;
    }

    public Label Text { get; }

    /// <summary>Sets the band's length when it is unrolled.</summary>
    public void Fit(float length)
    {
        width = length;
        Text.Sized(width - Ends, LowestHeight);
    }

    public void Open()
    {
        KillAll();
        Text.Alpha = 0;
        Width = 0;
        IsActiveItself = true;
        // Two lines of text need a higher band than one.
        Game.Canvas.ArrangeNow();
        Height = Math.Max(LowestHeight, Text.TextSize.Y + Rim);
        Text.Height = Height;
        this.WidthTo(width, unrollSeconds).Ease(Ease.OutBack).InRealTime();
        // The text appears while the band still unrolls: an empty band looks like a fault.
        Text.FadeTo(1, WriteSeconds).Delay(unrollSeconds / 3).InRealTime();
    }

    public void Close()
    {
        KillAll();
        Text.FadeTo(0, RollUpSeconds).InRealTime();
        this.WidthTo(0, RollUpSeconds).InRealTime().OnDone(() => IsActiveItself = false);
    }

    void KillAll()
    {
        this.KillTweens();
        Text.KillTweens();
    }
}
