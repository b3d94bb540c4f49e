using Velmora.Core;
using Velmora.Engine;
using Velmora.World;

namespace Velmora.Tests.World;

public sealed class CameraTests
{
    [Theory]
    [InlineData(8, false, 8)]
    [InlineData(8, true, 9.6)]
    [InlineData(1.5, false, 10)]
    public void A_camera_shows_as_much_as_wished(float halfHeight, bool wholePixels, float shown)
    {
        using var game = GameScene.Create(new Outside());
        game.Outside.Screen.Resize(1080, 1920);
        var view = game.Root.AddChild("Other camera").Add<PixelPerfectCamera>();
        (view.assetsPixelsPerUnit, view.targetCameraHalfHeight, view.pixelPerfect) = (100, halfHeight, wholePixels);
        view.adjustCameraFOV();
        Assert.Equal(shown, view.cam.HalfHeight, 0.001f);
    }

    [Fact]
    public void A_wide_window_shows_11_rows_and_a_quarter_and_keeps_the_hero_in_sight()
    {
        using var game = new TestCampaign();
        game.Game.Outside.Screen.Resize(1280, 720);
        var camera = CameraController.Instance;
        Assert.Equal(11.25f, camera._camera.HalfHeight * 2);
        Assert.InRange(game.HeroOnScreen.Y, -camera._camera.HalfHeight + 1, camera._camera.HalfHeight - 1);
    }
}
