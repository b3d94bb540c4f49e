namespace Velmora.Enemies;

/// <summary>
/// Closes around the cell on which the hero is about to be struck: as long as it is open there is time. Red means to leave,
/// gold that his next blow comes first and ends it.
/// </summary>
sealed class AimFrame : Component
{
    /// <summary>Above the hero, whatever he wears.</summary>
    const int BeforeHero = 19;
    const float Open = 1.7f;
    const float FadeSeconds = 0.1f;

    Sprite frame = null!;

    protected override void OnCreated() => frame = Object.Add(new Sprite { Alpha = 0, IsUnlit = true });

    /// <param name="seconds">Until the blow.</param>
    public void Show(Vector2Int cell, float seconds, bool isChance)
    {
        frame.Picture = Game.Pictures[isChance ? "enemy/chance-cell" : "enemy/warning-cell"];
        frame.KillTweens();
        Object.KillTweens();
        frame.UpdateSpriteDepth(cell.y, BeforeHero);
        Object.LocalPosition = cell.Centre - Object.Parent!.LocalPosition;
        Object.LocalScale = new Vector2(Open);
        Object.ScaleTo(1, seconds).Ease(Ease.InQuad);
        frame.FadeTo(1, FadeSeconds);
    }

    public void Hide()
    {
        frame.KillTweens();
        frame.FadeTo(0, FadeSeconds);
    }
}
