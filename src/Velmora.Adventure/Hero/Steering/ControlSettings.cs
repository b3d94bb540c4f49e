using static Velmora.Hero.InputManager;

namespace Velmora.Hero;

/// <summary>The player's choices about the controls on the screen. They are saved at once.</summary>
public static class ControlSettings
{
    const string SensitivityKey = "SliderSwipeSensitivity";
    const int UsualSensitivity = 2;
    const int HighestSensitivity = 4;

    /// <summary>The change of the stick's size for each notch of the slider.</summary>
    const float SizePerNotch = 0.4f;

    extension(InputManager input)
    {
        public void SetControlScheme(ControlType type)
        {
            SaveManager.Instance.ControlType = type;
            input.Show(type);
        }

        public void SetDpadPosition(DpadPosition position)
        {
            SaveManager.Instance.DpadPosition = position;
            input.Controls.Place(position);
        }

        /// <inheritdoc cref="SetSwipeSensitivity"/>
        public int Sensitivity =>
            Math.Clamp(input.Game.Outside.Preferences.Int(SensitivityKey, UsualSensitivity), 0, HighestSensitivity);

        /// <summary>Sets how short a pull makes the hero walk, from 0 for the longest to 4 for the shortest.</summary>
        public void SetSwipeSensitivity(int notch)
        {
            input.Game.Outside.Preferences.Set(SensitivityKey, notch);
            input.ShowSensitivity(notch);
        }

        /// <summary>Shows the controls as the player has chosen them.</summary>
        internal void ShowChosen(SaveManager save)
        {
            input.Show(save.ControlType);
            input.Controls.Place(save.DpadPosition);
            input.ShowSensitivity(input.Sensitivity);
        }

        void ShowSensitivity(int notch) =>
            input.Controls.Stick.SetJoystickSensitivity(1 + SizePerNotch * (UsualSensitivity - notch));
    }
}
