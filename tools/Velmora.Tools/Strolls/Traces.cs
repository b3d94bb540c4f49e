using System.Reflection;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tools.Strolls;

/// <summary>The state of the game while the hero stands in the town. No stroll may change it.</summary>
/// <param name="Held">What is held at the moment, and for whom.</param>
/// <param name="Light">The colour of the light that is everywhere.</param>
/// <param name="Music">The volume of the music.</param>
/// <param name="Speed">The speed of game time.</param>
/// <param name="Zoom">How near the camera is.</param>
/// <param name="HeroLight">How far the hero's own light reaches in the dark, and how bright it is.</param>
/// <param name="StepSeconds">How long the hero takes for a step.</param>
/// <param name="ShowsHero">Whether the hero can be seen in his full size.</param>
/// <param name="ControlsAlpha">The opacity of the controls that are drawn for fingers.</param>
/// <param name="HudButtons">The names of the HUD's buttons that can be pressed.</param>
/// <param name="Counters">The counters that are seen above all screens: tickets and money.</param>
sealed record Traces(
    string Held,
    string Screens,
    string Place,
    string Hearts,
    string Light,
    string Music,
    float Speed,
    float Zoom,
    string HeroLight,
    float StepSeconds,
    bool ShowsHero,
    float ControlsAlpha,
    string HudButtons,
    string Counters
)
{
    public static Traces Now
    {
        get
        {
            var game = Game.Current;
            var hero = GameManager.Instance.player;
            var camera = CameraController.Instance;
            var above = ScreenInfoAboveUI.Instance;
            return new(
                string.Join(", ", game.Held.Select(static holds => $"{holds}").Order(StringComparer.Ordinal)),
                string.Join(", ", ScreenManager.Instance.OpenScreens.Select(static screen => screen.GetType().Name)),
                LocationManager.Instance.currentLocation?.GetType().Name ?? "none",
                hero.HP == hero.MaxHP ? "full" : $"{hero.HP} of {hero.MaxHP}",
                $"{camera._camera.Ambient}",
                $"{game.Mixer.Music.Volume.Value:0.0}",
                game.Time.Scale,
                camera.Nearness,
                $"{hero.pointLight.Range} {hero.pointLight.Intensity}",
                hero.currentMoveTime,
                hero.Object.IsActive && hero.body.IsActive && hero.body.LocalScale == System.Numerics.Vector2.One,
                InputManager.Instance.canvasAlternativeControls.Alpha,
                string.Join(
                    ' ',
                    Visitor
                        .Buttons.Select(static button => button.Name)
                        .Where(static name => name.StartsWith("Button", StringComparison.Ordinal))
                        .Order(StringComparer.Ordinal)
                ),
                $"{Count(above.minigameTickets, "duels")}{Count(above.workshopTickets, "stages")}{Count(above.transformMoney, "money")}"
            );
        }
    }

    static string Count(Widget counter, string of) => counter.IsActive ? $"{of} " : "";

    /// <summary>All that doesn't depend on how far the player is, and on what he does at the moment.</summary>
    public string Mood =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"music {Music}, light {Light}, speed {Speed}, nearness {Zoom:0.0}, keys {HudButtons}, held {NamesOfHeld(Game.Current)}"
        );

    /// <summary>Names what is held, without those for whom.</summary>
    public static string NamesOfHeld(Game game) =>
        string.Join(
            ' ',
            game.Held.Select(static holds => holds.ToString().Split(' ')[0]).Order(StringComparer.Ordinal)
        );

    /// <summary>The sounds that go on until somebody ends them.</summary>
    public static IEnumerable<string> LoopsIn(Game game) =>
        game.Outside.Sounds.Effects.Where(name =>
            name.EndsWith("_loop", StringComparison.Ordinal) && game.Mixer.IsPlaying(name)
        );

    /// <summary>Lists what differs from the earlier state; empty if nothing does.</summary>
    public string ChangesSince(Traces before) =>
        string.Join(
            "; ",
            typeof(Traces)
                .GetProperties(BindingFlags.Instance | BindingFlags.Public)
                .Where(property => !Equals(property.GetValue(this), property.GetValue(before)))
                .Select(property => $"{property.Name}: {property.GetValue(this)}, before: {property.GetValue(before)}")
        );
}
