using Velmora.UI;

namespace Velmora.Menus;

/// <summary>
/// A title screen with the game's name and two heroes. It opens and closes without an animation. No button leads here
/// yet.
/// </summary>
public sealed class ScreenMainMenu : Screen<ScreenMainMenu>
{
    static readonly string[] heroes = ["dog", "cat"];

    protected override Widget Build()
    {
        var friends = new Row(gap: 20, along: Align.Center);
        foreach (var hero in heroes)
        {
            var figure = new Image { Ground = Anchor.Bottom }.Sized(100, 108);
            figure.Add(new Animator(hero) { IsInRealTime = true });
            friends.Add(figure);
        }
        return new Widget("Title")
        {
            new Grove().Fill(),
            new Column(gap: 40, along: Align.Center)
            {
                new Widget { new Image("logo") },
                friends,
            }.Fill(),
            new Label(style: Lettering.Clock) { Text = $"v{GameVersion.GetVersion()}" }.At(Anchor.BottomRight, -6, 6),
        }
            .Fill()
            .Clipping();
    }

    public override void Back() => ButtonClose();

    protected override IEnumerator<Wait> AnimateOpen()
    {
        yield break;
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        yield break;
    }
}
