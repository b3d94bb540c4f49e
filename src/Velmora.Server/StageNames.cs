namespace Velmora.Server;

/// <summary>
/// Chooses numbers for players' stages. Players read a number in base 36 and tell it to friends, so the numbers are
/// words there, like those of the first stages.
/// </summary>
static class StageNames
{
    /// <summary>The count from which players' stages are numbered.</summary>
    public const int FirstCount = 46_656;

    /// <summary>
    /// The largest number after a word. Word and number have six characters together, the most that players can type.
    /// </summary>
    const int LargestSuffix = 99;

    /// <summary>
    /// Words of four letters, none beginning with Z, because ZIK0ZJ is the largest possible number. None of them is the
    /// name of a first stage.
    /// </summary>
    static readonly string[] words = (
        "FERN KITE OWLS MOSS BELL DUNE PLUM REEF YARN SNOW TWIG HARP POND RUBY CAKE LEAF STAR BOOT WREN COVE DRUM SEED "
        + "LAMP TIDE CORN HILL JADE ROPE SWAN MINT GATE MOON FROG WOOL REED OPAL DASH ROSE CRAB BOAT GLOW PEAR HARE SAND "
        + "LUTE BARN SOCK DAWN LYNX CAVE BEAN SAIL IRIS DOVE INKY ROOF LIME SPIN SURF TOAD HAWK ROCK DICE MAZE LARK MILL "
        + "DEER RAFT LILY KNOT DUSK HORN SEAL PALM CAPE HIKE OATS GONG LAKE CHEF WOLF ROOT CROW SAGE LEAP FORT KIWI WIND "
        + "BEAR FARM NEWT RICE TUBA COAL MOTH LACE DIVE GOLD PATH NOOK SILK BALL HELM RAIN LOAF VASE JUMP NOON TOYS YOYO"
    ).Split(' ');

    /// <summary>
    /// Returns the number of a stage. Its name in base 36 is FERN to YOYO, then FERN2 to YOYO2, and so on. When all
    /// names are used up, the plain count follows.
    /// </summary>
    /// <param name="count">The count of the stage, beginning with <see cref="FirstCount"/>.</param>
    public static int Number(int count)
    {
        var (round, word) = Math.DivRem(count - FirstCount, words.Length);
        return round < LargestSuffix ? Base36.Decode(words[word] + (round == 0 ? "" : round + 1)) : count;
    }
}
