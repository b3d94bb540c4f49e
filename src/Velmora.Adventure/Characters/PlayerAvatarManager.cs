namespace Velmora.Characters;

/// <summary>Knows all heroes, which of them the player owns, and which one he plays.</summary>
public sealed class PlayerAvatarManager : Manager<PlayerAvatarManager>, ILoadsSave
{
    static readonly ReadOnce<PictureBook, List<PlayerAvatar>> heroes = new(
        static (pictures, tell) => new Catalogue(pictures, tell).Heroes()
    );

    /// <summary>All heroes. The first one stands in for any that doesn't exist.</summary>
    public IReadOnlyList<PlayerAvatar> playerAvatarList = [];

    /// <summary>
    /// The numbers of owned heroes that only a newer version knows. The save keeps them, so they come back with that
    /// version.
    /// </summary>
    readonly List<int> unknownOwned = [];

    /// <summary>The number of the chosen hero, if only a newer version knows it. The save keeps it, too.</summary>
    int? unknownCurrent;

    /// <summary>The heroes that the player owns, in the order in which he got them.</summary>
    public readonly List<PlayerAvatar> inventoryPlayerAvatar = [];

    public PlayerAvatar currentAvatar = null!;

    /// <summary>Raised when the player has changed to another hero.</summary>
    public event Action? Changed;

    protected override void OnCreated()
    {
        playerAvatarList = heroes.Get(Game.Pictures, Game.Outside.Log);
        currentAvatar = playerAvatarList[0];
    }

    public PlayerAvatar GetAvatarById(int avatarId) => Find(avatarId) ?? playerAvatarList[0];

    PlayerAvatar? Find(int avatarId) => playerAvatarList.FirstOrDefault(avatar => avatar.id == avatarId);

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
        if (Find(id) is { } known)
            AddAvatar(known);
    }

    /// <summary>Changes to another hero. <see cref="SaveAvatars"/> saves the choice.</summary>
    public void SetAvatar(PlayerAvatar avatar)
    {
        currentAvatar = avatar;
        unknownCurrent = null;
        GameManager.Instance.player.SetAvatar(avatar);
        Changed?.Invoke();
    }

    public void SaveAvatars()
    {
        var save = SaveManager.Instance;
        using var together = save.Together();
        save.CurrentAvatar = unknownCurrent ?? currentAvatar.id;
        save.AvatarInventory = string.Concat(
            inventoryPlayerAvatar.Select(avatar => avatar.id).Concat(unknownOwned).Select(id => $"{id}|")
        );
    }

    /// <summary>Reads the player's heroes from the save. The first hero stands in for unknown ones.</summary>
    public void LoadAvatars()
    {
        var save = SaveManager.Instance;
        SetAvatar(GetAvatarById(save.CurrentAvatar));
        if (Find(save.CurrentAvatar) is null)
            unknownCurrent = save.CurrentAvatar;
        inventoryPlayerAvatar.Clear();
        unknownOwned.Clear();
        foreach (var entry in SavedList.Entries(save.AvatarInventory, parts: 1, Game.Outside.Log, separator: '|'))
        {
            AddAvatar(GetAvatarById(entry[0]));
            if (Find(entry[0]) is null && !unknownOwned.Contains(entry[0]))
                unknownOwned.Add(entry[0]);
        }
    }

    public void LoadSave(SaveManager save) => LoadAvatars();
}
