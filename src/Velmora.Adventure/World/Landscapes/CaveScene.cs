namespace Velmora.World.Landscapes;

/// <summary>
/// An empty cave beside the dungeon's rooms, and what stands in it. The tool that paints the art reads this table, too:
/// it paints the light of all lamps on the cave's floor, so the caves must be painted again when a lamp moves.
/// </summary>
/// <param name="Hollow">The end of the name of the cave's picture.</param>
/// <param name="Things">
/// What stands in the cave, in pixels right of its middle and above its lower edge. With a capital letter, it is the
/// way that cooled rock drifts on lava: a clip of <c>lava_floe</c>.
/// </param>
readonly record struct CaveScene(string Hollow, params (string Name, int X, int Up)[] Things)
{
    /// <summary>The caves of each depth, by its sheet.</summary>
    static readonly Dictionary<string, CaveScene[]> scenes = new()
    {
        ["cavern"] =
        [
            new(
                "tall",
                ("snoring_tree", 0, 146),
                ("fern", -86, 120),
                ("fern", 88, 112),
                ("caps-blue", -48, 92),
                ("caps-red", 34, 76)
            ),
            new(
                "tall-2",
                ("roots", -52, 292),
                ("roots", 56, 296),
                ("moss_toad", 0, 116),
                ("lamp", -86, 62),
                ("pool", 4, 54),
                ("caps-red", 80, 86)
            ),
            new(
                "tall-3",
                ("root_falls", 0, 56),
                ("fern", -86, 116),
                ("fern", 86, 106),
                ("caps-blue", 84, 146),
                ("caps-red", -84, 148)
            ),
            new(
                "wide",
                ("pool", 29, 66),
                ("roots", -48, 132),
                ("roots", 18, 140),
                ("barrel", 83, 110),
                ("lamp", 53, 112),
                ("fern", -80, 60)
            ),
            new(
                "wide-2",
                ("roots", 56, 138),
                ("barrel", -74, 100),
                ("barrel", -48, 92),
                ("caps-blue", 19, 70),
                ("fern", 80, 66),
                ("lamp", -16, 120)
            ),
            new("low", ("barrel", -67, 40), ("lamp", -37, 48), ("caps-red", 32, 36), ("fern", 78, 36)),
            new("low-2", ("fern", -74, 36), ("skulls", 0, 38), ("caps-blue", 67, 36)),
        ],
        ["cavern_1"] =
        [
            new("tall", ("mother_mushroom", 0, 118), ("pool", 0, 56), ("caps-red", -60, 102), ("caps-blue", 62, 96)),
            new("tall-2", ("mushroom_village", 0, 98), ("nightcaps", 0, 44)),
            new("tall-3", ("mother_bat", 0, 70), ("caps-blue", -66, 58), ("caps-red", 70, 62), ("caps-blue", 32, 34)),
            new(
                "wide",
                ("roost", 0, 150),
                ("caps-red", -74, 84),
                ("barrel", -24, 70),
                ("barrel", 3, 74),
                ("caps-blue", 74, 74)
            ),
            new("wide-2", ("pool", -16, 60), ("caps-blue", -77, 114), ("lamp", 16, 116), ("caps-red", 74, 92)),
            new("low", ("nightcaps", 19, 30), ("caps-red", -75, 40)),
            new("low-2", ("barrel", -77, 42), ("caps-blue", -32, 34), ("lamp", 24, 40), ("caps-red", 74, 38)),
        ],
        ["cavern_2"] =
        [
            new(
                "tall",
                ("column", -83, 160),
                ("column", 83, 160),
                ("lamp", -56, 300),
                ("lamp", 56, 300),
                ("stone_cat", 0, 74),
                ("kitten", -90, 40),
                ("kitten", -35, 30),
                ("kitten", 35, 30),
                ("kitten", 90, 40)
            ),
            new("tall-2", ("cat_gate", 0, 70), ("kitten", -96, 42), ("kitten", 96, 42)),
            new(
                "tall-3",
                ("column", -92, 236),
                ("column", 92, 236),
                ("light_fountain", 0, 108),
                ("crystals-blue", -84, 50),
                ("kitten", 26, 36),
                ("crystals-violet", 84, 50)
            ),
            new(
                "wide",
                ("column", -58, 118),
                ("stairs", 0, 126),
                ("column", 58, 118),
                ("crystals-violet", -80, 44),
                ("crystals-blue", 80, 44)
            ),
            new(
                "wide-2",
                ("roost", 0, 164),
                ("lamp", 0, 104),
                ("column", -86, 74),
                ("column-broken", 86, 74),
                ("pool", 0, 56)
            ),
            new("low", ("column-broken", -83, 34), ("kitten", -32, 36), ("crystals-blue", 24, 36), ("barrel", 83, 36)),
            new("low-2", ("crystals-violet", -56, 36), ("skulls", 40, 38)),
        ],
        ["cavern_3"] =
        [
            new(
                "tall",
                ("furnace_cat", 0, 156),
                ("lava", 0, 22),
                ("Stream", 0, 22),
                ("basalt", -72, 98),
                ("basalt-low", 76, 92)
            ),
            new(
                "tall-2",
                ("basalt", -56, 290),
                ("basalt-low", 54, 292),
                ("ember_dragon", 0, 122),
                ("kettle", 60, 48),
                ("skulls", -46, 46)
            ),
            new(
                "tall-3",
                ("lava-river", 0, 44),
                ("River", 0, 44),
                ("basalt", -70, 176),
                ("basalt-low", 62, 292),
                ("basalt-low", 72, 118)
            ),
            new("wide", ("basalt", -70, 122), ("basalt-low", 66, 120), ("pool", 0, 76), ("Pool", 0, 76)),
            new("wide-2", ("kettle", -8, 92), ("skulls", -56, 52), ("basalt-low", 61, 148), ("barrel", -82, 100)),
            new("low", ("barrel", -83, 38), ("kettle", -19, 36), ("skulls", 56, 36)),
            new("low-2", ("basalt-low", -60, 48), ("lamp", 0, 36), ("basalt-low", 60, 50)),
        ],
    };

    /// <param name="rock">The name of the depth's sheet.</param>
    public static CaveScene[] Of(string rock) => scenes[rock];
}
