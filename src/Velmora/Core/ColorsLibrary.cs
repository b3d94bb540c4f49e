namespace Velmora.Core;

/// <summary>Colours of which things pick one by chance. Their pictures' own pages name them.</summary>
public sealed class ColorsLibrary : Manager<ColorsLibrary>
{
    public IReadOnlyList<IReadOnlyList<ColorSwapColors>> butterfly = [];

    protected override void OnCreated() =>
        butterfly = [
            .. Game
                .Pictures.Subject("butterfly")
                .Colors.Values.Select(pairs => pairs.Select(pair => new ColorSwapColors(pair)).ToList()),
        ];
}
