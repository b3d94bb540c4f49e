using Velmora.Engine.Sound;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Maps.Rules;

namespace Velmora.Lessons;

/// <summary>
/// The scenes that begin the story. First a villain laughs while slimes come out of his portal; later he is startled
/// and vanishes. At the end the dead tree falls onto the portal and breaks it. The map defines in which columns the
/// scenes begin, and how the slimes walk. Any key ends a scene.
/// </summary>
[MapScene("first=3 second=3")]
public sealed class IntroCutscene : Component
{
    /// <summary>The slimes that fight replace the frightening ones so long after the scene.</summary>
    const float SecondWaveSeconds = 1;

    /// <summary>
    /// In the second scene the camera looks this many cells beside the portal, where the villain stands.
    /// </summary>
    const int BesidePortal = 2;

    readonly SceneView view = new();
    RedPortal redPortal = null!;
    DeadTree deadTree = null!;
    PortalSlimes slimes = null!;
    Villain villain = null!;
    int positionXToTriggerAnimation1 = 7;
    int positionXToTriggerAnimation2 = 14;
    string[] firstPaths = [];
    string[] secondPaths = [];

    /// <summary>
    /// The number of scenes that have begun, or whose results are there for a player who has seen them.
    /// </summary>
    public int currentAnimationStep { get; private set; }

    static ScreenSecondTutorial Tasks => ScreenSecondTutorial.Instance;
    static SceneTimer NewTimer => new(canSkip: true, SceneTimer.StillWalkingSeconds);
    static CameraController Camera => CameraController.Instance;
    Music Music => Game.Mixer.Music;

    protected override void OnCreated()
    {
        var stage = Get<Stage>()!;
        var scene = stage.map.Scene;
        if (Parameters.Parse(scene[nameof(IntroCutscene)][0]).Text("columns").Split(',') is [var one, var two])
        {
            positionXToTriggerAnimation1 = int.Parse(one);
            positionXToTriggerAnimation2 = int.Parse(two);
        }
        firstPaths = scene["first"];
        secondPaths = scene["second"];
        redPortal = stage.Object.FindBelow<RedPortal>()!;
        deadTree = stage.Object.FindBelow<DeadTree>()!;
        villain = stage.Object.FindBelow<Villain>()!;
        slimes = new PortalSlimes(Object, redPortal);
        if (!stage.Teaches)
            Tasks.ScenesSeen = 2;
        deadTree.Felled += () => StartRoutine(OnDestroyTree());
    }

    protected override void OnEnabled()
    {
        EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);
        EventManager.StartListening(EventManager.PlayerKilledEnemy, Tasks.OnPlayerKillEnemy);
        Game.Outside.Screen.Resized += view.KeepInView;
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        EventManager.StopListening(EventManager.PlayerKilledEnemy, Tasks.OnPlayerKillEnemy);
        Game.Outside.Screen.Resized -= view.KeepInView;
    }

    void OnPlayerMove()
    {
        var column = GameManager.Instance.player.currentPosIndex.x;
        if (currentAnimationStep == 0 && column == positionXToTriggerAnimation1)
        {
            if (Tasks.ScenesSeen < 1)
                StartRoutine(PlayAnimationStep1());
            else
                BeginFight();
        }
        else if (currentAnimationStep == 1 && column == positionXToTriggerAnimation2)
        {
            if (Tasks.ScenesSeen < 2)
                StartRoutine(PlayAnimationStep2());
            else
                GiveTasks();
        }
    }

    // ---- For a player who has seen the scenes, only their results

    void BeginFight()
    {
        currentAnimationStep = 1;
        villain.animator.Play("Laugh");
        Call(ResetSlimes, SecondWaveSeconds);
        PlayFightMusic();
        // If the next scene begins in the same column, it is due now.
        OnPlayerMove();
    }

    void GiveTasks()
    {
        currentAnimationStep = 2;
        Vanish();
        ScreenManager.Instance.ShowUpon(Tasks);
    }

    void PlayFightMusic()
    {
        Music.CrossFadeSeconds = 0;
        Music.Play("cutscene_introduction_encounter_phase2_intro");
        Music.Queue("cutscene_introduction_encounter_phase2_loop");
    }

    void ResetSlimes() => slimes.BeginFight(secondPaths);

    void Vanish()
    {
        villain.animator.Play("Disappear");
        Game.Mixer.Play("misc_npc_mysteriousVillain_disappear", at: villain.Object.Position);
        Music.CrossFadeSeconds = 0;
        Music.Play("cutscene_introduction_encounter_phase3_intro");
        Music.Queue("cutscene_introduction_encounter_phase3_loop");
    }

    // ---- The scenes

    IEnumerator<Wait> PlayAnimationStep1()
    {
        currentAnimationStep = 1;
        var timer = NewTimer;
        using (new Spectacle())
        {
            Music.CrossFadeSeconds = 0.6f;
            Music.Play("cutscene_introduction_encounter_phase1");
            yield return timer.For(1);

            villain.animator.Play("Laugh");
            Game.Mixer.Play("misc_npc_mysteriousVillain_laugh", owner: villain);
            using (Camera.FollowHolds.Take())
            {
                view.Watch(redPortal.Object.Position.X, seconds: 1.5f);
                yield return timer.For(1.55f);

                for (var i = 0; i < firstPaths.Length && !timer.WasSkipped; i++)
                {
                    slimes.Frighten(Opening.Slimes[i].Template, firstPaths[i]);
                    yield return timer.For(i < firstPaths.Length - 1 ? 1.1f : 1.6f);
                }
            }
            view.LookAway();
            Tasks.ScenesSeen = 1;
            // If the next scene begins in the same column, the player sees both as one.
            OnPlayerMove();
        }
        Call(ResetSlimes, SecondWaveSeconds);
        yield return Wait.Seconds(0.3f);

        if (currentAnimationStep == 1)
            PlayFightMusic();
    }

    IEnumerator<Wait> PlayAnimationStep2()
    {
        currentAnimationStep = 2;
        var timer = NewTimer;
        using (new Spectacle())
        using (Camera.FollowHolds.Take())
        {
            Music.Stop();
            view.Watch(redPortal.Object.Position.X - BesidePortal, seconds: 0.5f);
            yield return timer.For(0.4f);

            Game.Mixer.Stop("misc_npc_mysteriousVillain_laugh");
            Game.Mixer.Play("misc_npc_mysteriousVillain_surprised", delay: 0.7f, owner: villain);
            villain.animator.Play("SurpriseIn");
            yield return timer.For(2);

            if (timer.WasSkipped)
                Game.Mixer.Stop("misc_npc_mysteriousVillain_surprised");
            Vanish();
            yield return timer.For(0.9f);
        }
        view.LookAway();
        Tasks.ScenesSeen = 2;
        ScreenManager.Instance.ShowUpon(Tasks);
    }

    /// <summary>Ends the lesson after the tree has fallen onto the portal.</summary>
    IEnumerator<Wait> OnDestroyTree()
    {
        const float crashSeconds = 0.45f;
        using (new Spectacle(hidesInterface: false))
        {
            CameraController.Shake(0.4f, 3, delay: crashSeconds);
            Game.Mixer.Play("misc_redPortal_destroy", at: redPortal.Object.Position, delay: crashSeconds);
            Music.Volume.FadeTo(0, 1.5f);
            yield return Wait.Seconds(0.5f);

            redPortal.SetDestroyed();
            ScreenFade.Instance.BlinkScreen(0.1f, 2);
            yield return Wait.Seconds(0.4f);

            Tasks.OnDestroyTree();
            yield return Wait.Seconds(0.2f);
        }
        yield return Wait.Seconds(0.5f);

        Music.Stop();
    }
}
