using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;
using Velmora.Engine.Tweens;

namespace Velmora.Engine.Tests.Sprites;

public class SpriteTests
{
    [Fact]
    public void Out_of_the_pool_it_looks_as_new()
    {
        var game = new Game(new Outside());
        game.Templates.Add(
            "Seed",
            (parent, _) =>
            {
                var seed = new SceneObject("Seed", parent);
                var body = seed.AddChild("Body");
                body.LocalScale = new Vector2(2);
                body.Add(new Sprite { Tint = Color.Parse("#102030") });
                return seed;
            }
        );

        var seed = game.Pools.Take("Seed", game.Root);
        var body = seed.Children[0];
        body.Get<Sprite>()!.FadeTo(0, 0.1f);
        body.Get<Sprite>()!.FlashTo(1, 0.1f);
        body.ScaleTo(0, 0.1f);
        for (var i = 0; i < 12; i++)
            game.Step();
        Assert.Equal(0, body.Get<Sprite>()!.Alpha);
        body.Get<Sprite>()!.Enabled = false;
        body.IsActiveItself = false;
        game.Pools.Return(seed);

        Assert.Same(seed, game.Pools.Take("Seed", game.Root));
        Assert.Equal(new Vector2(2), body.LocalScale);
        Assert.Equal((Color.Parse("#102030"), 0f), (body.Get<Sprite>()!.Tint, body.Get<Sprite>()!.Flash));
        Assert.True(body.Get<Sprite>()!.IsRunning);
    }
}
