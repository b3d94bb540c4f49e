namespace Velmora.Online;

/// <summary>Saves the player's house. Visitors see it like this from now on.</summary>
public sealed class SaveHouse : SavingRequest<bool>
{
    public string inventory = "";
    public string placed = "";

    public override string Path => "SaveHouse.php";
    public override Feature Feature => Feature.Houses;
    public override Format<bool> Answer => Formats.Done;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
        form.Text("inventory", ref inventory);
        form.Text("placed", ref placed);
    }
}

/// <summary>Saves the player's clothes. Other players see them like this from now on.</summary>
public sealed class SaveInventory : SavingRequest<bool>
{
    public string inventory = "";
    public string equipped = "";

    public override string Path => "SaveInventory.php";
    public override Format<bool> Answer => Formats.Done;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
        form.Text("inventory", ref inventory);
        form.Text("equipped", ref equipped);
    }
}

/// <summary>Asks for the house of one player. The list is empty if there is none.</summary>
public sealed class GetHouseById : Request<List<FriendHouseInfo>>
{
    public int userId;

    public override string Path => "GetHouseByID.php";
    public override Feature Feature => Feature.Houses;
    public override Format<List<FriendHouseInfo>> Answer => FriendHouseInfo.List;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
    }
}

/// <summary>Asks for some random houses, never the player's own.</summary>
public sealed class GetRandomHouses : Request<List<FriendHouseInfo>>
{
    public int userId;

    public override string Path => "GetRandomHouses.php";
    public override Feature Feature => Feature.Houses;
    public override int Speaker => userId;
    public override int Work => 2;
    public override Format<List<FriendHouseInfo>> Answer => FriendHouseInfo.List;

    public override void Describe(Fields form)
    {
        Version(form);
        Asker(form, ref userId);
    }
}

/// <summary>A house that can be visited, and the player who lives there.</summary>
public sealed class FriendHouseInfo : IRow
{
    public static readonly Format<List<FriendHouseInfo>> List = Formats.Rows<FriendHouseInfo>('@', '$');

    public int playerId;
    public string username = "";
    public string stringHouse = "";
    public int avatarId = 1;
    public string playerEquipedEquipments = "";

    public string PlayerIdBase36 => Base36.EncodeForDisplay(playerId);

    public void Describe(Fields fields)
    {
        fields.Number("number", ref playerId);
        fields.Text("name", ref username);
        fields.Text("house", ref stringHouse);
        fields.Number("hero", ref avatarId);
        fields.Text("worn", ref playerEquipedEquipments);
        avatarId = UserInfo.ValidAvatarId(avatarId);
    }
}
