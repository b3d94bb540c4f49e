/*
 * Shows one image whose picture is chosen anew from IsDown at each StateChanged.
 */
namespace Velmora.UI;

/// <summary>A round button of a gamepad.</summary>
public sealed class OrbButton : Pressable
{
    readonly Picture up;
    readonly Picture down;
    readonly Image face;

    public OrbButton(string picture, Action click)
        : base(click)
    {
        Depth = 0;
        up = Game.Pictures[picture];
        // The name needs a partner: "orb" also looks up "orb-down".
        down = Game.Pictures[$"{picture}-down"];
        Add(face = new Image(up));
        StateChanged += () => face.Picture = IsDown ? down : up;
    }

    protected override bool CanFocus => false;
}
