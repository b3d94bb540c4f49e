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

    /// <summary>It doesn't jump for less.</summary>
    const float Rounding = 0.1f;

    Sprite frame = null!;
    Vector2Int cell;
    double end;

    protected override void OnCreated() => frame = Object.Add(new Sprite { Alpha = 0, IsUnlit = true });

    public bool IsAround(Vector2Int place) => place == cell && Game.Time.Game.Now < end;

    /// <summary>One that already closes there goes on.</summary>
    /// <param name="from">Where its enemy stands, or will in a moment.</param>
    /// <param name="seconds">Until the blow.</param>
    public void Show(Vector2Int place, Vector2Int from, float seconds, bool isChance)
    {
        frame.Picture = Game.Pictures[isChance ? "enemy/chance-cell" : "enemy/warning-cell"];
        var moment = Game.Time.Game.Now + seconds;
        if (IsAround(place) && Math.Abs(moment - end) < Rounding)
            return;
        (cell, end) = (place, moment);
        frame.KillTweens();
        Object.KillTweens();
        frame.UpdateSpriteDepth(cell.y, BeforeHero);
        Object.LocalPosition = cell.Centre - from.Centre;
        Object.LocalScale = new Vector2(Open);
        Object.ScaleTo(1, seconds).Ease(Ease.InQuad);
        frame.FadeTo(1, FadeSeconds);
    }

    public void Hide()
    {
        if (end == 0)
            return;
        end = 0;
        frame.KillTweens();
        frame.FadeTo(0, FadeSeconds);
    }
}
