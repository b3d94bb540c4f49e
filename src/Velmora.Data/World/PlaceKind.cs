using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>What kind of place a map is, as its head says.</summary>
public static class PlaceKind
{
    const string OreCart = "ore-cart";

    extension(MapFile map)
    {
        public bool IsStage => map.Place == "stage";
        public bool IsRoom => map.Place == "room";

        /// <summary>A room full of treasure behind a boss.</summary>
        public bool IsTreasureRoom => map.Place == "treasure-room";

        /// <summary>A room of the dungeon, which can lie at any depth.</summary>
        public bool IsDungeon => map.Head.IsInDungeon;

        /// <summary>The town, or a store there, where nothing has to be won.</summary>
        public bool IsHome => map.Place is "town" or "store";

        /// <summary>A small stage of a race, without doors.</summary>
        public bool IsRace => map.Place == "race";

        /// <summary>A place for a small game or a duel, with rules of its own.</summary>
        public bool IsMinigame => map.Place is "duel" or "notes" or OreCart;

        /// <summary>The cart can choose its way here, so any two neighbouring rails are joined.</summary>
        public bool HasFreeRails => map.Place == OreCart;

        /// <summary>A stage that was built in the workshop.</summary>
        public bool IsBuilt => map.Place == "workshop";

        /// <summary>A stage on the beaver's drawing table, which stands indoors.</summary>
        public bool IsTestRoom => map.Head.Text("landscape") == "TestRoom";

        /// <summary>The arena of a boss. Its camera rests, so that all of it is seen.</summary>
        public bool IsArena => map.Head.Text("transition") == MapTransition.NextIsTreasureRoom;

        /// <summary>A place to try things out, outside the campaign and its rules.</summary>
        public bool IsPractice => map.Place == "practice";
        public bool IsHard => map.Head.Text("set") == "hard";

        string Place => map.Head.Text("place");
    }

    extension(Parameters head)
    {
        internal bool IsInDungeon => head.Text("place") == "dungeon";
    }
}
