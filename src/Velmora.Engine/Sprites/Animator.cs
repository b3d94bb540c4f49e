using Velmora.Engine.Art;
using Velmora.Engine.Time;

namespace Velmora.Engine.Sprites;

/// <summary>
/// Plays a subject's clips on the sprite or image of its object. It begins with the clip "Idle" if there is one.
/// Switched off, it stands still and keeps its place.
/// </summary>
public sealed class Animator : Component, IUpdated
{
    const string Idle = "Idle";

    /// <summary>The error of adding up times, in seconds. It must not put off a picture that is due.</summary>
    const double Tolerance = 1e-5;

    readonly Dictionary<string, Action> listeners = [];
    IAnimated? shownOn;
    Subject? subject;
    Subject? subjectAsMade;
    Clip? clipAsMade;
    Clip? clip;
    int clipsBegun;
    int step;
    double secondsInStep;
    double lastMoment;
    bool isOver;
    bool hasToCall;

    public Animator() { }

    public Animator(string subject) => Subject = Game.Current.Pictures.Subject(subject);

    /// <summary>
    /// The subject whose clips are played. Another subject, such as new clothes, continues in the middle of the
    /// movement if it has a clip of the same name.
    /// </summary>
    public Subject? Subject
    {
        get => subject;
        set
        {
            subject = value;
            var successor = value?.Clips.GetValueOrDefault(State);
            if (successor is not null && successor.Steps.Count > step)
                clip = successor;
            else
                Begin(successor ?? value?.Clips.GetValueOrDefault(Idle), 0);
            Show();
        }
    }

    /// <summary>The current clip's name; empty if none plays.</summary>
    public string State => clip?.Name ?? "";

    /// <summary>Whether the last picture has had its time and nothing follows.</summary>
    public bool IsOver => isOver || clip is null;

    public float Speed { get; set; } = 1;

    /// <summary>The animation goes on while the game is paused.</summary>
    public bool IsInRealTime { get; set; }

    /// <summary>Sets the action for a name that clips call out. Each name has only one action.</summary>
    public Animator On(string call, Action answer)
    {
        listeners[call] = answer;
        return this;
    }

    /// <summary>Plays a clip from its beginning, or from a share of its length: 1 is its last picture.</summary>
    public void Play([ContentName(ContentKind.Clip)] string name, float at = 0)
    {
        if (subject is null)
            return;
        if (subject.Clips.TryGetValue(name, out var wanted))
            Begin(wanted, at);
        else
            Game.Pictures.Miss($"clip of {subject.Name}", name, subject.Clips.Keys);
        Show();
    }

    /// <summary>Continues another animator's movement at the same point, if this subject has the same clip.</summary>
    public void Join(Animator other)
    {
        if (subject?.Clips.GetValueOrDefault(other.State) is not { } same || same.Steps.Count <= other.step)
            return;
        Begin(same, 0);
        step = other.step;
        secondsInStep = other.secondsInStep;
        isOver = other.isOver;
        hasToCall = false;
        Speed = other.Speed;
        Show();
    }

    /// <summary>
    /// Changes to a clip. If it is a loop that is playing already, it goes on; anything else starts again.
    /// </summary>
    public void Trigger(string name)
    {
        if (State != name || clip is not { Loops: true })
            Play(name);
    }

    public void Update()
    {
        var passed = Clock.Now - lastMoment;
        lastMoment = Clock.Now;
        if (isOver || clip is null || passed <= 0)
            return;

        var before = (clip, step);
        Advance(passed * Speed);
        if (clip is { IsSmooth: true } || before != (clip, step))
            Show();
    }

    protected override void OnCreated() => Show();

    protected override void OnEnabled() => lastMoment = Clock.Now;

    /// <summary>Shows the picture again, because the sprite may have joined the object after the animator.</summary>
    protected override void Start() => Show();

    protected override void OnMade()
    {
        subjectAsMade = subject;
        clipAsMade = clip;
    }

    protected override void Reset()
    {
        Speed = 1;
        subject = subjectAsMade;
        Begin(clipAsMade, 0);
        Show();
    }

    Clock Clock => IsInRealTime ? Game.Time.Real : Game.Time.Game;

    void Begin(Clip? wanted, float at)
    {
        clipsBegun++;
        clip = wanted;
        step = 0;
        secondsInStep = 0;
        isOver = false;
        hasToCall = true;
        if (IsRunning)
            lastMoment = Clock.Now;
        if (wanted is null || at <= 0)
            return;

        // A clip that starts in the middle has already passed the call of this step.
        hasToCall = false;
        secondsInStep = wanted.Seconds * Math.Min(at, 1);
        while (step < wanted.Steps.Count - 1 && secondsInStep >= wanted.Steps[step].Seconds - Tolerance)
            secondsInStep -= wanted.Steps[step++].Seconds;
    }

    void Advance(double seconds)
    {
        secondsInStep += seconds;
        while (clip is { } playing && !isOver)
        {
            if (hasToCall)
            {
                hasToCall = false;
                var before = clipsBegun;
                if (playing.Steps[step].Call is { } name && listeners.TryGetValue(name, out var answer))
                    answer();
                // The action may have started another clip.
                if (clipsBegun != before)
                    return;
            }
            if (secondsInStep < playing.Steps[step].Seconds - Tolerance)
                return;
            if (step == playing.Steps.Count - 1 && !playing.Loops && playing.Next is null)
            {
                isOver = true;
                return;
            }
            secondsInStep = Math.Max(secondsInStep - playing.Steps[step].Seconds, 0);
            hasToCall = true;
            step++;
            if (step < playing.Steps.Count)
                continue;
            step = 0;
            if (playing.Next is { } next)
                clip = subject!.Clips[next];
        }
    }

    void Show()
    {
        if (!HasObject || clip is not { } playing)
            return;
        shownOn ??= Object as IAnimated ?? Get<IAnimated>();
        if (shownOn is null)
            return;
        var now = playing.Steps[step];
        shownOn.Picture = subject!.Pictures[now.Picture];
        shownOn.Pose =
            playing.IsSmooth && now.Seconds > 0
                ? Pose.Between(now.Pose, Following(playing).Pose, (float)Math.Min(secondsInStep / now.Seconds, 1))
                : now.Pose;
    }

    ClipStep Following(Clip playing) =>
        step < playing.Steps.Count - 1 ? playing.Steps[step + 1]
        : playing.Loops ? playing.Steps[0]
        : playing.Steps[step];
}
