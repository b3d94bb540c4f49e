using Velmora.UI;

namespace Velmora.Online;

/// <summary>A player's name and round picture on the friends network.</summary>
public sealed class NetworkFriend : Row
{
    readonly Image imageFacebookProfilePicture = new();
    readonly Label textFacebookName;

    public NetworkFriend(bool isOnDark = false)
        : base(gap: 5)
    {
        IsRead = true;
        Add(
            new Widget("Picture")
            {
                imageFacebookProfilePicture.At(Anchor.Center),
                new Image("friends/frame").At(Anchor.Center),
            }.Sized(22, 22)
        );
        Add(
            textFacebookName = new Label(style: isOnDark ? Lettering.OnDark : Lettering.Note.FromStart())
            {
                IsPlain = true,
                MaxLines = 1,
            }
        );
    }

    /// <summary>Shows a friend of the player.</summary>
    /// <param name="friend">Null hides the row.</param>
    /// <returns>Whether the row is shown.</returns>
    public bool Show(FBFriend? friend)
    {
        if (friend is { textureProfilePicture: null })
            FacebookManager.Instance.TryFetchPicture(friend);
        return Show(friend?.nameFacebook, friend?.textureProfilePicture);
    }

    /// <summary>Shows the player himself, if he is signed in to the network.</summary>
    /// <returns>Whether the row is shown.</returns>
    public bool ShowPlayer()
    {
        var network = FacebookManager.Instance;
        return Show(network.IsLoggedIn ? network.nameFacebook : null, network.textureProfilePicture);
    }

    bool Show(string? name, Picture? picture)
    {
        IsActiveItself = name is not null;
        textFacebookName.Text = name ?? "";
        imageFacebookProfilePicture.Picture = picture ?? Game.Pictures["friends/nobody"];
        return IsActiveItself;
    }
}
