using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Props;

/// <summary>
/// The villain, who laughs to himself until the hero comes in and catches him. Then he says the text that is named
/// after the stage, such as VillainForest3, and disappears when it has been read. He stands where nobody can get, and
/// isn't caught twice in the same place. With the word <c>dreams</c>, a cloud beside him shows his dream of the Root
/// King.
/// </summary>
[Template("OD-VillainPassing")]
[Template("OD-VillainDreaming", "dreams")]
public sealed class PassingVillain : Villain
{
    /// <summary>How long the player sees the villain alone.</summary>
    const float AloneSeconds = 0.4f;

    /// <summary>Time between two looks whether the villain's words would still hide a fight.</summary>
    const float PatienceSeconds = 0.4f;

    /// <summary>How long the villain takes to notice the hero.</summary>
    const float NoticeSeconds = 0.6f;

    /// <summary>
    /// How far a dreaming villain's words are moved aside. They hang between him and his dream, and leave the way free.
    /// </summary>
    const float Aside = 1;

    /// <summary>The place of the villain's words, measured from his feet.</summary>
    static readonly Vector2 balloonPlace = new(0, 1.7f);

    bool dreams;

    static LocationManager Places => LocationManager.Instance;

    /// <summary>The name of the text that the villain says in a stage.</summary>
    public static string LineOf(MapFile map) => $"Villain{map.World}{map.Number}";

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        dreams = parameters.Has("dreams");
    }

    protected internal override void Join(Location place) =>
        Object.IsActiveItself = place is Stage { IsLeftBehind: false } && Places.KnownScene != place.map.Name;

    protected override void Start() => StartRoutine(Pass());

    IEnumerator<Wait> Pass()
    {
        animator.Play("Laugh");
        yield return Wait.Until(() => HeroHere is not null && !Places.IsOnTheWay);

        Places.KnownScene = Place.map.Name;
        Game.Mixer.Play("misc_npc_mysteriousVillain_laugh", at: Object.Position);
        yield return Wait.Seconds(AloneSeconds);

        animator.Play("SurpriseIn");
        Game.Mixer.Play("misc_npc_mysteriousVillain_surprised", at: Object.Position, delay: NoticeSeconds);
        yield return Wait.Seconds(NoticeSeconds);

        // The villain's words tell the story, so they wait until they hide no fight.
        while (!Voices.Instance.Say(LineOf(Place.map), Object.Position + balloonPlace, dreams ? Aside : 0))
            yield return Wait.Seconds(PatienceSeconds);
        using var sight = ScreenIngame.Instance.Floating.AwayHolds.Take();
        var dream = dreams ? Object.AddChild("Dream").Add<Daydream>() : null;
        yield return Wait.Until(static () => !Voices.Instance.IsSpeaking);

        dream?.Object.Destroy();
        animator.Play("Disappear");
        Game.Mixer.Play("misc_npc_mysteriousVillain_disappear", at: Object.Position);
    }
}
