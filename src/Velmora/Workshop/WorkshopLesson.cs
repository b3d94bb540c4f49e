using Velmora.TownLife;
using Velmora.UI;
using Velmora.World.Maps;
using static Velmora.TownLife.TutorialManager;
using static Velmora.UI.ScreenDialogue;

namespace Velmora.Workshop;

/// <summary>
/// The beaver's lesson in the workshop. First he explains the size of the stage and the tools, later how an enemy is
/// edited. Nothing else on the workbench works until he is done.
/// </summary>
static class WorkshopLesson
{
    const float SettleSeconds = 0.4f;
    const float BetweenSeconds = 0.3f;
    const float OpenSeconds = 0.7f;

    static readonly Vector2 around = new(8);
    static readonly Vector2 aroundCreature = new(60);

    static ScreenWorkshopCreateMode Bench => ScreenWorkshopCreateMode.Instance;
    static ScreenTutorialHighlight Light => ScreenTutorialHighlight.Instance;
    static TutorialManager Lessons => TutorialManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    public static IEnumerator<Wait> ShowTools()
    {
        using var deaf = Bench.DeafHolds.Take();
        yield return Wait.RealSeconds(SettleSeconds);
        yield return Explain(TutorialName.WorkshopIntroduction, "DialogueWorkshopIntro");
        yield return Wait.RealSeconds(BetweenSeconds);
        yield return Explain(
            TutorialName.WorkshopStageSize,
            "DialogueWorkshopStageSize",
            static () => Bench.transformStageSizePosition
        );
        yield return Wait.RealSeconds(BetweenSeconds);
        yield return Explain(
            TutorialName.WorkshopTools,
            "DialogueWorkshopTools",
            static () => Bench.transformToolsPosition
        );
        Lessons.Pause();
        yield return Wait.RealSeconds(BetweenSeconds);
        Save.AlreadyDidWorkshopTutorial1 = true;
    }

    /// <summary>Explains how an enemy is edited, after the player has placed the first one that can walk.</summary>
    public static IEnumerator<Wait> ShowCreature(MapThing creature)
    {
        using var deaf = Bench.DeafHolds.Take();
        var manager = WorkshopManager.Instance;
        Lessons.StartTutorial(TutorialName.WorkshopSelectEnemy);
        Light.Set(
            manager.workshopStage.Shown(creature),
            () => manager.Bench.SetSelectedItem(creature),
            aroundCreature,
            handOnTop: false
        );
        yield return Wait.Until(() => manager.Bench.Selected is not null);
        yield return Wait.RealSeconds(OpenSeconds);
        yield return Explain(
            TutorialName.WorkshopEditEnemy,
            "DialogueWorkshopEditEnemy",
            static () => Bench.transformEditObjectPosition
        );
        Lessons.Pause();
        yield return Wait.RealSeconds(BetweenSeconds);
        Save.AlreadyDidWorkshopTutorial2 = true;
    }

    /// <param name="tools">The tools that are explained and lit. They are looked up each time, because a changed window
    /// lays them out anew.</param>
    static Wait Explain(TutorialName step, string words, Func<Widget>? tools = null)
    {
        Lessons.StartTutorial(step);
        var lit = tools?.Invoke();
        if (lit is not null)
            Light.Set(lit, null, lit.Size + around, handOnTop: false);
        var isOver = false;
        ScreenDialogue.Instance.StartDialogue(
            NpcName.Workshop,
            words,
            () =>
            {
                isOver = true;
                Light.Disable();
            },
            anchorOnTop: lit is not null
        );
        return Wait.Until(() =>
        {
            if (tools?.Invoke() is { } now && now != lit)
            {
                Game.Current.Canvas.ArrangeNow();
                Light.MoveTo(lit = now, now.Size + around);
            }
            return isOver;
        });
    }
}
