using System.Security.Cryptography;

namespace Velmora.Packer;

/// <summary>
/// Signs packages. Whoever publishes the game names a file of his own in VELMORA_PACKAGE_KEY; for trying out there is one in
/// the user's settings, made when it is first needed. Neither ever enters the project.
/// </summary>
static class SigningKey
{
    const string Variable = "VELMORA_PACKAGE_KEY";

    static string Own =>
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
        var named = Environment.GetEnvironmentVariable(Variable);
        var file = named is { Length: > 0 } ? named : Own;
        if (file == Own && !File.Exists(file))
            Make(file);
        var key = ECDsa.Create();
        key.ImportFromPem(File.ReadAllText(file));
        return key;
    }

    static void Make(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        // Builds side by side: the first one to be done makes the key for all.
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
