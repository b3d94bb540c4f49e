using Velmora.Props;

namespace Velmora.Minigames;

/// <summary>An ore on the rails. A cart that runs over it takes it along.</summary>
[Template("IT-BronzeOre", "art=ores type=Bronze")]
[Template("IT-SilverOre", "art=ores type=Silver")]
[Template("IT-GoldOre", "art=ores type=Gold")]
[Template("IT-CrystalOre", "art=ores type=Crystal")]
public sealed class ItemDropOre : ItemDrop
{
    public enum Type
    {
        Bronze,
        Silver,
        Gold,
        Crystal,
    }

    /// <summary>Seconds that a lost ore lies beside the rails before it fades away.</summary>
    const float LieSeconds = 0.3f;

    const float FadeSeconds = 0.2f;

    public Type type { get; private set; }

    protected override void Build(Parameters parameters)
    {
        base.Build(parameters);
        type = parameters.One<Type>("type");
        Sprite.Picture = Still;
    }

    /// <summary>The drawing order. On a heap each ore is drawn in front of the last.</summary>
    internal int Order
    {
        set => Sprite.Order = value;
    }

    /// <summary>Hides only the shadow: the ore itself stays visible.</summary>
    protected override void AnimateCollect() => shadow.IsActiveItself = false;

    protected override void Reset()
    {
        base.Reset();
        shadow.IsActiveItself = true;
        Sprite.Alpha = 1;
    }

    protected override void OnCollect() => (Place as MinigameMinecart)?.CollectOreTest(this);

    /// <summary>Throws the ore out of the cart. It is lost.</summary>
    public void Spill(Vector2 way)
    {
        var away = 0.6f + 0.1f * Game.Random.Below(10);
        var beside = 0.1f * Game.Random.Between(5, 7);
        var place =
            way.X != 0
                ? new Vector2(way.X * away, Game.Random.Between(-0.15f, 0.15f))
                : new Vector2(Game.Random.Percent(50) ? beside : -beside, way.Y * away);
        Object.MoveLocalTo(place, 0.05f * Game.Random.Between(4, 7)).Ease(Ease.OutBack);
        Sprite.FadeTo(0, FadeSeconds).Delay(LieSeconds);
        Call(() => Game.Pools.Return(Object), LieSeconds + FadeSeconds);
    }
}
