using System.Net.NetworkInformation;
using Velmora.Engine.Desktop;
using Velmora.Engine.Sound;
using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Services;
using Velmora.Start;
using Velmora.Waiting;

namespace Velmora;

static class Program
{
    static string SaveFile => Preferences.FileOf("Velmora");

    static int Main(string[] words)
    {
        if (words is [LateMessages.Word, var file])
            return LateMessages.Wait(file);
        PlainTerminal.Begin();
        try
        {
            using var preferences = Preferences.Open(SaveFile, Console.Error.WriteLine);
            return Play(preferences, new Options(words));
        }
        catch (Exception e) when (e.GetBaseException() is StorageInUseException or FormatException)
        {
            var reason = e.GetBaseException();
            Console.Error.WriteLine(reason.Message);
            if (reason is StorageInUseException)
                Doorbell.Ring(SaveFile);
            return 1;
        }
    }

    static int Play(Preferences preferences, Options options)
    {
        var clock = new DeviceClock();
        var addresses = Addresses.Installed();
        using var server = new ServerWithin(
            preferences.Beside("server.db"),
            clock,
            addresses.GetValueOrDefault(nameof(Addresses.SigningKey), ""),
            Console.Error.WriteLine
        )
        {
            Network = addresses.GetValueOrDefault(nameof(Addresses.Network), ""),
        };
        var packages = options.Packages;
        using var game = LoadingManager.Begin(
            new Outside
            {
                Seed = (ulong)Environment.TickCount64,
                Clock = clock,
                Preferences = preferences,
                Packages = packages,
                Pictures = PictureBook.Always.With(packages.Select(package => package.Pictures)),
                Sounds = SoundBook.LoadInstalled(packages),
                Log = Console.Error.WriteLine,
                Culture = CultureInfo.CurrentUICulture,
                OpenLink = DeviceLinks.Open,
                PictureFolder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures),
                PackPicture = static picture => picture.PackAsync(),
                ShowMessage = DesktopMessages.Show,
                TakeMessageAway = DesktopMessages.TakeAway,
                Web = Web.Online(() => server),
                IsOnline = NetworkInterface.GetIsNetworkAvailable,
            }
        );
        Rehearsal.Begin();
        options.Apply(server);
        ScreenOptions.RestoreOrientation(game);
        var result = GameWindow.Run(game, "Velmora", icon: game.Pictures["dog_head/front"]);
        NotificationManager.Instance.HandOverPending();
        return result;
    }
}
