using Velmora.World.Landscapes;

namespace Velmora.Props;

/// <summary>
/// A tree of the Forest. A tree that stands alone is tall. One near others is young, and low enough to see who walks
/// behind it.
/// </summary>
[Template("AB-ForestTree", "voice=misc_forest_tree_hit")]
public sealed class ForestTree : AnimatedBlock
{
    /// <summary>
    /// The sheet with the particles that fall from all trees but firs. Those of a season are called after it.
    /// </summary>
    const string Leafy = "forest_tree";

    static readonly (string Picture, string Falling)[] young =
    [
        ("young_tree/0", "forest_tree/Leaves"),
        ("young_tree/1", "forest_tree/Leaves"),
        ("young_tree/2", "forest_tree/Leaves"),
        ("young_tree/3", "forest_tree/Leaves"),
        ("young_tree/4", "fir/Needles"),
    ];
    static readonly (string Picture, string Falling)[] tall =
    [
        ("forest_tree/leaf", "forest_tree/Leaves"),
        ("forest_tree/leaf", "forest_tree/Leaves"),
        ("forest_tree/blossom", "forest_tree/Petals"),
    ];

    /// <summary>The tree looks for its neighbours only now, when all of them stand.</summary>
    protected override void Start()
    {
        var isAlone = !Grid.GetNeighborhoodAboveTiles(currentPosIndex, distance: 2)
            .Exists(tile => tile.id == TileCodes.ANIMATED_BLOCK);
        var kinds = isAlone ? tall : young;
        crownHeight = isAlone ? 1.4f : 0.7f;
        (var picture, fallingParticles) = kinds[
            Chance.Pick(kinds.Length, currentPosIndex.x, currentPosIndex.y, question: 31)
        ];
        sprite.Picture = Game.Pictures[picture];
        // Some trees stay green in spring, when others blossom.
        var hasSeasonsLeaves = fallingParticles.StartsWith(Leafy) && Game.Pictures.Has($"{picture}-{Place.SeasonName}");
        if (hasSeasonsLeaves && Game.Pictures.Subject(Leafy).Particles.ContainsKey(Place.SeasonName))
            fallingParticles = $"{Leafy}/{Place.SeasonName}";
    }
}
