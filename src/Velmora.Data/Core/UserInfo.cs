using Velmora.Online;

namespace Velmora.Core;

/// <summary>The public side of a player, such as a friend, a rival or the owner of a house.</summary>
public sealed class UserInfo
{
    /// <summary>The number of worlds for which a record has places, including worlds that are still to come.</summary>
    public const int WorldCount = 4;

    /// <summary>The highest number that a hero of any version can have.</summary>
    const int HighestAvatarId = 999;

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

    /// <exception cref="FormatException">A text that should be a number isn't one.</exception>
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
        this.stringHouse = stringHouse == "" ? House.HouseLayout.Default : stringHouse;
        this.avatarId = ValidAvatarId(avatarId);
        this.playerEquipedEquipments = playerEquipedEquipments;
        this.timeAttackLeague = timeAttackLeague;

        currentLevel = currentLevelAndXp == "" ? 1 : Formats.Number.Read(currentLevelAndXp.Split(',')[0]);
        var hardStages = currentHardStagesIds == "" ? [] : currentHardStagesIds.Split(',');
        for (var world = 0; world < Math.Min(hardStages.Length, WorldCount); world++)
            currentHardStageIds[world] = Formats.Number.Read(hardStages[world]);
    }

    /// <summary>Returns the number of a hero that there can be, whatever another player's record says.</summary>
    internal static int ValidAvatarId(int sent) => Math.Clamp(sent, 1, HighestAvatarId);

    /// <summary>How far the house has been enlarged, from 0.</summary>
    public int HouseSize => stringHouse[0] - '0';

    /// <summary>Returns the player's house for a visit.</summary>
    public FriendHouseInfo GetHouseInfo() =>
        new()
        {
            playerId = playerId,
            username = username,
            stringHouse = stringHouse,
            avatarId = avatarId,
            playerEquipedEquipments = playerEquipedEquipments,
        };

    /// <summary>Reads the server's list. A player that can't be read is left out.</summary>
    /// <exception cref="FormatException">None of the players can be read.</exception>
    public static List<UserInfo> ParseUsersInfo(string stringUsers) =>
        PublicRecord.List.Read(stringUsers).ConvertAll(record => record.ToUserInfo());
}
