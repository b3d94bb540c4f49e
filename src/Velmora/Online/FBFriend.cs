namespace Velmora.Online;

/// <summary>Somebody whom the player knows on the friends network.</summary>
public sealed class FBFriend(string id, string firstName, string lastName, string pictureUrl)
{
    public readonly string id = id;

    /// <summary>Of a last name only the first letter is shown: "River B."</summary>
    public readonly string nameFacebook =
        lastName == "" ? firstName : $"{firstName} {lastName.EnumerateRunes().First()}.";

    public readonly string pictureUrl = pictureUrl;

    /// <summary>None until it has come.</summary>
    public Picture? textureProfilePicture;
}

public static class FriendsOfNetwork
{
    extension(UserInfo user)
    {
        /// <summary>Who he is on the friends network, if the player knows him there.</summary>
        public FBFriend? facebookInfo =>
            user.facebookId == ""
                ? null
                : FacebookManager.Instance.friends.Find(friend => friend.id == user.facebookId);
    }
}
