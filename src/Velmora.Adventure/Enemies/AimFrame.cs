using Velmora.World.Landscapes;

namespace Velmora.Enemies;

/// <summary>
/// A frame that closes around the cell where the hero is about to be struck, and so shows how much time is left. Red
/// around the hero means that he should leave. Gold around the enemy means that he should strike: his next blow comes
/// first and ends the attack, even if the player hesitates. The frame is golden only if that blow can follow at once,
/// or if the hero has been told to strike already. If several enemies aim at the same cell, only the first one's frame
/// is visible.
/// </summary>
sealed class AimFrame : Drawable, IUpdated
{
    /// <summary>Size of the open frame, in cells. A larger one would lie across an enemy above the hero.</summary>
    const float OpenSize = 1.4f;

    /// <summary>The drawing order, within a row, of the upper corners: behind all that stands there.</summary>
    const int BehindAll = 1;

    /// <summary>
    /// How much higher the frame is drawn, in cells, if the hero stands below the framed enemy. Else its lower corners
    /// look like horns on his head.
    /// </summary>
    const float RiseOverHead = 0.25f;
    const float FadeSeconds = 0.1f;

    /// <summary>How long the player may hesitate to strike after the frame has turned golden.</summary>
    const float HesitationSeconds = 0.3f;

    /// <summary>
    /// The golden frame appears this long before the hero can strike again. A press at that moment already seems to
    /// take effect.
    /// </summary>
    const float BeatSeconds = 0.45f;

    /// <summary>The hero's blow comes first only if it is at least this much earlier than the enemy's.</summary>
    const float NarrowSeconds = 0.03f;

    /// <summary>The frame doesn't start anew if the time of the blow changes by less than this.</summary>
    const float LeastTimeChange = 0.1f;

    readonly Enemy enemy;
    readonly Action follow;
    Sprite frame = null!;

    /// <summary>The cell that the enemy is about to strike.</summary>
    Vector2Int cell;

    /// <summary>The moment of the enemy's blow, at which the frame has closed.</summary>
    double end;
    bool isShown;
    bool looksGolden;

    /// <summary>Whether the hero has been told to strike in time.</summary>
    bool isSure;

    public AimFrame(Enemy enemy)
    {
        this.enemy = enemy;
        follow = Follow;
    }

    protected override void OnCreated()
    {
        frame = Object.Add(new Sprite { Alpha = 0, IsUnlit = true });
        EventManager.StartListening(EventManager.PlayerChangePosition, follow);
    }

    protected override void OnDestroyed() => EventManager.StopListening(EventManager.PlayerChangePosition, follow);

    static Player Hero => GameManager.Instance.player;

    public bool IsAround(Vector2Int place) => isShown && ClosesAround(place);

    bool ClosesAround(Vector2Int place) => place == cell && Game.Time.Game.Now < end;

    /// <summary>Whether the frame is around a cell, and not hidden because the hero can't use it yet.</summary>
    public bool IsSeenAround(Vector2Int place) => IsAround(place) && !IsEarly;

    /// <summary>
    /// Whether the hero should strike now. Checked anew in each step, because time passes and other enemies come.
    /// </summary>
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
                // When the hero beats the enemy, he moves onto its cell.
                && !IsStruckByOthers(enemy.currentPosIndex);
        }
    }

    /// <summary>
    /// Whether the hero's blow would come first, while his last blow still keeps him busy. The frame isn't visible for
    /// that long.
    /// </summary>
    bool IsEarly =>
        !Hero.Fight.IsReadyWithin(BeatSeconds) && !Hero.Fight.Owed.IsFor(enemy.currentPosIndex) && (isSure || IsGolden);

    bool IsStruckByOthers(Vector2Int place)
    {
        if (enemy.Place is not Stage stage)
            return false;
        foreach (var other in stage.enemies)
            if (other != enemy && (other.IsAimingAt(place) || CanStrike(other, place)))
                return true;
        foreach (var trap in stage.traps)
            if (trap.Threatened.Contains(place) || trap.Watched.Contains(place))
                return true;
        return Projectile.IsComingTo(place, stage.Grid);
    }

    /// <summary>
    /// Whether an enemy may strike a cell before the hero does. One that shoots may still turn to that cell.
    /// </summary>
    static bool CanStrike(Enemy other, Vector2Int place) =>
        other.FliesBy ? other.Grid.LetsShotReach(other.currentPosIndex, place) : other.IsAboutToStrike(place);

    // ---- The frame closes

    /// <summary>Shows the frame. If it already closes around this cell, it goes on.</summary>
    /// <param name="seconds">Seconds until the blow.</param>
    public void Show(Vector2Int place, float seconds)
    {
        var moment = Game.Time.Game.Now + seconds;
        var goesOn = ClosesAround(place) && Math.Abs(moment - end) < LeastTimeChange;
        if (goesOn && isShown)
            return;
        isShown = true;
        if (!goesOn)
            Begin(place, moment, seconds);
        frame.KillTweens();
        frame.FadeTo(1, FadeSeconds);
        // The frame fades by itself, because a shot may miss the hero and then nobody hides it.
        frame.FadeTo(0, FadeSeconds).Delay(Math.Max(seconds, FadeSeconds));
    }

    void Begin(Vector2Int place, double moment, float seconds)
    {
        cell = place;
        end = moment;
        Object.KillTweens();
        Object.LocalScale = new Vector2(OpenSize);
        Object.ScaleTo(1, seconds).Ease(Ease.InQuad);
    }

    /// <summary>
    /// Remembers when the enemy will strike, while the hero isn't there. If he comes, the frame appears.
    /// </summary>
    public void Expect(float seconds)
    {
        Hide();
        cell = enemy.currentPosIndex;
        end = Game.Time.Game.Now + seconds;
    }

    /// <summary>Moves the frame when the hero runs from one threatened cell to another, or into one.</summary>
    void Follow()
    {
        var left = (float)(end - Game.Time.Game.Now);
        if (left > 0 && !enemy.dead && enemy.IsAboutToStrike(Hero.currentPosIndex))
            Show(Hero.currentPosIndex, left);
    }

    public void Hide()
    {
        if (!isShown)
            return;
        isShown = false;
        frame.KillTweens();
        frame.FadeTo(0, FadeSeconds);
    }

    // ---- How the frame looks

    /// <summary>The frame's sprite has no picture of its own, so that it is drawn only here.</summary>
    public override void Draw(DrawList list)
    {
        // If the hero has been told to strike already, another frame shows when he will.
        if (!IsFirst || !enemy.dead && (IsEarly || looksGolden && Hero.Fight.Owed.IsFor(enemy.currentPosIndex)))
            return;
        var framed = looksGolden ? enemy.currentPosIndex : cell;
        // The frame stays on its cell while the enemy jumps.
        Object.LocalPosition = framed.Centre - enemy.Object.LocalPosition;
        if (framed.Centre.Y > cell.Centre.Y)
            Object.LocalPosition += new Vector2(0, RiseOverHead);
        // The upper corners would cross the face of whoever stands in the frame, and the feet of an enemy above it.
        DrawHalf(list, Vector2.UnitY, Math.Clamp(enemy.currentPosIndex.y, framed.y - 1, framed.y), BehindAll);
        DrawHalf(list, -Vector2.UnitY, cell.y, Landscape.BeforeAll);
    }

    void DrawHalf(DrawList list, Vector2 side, int row, int extra)
    {
        frame.Side = new Side(Vector2.Zero, side);
        frame.UpdateSpriteDepth(row, extra);
        frame.Draw(list, Game.Pictures[looksGolden ? "enemy/chance-cell" : "enemy/warning-frame"]);
    }

    public void Update()
    {
        // When the enemy is dead, the frame fades in the colour that it had.
        if (!enemy.dead)
            ChooseColor();
    }

    void ChooseColor()
    {
        var isGolden = IsGolden;
        // The frame may close a moment before a blow that still comes in time. The player must not take that for a
        // warning, so the frame stays golden.
        isSure = Hero.Fight.Owes(enemy.currentPosIndex) && (isGolden || isSure && !IsStruckByOthers(cell));
        looksGolden = isGolden || isSure;
    }

    /// <summary>Whether no other enemy's frame closes around the same cell sooner.</summary>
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
}
