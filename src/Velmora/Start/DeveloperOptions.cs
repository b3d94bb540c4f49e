#if DEVELOPER
using System.ComponentModel;
using Velmora.Dungeon;
using Velmora.House;
using Velmora.Services;
using Velmora.UI;
using Velmora.Workshop;
using Component = Velmora.Engine.Component;

namespace Velmora.Start;

/// <summary>Options for developers, given when the game is started.</summary>
public static class DeveloperOptions
{
    const float AskingSeconds = 0.1f;

    /// <summary>Follows all options, which are pairs of words but for "--network".</summary>
    /// <exception cref="FormatException">An option makes no sense. The message says which.</exception>
    public static void Apply(ServerWithin server, string[] words)
    {
        foreach (var mistake in LocationManager.Instance.Campaign.Mistakes())
            Console.Error.WriteLine(mistake);
        const string Network = "--network";
        if (words.Contains(Network))
            TryOutNetwork.Open(server);
        foreach (var pair in words.Where(word => word != Network).Chunk(2))
            Apply(server, pair[0], pair.Length > 1 ? pair[1] : "");
    }

    static void Apply(ServerWithin server, string option, string wish)
    {
        var (outside, input) = (Game.Current.Outside, Game.Current.Input);
        switch (option)
        {
            case "--set":
                Set(SaveManager.Instance, wish);
                break;
            case "--show":
                Show(wish);
                break;
            case "--video":
                AdsManager.Instance.SecondsToLoad = Wishes.Number(wish, "seconds", "--video 2");
                break;
            case "--interstitial":
                AdsManager.Instance.SecondsToLoadInterstitial = Wishes.Number(wish, "seconds", "--interstitial 2");
                break;
            case "--light":
                outside.Web.BytesPerSecond = (int)(Wishes.Number(wish, "kilobytes a second", "--light 20") * 1024);
                break;
            case "--with":
                AddTrial(wish);
                break;
            case "--mouse":
                input.TakesMouseForFinger = wish == "finger";
                break;
            case "--keys":
                input.TakesKeysForPad = wish == "pad";
                break;
            case "--hero":
                HeroOption.Dress(wish);
                break;
            case "--stage":
                LocationManager.Instance.Run = RunOf(wish);
                break;
            case "--device-time":
                var clock = (DeviceClock)outside.Clock;
                clock.Ahead = wish.StartsWith('+') ? Wishes.Span(wish) : Wishes.Date(wish) - clock.Now;
                break;
            case "--server-time":
                server.Clock.Set(Wishes.Date(wish));
                break;
            case "--server":
                Addresses.Instance.Server = wish;
                break;
            default:
                throw new FormatException($"There is no option {option}. The README names them.");
        }
    }

    static IRun RunOf(string wish) =>
        wish switch
        {
            "dungeon" => DungeonManager.Instance,
            "workshop" => new WorkshopRun(),
            "house" => new HouseRun(),
            _ => LocationManager.Instance.Campaign.FindStage(wish).Alone(),
        };

    /// <summary>
    /// Sets a saved value by its name, or any preference by its key: "Energy=0", "ControlType=Arrows",
    /// "CurrentStage=4". It must be called before the save is loaded.
    /// </summary>
    /// <exception cref="FormatException">The text can't be read. The message says why.</exception>
    public static void Set(SaveManager save, string wish)
    {
        if (wish.Split('=', 2) is not [var name, var text])
            throw new FormatException($"\"{wish}\" lacks a value: write Name=value.");

        var values = typeof(SaveManager).GetProperties().Where(value => value.SetMethod is { IsPublic: true }).ToList();
        if (values.Find(value => value.Name == name) is { } known)
            known.SetValue(save, Read(text, known.PropertyType, wish));
        else
        {
            save.Game.Outside.Preferences.Set(name, text);
            save.Game.Outside.Log($"{name} is set.{Likely.Name(name, values.Select(value => value.Name))}");
        }
    }

    /// <summary>
    /// Opens a screen by its class as soon as the first place is loaded. "Camera" opens the camera's panel.
    /// </summary>
    /// <exception cref="FormatException">There is no such screen.</exception>
    public static void Show(string wish)
    {
        if (wish == "Camera")
        {
            CameraController.Instance.Object.Get<PixelPerfectCamera>()!.showHUD = true;
            return;
        }
        var screen = ScreenManager.Find(wish);
        var manager = ScreenManager.Instance;
        WhenPlaying(() =>
        {
            ScreenSamples.LeadTo(screen);
            WhenPlaying(() =>
            {
                ScreenSamples.Fill(screen);
                if (!manager.IsScreenOpen(manager.Screen(screen)))
                    manager.ShowUpon(manager.Screen(screen));
            });
        });
    }

    /// <summary>Adds one of the trial components to the running game.</summary>
    /// <exception cref="FormatException">There is no such component.</exception>
    public static void AddTrial(string wish)
    {
        var trials = typeof(DeveloperOptions)
            .Assembly.GetTypes()
            .Where(type => type.Namespace == typeof(EventTest).Namespace && type.IsSubclassOf(typeof(Component)))
            .ToDictionary(type => type.Name);
        if (!trials.TryGetValue(wish, out var trial))
            throw new FormatException($"There is no \"{wish}\" to try out.{Likely.Name(wish, trials.Keys)}");
        WhenPlaying(() => Game.Current.Root.AddChild(wish).Add((Component)Activator.CreateInstance(trial)!));
    }

    /// <summary>Waits until the player can walk or press something, so that nothing undoes the action.</summary>
    internal static void WhenPlaying(Action action)
    {
        ScreenManager.Instance.StartRoutine(WaitForPlay());

        IEnumerator<Wait> WaitForPlay()
        {
            yield return Wait.Until(() => LocationManager.Instance.currentLocation is not null);
            yield return Wait.Until(() => !ScreenLoading.Instance.IsLoading() && !LocationManager.Instance.IsOnTheWay);
            // A question to the server opens a pop-up, which must close first.
            yield return Wait.RealSeconds(AskingSeconds);
            yield return Wait.Until(() => !ScreenManager.Instance.IsScreenOpen<ScreenPopup>());
            yield return Wait.RealSeconds(AskingSeconds);
            yield return Wait.Until(() => !ScreenManager.Instance.Animating);
            action();
        }
    }

    static object? Read(string text, Type type, string wish)
    {
        if (type == typeof(bool))
            return text is "1" or "true";
        try
        {
            return TypeDescriptor.GetConverter(type).ConvertFromInvariantString(text);
        }
        catch (Exception e) when (e is ArgumentException or FormatException)
        {
            throw new FormatException($"\"{wish}\": {e.Message}");
        }
    }
}
#endif
