using Velmora.Characters;

namespace Velmora.UI;

/// <summary>The hero's head, whoever he is at the moment, or somebody else's.</summary>
public sealed class AvatarIcon : Image
{
    readonly bool isLarge;
    bool isSomebodyElse;

    public AvatarIcon(bool isLarge = false)
    {
        this.isLarge = isLarge;
        PlayerAvatarManager.Instance.Changed += ShowAvatar;
        ShowAvatar();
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

    /// <summary>Of the player himself, of made-up ones and of friends the game knows it without asking.</summary>
    public bool TryShow(int playerId)
    {
        var hero =
            playerId == AccountManager.Instance.UserId ? PlayerAvatarManager.Instance.currentAvatar.id
            : Rival.All.FirstOrDefault(rival => rival.Number == playerId) is { } rival ? rival.Hero
            : SocialManager.Instance.Known(playerId)?.avatarId ?? 0;
        if (hero > 0)
            ShowOther(hero);
        return hero > 0;
    }

    void Show(PlayerAvatar avatar)
    {
        Picture = Game.Pictures[isLarge ? avatar.medal : avatar.spriteIconAvatar];
        ColorSwapTool.Instance.ChangeToTargetColors(this, avatar.listColorSwap);
    }
}
