using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.Bosses;

/// <summary>
/// The Maestro. Nobody reaches him on his podium: he calls musicians out of the floor, lets trombones cross the hall,
/// then gropes for the hero. Only his hands can be hit.
/// </summary>
[Template(
    "BO-BossMusic",
    "called=BossMaestro name=MusicBoss xp=250 hp=6 size=3x3 art=maestro under=maestro_shadow podium=maestro_podium voice=musicBoss trophy=IT-TrophyMusic letter=Music"
)]
public class BossMusic : Boss
{
    /// <summary>What a round holds. The number of blows that the Maestro has felt chooses it.</summary>
    /// <param name="Speed">How many times faster than usual the trombones slide.</param>
    /// <param name="GapSeconds">The time from one trombone to the next.</param>
    /// <param name="HandSeconds">How long each of the Maestro's hands stays out.</param>
    protected sealed record Round(int Musicians, int Trombones, float Speed, float GapSeconds, float HandSeconds);

    /// <summary>A musician who may come out of a hatch, with his chance in percent.</summary>
    protected sealed record Musician([ContentName(ContentKind.Template)] string Template, int Percent);

    const int Hands = 2;

    /// <summary>Seconds from one hatch to the next.</summary>
    const float BetweenHatchesSeconds = 0.3f;

    /// <summary>Seconds from the Maestro's first gesture until the first hatch opens.</summary>
    const float GestureSeconds = 1;

    /// <summary>Seconds from the last musician until the Maestro warns of his trombones.</summary>
    const float BeforeWarningSeconds = 3;

    /// <summary>Seconds for which the Maestro warns of his trombones.</summary>
    const float WarningSeconds = 1.5f;

    /// <summary>
    /// Seconds from the end of the warning until the Maestro's baton comes down, and the hall trembles.
    /// </summary>
    const float UpbeatSeconds = 0.56f;

    /// <summary>Seconds for which the Maestro still conducts after the last trombone.</summary>
    const float LastBarSeconds = 1;

    /// <summary>Seconds from the return of the second hand until the Maestro rises again.</summary>
    const float BeforeRisingSeconds = 0.6f;

    /// <summary>Seconds from one round to the next.</summary>
    const int RestSeconds = 2;

    /// <summary>
    /// The cells where trombones begin, by how many there are. Trombones on the left slide to the right.
    /// </summary>
    static readonly Dictionary<int, Vector2Int[]> patternsTrombone = new()
    {
        [3] = [new(11, 10), new(11, 9), new(11, 7)],
        [4] = [new(1, 7), new(11, 9), new(1, 11), new(1, 6)],
        [5] = [new(11, 11), new(11, 9), new(11, 7), new(1, 8), new(1, 10)],
        [6] = [new(1, 6), new(1, 8), new(1, 10), new(11, 6), new(11, 8), new(11, 10)],
    };

    readonly Func<bool> areHandsGone;
    int qtyReturnedHand;
    Sprite podium = null!;

    protected Round[] rounds =
    [
        new(Musicians: 3, Trombones: 3, Speed: 1, GapSeconds: 1, HandSeconds: 3),
        new(Musicians: 4, Trombones: 3, Speed: 1, GapSeconds: 1, HandSeconds: 3),
        new(Musicians: 5, Trombones: 5, Speed: 1.5f, GapSeconds: 0.5f, HandSeconds: 2.5f),
        new(Musicians: 5, Trombones: 5, Speed: 1.5f, GapSeconds: 0.4f, HandSeconds: 2.5f),
        new(Musicians: 5, Trombones: 4, Speed: 1.2f, GapSeconds: 0.15f, HandSeconds: 2),
        new(Musicians: 5, Trombones: 4, Speed: 1.2f, GapSeconds: 0.15f, HandSeconds: 2),
        new(Musicians: 5, Trombones: 6, Speed: 1.2f, GapSeconds: 0.2f, HandSeconds: 2),
        new(Musicians: 5, Trombones: 6, Speed: 1.2f, GapSeconds: 0.2f, HandSeconds: 2),
    ];

    protected Musician[] probabilitySpawnEnemies =
    [
        new("E-WigSlime", Percent: 50),
        new("E-Singer", Percent: 15),
        new("E-BombNote", Percent: 15),
        new("E-Ballerina", Percent: 20),
    ];

    public BossMusic() => areHandsGone = () => qtyReturnedHand == Hands;

    public override int MostHits => rounds.Length;

    protected override string Greeting => "spawnEnemy_prepare";
    protected override float ShutSeconds => 0;
    protected override Vector2 AlertPlace => new(0, 3.2f);

    public override Vector2Int TrophyCell => currentPosIndex + new Vector2Int(0, 2);

    public override Vector2Int LetterCell(Vector2Int wayOn) => wayOn + new Vector2Int(2, 1);

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        // Only the Maestro's hands carry blows to him.
        invulnerable = false;
        isHidden = true;
        animator.On("Wig", LoseWig).On("Caught", () => Say("search_return"));
        podium = Object.AddChild("Podium").Add(new Sprite($"{parameters.Text("podium")}/podium"));
        podium.Object.LocalPosition = Middle;
    }

    /// <summary>The podium is drawn before the Maestro, whatever he does.</summary>
    public override void UpdateDepth(int row, int extra = 0)
    {
        base.UpdateDepth(row, extra);
        podium.UpdateSpriteDepth(row, extra + 1);
    }

    /// <summary>The balloon gets a red rim, because its white is lost on the white keys behind the Maestro.</summary>
    protected override void Warn()
    {
        base.Warn();
        ColorSwapTool.Instance.Dye(balloonExclamation.Get<Sprite>()!, "ringed");
    }

    /// <summary>Lets the Maestro leave out a bar and glance at a hero who knocks at his podium.</summary>
    internal override void Shrug()
    {
        if (animator.State == "Conduct")
            TryPlay("GlanceAside");
        else
            base.Shrug();
    }

    protected override IEnumerator<Wait> Fight()
    {
        var rest = 0;
        while (true)
        {
            var round = rounds[CurrentStep];
            yield return UntilHeroLives;
            Hatches.Shuffle();
            yield return Wait.Seconds(rest);
            yield return Wait.Until(CallMusicians(round));
            yield return Wait.Until(SlideTrombones(round));
            yield return Wait.Until(GropeForHero(round));
            rest = RestSeconds;
        }
    }

    IEnumerator<Wait> CallMusicians(Round round)
    {
        Warn();
        Say("spawnEnemy_prepare");
        Play("PrepareAttack");
        yield return Wait.Seconds(GestureSeconds);
        EndWarning();
        for (var i = 0; i < round.Musicians; i++)
        {
            yield return UntilHeroLives;
            FloorBossMusic.CallMusician(this, number: i);
            yield return Wait.Seconds(BetweenHatchesSeconds);
        }
    }

    IEnumerator<Wait> SlideTrombones(Round round)
    {
        yield return UntilHeroLives;
        yield return Wait.Seconds(BeforeWarningSeconds);
        Warn();
        yield return Wait.Seconds(WarningSeconds);
        yield return UntilHeroLives;
        EndWarning();
        var trombones = patternsTrombone[round.Trombones];
        var isBackwards = Game.Random.Percent(50);
        CameraController.Shake(round.GapSeconds * trombones.Length, 1.35f, delay: 0.4f);
        yield return Wait.Seconds(UpbeatSeconds);
        for (var i = 0; i < trombones.Length; i++)
        {
            var cell = trombones[isBackwards ? trombones.Length - 1 - i : i];
            TromboneBossMusic.Slide(this, cell, round.Speed);
            yield return Wait.Seconds(round.GapSeconds);
        }
        if (LeavesNoCorner && Hero.currentPosIndex is { y: < HatchCells.FirstRow } corner)
            TromboneBossMusic.Slide(this, SideOf(corner), round.Speed);
        yield return Wait.Seconds(LastBarSeconds);
        yield return UntilHeroLives;
        Play("EndAttack");
    }

    /// <summary>Lets the Maestro's hands come out of the floor, where the hero can hit them.</summary>
    IEnumerator<Wait> GropeForHero(Round round)
    {
        Warn();
        yield return UntilHeroLives;
        Hatches.Shuffle();
        Say("search");
        Play("Search");
        yield return Wait.Seconds(GestureSeconds);
        EndWarning();
        qtyReturnedHand = 0;
        for (var i = 0; i < Hands; i++)
        {
            yield return UntilHeroLives;
            FloorBossMusic.CallHand(this, number: i, seconds: round.HandSeconds);
            yield return Wait.Seconds(BetweenHatchesSeconds);
        }
        yield return Wait.Until(areHandsGone);
        Limelight.GoOut();
        Game.Mixer.FadeOut("enemy_musicBoss_hand_vulnerable_loop", 0.5f);
        yield return Wait.Seconds(BeforeRisingSeconds);
        Play("ReturnSearch");
        Say("search_return");
    }

    /// <summary>
    /// The cell at the hall's side from which a trombone reaches a hero who hides before the podium or beside it.
    /// </summary>
    Vector2Int SideOf(Vector2Int corner) => new(corner.x < Grid.Width / 2 ? 1 : Grid.Width - 2, corner.y);

    /// <summary>Lets the audience cheer each blow that the Maestro feels.</summary>
    public override bool ReceiveAttack(Vector2 dir, int damage, bool isCritical)
    {
        var isFelt = base.ReceiveAttack(dir, damage, isCritical);
        if (isFelt)
            Onlooker.Cheer(Stage!.Object);
        return isFelt;
    }

    // ---- For the Maestro's hatches

    internal HatchCells Hatches { get; } = new();

    /// <summary>
    /// Takes a cell for a hatch. Of the hatches that open shortly after each other, the first opens under the hero;
    /// only a desperate hand may come out elsewhere.
    /// </summary>
    /// <param name="number">How many hatches the Maestro has called just before this one.</param>
    internal Vector2Int? TakeCell(int number, bool isHand) =>
        number == 0 && !(isHand && IsDesperate && Game.Random.Percent(50))
            ? Hatches.Take(Hero.currentPosIndex)
            : Hatches.TakeNext(Grid);

    /// <summary>Counts a hand that has come back, hit or not, or that never came out.</summary>
    internal void OnReturnHand() => qtyReturnedHand++;

    internal string GetRandomEnemy()
    {
        var drawn = Game.Random.Between(1, 100);
        foreach (var (template, percent) in probabilitySpawnEnemies)
        {
            drawn -= percent;
            if (drawn <= 0)
                return template;
        }
        return probabilitySpawnEnemies[0].Template;
    }

    // ---- The Maestro's end

    /// <summary>Hatches and belts vanish when the Maestro falls. Only his podium stays, and is in the way.</summary>
    protected internal override void Struggle()
    {
        base.Struggle();
        var stage = Stage!;
        foreach (var hatch in stage.Object.FindAllBelow<FloorBossMusic>())
            hatch.Vanish();
        foreach (var belt in stage.Object.FindAllBelow<DirectionalFloor>())
        {
            Grid.RemoveFloorObjectFromPosition(belt.currentPosIndex, TileCodes.FLOOR_TRIGGER);
            belt.Object.IsActiveItself = false;
        }
        for (var x = 0; x < size.x; x++)
            Grid.PutObjectOnPosition(currentPosIndex + new Vector2Int(x, 0), TileCodes.INVISIBLE_WALL, null);
    }

    /// <summary>The dying Maestro breaks his baton.</summary>
    protected override void Break()
    {
        base.Break();
        Game.Mixer.Play("misc_wood_knock", at: Mouth);
        Burst("Splinters", new Vector2(1.9f, 3));
    }

    void LoseWig()
    {
        Say("hand_appear");
        Burst("Wig", new Vector2(0, 2));
    }

    protected override void Crash()
    {
        base.Crash();
        Say("hand_hide");
    }
}
