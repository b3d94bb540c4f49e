using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Props;

/// <summary>
/// A thing that stands in the way. Where a kind has several pictures, its cell chooses one, unless the map says which
/// <c>look</c> it has. Its template says how it answers the hero: a light thing <c>wobbles</c>, a signpost <c>says</c>
/// a text, a ball <c>bounces</c>, and a drum has a <c>voice</c>.
/// </summary>
[Template("B-Rock", "picture=rock shadow=16")]
[Template("B-Stump", "picture=stump shadow=16")]
[Template("B-Toadstools", "picture=toadstools shadow=12")]
[Template("B-Barrel", "picture=barrel shadow=16 wobbles")]
[Template("B-Signpost", "picture=signpost shadow=8 wobbles says=SignWayOn")]
[Template("B-Drum", "picture=toy_drum shadow=16 voice=misc_play_drumKit")]
[Template("B-Ball", "picture=toy_ball shadow=12 bounces")]
[MapWord("look", typeof(int))]
public sealed class Scenery : Block
{
    const float SquashSeconds = 0.07f;
    const float RiseSeconds = 0.18f;
    const float BounceHeight = 0.6f;

    /// <summary>The place of a signpost's words, measured from its foot.</summary>
    static readonly Vector2 balloonPlace = new(0, 1.4f);

    /// <summary>All pictures of the thing's kind.</summary>
    Picture[] pictures = [];
    Parameters words = Parameters.None;

    /// <summary>The number of the picture that the map has chosen, from 1 on; 0 if the thing's cell chooses.</summary>
    int look;
    Sprite sprite = null!;

    protected override void Build(Parameters parameters)
    {
        var drawn = Game.Pictures.Subject(parameters.Text("picture")).Pictures;
        // A picture that replaces another one in a season, such as "tall-christmas", is no look of its own.
        pictures =
        [
            .. drawn
                .Where(entry => !drawn.ContainsKey(entry.Key[..Math.Max(0, entry.Key.LastIndexOf('-'))]))
                .Select(entry => entry.Value),
        ];
        words = parameters;
        look = parameters.Number("look");
        Object.AddChild("Shadow").Add(new Sprite($"shadow/{parameters.Text("shadow")}"));
        sprite = Object.AddChild("Picture").Add(new Sprite());
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        sprite.Picture = pictures[look > 0 ? look - 1 : Chance.Pick(pictures.Length, cell.x, cell.y, question: 33)];
    }

    protected override void Feel(Direction towards)
    {
        if (words.Has("wobbles"))
            Wobble(sprite.Object, towards);
        if (words.Has("voice"))
            Sing(words.Text("voice"), sprite.Object);
        if (words.Has("bounces"))
            Bounce(sprite.Object);
        if (words.Has("says"))
            Voices.Instance.SayNext(words.Text("says"), Object.LocalPosition + balloonPlace);
    }

    /// <summary>
    /// Lets a ball bounce: the push squashes it, it hops straight up, and is squashed again where it lands.
    /// </summary>
    void Bounce(SceneObject ball)
    {
        ball.KillTweens();
        ball.LocalPosition = Vector2.Zero;
        ball.LocalScale = Vector2.One;
        var push = Squash();
        var hop = ball.MoveLocalYTo(BounceHeight, RiseSeconds).Repeat(Loop.Yoyo, 2).After(push);
        Squash().After(hop);
        Game.Mixer.Play("misc_ball_hit", at: Object.Position);

        Tween Squash() => ball.ScaleTo(new Vector2(1.2f, 0.75f), SquashSeconds).Repeat(Loop.Yoyo, 2);
    }
}
