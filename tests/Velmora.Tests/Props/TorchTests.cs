using Velmora.World;

namespace Velmora.Tests.Props;

public sealed class TorchTests
{
    [Fact]
    public void A_torch_burns_as_bright_as_ever_however_often_the_hero_comes_back()
    {
        using var game = new TestGame(
            """
            ######
            #@.!.#
            ######
            """
        );
        var torch = game.Stage.Object.FindBelow<PlayAnimator>()!;
        for (var visit = 0; visit < 100; visit++)
        {
            torch.Object.IsActiveItself = false;
            torch.Object.IsActiveItself = true;
            game.Wait(0.1);
            Assert.InRange(torch.light.Intensity, 0.89, 1.11);
        }
    }
}
