namespace Velmora.Online;

/// <summary>Somebody whom the player knows on the friends network.</summary>
public sealed class FBFriend(string id, string firstName, string lastName, string pictureUrl)
{
    public readonly string id = id;

    /// <summary>The name with only the first letter of the last name: "River B."</summary>
    public readonly string nameFacebook =
        lastName == "" ? firstName : $"{firstName} {lastName.EnumerateRunes().First()}.";

    public readonly string pictureUrl = pictureUrl;

    /// <summary>The friend's picture; null until it is loaded.</summary>
    public Picture? textureProfilePicture;
}

/// <summary>Finds the players whom the friends network knows.</summary>
public static class FriendsOfNetwork
{
    extension(UserInfo user)
    {
        /// <summary>The user's profile on the friends network; null if the player doesn't know him there.</summary>
        public FBFriend? facebookInfo =>
            user.facebookId == ""
                ? null
                : FacebookManager.Instance.friends.Find(friend => friend.id == user.facebookId);
    }
}
