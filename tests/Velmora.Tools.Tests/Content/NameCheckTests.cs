/*
 * Runs NameCheck over this very assembly and compares what it reports with the bait laid out below
 * the test. Show, Hear and Make mark their parameters as names of content, and Thing and Mole hand
 * them texts by different routes. The test runs none of this bait; it is there to be read by the
 * check, and the unknown picture names say which route they take.
 */
using Velmora.Engine;
using Velmora.Tools.Content;

namespace Velmora.Tools.Tests.Content;

public class NameCheckTests
{
    [Fact]
    public void Names_are_followed_wherever_the_code_takes_them()
    {
        var known = new Dictionary<ContentKind, IReadOnlySet<string>>
        {
            [ContentKind.Picture] = new HashSet<string> { "mole/alert", "mole/rest" },
            [ContentKind.Sound] = new HashSet<string> { "knock" },
        };

        // The whole assembly is checked, so an unknown picture name handed to a marked parameter
        // anywhere in it would lengthen the list below.
        var mistakes = new NameCheck(known).Check(typeof(NameCheckTests).Assembly).Mistakes;

        Assert.Equal(
            [
                "at once",
                "by a base class",
                "by a choice",
                "by a field",
                "by a list",
                "by a method",
                "by a property",
                "by a switch",
                "by nothing",
            ],
            mistakes
                .Where(mistake => mistake.Contains("no picture"))
                .Select(mistake => mistake.Split('"')[1])
                .Order(StringComparer.Ordinal)
        );
        var slip = Assert.Single(mistakes, mistake => mistake.Contains("no sound"));
        // The row stays open because it moves with edits above Hear("knok").
        Assert.Matches(
            """^tests/Velmora\.Tools\.Tests/Content/NameCheckTests\.cs, row \d+: no sound is called "knok"\. Did you mean "knock"\?$""",
            slip
        );
    }

    static void Show([ContentName(ContentKind.Picture)] string name) => _ = name;

    static void Hear([ContentName(ContentKind.Sound)] string name) => _ = name;

    /// <summary>
    /// Making a name makes it known: "painted" isn't among the known pictures, yet Show("painted")
    /// in Play brings no mistake.
    /// </summary>
    static void Make([ContentName(ContentKind.Picture, IsMaker = true)] string name) => _ = name;

    abstract class Thing(string picture)
    {
        readonly string picture = picture;

        protected abstract string Look { get; }

        public void Draw() => Show(picture);

        public void DrawLook() => Show(Look);
    }

    sealed class Mole() : Thing("by a base class")
    {
        static readonly string[] poses = ["mole/rest", "by a list"];

        string pose = "by a field";

        protected override string Look => "by a property";

        /// <summary>
        /// Only its length is read and the text never gets to Show, so it must not turn up among
        /// the mistakes.
        /// </summary>
        string Feeling { get; init; } = "no name at all";

        /// <summary>
        /// The name reaches Show through this parameter, so it is the caller's text, "by a method",
        /// that has to be found.
        /// </summary>
        void Pass(int count, string name)
        {
            if (count > 0)
                Show(name);
        }

        public void Play(int number, string? given)
        {
            Show("mole/alert");
            Show("at once");
            Show(given ?? "by nothing");
            Show(number > 3 ? "mole/rest" : "by a choice");
            var chosen = number switch
            {
                1 => "mole/rest",
                2 => "by a switch",
                _ => "mole/alert",
            };
            Show(chosen);
            Pass(poses.Length, "by a method");
            foreach (var one in poses)
                Show(one);
            Show(pose);
            Hear("knok");
            Make("painted");
            Show("painted");
            pose = Feeling.Length > 0 ? "mole/rest" : "mole/alert";
        }
    }
}
