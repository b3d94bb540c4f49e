namespace Velmora.Engine.Sound.Synth;

/// <summary>A low-pass or band-pass filter whose frequency may change while it sounds.</summary>
struct Filter
{
    float first;
    float second;
    float slope;
    float damping;
    float scale;

    /// <summary>Sets the filter's frequency; a higher q makes it narrower.</summary>
    public void Tune(double hertz, double q)
    {
        slope = (float)Math.Tan(Math.PI * Math.Clamp(hertz, 20, 16000) / Synth.Band.Rate);
        damping = (float)(1 / q);
        scale = 1 / (1 + slope * (slope + damping));
    }

    public float Low(float input) => Next(input).Low;

    public float Band(float input) => Next(input).Band * damping;

    (float Low, float Band) Next(float input)
    {
        var band = (first + slope * (input - second)) * scale;
        var low = second + slope * band;
        first = 2 * band - first;
        second = 2 * low - second;
        return (low, band);
    }
}
