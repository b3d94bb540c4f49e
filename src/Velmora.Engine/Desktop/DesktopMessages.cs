using System.ComponentModel;
using System.Diagnostics;
using System.Security;
using Tmds.DBus.Protocol;

namespace Velmora.Engine.Desktop;

/// <summary>Short messages in a corner of the player's desktop, shown by the system's own message service.</summary>
public static class DesktopMessages
{
    const string Service = "org.freedesktop.Notifications";
    const string Path = "/org/freedesktop/Notifications";

    /// <summary>The script reads the texts from environment variables, so that no text can run as code.</summary>
    const string WindowsScript = """
        $id = $env:MESSAGE_PROGRAM
        $key = "HKCU:\Software\Classes\AppUserModelId\$id"
        New-Item $key -Force | Out-Null
        Set-ItemProperty $key DisplayName $id
        [Windows.UI.Notifications.ToastNotificationManager, Windows.UI.Notifications, ContentType = WindowsRuntime] | Out-Null
        $form = [Windows.UI.Notifications.ToastNotificationManager]::GetTemplateContent(1)
        $lines = $form.GetElementsByTagName('text')
        $lines[0].AppendChild($form.CreateTextNode($env:MESSAGE_TITLE)) | Out-Null
        $lines[1].AppendChild($form.CreateTextNode($env:MESSAGE_TEXT)) | Out-Null
        [Windows.UI.Notifications.ToastNotificationManager]::CreateToastNotifier($id).Show([Windows.UI.Notifications.ToastNotification]::new($form))
        """;

    const string MacScript =
        "display notification (system attribute \"MESSAGE_TEXT\") with title (system attribute \"MESSAGE_TITLE\")";

    /// <returns>A number by which the message can be taken away; 0 where that is impossible.</returns>
    /// <exception cref="InvalidOperationException">The desktop can't show messages; the exception says why.</exception>
    public static async Task<uint> Show(string program, string title, string text)
    {
        await GameThread.Leave();
        if (OperatingSystem.IsWindows())
            await Run("powershell", "-NoProfile", "-NonInteractive", "-Command", WindowsScript).ConfigureAwait(false);
        else if (OperatingSystem.IsMacOS())
            await Run("osascript", "-e", MacScript).ConfigureAwait(false);
        else
            return await Notify(program, title, text).ConfigureAwait(false);
        return 0;

        async Task Run(string shell, params string[] arguments)
        {
            var start = new ProcessStartInfo(shell, arguments) { CreateNoWindow = true };
            start.Environment["MESSAGE_PROGRAM"] = program;
            start.Environment["MESSAGE_TITLE"] = title;
            start.Environment["MESSAGE_TEXT"] = text;
            try
            {
                using var process = Process.Start(start)!;
                await process.WaitForExitAsync().ConfigureAwait(false);
                if (process.ExitCode != 0)
                    throw new InvalidOperationException($"{shell} failed with exit code {process.ExitCode}.");
            }
            catch (Win32Exception e)
            {
                throw new InvalidOperationException(e.Message, e);
            }
        }
    }

    /// <summary>Removes a message from the desktop, because the player has come back to the game.</summary>
    public static async Task TakeAway(uint number)
    {
        await GameThread.Leave();
        if (number > 0)
            await Ask(
                    "CloseNotification",
                    "u",
                    (ref MessageWriter writer) => writer.WriteUInt32(number),
                    static (_, _) => true
                )
                .ConfigureAwait(false);
    }

    static Task<uint> Notify(string program, string title, string text) =>
        Ask(
            "Notify",
            "susssasa{sv}i",
            (ref MessageWriter writer) =>
            {
                writer.WriteString(program);
                writer.WriteUInt32(0); // replaces no older message
                writer.WriteString(""); // no icon
                writer.WriteString(title);
                // The desktop may read the text as markup.
                writer.WriteString(SecurityElement.Escape(text));
                writer.WriteArray(Array.Empty<string>()); // no buttons
                writer.WriteDictionary(new Dictionary<string, VariantValue>()); // no hints
                writer.WriteInt32(-1); // the desktop decides how long the message stays
            },
            static (message, _) => message.GetBodyReader().ReadUInt32()
        );

    delegate void Write(ref MessageWriter writer);

    static async Task<T> Ask<T>(string member, string signature, Write write, MessageValueReader<T> read)
    {
        if (DBusAddress.Session is not { } address)
            throw new InvalidOperationException("This desktop has no message service.");
        try
        {
            using var bus = new DBusConnection(address);
            await bus.ConnectAsync().ConfigureAwait(false);
            return await bus.CallMethodAsync(Call(bus), read, null).ConfigureAwait(false);
        }
        catch (DBusExceptionBase e)
        {
            throw new InvalidOperationException(e.Message, e);
        }

        MessageBuffer Call(DBusConnection bus)
        {
            var writer = bus.GetMessageWriter();
            writer.WriteMethodCallHeader(Service, Path, Service, member, signature);
            write(ref writer);
            return writer.CreateMessage();
        }
    }
}
