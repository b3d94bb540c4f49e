using System.Numerics;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound;

/// <summary>
/// Plays all sounds of the running game. Effects are asked for by name; an unknown name is silent and logged once.
/// Without a speaker, everything runs by the same clock, unheard.
/// </summary>
public sealed class Mixer
{
    const int MostEffects = 32;

    /// <summary>Seconds in which a stopped sound fades out. Cut off at once, it would click.</summary>
    const float StopSeconds = 0.04f;

    /// <summary>How much the pitch of an effect varies, so that repeated steps don't sound like a machine.</summary>
    const float PitchVariation = 0.04f;

    readonly Channels channels;
    readonly List<Sounding> playing = [];
    readonly Stack<Sounding> unused = [];
    ISpeaker? speaker;
    Hiss chance = new(1);

    public Mixer(SoundBook book, ISpeaker? speaker = null)
    {
        this.speaker = speaker;
        channels = new Channels(book, message => Log(message));
        Music = new Music(book, message => Log(message));
        Pauses.Changed += SetPaused;
    }

    public Music Music { get; }

    /// <summary>The volume of everything, including the music.</summary>
    public Fader Master { get; } = new();

    /// <summary>The volume of all effects.</summary>
    public Fader Effects { get; } = new();

    /// <summary>
    /// The listener's position, normally the camera's. If it is null, every effect sounds as if it were near.
    /// </summary>
    public Vector2? Listener { get; set; }

    /// <summary>Writes a line once for each unknown name and each text with a mistake.</summary>
    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    /// <summary>Raised with the name of each effect that is asked for.</summary>
    public event Action<string>? Asked;

    /// <summary>
    /// Raised with the name of each effect when it begins to sound. One that was stopped before, while it waited for
    /// its delay, is never heard.
    /// </summary>
    public event Action<string, Loudspeaking>? Heard;

    /// <summary>The number of effects that were asked for so far.</summary>
    internal int Asks { get; private set; }

    /// <summary>The speaker, which may be set after the first sounds: opening a sound card takes a moment.</summary>
    public ISpeaker? Speaker
    {
        get => speaker;
        set
        {
            foreach (var sound in playing)
                sound.Silence();
            Music.Silence();
            speaker = value;
        }
    }

    /// <summary>Whether all effects are rendered. Then none delays a frame any more.</summary>
    public bool IsReady => channels.IsReady;

    /// <summary>While held, everything stands still, including fades and delays.</summary>
    public Holds Pauses { get; } = new("SoundPauses");

    public bool IsPaused => !Pauses.AreFree;

    /// <summary>Returns the volume control for all effects of this name.</summary>
    public Fader VolumeOf(string name) => channels.Find(name)?.Volume ?? new Fader();

    /// <summary>Plays an effect once, or a loop until it is stopped. It starts with the next update.</summary>
    /// <param name="at">
    /// The sound's position in the scene. Without one it plays at full volume, like a button's click.
    /// </param>
    /// <param name="pitch">A factor: 2 is an octave higher.</param>
    /// <param name="delay">Seconds until the effect starts.</param>
    /// <param name="owner">
    /// The object that the sound belongs to, so that all its sounds can end together. A sound follows the position of
    /// an <see cref="ISoundOwner"/>.
    /// </param>
    public void Play(
        [ContentName(ContentKind.Sound)] string name,
        Vector2? at = null,
        float volume = 1,
        float pitch = 1,
        float delay = 0,
        object? owner = null
    )
    {
        Asks++;
        Asked?.Invoke(name);
        if (channels.Find(name) is not { } channel)
            return;

        // The same sound twice at the same moment plays only once.
        if (owner is null && TwinOf(channel, delay) is { } twin)
        {
            twin.StandFor(at, volume, Listener);
            return;
        }

        if (!unused.TryPop(out var sound))
            sound = new Sounding();
        if (!channel.Recipe.IsTuned)
            pitch *= 1 + PitchVariation * chance.Next();
        sound.Begin(channel, at, volume, pitch, delay, owner);
        playing.Add(sound);
    }

    public bool IsPlaying(string name) => playing.Exists(sound => !sound.IsFadingOut && sound.Name == name);

    public bool IsPlayingFor(object owner) => playing.Exists(sound => !sound.IsFadingOut && sound.Owner == owner);

    /// <summary>Stops all effects of this name, including those that haven't started yet.</summary>
    public void Stop(string name) => FadeOut(name, StopSeconds);

    /// <summary>Fades out all effects of this name and ends them; later ones play at the usual volume.</summary>
    public void FadeOut(string name, float seconds)
    {
        foreach (var sound in playing)
            if (sound.Name == name)
                sound.FadeOut(seconds);
    }

    public void StopAllOf(object owner) => FadeOutAllOf(owner, StopSeconds);

    public void FadeOutAllOf(object owner, float seconds)
    {
        foreach (var sound in playing)
            if (sound.Owner == owner)
                sound.FadeOut(seconds);
    }

    /// <summary>Advances all sounds by the real seconds since the last call.</summary>
    public void Update(float realSeconds)
    {
        if (speaker is not null)
        {
            speaker.Update();
            channels.RenderSome();
        }
        if (IsPaused)
            return;

        Master.Advance(realSeconds);
        Effects.Advance(realSeconds);
        channels.Advance(realSeconds);
        for (var i = 0; i < playing.Count; i++)
            if (!Advance(playing[i], realSeconds))
                playing.RemoveAt(i--);
        Music.Update(realSeconds, speaker, Master.Value);
    }

    void SetPaused(bool isPaused)
    {
        foreach (var sound in playing)
            sound.SetPaused(isPaused);
        Music.SetPaused(isPaused);
    }

    Sounding? TwinOf(Channel channel, float delay)
    {
        foreach (var sound in playing)
            if (sound.IsTwin(channel, delay))
                return sound;
        return null;
    }

    /// <returns>False when the sound is over.</returns>
    bool Advance(Sounding sound, float seconds)
    {
        if (!sound.Advance(seconds))
        {
            sound.Silence();
            unused.Push(sound);
            return false;
        }
        if (sound.IsWaiting)
            return true;

        if (sound.Owner is ISoundOwner { IsDestroyed: false } owner)
            sound.Place = owner.Position;
        else if (sound is { Owner: ISoundOwner, Recipe.Repeats: true, IsFadingOut: false })
            sound.FadeOut(StopSeconds);

        var how = sound.HeardFrom(Listener, Effects.Value * Master.Value);
        if (sound.IsHeard)
            sound.Change(how);
        else if (!sound.HasBegun || sound.Recipe.Repeats)
        {
            // A loop that found too many others, or no speaker yet, tries again until it is heard.
            var begins = !sound.HasBegun;
            sound.Sound(speaker is not null && MakeRoom(how.Volume) ? speaker : null, how);
            if (begins)
                Heard?.Invoke(sound.Name, how);
        }
        return true;
    }

    /// <summary>Stops the quietest effect if too many play at once.</summary>
    /// <param name="volume">The volume of the effect that is to begin.</param>
    /// <returns>False if that effect would be the quietest itself.</returns>
    bool MakeRoom(float volume)
    {
        var heard = 0;
        Sounding? quietest = null;
        foreach (var sound in playing)
            if (sound.IsHeard)
            {
                heard++;
                if (!sound.Recipe.Repeats && (quietest is null || sound.HeardVolume < quietest.HeardVolume))
                    quietest = sound;
            }
        if (heard < MostEffects)
            return true;
        if (quietest is null || quietest.HeardVolume > volume)
            return false;
        quietest.Silence();
        return true;
    }
}
