namespace Velmora.UI;

/// <summary>
/// A name and its meaning, in a dark bubble above a button, or below it where no room is left above. The bubble never
/// covers the button.
/// </summary>
public abstract class InfoBubble : Column
{
    /// <summary>Distance from the bubble to the button that it explains.</summary>
    const float Distance = 7;

    /// <summary>The least distance from the bubble to the screen's sides.</summary>
    const float Rim = 4;

    /// <summary>How far the tip stands out from the bubble's edge.</summary>
    const float TipReach = 5;
    const float OpenSeconds = 0.4f;
    const float CloseSeconds = 0.2f;
    const float ReadSeconds = 2.8f;

    readonly Clock clock;
    readonly Image tip = new Image("panels/plate_tip").Floating();

    protected InfoBubble()
        : base(gap: 3, padding: (9, 7))
    {
        base.Add(new Image("panels/plate").Fill().Floating());
        base.Add(tip);
        base.Add(Title = new Label(style: Lettering.Plate.FromStart()));
        base.Add(Description = new Label(style: Lettering.OnDark));
        LetsTouchesPass = true;
        clock = Add(new Clock());
        this.Wide(150);
        LocalScale = Vector2.Zero;
    }

    public Label Title { get; }
    public Label Description { get; }

    /// <summary>Whether the bubble is open or still growing.</summary>
    public bool showing { get; private set; }

    protected void Open(Widget beside)
    {
        PlaceBeside(beside);
        clock.CancelCall(Hide);
        if (showing)
            return;
        showing = true;
        this.KillTweens();
        this.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack).InRealTime();
    }

    /// <summary>Opens the bubble, which closes by itself after a few seconds.</summary>
    protected void OpenForAMoment(Widget beside)
    {
        Open(beside);
        clock.CallInRealTime(Hide, ReadSeconds);
    }

    public void Hide()
    {
        if (!showing)
            return;
        showing = false;
        this.KillTweens();
        this.ScaleTo(0, CloseSeconds).Ease(Ease.InBack).InRealTime();
    }

    /// <summary>
    /// Places the bubble above a widget, or below it if there is no room, and lets its tip point there.
    /// </summary>
    void PlaceBeside(Widget beside)
    {
        var room = (Widget)Parent!;
        Game.Canvas.ArrangeNow();
        var (low, high) = (Edge(0), Edge(1));
        var isAbove = high.Y + Distance + Height < room.Corner.Y + room.Size.Y;
        Pivot = isAbove ? Anchor.Bottom : Anchor.Top;
        var reach = room.Size.X / 2 - Width / 2 - Rim;
        var middle = room.Corner.X + room.Size.X / 2;
        var x = Math.Clamp(high.X, middle - reach, middle + reach);
        LocalPosition = new Vector2(MathF.Round(x), isAbove ? high.Y + Distance : low.Y - Distance);
        tip.At(isAbove ? Anchor.Bottom : Anchor.Top, high.X - x, isAbove ? -TipReach : TipReach);
        tip.LocalScale = new Vector2(1, isAbove ? 1 : -1);

        Vector2 Edge(float height) =>
            room.ToLocal(beside.ToScene(beside.Corner + beside.Size * new Vector2(0.5f, height)));
    }

    /// <summary>Makes the bubble's delayed calls, because only components can.</summary>
    sealed class Clock : Component;
}
