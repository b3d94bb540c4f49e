namespace Velmora.UI;

/// <summary>Words in a bubble whose tip points at something. It springs up, and a press closes it.</summary>
public class Balloon : Column
{
    const float OpenSeconds = 0.4f;
    const float CloseSeconds = 0.2f;

    /// <summary>Distance from the balloon to the widget at which it points.</summary>
    const float Distance = 4;

    /// <summary>The least distance from the balloon to the window's sides.</summary>
    const float Rim = 4;

    /// <summary>How far the tip hangs below the balloon's edge.</summary>
    const float TipReach = 5;

    readonly Image tip;

    public Balloon(float width = 140)
        : base(gap: 6, padding: (10, 8))
    {
        base.Add(new Image("panels/balloon").Fill().Floating());
        base.Add(tip = new Image("panels/balloon_tip").Floating());
        PointDown(Anchor.Bottom);
        base.Add(Text = new Label(style: Lettering.Text));
        Pivot = Anchor.Bottom;
        this.Wide(width);
        IsActiveItself = false;
    }

    public Label Text { get; }

    /// <summary>Lets the tip hang down from a point on the balloon's lower edge.</summary>
    /// <param name="x">Distance from that point to the right.</param>
    public void PointDown(Vector2 from, float x = 0) => tip.At(from, x, -TipReach).LocalScale = Vector2.One;

    /// <summary>
    /// Places the balloon above a widget. At the window's edge the balloon moves inwards, and only its tip points at
    /// the widget.
    /// </summary>
    public void StandAbove(Widget widget) => PointDown(Anchor.Bottom, StandAt(widget, Anchor.Top, Distance));

    /// <summary>Places the balloon below a widget, where something above the widget has to stay visible.</summary>
    public void StandBelow(Widget widget)
    {
        tip.At(Anchor.Top, StandAt(widget, Anchor.Bottom, -Distance), TipReach).Pivot = Anchor.Bottom;
        tip.LocalScale = new Vector2(1, -1);
    }

    /// <returns>The horizontal distance from the balloon's middle to the widget.</returns>
    float StandAt(Widget widget, Vector2 edge, float distance)
    {
        var room = (Widget)Parent!;
        var place = room.ToLocal(widget.ToScene(widget.Corner + widget.Size * edge));
        var left = room.Corner.X;
        var right = left + room.Size.X;
        // While nothing stands beside the game, the balloon may use the window's whole width.
        if (VirtualGamepadEnabler.InstanceOrNull is { panelLandscape.IsClear: true })
        {
            var side = Game.Canvas.Size.X / 2;
            left = room.ToLocal(new Vector2(-side, 0)).X;
            right = room.ToLocal(new Vector2(side, 0)).X;
        }
        var inside = Width / 2 + Rim;
        var x = Math.Clamp(place.X, left + inside, right - inside);
        Pivot = Vector2.One - edge;
        LocalPosition = new Vector2(x, place.Y + distance);
        return place.X - x;
    }

    public void Open(float delay = 0)
    {
        this.KillTweens();
        LocalScale = Vector2.Zero;
        IsActiveItself = true;
        this.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack).Delay(delay).InRealTime();
    }

    public void Close()
    {
        if (!IsActiveItself)
            return;
        this.KillTweens();
        this.ScaleTo(0, CloseSeconds).InRealTime().OnDone(() => IsActiveItself = false);
    }
}
