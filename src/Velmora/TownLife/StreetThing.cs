using Velmora.Presents;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>
/// A thing in the streets. The name of a season gives the picture that replaces it then, and <c>look</c> chooses one of
/// its sheet's pictures. Presents are there <c>only</c> in their season, have a <c>voice</c>, and one that <c>gives</c>
/// opens a gift that waits for the player. Slim things name their <c>shadow</c>. A thing that <c>shelters</c> presents
/// answers with the nearest of them. At Halloween a lit <c>pumpkin</c> is so many cells above the ground. Light things
/// <c>wobble</c>, and closed doors <c>knock</c>. A thing that is <c>kept</c> has a keeper, who answers for it.
/// </summary>
[Template("B-Workshop", "art=workshop knock kept light=1")]
[Template("B-DungeonGate", "art=dungeon_gate knock kept light=1")]
[Template("B-Fountain", "art=fountain shelters pumpkin=2.6")]
[Template("B-Stopwatch", "art=time_attack_arch size=3x1 kept")]
[Template("B-MarketStall", "art=market_stall size=2x1 knock")]
[Template("B-StreetLantern", "art=lantern light=1.1 shadow=shadow/8")]
[Template("B-Planter", "art=planter halloween=pumpkin/large pumpkin=0.4 christmas=snowman/snowman carnaval=drum/drum")]
[Template("B-Crate", "art=crate wobbles")]
[Template("B-Gift", "art=gift/large only=christmas voice=misc_play_musicBox gives")]
[Template("B-Picnic", "art=picnic size=2x1")]
[Template("B-Mailbox", "art=mailbox wobbles")]
[Template("B-WashingLine", "art=washing_line size=3x1")]
[MapWord("look", typeof(int))]
public sealed class StreetThing : Block
{
    /// <summary>Seconds before the gift opens, in which the player reads the message.</summary>
    const float GiveSeconds = 1.2f;

    /// <summary>The place of a balloon over the thing.</summary>
    static readonly Vector2 above = new(0, 1.3f);

    readonly LateAnswer gift;
    Parameters words = Parameters.None;
    Sprite sprite = null!;

    public StreetThing() => gift = new LateAnswer(this, GiveSeconds, Give);

    internal override GridThing? Host =>
        words.Has("kept") ? Nearest<Gatekeeper>(currentPosIndex)
        : words.Has("shelters") && HeroHere is { } hero ? Nearest<StreetThing>(hero.currentPosIndex, IsPresent) ?? this
        : base.Host;

    /// <summary>
    /// The hero can stand behind a gate, in its opening. A player who points there means the gate, and not that ground.
    /// </summary>
    internal override IEnumerable<Vector2Int> MetAt =>
        words.Has("kept") ? base.MetAt.Concat(CellsAt(currentPosIndex + Direction.Up)) : base.MetAt;

    internal override bool IsMereObstacle(Direction towards) => !words.Has("gives") && !words.Has("kept");

    static bool IsPresent(StreetThing thing) => thing.words.Has("gives") && thing.sprite.Object.IsActive;

    T? Nearest<T>(Vector2Int cell, Func<T, bool>? isMeant = null)
        where T : GridThing =>
        Place
            .Object.FindAllBelow<T>()
            .Where(thing => isMeant?.Invoke(thing) != false)
            .MinBy(thing => Vector2.Distance(thing.currentPosIndex.Centre, cell.Centre));

    protected override void Build(Parameters parameters)
    {
        words = parameters;
        if (words.Has("shadow"))
            Object.AddChild("Shadow").Add(new Sprite(words.Text("shadow")));
        sprite = Furnishing.Build(Object, parameters);
        if (words.Has("kept"))
            Closure.Add(sprite.Object, $"closed/{words.Text("art")}", () => Host is Gatekeeper { Bolt: not null });
    }

    /// <summary>Things of a season are drawn in front of what always stands behind them.</summary>
    public override void UpdateDepth(int row, int extra = 0) =>
        base.UpdateDepth(row, words.Has("only") ? Extensions.layersDistance - 1 : extra);

    protected internal override void Join(Location place)
    {
        var season = (place as Town)?.Season.ToString().ToLowerInvariant() ?? "";
        sprite.Object.IsActiveItself = words.Text("only", season) == season;
        if (words.Has(season))
            sprite.Picture = Game.Pictures[words.Text(season)];
        else if (words.Has("look"))
            sprite.Picture = Game
                .Pictures.SubjectOf(sprite.Picture!)
                .Pictures.Values.ElementAt(words.Number("look") - 1);
        if (words.Has("pumpkin") && season == "halloween")
            Furnishing.AddLamp(Object, Vector2.Zero, words.Float("pumpkin"));
    }

    protected override void Feel(Direction towards)
    {
        if (!sprite.Object.IsActive)
            return;
        if (words.Has("voice"))
            Sing(words.Text("voice"), sprite.Object);
        else if (words.Has("wobbles"))
            Wobble(sprite.Object, towards);
        else if (words.Has("knock"))
            Knock();
        if (words.Has("gives"))
        {
            Voices.Instance.SayNext(Waiting is null ? "SaysGift" : "SaysGiftReady", Object.Position + above);
            gift.Begin();
        }
        (Host as Npc)?.Interact();
    }

    /// <summary>
    /// A gift that the player can take now; null if there is none. During the first lesson there is none, because a
    /// window would cover the way.
    /// </summary>
    static FloatingButton? Waiting
    {
        get
        {
            var column = ScreenIngame.Instance.Floating;
            FloatingButton[] gifts = [column.Of<ButtonDailyReward>(), column.Of<ButtonTimedChest>()];
            return Array.Find(gifts, static button => button is { IsActive: true, Key.IsReady: true });
        }
    }

    void Give()
    {
        if (HeroHere is not null && Waiting is { } gift)
            ScreenIngame.Instance.Press(gift.Key);
    }
}
