using Velmora.Journal;
using Velmora.Services;
using Velmora.UI;
using static Velmora.UI.ScreenDialogue;

namespace Velmora.TownLife;

/// <summary>
/// Knows which lesson of the town or its workshop is being learned. Until the town's are over, doors that lead elsewhere
/// only remind him.
/// </summary>
public sealed class TutorialManager : Manager<TutorialManager>, IUpdated
{
    /// <summary>In the order in which they are learned. Statistics know them by name.</summary>
    public enum TutorialName
    {
        None,
        TownEntrance,
        VisitClothesStore,
        BagPantsStep1,
        BagPantsStep2,
        BuyShoesStep1,
        BuyShoesStep2,
        BuyShoesStep3,
        VisitAccessories,
        BagAccessoryStep2,
        EndAccessories,
        WorkshopIntroduction,
        WorkshopStageSize,
        WorkshopTools,
        WorkshopSelectEnemy,
        WorkshopEditEnemy,
    }

    const TutorialName LastLessonWithoutFilms = TutorialName.WorkshopIntroduction;

    Routine? lesson;
    Hold? isTaught;
    Hold? noFilms;

    public TutorialName activeTutorial
    {
        get;
        private set
        {
            field = value;
            AdsManager.Instance.InterstitialHolds.Keep(ref noFilms, value is > 0 and <= LastLessonWithoutFilms);
            StepBegan?.Invoke();
        }
    }

    /// <summary>Something else is to learn, or nothing more.</summary>
    public event Action? StepBegan;

    /// <summary>When he next comes into the town, he is shown the portal, unless he has found it himself.</summary>
    public bool focusOnTownPortal;

    static SaveManager Save => SaveManager.Instance;

    /// <summary>Somebody waits for him in the town: he has never been there, or left before he was dressed.</summary>
    public bool AwaitsHim =>
        activeTutorial == TutorialName.None && (Save.StartedTownTutorialAndHaventCompleted || !Save.VisitedTown);

    /// <summary>Welcomes him, from the beginning.</summary>
    public void WelcomeToTown() => lesson = StartRoutine(new TownLesson(this).Run());

    public void StartTutorial(TutorialName step)
    {
        activeTutorial = step;
        AnalyticsManager.LogEvent("start_tutorial", ("tutorial_step", step));
    }

    /// <summary>Nothing more is to learn for now.</summary>
    public void Pause() => activeTutorial = TutorialName.None;

    /// <summary>He knows the town.</summary>
    public void End()
    {
        focusOnTownPortal = AdsManager.Instance.dontShowNextInterstitial = true;
        Pause();
        Save.StartedTownTutorialAndHaventCompleted = false;
    }

    /// <summary>Another save has taken over: nothing is left to learn.</summary>
    public void ForceFinishAllTutorials()
    {
        lesson?.Stop();
        ScreenTutorialHighlight.Instance.Disable();
        LocationManager.Instance.town.arrowClothesStore.Hide();
        LocationManager.Instance.town.arrowAccessoriesStore.Hide();
        Pause();
    }

    /// <summary>
    /// All else waits while he is taught, and until he has left the last store: out there the portal comes first. Whichever way he
    /// leaves it, nothing waits any longer.
    /// </summary>
    public void Update() =>
        Rests.Instance.LessonHolds.Keep(
            ref isTaught,
            activeTutorial != TutorialName.None
                || focusOnTownPortal && LocationManager.Instance.currentLocation is Store
        );

    // ---- Ways that lead elsewhere

    /// <summary>Where he is sent. Meanwhile all other houses are closed, and the portal sleeps.</summary>
    BuildingEntrance.Type? Wanted =>
        activeTutorial switch
        {
            TutorialName.TownEntrance or TutorialName.VisitClothesStore => BuildingEntrance.Type.Clothes,
            TutorialName.VisitAccessories => BuildingEntrance.Type.Accessories,
            _ => null,
        };

    public bool Closes(BuildingEntrance.Type house = BuildingEntrance.Type.None) =>
        Wanted is { } wanted && house != wanted;

    /// <summary>What keeps him from going on through the portal, or into a house.</summary>
    /// <returns>Whether he was reminded of something.</returns>
    public bool KeepsFrom(BuildingEntrance.Type house = BuildingEntrance.Type.None) =>
        Closes(house)
        && Remind(
            NpcName.Clothes,
            Wanted == BuildingEntrance.Type.Clothes
                ? "DialogueDontForgetVisitClothes"
                : "DialogueDontForgetVisitAccessories"
        );

    /// <summary>What he came for still lies there.</summary>
    /// <inheritdoc cref="KeepsFrom"/>
    public bool KeepsIn(Store store) =>
        (activeTutorial, store.storeType) switch
        {
            (TutorialName.VisitClothesStore, Store.StoreType.Clothes) => Remind(
                NpcName.Clothes,
                "DialogueDontForgetGetPants"
            ),
            (TutorialName.BuyShoesStep1, Store.StoreType.Clothes) => Remind(
                NpcName.Clothes,
                "DialogueDontForgetBuyShoes"
            ),
            (TutorialName.VisitAccessories, Store.StoreType.Accessories) => Remind(
                NpcName.Accessories,
                "DialogueDontForgetGetSword"
            ),
            _ => false,
        };

    /// <summary>First he is given something; then he may buy.</summary>
    public bool KeepsShut(Store.StoreType store) =>
        (activeTutorial, store)
            is
                (TutorialName.VisitClothesStore, Store.StoreType.Clothes)
                or
                (TutorialName.VisitAccessories, Store.StoreType.Accessories);

    static bool Remind(NpcName speaker, string dialogue)
    {
        ScreenDialogue.Instance.StartDialogue(speaker, dialogue);
        return true;
    }
}
