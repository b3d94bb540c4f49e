using System.Diagnostics;
using Velmora.Engine.Sound;
using Velmora.Engine.Sound.Synth;
using Velmora.Engine.Time;

namespace Velmora.Bench;

/// <summary>Measures the cost of synthesizing all sounds from their text.</summary>
sealed class Sounds : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        var speaker = new DeafSpeaker();
        var mixer = new Mixer(SoundBook.LoadInstalled(), speaker);
        var steps = 0;
        for (; !mixer.IsReady; steps++)
            mixer.Update((float)GameTime.StepSeconds);
        yield return new("effects ready after start", steps * GameTime.StepSeconds, "s", Most: 3);

        const int seconds = 120;
        mixer.Music.Play("world_forest_level_loop_FROM_town");
        Pass(mixer, seconds);
        var busy = Process.GetCurrentProcess().TotalProcessorTime;
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        Pass(mixer, seconds);
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        busy = Process.GetCurrentProcess().TotalProcessorTime - busy;
        yield return new("music", 100 * busy.TotalSeconds / seconds, "% of a core", Most: 1);
        yield return new("garbage of two minutes of music", garbage, "bytes", Most: 0);
    }

    static void Pass(Mixer mixer, int seconds)
    {
        for (var step = 0; step < seconds * GameTime.StepsPerSecond; step++)
            mixer.Update((float)GameTime.StepSeconds);
    }

    /// <summary>A silent speaker that takes samples as fast as a real one would play them.</summary>
    sealed class DeafSpeaker : ISpeaker, ISpeakerStream
    {
        double waiting;

        public int Waiting => (int)Math.Ceiling(waiting / Band.Rate * 10);
        public float Volume { get; set; }
        public bool IsPaused { get; set; }

        public ISpeakerVoice? Play(short[] samples, bool repeats, Loudspeaking how) => null;

        public ISpeakerStream OpenStream() => this;

        public void Update() => waiting = Math.Max(0, waiting - Band.Rate * GameTime.StepSeconds);

        public void Add(ReadOnlySpan<short> samples) => waiting += samples.Length / 2;

        public void Stop() { }
    }
}
