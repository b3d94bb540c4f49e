using Velmora.World.Landscapes;

namespace Velmora.Props;

/// <summary>Stands in the way and does nothing else. Where a kind has several pictures, its cell chooses one.</summary>
[Template("B-Rock", "picture=rock shadow=16")]
[Template("B-Stump", "picture=stump shadow=16")]
[Template("B-Drum", "picture=toy_drum shadow=16")]
[Template("B-Ball", "picture=toy_ball shadow=12")]
public sealed class Scenery : Block
{
    Picture[] pictures = [];
    Sprite sprite = null!;

    protected override void Build(Parameters parameters)
    {
        pictures = [.. Game.Pictures.Subject(parameters.Text("picture")).Pictures.Values];
        Object.AddChild("Shadow").Add(new Sprite($"shadow/{parameters.Text("shadow")}"));
        sprite = Object.AddChild("Picture").Add(new Sprite());
    }

    public override void Set(Vector2Int cell)
    {
        base.Set(cell);
        sprite.Picture = pictures[(int)(Chance.Of(cell.x, cell.y, 33) * pictures.Length)];
    }
}
