using Velmora.Engine.Sound.Synth;

namespace Velmora.UI;

/// <summary>
/// Plays the interface's short sounds. The same sound twice within a tenth of a second plays only once, so that an
/// impatient double click doesn't rattle.
/// </summary>
public sealed class AudioManager : Manager<AudioManager>
{
    const double RepeatSeconds = 0.1;
    const float Inaudible = 0.01f;

    /// <summary>The number of the interface's sounds that can play at the same time.</summary>
    const int MostSources = 3;

    /// <summary>The interface's sounds, by their names in <see cref="dictionarySounds"/>.</summary>
    public Recipe[] soundEffects = [];
    public Dictionary<string, Recipe> dictionarySounds = [];
    public AudioListener? mListener;
    public AudioSource[] audioSources = [];

    /// <summary>The moment when <see cref="mLastClip"/> was asked for.</summary>
    public double mLastTimestamp = double.NegativeInfinity;
    public Recipe? mLastClip;

    /// <summary>The volume that the player has chosen for all sound effects.</summary>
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

    protected override void Start()
    {
        Game.Canvas.PressedInSilence += PlayClick;
        mListener ??=
            Game.Root.FindAllBelow<AudioListener>().Find(listener => listener.IsRunning)
            ?? CameraController.Instance.Object.Add<AudioListener>();
        audioSources = [.. Enumerable.Range(0, MostSources).Select(_ => mListener.Object.Add<AudioSource>())];
    }

    /// <summary>Plays the click of all buttons that have no sound of their own.</summary>
    public void PlayClick() => PlaySound("ui_button_press", volume: 1, pitch: 1);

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

    /// <returns>The source that plays the sound, or null if it can't be heard.</returns>
    public AudioSource? PlaySoundEffect(Recipe? clip, float volume = 1, float pitch = 1)
    {
        var now = Game.Time.Real.Now;
        if (clip == mLastClip && now < mLastTimestamp + RepeatSeconds)
            return null;
        mLastClip = clip;
        mLastTimestamp = now;
        if (Volume * volume <= Inaudible || clip is null || mListener is null)
            return null;

        var source = Array.Find(audioSources, source => !source.isPlaying) ?? audioSources[0];
        source.pitch = pitch;
        source.PlayOneShot(clip, volume);
        return source;
    }
}
