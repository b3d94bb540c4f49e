using Velmora.UI;

namespace Velmora.Online;

/// <summary>Opens the player's own card, as others see it.</summary>
public sealed class ButtonMyProfile() : PartKey(Part.Level)
{
    public override void Press() => ScreenUserProfile.Instance.Open(SocialManager.OwnProfile());
}
