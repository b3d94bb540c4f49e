/*
 * Records each effect and stream that the game opens, so that a test can look at them afterwards.
 * Time passes in Hear: in each frame the mixer is updated first and may add samples, then the
 * streams that aren't stopped use up what a listener would have heard. A stream counts in pairs of
 * samples, one for the left and one for the right.
 */
using Velmora.Engine.Sound;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Tests.Sound;

/// <summary>Records what the game plays instead of sending it to a sound card.</summary>
sealed class TestSpeaker : ISpeaker
{
    public List<Voice> Effects { get; } = [];
    public List<Stream> Streams { get; } = [];

    /// <summary>The streams that play at the moment.</summary>
    public IEnumerable<Stream> Sounding => Streams.Where(stream => !stream.IsStopped);

    public ISpeakerVoice Play(short[] samples, bool repeats, Loudspeaking how)
    {
        var voice = new Voice { How = how, Repeats = repeats };
        Effects.Add(voice);
        return voice;
    }

    public ISpeakerStream OpenStream()
    {
        var stream = new Stream();
        Streams.Add(stream);
        return stream;
    }

    public void Update() { }

    /// <summary>Lets time pass for the mixer and the ear.</summary>
    public void Hear(Mixer mixer, float seconds)
    {
        const float frame = 1 / 60f;
        // Half a frame is taken off because the added-up time isn't exact. Without it, 0.1 seconds
        // could take seven frames instead of six.
        for (var time = 0f; time < seconds - frame / 2; time += frame)
        {
            mixer.Update(frame);
            foreach (var stream in Sounding)
                stream.Hear(frame);
        }
    }

    public sealed class Voice : ISpeakerVoice
    {
        public Loudspeaking How { get; set; }
        public bool Repeats { get; init; }
        public bool IsPaused { get; set; }
        public bool IsStopped { get; private set; }

        public void Stop() => IsStopped = true;
    }

    public sealed class Stream : ISpeakerStream
    {
        readonly List<short> samples = [];
        double heard;
        int portion = 1;

        public float Volume { get; set; }
        public bool IsPaused { get; set; }
        public bool IsStopped { get; private set; }
        /// <summary>
        /// Counts the portions not yet heard to the end. With two portions of 500 pairs and 600
        /// pairs heard, 400 / 500 rounds up to 1.
        /// </summary>
        public int Waiting => (int)Math.Ceiling((samples.Count / 2 - heard) / portion);

        /// <summary>All samples of the left channel so far.</summary>
        public float[] Left => [.. samples.Where((_, i) => i % 2 == 0).Select(sample => sample / 32768f)];

        public void Add(ReadOnlySpan<short> more)
        {
            samples.AddRange(more);
            portion = more.Length / 2;
        }

        public void Stop() => IsStopped = true;

        /// <summary>
        /// Hearing stops at the last sample there is, so time spent on a dry stream isn't taken
        /// from samples added later.
        /// </summary>
        public void Hear(float seconds) =>
            heard = Math.Min(samples.Count / 2, heard + (IsPaused ? 0 : seconds * Band.Rate));
    }
}
