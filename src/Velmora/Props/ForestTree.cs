using Velmora.World.Landscapes;

namespace Velmora.Props;

/// <summary>Alone it is tall. Near others it is a young one, low enough to see who walks behind it.</summary>
[Template("AB-ForestTree")]
public sealed class ForestTree : AnimatedBlock
{
    static readonly string[] young = ["young_tree/0", "young_tree/1", "young_tree/2", "young_tree/3", "young_tree/4"];
    static readonly string[] tall = ["forest_tree/leaf", "forest_tree/leaf", "forest_tree/blossom"];

    Sprite sprite = null!;

    protected override void Build(Parameters parameters)
    {
        Object.AddChild("Shadow").Add(new Sprite("shadow/12"));
        sprite = Object.AddChild("Picture").Add(new Sprite());
    }

    /// <summary>Only now all neighbours stand.</summary>
    protected override void Start()
    {
        var isAlone = !LocationManager
            .Instance.GetNeighborhoodAboveTiles(currentPosIndex, distance: 2)
            .Exists(tile => tile.id == TileCodes.ANIMATED_BLOCK);
        var kinds = isAlone ? tall : young;
        sprite.Picture = Game.Pictures[
            kinds[(int)(Chance.Of(currentPosIndex.x, currentPosIndex.y, 31) * kinds.Length)]
        ];
    }
}
