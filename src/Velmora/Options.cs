using Velmora.Start;
#if DEVELOPER
using Velmora.Dungeon;
using Velmora.House;
using Velmora.Services;
using Velmora.Workshop;
#endif

namespace Velmora;

/// <summary>
/// The options of the command line, mostly pairs of words: <c>--set Energy=0 --show ScreenPopup</c>. Only developers'
/// builds have any; published packages ignore them.
/// </summary>
public sealed class Options(string[] words)
{
    /// <summary>Worlds that came with the game. Developers try out a small copy, which has to fetch them.</summary>
    public IReadOnlyList<Package> Packages =>
#if DEVELOPER
        words.Contains("--light") ? [] :
#endif
            Package.Installed;

    /// <exception cref="FormatException">An option makes no sense; the message says which.</exception>
    public void Apply(ServerWithin server)
    {
#if DEVELOPER
        foreach (var mistake in LocationManager.Instance.Campaign.Mistakes())
            Console.Error.WriteLine(mistake);
        const string Network = "--network";
        if (words.Contains(Network))
            TryOutNetwork.Open(server);
        foreach (var pair in words.Where(word => word != Network).Chunk(2))
            Apply(server, pair[0], pair.Length > 1 ? pair[1] : "");
#else
        _ = (words, server);
#endif
    }

#if DEVELOPER
    static void Apply(ServerWithin server, string option, string wish)
    {
        switch (option)
        {
            case "--set":
                DeveloperOptions.Set(SaveManager.Instance, wish);
                break;
            case "--show":
                DeveloperOptions.Show(wish);
                break;
            case "--video":
                AdsManager.Instance.SecondsToLoad = Seconds(wish);
                break;
            case "--interstitial":
                AdsManager.Instance.SecondsToLoadInterstitial = Seconds(wish);
                break;
            case "--light":
                Game.Current.Outside.Web.BytesPerSecond = (int)(Seconds(wish) * 1024);
                break;
            case "--with":
                DeveloperOptions.AddTrial(wish);
                break;
            case "--mouse":
                Game.Current.Input.TakesMouseForFinger = wish == "finger";
                break;
            case "--keys":
                Game.Current.Input.TakesKeysForPad = wish == "pad";
                break;
            case "--hero":
                HeroOption.Dress(wish);
                break;
            case "--stage":
                LocationManager.Instance.Run = wish switch
                {
                    "dungeon" => DungeonManager.Instance,
                    "workshop" => new WorkshopRun(),
                    "house" => new HouseRun(),
                    _ => LocationManager.Instance.Campaign.FindStage(wish).Alone(),
                };
                break;
            case "--device-time":
                var clock = (DeviceClock)Game.Current.Outside.Clock;
                clock.Ahead = wish.StartsWith('+') ? Span(wish) : Date(wish) - clock.Now;
                break;
            case "--server-time":
                server.Clock.Set(Date(wish));
                break;
            case "--server":
                Addresses.Instance.Server = wish;
                break;
            default:
                throw new FormatException($"There is no option {option}. The README names them.");
        }
    }

    static DateTime Date(string wish) =>
        DateTime.TryParse(wish, CultureInfo.InvariantCulture, out var date)
            ? date
            : throw new FormatException($"\"{wish}\" is no date: write 2026-10-20, or 2026-12-24T23:59:50.");

    /// <summary>Reads a span of time like "+2h59m55s".</summary>
    static TimeSpan Span(string wish)
    {
        var sum = TimeSpan.Zero;
        var number = 0;
        foreach (var letter in wish.Skip(1))
        {
            if (char.IsAsciiDigit(letter))
            {
                number = number * 10 + letter - '0';
                continue;
            }
            sum += letter switch
            {
                'd' => TimeSpan.FromDays(number),
                'h' => TimeSpan.FromHours(number),
                'm' => TimeSpan.FromMinutes(number),
                's' => TimeSpan.FromSeconds(number),
                _ => throw new FormatException($"\"{wish}\" is no time: write --device-time +2h59m55s."),
            };
            number = 0;
        }
        return sum;
    }

    static float Seconds(string wish) =>
        float.TryParse(wish, CultureInfo.InvariantCulture, out var seconds)
            ? seconds
            : throw new FormatException($"\"{wish}\" is no number of seconds: write --video 2.");
#endif
}
