using Velmora.Core;
using Velmora.Engine;
using Velmora.Start;

namespace Velmora.Tests.Core;

public class RecyclerTests
{
    [Theory]
    [InlineData(Recycler.ReusableLayer, true)]
    [InlineData(0, false)]
    public void What_drifts_into_it_rests_in_its_pool(int layer, bool rests)
    {
        using var game = GameScene.Create(new Outside());
        game.Root.AddChild("Edge").Add<Recycler>();
        game.Templates.Add(
            "Leaf",
            (parent, _) =>
            {
                var leaf = new SceneObject("Leaf", parent) { Layer = layer };
                leaf.Add<Area>();
                return leaf;
            }
        );
        var leaf = game.Pools.Take("Leaf", game.Root);
        leaf.LocalPosition = new(0, 5);
        game.Step();
        Assert.True(leaf.IsActive);

        leaf.LocalPosition = default;
        game.Step();

        Assert.Equal(rests, !leaf.IsActive);
        Assert.Equal(rests, leaf == game.Pools.Take("Leaf", game.Root));
    }
}
