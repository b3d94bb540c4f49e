using Velmora.Online;
using Velmora.UI;

namespace Velmora.Friends;

/// <summary>Opens the player's own card, as others see it.</summary>
public sealed class ButtonMyProfile() : PartKey(Part.Level)
{
    public override void Press() => PlayerCards.Instance.ShowProfile(PlayerCards.OwnProfile());
}
