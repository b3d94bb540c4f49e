using Velmora.World.Landscapes;

namespace Velmora.Props;

/// <summary>
/// Stands in the way and does nothing else. Where a kind has several pictures, its cell chooses one, unless the map says
/// which <c>look</c> it has.
/// </summary>
[Template("B-Rock", "picture=rock shadow=16")]
[Template("B-Stump", "picture=stump shadow=16")]
[Template("B-Toadstools", "picture=toadstools shadow=12")]
[Template("B-Barrel", "picture=barrel shadow=16")]
[Template("B-Signpost", "picture=signpost shadow=8")]
[Template("B-Drum", "picture=toy_drum shadow=16")]
[Template("B-Ball", "picture=toy_ball shadow=12")]
[MapWord("look", typeof(int))]
public sealed class Scenery : Block
{
    Picture[] pictures = [];
    int look;
    Sprite sprite = null!;

    protected override void Build(Parameters parameters)
    {
        pictures = [.. Game.Pictures.Subject(parameters.Text("picture")).Pictures.Values];
        look = parameters.Number("look");
        Object.AddChild("Shadow").Add(new Sprite($"shadow/{parameters.Text("shadow")}"));
        sprite = Object.AddChild("Picture").Add(new Sprite());
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        sprite.Picture = pictures[look > 0 ? look - 1 : (int)(Chance.Of(cell.x, cell.y, 33) * pictures.Length)];
    }
}
