using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>Over a small game there is only the way out.</summary>
public sealed class ScreenLeaveGame : Screen<ScreenLeaveGame>
{
    public override bool LetsPlayerWalk => true;

    protected override Widget Build() =>
        new Widget { new TownButton(SmallGame.EndMinigame).At(Anchor.Bottom, 0, 24) }.Fill();

    public override void Back() => SmallGame.EndMinigame();
}
