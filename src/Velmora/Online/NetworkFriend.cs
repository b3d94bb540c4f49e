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

    /// <returns>False if the player doesn't know him there.</returns>
    public bool Show(FBFriend? friend)
    {
        if (friend is { textureProfilePicture: null })
            FacebookManager.Instance.TryFetchPicture(friend);
        return Show(friend?.nameFacebook, friend?.textureProfilePicture);
    }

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
