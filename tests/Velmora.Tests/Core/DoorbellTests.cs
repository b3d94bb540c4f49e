using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;

namespace Velmora.Tests.Core;

public sealed class DoorbellTests
{
    /// <summary>Whoever hides the window again has peace until the next ring.</summary>
    [Fact]
    public void Each_ring_brings_the_window_to_the_front_once()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-bell-");
        using (var stored = Preferences.Open(Path.Combine(folder.FullName, "preferences.db")))
        {
            using var game = new Game(new Outside { Preferences = stored });
            game.Root.Add<Doorbell>();
            Doorbell.Ring(stored.File!);
            Assert.False(Comes(), "The bell was rung before the game was there.");
            for (var ring = 0; ring < 2; ring++)
            {
                Doorbell.Ring(stored.File!);
                Assert.True(Comes());
                Assert.False(Comes());
            }

            bool Comes()
            {
                game.Wait(2);
                var isWanted = game.Outside.Screen.IsWanted;
                game.Outside.Screen.IsWanted = false;
                return isWanted;
            }
        }
        folder.Delete(recursive: true);
    }
}
