namespace Velmora.Engine.Tweens;

/// <summary>A curve through points (time, value). It may overshoot, and needn't end at 1.</summary>
public sealed class Curve
{
    readonly (float Time, float Value)[] points;

    public Curve(params (float Time, float Value)[] points) => this.points = points;

    /// <summary>Returns the value at a time. The curve is smooth between its points, and flat where it turns.</summary>
    public float At(float time)
    {
        if (time <= points[0].Time)
            return points[0].Value;
        for (var i = 1; i < points.Length; i++)
        {
            if (time > points[i].Time)
                continue;
            var (from, to) = (points[i - 1], points[i]);
            var span = to.Time - from.Time;
            var t = (time - from.Time) / span;
            var t2 = t * t;
            var t3 = t * t * t;
            return (2 * t3 - 3 * t2 + 1) * from.Value
                + (t3 - 2 * t2 + t) * span * Slope(i - 1)
                + (3 * t2 - 2 * t3) * to.Value
                + (t3 - t2) * span * Slope(i);
        }
        return points[^1].Value;
    }

    float Slope(int index)
    {
        if (index == 0 || index == points.Length - 1)
            return 0;
        var before = points[index - 1];
        var here = points[index];
        var after = points[index + 1];
        var arriving = here.Value - before.Value;
        var leaving = after.Value - here.Value;
        return arriving * leaving <= 0 ? 0 : (after.Value - before.Value) / (after.Time - before.Time);
    }
}
