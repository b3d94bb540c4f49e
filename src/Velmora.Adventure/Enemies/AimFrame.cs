namespace Velmora.Enemies;

/// <summary>
/// Closes around the cell on which the hero is about to be struck: as long as it is open there is time. Red means to leave,
/// gold that his next blow comes first and ends it. Where several mean the same cell, only the frame of the first is seen.
/// </summary>
sealed class AimFrame(Enemy enemy) : Drawable
{
    /// <summary>Above the hero, whatever he wears.</summary>
    const int BeforeHero = 19;
    const float Open = 1.7f;
    const float FadeSeconds = 0.1f;

    /// <summary>It doesn't jump for less.</summary>
    const float Rounding = 0.1f;

    Sprite frame = null!;
    bool isChance;
    Vector2Int cell;
    double end;

    protected override void OnCreated() => frame = Object.Add(new Sprite { Alpha = 0, IsUnlit = true });

    public bool IsAround(Vector2Int place) => place == cell && Game.Time.Game.Now < end;

    /// <summary>One that already closes there goes on.</summary>
    /// <param name="from">Where its enemy stands, or will in a moment.</param>
    /// <param name="seconds">Until the blow.</param>
    public void Show(Vector2Int place, Vector2Int from, float seconds, bool isChance)
    {
        this.isChance = isChance;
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

    /// <summary>Its sprite has no picture of its own, so that it is drawn only here.</summary>
    public override void Draw(DrawList list)
    {
        var (first, count) = (default(AimFrame), 0);
        if (enemy.Place is Stage stage)
            foreach (var other in stage.enemies)
                if (other.AimFrame is { } closing && closing.IsAround(cell))
                {
                    count++;
                    if (first is null || closing.end < first.end)
                        first = closing;
                }
        if (first is null || first == this)
            frame.Draw(list, Game.Pictures[isChance && count <= 1 ? "enemy/chance-cell" : "enemy/warning-cell"]);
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
