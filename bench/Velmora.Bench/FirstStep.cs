using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Measures how soon a new player can walk if he presses every button as soon as it can be reached.</summary>
sealed class FirstStep : IMeasurement
{
    static readonly string[] buttons = ["PrivacyAccept", "PlayAsGuest", "Dog", "Play"];

    public IEnumerable<Figure> Measure()
    {
        var pressed = 0;
        var walks = 0.0;
        using var game = LoadingManager.Begin(new Outside());
        EventManager.StartListening(EventManager.PlayerChangePosition, () => walks = FirstFrame.SecondsSinceStart());
        HiddenWindow.Run(
            game,
            "First step",
            frame =>
            {
                game.Draw(frame);
                if (pressed < buttons.Length)
                    pressed += Press(game, buttons[pressed]) ? 1 : 0;
                else if (LocationManager.Instance.currentLocation is not null)
                    game.Input.PostKey(Key.Up, isDown: true);
                if (walks > 0)
                    game.Outside.Screen.Close();
            }
        );
        yield return new("start to a new player's first step", walks, "s");
    }

    /// <returns>Whether the button could be reached and has been pressed.</returns>
    static bool Press(Game game, string name)
    {
        if (ScreenManager.Instance.Place.Find<Pressable>(name) is not { IsActive: true } button)
            return false;
        var place = button.Position;
        if (game.Canvas.Under(place) != button)
            return false;
        game.Input.PostTouch(1, game.Canvas.ToPixels(place), TouchPhase.Began);
        game.Input.PostTouch(1, game.Canvas.ToPixels(place), TouchPhase.Ended);
        return true;
    }
}
