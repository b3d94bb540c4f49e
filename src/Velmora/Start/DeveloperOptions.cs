#if DEVELOPER
using System.ComponentModel;
using Velmora.UI;
using Component = Velmora.Engine.Component;

namespace Velmora.Start;

/// <summary>Options for developers, given when the game is started.</summary>
public static class DeveloperOptions
{
    const float AskingSeconds = 0.1f;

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
