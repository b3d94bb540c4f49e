using Velmora.Props;

namespace Velmora.TownLife;

/// <summary>A bench. The hero can climb on it from the front and from both sides, but not over its back.</summary>
[Template("BE-Bench", "art=bench")]
[OnGrid(TileCodes.BENCH, Layer.Floor, Size = "2x1")]
public sealed class Bench : Seating
{
    protected override void Build(Parameters parameters) =>
        Furnishing.Build(Object, parameters.Over(Parameters.Parse("size=2x1")));

    internal override Direction Back => Direction.Up;
}
