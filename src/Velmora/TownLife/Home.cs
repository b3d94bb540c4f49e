using Velmora.Characters;
using Velmora.Progression;
using Velmora.UI;
using Velmora.World.Moves;
using static Velmora.TownLife.SpecialEventsManager;

namespace Velmora.TownLife;

/// <summary>
/// The town and its stores, which are made on the first visit, and the place to which the hero returns.
/// </summary>
public sealed class Home : Manager<Home>, IHome
{
    readonly Dictionary<SpecialEventName, Town> towns = [];
    readonly Dictionary<Store.StoreType, Store> stores = [];

    protected override void OnCreated() => LocationManager.Instance.HomeTown = this;

    public Way WayThere(bool toPortal, bool arriveOnEntrance, float delayFade, bool dontFadeIn) =>
        TownMove.Of(toPortal, arriveOnEntrance, delayFade, dontFadeIn);

    /// <summary>
    /// The town in the look of the present season. It is loaded on first use, because its houses and people may be
    /// needed before the hero has been there.
    /// </summary>
    public Town Town
    {
        get
        {
            var season = SpecialEventsManager.Instance.currentEvent.eventName;
            if (!towns.TryGetValue(season, out var town))
                towns[season] = town = Hidden(season == SpecialEventName.None ? "Town" : $"{season} Town")
                    .Add(new Town { Season = season });
            if (!town.alreadyLoaded)
                town.Load();
            return town;
        }
    }

    public Store this[Store.StoreType type]
    {
        get
        {
            if (!stores.TryGetValue(type, out var store))
                stores[type] = store = Hidden($"{Stores.Of(type).Name} Store")
                    .Add(new Store { Kind = Stores.Of(type) });
            return store;
        }
    }

    /// <summary>The house in which the hero is, or was last.</summary>
    public BuildingEntrance? currentBuildingEntrance { get; set; }

    /// <summary>
    /// The cell on which the hero appears if he doesn't come through the portal. Without one he always does.
    /// </summary>
    public Vector2Int? lastPositionInTown { get; set; }

    /// <summary>The cell in a store where the hero has started a game.</summary>
    public Vector2Int? lastPositionInHouse { get; set; }

    /// <summary>
    /// Sets up the HUD for the town and its stores. During the first lesson it has little more than the bag.
    /// </summary>
    internal static void Furnish(ScreenIngame hud, ScreenIngame.BottomBarTypes keys)
    {
        LevelingSystem.Instance.ForceRefreshXp();
        hud.AnimateShowTopContent();
        hud.SetTopBar(ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip);
        hud.SetBottomBar(
            TutorialManager.Instance is { AwaitsHero: false, activeTutorial: 0 } ? keys
            : PlayerEquipmentManager.Instance.inventoryPlayerEquipments.Count > 0
                ? ScreenIngame.BottomBarTypes.OptionsShopAndBag
            : ScreenIngame.BottomBarTypes.OptionsOnly
        );
    }

    static SceneObject Hidden(string name)
    {
        var place = LocationManager.Instance.Root.AddChild(name);
        place.IsActiveItself = false;
        return place;
    }
}
