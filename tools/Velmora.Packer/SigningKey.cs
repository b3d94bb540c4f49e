using System.Security.Cryptography;

namespace Velmora.Packer;

/// <summary>
/// Signs packages. To publish the game, name a key file in VELMORA_PACKAGE_KEY; for trying out, a key is created in the
/// user's settings when it is first needed. Neither key ever enters the project.
/// </summary>
static class SigningKey
{
    const string KeyFileVariable = "VELMORA_PACKAGE_KEY";

    static string OwnKeyFile =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.ApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Velmora",
            "package-key.pem"
        );

    public static ECDsa Open()
    {
        var named = Environment.GetEnvironmentVariable(KeyFileVariable);
        var file = named is { Length: > 0 } ? named : OwnKeyFile;
        if (file == OwnKeyFile && !File.Exists(file))
            CreateKey(file);
        var key = ECDsa.Create();
        key.ImportFromPem(File.ReadAllText(file));
        return key;
    }

    static void CreateKey(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        // Several builds may run at once: the first to finish creates the key for all of them.
        var unfinished = $"{file}.{Environment.ProcessId}";
        using (var writer = new StreamWriter(unfinished, options))
            writer.Write(key.ExportPkcs8PrivateKeyPem());
        try
        {
            File.Move(unfinished, file);
        }
        catch (IOException) when (File.Exists(file))
        {
            File.Delete(unfinished);
        }
    }
}
