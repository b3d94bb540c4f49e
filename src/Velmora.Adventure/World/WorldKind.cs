using Velmora.Props;
using Velmora.UI;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>A world, as a row of <c>content/worlds.txt</c> describes it.</summary>
/// <param name="Id">The world's index in the table, in lists and in the save.</param>
/// <param name="Words">The words of the row, each with its value.</param>
public sealed record WorldKind(int Id, string Name, Parameters Words)
{
    /// <summary>
    /// The seasons on the way through the world, each with the number of the stage at which it begins.
    /// </summary>
    readonly (string Name, int From)[] seasons =
    [
        .. Words
            .Text("seasons")
            .Split(',', StringSplitOptions.RemoveEmptyEntries)
            .Select(season => season.Split(':') is [var name, var from] ? (name, int.Parse(from)) : (season, 0)),
    ];

    public LocationManager.World World => LocationManager.World.Forest + Id;

    // ---- How its places look

    public Color Background { get; } = Color.Parse(Words.Text("background", "#1c1b30"));
    public string Landscape { get; } = Words.One("landscape", LandscapeKinds.Names);
    public string Around { get; } = Words.One("around", LandscapeKinds.Surroundings, "Woods");

    /// <summary>The sheet with the pieces of a place that is hewn out of rock.</summary>
    public string Rock { get; } = Words.Text("rock");

    /// <summary>How much higher the camera looks to show the upper walls, in cells.</summary>
    public float Walls { get; } = Words.Float("walls");

    /// <summary>The colour of the light in the world's places in the evening.</summary>
    public Color Evening { get; } = Color.Parse(Words.Text("evening", "#9890bc"));

    /// <summary>
    /// Whether lamps light only the ground in the evening, and all that stands there keeps its colours.
    /// </summary>
    public bool LightsOnlyGround { get; } = Words.Has("ground");

    /// <summary>Whether clouds throw their shadows on the world's stages.</summary>
    public bool HasClouds { get; } = Words.Has("clouds");

    /// <summary>The particles that fall from a wall when something strikes it; empty for none.</summary>
    public string Dust { get; } = Words.Text("dust");

    /// <summary>The particles that rise where the hero lands on a path; empty for none.</summary>
    public string PathDust { get; } = Words.Text("steps");

    /// <summary>
    /// The sheet with the place where the hero rests after a defeat, and with the light that burns there.
    /// </summary>
    public string Fireside { get; } = Words.Text("fireside", "campfire");

    /// <summary>The template of the doors between the stages.</summary>
    public string Gate { get; } = Words.One("gate", Worlds.Gates, "DO-Door");

    /// <summary>The pattern that closes around the hero when he leaves a place of this world.</summary>
    internal PassageLook Passage { get; } =
        new(Words.One("passage", PassageShape.Names, PassageShape.Paw), Words.Text("cover", "#1c1b30,#2f2b4c"));

    // ---- How it sounds

    public string Playlist { get; } = Words.Text("playlist").Replace('_', ' ');

    /// <summary>The number of pieces of music that take turns in the world's stages.</summary>
    public int Loops { get; } = Words.Number("loops");

    // ---- What it pays

    /// <summary>The experience that a solved puzzle gives.</summary>
    public int PuzzleXp { get; } = Words.Number("puzzle");

    /// <summary>The treasure that the world's boss guards. His hard twin has one of his own.</summary>
    public Hoard Treasure { get; } = new(Words.Text("treasure"));

    /// <inheritdoc cref="Treasure"/>
    public Hoard HardTreasure { get; } = new(Words.Text("hard-treasure"));

    /// <summary>
    /// The trophy that the world's boss leaves for the hero's house. His hard twin has one of his own.
    /// </summary>
    public int Trophy { get; } = Words.Number("trophy");

    /// <inheritdoc cref="Trophy"/>
    public int HardTrophy { get; } = Words.Number("hard-trophy");

    /// <summary>The sheet from which a thing is shown here; empty if it looks the same everywhere.</summary>
    public string ArtOf(string template) => Words.Text(template);

    /// <summary>What a map says of a thing, with the sheet that shows it in this world.</summary>
    public Parameters Dress(MapThing thing) =>
        Words.Has(thing.Template)
            ? thing.Parameters.Over(Parameters.Parse($"art={ArtOf(thing.Template)}"))
            : thing.Parameters;

    /// <summary>The season that a stage on the world's way wears; empty for hard stages and all other places.</summary>
    public string SeasonOf(MapFile map) =>
        map is { IsStage: true, IsHard: false }
            ? seasons.LastOrDefault(season => season.From <= map.Number).Name ?? ""
            : "";
}
