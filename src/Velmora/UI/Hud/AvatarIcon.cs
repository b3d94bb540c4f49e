using Velmora.Characters;

namespace Velmora.UI;

/// <summary>The hero's head, whoever he is at the moment.</summary>
public sealed class AvatarIcon : Image
{
    readonly bool isLarge;

    public AvatarIcon(bool isLarge = false)
    {
        this.isLarge = isLarge;
        PlayerAvatarManager.Instance.Changed += ShowAvatar;
        ShowAvatar();
    }

    protected override void OnDestroyed() => PlayerAvatarManager.InstanceOrNull?.Changed -= ShowAvatar;

    void ShowAvatar()
    {
        var avatar = PlayerAvatarManager.Instance.currentAvatar;
        Picture = Game.Pictures[isLarge ? avatar.medal : avatar.spriteIconAvatar];
        ColorSwapTool.Instance.ChangeToTargetColors(this, avatar.listColorSwap);
    }
}
