using Velmora.Characters;
using Velmora.Shops;
using Velmora.TownLife;

namespace Velmora.World.Moves;

/// <summary>
/// A ride round the paddock on an animal that isn't his. When it ends, all is as before it: the cell where he stood, what
/// carried him, and the screens that were open.
/// </summary>
sealed class MountTest(LocationManager places, PlayerEquipment mount)
{
    const float FadeSeconds = 0.5f;

    /// <summary>So long it takes him to change animals.</summary>
    const float SaddleSeconds = 0.8f;

    static readonly Vector2Int start = new(15, 3);

    readonly Player hero = GameManager.Instance.player;
    readonly WayBack back = new(places);
    readonly List<IScreen> screens = ScreenManager.Instance.ListsAndCards;

    public IEnumerator<Wait> Begin()
    {
        using (new Journey())
        {
            // Time stands still as long as they are open.
            foreach (var screen in Enumerable.Reverse(screens))
                ScreenManager.Instance.Hide(screen);
            places.Music.FadeAway(FadeSeconds);
            ScreenFade.Instance.FadeInScreenToWhite(FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);

            places.Home.currentBuildingEntrance = places.town[BuildingEntrance.Type.Mounts];
            var paddock = places.Replace(places.Home[Store.StoreType.Mounts]);
            GameManager.Instance.MovePlayerTo(start, Direction.Right);
            places.ShowToCamera(paddock);
            places.Music.TryRide();
            hero.EnterMount(mount);
            yield return Wait.Seconds(SaddleSeconds);

            ScreenFade.Instance.FadeOutScreen(0.35f);
        }
        ScreenManager.Instance.Open<ScreenMountTest>();
    }

    public IEnumerator<Wait> End()
    {
        using (new Journey())
        {
            ScreenManager.Instance.Hide(ScreenMountTest.Instance);
            places.Music.FadeAway(FadeSeconds);
            ScreenFade.Instance.FadeInScreenToWhite(FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);

            places.Music.Enter(back.Return());
            if (PlayerEquipmentManager.Instance.equipedMount is { } his)
                hero.EnterMount(his);
            else
                hero.LeaveMount();
            yield return Wait.Seconds(SaddleSeconds);

            ScreenFade.Instance.FadeOutScreen(0.35f);
        }
        foreach (var screen in screens)
            ScreenManager.Instance.ShowUpon(screen, logScreen: false);
    }
}
