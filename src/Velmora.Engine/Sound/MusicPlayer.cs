using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound;

/// <summary>
/// One of two players, so that a clip can fade out while another fades in. It keeps a second of music waiting at the
/// speaker, to bridge a long frame. Fades change the speaker's volume and are therefore heard at once.
/// </summary>
sealed class MusicPlayer
{
    /// <summary>The samples that the speaker gets at a time.</summary>
    const int PortionSamples = 4096;

    /// <summary>The portions that wait at the speaker, which are a second of music.</summary>
    const int PortionsAhead = 11;
    const int PortionsPerFrame = 2;

    /// <summary>The time that the echo of the last note needs.</summary>
    const float RingSeconds = 3;

    readonly Band band;
    readonly Fader fade = new();
    readonly float[] left = new float[PortionSamples];
    readonly float[] right = new float[PortionSamples];
    readonly short[] both = new short[2 * PortionSamples];
    ISpeakerStream? stream;

    /// <summary>The part of a sample by which a silent band is behind the clock.</summary>
    double unplayed;

    /// <summary>Seconds since the last clip has ended.</summary>
    double ringing;
    bool isLeaving;

    public MusicPlayer(Func<MusicPlayer, Arrangement?> follow) => band = new Band(() => follow(this));

    public bool IsOn { get; private set; }

    public void Begin(float fadeSeconds)
    {
        Silence();
        IsOn = true;
        isLeaving = false;
        unplayed = 0;
        ringing = 0;
        band.Restart();
        fade.Value = fadeSeconds > 0 ? 0 : 1;
        fade.FadeTo(1, fadeSeconds);
    }

    public void FadeOut(float seconds)
    {
        isLeaving = true;
        fade.FadeTo(0, seconds);
    }

    public void SetPaused(bool paused)
    {
        if (stream is not null)
            stream.IsPaused = paused;
    }

    public void Silence()
    {
        stream?.Stop();
        stream = null;
    }

    public void Update(float seconds, ISpeaker? speaker, float volume)
    {
        if (!IsOn)
            return;
        fade.Advance(seconds);
        if ((isLeaving && !fade.IsMoving) || ringing > RingSeconds)
        {
            IsOn = false;
            Silence();
            return;
        }

        if (speaker is null)
        {
            unplayed += seconds * Band.Rate;
            band.Skip((int)unplayed);
            unplayed -= (int)unplayed;
            ringing += band.Clip is null ? seconds : 0;
            return;
        }
        stream ??= speaker.OpenStream();
        // With a sine curve, two clips that fade into each other stay as loud as one.
        stream.Volume = volume * MathF.Sin(fade.Value * MathF.PI / 2);
        for (var made = 0; made < PortionsPerFrame && stream.Waiting < PortionsAhead; made++)
            Feed(stream);
    }

    void Feed(ISpeakerStream to)
    {
        band.Fill(left, right);
        for (var i = 0; i < PortionSamples; i++)
        {
            both[2 * i] = ToWhole(left[i]);
            both[2 * i + 1] = ToWhole(right[i]);
        }
        to.Add(both);
        ringing += band.Clip is null ? (double)PortionSamples / Band.Rate : 0;
    }

    static short ToWhole(float value) => (short)(Math.Clamp(value, -1, 1) * short.MaxValue);
}
