using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.Enemies;

/// <summary>Marks the nine cells around an enemy that is about to strike them all.</summary>
public sealed class MarkedCells : Component, IUpdated
{
    /// <summary>Time from one breaking prop to the next.</summary>
    const float PropDelay = 0.03f;
    const float BlinkSeconds = 0.2f;

    /// <summary>Opacity of the marks between two blinks. Below this they turn to ochre on grass.</summary>
    internal const float Dim = 0.8f;

    /// <summary>Opacity of the marks while a golden frame tells the hero to strike, which matters more.</summary>
    const float OverruledAlpha = 0.3f;

    Sprite spriteAttackIndicator = null!;
    Enemy? striker;

    protected override void OnCreated() =>
        spriteAttackIndicator = Object.Add(
            new Sprite("enemy/warning")
            {
                Alpha = 0,
                Order = Landscape.OnTheFloor,
                IsUnlit = true,
            }
        );

    public void Show(Enemy striker)
    {
        this.striker = striker;
        Object.LocalScale = Vector2.Zero;
        Object.ScaleTo(1, BlinkSeconds).Ease(Ease.OutBack);
        // The marks begin bright, because some enemies strike after two blinks. After an even number of fades the cells
        // stay marked until the blow.
        spriteAttackIndicator.Alpha = 1;
        spriteAttackIndicator.FadeTo(Dim, BlinkSeconds).Repeat(Loop.Yoyo, 4);
    }

    public void Update()
    {
        if (spriteAttackIndicator.Alpha > 0)
            spriteAttackIndicator.Pose = Pose.Rest with
            {
                Alpha = striker is { TellsToStrike: true } ? OverruledAlpha : 1,
            };
    }

    public void Hide()
    {
        Object.KillTweens();
        spriteAttackIndicator.KillTweens();
        spriteAttackIndicator.FadeTo(0, 0.15f);
    }

    /// <summary>Hurts the hero on any cell around the striker, and breaks props there one after another.</summary>
    /// <param name="attackOrigin">The name of the attack, stored as the cause if it kills the hero.</param>
    public static void Strike(GridThing striker, string attackOrigin)
    {
        var middle = striker.currentPosIndex;
        var count = 0;
        for (var x = -1; x <= 1; x++)
        for (var y = -1; y <= 1; y++)
        {
            var cell = new Vector2Int(middle.x + x, middle.y + y);
            var thing = striker.Grid.GetAboveFloorTileData(cell);
            if (thing.id == TileCodes.PLAYER)
                GameManager.Instance.player.ReceiveAttack(Vector2.Zero, attackOrigin, striker);
            else if (thing.id == TileCodes.DESTRUCTIBLE_PROP)
                thing.transform?.Get<DestructibleProp>()?.Hit(isPlayer: false, count * PropDelay);
            if (cell != middle)
                count++;
        }
    }
}
