using Velmora.Progression;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Enemies;

/// <summary>
/// Whoever fights the hero. It arrives in a whirl, wakes, is hit, dies and leaves coins. A kind is a class; the template
/// above it names its pictures and sounds and says what it is worth.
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
        /// <summary>Walks its <see cref="path"/>.</summary>
        Default,
        Static,

        /// <summary>Follows the hero.</summary>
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

    /// <summary>What beats an enemy.</summary>
    public enum Slayer
    {
        /// <summary>The stage was won, or left: there was no fight.</summary>
        Nobody,
        Blow,
        Cart,

        /// <summary>A stone, a belt or thorns.</summary>
        Trap,

        /// <summary>Somebody on its own side.</summary>
        Colleague,
    }

    const int Deadly = 99;
    const float GuardSeconds = 1;
    const float GoneSeconds = 2;

    /// <summary>The least height of the hearts over an enemy, in cells. Over taller enemies they hang higher.</summary>
    const float HeartsHeight = 1;

    /// <summary>The least height of signs over an enemy, in cells: the height of a mole's mound.</summary>
    const float Mound = 0.6f;

    Voice voice = null!;
    CoinDrop coins = null!;
    HealthHud? hearts;
    Warning warning = null!;
    HitReaction reaction = null!;

    Slayer slayer;

    public Type type;
    public Direction[] path = [];
    public Direction startDirection = Direction.None;

    /// <summary>Seconds between waking and the first deed.</summary>
    public float startDelay;

    public int hp = 1;
    public int maxHp;
    public bool dead;

    /// <summary>The enemy is underground or out of sight: the hero runs into it as into a wall.</summary>
    public bool isHidden;

    /// <summary>Blows glance off.</summary>
    public bool invulnerable;

    /// <summary>The enemy still arrives: the hero can walk through it.</summary>
    public bool isSpawning;
    public bool isBoss;
    public bool dontReceiveXp;
    public bool dontDropCoins;

    /// <summary>The "!" is seen: the enemy is about to strike.</summary>
    public bool IsWarning => warning.IsShown;

    /// <summary>The cells that will be struck: all around an enemy with a "!". A kind that strikes elsewhere says so.</summary>
    public virtual IEnumerable<Vector2Int> Threatened => IsWarning ? TileGrid.Square(currentPosIndex, distance: 1) : [];

    /// <summary>
    /// The cell will be struck. Asked in every picture of a fight, so kinds that come in crowds answer without garbage.
    /// </summary>
    internal virtual bool IsAboutToStrike(Vector2Int cell) => Threatened.Contains(cell);

    public virtual IEnumerable<Vector2Int> Watched => [];

    public virtual bool FliesBy => false;

    /// <summary>The frame around the cell on which the hero is about to be struck.</summary>
    internal AimFrame? AimFrame => warning.Frame;

    /// <summary>The frame closes around that cell.</summary>
    public bool IsAimingAt(Vector2Int cell) => AimFrame?.IsAround(cell) == true;

    /// <summary>The frame is seen around that cell. A golden one is hidden as long as there is nothing to do.</summary>
    public bool ShowsAim(Vector2Int cell) => AimFrame?.IsSeenAround(cell) == true;

    /// <summary>The frame is golden: the hero's next blow comes first.</summary>
    public bool ShowsChance => AimFrame is { IsGolden: true };

    /// <summary>The frame is golden, and seen.</summary>
    internal bool TellsToStrike => ShowsChance && ShowsAim(GameManager.Instance.player.currentPosIndex);

    /// <summary>Seconds in which the hero can still begin, and beat the enemy before its blow.</summary>
    internal virtual float SecondsToBeat(float secondsToBlow) => hp == 1 ? secondsToBlow : 0;

    /// <summary>Seconds after its own blow in which the hero's last one still counts, if he was told to strike before.</summary>
    internal virtual float MercySeconds => 0;

    /// <summary>A blow was felt.</summary>
    public event Action? OnReceiveAttackEvent;

    /// <summary>What has beaten the enemy, once it is dead.</summary>
    public Slayer BeatenBy => slayer;

    public EnemyName enemyName { get; private set; }
    public int XpAmount { get; private set; }

    /// <summary>The enemy doesn't stay on its cell: others can pass there later.</summary>
    public bool Walks => type == Type.PathFinding || (type == Type.Default && path is not ([] or [Direction.None]));

    // ---- What is seen of it: drawn to the right, feet in the middle of its cell

    /// <summary>
    /// All that is seen of the enemy but its shadow. Blows and lunges move and squash it; it rests at the middle.
    /// </summary>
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
        startDelay = parameters.Seconds("delay");

        spriteShadow = Object.AddChild("Shadow").Add(new Sprite($"shadow/{parameters.Text("shadow", "16")}"));
        body = Object.AddChild("Body");
        spriteRenderer = body.Add(new Sprite());
        animator = body.Add(new Animator(parameters.Text("art")));
        var balloon = Object.AddChild("Balloon");
        balloon.Add(new Sprite());
        balloonExclamation = balloon.Add(new Animator("alert"));
        warning = new Warning(this, balloonExclamation);
        var falling = parameters.Text("falls");
        reaction = new HitReaction(body, spriteRenderer, spriteShadow, falling, parameters.Has("light"));
        if (parameters.Has("hearts"))
            hearts = Object
                .AddChild("Hearts")
                .Add(new HealthHud(parameters.Text("hearts") == "all" ? maxHp : maxHp - 1));
        Object.LocalScale = Vector2.Zero;
    }

    /// <summary>An enemy out of the pool begins a new life.</summary>
    protected override void Reset()
    {
        hp = maxHp;
        IsAwake = false;
        slayer = Slayer.Nobody;
        dead = isHidden = invulnerable = isSpawning = dontReceiveXp = dontDropCoins = false;
        OnReceiveAttackEvent = null;
    }

    /// <summary>A beaten enemy is still meant by the second of two quick taps; after a fight the ground is, or its coins.</summary>
    internal override GridThing? Host => dead && (!IsSeen || Place is { IsCalm: true }) ? null : this;

    bool IsSeen => spriteRenderer.Alpha > 0 && spriteRenderer.Object.IsActive;

    public override Picture? Portrait => spriteRenderer.Picture;

    public override void UpdateDepth(int row, int extra = 0)
    {
        spriteShadow.UpdateSpriteDepth(row, extra + 2);
        spriteRenderer.UpdateSpriteDepth(row, extra + 3);
        // Nothing hides a warning.
        balloonExclamation.Get<Sprite>()!.UpdateSpriteDepth(row + 3, extra + 2);
        hearts?.UpdateDepth(row + 3);
    }

    protected internal override void Join(Location place)
    {
        (place as Stage)?.enemies.Add(this);
        // An enemy that never leaves its cell is in the way of others.
        if (!Walks)
            place.CloseToSeekers(currentPosIndex);
    }

    protected internal override void Quit(Location place)
    {
        if (place is Stage stage && stage.enemies.Remove(this) && stage.alreadyLoaded && !dead)
            stage.currentQtyEnemies--;
    }

    // ---- He comes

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

    /// <summary>The enemy was on that cell a moment ago: a blow there comes too late.</summary>
    internal virtual bool HasJustLeft(Vector2Int cell, float seconds) => false;

    /// <summary>The cell on which the hero stands as he strikes, in the middle of a step past the enemy.</summary>
    protected virtual Vector2Int StruckFrom(Player hero, Direction towards) => currentPosIndex - towards;

    // ---- It arrives

    /// <summary>The enemy appears after a moment, announced by a whirl.</summary>
    public virtual void PrepareToSpawn(float delayToAnimate)
    {
        Object.LocalScale = new Vector2(0.3f, 0);
        Call(AnimateSpawn, delayToAnimate);
        SpawnWhirl.Announce(this, delayToAnimate);
    }

    public void AnimateSpawn()
    {
        Object.ScaleTo(1.45f, 0.28f);
        Object.ScaleTo(1, 0.12f).Ease(Ease.OutBack).Delay(0.28f);
    }

    /// <summary>The enemy begins to act. Overrides call this, too: until then no blow makes it do anything.</summary>
    public virtual void WakeUp() => IsAwake = true;

    protected bool IsAwake { get; private set; }

    /// <summary>The depth of the dungeon, counted from 0: deeper down enemies are faster.</summary>
    public virtual void SetDifficulty(int level) { }

    /// <summary>The enemy stays where it stands, even if the hero rises there.</summary>
    internal virtual bool StandsFirm => false;

    // ---- It is hit

    /// <param name="dir">From the attacker to the enemy; zero when nobody stands there.</param>
    /// <returns>Whether the blow was felt.</returns>
    public virtual bool ReceiveAttack(Vector2 dir, int damage, bool isCritical)
    {
        if (invulnerable || dead)
            return false;
        OnReceiveAttackEvent?.Invoke();
        if (slayer == Slayer.Nobody)
            slayer = Slayer.Blow;
        Call(EndDamage, GuardSeconds);
        // A hard blow shows only where several are needed.
        isCritical &= hearts is not null;
        if (isCritical && hp > 1)
            IngameUI.Instance.AnimateCritical(Object.LocalPosition + new Vector2(0, 0.8f));
        hp = Math.Clamp(hp - damage, 0, 999);
        if (hp > 0)
            hearts?.UpdateHp(hp, SignHeight(HeartsHeight));
        TryPlay(HurtClip);
        reaction.Shudder(dir, isHard: isCritical);
        if (hp < 1)
            Die();
        else
        {
            slayer = Slayer.Nobody;
            Particles.Burst("enemy/Hit", Object, new Vector2(0, 0.4f), spriteRenderer.Order + 1);
            if (IsAwake)
                OnHurt(dir);
        }
        return true;
    }

    /// <summary>A blow has glanced off the enemy: it looks who that was, or shakes the blow off.</summary>
    internal virtual void Shrug()
    {
        if (Has("Glance"))
            animator.Trigger("Glance");
        else
            reaction.ShakeOff();
    }

    /// <summary>The enemy has survived a blow.</summary>
    protected virtual void OnHurt(Vector2 dir) { }

    public void EndDamage() => invulnerable = false;

    /// <summary>Beats the enemy, whatever protects it: it stands where somebody else must.</summary>
    public void Kill()
    {
        invulnerable = false;
        ReceiveAttack(Vector2.Zero, Deadly, isCritical: false);
    }

    /// <summary>The same for an enemy that is run over, even underground.</summary>
    public void ForceKill(Vector2 attackDirection, Slayer by)
    {
        slayer = by;
        isHidden = invulnerable = false;
        ReceiveAttack(attackDirection, Deadly, isCritical: false);
        Game.Mixer.Play("enemy_die", at: Object.Position);
    }

    // ---- It dies

    /// <inheritdoc cref="Die()"/>
    public void Die(Slayer by)
    {
        slayer = by;
        Die();
    }

    /// <summary>Happens once only; the stage hears of it.</summary>
    public virtual void Die()
    {
        if (dead)
            return;
        dead = true;
        Stage?.RemoveEnemy(this);
        Grid.RemoveObjectFromPosition(currentPosIndex, TileCodes.ENEMY);
        OnDie();
    }

    /// <summary>An enemy ends before it could take part: the place has never known it, but it counts as beaten.</summary>
    internal void Perish()
    {
        dead = true;
        LocationManager.Instance.TellBeaten(this);
        OnDie();
    }

    /// <summary>Whatever the enemy was about to do never happens. It leaves a puff and its reward.</summary>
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

    /// <summary>A sword has beaten the enemy.</summary>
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
        if (!dontDropCoins && !Place.DropsOwn(this))
            coins.Fall(this, GetCoinDrop);
    }

    protected virtual int GetCoinDrop() => coins.Draw();

    // ---- For the kinds

    /// <summary>The enemy has seen the hero: everybody is warned.</summary>
    protected void Alert() => warning.Show();

    /// <summary>The hero stands where the enemy will strike: a frame closes around him until then.</summary>
    protected internal void Aim(float seconds) => warning.Aim(seconds);

    /// <summary>The same where he doesn't stand: the frame is seen if he comes there in time.</summary>
    protected internal void Foretell(float seconds) => warning.Foretell(seconds);

    /// <summary>
    /// The enemy will shoot or charge along that line: everybody sees where, and a frame closes around the hero if he stands there.
    /// Call it again when he has moved, or the line.
    /// </summary>
    /// <param name="isTwoWay">It also shoots backwards.</param>
    protected void Aim(Direction way, float seconds, bool isTwoWay = false)
    {
        if (warning.ShowLine(way, seconds, isTwoWay))
            Aim(seconds + SecondsTo(GameManager.Instance.player.currentPosIndex));
        else
            LoseAim();
    }

    /// <summary>Seconds from the enemy's shot or charge until that arrives there.</summary>
    protected virtual float SecondsTo(Vector2Int cell) => Projectile.FlightSeconds(currentPosIndex, cell);

    /// <summary>The hero has gone, or the enemy means somebody else.</summary>
    protected internal void LoseAim() => AimFrame?.Hide();

    protected void EndAlert()
    {
        Game.Mixer.Play("enemy_alert_end", at: Object.Position);
        warning.Hide();
    }

    /// <summary>
    /// The height of a sign over the enemy's head, however high that is just now, so that it hides no face. Over a mound a sign
    /// hangs low, or it would seem to mean what stands behind.
    /// </summary>
    internal virtual float SignHeight(float atLeast)
    {
        var top = spriteRenderer.Picture!.Pivot.Y / Frame.ArtPixels;
        return top < Mound ? Mound : Math.Max(atLeast, top);
    }

    /// <summary>The enemy's pictures have that clip.</summary>
    protected bool Has(string clip) => animator.Subject!.Clips.ContainsKey(clip);

    /// <summary>An enemy that hides, hides its hearts, too.</summary>
    protected void ShowHearts(bool areSeen)
    {
        if (hearts is not null)
            hearts.Object.IsActiveItself = areSeen;
    }

    /// <summary>Plays the clip, if the enemy has it.</summary>
    internal void TryPlay(string clip)
    {
        if (Has(clip))
            animator.Trigger(clip);
    }

    /// <summary>The place where the enemy's sounds come from.</summary>
    protected virtual Vector2 Mouth => Object.Position;

    /// <summary>Makes a sound of this kind, such as "dive".</summary>
    protected void Say(string what, float delay = 0) =>
        Game.Mixer.Play(voice[what], at: Mouth, delay: delay, owner: delay > 0 ? this : null);
}
