/*
 * Turns the slider's share into the fill's amount and the knob's place, both set in OnMovedTo,
 * which also runs at construction and on resizing.
 */
namespace Velmora.UI;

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
        // The knob travels the width less its own size: 118 wide at a share of 0.5 gives 50.
        knob.AnchoredPosition = new Vector2(MathF.Round((Width - KnobSize) * share), 0);
    }
}
