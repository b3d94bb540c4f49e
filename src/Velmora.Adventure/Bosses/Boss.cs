using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Bosses;

/// <summary>
/// The boss at the end of a world. It fills several cells, to the right and up from its own. Blows glance off, but for
/// the moments in which it lies open: then one blow counts, leaves a wound that everybody sees, and all that follows is
/// harder. Its template names its shadow, its <c>fire</c> if it burns, the text with which it is <c>called</c>, and the
/// <c>trophy</c> and <c>letter</c> that it leaves.
/// </summary>
[OnGrid(TileCodes.BOSS, Layer.Above, Stops.Feet | Stops.Shots, Growth = Growth.RightAndUp)]
public abstract class Boss : Enemy
{
    /// <summary>
    /// The number of enemies that the stage counts. It never runs out, so enemies that the boss summons may die as
    /// often as they like, and only the boss's death wins the stage.
    /// </summary>
    const int Endless = 9999;

    /// <summary>How far a blow pushes the boss, in cells.</summary>
    const float Recoil = 0.35f;

    /// <summary>How long the boss's sounds take to fade when it has been beaten.</summary>
    const float HushSeconds = 0.5f;

    /// <summary>How long the light needs to follow the falling boss.</summary>
    const float FallSeconds = 0.4f;

    Animator animatorShadow = null!;
    Animator? animatorEffect;
    Particles particleDying = null!;
    Wounds wounds = null!;
    WeakMoment weakMoment = null!;

    /// <summary>The name of the boss's sheet.</summary>
    string art = "";

    /// <summary>The key of the text that is the boss's name.</summary>
    public string Called { get; private set; } = "";

    /// <summary>The columns and rows that the boss fills.</summary>
    public Vector2Int size;

    /// <summary>Whether a blow counts now.</summary>
    public bool IsOpen => weakMoment.IsOpen;

    /// <summary>The number of blows for which the boss knows rounds. More would leave it without an answer.</summary>
    public abstract int MostHits { get; }

    internal Limelight Limelight { get; private set; } = null!;

    /// <summary>The number of blows that the boss has felt, which chooses its round.</summary>
    protected int CurrentStep => Math.Min(maxHp - hp, MostHits - 1);

    /// <summary>Whether the boss also strikes a hero in a quiet corner, as it does from its third round on.</summary>
    protected bool LeavesNoCorner => CurrentStep >= 2;

    /// <summary>
    /// Whether the boss is on its last health bar. It then breaks a pattern that the player has learned by then.
    /// </summary>
    protected bool IsDesperate => hp == 1;

    /// <summary>
    /// No cells: a boss marks where it strikes, and nobody is in danger just because he stands beside it.
    /// </summary>
    public override IEnumerable<Vector2Int> Threatened => [];

    protected static Player Hero => GameManager.Instance.player;

    // ---- How the boss looks

    /// <summary>The middle of the boss's lowest row, relative to its own cell.</summary>
    protected internal Vector2 Middle => new((size.x - 1) / 2f, 0);

    /// <summary>Where the "!" over the boss hangs, relative to <see cref="Middle"/>.</summary>
    protected abstract Vector2 AlertPlace { get; }

    /// <summary>
    /// The place for words over the boss, relative to its own cell. They hide neither its face nor its "!" there.
    /// </summary>
    internal Vector2 AboveAlert => Middle + AlertPlace + new Vector2(0, 0.65f);

    public override Picture? Portrait => Game.Pictures[$"boss_portraits/{art}"];

    protected override Vector2 Mouth => Object.ToScene(Middle);

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        isBoss = true;
        invulnerable = true;
        var (columns, rows) = parameters.Pair("size", "1x1");
        size = new Vector2Int(columns, rows);
        Called = parameters.Text("called");
        Trophy = parameters.Text("trophy");
        Letter = parameters.Has("letter") ? parameters.Text("letter") : null;

        Object.LocalScale = Vector2.One;
        spriteShadow.Object.LocalPosition = Middle;
        body.LocalPosition = Middle;
        balloonExclamation.Object.LocalPosition = Middle + AlertPlace;
        art = parameters.Text("art");
        animatorShadow = spriteShadow.Object.Add(new Animator(parameters.Text("under")));
        particleDying = Object.AddChild("Dying").Add(new Particles($"{art}/Dying"));
        particleDying.Object.LocalPosition = Middle + Vector2.UnitY;
        animator.On("Break", Break).On("Tip", Tip).On("Crash", Crash).On("Rise", Rise);
        wounds = body.AddChild("Wounds").Add(new Wounds(spriteRenderer, animator.Subject!));
        Limelight = Object.AddChild("Limelight").Add<Limelight>();
        Limelight.Object.LocalPosition = Middle + Vector2.UnitY;
        weakMoment = new WeakMoment(Object, Middle + AlertPlace, Limelight);
        if (!parameters.Has("fire"))
            return;
        var fire = body.AddChild("Fire");
        fire.Add(new Sprite());
        animatorEffect = fire.Add(new Animator(parameters.Text("fire")));
    }

    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        animatorEffect?.Get<Sprite>()!.UpdateSpriteDepth(row, extra + 2);
        particleDying.UpdateSpriteDepth(row, extra + 4);
        weakMoment.UpdateDepth(row + RowsBeforeAll, extra + 2);
    }

    /// <summary>Plays a clip on all layers of the boss, so that they move together.</summary>
    protected internal void Play(string clip)
    {
        animator.Trigger(clip);
        animatorEffect?.Trigger(clip);
    }

    protected virtual void Warn()
    {
        Say("alert_start");
        balloonExclamation.Trigger("Show");
    }

    protected virtual void EndWarning()
    {
        Say("alert_end");
        balloonExclamation.Trigger("Hide");
    }

    // ---- The boss is there from the beginning, and fights from the moment in which it wakes

    protected internal override void Join(Location place)
    {
        base.Join(place);
        if (place is not Stage stage)
            return;
        stage.bossStage = true;
        stage.currentQtyEnemies = Endless;
    }

    public override void PrepareToSpawn(float delayToAnimate) { }

    public override void WakeUp()
    {
        base.WakeUp();
        StartRoutine(Fight());
    }

    /// <summary>Greets the hero, with a roar and a trembling floor.</summary>
    internal void Greet()
    {
        Play("Greet");
        Say(Greeting);
        CameraController.Shake(duration: 0.6f, amount: 1, delay: 0.15f);
    }

    /// <summary>The sound with which the boss greets the hero.</summary>
    protected abstract string Greeting { get; }

    /// <summary>The boss's rounds, one after the other. Only its death ends them.</summary>
    protected abstract IEnumerator<Wait> Fight();

    /// <summary>Waits while the hero is dead. He may revive, and then the fight goes on.</summary>
    protected static Wait UntilHeroLives => Wait.While(static () => Hero.dead);

    internal override bool StandsFirm => true;

    /// <summary>Crushes whoever stands on a cell that the boss or its court needs.</summary>
    internal void Crush(Vector2Int cell)
    {
        var thing = Grid.GetAboveFloorTransform(cell);
        thing?.Get<Enemy>()?.Die(Slayer.Colleague);
        thing?.Get<DestructibleProp>()?.Hit(isPlayer: false, delay: 0);
    }

    // ---- The boss's weak moment

    /// <summary>How long the boss takes to pull itself together after a blow.</summary>
    protected abstract float ShutSeconds { get; }

    /// <summary>Lets the boss lie open for a while, in which one blow counts.</summary>
    protected void LieOpen(float seconds)
    {
        weakMoment.Begin(seconds);
        invulnerable = false;
    }

    protected Wait UntilShut => weakMoment.UntilOver;

    protected void Shut()
    {
        weakMoment.End();
        invulnerable = true;
    }

    public override bool ReceiveAttack(Vector2 dir, int damage, bool isCritical)
    {
        if (dead)
            return false;
        if (invulnerable)
        {
            Say("hit_invulnerable");
            return false;
        }
        if (IsOpen)
        {
            weakMoment.EndByBlow(ShutSeconds);
            invulnerable = true;
        }
        if (isCritical && hp > 1)
            IngameUI.Instance.AnimateCritical(Object.LocalPosition + Middle + new Vector2(0, 1.2f));
        hp = Math.Max(0, hp - damage);
        Say("damage");
        wounds.Count = maxHp - hp;
        Burst("Bits", new Vector2(0, 1.5f));
        Play("Hit");
        ScreenIngame.Instance.bossHealthBar.UpdateHp(hp, maxHp);
        Shudder(dir);
        if (hp < 1)
            Die();
        return true;
    }

    /// <summary>Shrugs only when the boss has nothing better to do.</summary>
    internal override void Shrug()
    {
        if (animator.State == "Idle")
            base.Shrug();
    }

    void Shudder(Vector2 dir)
    {
        StandStill();
        body.ScaleTo(new Vector2(0.8f, 1.1f), 0.1f).Ease(Ease.OutBack).Repeat(Loop.Yoyo, 2);
        body.MoveLocalTo(Middle + dir * Recoil, 0.15f).Repeat(Loop.Yoyo, 2);
        CameraController.Shake(0.08f, 2.5f);
    }

    void StandStill()
    {
        body.KillTweens();
        body.LocalPosition = Middle;
        body.LocalScale = Vector2.One;
    }

    /// <summary>
    /// The cell from which the hero strikes. He may strike any of the boss's cells, also in the middle of a step past
    /// it.
    /// </summary>
    protected override Vector2Int StruckFrom(Player hero, Direction towards) =>
        Grid.GetAboveFloorTransform(hero.currentPosIndex + towards) == Object
            ? hero.currentPosIndex
            : hero.currentPosIndex - hero.lastMoveDirection.ToDirection();

    // ---- The boss falls

    /// <summary>The template of the trophy that the boss leaves.</summary>
    internal string Trophy { get; private set; } = "";

    /// <summary>The world whose letter the boss leaves; null for hard bosses, who have nothing to say.</summary>
    internal string? Letter { get; private set; }

    /// <summary>The cell on which the boss's trophy comes to lie.</summary>
    public virtual Vector2Int TrophyCell => currentPosIndex;

    public virtual Vector2Int LetterCell(Vector2Int wayOn) => new(wayOn.x, wayOn.y + 2);

    /// <summary>The cell from which the hero watches the boss fall; null if he can stay where he is.</summary>
    public virtual Vector2Int? VictorCell => null;

    /// <summary>How long the hero has to stand still after the trophy has landed.</summary>
    protected internal virtual float QuietSeconds => 1.5f;

    public override void Die()
    {
        if (dead)
            return;
        dead = true;
        FreeCells();
        OnDie();
        Stage!.RemoveEnemy(this);
    }

    protected internal void FreeCells()
    {
        for (var x = 0; x < size.x; x++)
        for (var row = 0; row < size.y; row++)
            Grid.RemoveObjectFromPosition(currentPosIndex + new Vector2Int(x, -row), TileCodes.BOSS);
    }

    /// <summary>Ends everything that the boss was about to do, and all enemies that it has summoned.</summary>
    protected override void OnDie()
    {
        StopRoutines();
        CancelCalls();
        Game.Mixer.FadeOutAllOf(this, HushSeconds);
        if (IsWarning)
            balloonExclamation.Trigger("Hide");
        var stage = Stage!;
        foreach (var enemy in stage.enemies)
            enemy.Die();
        stage.currentQtyEnemies = 1;
        Game.Mixer.Music.Volume.FadeTo(0, 1.7f);
        StartRoutine(new Downfall(this).Run());
    }

    /// <summary>Begins the boss's last moments. What it has built up around itself is gone.</summary>
    protected internal virtual void Struggle()
    {
        StandStill();
        Say("die");
        Play("Die");
        animatorShadow.Trigger("Die");
        Limelight.LightUp(isOnBoss: true);
        ShineWholly();
    }

    /// <summary>Lets the dusk lie only on the ground: the light's rim would run across the boss's face.</summary>
    void ShineWholly()
    {
        foreach (var layer in body.FindAllBelow<Sprite>())
            layer.IsUnlit = true;
    }

    // The clip of the dying boss calls this when something on the boss breaks.

    protected virtual void Break() => particleDying.Play();

    /// <summary>Called when the boss tips over: the light falls with it.</summary>
    protected virtual void Tip() => Limelight.Follow(Object.ToScene(Middle + CrashPlace + Vector2.UnitY), FallSeconds);

    /// <summary>Called when the boss rises as a whirl from where it stood.</summary>
    protected virtual void Rise() => LightUpTrophy(FallSeconds);

    /// <summary>Moves the light to the trophy's cell before the trophy is there.</summary>
    internal void LightUpTrophy(float seconds) => Limelight.Follow(Object.Parent!.ToScene(TrophyCell.Centre), seconds);

    protected virtual void Crash()
    {
        CameraController.Shake(duration: 0.5f, amount: 4);
        Burst("Crash", CrashPlace);
        Burst("Dust", CrashPlace);
    }

    /// <summary>Where the boss hits the ground, relative to the middle of its lowest row.</summary>
    protected virtual Vector2 CrashPlace => Vector2.Zero;

    /// <summary>Shows particles from the boss's own sheet.</summary>
    protected void Burst(string particles, Vector2 place) =>
        Particles.Burst($"{art}/{particles}", Object, Middle + place, spriteRenderer.Order + 1);

    internal void StopStruggling() => particleDying.Stop();

    /// <summary>Hides the boss, of whom nothing is left but the trophy.</summary>
    protected internal virtual void TurnIntoTrophy()
    {
        body.IsActiveItself = false;
        spriteShadow.Object.IsActiveItself = false;
    }

    protected override void OnDisabled() => Game.Mixer.StopAllOf(this);
}
