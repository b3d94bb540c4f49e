using Velmora.Enemies;

namespace Velmora.Bosses;

/// <summary>
/// A hatch in the concert hall. It blinks, opens, and lets out a musician, or one of the Maestro's hands.
/// </summary>
[Template("FloorBossMusic")]
sealed class FloorBossMusic : Resident, IDanger
{
    /// <summary>Time from the Maestro's sign until the hatch blinks.</summary>
    const float SwingSeconds = 0.4f;
    const float AlertSeconds = 1;
    const int Blinks = 5;
    const float OpenSeconds = 0.2f;
    const float RiseSeconds = 0.3f;

    /// <summary>Time from a musician's first leap until it begins to act.</summary>
    const float WakeSeconds = 0.6f;

    /// <summary>Time for which the shut hatch is still seen.</summary>
    const float RestSeconds = 1;

    readonly Action alert;
    readonly Action open;
    readonly Action letOut;
    readonly Action close;
    readonly Action wake;
    readonly Action recycle;
    BossMusic boss = null!;
    Animator animator = null!;
    Sprite spriteSpawnAlert = null!;
    Enemy? guest;
    Vector2Int cell;

    /// <summary>How many hatches the Maestro has called just before this one.</summary>
    int number;

    /// <summary>How long one of the Maestro's hands stays out; null if a musician comes instead.</summary>
    float? handSeconds;
    bool isAboutToOpen;

    public FloorBossMusic()
    {
        alert = ShowSpawnAlert;
        open = Open;
        letOut = LetOut;
        close = Close;
        wake = Wake;
        recycle = Recycle;
    }

    public IEnumerable<Vector2Int> Threatened => isAboutToOpen ? [cell] : [];

    bool IsForHand => handSeconds is not null;

    static Player Hero => GameManager.Instance.player;

    /// <summary>Calls a musician out of the floor.</summary>
    /// <param name="number">
    /// How many musicians the Maestro has called just before. The first one comes under the hero.
    /// </param>
    public static void CallMusician(BossMusic boss, int number) => Call(boss, number, handSeconds: null);

    /// <summary>Lets one of the Maestro's hands come out of the floor.</summary>
    /// <param name="number">0 for the first hand, which gropes where the hero is, and 1 for the second.</param>
    /// <param name="seconds">How long the hand stays out.</param>
    public static void CallHand(BossMusic boss, int number, float seconds) => Call(boss, number, seconds);

    static void Call(BossMusic boss, int number, float? handSeconds)
    {
        var hatch = boss.Game.Pools.Take("FloorBossMusic", boss.Object.Parent!).Get<FloorBossMusic>()!;
        hatch.boss = boss;
        hatch.number = number;
        hatch.handSeconds = handSeconds;
        hatch.Call(hatch.alert, SwingSeconds);
    }

    protected override void Build(Parameters parameters)
    {
        var hatch = Object.AddChild("Hatch");
        hatch.Add(new Sprite());
        animator = hatch.Add(new Animator("hatch"));
        spriteSpawnAlert = Object.AddChild("Alert").Add(new Sprite("hatch/alert") { Alpha = 0 });
        hatch.IsActiveItself = false;
    }

    protected override void Reset()
    {
        isAboutToOpen = false;
        guest = null;
    }

    // ---- The hatch opens

    void ShowSpawnAlert()
    {
        if (boss.TakeCell(number, IsForHand) is not { } free)
        {
            if (IsForHand)
                boss.OnReturnHand();
            Recycle();
            return;
        }
        cell = free;
        isAboutToOpen = true;
        Object.LocalPosition = cell.Centre;
        animator.Object.IsActiveItself = true;
        animator.Get<Sprite>()!.UpdateSpriteDepth(cell.y);
        // The warning is drawn before a hero who stands there, or his own body would hide it.
        spriteSpawnAlert.UpdateSpriteDepth(cell.y, Extensions.layersDistance - 1);
        spriteSpawnAlert.Object.LocalScale = Vector2.Zero;
        spriteSpawnAlert.Object.ScaleTo(1, 0.2f).Ease(Ease.OutBack);
        // With an odd number of fades, the warning ends fully visible, and stays.
        spriteSpawnAlert.FadeTo(1, AlertSeconds / Blinks).Repeat(Loop.Yoyo, Blinks);
        Call(open, AlertSeconds);
    }

    void Open()
    {
        spriteSpawnAlert.FadeTo(0, OpenSeconds);
        animator.Trigger("Open");
        Game.Mixer.Play("misc_floorMusicBoss_open", at: Object.Position);
        Call(letOut, OpenSeconds);
    }

    void LetOut()
    {
        isAboutToOpen = false;
        // A hero who can't be pushed off keeps the hatch shut.
        if (Grid.IsPlayer(cell) && !Hero.GiveWay(-Vector2.UnitY, "Boss Music"))
        {
            if (IsForHand)
                boss.OnReturnHand();
            CloseForGood();
            return;
        }
        boss.Crush(cell);
        if (handSeconds is { } seconds)
            EnemyBossMusicHand.Appear(boss, this, cell, seconds, isSecond: number > 0);
        else
            LetGuestOut();
    }

    // ---- A musician

    void LetGuestOut()
    {
        guest = Summoned.Take(boss.GetRandomEnemy(), boss);
        guest.dontReceiveXp = true;
        guest.invulnerable = true;
        guest.startDelay = 0.4f;
        guest.path = HatchCells.RoundAbout(cell);
        guest.Object.LocalPosition = cell.Centre;
        // The ballerina never turns later, so she must look to where the hero is from the beginning.
        guest.body.Get<Sprite>()!.IsFlipped = Hero.currentPosIndex.x < cell.x;
        guest.Set(cell);
        guest.Join(Place);
        Grid.PutObjectOnPosition(cell, TileCodes.ENEMY, guest.Object);
        Game.Mixer.Play("enemy_musicBoss_enemySpawn", at: Object.Position);

        var thing = guest.Object;
        thing.LocalScale = new Vector2(0.3f);
        thing.ScaleTo(1, RiseSeconds).Ease(Ease.OutBack);
        var rise = thing.MoveLocalYTo(cell.Centre.Y + 1, RiseSeconds).Ease(Ease.OutBack);
        thing.MoveLocalYTo(cell.Centre.Y, RiseSeconds).After(rise);
        Call(close, RiseSeconds);
        Call(wake, WakeSeconds);
    }

    void Wake()
    {
        if (guest is { dead: false })
        {
            guest.invulnerable = false;
            guest.WakeUp();
        }
        Call(recycle, RestSeconds);
    }

    // ---- The hatch shuts

    void Close()
    {
        animator.Trigger("Close");
        Game.Mixer.Play("misc_floorMusicBoss_close", at: Object.Position);
    }

    /// <summary>Shuts the hatch. Nobody comes out any more.</summary>
    public void CloseForGood()
    {
        Close();
        Call(recycle, RestSeconds);
    }

    /// <summary>Removes the hatch when the Maestro has fallen.</summary>
    public void Vanish() => Game.Pools.Return(Object);

    void Recycle()
    {
        if (animator.Object.IsActiveItself)
            boss.Hatches.GiveBack(cell);
        Game.Pools.Return(Object);
    }
}
