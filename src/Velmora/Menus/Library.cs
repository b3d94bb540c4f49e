namespace Velmora.Menus;

/// <summary>Somebody else's library that is delivered with the game or its server.</summary>
/// <param name="Text">The file in <c>licences</c> with its licence.</param>
/// <param name="Packages">The beginnings of its packages' names; none if the library is part of another one.</param>
public sealed record Library(string Name, string Licence, string Text, params string[] Packages)
{
    /// <summary>The libraries in the credits.</summary>
    public static readonly Library[] OfGame =
    [
        new(".NET", "MIT", "dotnet", "runtimepack.Microsoft.NETCore.App.Runtime."),
        new("FreeType", "FTL", "skia-harfbuzz"),
        new("HarfBuzz", "MIT", "skia-harfbuzz", "HarfBuzzSharp.NativeAssets."),
        new("HarfBuzzSharp", "MIT", "skia-harfbuzz", "HarfBuzzSharp"),
        new("Independent JPEG Group", "IJG", "skia-harfbuzz"),
        new("Microsoft.Data.Sqlite", "MIT", "dotnet", "Microsoft.Data.Sqlite"),
        new("MonoGame", "Ms-PL, MIT", "monogame", "MonoGame.Framework."),
        new("NVorbis", "MIT", "nvorbis", "NVorbis"),
        new("OpenAL Soft", "LGPL 2, BSD", "openal-soft", "MonoGame.Library.OpenAL"),
        new("SDL 2", "zlib", "sdl", "MonoGame.Library.SDL"),
        new("Skia", "BSD", "skia-harfbuzz", "SkiaSharp.NativeAssets."),
        new("SkiaSharp", "MIT", "skia-harfbuzz", "SkiaSharp"),
        new("SQLite", "Public domain", "sqlitepclraw", "SQLitePCLRaw.lib."),
        new("SQLitePCLRaw", "Apache 2.0", "sqlitepclraw", "SQLitePCLRaw."),
        new("StbImageSharp", "Public domain", "monogame"),
        new("Tmds.DBus", "MIT", "tmds-dbus", "Tmds.DBus."),
        new("Topten.RichTextKit", "Apache 2.0", "richtextkit", "Topten.RichTextKit"),
        new("unicode-trie", "MIT", "richtextkit"),
    ];

    /// <summary>The libraries that a server for many players has in addition.</summary>
    public static readonly Library[] OfServer =
    [
        new("ASP.NET Core", "MIT", "aspnetcore", "runtimepack.Microsoft.AspNetCore.App.Runtime."),
        new("Microsoft.Extensions.Hosting.Systemd", "MIT", "dotnet", "Microsoft.Extensions.Hosting.Systemd"),
        new("Npgsql", "PostgreSQL", "npgsql", "Npgsql"),
        new("prometheus-net", "MIT", "prometheus-net", "prometheus-net"),
    ];
}
