using Velmora.TownLife;
using Velmora.World.Maps;

namespace Velmora.Minigames;

/// <summary>The ways to places where something else is played for a while, and back.</summary>
public static class MinigameWays
{
    extension(LocationManager places)
    {
        /// <summary>Into the duels' arena.</summary>
        /// <param name="isReplay">It has been fought already.</param>
        public void LoadMinigame1(MatchInfo match, bool isReplay) => places.Go(new DuelMove(match, isReplay));

        /// <summary>Back into the arcade, to where he began it.</summary>
        public void ExitMinigame1() =>
            places.Go(
                new BuildingMove(
                    Stores.Of(Store.StoreType.Minigames),
                    places.Home.currentBuildingEntrance,
                    returnToLastPosition: true
                )
            );

        /// <summary>Without a machine that leads there.</summary>
        internal void TryOutMinigame(MapFile map)
        {
            switch (map.Head.Text("place"))
            {
                case "notes":
                    places.ShowToCamera(places.EnterMinigame(new MinigameDogHero { map = map }));
                    break;
                case "ore-cart":
                    places.ShowToCamera(places.EnterMinigame(new MinigameMinecart { map = map }));
                    break;
                default:
                    Matchmaker.Instance.TryOut();
                    return;
            }
            places.TellArrived();
        }

        /// <summary>A fresh one for each game.</summary>
        internal T EnterMinigame<T>(T game)
            where T : Minigame => places.Replace(places.Root.AddChild(game.map.Title).Add(game));
    }
}
