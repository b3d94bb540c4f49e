using Velmora.Characters;
using Velmora.Progression;
using Velmora.UI;
using Velmora.World.Moves;
using static Velmora.TownLife.SpecialEventsManager;

namespace Velmora.TownLife;

/// <summary>The town and its stores, each made when he first comes there, and the place to which he comes back.</summary>
public sealed class Home : Manager<Home>, IHome
{
    readonly Dictionary<SpecialEventName, Town> towns = [];
    readonly Dictionary<Store.StoreType, Store> stores = [];

    protected override void OnCreated() => LocationManager.Instance.HomeTown = this;

    public Way WayThere(bool toPortal, bool arriveOnEntrance, float delayFade, bool dontFadeIn) =>
        new TownMove(toPortal, arriveOnEntrance, delayFade, dontFadeIn);

    /// <summary>As the season in force dresses it. He can ask for its houses and people before he has been there.</summary>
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

    /// <summary>The house in which he is, or was last.</summary>
    public BuildingEntrance? currentBuildingEntrance { get; set; }

    /// <summary>Where he appears when he doesn't come through the portal; as long as there is none, he does.</summary>
    public Vector2Int? lastPositionInTown { get; set; }

    /// <summary>Where he began a game in a store.</summary>
    public Vector2Int? lastPositionInHouse { get; set; }

    /// <summary>What the town and its stores need of the HUD; in the first lesson little more than his bag.</summary>
    internal static void Furnish(ScreenIngame hud, ScreenIngame.BottomBarTypes keys)
    {
        LevelingSystem.Instance.ForceRefreshXp();
        hud.AnimateShowTopContent();
        hud.SetTopBar(ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip);
        hud.SetBottomBar(
            TutorialManager.Instance is { AwaitsHim: false, activeTutorial: 0 } ? keys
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
