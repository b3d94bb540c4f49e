/*
 * Gives CampaignRules.Check short rows of stages that Stage builds from three words each, and
 * expects exactly the listed faults in their order. Such a stage draws no doors, so the rules have
 * only its head to go by. A second test gives it an opening scene without a portal.
 */
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Tests.Maps;

public class CampaignRulesTests
{
    /// <summary>Stages 20, 21 …, each as "way back, way on, transition": P after a room, N before one.</summary>
    [Theory]
    [InlineData("Left Right P, Left Up -, Down Up N, Left Right P, Left Up N")]
    [InlineData("Left Right P, Up Down N", "forest-20: its way on leads Right, but forest-21 is entered from Up.")]
    [InlineData(
        "Left Right P, Left Up N, Down Up -",
        "forest-21: it and forest-22 don't agree whether a room lies between them."
    )]
    [InlineData(
        "Left Right P, Left Right -, Left Right -, Left Right N",
        "forest-20: the run that begins here has to end after two or 3 stages."
    )]
    public void Doors_meet_and_runs_close(string stages, params string[] messages)
    {
        // The index numbers the stages from 20. In the first case 20 to 22 and 23 to 24 are two
        // runs; stage 22 leads Up and 23 is entered from Left, which is no fault because a room
        // lies between them.
        var maps = stages.Split(", ").Select((stage, index) => Stage(20 + index, stage.Split(' '))).ToList();

        Assert.Equal(
            messages.Select(message => $"maps/{message}"),
            CampaignRules.Check(maps).Select(fault => $"{fault}")
        );
    }

    [Fact]
    public void The_openings_slimes_need_their_portal()
    {
        var map = GameMaps.Parse(
            "forest-01",
            """
            [scene]
            IntroCutscene  columns=7,7
            first          L3 D2 U2
            second         D2 D2 R2
            [plan]
            ###
            """
        );
        // Only this fault is looked for; the bare plan may break other rules too.
        Assert.Contains(
            "maps/forest-01: the opening's slimes come out of the red portal: draw it.",
            CampaignRules.Check([map]).Select(fault => $"{fault}")
        );
    }

    static MapFile Stage(int number, string[] words)
    {
        var transition = words[2] switch
        {
            "P" => "PreviousLocationIsCheckpoint",
            "N" => "NextLocationIsCheckpoint",
            _ => "Normal",
        };
        return MapFile.Parse(
            $"forest-{number}",
            $"number {number}\ntransition {transition}\nin {words[0]}\nout {words[1]}\n[plan]\n###"
        );
    }
}
