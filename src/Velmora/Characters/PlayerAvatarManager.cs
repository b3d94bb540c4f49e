namespace Velmora.Characters;

/// <summary>Knows all avatars, and which one the player is.</summary>
public sealed class PlayerAvatarManager : Manager<PlayerAvatarManager>, ILoadsSave
{
    static readonly PlayerAvatar[] avatars =
    [
        new() { id = 1 },
        new()
        {
            id = 2,
            animatorControllerBody = "cat_body",
            animatorControllerHead = "cat_head",
            ghost = "hero/ghost-cat",
        },
    ];

    public PlayerAvatar currentAvatar = avatars[0];

    /// <summary>An unknown one is the first.</summary>
    public PlayerAvatar GetAvatarById(int id) => Array.Find(avatars, avatar => avatar.id == id) ?? avatars[0];

    public void LoadSave(SaveManager save)
    {
        currentAvatar = GetAvatarById(save.CurrentAvatar);
        GameManager.Instance.player.SetAvatar(currentAvatar);
    }
}
