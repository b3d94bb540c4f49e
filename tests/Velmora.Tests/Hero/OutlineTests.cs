using System.Numerics;
using Velmora.Engine.Drawing;
using Velmora.World;

namespace Velmora.Tests.Hero;

public sealed class OutlineTests
{
    /// <summary>The slimes are red and blue, so white pixels before them are the hero's outline.</summary>
    [Theory]
    [InlineData("#..@..#", true)]
    [InlineData("#@....#", false)]
    public void He_shines_through_whoever_hides_him(string row, bool isHidden)
    {
        const int Width = 1280;
        const int Height = 720;
        using var game = new TestGame(
            $"[legend]\na  E-SlimeTower hp=4\n[plan]\n#######\n{row}\n#..a..#\n#.....#\n#######"
        );
        game.Stage.SpawnEnemies(dontWake: true, instantSpawn: true);
        game.Stage.Game.Outside.Screen.Resize(Width, Height);
        game.Wait(1);
        CameraController.Instance.Object.LocalPosition = game.Stage.enemies[0].Object.Position + Vector2.UnitY;
        var shot = Offscreen.Draw(Width, Height, game.Stage.Game.Draw);
        var white = 0;
        for (var x = -24; x < 24; x++)
        for (var y = -60; y < 0; y++)
            if (IsWhite(shot[Width / 2 + x, Height / 2 + y]))
                white++;
        Assert.Equal(isHidden, white > 40);

        static bool IsWhite(string color) => color.ToLowerInvariant() is ['e' or 'f', _, 'e' or 'f', _, 'e' or 'f', ..];
    }
}
