using Velmora.Characters;

namespace Velmora.UI;

/// <summary>The hero's head, whoever he is at the moment, or somebody else's.</summary>
public sealed class AvatarIcon : Image
{
    readonly bool isLarge;
    bool isSomebodyElse;
    int? player;

    public AvatarIcon(bool isLarge = false)
    {
        this.isLarge = isLarge;
        PlayerAvatarManager.Instance.Changed += ShowAvatar;
        ShowAvatar();
    }

    protected override void OnDestroyed()
    {
        PlayerAvatarManager.InstanceOrNull?.Changed -= ShowAvatar;
        Faces.InstanceOrNull?.Came -= ShowPlayer;
    }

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

    /// <summary>Whoever he is. A stranger's place stays empty until the server has told his face.</summary>
    public void ShowPlayer(int number)
    {
        if (player is null)
            Faces.Instance.Came += ShowPlayer;
        player = number;
        ShowPlayer();
    }

    void ShowPlayer()
    {
        var hero = Faces.Instance.HeroOf(player!.Value);
        Alpha = hero > 0 ? 1 : 0;
        ShowOther(Math.Max(1, hero));
    }

    void Show(PlayerAvatar avatar)
    {
        Picture = Game.Pictures[isLarge ? avatar.medal : avatar.spriteIconAvatar];
        ColorSwapTool.Instance.ChangeToTargetColors(this, avatar.listColorSwap);
    }
}
