namespace Velmora.World;

/// <summary>
/// The codes of everything that can be on a cell of the grid. Maps use them, too: the name of a template begins with
/// its code.
/// </summary>
public static class TileCodes
{
    public const string PLAYER = "P";

    /// <summary>A figure that looks like a hero, but isn't the player.</summary>
    public const string PLAYER_FRIEND = "PF";

    /// <summary>The opponent in a duel with the player.</summary>
    public const string PLAYER_MINIGAME = "PM";

    /// <summary>The place where a race begins.</summary>
    public const string TIME_ATTACK_SPAWN = "TAS";
    public const string WALL = "W";
    public const string INVISIBLE_WALL = "IW";
    public const string DONT_DROP_COINS = "DDC";
    public const string EMPTY_FLOOR = "F";
    public const string BLOCK = "B";

    /// <summary>A block that fills several cells.</summary>
    public const string LARGE_BLOCK = "LB";

    /// <summary>A block that sways when it is struck, such as a tree.</summary>
    public const string ANIMATED_BLOCK = "AB";
    public const string ENEMY = "E";
    public const string TRAP = "T";
    public const string BOSS = "BO";
    public const string TREASURE_CHEST = "TC";

    /// <summary>A stone that moves a single cell with each push.</summary>
    public const string PUSHABLE_STONE_PUZZLE = "SP1";

    /// <summary>A stone that slides until something stops it.</summary>
    public const string SLIDING_STONE_PUZZLE = "SP2";
    public const string PUZZLE_FLOOR = "PZF";
    public const string DOOR = "DO";
    public const string ANIMATED_PROP = "AP";
    public const string DESTRUCTIBLE_PROP = "DP";
    public const string PROJECTILE = "PR";
    public const string ITEM = "IT";
    public const string TOWN_PORTAL = "TP";
    public const string RED_PORTAL = "RP";
    public const string BUILDING_ENTRANCE = "BEN";
    public const string BUILDING_EXIT = "BEX";
    public const string BENCH = "BE";
    public const string FLOOR_TRAP = "FT";
    public const string NPC = "NPC";
    public const string INTERACTABLE_PROP = "IP";
    public const string DOOR_TOWN = "DT";
    public const string OBJECT_WITH_DEPTH = "OD";
    public const string BUTTON_UNLOCK_DOOR = "BUD";
    public const string FLOOR_TRIGGER = "FTR";

    /// <summary>A door between two rooms of a house.</summary>
    public const string HOUSE_ROOM_CHANGER = "HRC";

    /// <summary>A seat in a house.</summary>
    public const string PLATFORM_ITEM_HOUSE = "PIH";
    public const string PUSHABLE_OBJECT = "PUO";
    public const string MINECART = "MI";
    public const string RAIL_PLATFORM = "RPL";
    public const string RAIL_TURN = "RT";
    public const string RAIL = "RA";
}
