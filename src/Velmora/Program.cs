using Velmora.Engine.Sound;
using Velmora.Engine.Storage;

namespace Velmora;

static class Program
{
    static int Main(string[] words)
    {
        try
        {
            using var preferences = Preferences.Open(Preferences.FileOf("Velmora"), Console.Error.WriteLine);
            return Play(preferences, new Options(words));
        }
        catch (Exception e) when (e.GetBaseException() is StorageInUseException or FormatException)
        {
            Console.Error.WriteLine(e.GetBaseException().Message);
            if (e is StorageInUseException)
                Doorbell.Ring(Preferences.FileOf("Velmora"));
            return 1;
        }
    }

    static int Play(Preferences preferences, Options options)
    {
        using var game = LoadingManager.Begin(
            new Outside
            {
                Seed = (ulong)Environment.TickCount64,
                Clock = new DeviceClock(),
                Preferences = preferences,
                Sounds = SoundBook.LoadInstalled(),
                Log = Console.Error.WriteLine,
                Culture = CultureInfo.CurrentUICulture,
                OpenLink = DeviceLinks.Open,
            }
        );
        Rehearsal.Begin();
        options.Apply();
        ScreenOptions.HoldAsLastTime(game);
        return GameWindow.Run(game, "Velmora", icon: game.Pictures["dog_head/front"]);
    }
}
