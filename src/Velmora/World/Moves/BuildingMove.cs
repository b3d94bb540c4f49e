using Velmora.Services;
using Velmora.TownLife;

namespace Velmora.World.Moves;

/// <summary>Through a house's door into what lies behind it; later he comes out below that door.</summary>
/// <param name="kind">The store; none at home.</param>
/// <param name="entrance">None, if a store is tried out that has no house yet.</param>
/// <param name="returnToLastPosition">He was elsewhere for a game, and stands where he began it.</param>
sealed class BuildingMove(
    LocationManager places,
    StoreKind? kind,
    BuildingEntrance? entrance,
    bool returnToLastPosition,
    bool dontFadeIn
)
{
    public IEnumerator<Wait> Run()
    {
        using (new Journey())
        {
            places.Home.currentBuildingEntrance = entrance;
            places.Home.lastPositionInTown = entrance?.Outside;
            places.Music.FadeAway();
            if (entrance is not null)
                places.Game.Mixer.Play("misc_door_building_open", at: entrance.Object.Position);
            if (!dontFadeIn)
                ScreenFade.Instance.FadeInScreenToWhite(0.5f, 0.25f);
            yield return Wait.Seconds(1);

            if (kind is null)
                yield return Wait.Until(places.EnterHouse());
            else
            {
                places.Replace(places.Home[kind.Type]);
                Assortment.Prepare(kind.Type);
            }
            var inside = places.currentLocation!;
            places.Music.Enter(inside);
            if (returnToLastPosition && places.Home.lastPositionInHouse is { } cell)
                GameManager.Instance.MovePlayerTo(cell, Direction.Up);
            else
                GameManager.Instance.MovePlayerTo(inside.buildingExit.Inside, Direction.Up);
            places.ShowToCamera(inside);
            yield return Wait.Seconds(0.2f);

            ScreenFade.Instance.FadeOutScreen(0.35f);
            places.Game.Mixer.Play("misc_door_building_close", at: inside.buildingExit.Object.Position);
        }
        places.TellArrived();
        AdsManager.Instance.ShowInterstitial();
    }
}
