namespace Velmora.Engine.Sound;

/// <summary>What the mixer asks of a sound card. A test listens in its place; without any the game plays on, silent.</summary>
public interface ISpeaker
{
    /// <summary>Starts an effect, mono at <see cref="Synth.Band.Rate"/>. The array itself is its name: it never changes.</summary>
    /// <returns>Null when no more can sound at once.</returns>
    ISpeakerVoice? Play(short[] samples, bool repeats, Loudspeaking how);

    /// <summary>Opens a stereo stream, which begins with its first samples.</summary>
    ISpeakerStream OpenStream();

    /// <summary>Once a frame.</summary>
    void Update();
}

/// <summary>How an effect is heard: volume from 0 to 1, pan from -1 (left) to 1, pitch as a factor.</summary>
public readonly record struct Loudspeaking(float Volume, float Pan = 0, float Pitch = 1);

/// <summary>One sounding effect. After <see cref="Stop"/> it belongs to the speaker again.</summary>
public interface ISpeakerVoice
{
    Loudspeaking How { set; }
    bool IsPaused { set; }
    void Stop();
}

/// <summary>One stream of music.</summary>
public interface ISpeakerStream
{
    /// <summary>How many portions are still to be heard.</summary>
    int Waiting { get; }
    float Volume { set; }
    bool IsPaused { set; }

    /// <summary>Left and right in turn.</summary>
    void Add(ReadOnlySpan<short> samples);

    /// <summary>Ends at once and drops what waits.</summary>
    void Stop();
}
