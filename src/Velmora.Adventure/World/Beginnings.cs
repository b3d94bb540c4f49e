using Velmora.Props;
using Velmora.UI;
using Velmora.World.Moves;

namespace Velmora.World;

/// <summary>
/// Starts play in a place to which no way has led the hero: at the beginning of a game, or when developers try
/// something out.
/// </summary>
public static class Beginnings
{
    extension(LocationManager places)
    {
        /// <summary>Starts the very first stage, also for a player who hasn't reached the first room yet.</summary>
        public void LoadFirstStage()
        {
            places.currentPlayingStageId = 0;
            var stage = places.Enter(places.worldStages[0][0]);
            stage.ShowLight();
            places.ShowToCamera(stage);
            stage.SpawnEnemies();
            if (places.Game.Mixer.Music.Clip is null)
                places.Music.BeginWithTheme();
            places.TellEntered();
            if (stage.map.Has(MapExtras.FirstLesson) && stage.Teaches)
                places.TellFirstSteps();
            stage.Begin();
            ScreenFade.Instance.FadeOutScreen(0.7f, 0.1f);
        }

        /// <summary>Enters a stage on its own, inside its entrance. A boss's stage begins with his entrance.</summary>
        public void Arrive(StageTemplate template)
        {
            places.Halt();
            places.currentLocation?.Leave();
            var stage = places.Enter(template);
            stage.ShowLight();
            if (stage.bossStage)
                places.MeetBoss(stage);
            else
                places.StandInEntrance(stage);
        }

        /// <summary>For developers: jumps to any stage, as if the hero had walked in.</summary>
        public void LoadSpecificLevel(int levelIndex, int world = 0)
        {
            places.Halt();
            places.playingHardStage = false;
            places.currentPlayingWorldId = world;
            places.stageIdWhenReachCheckpoint = levelIndex;
            places.currentPlayingStageId = levelIndex;
            places.currentLocation?.Leave();
            var stage = places.Enter(places.worldStages[world][levelIndex]);
            stage.ShowLight();
            places.Game.Mixer.Stop("misc_torchCheckpoint_loop");
            places.Music.Follow(Worlds.Of(stage.map));
            places.Music.BeginRun();
            GameManager.Instance.player.RecoverHP();
            if (stage.bossStage)
            {
                places.MeetBoss(stage);
                return;
            }
            places.StandInEntrance(stage);
            places.TellArrived();
            stage.Begin();
        }

        /// <summary>Puts the hero inside a stage's entrance, while its enemies appear.</summary>
        void StandInEntrance(Stage stage)
        {
            GameManager.Instance.MovePlayerToStageEntranceDoor();
            places.ShowToCamera(stage);
            stage.SpawnEnemies();
            places.TellEntered();
        }

        /// <summary>For developers: restarts the stage with a healed hero, at the door by which he came.</summary>
        public void ResetStage()
        {
            if (places.currentStage is not { } old)
                return;
            old.Object.Destroy();
            var stage = places.Enter(old.template);
            GameManager.Instance.player.Reset();
            stage.SpawnEnemies();
            if (old.id != 0)
                GameManager.Instance.MovePlayerToStageDoor(places.directionFacingLastLoadedStage);
        }

        /// <summary>
        /// For developers: enters the treasure room as if the hero had just beaten the boss of the world being played.
        /// </summary>
        internal void TryOutTreasureRoom()
        {
            var room = places.EnterTreasureRoom(places.PlayedWorld);
            TreasureChestOfTreasureRoom.Owe(places.currentPlayingWorldId, places.playingHardStage);
            // Behind a boss the hero is already on his way to the next world.
            places.currentPlayingWorldId++;
            GameManager.Instance.MovePlayerToTreasureRoomDoor();
            places.ShowToCamera(room);
            places.TellArrived();
            GameManager.Instance.player.TryMove(Direction.Up);
        }

        /// <summary>Enters a boss's stage as if the campaign had led the hero there.</summary>
        internal void MeetBoss(Stage stage) => places.Go(new BossEntrance(stage));
    }
}
