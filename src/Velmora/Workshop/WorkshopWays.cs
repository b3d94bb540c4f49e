using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>The ways to the workbench, and between the stages of other players.</summary>
public static class WorkshopWays
{
    extension(LocationManager places)
    {
        /// <summary>Brings the player to the workbench.</summary>
        public void MoveToWorkshopCreateMode() => places.Go(new WorkshopMove());

        /// <summary>Brings the hero to the chosen stage of another player, or back to its beginning.</summary>
        public void MoveToWorkshopStage()
        {
            if (!places.IsFree)
                return;
            var play = StagePlay.Instance;
            if (places.currentLocation is not (PublishedStage or WorkshopLobby) || play.Tour is null)
                play.Tour = new WorkshopTour();
            places.Go(play.Tour.Play());
        }

        /// <summary>
        /// Brings the player back to the lists where he has found the stage, or to the town if he has only tried it
        /// out.
        /// </summary>
        public void LeaveWorkshopStage()
        {
            if (StagePlay.Instance.Tour is { } tour)
                places.Go(tour.Rest());
            else
                places.MoveToTown(delayFade: 0);
        }

        /// <summary>Brings the hero back to where he was before he played others' stages.</summary>
        public void LeaveWorkshop()
        {
            if (StagePlay.Instance.Tour is { EndsInTown: false } tour)
                places.Go(tour.Return());
            else
                places.MoveToTown(delayFade: 0);
        }
    }

    extension(WorldMusic music)
    {
        /// <summary>Plays the music of the workbench.</summary>
        internal void PlayWorkbench() =>
            music.Begin(
                "town_workshop_build_intro",
                "town_workshop_build_loop",
                fadeSeconds: 0.2f,
                Worlds.All[0].Playlist
            );

        /// <summary>Plays the music of a stage that a player has built.</summary>
        /// <param name="before">The stage before; null if there was none. In the same world its music goes on.</param>
        internal void PlayStage(MapFile stage, MapFile? before)
        {
            var place = PlaceOf(stage);
            if (before is not null && PlaceOf(before) == place)
                music.Rise(seconds: 0.4f);
            else
                music.Begin(
                    $"world_{place}_level_intro",
                    $"world_{place}_level_loop_FROM_town",
                    fadeSeconds: 0.4f,
                    Worlds.Of(stage).Playlist,
                    crossFadeSeconds: before is null ? 0 : 0.5f
                );

            static string PlaceOf(MapFile map) => WorkshopCatalogue.Written.ThemeOf(map).ArtName;
        }
    }
}
