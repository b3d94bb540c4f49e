/*
 * Shows one world's progress on a player's card, with a bar and a percentage each for its normal
 * and hard stages. The constructor builds the parts that depend only on the world; Set fills in a
 * player and can be called again for another, as it overwrites all that depends on him. The
 * numbers come from Regular and Hard, which work without widgets and share the clamping and
 * rounding in Share.
 */
using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Friends;

/// <summary>Shows how far a player has come in a world, and in its hard stages.</summary>
public sealed class ContainerUserProgress : Well
{
    /// <summary>The stages of the first world that only teach.</summary>
    const int LessonStages = 3;

    static readonly TextStyle completed = Lettering.Bold with { Color = Tone.Gold.Line() };

    /// <summary>
    /// Index into Worlds.All, both stage tables and the user's currentHardStageIds, so each of them
    /// needs an entry for it.
    /// </summary>
    readonly int world;
    readonly Bar regular = new(Tone.Meadow);
    /// <summary>
    /// A full gold bar laid over the regular one, and active only at 100 percent.
    /// </summary>
    readonly Bar regularDone = new(Tone.Gold, share: 1);
    readonly Bar hard = new(Tone.Ember);
    readonly Label textProgressRegular = new();
    readonly Label textProgressHard = new();

    public ContainerUserProgress(int world)
        : base(gap: 8, padding: (6, 3))
    {
        this.world = world;
        IsRead = true;
        Add(new Image($"badges/{Worlds.All[world].Name.ToLowerInvariant()}"));
        Add(
            new Column(gap: 3)
            {
                new Label($"WorldName{world}", Lettering.Bold.FromStart()),
                Line("Normal", regular, textProgressRegular),
                Line("Hard", hard, textProgressHard),
            }.Growing()
        );
        regular.Add(regularDone.Fill());
    }

    static Row Line([ContentName(ContentKind.Text)] string name, Bar bar, Label percent) =>
        new Row(gap: 5)
        {
            new Label(name, Lettering.Heading.FromStart()).Wide(50),
            bar.Growing(),
            percent.Wide(32),
        }.Read();

    public void Set(UserInfo user)
    {
        var places = LocationManager.Instance;
        var regularly = Regular(world, user.currentWorldId, user.currentStageId, places.worldStages[world].Length);
        var hardly = Hard(user.currentHardStageIds[world], places.worldStagesHard[world].Length);
        // Tests the rounded percentage, as Say does, so the bar and its text turn gold together.
        regularDone.IsActiveItself = regularly == 100;
        regular.Share = regularly / 100f;
        hard.Share = hardly / 100f;
        Say(textProgressRegular, regularly);
        Say(textProgressHard, hardly);
    }

    static void Say(Label label, int percent)
    {
        label.Text = $"{percent}<size=6>%</size>";
        label.Style = percent == 100 ? completed : Lettering.Bold;
    }

    /// <summary>
    /// Returns the progress in percent. Stages that only teach don't count.
    /// </summary>
    public static int Regular(int world, int currentWorld, int currentStage, int stages)
    {
        // Worlds are played in order: with the player in world 2, world 1 gives 100 and world 3
        // gives 0, whatever the stage.
        if (world != currentWorld)
            return world < currentWorld ? 100 : 0;
        var lessons = world == 0 ? LessonStages : 0;
        // In a first world of 23 stages, stage 13 gives 10 of 20, or 50 percent. Stage 2 gives -1,
        // which Share raises to 0.
        return Share(currentStage - lessons, stages - lessons);
    }

    /// <param name="stage">The next hard stage; below 0 when all are done.</param>
    public static int Hard(int stage, int stages) => stage < 0 ? 100 : Share(stage, stages);

    /// <summary>
    /// A world without countable stages gives 0 instead of dividing by zero. Halves round to the
    /// even number: 1 of 8 is 12.5 and gives 12, 3 of 8 is 37.5 and gives 38.
    /// </summary>
    static int Share(int done, int all) =>
        all <= 0 ? 0 : (int)Math.Round(100.0 * Math.Clamp(done, 0, all) / all, MidpointRounding.ToEven);
}
