using Velmora.House;

namespace Velmora.Server;

/// <summary>
/// Shows players' houses and clothes to others. This doesn't change the state of a player's record; only saves do.
/// </summary>
static class Houses
{
    const int MostAtRandom = 10;

    /// <summary>The most characters of the clothes. A player wears seven pieces.</summary>
    const int LongestClothes = 100;

    public static void Open(Desks desks)
    {
        desks.Write<SaveHouse, bool>(SaveHouse);
        desks.Write<SaveInventory, bool>(SaveClothes);
        desks.Read<GetHouseById, List<FriendHouseInfo>>(
            (request, visit) => Portrait.Of(visit, request.userId) is { } owner ? [HouseOf(owner)] : []
        );
        desks.Read<GetRandomHouses, List<FriendHouseInfo>>(Random);
    }

    /// <summary>
    /// Stores a house for visitors. It must build on the present record: if another of the player's computers has saved
    /// meanwhile, this house may still be given up.
    /// </summary>
    static bool SaveHouse(SaveHouse request, Visit visit)
    {
        if (visit.IfMatch != "" && !visit.Me.IsAt(visit.IfMatch))
            throw new RefusedException(Refusal.Senseless, "builds on another state");
        if (!HouseLayout.IsWhole(request.placed))
            throw new RefusedException(Refusal.Senseless, "unreadable house");
        return visit.Sql.Run($"UPDATE accounts SET house = {request.placed} WHERE number = {visit.Me.Number}") > 0;
    }

    static bool SaveClothes(SaveInventory request, Visit visit)
    {
        if (request.equipped.Length > LongestClothes)
            throw new RefusedException(Refusal.SaveTooLong, "too many clothes");
        return visit.Sql.Run(
                $"""
                UPDATE accounts SET worn = {request.equipped},
                    seen = {Portrait.Of(visit.Me.Record(), request.equipped)}, seen_state = state
                WHERE number = {visit.Me.Number}
                """
            ) > 0;
    }

    /// <summary>
    /// Returns random houses of players, then those of made-up players. Unfurnished houses come last. To avoid a search
    /// through all accounts, it draws random numbers and takes the next account after each.
    /// </summary>
    static List<FriendHouseInfo> Random(GetRandomHouses request, Visit visit)
    {
        var chance = visit.Chance;
        var me = visit.Asker?.Number ?? 0;
        var first = Rival.All[^1].Number + 1;
        var last = (int)(visit.Sql.Number($"SELECT MAX(number) FROM accounts") ?? 0);
        var people = Enumerable
            .Range(0, last < first ? 0 : MostAtRandom)
            .Select(_ =>
                Portrait.Following(visit, chance.Next(first, last + 1), except: me)
                ?? Portrait.Following(visit, first, except: me)
            );
        var neighbours = Rival
            .All.Where(static rival => rival.House != "")
            .OrderBy(_ => chance.Next())
            .Select(rival => Portrait.Of(visit, rival.Number));
        return
        [
            .. people
                .Concat(neighbours)
                .OfType<PublicRecord>()
                .DistinctBy(owner => owner.playerId)
                .Select(HouseOf)
                .OrderBy(static house => house.stringHouse == HouseLayout.Default)
                .Take(MostAtRandom),
        ];
    }

    static FriendHouseInfo HouseOf(PublicRecord owner) => owner.ToUserInfo().GetHouseInfo();
}
