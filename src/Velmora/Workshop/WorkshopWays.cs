using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>The ways to the workbench, and from stage to stage that others have built.</summary>
public static class WorkshopWays
{
    extension(LocationManager places)
    {
        /// <summary>To build a stage.</summary>
        public void MoveToWorkshopCreateMode() => places.Go(new WorkshopMove());

        /// <summary>To the stage of somebody else that is loaded, or back to its beginning.</summary>
        public void MoveToWorkshopStage()
        {
            if (!places.IsFree)
                return;
            var play = StagePlay.Instance;
            if (places.currentLocation is not (PublishedStage or WorkshopLobby) || play.Tour is null)
                play.Tour = new WorkshopTour();
            places.Go(play.Tour.Play());
        }

        /// <summary>To the lists in which he has found it; home, if he has only tried it out.</summary>
        public void LeaveWorkshopStage()
        {
            if (StagePlay.Instance.Tour is { } tour)
                places.Go(tour.Rest());
            else
                places.MoveToTown(delayFade: 0);
        }

        /// <summary>To where he was before the first of them.</summary>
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
        /// <summary>At the workbench.</summary>
        internal void Build() =>
            music.Begin(
                "town_workshop_build_intro",
                "town_workshop_build_loop",
                fadeSeconds: 0.2f,
                Worlds.All[0].Playlist
            );

        /// <summary>On a stage that somebody has built.</summary>
        /// <param name="before">The last one: in the same place its music goes on.</param>
        internal void Visit(MapFile stage, MapFile? before)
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

            static string PlaceOf(MapFile map) => WorkshopCatalogue.Written.ThemeOf(map).Name.ToLowerInvariant();
        }
    }
}
