using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The button that leaves a small game. It stands below, or in the corner of a wide window.</summary>
public sealed class ScreenLeaveGame : Screen<ScreenLeaveGame>
{
    public override bool LetsPlayerWalk => true;

    protected override Widget Build() =>
        new Widget
        {
            Game.Outside.Screen.IsLandscape
                ? new TownButton(SmallGame.EndMinigame).At(Anchor.BottomRight, -12, 12)
                : new TownButton(SmallGame.EndMinigame).At(Anchor.Bottom, 0, 8),
        }.Fill();

    public override void Back() => SmallGame.EndMinigame();
}
