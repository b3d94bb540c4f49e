namespace Velmora.Online;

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
