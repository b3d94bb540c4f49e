namespace Velmora.Characters;

/// <summary>Knows all avatars, which of them the player owns, and which one he is.</summary>
public sealed class PlayerAvatarManager : Manager<PlayerAvatarManager>, ILoadsSave
{
    /// <summary>The first one stands in for any that isn't there.</summary>
    public readonly PlayerAvatar[] playerAvatarList =
    [
        new()
        {
            id = 1,
            referemceName = "Dog",
            isCollection = true,
            collectionId = 1,
        },
        new()
        {
            id = 2,
            referemceName = "Cat",
            isCollection = true,
            collectionId = 2,
            category = PlayerAvatar.Category.Cat,
            animatorControllerBody = "cat_body",
            animatorControllerHead = "cat_head",
            spriteIconAvatar = "cat/icon",
            medal = "cat/medal",
            figure = "cat",
            ghost = "hero/ghost-cat",
        },
    ];

    /// <summary>In the order in which he got them.</summary>
    public readonly List<PlayerAvatar> inventoryPlayerAvatar = [];

    public PlayerAvatar currentAvatar = null!;

    /// <summary>The player is somebody else now.</summary>
    public event Action? Changed;

    protected override void OnCreated() => currentAvatar = playerAvatarList[0];

    public PlayerAvatar GetAvatarById(int avatarId) =>
        Array.Find(playerAvatarList, avatar => avatar.id == avatarId) ?? playerAvatarList[0];

    public bool IsAvatarOwned(PlayerAvatar avatar) => inventoryPlayerAvatar.Contains(avatar);

    public bool IsAvatarOwned(int avatarId) => inventoryPlayerAvatar.Exists(avatar => avatar.id == avatarId);

    public bool IsAvatarCollectionOwned(int avatarCollectionId) =>
        inventoryPlayerAvatar.Exists(avatar => avatar.collectionId == avatarCollectionId);

    public void AddAvatar(PlayerAvatar avatar)
    {
        if (!IsAvatarOwned(avatar.id))
            inventoryPlayerAvatar.Add(avatar);
    }

    public void AddAvatar(int id)
    {
        if (Array.Find(playerAvatarList, avatar => avatar.id == id) is { } known)
            AddAvatar(known);
    }

    /// <summary>From now on he is this one; <see cref="SaveAvatars"/> keeps it.</summary>
    public void SetAvatar(PlayerAvatar avatar)
    {
        currentAvatar = avatar;
        GameManager.Instance.player.SetAvatar(avatar);
        Changed?.Invoke();
    }

    public void SaveAvatars()
    {
        var save = SaveManager.Instance;
        using var together = save.Together();
        save.CurrentAvatar = currentAvatar.id;
        save.AvatarInventory = string.Concat(inventoryPlayerAvatar.Select(avatar => $"{avatar.id}|"));
    }

    public void LoadAvatars()
    {
        var save = SaveManager.Instance;
        SetAvatar(GetAvatarById(save.CurrentAvatar));
        inventoryPlayerAvatar.Clear();
        foreach (var entry in SavedList.Entries(save.AvatarInventory, parts: 1, Game.Outside.Log, separator: '|'))
            inventoryPlayerAvatar.Add(GetAvatarById(entry[0]));
    }

    public void LoadSave(SaveManager save) => LoadAvatars();
}
