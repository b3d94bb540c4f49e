using Velmora.UI;

namespace Velmora.Menus;

/// <summary>The two heroes and all their neighbours, side by side on a meadow.</summary>
sealed class FamilyPicture : Widget
{
    const float Rim = 4;

    /// <summary>Distance between two figures. They stand close together, as in any family picture.</summary>
    const float FigureDistance = 26;

    /// <summary>The ground of the heroes, above the lower edge.</summary>
    const float GroundHeight = 8;

    /// <summary>How much higher than the heroes their neighbours stand, in turns.</summary>
    static readonly float[] neighbourHeights = [22, 10];

    static readonly (string Name, string Clip)[] neighbours =
    [
        ("hedgehog", "Idle"),
        ("hare", "Idle"),
        ("sheep", "Idle"),
        ("beaver", "Idle"),
        ("raccoon", "Idle"),
        // Only here nobody has to look for him.
        ("chameleon", "Rest"),
        ("magpie", "Idle"),
        ("rat", "Idle"),
    ];

    readonly Widget meadow = new Widget { new Meadow(edge: 56).Fill() }
        .Fill(Rim)
        .Clipping();

    public FamilyPicture()
    {
        Add(new Image("panels/tray").Fill());
        Add(meadow);
        // Whoever stands behind comes first, so that the others cover his feet.
        for (var row = 0; row < neighbourHeights.Length; row++)
        for (var i = row; i < neighbours.Length; i += neighbourHeights.Length)
        {
            // The heroes have the middle.
            var place = i < neighbours.Length / 2 ? i - 0.5f : i + 1.5f;
            var x = (place - neighbours.Length / 2f) * FigureDistance;
            Put(x, GroundHeight + neighbourHeights[row], new Figure(neighbours[i].Name, neighbours[i].Clip, zoom: 1));
        }
        PutHero("dog", -FigureDistance / 2);
        PutHero("cat", FigureDistance / 2);
        this.High(104);
    }

    void PutHero(string hero, float x) =>
        Put(
            x,
            GroundHeight,
            new Figure($"{hero}_body", "IdleFront", zoom: 1),
            new Figure($"{hero}_head", "IdleFront", zoom: 1)
        );

    void Put(float x, float ground, params ReadOnlySpan<Figure> layers)
    {
        meadow.Add(new Image("hero/shadow").At(Anchor.Bottom, x, ground - 4));
        foreach (var layer in layers)
            meadow.Add(layer.At(Anchor.Bottom, x, ground));
    }
}
