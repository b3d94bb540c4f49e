using Velmora.Start;

namespace Velmora;

/// <summary>
/// The options of the command line, mostly pairs of words: <c>--set Energy=0 --show ScreenPopup</c>. Only developers'
/// builds have any; published packages ignore them.
/// </summary>
public sealed class Options(string[] words)
{
    /// <summary>
    /// The packages of worlds that came with the game: none in a small copy, which has to fetch them. Developers can
    /// try one out.
    /// </summary>
    public IReadOnlyList<Package> Packages =>
#if DEVELOPER
        words.Contains("--light") ? [] :
#endif
            Package.Installed;

    /// <exception cref="FormatException">An option makes no sense; the message says which.</exception>
    public void Apply(ServerWithin server)
    {
#if DEVELOPER
        DeveloperOptions.Apply(server, words);
#else
        _ = (words, server);
#endif
    }
}
