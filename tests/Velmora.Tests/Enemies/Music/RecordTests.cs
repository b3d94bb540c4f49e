using System.Numerics;
using Velmora.Engine.Sprites;

namespace Velmora.Tests.Enemies.Music;

public sealed class RecordTests
{
    /// <summary>The record leaves the horn at the size and the angle in which it was held, to either side.</summary>
    [Theory]
    [InlineData("#@...V#")]
    [InlineData("#V...@#")]
    public void A_record_flies_as_it_was_held(string row)
    {
        using var game = new TestGame($"[legend]\nV  E-VinylShooter\n[plan]\n#######\n{row}\n#######");
        game.Wake();
        var looks = new List<(Vector2 Place, Vector2 Scale, float Turn)>();
        game.WaitUntil(() => game.Stage.Object.FindBelow<Projectile>() is { destroyed: false }, meanwhile: Look);
        game.Step();
        Look();
        Assert.Equal(Vector2.One, looks[^2].Scale);
        Assert.True(Vector2.Distance(looks[^3].Place, looks[^1].Place) < 0.2f);
        Assert.Equal((looks[^2].Scale, 0), (looks[^1].Scale, looks[^1].Turn));

        void Look()
        {
            var record = game
                .Stage.Object.FindAllBelow<Sprite>()
                .Find(sprite => sprite.Picture?.Name.StartsWith("vinyl_disc") == true)
                ?.Object;
            if (record is not null)
                looks.Add((record.Position, record.LocalScale, record.LocalRotation));
        }
    }
}
