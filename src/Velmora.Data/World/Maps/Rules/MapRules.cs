namespace Velmora.World.Maps.Rules;

/// <summary>
/// Checks everything about a map that can be known without playing it. Reading the map has already proved that its text
/// is valid.
/// </summary>
public static class MapRules
{
    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain)
    {
        if (map.IsMinigame)
            return [];
        var faults = FileRules.Check(map).Concat(RailRules.Check(map)).Concat(BeltRules.Check(map, terrain));
        if (map.IsPractice)
            return faults;
        if (map.IsHome)
            return faults.Concat(TownRules.Check(map, terrain));
        if (map.IsBuilt)
            return faults.Concat(FirstStageRules.Check(map));
        faults = faults.Concat(PieceRules.Check(map, terrain));
        if (map.IsTreasureRoom)
            return faults;
        faults = faults.Concat(FrameRules.Check(map));
        return map.IsRoom ? faults.Concat(RoomRules.Check(map))
            : map.IsDungeon ? faults.Concat(DungeonRules.Check(map, terrain))
            : map.IsRace ? faults.Concat(RaceRules.Check(map))
            : faults;
    }
}
