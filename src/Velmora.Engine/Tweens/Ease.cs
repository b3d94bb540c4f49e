namespace Velmora.Engine.Tweens;

/// <summary>How a change is spread over its time. Back overshoots, Elastic swings, Bounce hops like a ball.</summary>
public enum Ease
{
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
}

public static class Eases
{
    /// <summary>How far the Back eases run over their goal: with this number, by a tenth of the way.</summary>
    const float Overshoot = 1.70158f;

    /// <summary>How long a swing of the Elastic eases lasts, as a share of the whole time.</summary>
    const float SwingPeriod = 0.3f;

    /// <summary>The eases of a shape, which follow each other in <see cref="Ease"/>: In, Out, InOut.</summary>
    const int EasesOfShape = 3;

    /// <summary>Returns the share of the change that is done after this share of the time.</summary>
    public static float At(this Ease ease, float t)
    {
        if (ease == Ease.Linear)
            return t;
        var number = ease - Ease.InSine;
        var shape = (Shape)(number / EasesOfShape);
        return (number % EasesOfShape) switch
        {
            0 => In(shape, t),
            1 => 1 - In(shape, 1 - t),
            _ => t < 0.5f ? In(shape, t * 2) / 2 : 1 - In(shape, 2 - t * 2) / 2,
        };
    }

    /// <summary>The shapes, in the same order as their eases in <see cref="Ease"/>.</summary>
    enum Shape
    {
        Sine,
        Quad,
        Cubic,
        Quart,
        Quint,
        Expo,
        Circ,
        Back,
        Elastic,
        Bounce,
    }

    static float In(Shape shape, float t) =>
        shape switch
        {
            Shape.Sine => 1 - MathF.Cos(t * MathF.PI / 2),
            Shape.Quad => t * t,
            Shape.Cubic => t * t * t,
            Shape.Quart => t * t * t * t,
            Shape.Quint => t * t * t * t * t,
            Shape.Expo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
            Shape.Circ => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t)),
            Shape.Back => t * t * ((Overshoot + 1) * t - Overshoot),
            Shape.Elastic => t is <= 0 or >= 1
                ? t
                : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - SwingPeriod / 4) * 2 * MathF.PI / SwingPeriod),
            _ => 1 - Bounce(1 - t),
        };

    static float Bounce(float t)
    {
        const float strength = 7.5625f;
        const float span = 2.75f;
        if (t < 1 / span)
            return strength * t * t;
        var (middle, height) = t switch
        {
            < 2 / span => (1.5f / span, 0.75f),
            < 2.5f / span => (2.25f / span, 0.9375f),
            _ => (2.625f / span, 0.984375f),
        };
        t -= middle;
        return strength * t * t + height;
    }
}
