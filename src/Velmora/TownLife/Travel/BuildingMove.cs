using Velmora.House;
using Velmora.Services;
using Velmora.World.Moves;

namespace Velmora.TownLife;

/// <summary>Brings the hero into a house. When he leaves it later, he stands below its door.</summary>
/// <param name="store">The store; null for the player's own house.</param>
/// <param name="entrance">The entrance; null if a store without a house is tried out.</param>
/// <param name="returnToLastPosition">Whether the hero comes back from a game that he has started there, and stands
/// where he was.</param>
/// <param name="dontFadeIn">Whether the window is covered already.</param>
sealed class BuildingMove(
    StoreKind? store,
    BuildingEntrance? entrance,
    bool returnToLastPosition = false,
    bool dontFadeIn = false
) : Cut
{
    protected override bool IsCovered => dontFadeIn;

    protected override void Leave()
    {
        Places.Home.currentBuildingEntrance = entrance;
        Places.Home.lastPositionInTown = entrance?.Outside;
        Places.Music.FadeAway();
        if (entrance is not null)
            entrance.Game.Mixer.Play("misc_door_building_open", at: entrance.Object.Position);
    }

    protected override IEnumerator<Wait>? Prepare() => store is null ? HouseEditorManager.Instance.LoadHouse() : null;

    protected override Location Arrive()
    {
        Location inside = store is null ? Places.EnterHouse() : Places.Replace(Places.Home[store.Type]);
        if (store is not null)
            StoreShops.LetPlayTune(store.Type);
        inside.BeginMusic();
        var cell = returnToLastPosition ? Places.Home.lastPositionInHouse : null;
        GameManager.Instance.MovePlayerTo(cell ?? inside.buildingExit.Inside, Direction.Up);
        return inside;
    }

    protected override void Appear()
    {
        var door = Places.currentLocation!.buildingExit;
        door.Game.Mixer.Play("misc_door_building_close", at: door.Object.Position);
    }

    protected override void Stay()
    {
        base.Stay();
        // Films that come unasked lie between two places. On the hero's journey they come when he rests.
        AdsManager.Instance.ShowInterstitial();
    }
}
