using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// A stage that a player has built. Whoever plays it finds nothing to take away and learns nothing; it is won with the last
/// enemy, or the last plate.
/// </summary>
public class WorkshopStage : Stage
{
    public override bool IsEqualForAll => true;
    public override bool Teaches => false;
    public override bool HelpsQuests => false;
    public override bool DropsCoins => false;
    public override bool LosesByLeaving => false;

    /// <summary>What its builder had before his eyes, players see, too.</summary>
    public override float? Columns => Grid.Width - 1.75f;

    /// <summary>Small ones would look lost amid their woods.</summary>
    public override Panorama? WideView => Panorama.Of(Grid);

    /// <summary>As it waits to be played.</summary>
    /// <param name="map">See <see cref="StageText.Read"/>.</param>
    public static StageTemplate Template(MapFile map) => new(map.Name, new(map));

    public override void Furnish(ScreenIngame hud) =>
        hud.ShowOnly(
            isPuzzle ? ScreenIngame.TopBarTypes.HeartsAndRestart : ScreenIngame.TopBarTypes.OnlyHearts,
            ScreenIngame.BottomBarTypes.Workshop
        );

    public override void Reward(bool dontReceivePuzzleXp) { }
}
