using Velmora.UI;

namespace Velmora.Online;

/// <summary>How others see him.</summary>
public sealed class ButtonMyProfile() : PartKey(Part.Level)
{
    public override void Press() => ScreenUserProfile.Instance.Open(SocialManager.OwnProfile());
}
