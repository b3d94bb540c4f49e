namespace Velmora.Engine.Sound;

/// <summary>
/// The connection between the mixer and a sound card. Tests take its place; without a speaker the game plays on
/// silently.
/// </summary>
public interface ISpeaker
{
    /// <summary>
    /// Starts an effect, in mono at <see cref="Synth.Band.Rate"/>. The speaker recognises effects by their array, so
    /// its content must never change.
    /// </summary>
    /// <returns>Null if no more effects can play at once.</returns>
    ISpeakerVoice? Play(short[] samples, bool repeats, Loudspeaking how);

    /// <summary>Opens a stereo stream, which starts to play with its first samples.</summary>
    ISpeakerStream OpenStream();

    /// <summary>Called once per frame.</summary>
    void Update();
}

/// <summary>How an effect is played: volume from 0 to 1, pan from -1 (left) to 1 (right), pitch as a factor.</summary>
public readonly record struct Loudspeaking(float Volume, float Pan = 0, float Pitch = 1);

/// <summary>One effect that is playing. After <see cref="Stop"/> the speaker may reuse it.</summary>
public interface ISpeakerVoice
{
    Loudspeaking How { set; }
    bool IsPaused { set; }
    void Stop();
}

/// <summary>One stream of music.</summary>
public interface ISpeakerStream
{
    /// <summary>The number of portions that are still waiting to be played.</summary>
    int Waiting { get; }
    float Volume { set; }
    bool IsPaused { set; }

    /// <summary>Adds samples, alternately for left and right.</summary>
    void Add(ReadOnlySpan<short> samples);

    /// <summary>Stops at once and drops the waiting samples.</summary>
    void Stop();
}
