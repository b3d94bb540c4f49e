using System.Numerics;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound;

/// <summary>
/// All that the running game lets be heard. Effects are asked for by name; a name that nobody wrote is silent and told
/// once. Without a speaker everything goes on by the same clock, unheard.
/// </summary>
public sealed class Mixer
{
    const int MostAtOnce = 32;
    const int RenderedAtOnce = 125_000; // samples; a millisecond or two
    const float StopSeconds = 0.04f; // cut off in mid-swing, a sound would click
    const float VariedPitch = 0.04f;

    readonly SoundBook book;
    readonly Dictionary<string, Channel?> channels = [];
    readonly List<Fader> faders = [];
    readonly List<Sounding> playing = [];
    readonly Stack<Sounding> resting = [];
    readonly Queue<string> toRender;
    ISpeaker? speaker;
    Hiss chance = new(1);
    bool isPaused;

    public Mixer(SoundBook book, ISpeaker? speaker = null)
    {
        this.book = book;
        this.speaker = speaker;
        toRender = new Queue<string>(book.Effects);
        Music = new Music(book, message => Log(message));
        faders.AddRange([Master, Effects]);
    }

    public Music Music { get; }

    /// <summary>Everything, music too.</summary>
    public Fader Master { get; } = new();

    /// <summary>All effects.</summary>
    public Fader Effects { get; } = new();

    /// <summary>Where the ears are, normally the camera. Without a place every effect is heard as if it were near.</summary>
    public Vector2? Listener { get; set; }

    /// <summary>Told of names that nobody wrote and of texts with a mistake, once each.</summary>
    public Action<string> Log { get; set; } = Console.Error.WriteLine;

    /// <summary>Told each effect's name when somebody asks for it.</summary>
    public event Action<string>? Asked;

    /// <summary>How often somebody has asked for an effect.</summary>
    internal int Asks { get; private set; }

    /// <summary>May come later than the first sounds: opening a sound card takes a moment.</summary>
    public ISpeaker? Speaker
    {
        get => speaker;
        set
        {
            foreach (var sound in playing)
                sound.Hush();
            Music.Hush();
            speaker = value;
        }
    }

    /// <summary>All effects are rendered: none makes a frame longer any more.</summary>
    public bool IsReady => toRender.Count == 0;

    /// <summary>Everything stands still, fades and delays too.</summary>
    public bool IsPaused
    {
        get => isPaused;
        set
        {
            if (isPaused == value)
                return;
            isPaused = value;
            foreach (var sound in playing)
                sound.Hold(value);
            Music.Hold(value);
        }
    }

    /// <summary>The volume of all effects of this name.</summary>
    public Fader VolumeOf(string name) => Find(name)?.Volume ?? new Fader();

    /// <summary>Plays an effect, once or until it's stopped when it is a loop. It begins with the next update.</summary>
    /// <param name="at">Where it sounds in the scene. Without a place it's as near as can be, like a button's click.</param>
    /// <param name="pitch">A factor: 2 is an octave higher.</param>
    /// <param name="delay">Seconds until it begins.</param>
    /// <param name="owner">
    /// Whom it belongs to, so that all his sounds can end together. It follows an <see cref="ISoundOwner"/>.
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
        if (Find(name) is not { } channel)
            return;

        // The same sound twice at the same moment is one sound, as loud as the louder.
        if (owner is null && TwinOf(channel, delay) is { } twin)
        {
            if (twin.Volume < volume)
                (twin.Volume, twin.Place) = (volume, at);
            return;
        }

        if (!resting.TryPop(out var sound))
            sound = new Sounding();
        if (!channel.Recipe.IsTuned)
            pitch *= 1 + VariedPitch * chance.Next();
        sound.Begin(channel, at, volume, pitch, delay, owner);
        playing.Add(sound);
    }

    Sounding? TwinOf(Channel channel, float delay)
    {
        foreach (var sound in playing)
            if (sound.IsTwin(channel, delay))
                return sound;
        return null;
    }

    public bool IsPlaying(string name) => playing.Exists(sound => !sound.IsLeaving && sound.Name == name);

    public bool IsPlayingFor(object owner) => playing.Exists(sound => !sound.IsLeaving && sound.Owner == owner);

    /// <summary>Ends all effects of this name, also those still to begin.</summary>
    public void Stop(string name) => FadeOut(name, StopSeconds);

    /// <summary>Fades all effects of this name out and ends them; those that begin later are as loud as ever.</summary>
    public void FadeOut(string name, float seconds)
    {
        foreach (var sound in playing)
            if (sound.Name == name)
                sound.Leave(seconds);
    }

    public void StopAllOf(object owner) => FadeOutAllOf(owner, StopSeconds);

    public void FadeOutAllOf(object owner, float seconds)
    {
        foreach (var sound in playing)
            if (sound.Owner == owner)
                sound.Leave(seconds);
    }

    /// <summary>Once a frame, after the game's steps, with the real seconds since the last time.</summary>
    public void Update(float realSeconds)
    {
        if (speaker is not null)
        {
            speaker.Update();
            RenderSome();
        }
        if (isPaused)
            return;

        foreach (var fader in faders)
            fader.Advance(realSeconds);
        for (var i = 0; i < playing.Count; i++)
            if (!Advance(playing[i], realSeconds))
                playing.RemoveAt(i--);
        Music.Update(realSeconds, speaker, Master.Value);
    }

    /// <returns>False when it's over.</returns>
    bool Advance(Sounding sound, float seconds)
    {
        if (!sound.Advance(seconds))
        {
            sound.Hush();
            resting.Push(sound);
            return false;
        }
        if (sound.IsWaiting)
            return true;

        if (sound.Owner is ISoundOwner { IsDestroyed: false } owner)
            sound.Place = owner.Position;
        else if (sound is { Owner: ISoundOwner, Recipe.Repeats: true, IsLeaving: false })
            sound.Leave(StopSeconds);

        var how = sound.HeardFrom(Listener, Effects.Value * Master.Value);
        if (sound.HasBegun)
            sound.Change(how);
        else
            sound.Sound(speaker is not null && MakeRoom(how.Volume) ? speaker : null, how);
        return true;
    }

    /// <summary>When too much sounds at once, the quietest gives way, be it the new one.</summary>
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
        if (heard < MostAtOnce)
            return true;
        if (quietest is null || quietest.HeardVolume > volume)
            return false;
        quietest.Hush();
        return true;
    }

    /// <summary>Renders effects before anybody asks for them, a little each time.</summary>
    void RenderSome()
    {
        for (var samples = 0; samples < RenderedAtOnce && toRender.TryPeek(out var name); )
            if (Find(name)?.Recipe.RenderOn() is { } done and > 0)
                samples += done;
            else
                toRender.Dequeue();
    }

    Channel? Find(string name)
    {
        if (channels.TryGetValue(name, out var channel))
            return channel;
        try
        {
            if (book.Effect(name) is { } recipe)
                faders.Add((channel = new Channel(recipe)).Volume);
            else if (book.Effects.Count > 0) // a test may do without any sounds
                Log($"No sound is called \"{name}\".{Likely.Name(name, book.Effects)}");
        }
        catch (FormatException mistake)
        {
            Log(mistake.Message);
        }
        return channels[name] = channel;
    }
}
