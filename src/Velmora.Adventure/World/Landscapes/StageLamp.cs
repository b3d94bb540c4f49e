namespace Velmora.World.Landscapes;

/// <summary>A lamp in a stage's frame. It flashes when somebody on the stage deserves it.</summary>
public sealed class StageLamp : Component
{
    const string Art = "proscenium/lamp";

    /// <summary>Seconds that a flash needs from one lamp to the next.</summary>
    const float StepSeconds = 0.025f;

    const float RiseSeconds = 0.06f;
    const float FadeSeconds = 0.45f;

    Sprite glow = null!;
    int step;

    /// <param name="step">How many lamps are before this one when a flash runs round the frame.</param>
    internal static void Mount(Layout layout, int x, int y, int step) =>
        layout.Inhabit(
            x,
            y,
            y,
            place =>
            {
                place.Add(new Sprite(Art));
                var glow = place.AddChild("Glow").Add(new Sprite($"{Art}-lit") { Alpha = 0 });
                place.Add(new StageLamp { glow = glow, step = step });
            }
        );

    /// <summary>Lights the lamp for a moment, in one of the colours of its sheet.</summary>
    public void Flash(string color)
    {
        ColorSwapTool.Instance.Dye(glow, color);
        glow.KillTweens();
        var rise = glow.FadeTo(1, RiseSeconds).Delay(step * StepSeconds);
        glow.FadeTo(0, FadeSeconds).After(rise);
    }
}
