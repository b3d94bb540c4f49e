using Velmora.Engine;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>Opens any place of the game directly, without walking there.</summary>
static class Places
{
    public static void Open(MapFile map)
    {
        var places = LocationManager.Instance;
        if (map.Name == "town")
            Open(places.town);
        else if (map.Head.Text("place") == "store")
            Open(places.Home[Stores.Behind(map.Name)!.Type]);
        else if (map.IsRoom)
            Open(places.checkpoints[map.Number]);
        else
        {
            places.Run = new StageTemplate(map.Name, new(map)).Alone();
            places.LoadCurrentStage();
            // The stage of a race loads only once a white screen covers the view.
            while (places.currentLocation is null)
                Game.Current.Step();
        }

        void Open(Location place)
        {
            places.currentLocation = place;
            place.Object.IsActiveItself = true;
            if (!place.alreadyLoaded)
                place.Load();
        }
    }
}
