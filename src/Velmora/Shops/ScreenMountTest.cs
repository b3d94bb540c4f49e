using Velmora.UI;

namespace Velmora.Shops;

/// <summary>While the player tries a mount out, this screen only offers the way back to the shop.</summary>
public sealed class ScreenMountTest : Screen<ScreenMountTest>
{
    internal MountTest? Test { get; set; }

    public override bool LetsPlayerWalk => true;
    protected override bool HidesHud => true;

    protected override Widget Build() =>
        new Widget
        {
            new Button("BackToShop", LocationManager.Instance.ExitMountTest, Tone.Plum, "icons/sign-left").At(
                Anchor.Bottom,
                0,
                24
            ),
        }.Fill();

    public override void Back() => LocationManager.Instance.ExitMountTest();
}
