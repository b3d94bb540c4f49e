/*
 * Tests the life of scene objects: when components hear of each change, how the tree is searched,
 * and how places change with a new parent. Witness components write each moment of their life into
 * the shared list, and Told empties it. Each assertion on Told therefore covers just what has
 * happened since the one before, and their order matters.
 */
using System.Numerics;

namespace Velmora.Engine.Tests.Core;

public sealed class SceneObjectTests : IDisposable
{
    readonly Game game = new(new Outside());
    readonly List<string> news = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Created_enabled_started_disabled_and_destroyed_are_five_moments()
    {
        var room = game.Root.AddChild("Room");
        // The room is off before the door exists, so the door is on by itself but not active, and
        // its component is created without being enabled.
        room.IsActiveItself = false;
        var door = room.AddChild("Door");
        door.Add(new Witness("door", news));
        Assert.Equal(["door created"], Told());
        Assert.True(door is { IsActiveItself: true, IsActive: false });

        game.Step();
        // Enabling is reported at once, without a step. Start waits for the next step and comes
        // right before the first update.
        room.IsActiveItself = true;
        Assert.Equal(["door enabled"], Told());
        game.Step();
        game.Step();
        Assert.Equal(["door started", "door updated", "door updated"], Told());

        door.IsActiveItself = false;
        game.Step();
        // Switching on again enables the component but doesn't start it a second time.
        door.IsActiveItself = true;
        game.Step();
        Assert.Equal(["door disabled", "door enabled", "door updated"], Told());

        room.Destroy();
        // Destroying twice is allowed and reports nothing twice.
        room.Destroy();
        game.Step();
        Assert.Equal(["door disabled", "door destroyed"], Told());
    }

    [Fact]
    public void What_is_destroyed_stays_out_of_the_tree()
    {
        var room = game.Root.AddChild("Room");
        var door = room.AddChild("Door");
        // Both changes after this are accepted without an exception, but neither brings the door
        // back into the tree.
        door.Destroy();
        door.SiblingIndex = 0;
        door.SetParent(game.Root);
        Assert.Empty(room.Children);
        Assert.DoesNotContain(door, game.Root.Children);
    }

    [Fact]
    public void What_appears_while_others_update_waits_for_the_next_step()
    {
        // The nest lays an egg in each of its updates. The egg of the first step starts in the
        // second, so the length of a step's work is settled before it begins.
        game.Root.Add(
            new Witness("nest", news) { Updated = () => game.Root.AddChild("Egg").Add(new Witness("egg", news)) }
        );

        game.Step();

        Assert.DoesNotContain("egg started", Told());
        game.Step();
        Assert.Contains("egg started", Told());
    }

    [Fact]
    public void Things_are_found_by_name_and_kind_also_switched_off()
    {
        var house = game.Root.AddChild("House");
        var light = house.AddChild("Door").AddChild("Light");
        var (first, last) = (light.Add(new Witness("1", news)), house.AddChild("Roof").Add(new Witness("2", news)));
        house.Child("Door")!.IsActiveItself = false;

        // A slash leads down from child to child, while a plain name finds direct children only:
        // the light is a grandchild.
        Assert.Same(light, house.Child("Door/Light"));
        Assert.Null(house.Child("Light"));
        Assert.Equal([first, last], house.FindAllBelow<Witness>());
        Assert.Same(first, game.Find<Witness>());
        // A destroyed object is passed over at once, without a step in between.
        first.Object.Destroy();
        Assert.Same(last, game.Find<Witness>());
    }

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_scene_or_the_one_below_itself()
    {
        var cart = game.Root.AddChild("Cart");
        cart.LocalPosition = new Vector2(3, 1);
        cart.LocalScale = new Vector2(-2, 2);
        cart.LocalRotation = 90;
        var (hero, coin) = (game.Root.AddChild("Hero"), game.Root.AddChild("Coin"));
        hero.LocalPosition = coin.LocalPosition = new Vector2(4, 1);
        hero.LocalRotation = 30;

        hero.SetParent(cart);
        coin.SetParent(cart, keepScenePlace: false);

        Assert.Equal(new Vector2(4, 1), Rounded(hero.Position));
        // The hero keeps its place and its turn of 30 degrees even under a mirrored parent: (4 +
        // cos 30°, 1 + sin 30°) is (4.866, 1.5).
        Assert.Equal(Rounded(new Vector2(4.866f, 1.5f)), Rounded(hero.ToScene(Vector2.UnitX)));
        // The coin keeps its local place (4, 1) instead. Scaled by (-2, 2) that is (-8, 2), turned
        // by 90 degrees (-2, -8), and moved by (3, 1) it ends at (1, -7).
        Assert.Equal((new Vector2(4, 1), new Vector2(1, -7)), (coin.LocalPosition, Rounded(coin.Position)));
        // The hero is below the cart by now, so this would close a circle.
        Assert.Throws<InvalidOperationException>(() => cart.SetParent(hero));
    }

    static Vector2 Rounded(Vector2 place) => new(MathF.Round(place.X, 3), MathF.Round(place.Y, 3));

    /// <summary>
    /// Copies the news before clearing the list, so the returned array stays as it is.
    /// </summary>
    string[] Told()
    {
        string[] told = [.. news];
        news.Clear();
        return told;
    }

    sealed class Witness(string name, List<string> news) : Component, IUpdated
    {
        public Action? Updated { get; init; }

        protected override void OnCreated() => news.Add($"{name} created");

        protected override void OnEnabled() => news.Add($"{name} enabled");

        protected override void Start() => news.Add($"{name} started");

        protected override void OnDisabled() => news.Add($"{name} disabled");

        protected override void OnDestroyed() => news.Add($"{name} destroyed");

        public void Update()
        {
            news.Add($"{name} updated");
            Updated?.Invoke();
        }
    }
}
