using Velmora.Bag;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.World;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Tests.Characters;

public sealed class WardrobeTests : IDisposable
{
    readonly Preferences stored = new();
    Game? game;

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;
    static PlayerAvatarManager Avatars => PlayerAvatarManager.Instance;

    public void Dispose() => game?.Dispose();

    void Start()
    {
        game?.Dispose();
        game = GameScene.Create(new Outside { Preferences = stored });
        foreach (var category in Enum.GetValues<Category>())
        {
            Wardrobe.equipmentLists[(int)category].Clear();
            foreach (var id in (int[])[0, 2, 3, 4, 7])
                Wardrobe
                    .equipmentLists[(int)category]
                    .Add(
                        new()
                        {
                            id = id,
                            category = category,
                            animatorController = "shirt",
                            health = category == Category.Accessory ? 2 : 0,
                        }
                    );
        }
    }

    PlayerEquipment Piece(Category category, int id) => Wardrobe.GetEquipmentById(category, id)!;

    [Fact]
    public void What_a_server_changes_in_one_game_stays_there()
    {
        using (GameScene.Create(new Outside()))
            GameManager.Instance.SetPlayerStartWith3HP(true);
        using var next = GameScene.Create(new Outside());
        Assert.False(Wardrobe.equipmentLists[(int)Category.Accessory][0].cantBuy);
    }

    [Fact]
    public void What_he_wears_and_owns_is_there_again()
    {
        Start();
        Wardrobe.SaveEquipments();
        Assert.False(stored.Has("EquipmentsEquipped"), "Nothing has been read yet, so nothing may be overwritten.");

        SaveManager.Instance.LoadGame();
        Wardrobe.EquipEquipment(Piece(Category.Shirt, 3));
        Wardrobe.EquipEquipment(Piece(Category.Pants, 0));
        Wardrobe.EquipEquipment(Piece(Category.Accessory, 2), 0);
        Wardrobe.EquipEquipment(Piece(Category.Accessory, 7), 2);
        Wardrobe.EquipEquipment(Piece(Category.Mount, 4));
        Wardrobe.AddEquipmentToInventory(Piece(Category.Shirt, 3));
        Wardrobe.AddEquipmentToInventory(Piece(Category.Shirt, 3));
        Wardrobe.SaveEquipments();
        Assert.Equal("3|0||2|7||4", stored.Text("EquipmentsEquipped"));
        Assert.Equal("0,3|0,3|", stored.Text("EquipmentInventory"));

        Start();
        SaveManager.Instance.LoadGame();
        Assert.Equal(2, Wardrobe.GetQtyEquipmentOwned(Piece(Category.Shirt, 3)));
        Assert.Equal(
            (3, 0, null, 4),
            (Wardrobe.equipedShirt?.id, Wardrobe.equipedPants?.id, Wardrobe.equipedShoes, Wardrobe.equipedMount?.id)
        );
        Assert.Equal(
            (3, 5, 5),
            (Wardrobe.GetTotalAccessoriesHP(), GameManager.Instance.player.MaxHP, GameManager.Instance.player.HP)
        );
    }

    [Fact]
    public void What_nobody_can_read_is_left_out()
    {
        stored.Set("EquipmentsEquipped", "x|99|3");
        stored.Set("EquipmentInventory", "0,3||9,1|0,oops|3,7|");
        stored.Set("CurrentAvatar", 77);
        stored.Set("AvatarInventory", "2|?|1|");
        Start();
        SaveManager.Instance.LoadGame();
        Assert.Equal((null, null, 3), (Wardrobe.equipedShirt, Wardrobe.equipedPants, Wardrobe.equipedShoes?.id));
        Assert.Equal([3, 7], Wardrobe.inventoryPlayerEquipments.Select(piece => piece.id));
        Assert.Equal(1, Avatars.currentAvatar.id);
        Assert.Equal([2, 1], Avatars.inventoryPlayerAvatar.Select(avatar => avatar.id));
    }

    /// <summary>The save may come from a newer version of the game, which the player will start again.</summary>
    [Fact]
    public void What_only_a_newer_version_knows_stays_his()
    {
        stored.Set("EquipmentsEquipped", "99|2||98|2||97");
        stored.Set("EquipmentInventory", "0,99|1,2|3,98|8,1|");
        stored.Set("CurrentAvatar", 77);
        stored.Set("AvatarInventory", "77|2|");
        Start();
        SaveManager.Instance.LoadGame();
        Wardrobe.SaveEquipments();
        Avatars.SaveAvatars();
        Assert.Equal("99|2||2|98||97", stored.Text("EquipmentsEquipped"));
        Assert.Equal("1,2|0,99|3,98|8,1|", stored.Text("EquipmentInventory"));
        Assert.Equal((77, "1|2|77|"), (stored.Int("CurrentAvatar"), stored.Text("AvatarInventory")));

        // The unknown pieces stay until the player puts something else in their place.
        Wardrobe.EquipEquipment(Piece(Category.Shirt, 3));
        Wardrobe.EquipEquipment(Piece(Category.Accessory, 7), 1);
        Wardrobe.DesequipEquipment(Category.Shirt);
        Wardrobe.SaveEquipments();
        Avatars.SetAvatar(Avatars.GetAvatarById(2));
        Avatars.SaveAvatars();
        Assert.Equal("|2||2|7||97", stored.Text("EquipmentsEquipped"));
        Assert.Equal(2, stored.Int("CurrentAvatar"));
    }

    [Fact]
    public void The_chosen_hero_stays_himself()
    {
        Start();
        SaveManager.Instance.LoadGame();
        ScreenCharacterSelect.Instance.OnCompleteLogin();
        ScreenCharacterSelect.Instance.SelectCharacter(0);
        ScreenCharacterSelect.Instance.SelectCharacter(1);
        ScreenCharacterSelect.Instance.ButtonConfirm();
        ScreenCharacterSelect.Instance.SelectCharacter(0);

        Start();
        SaveManager.Instance.LoadGame();
        Assert.Equal((2, true), (Avatars.currentAvatar.id, Avatars.currentAvatar.Owned));

        // The player had only just begun when the game ended. He must not be asked again which hero he wants.
        ScreenCharacterSelect.Instance.OnCompleteLogin();
        game!.Wait(1.2);
        Assert.Same(LocationManager.Instance.currentStage, LocationManager.Instance.currentLocation);
        Assert.Equal((0, 2), (LocationManager.Instance.currentStage?.id, Avatars.currentAvatar.id));
    }

    [Fact]
    public void A_shield_that_is_taken_off_takes_its_heart_along()
    {
        using var play = new TestCampaign();
        var hearts = play.Hero.MaxHP;
        var wardrobe = PlayerEquipmentManager.Instance;
        var shield = wardrobe.equipmentLists[(int)PlayerEquipment.Category.Accessory].First(piece => piece.health > 0);
        wardrobe.EquipEquipment(shield);
        // In the middle of a stage its heart comes empty, or changing clothes would heal.
        Assert.Equal((hearts, hearts + shield.health), (play.Hero.HP, play.Hero.MaxHP));
        play.Hero.RecoverHP();
        Assert.Equal(hearts + shield.health, play.Hero.HP);
        wardrobe.TakeOff(shield);
        Assert.Equal((hearts, hearts), (play.Hero.HP, play.Hero.MaxHP));

        var sword = Piece(Category.Accessory, 4);
        wardrobe.EquipEquipment(sword);
        wardrobe.TakeOff(shield);
        Assert.Equal([sword], wardrobe.WornPieces);
    }
}
