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
