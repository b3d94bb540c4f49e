using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Online;

/// <summary>Publishes a stage. The answer is its number.</summary>
public sealed class SaveWorkshopStage : SavingRequest<int>
{
    public int worldId;
    public int contentLevel;
    public string stringStage = "";
    public int width;
    public int height;
    public bool isPuzzle;
    public int qtyEnemies;

    /// <summary>Whether both requests tell the same of their stages. Their texts and builders may differ.</summary>
    public bool TellsTheSameAs(SaveWorkshopStage other) =>
        (worldId, contentLevel, width, height, isPuzzle, qtyEnemies)
        == (other.worldId, other.contentLevel, other.width, other.height, other.isPuzzle, other.qtyEnemies);

    public override string Path => "workshop/SaveStage.php";
    public override Feature Feature => Feature.Workshop;
    public override Format<int> Answer => Formats.Number;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
        form.Number("world_id", ref worldId, WorldNumber.TestRoom, WorldNumber.LastWithWorkshop);
        form.Number("content_level", ref contentLevel, 0, WorldNumber.LastWithWorkshop - WorldNumber.First);
        form.Text("string_stage", ref stringStage);
        form.Number("width", ref width, StageText.SmallestSize, StageText.LargestSize);
        form.Number("height", ref height, StageText.SmallestSize, StageText.LargestSize);
        form.Flag("is_puzzle", ref isPuzzle);
        form.Number("qty_enemies", ref qtyEnemies, 0, StageText.LargestSize * StageText.LargestSize);
    }
}

/// <summary>A request for published stages.</summary>
public abstract class StagesRequest : Request<List<WorkshopStageData>>
{
    public override Feature Feature => Feature.Workshop;
    public override int Work => 2;
    public override Format<List<WorkshopStageData>> Answer => WorkshopStageData.List;

    public override void Describe(Fields form) => Version(form);
}

/// <summary>Asks for the stages of one player.</summary>
public sealed class GetUserStages : StagesRequest
{
    public int userId;

    public override string Path => "workshop/GetUserStages.php";

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
    }
}

/// <summary>Asks for the newest stages of all players.</summary>
public sealed class GetNewestStages : StagesRequest
{
    public override string Path => "workshop/GetNewestStages.php";
}

/// <summary>Asks for the stages of one world that most players like.</summary>
public sealed class GetTopStages : StagesRequest
{
    public int worldId;

    public override string Path => "workshop/GetTopStages.php";

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("world_id", ref worldId, WorldNumber.TestRoom, WorldNumber.LastWithWorkshop);
    }
}

/// <summary>Asks for the stages that the player has played recently, as far as they still exist.</summary>
public sealed class GetRecentPlayedStages : StagesRequest
{
    /// <summary>The numbers of the stages, joined by ",".</summary>
    public string stagesIds = "";

    public override string Path => "workshop/GetRecentPlayedStages.php";

    public override void Describe(Fields form)
    {
        Version(form);
        form.Text("stages_ids", ref stagesIds);
    }
}

/// <summary>Asks for stages of a certain world, difficulty and kind.</summary>
public sealed class GetFilteredStages : StagesRequest
{
    public const int AllWorlds = -1;

    public int contentLevel;

    /// <summary>The number of the world, or <see cref="AllWorlds"/>.</summary>
    public int worldId = AllWorlds;

    /// <summary>The difficulty, from 1 (easy) to 3 (hard).</summary>
    public int difficulty = 1;
    public bool puzzle;
    public bool fun;
    public bool noEnemies;
    public int qtyToFetch = 20;

    public override string Path => "workshop/GetFilteredStages.php";

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("content_level", ref contentLevel);
        form.Number("world_id", ref worldId, AllWorlds, WorldNumber.LastWithWorkshop);
        form.Number("difficulty", ref difficulty, 1, 3);
        form.Flag("puzzle", ref puzzle);
        form.Flag("fun", ref fun);
        form.Flag("no_enemies", ref noEnemies);
        form.Number("qty_to_fetch", ref qtyToFetch, 1, 100);
    }
}

/// <summary>Asks for some random stages, never the player's own.</summary>
public sealed class GetRandomStages : StagesRequest
{
    public int userId;

    /// <summary>
    /// The last world from which the stages may have pieces; "" if the server should look up how far the player has
    /// come.
    /// </summary>
    public string contentLevel = "";

    public override string Path => "workshop/GetRandomStages.php";
    public override int Speaker => userId;

    public override void Describe(Fields form)
    {
        Version(form);
        form.TextIfAny("content_level", ref contentLevel);
        Asker(form, ref userId);
    }
}

/// <summary>Asks for one stage. The list is empty if it doesn't exist.</summary>
public sealed class GetStageById : StagesRequest
{
    public int stageId;

    public override string Path => "workshop/GetStageByID.php";
    public override int Work => 1;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("stage_id", ref stageId);
    }
}

/// <summary>Asks how often the stages of one player are played, won and liked.</summary>
public sealed class GetMyStagesStats : Request<List<WorkshopStageData.Counts>>
{
    public int userId;

    public override string Path => "workshop/GetMyStagesStats.php";
    public override Feature Feature => Feature.Workshop;
    public override Format<List<WorkshopStageData.Counts>> Answer { get; } =
        Formats.Rows<WorkshopStageData.Counts>('&', ';');

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
    }
}

/// <summary>Asks whether the workshop accepts new stages at the moment.</summary>
public sealed class CanCreateWorkshopStage : Request<bool>
{
    public override string Path => "workshop/CanCreateWorkshopStage.php";
    public override Feature Feature => Feature.Workshop;
    public override Format<bool> Answer => Formats.Done;

    public override void Describe(Fields form) => Version(form);
}

/// <summary>Reports what the player has done with a stage; −1 means that there is nothing to report.</summary>
public sealed class SubmitStageInteraction : PersonalRequest<bool>
{
    public int stageId;
    public int played = -1;
    public int completed = -1;
    public int voteId = -1;
    public int liked = -1;

    public override string Path => "SaveStageInteraction.php";
    public override Feature Feature => Feature.Workshop;
    public override string Signed => Decimal(stageId);
    public override Format<bool> Answer => Formats.Done;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("stage_id", ref stageId);
        form.Number("played", ref played, -1, 1);
        form.Number("completed", ref completed, -1, 1);
        form.Number("vote_id", ref voteId, -1, 3);
        form.Number("liked", ref liked, -1, 1);
        Asker(form, ref userId);
    }
}
