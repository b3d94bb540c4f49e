using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>
/// The furniture of the stores, with a row for each piece. A piece that is <c>sold</c> opens the shop, as the counter
/// does. In front of a <c>mirror</c> the hero turns around. In a cabin that is <c>taken</c>, somebody greets him.
/// </summary>
[Template("B-YarnShelf", "art=clothes_goods/shelf size=3x1")]
[Template("B-ClothesRail", "art=clothes_goods/rail size=3x1 sold")]
[Template("B-MageStand", "art=clothes_goods/stand-mage sold")]
[Template("B-FarmStand", "art=clothes_goods/stand-farm sold")]
[Template("B-ChangingCabin", "art=clothes_goods/cabin size=2x1 taken")]
[Template("B-YarnBasket", "art=clothes_goods/basket")]
[Template("B-Spool", "art=clothes_goods/spool")]
[Template("B-GoldSpool", "art=clothes_goods/spool-gold")]
[Template("B-Mirror", "art=clothes_goods/mirror mirror")]
[Template("B-TreasureHeap", "art=jewel_goods/heap size=2x1 plays=accessories_store/Glints from=0.5,0.7")]
[Template("B-SwordDome", "art=jewel_goods/dome-sword sold")]
[Template("B-ShieldDome", "art=jewel_goods/dome-shield sold")]
[Template("B-LuckDome", "art=jewel_goods/dome-luck sold")]
[Template("B-RingDome", "art=jewel_goods/dome-ring sold")]
[Template("B-JewelTree", "art=jewel_goods/tree size=2x1 plays=accessories_store/Glints from=0.5,1.3")]
[Template("B-GoldMirror", "art=jewel_goods/mirror mirror")]
[Template("B-SlimeStall", "art=stable_goods/stall-slime size=2x1 sold")]
[Template("B-SnailStall", "art=stable_goods/stall-snail size=2x1 sold")]
[Template("B-BoarStall", "art=stable_goods/stall-boar size=2x1 sold")]
[Template("B-TortoiseStall", "art=stable_goods/stall-tortoise size=2x1 sold")]
[Template("B-Saddles", "art=stable_goods/saddles size=2x1")]
[Template("B-Hay", "art=stable_goods/hay")]
[Template("B-Carrots", "art=stable_goods/carrots")]
[Template("B-Hurdle", "art=stable_goods/hurdle")]
[Template("B-TestSnail", "art=stable_goods/snail sold")]
[Template("B-TestTortoise", "art=stable_goods/tortoise sold")]
public sealed class Furniture : Block
{
    const float TurnSeconds = 0.12f;

    readonly LateAnswer answer;
    Parameters words = Parameters.None;

    public Furniture() => answer = new LateAnswer(this, Furnishing.AnswerSeconds, Show);

    internal override bool IsMereObstacle(Direction towards) => !words.Has("sold") && !words.Has("mirror");

    protected override void Build(Parameters parameters)
    {
        Furnishing.Build(Object, parameters);
        words = parameters;
    }

    protected override void Feel(Direction towards)
    {
        if (words.Has("sold") || words.Has("mirror"))
            answer.Begin();
        else if (words.Has("taken"))
            Passerby.Greet(this);
        else
            Knock();
    }

    void Show()
    {
        if (words.Has("mirror"))
            StartRoutine(TurnAround());
        else
            StoreShops.Open((Place as Store)?.Kind);
    }

    /// <summary>Turns the hero around, as in front of a mirror, so that his face and his clothes are seen.</summary>
    internal static IEnumerator<Wait> TurnAround()
    {
        var hero = GameManager.Instance.player;
        foreach (var side in (Direction[])[Direction.Left, Direction.Up, Direction.Right, Direction.Down])
        {
            if (hero.isMoving)
                yield break;
            hero.FaceDirectionNow(side);
            yield return Wait.Seconds(TurnSeconds);
        }
    }
}
