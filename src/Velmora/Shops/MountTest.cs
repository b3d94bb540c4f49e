using Velmora.Characters;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.Shops;

/// <summary>
/// A ride around the paddock on a mount that the player doesn't own. When it ends, everything is as before: the hero's
/// cell, his own mount, and the open screens.
/// </summary>
sealed class MountTest(PlayerEquipment mount)
{
    /// <summary>How long the hero takes to change mounts.</summary>
    const float SaddleSeconds = 0.8f;

    /// <summary>The cell in the paddock where the ride begins.</summary>
    static readonly Vector2Int start = new(15, 3);

    readonly WayBack back = new();
    readonly List<IScreen> screens = ScreenManager.Instance.ListsAndCards;

    public Way Begin() => new Out(this, mount);

    public Way End() => new Return(this);

    abstract class Change : Cut
    {
        protected override Tempo Seconds { get; } = new(Delay: 0, Away: 0.5f, Settle: SaddleSeconds);

        protected override void Leave() => Places.Music.FadeAway(Seconds.Cover);
    }

    sealed class Out(MountTest test, PlayerEquipment mount) : Change
    {
        protected override void Leave()
        {
            // Game time is stopped as long as these screens are open.
            ScreenManager.Instance.Hide(test.screens);
            base.Leave();
        }

        protected override Location Arrive()
        {
            Places.Home.currentBuildingEntrance = Places.town[BuildingEntrance.Type.Mounts];
            var paddock = Places.Replace(Places.Home[Store.StoreType.Mounts]);
            GameManager.Instance.MovePlayerTo(start, Direction.Right);
            Places.Music.Begin("", "town_store_mounts_test_loop", fadeSeconds: 0.5f);
            Hero.EnterMount(mount);
            return paddock;
        }

        protected override void Stay() => ScreenManager.Instance.Open<ScreenMountTest>();
    }

    sealed class Return(MountTest test) : Change
    {
        protected override void Leave()
        {
            ScreenManager.Instance.Hide(ScreenMountTest.Instance);
            base.Leave();
        }

        protected override Location Arrive()
        {
            var place = test.back.Return();
            place.BeginMusic();
            if (PlayerEquipmentManager.Instance.equipedMount is { } his)
                Hero.EnterMount(his);
            else
                Hero.LeaveMount();
            return place;
        }

        protected override void Stay()
        {
            foreach (var screen in test.screens)
                ScreenManager.Instance.ShowUpon(screen, logScreen: false);
        }
    }
}

/// <summary>The ways into a ride on trial, and back.</summary>
public static class MountWays
{
    extension(LocationManager places)
    {
        /// <summary>Begins a ride around the paddock on a mount that the player doesn't own.</summary>
        public void MoveToMountTest(PlayerEquipment mountToTest)
        {
            if (places.IsFree)
                places.Go((ScreenMountTest.Instance.Test = new MountTest(mountToTest)).Begin());
        }

        public void ExitMountTest()
        {
            if (ScreenMountTest.Instance.Test is { } test)
                places.Go(test.End());
            else
                ScreenManager.Instance.Hide(ScreenMountTest.Instance);
        }
    }
}
