using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>What kind of place a map is, as its head says.</summary>
public static class PlaceKind
{
    const string Stage = "stage";
    const string Room = "room";
    const string TreasureRoom = "treasure-room";
    const string Town = "town";
    const string Store = "store";
    const string Practice = "practice";
    const string Race = "race";
    const string Workshop = "workshop";
    const string Duel = "duel";
    const string Notes = "notes";
    const string OreCart = "ore-cart";
    const string Dungeon = "dungeon";

    /// <summary>All words that can follow "place" in a map's head.</summary>
    public static IReadOnlyList<string> Names { get; } =
    [Stage, Room, TreasureRoom, Town, Store, Practice, Race, Workshop, Duel, Notes, OreCart, Dungeon];

    extension(MapFile map)
    {
        public bool IsStage => map.Place == Stage;
        public bool IsRoom => map.Place == Room;

        /// <summary>A room full of treasure behind a boss.</summary>
        public bool IsTreasureRoom => map.Place == TreasureRoom;

        /// <summary>A room of the dungeon, which can lie at any depth.</summary>
        public bool IsDungeon => map.Head.IsInDungeon;

        /// <summary>The town, or a store there, where nothing has to be won.</summary>
        public bool IsHome => map.Place is Town or Store;

        /// <summary>A small stage of a race, without doors.</summary>
        public bool IsRace => map.Place == Race;

        /// <summary>A place for a small game or a duel, with rules of its own.</summary>
        public bool IsMinigame => map.Place is Duel or Notes or OreCart;

        /// <summary>The cart can choose its way here, so any two neighbouring rails are joined.</summary>
        public bool HasFreeRails => map.Place == OreCart;

        /// <summary>A stage that was built in the workshop.</summary>
        public bool IsBuilt => map.Place == Workshop;

        /// <summary>A stage on the beaver's drawing table, which stands indoors.</summary>
        public bool IsTestRoom => map.Head.Text("landscape") == "TestRoom";

        /// <summary>The arena of a boss. Its camera rests, so that all of it is seen.</summary>
        public bool IsArena => map.Head.Text("transition") == MapTransition.NextIsTreasureRoom;

        /// <summary>A place to try things out, outside the campaign and its rules.</summary>
        public bool IsPractice => map.Place == Practice;
        public bool IsHard => map.Head.Text("set") == "hard";

        string Place => map.Head.Text("place");
    }

    extension(Parameters head)
    {
        internal bool IsInDungeon => head.Text("place") == Dungeon;
    }
}
