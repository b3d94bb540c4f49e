/*
 * Builds the object tree of one game. The managers share a single object, while arrow, target
 * marker, hero, clouds and camera each get their own child of the root. Create links them by hand
 * and itself calls neither SaveManager.LoadGame nor LocationManager.LoadCurrentStage, which need
 * this tree to stand first.
 */
using Velmora.Characters;
using Velmora.Props;
using Velmora.Services;

namespace Velmora.Core;

/// <summary>Sets up a running game: its managers, its hero, its camera.</summary>
public static class GameScene
{
    public static Game Create(Outside outside)
    {
        var game = new Game(outside);
        game.Templates.AddMarked(typeof(GameScene).Assembly);

        var managers = game.Root.AddChild("Managers");
        managers.Add<EventManager>();
        managers.Add<Addresses>();
        managers.Add<SpritesLibrary>();
        managers.Add<MaterialsLibrary>();
        managers.Add<ColorsLibrary>();
        managers.Add<ScreenManager>();
        managers.Add<ScreenKeys>();
        managers.Add<ScreenFade>();
        managers.Add<ScreenLoading>();
        managers.Add<SharedCounters>();
        managers.Add<SavedMark>();
        managers.Add<MoneyQuestion>();
        managers.Add<StorageNotice>();
        // LoadGame searches everything below the root for ILoadsSave, so a manager that keeps
        // saved values must be in the tree before that call or it misses them.
        managers.Add<SaveManager>();
        managers.Add<AudioManager>();
        managers.Add<InternetChecker>();
        managers.Add<Links>();
        managers.Add<AdsManager>();
        managers.Add<ColorSwapTool>();
        managers.Add<LocationManager>();
        managers.Add<ItemManager>();
        managers.Add<LevelingSystem>();
        managers.Add<NotificationManager>();
        managers.Add<EnergySystem>();
        managers.Add<HealthBoostManager>();
        managers.Add<PlayerAvatarManager>();
        managers.Add<PlayerEquipmentManager>();
        managers.Add<ScreenInfoAboveUI>();
        managers.Add<ScreenNotifications>();
        managers.Add<IngameUI>();
        // Its arrow, marker and hero start as null and Update reads arrow and hero, so they must
        // be set before the first update.
        var gameManager = managers.Add<GameManager>();
        gameManager.arrowAngle = game.Root.AddChild("Direction Arrow").Add<DirectionArrow>();
        gameManager.playerTargetPos = game.Root.AddChild("Target Marker").Add<TargetMarker>();

        managers.Add<InputManager>();
        gameManager.player = game.Root.AddChild("Hero").Add<Player>();
        game.Root.AddChild("Clouds").Add<CloudOffset>();
        // Follows the hero's object, so he has to be created first.
        game.Root.AddChild("Camera").Add<CameraController>().targetTransform = gameManager.player.Object;
        managers.Add<VirtualGamepadEnabler>();
        return game;
    }
}
