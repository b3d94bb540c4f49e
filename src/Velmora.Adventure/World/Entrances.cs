namespace Velmora.World;

/// <summary>
/// Makes another place the present one. This is what the ways between places have in common; where the hero stands
/// there is said by <see cref="Arrivals"/>.
/// </summary>
static class Entrances
{
    extension(LocationManager places)
    {
        /// <summary>Makes a fresh copy of a stage the present place.</summary>
        internal Stage Enter(StageTemplate template, bool ignoreStart = false)
        {
            var stage = template.Make(places.Root, places.Run.NewStage());
            stage.ignorePlayerStartPos = ignoreStart;
            places.currentLocation = stage;
            stage.Load();
            return stage;
        }

        /// <summary>Makes a race's stage the present place, with the hero where the race begins.</summary>
        internal Stage EnterRaceStage(StageTemplate template)
        {
            var stage = places.Enter(template);
            stage.ShowLight();
            places.ShowToCamera(stage);
            places.TellEntered();
            return stage;
        }

        /// <summary>Leaves the last place and shows another one in its stead, without a transition.</summary>
        internal T Replace<T>(T place)
            where T : Location
        {
            places.currentLocation?.Leave();
            places.Enter(place);
            places.TellEntered();
            return place;
        }

        /// <summary>Makes a place the present one, as the hero left it and in its own light.</summary>
        internal T Enter<T>(T place)
            where T : Location
        {
            places.currentLocation = place;
            place.Object.IsActiveItself = true;
            if (!place.alreadyLoaded)
                place.Load();
            place.ShowLight();
            return place;
        }

        /// <summary>Enters a fresh copy of the treasure room behind a boss.</summary>
        internal TreasureRoom EnterTreasureRoom(WorldKind world) =>
            places.Replace(places.Root.AddChild("Treasure Room").Add(new TreasureRoom { World = world }));

        /// <summary>Enters the room before the next stage.</summary>
        internal Checkpoint EnterRoom()
        {
            var room = places.Replace(places.Route.RoomAhead());
            room.FitWorld();
            return room;
        }

        /// <summary>Tells the camera what it may show of a place, and from how far away.</summary>
        /// <param name="glides">The camera glides there instead of jumping.</param>
        internal void ShowToCamera(Location place, bool glides = false)
        {
            var camera = CameraController.Instance;
            camera.WideView = place.WideView;
            camera.Columns = place.Columns;
            camera.BesideKeys = place.BesideKeys;
            camera.AboveKey = place.AboveKey;
            camera.SetCameraLimits(place.minCameraPosition, place.maxCameraPosition, place.fixCameraOnTop, glides);
        }
    }
}
