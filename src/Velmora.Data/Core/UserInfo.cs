namespace Velmora.Core;

/// <summary>What everybody may see of a player: a friend, a rival, the owner of a house.</summary>
public sealed class UserInfo
{
    /// <summary>Records have a place for so many worlds, also for those that are still to come.</summary>
    public const int WorldCount = 4;

    const string DefaultHouse = "0-0|1;1;0,1,6,3,2/1,1,5,2,1/3,1,3,2,1/0,1,5,3,2/&";

    public readonly int playerId;
    public readonly string playerIdBase36;
    public readonly string googleId;
    public readonly string gameCenterId;
    public readonly string facebookId;
    public readonly int currentWorldId;
    public readonly int currentStageId;
    public readonly int[] currentHardStageIds = new int[WorldCount];
    public readonly string username;
    public readonly string stringHouse;
    public readonly int avatarId;
    public readonly string playerEquipedEquipments;
    public readonly int currentLevel;
    public readonly int timeAttackLeague;

    /// <exception cref="FormatException">A number isn't one.</exception>
    public UserInfo(
        int playerId,
        string googleId,
        string gameCenterId,
        string facebookId,
        string username,
        int currentWorldId,
        int currentStageId,
        string currentHardStagesIds,
        string stringHouse,
        int avatarId,
        string playerEquipedEquipments,
        string currentLevelAndXp,
        int timeAttackLeague
    )
    {
        this.playerId = playerId;
        playerIdBase36 = Base36.EncodeForDisplay(playerId);
        this.googleId = googleId;
        this.gameCenterId = gameCenterId;
        this.facebookId = facebookId;
        this.username = username;
        this.currentWorldId = currentWorldId;
        this.currentStageId = currentStageId;
        this.stringHouse = stringHouse == "" ? DefaultHouse : stringHouse;
        this.avatarId = Math.Clamp(avatarId, 1, 999);
        this.playerEquipedEquipments = playerEquipedEquipments;
        this.timeAttackLeague = timeAttackLeague;

        currentLevel = currentLevelAndXp == "" ? 1 : Number(currentLevelAndXp.Split(',')[0]);
        var hardStages = currentHardStagesIds == "" ? [] : currentHardStagesIds.Split(',');
        for (var world = 0; world < Math.Min(hardStages.Length, WorldCount); world++)
            currentHardStageIds[world] = Number(hardStages[world]);
    }

    /// <summary>How far the house has been enlarged.</summary>
    public int HouseSize => stringHouse[0] - '0';

    /// <summary>Reads the server's list. One player that can't be read spoils it all.</summary>
    /// <exception cref="FormatException">The text is no such list.</exception>
    public static List<UserInfo> ParseUsersInfo(string stringUsers)
    {
        var users = new List<UserInfo>();
        foreach (var user in stringUsers.Split('@'))
        {
            var f = user.Split('$');
            if (f.Length < 13)
                throw new FormatException("A player's record is too short.");
            users.Add(
                new UserInfo(
                    Number(f[0]),
                    f[1],
                    f[2],
                    f[3],
                    f[4],
                    Number(f[5]),
                    Number(f[6]),
                    f[7],
                    f[8],
                    Number(f[9]),
                    f[10],
                    f[11],
                    Number(f[12])
                )
            );
        }
        return users;
    }

    static int Number(string text) =>
        SavedList.Number(text) ?? throw new FormatException($"\"{text}\" is no whole number.");
}
