using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>The ghost of a beaten hero, which floats over his cell until he revives or begins anew.</summary>
sealed class Ghost
{
    /// <summary>The lowest height at which the ghost floats, above whoever has come to the hero's cell.</summary>
    const float LeastHeight = 0.4f;
    const float MostHeight = 0.75f;
    const float FloatSeconds = 0.9f;
    const float AppearSeconds = 0.35f;
    const float VanishSeconds = 0.15f;

    readonly Player hero;
    readonly Sprite sprite;

    public Ghost(Player hero)
    {
        this.hero = hero;
        // The ghost shines by itself, so that the player sees in any light who has fallen.
        sprite = hero.Object.AddChild("Ghost").Add(new Sprite { IsUnlit = true });
        sprite.Object.IsActiveItself = false;
    }

    /// <param name="facing">The side to which the ghost looks: 1 is right, -1 is left.</param>
    /// <param name="delay">Seconds until the ghost is seen.</param>
    public void Rise(float facing, float delay)
    {
        sprite.Picture = hero.Game.Pictures[hero.Looks.Ghost];
        sprite.UpdateSpriteDepth(hero.currentPosIndex.y + Enemy.RowsBeforeAll);
        sprite.Object.LocalPosition = new Vector2(0, LeastHeight);
        sprite.Object.LocalScale = Vector2.Zero;
        sprite.Object.IsActiveItself = true;
        sprite.Object.ScaleTo(new Vector2(facing, 1), AppearSeconds).Ease(Ease.OutBack).Delay(delay);
        sprite.Object.MoveLocalYTo(MostHeight, FloatSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo).Delay(delay);
        hero.Call(Farewell, delay);
    }

    void Farewell() => Particles.Burst("hero/Farewell", hero.Object, new Vector2(0, 0.4f), sprite.Order - 1);

    /// <summary>Cancels the farewell, because the hero comes back so soon.</summary>
    public void CancelFarewell() => hero.CancelCall(Farewell);

    /// <summary>Sets the drawing order on another cell, to which the hero drifts.</summary>
    public void UpdateDepth(Vector2Int cell) => sprite.UpdateSpriteDepth(cell.y, 10);

    /// <summary>Lets the ghost shrink to nothing.</summary>
    public void Vanish(float delay) => sprite.Object.ScaleTo(0, VanishSeconds).Ease(Ease.InBack).Delay(delay);

    /// <summary>Hides the ghost at once.</summary>
    public void Hide()
    {
        sprite.Object.KillTweens();
        sprite.Object.IsActiveItself = false;
    }
}
