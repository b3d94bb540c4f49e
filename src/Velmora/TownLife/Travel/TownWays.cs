using Velmora.World.Maps;

namespace Velmora.TownLife;

/// <summary>The town, and the ways that lead around in it.</summary>
public static class TownWays
{
    extension(LocationManager places)
    {
        public Home Home => Home.Instance;

        public Town town => Home.Instance.Town;

        /// <summary>The type of the house in which the hero is.</summary>
        public BuildingEntrance.Type currentBuilding =>
            (places.currentLocation is Store ? Home.Instance.currentBuildingEntrance?.type : null)
            ?? BuildingEntrance.Type.None;

        /// <summary>Takes the hero through the town's portal to the room before a stage.</summary>
        public void SetOut(int world, int stage, bool hard)
        {
            if (places.IsOnTheWay)
                return;
            GameManager.Instance.player.PlayTeleportAnimation();
            places.currentPlayingWorldId = world;
            places.playingHardStage = hard;
            places.stageIdWhenReachCheckpoint = stage;
            places.currentPlayingStageId = stage;
            places.MoveToCheckpoint(fromTown: true, null);
        }

        /// <summary>Brings the hero to the town's portal, where the choice of worlds opens.</summary>
        public void MoveToPortal() =>
            places.Go(
                TownMove.Of(
                    toPortal: true,
                    arriveOnEntrance: false,
                    delayFade: 0.25f,
                    dontFadeIn: false,
                    opensWorlds: true
                )
            );

        public void MoveToBuilding(
            BuildingEntrance storeDoor,
            bool returnToLastPosition = false,
            bool dontFadeIn = false
        ) => places.Go(new BuildingMove(storeDoor.Store, storeDoor, returnToLastPosition, dontFadeIn));

        /// <summary>Brings the hero into his own house.</summary>
        public void MoveToHouse() => places.MoveToBuilding(places.town[BuildingEntrance.Type.PlayerHouse]);

        /// <summary>Brings the hero to a character in the town, who answers at once.</summary>
        public void MoveToNpc(Npc targetNpc) => places.Go(new NpcMove(targetNpc));

        /// <summary>Takes the hero out of a house.</summary>
        public void ExitBuilding() => places.currentLocation!.GoOut();

        /// <summary>
        /// Starts the game in the town or in one of its stores, for trying it out. From there it goes on as usual.
        /// </summary>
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

        /// <summary>Stores where the hero stands, so that he comes back to this cell after a visit elsewhere.</summary>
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
        /// <summary>Plays the town's music. For a hero who comes from a store, it begins with another loop.</summary>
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
