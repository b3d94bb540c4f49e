using Velmora.House;

namespace Velmora.Server;

/// <summary>Shows players' houses and clothes to others. The record's own state moves on by saves alone.</summary>
static class Houses
{
    const int MostAtRandom = 10;

    /// <summary>Signs. Seven pieces are worn.</summary>
    const int LongestClothes = 100;

    public static void Open(Desks desks)
    {
        desks.Write<SaveHouse, bool>(Save);
        desks.Write<SaveInventory, bool>(
            (request, visit) =>
                request.equipped.Length > LongestClothes
                    ? throw new RefusedException(Refusal.SaveTooLong, "too many clothes")
                    : visit.Sql.Run(
                        $"""
                        UPDATE accounts SET worn = {request.equipped},
                            seen = {Portrait.Of(visit.Me.Record(), request.equipped)}, seen_state = state
                        WHERE number = {visit.Me.Number}
                        """
                    ) > 0
        );
        desks.Read<GetHouseById, List<FriendHouseInfo>>(
            (request, visit) => Portrait.Of(visit, request.userId) is { } owner ? [House(owner)] : []
        );
        desks.Read<GetRandomHouses, List<FriendHouseInfo>>(Random);
    }

    /// <summary>The house belongs to a save: where his other computer has saved meanwhile, he may yet give this one up.</summary>
    static bool Save(SaveHouse request, Visit visit)
    {
        if (visit.IfMatch != "" && visit.IfMatch != $"{visit.Me.State}")
            throw new RefusedException(Refusal.Senseless, "builds on another state");
        if (!HouseLayout.IsWhole(request.placed))
            throw new RefusedException(Refusal.Senseless, "unreadable house");
        return visit.Sql.Run($"UPDATE accounts SET house = {request.placed} WHERE number = {visit.Me.Number}") > 0;
    }

    /// <summary>
    /// People by chance, then neighbours who aren't there; whoever has just moved in comes last. People are whoever follows a
    /// number drawn by chance: no need to look through all.
    /// </summary>
    static List<FriendHouseInfo> Random(GetRandomHouses request, Visit visit)
    {
        var chance = System.Random.Shared;
        var me = visit.Asker?.Number ?? 0;
        var (first, last) = (
            Rival.All[^1].Number + 1,
            (int)(visit.Sql.Number($"SELECT MAX(number) FROM accounts") ?? 0)
        );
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
                .Select(House)
                .OrderBy(static house => house.stringHouse == HouseLayout.Default)
                .Take(MostAtRandom),
        ];
    }

    static FriendHouseInfo House(PublicRecord owner) =>
        new()
        {
            playerId = owner.playerId,
            username = owner.username,
            // Never empty: everybody lives somewhere.
            stringHouse = owner.ToUserInfo().stringHouse,
            avatarId = owner.avatarId,
            playerEquipedEquipments = owner.worn,
        };
}
