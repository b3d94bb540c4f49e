using Velmora.Engine.Sound.Synth;

namespace Velmora.UI;

/// <summary>
/// Plays the interface's short sounds at the ears. The same sound twice within a tenth of a second is one: an impatient
/// double click doesn't rattle.
/// </summary>
public sealed class AudioManager : Manager<AudioManager>
{
    const double RepeatSeconds = 0.1;
    const float Inaudible = 0.01f;

    public Recipe[] soundEffects = [];
    public Dictionary<string, Recipe> dictionarySounds = [];
    public AudioListener? mListener;
    public AudioSource[] audioSources = [];
    public double mLastTimestamp = double.NegativeInfinity;
    public Recipe? mLastClip;

    /// <summary>The player's own wish, the same for all effects.</summary>
    public float Volume
    {
        get => Game.Mixer.Effects.Value;
        set => Game.Mixer.Effects.Value = value;
    }

    protected override void OnCreated()
    {
        var book = Game.Outside.Sounds;
        soundEffects = [.. book.Effects.Where(name => name.StartsWith("ui_")).Select(name => book.Effect(name)!)];
        dictionarySounds = soundEffects.ToDictionary(clip => clip.Name);
    }

    /// <summary>What all keys have that have no sound of their own.</summary>
    public void PlayClick() => PlaySound("ui_button_press", volume: 1, pitch: 1);

    protected override void Start()
    {
        Game.Canvas.PressedInSilence += PlayClick;
        mListener ??=
            Game.Root.FindAllBelow<AudioListener>().Find(listener => listener.IsRunning)
            ?? CameraController.Instance.Object.Add<AudioListener>();
        audioSources = [.. Enumerable.Range(0, 3).Select(_ => mListener.Object.Add<AudioSource>())];
    }

    public void PlaySound([ContentName(ContentKind.Sound)] string clip, float volume, float pitch, float delay = 0)
    {
        if (!dictionarySounds.TryGetValue(clip, out var found))
            Game.Outside.Log($"Sound effect {clip} not found");
        else if (delay > 0)
            Call(() => PlaySound(found, volume, pitch), delay);
        else
            PlaySound(found, volume, pitch);
    }

    public void PlaySound(Recipe? clip, float volume, float pitch) => PlaySoundEffect(clip, volume, pitch);

    /// <returns>The source that plays it, or null when nothing is heard.</returns>
    public AudioSource? PlaySoundEffect(Recipe? clip, float volume = 1, float pitch = 1)
    {
        var now = Game.Time.Real.Now;
        if (clip == mLastClip && now < mLastTimestamp + RepeatSeconds)
            return null;
        (mLastClip, mLastTimestamp) = (clip, now);
        if (Volume * volume <= Inaudible || clip is null || mListener is null)
            return null;

        var source = Array.Find(audioSources, source => !source.isPlaying) ?? audioSources[0];
        source.pitch = pitch;
        source.PlayOneShot(clip, volume);
        return source;
    }
}

/// <summary>The ears of the game: what is near them is loud.</summary>
public sealed class AudioListener : Component, IUpdated
{
    public void Update() => Game.Mixer.Listener = Object.Position;

    protected override void OnDisabled() => Game.Mixer.Listener = null;
}

/// <summary>A place that sounds come from.</summary>
public sealed class AudioSource : Component
{
    public float pitch = 1;

    public bool isPlaying => Game.Mixer.IsPlayingFor(this);

    /// <summary>Lies over whatever still sounds here.</summary>
    public void PlayOneShot(Recipe clip, float volume) =>
        Game.Mixer.Play(clip.Name, volume: volume, pitch: pitch, owner: this);
}
