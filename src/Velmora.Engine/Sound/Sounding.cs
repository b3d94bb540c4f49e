using System.Numerics;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound;

/// <summary>One effect that is playing or waiting for its delay. The object is reused when the sound is over.</summary>
sealed class Sounding
{
    /// <summary>Seconds by which a sound card may play behind the game's clock.</summary>
    const float LateSeconds = 0.2f;

    /// <summary>The distance in tiles up to which a sound has its full volume.</summary>
    const float FullVolumeTiles = 6;
    const float VolumeLossPerTile = 0.06f;

    /// <summary>
    /// The least volume of effects without a reach: they tell the player something, so they are heard from everywhere.
    /// </summary>
    const float LeastVolume = 0.35f;

    /// <summary>The distance to the side at which a sound would come from one loudspeaker alone.</summary>
    const float TilesToFullPan = 14;

    /// <summary>How far a sound may really go to one side.</summary>
    const float MostPan = 0.8f;

    readonly Fader fade = new();
    Channel channel = null!;
    ISpeakerVoice? voice;
    Loudspeaking heard;
    float pitch;
    float delay;
    float age;
    bool isNew;

    public Recipe Recipe => channel.Recipe;
    public string Name => channel.Recipe.Name;
    public object? Owner { get; private set; }
    public Vector2? Place { get; set; }
    public float Volume { get; set; }

    public bool IsWaiting => delay > 0;
    public bool HasBegun { get; private set; }
    public bool IsFadingOut { get; private set; }
    public bool IsHeard => voice is not null;
    public float HeardVolume => heard.Volume;

    public void Begin(Channel channel, Vector2? place, float volume, float pitch, float delay, object? owner)
    {
        this.channel = channel;
        this.pitch = pitch;
        this.delay = delay;
        Place = place;
        Volume = volume;
        Owner = owner;
        isNew = true;
        HasBegun = false;
        IsFadingOut = false;
        age = 0;
        fade.Value = 1;
    }

    /// <summary>
    /// Whether another sound would begin together with this one, and so only make it louder.
    /// </summary>
    public bool IsTwin(Channel other, float otherDelay) =>
        isNew && channel == other && delay == otherDelay && Owner is null && !Recipe.Repeats && !IsFadingOut;

    /// <summary>Fades the sound out and ends it; a sound that hasn't started ends at once.</summary>
    public void FadeOut(float seconds)
    {
        IsFadingOut = true;
        fade.FadeTo(0, seconds);
    }

    /// <returns>False when the sound is over.</returns>
    public bool Advance(float seconds)
    {
        // The sound was asked for after the time that has just passed.
        if (isNew)
            seconds = 0;
        isNew = false;
        fade.Advance(seconds);
        if (IsFadingOut && (!fade.IsMoving || !HasBegun))
            return false;
        if (delay > 0)
        {
            delay -= seconds;
            return true;
        }
        age += seconds;
        var length = Recipe.Seconds / pitch + (voice is null ? 0 : LateSeconds);
        return Recipe.Repeats || age < length;
    }

    /// <summary>Starts the sound, on a speaker or only by the clock.</summary>
    public void Sound(ISpeaker? speaker, Loudspeaking how)
    {
        HasBegun = true;
        heard = how;
        voice = speaker?.Play(Recipe.Samples, Recipe.Repeats, how);
    }

    public void Change(Loudspeaking how)
    {
        if (voice is not null && how != heard)
        {
            heard = how;
            voice.How = how;
        }
    }

    public void SetPaused(bool paused)
    {
        if (voice is not null)
            voice.IsPaused = paused;
    }

    /// <summary>Gives the speaker's voice back; the sound goes on by the clock, unheard.</summary>
    public void Silence()
    {
        voice?.Stop();
        voice = null;
    }

    /// <summary>
    /// Lets this sound stand for its twin, too. Of both places it takes the one from which it is heard louder.
    /// </summary>
    public void StandFor(Vector2? twinPlace, float twinVolume, Vector2? listener)
    {
        if (twinVolume * Nearness(twinPlace, listener) <= Volume * Nearness(Place, listener))
            return;
        Place = twinPlace;
        Volume = twinVolume;
    }

    public Loudspeaking HeardFrom(Vector2? listener, float volume)
    {
        volume *= Volume * channel.Volume.Value * fade.Value;
        var aside = Place?.X - listener?.X ?? 0;
        return new Loudspeaking(
            volume * Nearness(Place, listener),
            Math.Clamp(aside / TilesToFullPan, -MostPan, MostPan),
            pitch
        );
    }

    /// <summary>The share of the volume that is left at the listener, from 0 to 1.</summary>
    float Nearness(Vector2? place, Vector2? listener)
    {
        if ((place - listener)?.Length() is not { } distance)
            return 1;
        return Recipe.Reach is { } reach
            ? Math.Clamp((reach - distance) / (reach - Math.Min(FullVolumeTiles, reach / 3)), 0, 1)
            : Math.Clamp(1 - VolumeLossPerTile * (distance - FullVolumeTiles), LeastVolume, 1);
    }
}
