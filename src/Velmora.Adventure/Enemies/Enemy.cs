using Velmora.Progression;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Enemies;

/// <summary>
/// Base class of everything that fights the hero. An enemy arrives in a whirl, wakes up, takes blows, dies and leaves
/// coins. Each kind is a class, whose template names its pictures and sounds and says what it is worth.
/// </summary>
[OnGrid(TileCodes.ENEMY, Layer.Above, Stops.Feet, Cost = Location.PlainCost)]
[MapWord("hp", typeof(int))]
[MapWord("path", typeof(MapPath))]
[MapWord("delay", typeof(float))]
[MapWord("face", typeof(Direction))]
[MapWord("type", typeof(Type))]
public abstract class Enemy : GridThing, IDanger
{
    public enum Type
    {
        /// <summary>The enemy walks along its <see cref="path"/>.</summary>
        Default,
        Static,

        /// <summary>The enemy follows the hero.</summary>
        PathFinding,
    }

    /// <summary>The kinds of enemies, as quests count them.</summary>
    public enum EnemyName
    {
        None,
        ForestBlueSlime,
        ForestRedSlime,
        ForestMole,
        ForestSeedShooter,
        ForestSleepyMushroom,
        ToyHopper,
        ToyCar,
        ToyMatryoshka,
        ToyMatryoshkaSmallGreen,
        ToyMatryoshkaSmallRed,
        ToyRobot,
        ToyShooter,
        MusicBallerina,
        MusicCabelim,
        MusicOtamatone,
        MusicSinger,
        MusicVinylShooter,
        MusicWigSlime,
        DungeonSkeletonHead,
        DungeonSkeletonShooter,
        DungeonGhost,
        DungeonBat,
        ForestBoss,
        ToyBoss,
        MusicBoss,
        DungeonMoth,
    }

    /// <summary>
    /// The row by which enemies and throws in the air are sorted, so that they are drawn in front of everything that
    /// stands in a stage.
    /// </summary>
    internal const int RowInAir = 30;

    /// <summary>
    /// Warnings, signs and hearts are drawn as if they stood so many rows further in front, so that nothing near the
    /// enemy hides them.
    /// </summary>
    internal const int RowsBeforeAll = 3;

    /// <summary>A damage that no enemy survives, in hearts.</summary>
    const int Deadly = 99;

    /// <summary>The time after a blow at which an enemy can be hurt again, whatever has protected it.</summary>
    const float GuardSeconds = 1;

    /// <summary>Time from an enemy's death until its remains are removed.</summary>
    const float GoneSeconds = 2;

    /// <summary>The least height of the hearts over an enemy, in cells. Over taller enemies they hang higher.</summary>
    const float HeartsHeight = 1;

    /// <summary>The least height of signs over an enemy, in cells: the height of a mole's mound.</summary>
    const float LeastSignHeight = 0.6f;

    Voice voice = null!;
    CoinDrop coins = null!;
    HealthHud? hearts;
    Warning warning = null!;
    HitReaction reaction = null!;

    public Type type;
    public Direction[] path = [];
    public Direction startDirection = Direction.None;

    /// <summary>Seconds between waking up and the first action.</summary>
    public float startDelay;

    /// <summary>The enemy's hearts that are left.</summary>
    public int hp = 1;
    public int maxHp;
    public bool dead;

    /// <summary>Whether the enemy is underground or out of sight. The hero bumps into it as into a wall.</summary>
    public bool isHidden;

    /// <summary>Whether blows do the enemy no harm.</summary>
    public bool invulnerable;

    /// <summary>Whether the enemy is still arriving, so that the hero can walk through it.</summary>
    public bool isSpawning;
    public bool isBoss;

    /// <summary>Whether the hero learns nothing by beating the enemy.</summary>
    public bool dontReceiveXp;
    public bool dontDropCoins;

    /// <summary>Whether the "!" shows that the enemy is about to strike.</summary>
    public bool IsWarning => warning.IsShown;

    /// <summary>The cells that the enemy is about to strike; usually all cells around it.</summary>
    public virtual IEnumerable<Vector2Int> Threatened => IsWarning ? TileGrid.Square(currentPosIndex, distance: 1) : [];

    /// <summary>
    /// Whether the cell is among the <see cref="Threatened"/> ones. The game asks in every step, so enemies that come
    /// in crowds calculate the answer without allocating memory.
    /// </summary>
    internal virtual bool IsAboutToStrike(Vector2Int cell) => Threatened.Contains(cell);

    /// <summary>Whether the enemy marks the ground around it red before it strikes everybody there.</summary>
    internal virtual bool StrikesAllAround => false;

    public virtual IEnumerable<Vector2Int> Watched => [];

    public virtual bool FliesBy => false;

    /// <summary>The frame around the cell where the enemy will strike the hero; null if it has none.</summary>
    internal AimFrame? AimFrame => warning.Frame;

    /// <summary>Returns the seconds in which a blow of the hero can still come first.</summary>
    internal virtual float SecondsToBeat(float secondsToBlow) => hp == 1 ? secondsToBlow : 0;

    /// <summary>Seconds after the enemy's blow in which a blow that the hero owes still counts.</summary>
    internal virtual float MercySeconds => 0;

    /// <summary>Raised when a blow has hurt the enemy.</summary>
    public event Action? OnReceiveAttackEvent;

    /// <summary>What has beaten the enemy, once it is dead.</summary>
    public Slayer BeatenBy { get; private set; }

    public EnemyName enemyName { get; private set; }
    public int XpAmount { get; private set; }

    /// <summary>Whether the enemy moves to other cells, so that its present one will be free again.</summary>
    public bool Walks => type == Type.PathFinding || (type == Type.Default && path is not ([] or [Direction.None]));

    // ---- The pictures of the enemy: drawn to the right, feet in the middle of its cell

    /// <summary>The parent of all that rises above the ground: the enemy's body and the signs over it.</summary>
    protected internal SceneObject aboveGround = null!;

    /// <summary>The parent of the enemy's pictures, except its shadow. At rest it is in the middle.</summary>
    protected internal SceneObject body = null!;
    protected Sprite spriteRenderer = null!;
    protected Sprite spriteShadow = null!;
    protected Animator animator = null!;

    /// <summary>The "!" over the enemy's head.</summary>
    protected Animator balloonExclamation = null!;

    protected virtual string HurtClip => "Hurt";

    protected override void Build(Parameters parameters)
    {
        enemyName = parameters.One("name", EnemyName.None);
        XpAmount = parameters.Number("xp");
        coins = new CoinDrop(new CoinTable(parameters.Text("coins", "0:100")), parameters.Has("dark"));
        voice = new Voice(parameters.Text("voice"));
        hp = maxHp = parameters.Number("hp", 1);
        type = parameters.One("type", Type.Default);
        path = MapPath.Read(parameters.Text("path"));
        startDirection = parameters.One("face", Direction.None);
        startDelay = parameters.Float("delay");

        spriteShadow = Object.AddChild("Shadow").Add(new Sprite($"shadow/{parameters.Text("shadow", "16")}"));
        aboveGround = Object.AddChild("Above Ground");
        body = aboveGround.AddChild("Body");
        spriteRenderer = body.Add(new Sprite());
        animator = body.Add(new Animator(parameters.Text("art")));
        balloonExclamation = aboveGround.AddChild("Balloon").Add(new Sprite()).Object.Add(new Animator("alert"));
        warning = new Warning(this, balloonExclamation);
        var falling = parameters.Text("falls");
        reaction = new HitReaction(body, spriteRenderer, spriteShadow, falling, parameters.Has("light"));
        if (parameters.Has("hearts"))
        {
            var shown = parameters.Text("hearts") == "all" ? maxHp : maxHp - 1;
            hearts = aboveGround
                .AddChild("Hearts")
                .Add(new HealthHud(shown) { Bearer = spriteRenderer, Warning = balloonExclamation.Object });
        }
        Object.LocalScale = Vector2.Zero;
    }

    /// <summary>Prepares an enemy from the pool for its next life.</summary>
    protected override void Reset()
    {
        hp = maxHp;
        aboveGround.LocalPosition = Vector2.Zero;
        IsAwake = false;
        BeatenBy = Slayer.Nobody;
        dontDropCoins = false;
        dontReceiveXp = false;
        isSpawning = false;
        invulnerable = false;
        isHidden = false;
        dead = false;
        OnReceiveAttackEvent = null;
    }

    /// <summary>During a fight a tap on a beaten enemy still means the enemy, not the ground.</summary>
    internal override GridThing? Host => dead && (!IsSeen || Place is { IsCalm: true }) ? null : this;

    bool IsSeen => spriteRenderer.Alpha > 0 && spriteRenderer.Object.IsActive;

    public override Picture? Portrait => spriteRenderer.Picture;

    /// <summary>How high the enemy's picture reaches above its feet now, in cells. A hop adds to it.</summary>
    internal float SeenHeight => ((Portrait?.Pivot.Y ?? 0) + spriteRenderer.Pose.Shift.Y) / Frame.ArtPixels;

    public override void UpdateDepth(int row, int extra = 0)
    {
        spriteShadow.UpdateSpriteDepth(row, extra + 2);
        spriteRenderer.UpdateSpriteDepth(row, extra + 3);
        balloonExclamation.Get<Sprite>()!.UpdateSpriteDepth(row + RowsBeforeAll, extra + 2);
        hearts?.UpdateDepth(row + RowsBeforeAll);
    }

    protected internal override void Join(Location place)
    {
        (place as Stage)?.enemies.Add(this);
        // An enemy that never leaves its cell is an obstacle for others.
        if (!Walks)
            place.CloseToSeekers(currentPosIndex);
    }

    protected internal override void Quit(Location place)
    {
        if (place is Stage stage && stage.enemies.Remove(this) && stage.alreadyLoaded && !dead)
            stage.currentQtyEnemies--;
    }

    // ---- The hero meets the enemy

    protected internal override Answer Meet(Player hero, Direction towards)
    {
        if (isSpawning)
            return Answer.GoOn;
        if (isHidden)
            hero.Fight.Knock(towards, this);
        else if (!hero.canAttack)
            hero.Fight.AwaitBlow(towards);
        else
        {
            if (hero.directionChanged)
                hero.Steps.StandOn(StruckFrom(hero, towards));
            hero.Attack(towards, this);
        }
        return Answer.Stop;
    }

    /// <summary>Whether the enemy has just left this cell, so that a blow there comes too late.</summary>
    internal virtual bool HasJustLeft(Vector2Int cell, float seconds) => false;

    /// <summary>Returns the cell from which the hero strikes, perhaps in the middle of a step.</summary>
    protected virtual Vector2Int StruckFrom(Player hero, Direction towards) => currentPosIndex - towards;

    // ---- The enemy arrives

    /// <summary>Lets the enemy appear after a moment, announced by a whirl.</summary>
    public virtual void PrepareToSpawn(float delayToAnimate)
    {
        Object.LocalScale = new Vector2(0.3f, 0);
        Call(AnimateSpawn, delayToAnimate);
        SpawnWhirl.Announce(this, delayToAnimate);
    }

    public void AnimateSpawn()
    {
        var swell = Object.ScaleTo(1.45f, 0.28f);
        Object.ScaleTo(1, 0.12f).Ease(Ease.OutBack).After(swell);
    }

    /// <summary>Lets the enemy begin to act. Overrides call this, or it would ignore blows.</summary>
    public virtual void WakeUp() => IsAwake = true;

    protected bool IsAwake { get; private set; }

    /// <summary>Adapts the enemy to the dungeon's depth, from 0. Further down enemies are faster.</summary>
    public virtual void SetDifficulty(int level) { }

    /// <summary>
    /// Whether the enemy keeps its cell even if the hero revives there. Such an enemy turns transparent where it hides
    /// the hero.
    /// </summary>
    internal virtual bool StandsFirm => false;

    // ---- The enemy is hit

    /// <param name="dir">The direction from the attacker to the enemy; zero if there is no attacker.</param>
    /// <returns>Whether the blow has hurt the enemy.</returns>
    public virtual bool ReceiveAttack(Vector2 dir, int damage, bool isCritical)
    {
        if (invulnerable || dead)
            return false;
        OnReceiveAttackEvent?.Invoke();
        if (BeatenBy == Slayer.Nobody)
            BeatenBy = Slayer.Blow;
        Call(EndDamage, GuardSeconds);
        // A critical blow is shown only on enemies that need several blows.
        isCritical &= hearts is not null;
        if (isCritical && hp > 1)
            IngameUI.Instance.AnimateCritical(Object.LocalPosition + new Vector2(0, HitReaction.HeightAbove(dir)));
        hp = Math.Max(0, hp - damage);
        if (hp > 0)
            hearts?.UpdateHp(hp, SignHeight(HeartsHeight));
        TryPlay(HurtClip);
        reaction.Shudder(dir, isHard: isCritical);
        if (hp < 1)
            Die();
        else
        {
            BeatenBy = Slayer.Nobody;
            Particles.Burst("enemy/Hit", Object, new Vector2(0, 0.4f), spriteRenderer.Order + 1);
            if (IsAwake)
                OnHurt(dir);
            warning.Insist();
        }
        return true;
    }

    /// <summary>Called when a blow has done no harm: the enemy looks at the attacker, or shakes the blow off.</summary>
    internal virtual void Shrug()
    {
        if (Has("Glance"))
            animator.Trigger("Glance");
        else
            reaction.ShakeOff();
    }

    /// <summary>Called when the enemy has survived a blow.</summary>
    protected virtual void OnHurt(Vector2 dir) { }

    /// <summary>Ends what protects the enemy, so that it can be hurt again.</summary>
    public void EndDamage() => invulnerable = false;

    /// <summary>Beats the enemy whatever protects it, because its cell is needed.</summary>
    public void Kill()
    {
        invulnerable = false;
        ReceiveAttack(Vector2.Zero, Deadly, isCritical: false);
    }

    /// <summary>Beats an enemy that is run over, whatever protects it, even underground.</summary>
    public void ForceKill(Vector2 attackDirection, Slayer by)
    {
        BeatenBy = by;
        invulnerable = false;
        isHidden = false;
        ReceiveAttack(attackDirection, Deadly, isCritical: false);
        Game.Mixer.Play("enemy_die", at: Object.Position);
    }

    // ---- The enemy dies

    /// <inheritdoc cref="Die()"/>
    public void Die(Slayer by)
    {
        BeatenBy = by;
        Die();
    }

    /// <summary>Beats the enemy, which can happen only once, and tells the stage.</summary>
    public virtual void Die()
    {
        if (dead)
            return;
        dead = true;
        Stage?.RemoveEnemy(this);
        Grid.RemoveObjectFromPosition(currentPosIndex, TileCodes.ENEMY);
        OnDie();
    }

    /// <summary>Removes an enemy that hasn't arrived yet. It counts as beaten.</summary>
    internal void Perish()
    {
        dead = true;
        LocationManager.Instance.TellBeaten(this);
        OnDie();
    }

    /// <summary>Cancels everything that the enemy was about to do, and leaves a cloud and its reward.</summary>
    protected virtual void OnDie()
    {
        StopRoutines();
        CancelCalls();
        Object.KillTweens();
        Game.Mixer.StopAllOf(this);
        warning.Hide();
        TryPlay("Die");
        hearts?.UpdateHp(0);
        reaction.Fall();
        Call(Disable, GoneSeconds);
        Reward();
    }

    /// <summary>Shows the two halves of an enemy that a sword has beaten.</summary>
    internal void FallInTwo(Vector2 way) => reaction.FallInTwo(this, way);

    void Disable()
    {
        if (Get<Summoned>() is { } summoned)
            summoned.GoHome();
        else
            Object.IsActiveItself = false;
    }

    void Reward()
    {
        if (!dontReceiveXp)
            LevelingSystem.Instance.AddXp(XpAmount, Stage is { IsHard: true });
        if (dontDropCoins || Place.TryDropOwn(this))
            return;
        // A lucky hero gets twice as many coins. His luck is drawn before their number: recorded runs rely on that.
        var factor = GameManager.Instance.player.WillHaveLucky() ? 2 : 1;
        coins.Drop(this, GetCoinDrop() * factor);
    }

    /// <summary>Returns how many coins the beaten enemy drops.</summary>
    protected virtual int GetCoinDrop() => coins.PickCount();

    // ---- What each kind of enemy can use

    /// <summary>Shows the "!", because the enemy has seen the hero.</summary>
    protected void Alert() => warning.Show();

    /// <summary>Closes a frame around the hero, who stands where the enemy is about to strike.</summary>
    protected internal void Aim(float seconds) => warning.Aim(seconds);

    /// <summary>Prepares the frame for a blow elsewhere. It appears if the hero comes there in time.</summary>
    protected internal void Foretell(float seconds) => warning.Foretell(seconds);

    /// <summary>
    /// Shows the line along which the enemy will shoot or charge, and closes a frame around a hero who stands there.
    /// This has to be called again when the hero or the line has moved.
    /// </summary>
    /// <param name="isTwoWay">Whether the enemy also shoots backwards.</param>
    protected void Aim(Direction way, float seconds, bool isTwoWay = false) => warning.Aim(way, seconds, isTwoWay);

    /// <summary>Returns the seconds that the enemy's shot or charge needs to a cell.</summary>
    protected internal virtual float SecondsTo(Vector2Int cell) => Projectile.FlightSeconds(currentPosIndex, cell);

    /// <summary>Hides the frame, because the hero has gone or the enemy aims at somebody else.</summary>
    protected internal void LoseAim() => AimFrame?.Hide();

    protected void EndAlert() => warning.End();

    /// <summary>
    /// Returns the height of a sign over the enemy's head, so that it hides no face. Over a mound the sign hangs low,
    /// or it would seem to belong to whatever is behind.
    /// </summary>
    internal virtual float SignHeight(float atLeast)
    {
        var top = spriteRenderer.Picture!.Pivot.Y / Frame.ArtPixels;
        return top < LeastSignHeight ? LeastSignHeight : Math.Max(atLeast, top);
    }

    /// <summary>Whether the enemy's pictures have this clip.</summary>
    protected bool Has(string clip) => animator.Subject!.Clips.ContainsKey(clip);

    /// <summary>Shows or hides the enemy's hearts, which vanish when the enemy hides.</summary>
    protected void ShowHearts(bool areSeen) => hearts?.Object.IsActiveItself = areSeen;

    /// <summary>Plays the clip, if the enemy has it.</summary>
    internal void TryPlay(string clip)
    {
        if (Has(clip))
            animator.Trigger(clip);
    }

    /// <summary>The place where the enemy's sounds come from.</summary>
    protected virtual Vector2 Mouth => Object.Position;

    /// <summary>Makes a sound of this kind, such as "dive".</summary>
    protected internal void Say(string what, float delay = 0) =>
        Game.Mixer.Play(voice[what], at: Mouth, delay: delay, owner: delay > 0 ? this : null);
}
