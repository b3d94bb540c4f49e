using Velmora.Journal;
using Velmora.Services;
using Velmora.UI;
using static Velmora.UI.ScreenDialogue;

namespace Velmora.TownLife;

/// <summary>
/// Knows which step of a lesson in the town or the workshop the player has reached. During the town's lesson, all other
/// doors only remind him of it.
/// </summary>
public sealed class TutorialManager : Manager<TutorialManager>, IUpdated
{
    /// <summary>The steps, in their order. Statistics use these names.</summary>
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

        /// <summary>
        /// Never begins, because the bag opens on the accessories by itself. The steps after it keep their numbers.
        /// </summary>
        BagAccessoryStep1,
        BagAccessoryStep2,
        EndAccessories,
        WorkshopIntroduction,
        WorkshopStageSize,
        WorkshopTools,
        WorkshopSelectEnemy,
        WorkshopEditEnemy,
    }

    const TutorialName LastLessonWithoutFilms = TutorialName.EndAccessories;

    Routine? lesson;

    /// <summary>Holds back all other hints.</summary>
    Hold? noHints;

    Hold? noFilms;

    /// <summary>The number of the player's press that has brought the last reminder.</summary>
    int remindedPress;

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

    /// <summary>Raised when another step begins, or when the lesson is over.</summary>
    public event Action? StepBegan;

    /// <summary>
    /// Whether the portal is shown to the player when he next comes into the town. Reset if he finds it himself.
    /// </summary>
    public bool focusOnTownPortal;

    static SaveManager Save => SaveManager.Instance;

    /// <summary>
    /// Whether the lesson waits for the hero in the town: he has never been there, or has left before the end.
    /// </summary>
    public bool AwaitsHero =>
        activeTutorial == TutorialName.None && (Save.StartedTownTutorialAndHaventCompleted || !Save.VisitedTown);

    /// <summary>Starts the lesson from its beginning.</summary>
    public void WelcomeToTown() => lesson = StartRoutine(new TownLesson(this).Run());

    public void StartTutorial(TutorialName step)
    {
        activeTutorial = step;
        AnalyticsManager.LogEvent("start_tutorial", ("tutorial_step", step));
    }

    /// <summary>Ends the current step, with no other to follow for now.</summary>
    public void Pause() => activeTutorial = TutorialName.None;

    /// <summary>Ends the town's lesson for good.</summary>
    public void End()
    {
        focusOnTownPortal = true;
        AdsManager.Instance.dontShowNextInterstitial = true;
        Pause();
        Save.StartedTownTutorialAndHaventCompleted = false;
    }

    /// <summary>Stops all lessons, because another save has been loaded.</summary>
    public void ForceFinishAllTutorials()
    {
        lesson?.Stop();
        ScreenTutorialHighlight.Instance.Disable();
        LocationManager.Instance.town.arrowClothesStore.Hide();
        LocationManager.Instance.town.arrowAccessoriesStore.Hide();
        Pause();
    }

    /// <summary>
    /// Holds back all other hints during a lesson, and until the hero has left the last store: outside, the portal is
    /// shown first. The hold ends whichever way he leaves.
    /// </summary>
    public void Update() =>
        Rests.Instance.LessonHolds.Keep(
            ref noHints,
            activeTutorial != TutorialName.None
                || focusOnTownPortal && LocationManager.Instance.currentLocation is Store
        );

    // ---- Doors that are closed during the lesson

    /// <summary>
    /// The house to which the lesson sends the player; null if he may go anywhere. All other houses are closed
    /// meanwhile, and the portal sleeps.
    /// </summary>
    BuildingEntrance.Type? Wanted =>
        activeTutorial switch
        {
            TutorialName.TownEntrance or TutorialName.VisitClothesStore => BuildingEntrance.Type.Clothes,
            TutorialName.VisitAccessories => BuildingEntrance.Type.Accessories,
            _ => null,
        };

    public bool Closes(BuildingEntrance.Type house = BuildingEntrance.Type.None) =>
        Wanted is { } wanted && house != wanted;

    /// <summary>
    /// Reminds the player of the lesson if he wants to go elsewhere, through the portal or into another house.
    /// </summary>
    /// <returns>Whether he was reminded, and must stay.</returns>
    public bool KeepsFrom(BuildingEntrance.Type house = BuildingEntrance.Type.None) =>
        Closes(house)
        && Remind(
            NpcName.Clothes,
            Wanted == BuildingEntrance.Type.Clothes
                ? "DialogueDontForgetVisitClothes"
                : "DialogueDontForgetVisitAccessories"
        );

    /// <summary>Reminds the player if he wants to leave a store without what he came for.</summary>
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

    /// <summary>Tells whether a shop is still closed: the player first gets a gift there.</summary>
    public bool IsShopClosed(Store.StoreType store) =>
        (activeTutorial, store)
            is
                (TutorialName.VisitClothesStore, Store.StoreType.Clothes)
                or
                (TutorialName.VisitAccessories, Store.StoreType.Accessories);

    /// <summary>
    /// Reminds the player once for each press. A key that is still held after the dialogue begins no second one.
    /// </summary>
    bool Remind(NpcName speaker, string dialogue)
    {
        if (remindedPress != InputManager.Instance.Wish)
            ScreenDialogue.Instance.StartDialogue(speaker, dialogue);
        remindedPress = InputManager.Instance.Wish;
        return true;
    }
}
