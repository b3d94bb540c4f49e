namespace Velmora.Server;

/// <summary>
/// Players read a stage's number in base 36, and tell it to friends: so theirs are words, like those of the first stages.
/// </summary>
static class StageNames
{
    /// <summary>Players' stages are counted from here on.</summary>
    public const int First = 46_656;

    /// <summary>With the word six letters: the longest number that somebody can type.</summary>
    const int MostWithOneWord = 99;

    /// <summary>Four letters each, none behind Y: ZIK0ZJ is the largest number. Nothing that a first stage is called.</summary>
    static readonly string[] words = (
        "FERN KITE OWLS MOSS BELL DUNE PLUM REEF YARN SNOW TWIG HARP POND RUBY CAKE LEAF STAR BOOT WREN COVE DRUM SEED "
        + "LAMP TIDE CORN HILL JADE ROPE SWAN MINT GATE MOON FROG WOOL REED OPAL DASH ROSE CRAB BOAT GLOW PEAR HARE SAND "
        + "LUTE BARN SOCK DAWN LYNX CAVE BEAN SAIL IRIS DOVE INKY ROOF LIME SPIN SURF TOAD HAWK ROCK DICE MAZE LARK MILL "
        + "DEER RAFT LILY KNOT DUSK HORN SEAL PALM CAPE HIKE OATS GONG LAKE CHEF WOLF ROOT CROW SAGE LEAP FORT KIWI WIND "
        + "BEAR FARM NEWT RICE TUBA COAL MOTH LACE DIVE GOLD PATH NOOK SILK BALL HELM RAIN LOAF VASE JUMP NOON TOYS YOYO"
    ).Split(' ');

    /// <summary>FERN to YOYO, then FERN2 to YOYO2; when all are given, numbers as they come.</summary>
    /// <param name="count">From <see cref="First"/> on.</param>
    public static int Number(int count)
    {
        var (round, word) = Math.DivRem(count - First, words.Length);
        return round < MostWithOneWord ? Base36.Decode(words[word] + (round == 0 ? "" : round + 1)) : count;
    }
}
