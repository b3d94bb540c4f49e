using Velmora.Core;
using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Props;
using Velmora.Start;
using Velmora.Tools.Content;
using Velmora.World;

namespace Velmora.Tools.Tests.Content;

public class ContentCheckTests
{
    [Fact]
    public void Two_classes_that_claim_one_template_are_both_named()
    {
        (Type, TemplateAttribute)[] claims = [(typeof(EnemyMole), new("E-Mole")), (typeof(Butterfly), new("E-Mole"))];

        var mistake = Assert.Single(TemplateCheck.ClaimedTwice(claims));

        Assert.Equal("EnemyMole: Butterfly makes \"E-Mole\" already: give one of them another name.", mistake);
    }

    [Fact]
    public void A_word_that_its_class_doesnt_read_is_told()
    {
        using var game = GameScene.Create(new Outside { Pictures = PictureBook.Installed });

        var mistakes = TemplateCheck.FindMistakes(game, typeof(Butterfly), new("AP-Butterfly", "wobbles"));

        Assert.Equal(["Butterfly doesn't read \"wobbles\"."], mistakes);
    }

    [Fact]
    public void A_landmark_that_hums_needs_a_line_to_say()
    {
        var known = Enum.GetValues<ContentKind>()
            .ToDictionary(
                kind => kind,
                IReadOnlySet<string> (_) => new HashSet<string> { "misc_play_bells", "SaysOak" }
            );

        Assert.Empty(TemplateCheck.UnknownNames(new("B-Oak", "art=oak hum=misc_play_bells"), known));
        Assert.Equal(
            ["it has nothing to say yet: write SaysElm in texts/English.txt."],
            TemplateCheck.UnknownNames(new("B-Elm", "art=elm hum=misc_play_bells"), known)
        );
    }

    [Fact]
    public void A_new_world_needs_a_name_pictures_tunes_and_room_in_saves()
    {
        var known = Enum.GetValues<ContentKind>()
            .ToDictionary(kind => kind, IReadOnlySet<string> (_) => new HashSet<string> { "world_see_boss_loop" });
        ContentRow[] rows = [new(20, "Sea", Parameters.Parse("loops=1")), new(21, "Moon", Parameters.None)];

        var mistakes = WorldCheck.Mistakes([.. Worlds.Table.Rows(), .. rows], known).ToList();

        Assert.Contains("worlds.txt, row 21: saves have room for 4 worlds: raise UserInfo.WorldCount.", mistakes);
        Assert.Contains("worlds.txt, row 20: Sea needs the text \"WorldName3\".", mistakes);
        Assert.Contains("worlds.txt, row 20: Sea needs the picture \"world_pictures/sea-hard\".", mistakes);
        Assert.Contains(
            "worlds.txt, row 20: Sea needs the music \"world_sea_boss_loop\". Did you mean \"world_see_boss_loop\"?",
            mistakes
        );
    }
}
