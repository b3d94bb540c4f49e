using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The button that leaves a small game. It stands below, or in the corner of a wide window.</summary>
public sealed class ScreenLeaveGame : Screen<ScreenLeaveGame>
{
    readonly Button leave = new TownButton(SmallGame.EndMinigame);

    public override bool LetsPlayerWalk => true;

    protected override Widget Build() => new Widget { leave }.Fill();

    protected override void OnCreated()
    {
        base.OnCreated();
        Game.Outside.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= Fit;

    void Fit()
    {
        if (Game.Outside.Screen.IsLandscape)
            leave.At(Anchor.BottomRight, -12, 12);
        else
            leave.At(Anchor.Bottom, 0, 8);
    }

    public override void Back() => SmallGame.EndMinigame();
}
