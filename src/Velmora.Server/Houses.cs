using Velmora.House;

namespace Velmora.Server;

/// <summary>Shows players' houses and clothes to others. The record's own state moves on by saves alone.</summary>
static class Houses
{
    const int MostAtRandom = 10;

    public static void Open(Desks desks)
    {
        desks.Write<SaveHouse, bool>(
            (request, visit) =>
                HouseLayout.IsWhole(request.placed)
                    ? visit.Sql.Run($"UPDATE accounts SET house = {request.placed} WHERE number = {visit.Me.Number}")
                        > 0
                    : throw new RefusedException("unreadable house")
        );
        desks.Write<SaveInventory, bool>(
            (request, visit) =>
                visit.Sql.Run($"UPDATE accounts SET worn = {request.equipped} WHERE number = {visit.Me.Number}") > 0
        );
        desks.Read<GetHouseById, List<FriendHouseInfo>>(
            (request, visit) => Account.Find(visit, request.userId) is { } owner ? [House(owner)] : []
        );
        desks.Read<GetRandomHouses, List<FriendHouseInfo>>(Random);
    }

    /// <summary>Whoever follows a number drawn by chance: no need to look through all players.</summary>
    static List<FriendHouseInfo> Random(GetRandomHouses request, Visit visit)
    {
        var me = visit.Asker?.Number ?? 0;
        var last = (int)(visit.Sql.Number($"SELECT MAX(number) FROM accounts") ?? 0);
        return
        [
            .. Enumerable
                .Range(0, MostAtRandom)
                .Select(_ => Account.Following(visit, System.Random.Shared.Next(last + 1), except: me))
                .OfType<Account>()
                .DistinctBy(owner => owner.Number)
                .Select(House),
        ];
    }

    static FriendHouseInfo House(Account owner)
    {
        var seen = owner.Public();
        return new()
        {
            playerId = owner.Number,
            username = owner.Name,
            // Never empty: everybody lives somewhere.
            stringHouse = seen.ToUserInfo().stringHouse,
            avatarId = seen.avatarId,
            playerEquipedEquipments = seen.worn,
        };
    }
}
