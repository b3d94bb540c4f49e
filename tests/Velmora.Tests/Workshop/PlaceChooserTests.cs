using Velmora.Engine;
using Velmora.Engine.Interface;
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

    [Fact]
    public void He_can_leaf_through_all_worlds_and_to_nothing_behind_them()
    {
        using var bench = new TestBench();
        bench.Hold(Key.Enter);
        bench.Wait(0.5);
        var (before, after) = (Sign("left"), Sign("right"));
        var seen = new List<string> { bench.Manager.currentTheme.Name };
        Assert.False(before.IsEnabled);
        for (; after.IsEnabled && seen.Count < 5; bench.Wait(1))
        {
            after.Click();
            seen.Add(bench.Manager.currentTheme.Name);
        }
        Assert.Equal(["Forest", "Toy", "Music"], seen);
        Assert.True(before.IsEnabled);

        SignButton Sign(string name) =>
            TestBench
                .All<SignButton>()
                .Single(sign =>
                    sign.FindAll<Image>().Any(it => it.Picture == bench.Game.Pictures[$"icons/sign-{name}"])
                );
    }
}
