namespace Velmora.UI;

/// <summary>A dark band that unrolls, names the place or tells what has happened, and rolls up again.</summary>
public sealed class Banner : Image
{
    const float WriteSeconds = 0.2f;
    const float RollUpSeconds = 0.3f;
    const float LowestHeight = 28;
    const float Rim = 10;

    float width;
    readonly float unrollSeconds;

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
        Text.Sized(width - 12, LowestHeight);
    }

    public void Open()
    {
        KillAll();
        Text.Alpha = 0;
        Width = 0;
        IsActiveItself = true;
        // Two lines of text need a higher band than one.
        Game.Canvas.ArrangeNow();
        Height = Text.Height = Math.Max(LowestHeight, Text.TextSize.Y + Rim);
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
