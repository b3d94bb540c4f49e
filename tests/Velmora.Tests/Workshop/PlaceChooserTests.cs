using Velmora.Engine;
using Velmora.UI;

namespace Velmora.Tests.Workshop;

public sealed class PlaceChooserTests
{
    /// <summary>The chosen place must also stay the same when the device is turned.</summary>
    [Theory]
    [InlineData(432, 900)]
    [InlineData(1180, 820)]
    [InlineData(1280, 720)]
    public void Where_he_will_build_lies_in_the_middle_of_what_the_panel_leaves(int width, int height)
    {
        using var bench = new TestBench(width: width, height: height);
        bench.Hold(Key.Enter);
        bench.Wait(0.5);
        Look();
        bench.Game.Outside.Screen.Resize(height, width);
        bench.Wait(0.5);
        Look();

        void Look()
        {
            var panel = TestBench.All<Panel>().Single();
            var free = panel.ToScene(panel.Corner + panel.Size).Y;
            var top = bench.Game.Canvas.Size.Y / 2;
            Assert.Equal(0, bench.Cell(3, 3).X, 1f);
            Assert.Equal((free + top) / 2, bench.Cell(3, 3).Y, 1f);
        }
    }
}
