using Velmora.UI;

namespace Velmora.Hero;

/// <summary>Tells which fingers touch the world, and which ones touch the controls that are drawn over it.</summary>
public static class Touches
{
    /// <summary>A finger that has moved further than this is pulling, in units of the canvas.</summary>
    const float SteadyHand = 8;

    extension(InputManager input)
    {
        /// <summary>
        /// Returns the control at this place, otherwise the stick that appears there; null if neither can be used.
        /// </summary>
        internal Joystick? JoystickAt(Vector2 place) =>
            input.PadAt(place)
            ?? (input.alternativeControlMode || input.IsForGamepad(place) ? null : input.joystickSwipe);

        internal Joystick? PadAt(Vector2 place)
        {
            foreach (var pad in input.Pads)
                if (pad.IsActive && pad.Contains(pad.ToLocal(place)))
                    return pad;
            return null;
        }

        /// <summary>
        /// Tells whether a finger has just been lifted without pulling. It meant what lies there in the world, and no
        /// direction.
        /// </summary>
        public bool IsTap(Touch touch) => touch.Phase == TouchPhase.Ended && input.IsResting(touch);

        /// <summary>Tells whether a finger is still where it has come down, and pulls nothing.</summary>
        public bool IsResting(Touch touch)
        {
            var pull = Game.Current.Canvas.FromPixels(touch.Position) - Game.Current.Canvas.FromPixels(touch.Start);
            return pull.Length() <= SteadyHand && input.IsOnWorld(touch);
        }

        /// <summary>Tells whether a finger has come down on the world, and not on one of the drawn controls.</summary>
        public bool IsOnWorld(Touch touch)
        {
            var start = Game.Current.Canvas.FromPixels(touch.Start);
            return input.PadAt(start) is null && !input.IsForGamepad(start);
        }

        /// <summary>Tells whether a finger beside the game has missed all parts of the gamepad.</summary>
        bool IsForGamepad(Vector2 place) =>
            input.IsBesideGame(place) && VirtualGamepadEnabler.Instance.panelLandscape.Swallows(place);

        /// <summary>Tells whether a place lies beside the game, where the gamepad is.</summary>
        public bool IsBesideGame(Vector2 place) =>
            Math.Abs(place.X) > Game.Current.Canvas.Size.X / 2 - ScreenManager.Instance.SideWidth;
    }
}
