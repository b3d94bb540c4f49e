using Velmora.Enemies;
using Velmora.World.Landscapes;

namespace Velmora.Props;

/// <summary>
/// A thing that breaks at one blow or shot. A new kind needs only a new template, which says how many coins of each
/// metal it holds: <c>2:50,3:50</c> is two or three. A thing without coins is soft, and seldom something shines in it.
/// <c>dark</c> things stand in the dungeon, and one of them may hold its relic.
/// </summary>
[Template("DP-Bush", "art=berry_bush looks=berry_bush,plain shadow=20 sound=misc_cutBush")]
[Template("DP-Pot", "art=pot shadow=16 sound=misc_vase_break Bronze=2:50,3:50")]
[Template("DP-GiftBox", "art=gift_box shadow=16 sound=misc_cutBush Bronze=2:50,3:50 Silver=1:100")]
[Template("DP-MusicBush", "art=music_bush shadow=20 sound=misc_cutMusicBush")]
[Template("DP-ToyBlocks", "art=card_house looks=hearts,diamonds shadow=20 sound=misc_destroyToyBlocks")]
[Template(
    "DP-VaseTreasureRoom",
    "art=vase looks=1,2,3,4 shadow=16 sound=misc_vase_break Bronze=2:100 Silver=2:100 Gold=1:100"
)]
[Template("DP-Barrel", "art=barrel shadow=16 sound=misc_dungeon_barrel_break Bronze=1:70,2:30 dark")]
[OnGrid(TileCodes.DESTRUCTIBLE_PROP, Layer.Above, Stops.Feet | Stops.Shots, Cost = Location.PropCost)]
public sealed class DestructibleProp : GridThing
{
    /// <summary>The percentage of soft things that hold a coin.</summary>
    const float dropRateBush = 10;

    readonly List<(ItemManager.CoinType Type, CoinTable Qty)> coins = [];
    string art = "";
    string sound = "";

    /// <summary>The pictures of this kind, of which the thing's cell chooses one.</summary>
    string[] looks = [];
    Sprite sprite = null!;

    /// <summary>Whether the thing stands in the dungeon, where its coins are as dark as the floor.</summary>
    bool isDark;

    public bool destroyed;

    /// <summary>Whether the thing is soft, such as a bush. It holds no coins of its own.</summary>
    public bool IsSoft => coins.Count == 0;

    protected override void Build(Parameters parameters)
    {
        art = parameters.Text("art");
        sound = parameters.Text("sound");
        isDark = parameters.Has("dark");
        foreach (var type in Enum.GetValues<ItemManager.CoinType>())
            if (parameters.Has(type.ToString()))
                coins.Add((type, new CoinTable(parameters.Text(type.ToString()))));
        Object.AddChild("Shadow").Add(new Sprite($"shadow/{parameters.Text("shadow")}"));
        looks = parameters.Text("looks", art).Split(',');
        sprite = Object.AddChild("Picture").Add(new Sprite());
        if (Game.Pictures.Has($"{art}/glow"))
            Object.AddChild("Glow").Add(new Sprite($"{art}/glow") { IsUnlit = true });
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        sprite.Picture = Game.Pictures[$"{art}/{looks[Chance.Pick(looks.Length, cell.x, cell.y, question: 34)]}"];
    }

    /// <summary>Lets the hero through, who cuts his way.</summary>
    protected internal override Answer Meet(Player hero, Direction towards) => Answer.GoOn;

    protected internal override void Yield(Player hero, Direction towards)
    {
        if (destroyed)
            return;
        // An animal runs right through.
        if (!hero.mountEnabled)
            hero.Gestures.Nudge(towards);
        Hit(isPlayer: true, delay: 0);
        LocationManager.Instance.CutEffect(currentPosIndex.Centre, towards.ToVector2());
    }

    /// <summary>
    /// Breaks the thing. Its cell is free at once, and what it held flies out; the player sees it break after the
    /// delay.
    /// </summary>
    /// <param name="isPlayer">The hero has broken it, and gets what falls out at once.</param>
    public void Hit(bool isPlayer, float delay)
    {
        if (destroyed)
            return;
        destroyed = true;
        Grid.RemoveObjectFromPosition(currentPosIndex, TileCodes.DESTRUCTIBLE_PROP);
        // Something hard is heard at the blow, something soft when it falls apart.
        if (!IsSoft)
            Game.Mixer.Play(sound, at: Object.Position);
        if (delay > 0)
            Call(AnimateDestroy, delay);
        else
            AnimateDestroy();
        if (IsSoft)
            DropShine(isPlayer);
        else
            DropCoins();
    }

    /// <summary>Lets the thing fall apart before the player's eyes.</summary>
    void AnimateDestroy()
    {
        var order = Extensions.GetSortingOrder(currentPosIndex.y);
        if (IsSoft)
            Game.Mixer.Play(sound, at: Object.Position);
        else
            Particles.Burst("enemy/Thud", Object.Parent!, Object.LocalPosition, order);
        Particles.Burst(
            $"{art}/Burst",
            Object.Parent!,
            Object.LocalPosition + new Vector2(0, 0.3f),
            order + DrawingOrder.BehindHero
        );
        Object.IsActiveItself = false;
    }

    /// <summary>
    /// Drops a coin, but seldom. In the very first stage each soft thing holds one, so that nobody who strikes it out
    /// of curiosity is disappointed.
    /// </summary>
    void DropShine(bool isPlayer)
    {
        if (Place.DropsCoins && (Place.map.Has(MapExtras.FirstLesson) || Game.Random.Percent(dropRateBush)))
            ItemManager.Instance.DropCoin(Object.LocalPosition, currentPosIndex, collectNow: isPlayer, Place);
    }

    void DropCoins()
    {
        if (Place.TryDropOwn(this))
            return;
        foreach (var (type, qty) in coins)
            ItemManager.Instance.DropCoins(
                type,
                Object.LocalPosition,
                currentPosIndex,
                qty[Game.Random.Between(1, 100)],
                distance: 1,
                isDark
            );
    }
}
