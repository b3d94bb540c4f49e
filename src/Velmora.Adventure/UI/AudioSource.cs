using Velmora.Engine.Sound.Synth;

namespace Velmora.UI;

/// <summary>A place in the world that sounds come from.</summary>
public sealed class AudioSource : Component
{
    public float pitch = 1;

    public bool isPlaying => Game.Mixer.IsPlayingFor(this);

    /// <summary>Plays a sound on top of whatever this source still plays.</summary>
    public void PlayOneShot(Recipe clip, float volume) =>
        Game.Mixer.Play(clip.Name, volume: volume, pitch: pitch, owner: this);
}
