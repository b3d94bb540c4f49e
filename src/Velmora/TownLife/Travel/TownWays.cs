using Velmora.World.Maps;

namespace Velmora.TownLife;

/// <summary>The town, as whoever asks where the hero is knows it, and the ways that lead around there.</summary>
public static class TownWays
{
    extension(LocationManager places)
    {
        public Home Home => Home.Instance;

        public Town town => Home.Instance.Town;

        /// <summary>The kind of house in which he is.</summary>
        public BuildingEntrance.Type currentBuilding =>
            (places.currentLocation is Store ? Home.Instance.currentBuildingEntrance?.type : null)
            ?? BuildingEntrance.Type.None;

        /// <summary>Through the town's portal to the room before a stage.</summary>
        public void SetOut(int world, int stage, bool hard)
        {
            if (places.IsOnTheWay)
                return;
            GameManager.Instance.player.PlayTeleportAnimation();
            (places.currentPlayingWorldId, places.playingHardStage) = (world, hard);
            places.currentPlayingStageId = places.stageIdWhenReachCheckpoint = stage;
            places.MoveToCheckpoint(fromTown: true, null);
        }

        /// <summary>To the town's portal, where he waits for the choice of worlds.</summary>
        public void MoveToPortal() =>
            places.Go(new TownMove(toPortal: true, false, delayFade: 0.25f, false) { OpensWorlds = true });

        public void MoveToBuilding(
            BuildingEntrance storeDoor,
            bool returnToLastPosition = false,
            bool dontFadeIn = false
        ) => places.Go(new BuildingMove(storeDoor.Store, storeDoor, returnToLastPosition, dontFadeIn));

        /// <summary>Home, from anywhere in the town.</summary>
        public void MoveToHouse() => places.MoveToBuilding(places.town[BuildingEntrance.Type.PlayerHouse]);

        /// <summary>By a short cut to somebody in the town, who answers at once.</summary>
        public void MoveToNpc(Npc targetNpc) => places.Go(new NpcMove(targetNpc));

        /// <summary>Out of a house, his own as anybody else's.</summary>
        public void ExitBuilding() => places.currentLocation!.GoOut();

        /// <summary>In the town, or in one of its stores. From there the game goes on as always.</summary>
        public void TryOutAtHome(MapFile map)
        {
            var here = places.EnterTown();
            GameManager.Instance.MovePlayerToPortal();
            places.ShowToCamera(here);
            here.LookAtHero();
            if (Stores.Behind(map.Name) is { } store)
                places.Go(new BuildingMove(store, here.EntranceTo(store)));
            else
            {
                places.Music.GoHome(fromStore: false);
                places.TellArrived();
            }
        }

        /// <summary>Whatever he opens there: afterwards he is here again. Only the town has such places.</summary>
        public void SetPlayerLastPositionInTown()
        {
            if (places.currentLocation is Town)
                Home.Instance.lastPositionInTown = GameManager.Instance.player.currentPosIndex;
        }

        /// <inheritdoc cref="SetPlayerLastPositionInTown"/>
        public void SetPlayerLastPositionInHouse() =>
            Home.Instance.lastPositionInHouse = GameManager.Instance.player.currentPosIndex;

        internal Town EnterTown()
        {
            places.Run = places.Route;
            return places.Replace(places.town);
        }
    }

    extension(Campaign campaign)
    {
        public MapFile StoreOf(StoreKind store) => campaign.Map(store.Map);
    }

    extension(WorldMusic music)
    {
        /// <summary>In the town; whoever comes from a store by a short cut hears its own loop.</summary>
        public void GoHome(bool fromStore)
        {
            var season = SaveManager.Instance.runningEvent is { Length: > 0 } name ? $"_{name.ToLowerInvariant()}" : "";
            var (intro, loop) = fromStore
                ? ("", $"town_outside_loop_FROM_Clothes{season}")
                : ($"town_outside_intro{season}", $"town_outside_loop{season}");
            music.Begin(intro, loop, fadeSeconds: 1.5f, Worlds.All[0].Playlist);
        }
    }
}
