namespace Velmora.UI;

/// <summary>A switch with a ball, which lies at the right when it is on.</summary>
public sealed class Switch : Toggle
{
    readonly Image ball;

    public Switch(bool isOn = false, Action<bool>? changed = null)
        : base(isOn, changed)
    {
        Add(ball = new Image());
        OnTurned();
    }

    protected override void OnTurned() => ball.Picture = Game.Pictures[IsOn ? "panels/toggle-on" : "panels/toggle-off"];
}

/// <summary>A small box to tick, for one of several things in a row.</summary>
public sealed class TickBox : Toggle
{
    readonly Image box;

    public TickBox(bool isOn = false, Action<bool>? changed = null)
        : base(isOn, changed)
    {
        Add(box = new Image());
        OnTurned();
    }

    protected override void OnTurned() =>
        box.Picture = Game.Pictures[IsOn ? "panels/tick_box-on" : "panels/tick_box-off"];
}

/// <summary>A slider with a golden knob in a groove.</summary>
public sealed class KnobSlider : Slider
{
    const float KnobSize = 18;

    readonly Image fill = new("panels/slider_fill");
    readonly Image knob = new("panels/knob");

    public KnobSlider(float value = 0, Action<float>? changed = null, float least = 0, float most = 1)
        : base(value, changed, least, most)
    {
        Add(new Image("panels/slider_groove").Fill(new Insets(0, 4, 0, 4)));
        Add(fill.Fill((2, 6)));
        Add(knob.At(Anchor.Left));
        this.High(KnobSize);
        OnMovedTo(Share);
    }

    protected override void OnResized() => OnMovedTo(Share);

    protected override void OnMovedTo(float share)
    {
        fill.Amount = share;
        knob.AnchoredPosition = new Vector2(MathF.Round((Width - KnobSize) * share), 0);
    }
}
