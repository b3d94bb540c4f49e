namespace Velmora.Core;

/// <summary>
/// The places of the items in a player's record, in the order in which <see cref="UserData.Describe"/> writes them. The
/// missing numbers are items that aren't used any more.
/// </summary>
public static class RecordItem
{
    public const int Number = 0;
    public const int Name = 1;
    public const int World = 2;
    public const int Stage = 3;
    public const int Energy = 4;
    public const int WorkshopTickets = 5;
    public const int Coins = 6;
    public const int Gems = 7;
    public const int SkippedStages = 8;
    public const int Hero = 9;
    public const int Heroes = 10;
    public const int Worn = 11;
    public const int Wardrobe = 12;
    public const int House = 13;
    public const int Decorations = 14;
    public const int ChestOpened = 15;
    public const int GiftTaken = 16;
    public const int GiftDay = 19;
    public const int Saved = 20;
    public const int Registered = 21;
    public const int HardStages = 24;
    public const int DungeonTickets = 25;
    public const int DungeonTicketsRefilled = 26;
    public const int AccessorySlots = 27;
    public const int Friends = 30;
    public const int LevelAndXp = 31;
    public const int League = 32;
    public const int DuelTickets = 33;
    public const int DuelTicketsRefilled = 34;
    public const int Dungeon = 35;

    public const int Count = 37;
}
