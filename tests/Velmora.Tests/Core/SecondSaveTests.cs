using System.Collections;
using System.Reflection;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Start;

namespace Velmora.Tests.Core;

/// <summary>
/// A game may load a second save: at a start that asks which of two to keep, or for a new beginning. Managers remember
/// what they have read, and nothing of the first save may be left.
/// </summary>
public sealed class SecondSaveTests
{
    /// <summary>Somebody who has a little of everything.</summary>
    static readonly string[] rich =
    [
        "CurrentWorld=2",
        "CurrentStage=5",
        "PlayerLevel=7",
        "PlayerXp=20",
        "CurrentAvatar=2",
        "AvatarInventory=2|3|",
        "EquipmentsEquipped=3||||||",
        "EquipmentInventory=0,3|3,4|",
        "SkippedStages=0,3,0/1,2,1",
        "FriendsIdsBase36=00ZZ,0100",
        "CurrentHardStages=3,1,0,0",
        "HouseInventory=0,1,2|1,1,1|",
        "NewHouseDecorations=0,1,0|",
        "PlayedStages=11,12",
        "CompletedStages=11",
        "VotedStages=11",
        "LikedStages=12",
        "RecentPlayedStages=11,12",
        "UnreadNews=SocialConnected,1",
        "Energy=1",
        "DungeonTickets=0",
        "MinigameTickets=1",
        "BoostAddedSeconds=900",
        "CurrentQuests=0,1,0|1,0,0|1,0,0",
    ];

    [Fact]
    public void Nothing_of_one_save_is_left_in_the_next()
    {
        string remembered;
        var next = new Preferences();
        using (var game = GameScene.Create(new Outside()))
        {
            var save = SaveManager.Instance;
            foreach (var value in rich)
                DeveloperOptions.Set(save, value);
            save.LoadGame();
            save.Wallet.Coins.Owe(30);
            save.Wallet.Gems.Owe(5);
            save.ErasePlayer();
            var stored = game.Outside.Preferences;
            foreach (var key in stored.Keys)
                next.Set(key, stored.Text(key));
            save.LoadGame();
            remembered = Memory(game);
        }
        using (var game = GameScene.Create(new Outside { Preferences = next }))
        {
            SaveManager.Instance.LoadGame();
            Assert.Equal(Memory(game), remembered);
        }
    }

    /// <summary>Writes down the plain values and lists that the save and all who read it keep.</summary>
    static string Memory(Game game) =>
        string.Join(
            '\n',
            game.Root.FindAllBelow<ILoadsSave>()
                .Cast<object>()
                .Prepend(SaveManager.Instance)
                .SelectMany(static one => FieldsOf(one, one.GetType().Name))
                .Prepend($"{SaveManager.Instance.Coins} coins, {SaveManager.Instance.Gems} gems")
        );

    static IEnumerable<string> FieldsOf(object one, string name)
    {
        for (var type = one.GetType(); type is not null && type != typeof(Component); type = type.BaseType)
            foreach (
                var field in type.GetFields(
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly
                )
            )
                yield return $"{name}.{field.Name}: {Tell(field.GetValue(one))}";
    }

    static string Tell(object? value) =>
        value switch
        {
            null => "none",
            IEnumerable all and not string => string.Join(", ", all.Cast<object?>()),
            _ => $"{value}",
        };
}
