using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The button that leaves a small game. It stands below, or in the corner of a wide window.</summary>
public sealed class ScreenLeaveGame : Screen<ScreenLeaveGame>
{
    public override bool LetsPlayerWalk => true;

    protected override Widget Build() => new WholeWindow().Fill();

    public override void Back() => SmallGame.EndMinigame();

    /// <summary>A widget as large as the window. It moves the button whenever the window is turned.</summary>
    sealed class WholeWindow : Widget
    {
        readonly Button leave = new TownButton(SmallGame.EndMinigame);

        public WholeWindow() => Add(leave);

        protected override void OnResized()
        {
            if (Game.Outside.Screen.IsLandscape)
                leave.At(Anchor.BottomRight, -12, 12);
            else
                leave.At(Anchor.Bottom, 0, 8);
        }
    }
}
