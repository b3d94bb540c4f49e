namespace Velmora.World.Landscapes;

/// <summary>What stands in the playroom on both sides of a place.</summary>
readonly record struct PlayroomView(string Left, string Right)
{
    /// <summary>
    /// The things of each view, with their distances from the middle of the site and from its upper edge. Things that
    /// lie on the floor are placed by their middle, all others by their foot.
    /// </summary>
    static readonly Dictionary<string, (string Name, int X, int Y)[]> things = new()
    {
        ["shelf"] = [("carpet-blue", 338, 322), ("bookcase-0", 330, 122), ("teddy", 344, 360), ("books-1", 380, 498)],
        ["bed"] =
        [
            ("sunlight", 300, 259),
            ("bed", 330, 122),
            ("open-book-0", 322, 298),
            ("cubes-1", 254, 500),
            ("ball", 396, 450),
        ],
        ["window"] = [("sunlight", 314, 277), ("window", 330, 142), ("cushion-red", 354, 354), ("marbles", 312, 424)],
        ["night"] = [("window-night", 330, 142), ("cushion-blue", 406, 256), ("ball", 396, 462)],
        ["table"] = [("table", 330, 168), ("books-0", 406, 316), ("cubes-0", 402, 496)],
        ["dresser"] = [("carpet-green", 342, 354), ("dresser", 348, 152), ("doll_house/late", 342, 386)],
        ["tent"] = [("carpet-blue-flat", 330, 272), ("tent", 334, 268), ("open-book-1", 330, 424)],
        ["lesson"] = [("blackboard", 338, 230), ("crayons", 298, 294), ("cushion-blue", 370, 402)],
        ["horse"] = [("sunlight", 304, 127), ("rocking-horse", 342, 240), ("fortress/late", 300, 442)],
    };

    /// <summary>The views left and right of the stages, in the stages' order.</summary>
    static readonly PlayroomView[] views =
    [
        new("dresser", "tent"),
        new("window", "shelf"),
        new("lesson", "bed"),
        new("tent", "table"),
        new("bed", "horse"),
        new("shelf", "lesson"),
        new("horse", "window"),
        new("shelf", "bed"),
        new("table", "tent"),
        new("window", "lesson"),
        new("night", "table"),
        new("tent", "shelf"),
        new("bed", "dresser"),
    ];

    /// <summary>
    /// The views on both sides of the place with this number. After the last pair, left and right sides are paired
    /// anew.
    /// </summary>
    public static PlayroomView Of(int number)
    {
        var (round, place) = Math.DivRem(number, views.Length);
        var left = views[place].Left;
        var right = views[(place + round * 4) % views.Length].Right;
        return new(left, left == right ? views[(place + round * 4 + 1) % views.Length].Right : right);
    }

    /// <summary>
    /// Picks the views further down beside the same place. Neither side of the upper view comes again.
    /// </summary>
    public static PlayroomView Below(int number)
    {
        var above = Of(number);
        var below = number + 5;
        while (above.Has(Of(below).Left) || above.Has(Of(below).Right))
            below++;
        return Of(below);
    }

    bool Has(string side) => side == Left || side == Right;

    /// <summary>The things of one side.</summary>
    /// <param name="side">-1 for the left side, 1 for the right one.</param>
    public (string Name, int X, int Y)[] ThingsOn(int side) => things[side < 0 ? Left : Right];
}
