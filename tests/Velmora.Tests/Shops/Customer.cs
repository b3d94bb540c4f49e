using System.Numerics;
using Velmora.Bag;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Shops;
using Velmora.Start;
using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Tests.Shops;

/// <summary>A player with money who has got far enough to shop. His save outlives the game.</summary>
public sealed class Customer : IDisposable
{
    readonly Preferences stored;

    public Customer(
        int coins = 0,
        int gems = 0,
        string owns = "",
        string wears = "",
        int world = 0,
        int stage = 7,
        Preferences? stored = null
    )
    {
        this.stored = stored ??= new Preferences();
        stored.Set("EquipmentInventory", owns);
        stored.Set("EquipmentsEquipped", wears);
        stored.Set("CurrentWorld", world);
        stored.Set("CurrentStage", stage);
        Restart();
        Save.Coins = coins;
        Save.Gems = gems;
    }

    public Game Game { get; private set; } = null!;
    public SetClock Clock { get; } = new() { Now = new DateTime(2026, 5, 1, 10, 0, 0) };
    public SaveManager Save => SaveManager.Instance;
    public (int Coins, int Gems) Money => (Save.Coins, Save.Gems);
    public PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;
    public string Owned => Save.EquipmentInventory;
    public string Worn => Save.EquipmentsEquipped;

    /// <summary>Starts the game again, as if it had been killed at this moment.</summary>
    public void Restart()
    {
        Game?.Dispose();
        Game = GameScene.Create(new Outside { Preferences = stored, Clock = Clock });
        Save.LoadGame();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        Wait(1.1);
    }

    public void Open<T>()
        where T : ScreenBaseModel, new()
    {
        ScreenManager.Instance.Open<T>();
        Wait(0.5);
    }

    public void Close()
    {
        ScreenManager.Instance.PressCancel();
        Wait(0.5);
    }

    public PlayerEquipment Piece(Category category, int id) => Wardrobe.GetEquipmentById(category, id)!;

    /// <summary>The card of a piece on the shelf of the open tab.</summary>
    public static ButtonPlayerEquipmentShop Card(ScreenBaseModel shop, int id) =>
        All<ButtonPlayerEquipmentShop>(shop.contentScreen)
            .First(card => card.IsActive && card.playerEquipment.id == id);

    /// <summary>The bag's button for a piece of the open tab.</summary>
    public static EquipmentSlot Item(int id) =>
        All<EquipmentSlot>(ScreenInventory.Instance.contentScreen)
            .Last(item => item.IsActive && item.playerEquipment?.id == id);

    static IEnumerable<T> All<T>(Widget place)
        where T : Widget =>
        place
            .Children.OfType<Widget>()
            .SelectMany(child => child is T found ? [found, .. All<T>(child)] : All<T>(child));

    public void Press(Key key, double seconds = 0.05)
    {
        Game.Input.PostKey(key, isDown: true);
        Wait(seconds);
        Game.Input.PostKey(key, isDown: false);
        Wait(0.05);
    }

    /// <summary>Touches a widget with a finger or the mouse.</summary>
    /// <param name="pull">How far the pointer moves while it is down.</param>
    public void Touch(Widget widget, double seconds, int finger = 0, Vector2 pull = default)
    {
        Game.Canvas.ArrangeNow();
        var place = widget.ToScene(widget.Corner + widget.Size / 2);
        Game.Input.PostTouch(finger, Game.Canvas.ToPixels(place), TouchPhase.Began);
        Wait(seconds);
        Game.Input.PostTouch(finger, Game.Canvas.ToPixels(place + pull), TouchPhase.Ended);
        Wait(0.02);
    }

    public void Wait(double seconds) => Game.Wait(seconds);

    public void Dispose() => Game.Dispose();
}
