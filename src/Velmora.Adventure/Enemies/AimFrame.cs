using Velmora.World.Landscapes;

namespace Velmora.Enemies;

/// <summary>
/// Closes around the cell on which the hero is about to be struck: as long as it is open there is time. Red around him means to
/// leave, gold around the enemy that his next blow comes first and ends it, even if he hesitates. Gold is seen only when that
/// blow can follow at once, or when he has been told to strike. Where several mean the same cell, only the frame of the first
/// is seen.
/// </summary>
sealed class AimFrame : Drawable
{
    const float Open = 1.7f;
    const float FadeSeconds = 0.1f;

    /// <summary>From gold to his blow, if he isn't quick.</summary>
    const float HesitationSeconds = 0.3f;

    /// <summary>So long before he can strike a press already seems to have its effect.</summary>
    const float BeatSeconds = 0.45f;

    /// <summary>Nothing is decided by less.</summary>
    const float NarrowSeconds = 0.03f;

    /// <summary>It doesn't jump for less.</summary>
    const float Rounding = 0.1f;

    readonly Enemy enemy;
    readonly Action follow;
    Sprite frame = null!;
    Vector2Int cell;
    double end;
    bool isShown;
    bool wasGolden;

    /// <summary>He has been told to strike in time.</summary>
    bool isSure;

    public AimFrame(Enemy enemy) => (this.enemy, follow) = (enemy, Follow);

    protected override void OnCreated()
    {
        frame = Object.Add(new Sprite { Alpha = 0, IsUnlit = true });
        EventManager.StartListening(EventManager.PlayerChangePosition, follow);
    }

    protected override void OnDestroyed() => EventManager.StopListening(EventManager.PlayerChangePosition, follow);

    public bool IsAround(Vector2Int place) => isShown && Closes(place);

    bool Closes(Vector2Int place) => place == cell && Game.Time.Game.Now < end;

    /// <summary>One that already closes there goes on.</summary>
    /// <param name="seconds">Until the blow.</param>
    public void Show(Vector2Int place, float seconds)
    {
        var moment = Game.Time.Game.Now + seconds;
        var goesOn = Closes(place) && Math.Abs(moment - end) < Rounding;
        if (goesOn && isShown)
            return;
        isShown = true;
        if (!goesOn)
            Begin(place, moment, seconds);
        frame.KillTweens();
        frame.FadeTo(1, FadeSeconds);
        // A shot may miss him, and nobody hides it then.
        frame.FadeTo(0, FadeSeconds).Delay(Math.Max(seconds, FadeSeconds));
    }

    void Begin(Vector2Int place, double moment, float seconds)
    {
        (cell, end) = (place, moment);
        Object.KillTweens();
        frame.UpdateSpriteDepth(cell.y, Landscape.BeforeAll);
        Object.LocalScale = new Vector2(Open);
        Object.ScaleTo(1, seconds).Ease(Ease.InQuad);
    }

    /// <summary>It will strike then, but he isn't there. If he comes, he sees it.</summary>
    public void Expect(float seconds)
    {
        Hide();
        (cell, end) = (enemy.currentPosIndex, Game.Time.Game.Now + seconds);
    }

    /// <summary>He runs from one threatened cell to another, or into one.</summary>
    void Follow()
    {
        var left = (float)(end - Game.Time.Game.Now);
        if (left > 0 && !enemy.dead && enemy.IsAboutToStrike(Hero.currentPosIndex))
            Show(Hero.currentPosIndex, left);
    }

    static Player Hero => GameManager.Instance.player;

    /// <summary>Looked at anew in each picture: time passes, and others come.</summary>
    internal bool IsGolden
    {
        get
        {
            var left = enemy.SecondsToBeat((float)(end - Game.Time.Game.Now));
            return enemy is { isHidden: false, invulnerable: false }
                && IsAround(Hero.currentPosIndex)
                && cell.IsBeside(enemy.currentPosIndex)
                && Hero.Fight.IsReadyWithin(left + enemy.MercySeconds - NarrowSeconds)
                && (left > HesitationSeconds || Hero.Fight.Owes(enemy.currentPosIndex))
                && !IsStruckByOthers(cell)
                // He gets there by beating it.
                && !IsStruckByOthers(enemy.currentPosIndex);
        }
    }

    /// <summary>His blow would come first, but his last one still keeps him busy.</summary>
    bool IsEarly =>
        !Hero.Fight.IsReadyWithin(BeatSeconds) && !Hero.Fight.Owed.IsFor(enemy.currentPosIndex) && (isSure || IsGolden);

    public bool IsSeenAround(Vector2Int place) => IsAround(place) && !IsEarly;

    bool IsStruckByOthers(Vector2Int place)
    {
        if (enemy.Place is not Stage stage)
            return false;
        foreach (var other in stage.enemies)
            if (
                other != enemy
                && (
                    other.IsAimingAt(place)
                    // Who shoots turns, and does so before he strikes.
                    || (
                        other.FliesBy
                            ? stage.Grid.LetsShotReach(other.currentPosIndex, place)
                            : other.IsAboutToStrike(place)
                    )
                )
            )
                return true;
        foreach (var trap in stage.traps)
            if (trap.Threatened.Contains(place) || trap.Watched.Contains(place))
                return true;
        return Projectile.IsComingTo(place, stage.Grid);
    }

    /// <summary>Its sprite has no picture of its own, so that it is drawn only here.</summary>
    public override void Draw(DrawList list)
    {
        if (!IsFirst)
            return;
        // It fades as it was when the blow has come.
        if (!enemy.dead)
        {
            var isGolden = IsGolden;
            // It may close a moment before a blow that still comes in time: nobody shall take that for a warning.
            isSure = Hero.Fight.Owes(enemy.currentPosIndex) && (isGolden || isSure && !IsStruckByOthers(cell));
            wasGolden = isGolden || isSure;
            // Told already, he has another frame that says when he will.
            if (IsEarly || wasGolden && Hero.Fight.Owed.IsFor(enemy.currentPosIndex))
                return;
        }
        // It stays on its cell, however its enemy jumps.
        Object.LocalPosition = (wasGolden ? enemy.currentPosIndex : cell).Centre - enemy.Object.LocalPosition;
        frame.Draw(list, Game.Pictures[wasGolden ? "enemy/chance-cell" : "enemy/warning-cell"]);
    }

    bool IsFirst
    {
        get
        {
            var first = this;
            if (enemy.Place is Stage stage && IsAround(cell))
                foreach (var other in stage.enemies)
                    if (other.AimFrame is { } closing && closing.IsAround(cell) && closing.end < first.end)
                        first = closing;
            return first == this;
        }
    }

    public void Hide()
    {
        if (!isShown)
            return;
        isShown = false;
        frame.KillTweens();
        frame.FadeTo(0, FadeSeconds);
    }
}
