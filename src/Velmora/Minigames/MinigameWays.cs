using Velmora.TownLife;
using Velmora.World.Maps;

namespace Velmora.Minigames;

/// <summary>The ways into the minigames, and back.</summary>
public static class MinigameWays
{
    extension(LocationManager places)
    {
        /// <summary>Brings the hero into the duels' arena.</summary>
        /// <param name="isReplay">Whether the duel is only shown again.</param>
        public void LoadMinigame1(MatchInfo match, bool isReplay) => places.Go(new DuelMove(match, isReplay));

        /// <summary>Brings the hero back into the arcade, to where he started the game.</summary>
        public void ExitMinigame1() =>
            places.Go(
                new BuildingMove(
                    Stores.Of(Store.StoreType.Minigames),
                    places.Home.currentBuildingEntrance,
                    returnToLastPosition: true
                )
            );

        /// <summary>Starts a minigame from its map, for trying it out.</summary>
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

        /// <summary>Replaces the current place by a new copy of the minigame.</summary>
        internal T EnterMinigame<T>(T game)
            where T : Minigame => places.Replace(places.Root.AddChild(game.map.Title).Add(game));
    }
}
