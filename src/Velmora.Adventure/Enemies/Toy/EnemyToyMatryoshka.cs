namespace Velmora.Enemies.Toy;

/// <summary>
/// A doll with small dolls inside. She opens again and again and lets one jump out, as long as not too many of them are
/// about. They outlive her.
/// </summary>
[Template(
    "E-ToyMatryoshka",
    "name=ToyMatryoshka xp=45 coins=5:40,6:60 hp=3 hearts light art=nesting_doll voice=toyMatryoshka falls=remains/Chips"
)]
public sealed class EnemyToyMatryoshka : Enemy
{
    /// <summary>Time until the doll is open.</summary>
    const float OpenSeconds = 0.35f;

    /// <summary>Time for which the open doll squeezes before a small one jumps out.</summary>
    const float SummonSeconds = 0.35f;

    /// <summary>Time from one look to the next whether a dead hero has risen again.</summary>
    const float LookSeconds = 1;

    static readonly Toss toss = new(Seconds: 0.6f, Ease.OutBack, Stretch: 0.2f, Rise: 0.3f, Fall: 0.2f);

    /// <summary>The most small dolls that may be about at a time.</summary>
    public int summonEnemyLimit = 4;

    /// <summary>Time from one small doll to the next, in seconds.</summary>
    public float spawnInterval = 2;

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        Object.LocalScale = Vector2.One;
    }

    public override void PrepareToSpawn(float delayToAnimate) { }

    public override void WakeUp()
    {
        base.WakeUp();
        StartRoutine(Live());
    }

    IEnumerator<Wait> Live()
    {
        yield return Wait.Seconds(startDelay);
        while (true)
        {
            if (Summoned.CountOf(this) < summonEnemyLimit)
            {
                while (GameManager.Instance.player.dead)
                    yield return Wait.Seconds(LookSeconds);
                if (FreeCellBeside() is { } cell)
                {
                    Say("open");
                    animator.Trigger("Open");
                    yield return Wait.Seconds(OpenSeconds);
                    Squeeze();
                    yield return Wait.Seconds(SummonSeconds);
                    Summon(cell);
                    yield return Wait.Seconds(toss.Seconds);
                    Say("close");
                    animator.Trigger("Close");
                }
            }
            yield return Wait.Seconds(spawnInterval);
        }
    }

    /// <summary>Returns one of the free cells around the doll, by chance. The hero's cell counts as free.</summary>
    Vector2Int? FreeCellBeside()
    {
        Vector2Int? chosen = null;
        var count = 0;
        for (var x = -1; x <= 1; x++)
        for (var row = -1; row <= 1; row++)
        {
            var cell = new Vector2Int(currentPosIndex.x + x, currentPosIndex.y + row);
            // The second free cell replaces the first by a chance of 1 in 2, the third that choice by 1 in 3 and so on,
            // so that all are equally likely.
            if (Grid.TileIsTotallyEmpty(cell) && Game.Random.Below(++count) == 0)
                chosen = cell;
        }
        return chosen;
    }

    void Squeeze()
    {
        Say("summon");
        var picture = spriteRenderer.Object;
        var squash = picture.ScaleTo(new Vector2(1.2f, 0.8f), 0.2f);
        var stretch = picture.ScaleTo(new Vector2(0.8f, 1.2f), 0.15f).Ease(Ease.OutBack).After(squash).Delay(0.05f);
        picture.ScaleTo(1, 0.125f).Ease(Ease.OutQuad).After(stretch);
    }

    void Summon(Vector2Int cell)
    {
        var isRed = Game.Random.Percent(50);
        var small = isRed ? "E-ToyMatryoshkaSmall" : "E-ToyMatryoshkaSmallGreen";
        Summoned.Throw(small, this, cell, toss, EnemyToyMatryoshkaSmall.Origin).dontDropCoins = true;
        Game.Mixer.Play("enemy_toyMatryoshkaSmall_step", at: Object.Position, delay: 0.5f, owner: this);
    }
}
