using Velmora.Characters;

namespace Velmora.UI;

/// <summary>The head of the hero's present avatar, or of any other avatar.</summary>
public class AvatarIcon : Image
{
    readonly bool isLarge;

    /// <summary>Whether the head isn't the hero's, so that it doesn't change with him.</summary>
    bool isSomebodyElse;

    public AvatarIcon(bool isLarge = false)
    {
        this.isLarge = isLarge;
        PlayerAvatarManager.Instance.Changed += ShowAvatar;
        ShowAvatar();
    }

    /// <summary>Colours in place of the pale ground behind the head.</summary>
    public IReadOnlyList<ColorSwapColors> Behind { private get; init; } = [];

    /// <summary>Makes the head of a hero, by his number in the catalogue.</summary>
    public static AvatarIcon Of(int avatarId)
    {
        var head = new AvatarIcon();
        head.ShowOther(avatarId);
        return head;
    }

    protected override void OnDestroyed() => PlayerAvatarManager.InstanceOrNull?.Changed -= ShowAvatar;

    void ShowAvatar()
    {
        if (!isSomebodyElse)
            Show(PlayerAvatarManager.Instance.currentAvatar);
    }

    public void ShowOther(int avatarId)
    {
        isSomebodyElse = true;
        Show(PlayerAvatarManager.Instance.GetAvatarById(avatarId));
    }

    void Show(PlayerAvatar avatar)
    {
        Picture = Game.Pictures[isLarge ? avatar.medal : avatar.spriteIconAvatar];
        ColorSwapTool.Instance.ChangeToTargetColors(this, [.. avatar.listColorSwap, .. Behind]);
    }
}
