using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>Over a small game there is only the way out: below it, or beside it where the window is wide.</summary>
public sealed class ScreenLeaveGame : Screen<ScreenLeaveGame>
{
    public override bool LetsPlayerWalk => true;

    protected override Widget Build() =>
        new Widget
        {
            Game.Outside.Screen.IsLandscape
                ? new TownButton(SmallGame.EndMinigame).At(Anchor.BottomRight, -12, 12)
                : new TownButton(SmallGame.EndMinigame).At(Anchor.Bottom, 0, 24),
        }.Fill();

    public override void Back() => SmallGame.EndMinigame();
}
