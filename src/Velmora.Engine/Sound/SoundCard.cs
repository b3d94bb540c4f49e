using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Audio;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound;

/// <summary>The real speaker, and the only class that uses the audio library.</summary>
public sealed class SoundCard : ISpeaker
{
    readonly Dictionary<short[], Effect> effects = [];
    readonly Stack<Stream> restingStreams = [];

    SoundCard() { }

    /// <summary>
    /// Opens the sound card, which takes about 0.1 s. Returns null if this machine has none: the game then plays on
    /// silently.
    /// </summary>
    public static SoundCard? Open()
    {
        try
        {
            SoundEffect.Initialize();
            return new SoundCard();
        }
        catch (Exception problem) when (problem is NoAudioHardwareException or DllNotFoundException)
        {
            return null;
        }
    }

    public ISpeakerVoice? Play(short[] samples, bool repeats, Loudspeaking how)
    {
        if (!effects.TryGetValue(samples, out var effect))
            effects[samples] = effect = new Effect(samples, repeats);
        return effect.Play(how);
    }

    public ISpeakerStream OpenStream() => restingStreams.TryPop(out var stream) ? stream : new Stream(this);

    /// <summary>
    /// Lets the audio library free the places of finished sounds. It has 256, and never frees them by itself.
    /// </summary>
    public void Update() => FrameworkDispatcher.Update();

    /// <summary>A rendered effect in the sound card's memory, with its voices for reuse.</summary>
    sealed class Effect(short[] samples, bool repeats)
    {
        readonly SoundEffect sound = new(
            MemoryMarshal.AsBytes(samples.AsSpan()).ToArray(),
            Band.Rate,
            AudioChannels.Mono
        );
        readonly Stack<Voice> resting = [];

        public Voice? Play(Loudspeaking how)
        {
            if (!resting.TryPop(out var voice))
                voice = new Voice(sound.CreateInstance(), resting) { IsLooped = repeats };
            voice.How = how;
            return voice.TryPlay() ? voice : null;
        }
    }

    sealed class Voice(SoundEffectInstance instance, Stack<Voice> resting) : ISpeakerVoice
    {
        public bool IsLooped
        {
            init => instance.IsLooped = value;
        }

        public Loudspeaking How
        {
            set
            {
                instance.Volume = Math.Clamp(value.Volume, 0, 1);
                instance.Pan = Math.Clamp(value.Pan, -1, 1);
                // The library expects the pitch in octaves.
                instance.Pitch = Math.Clamp(MathF.Log2(value.Pitch), -1, 1);
            }
        }

        public bool IsPaused
        {
            set
            {
                if (value)
                    instance.Pause();
                else
                    instance.Resume();
            }
        }

        public bool TryPlay()
        {
            try
            {
                instance.Play();
                return true;
            }
            catch (InstancePlayLimitException)
            {
                resting.Push(this);
                return false;
            }
        }

        public void Stop()
        {
            instance.Stop();
            resting.Push(this);
        }
    }

    sealed class Stream(SoundCard card) : ISpeakerStream
    {
        readonly DynamicSoundEffectInstance instance = new(Band.Rate, AudioChannels.Stereo);
        byte[] bytes = [];
        bool isPaused;

        public int Waiting => instance.PendingBufferCount;

        public float Volume
        {
            set => instance.Volume = Math.Clamp(value, 0, 1);
        }

        public bool IsPaused
        {
            set
            {
                isPaused = value;
                if (value)
                    instance.Pause();
                else
                    instance.Resume();
            }
        }

        public void Add(ReadOnlySpan<short> samples)
        {
            var portion = MemoryMarshal.AsBytes(samples);
            if (bytes.Length != portion.Length)
                bytes = new byte[portion.Length];
            portion.CopyTo(bytes);
            instance.SubmitBuffer(bytes);
            if (!isPaused && instance.State == SoundState.Stopped)
                instance.Play();
        }

        public void Stop()
        {
            instance.Stop();
            isPaused = false;
            card.restingStreams.Push(this);
        }
    }
}
