using Velmora.Workshop;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Online;

/// <summary>A stage that a player has published, with the opinions of others.</summary>
public sealed class WorkshopStageData : IRow
{
    public static readonly Format<List<WorkshopStageData>> List = Formats.Rows<WorkshopStageData>('&', ';');

    /// <summary>The labels that players can give a stage, in the order of <see cref="labelsVotes"/>.</summary>
    public enum StageLabel
    {
        Challenging,
        Boring,
        Chaotic,
        Fun,
    }

    /// <summary>The list in which the player has found the stage.</summary>
    public enum StageType
    {
        My,
        Newest,
        Random,
        Top,
        Filtered,
        Search,
        RecentPlayed,
        SocialUser,
    }

    /// <summary>The coins for winning a stage, for each <see cref="StageType"/>.</summary>
    static readonly int[] rewards = [0, 12, 25, 8, 12, 0, 12, 0];

    readonly Lazy<MapFile?> map;

    public int stageID;
    public int userID;
    public string username = "";

    /// <summary>The world of the stage: 1 is the test room, 2 the first world.</summary>
    public int world;

    /// <summary>The last world from which the stage has a piece, counted from 0.</summary>
    public int contentLevel;
    public string stringStage = "";
    public int width;
    public int height;
    public bool isPuzzle;
    public int qtyEnemies;
    public int qtyLikes;
    public int qtyPlays;
    public int qtyCompleted;

    /// <summary>The number of votes for each <see cref="StageLabel"/>.</summary>
    public int[] labelsVotes = new int[4];

    // ---- What the game adds to the server's data

    public StageType stageType;
    public bool alreadyPlayed;
    public bool alreadyCompleted;
    public bool alreadyLiked;
    public bool alreadyVoted;

    public WorkshopStageData() => map = new(() => StageText.Read(stringStage));

    public string StageIDBase36 => Base36.Encode(stageID);

    /// <summary>The world's place in the campaign, from 0; −1 for the test room.</summary>
    public int WorldId => world - WorldNumber.First;

    /// <summary>The stage as a map; null if the text can't be read.</summary>
    public MapFile? Map => map.Value;

    /// <summary>The coins for winning the stage, which depend on the list where the player has found it.</summary>
    public int StageReward => rewards[(int)stageType];

    /// <summary>Playing the stage costs a ticket.</summary>
    public bool SpendsTicket => stageType is not (StageType.My or StageType.Search or StageType.SocialUser);

    public int QtyTotalLabelVotes => labelsVotes.Sum();

    /// <summary>Returns a label's share of all votes in percent, rounded down.</summary>
    public int GetLabelPercent(int label) =>
        QtyTotalLabelVotes == 0 ? 0 : (int)(labelsVotes[label] * 100L / QtyTotalLabelVotes);

    public void AddLabelVote(int label) => labelsVotes[label]++;

    public void Describe(Fields fields)
    {
        fields.Number("number", ref stageID);
        fields.Number("author", ref userID);
        fields.Text("name", ref username);
        fields.Number("world", ref world);
        fields.Number("content level", ref contentLevel);
        fields.Text("stage", ref stringStage);
        fields.Number("width", ref width);
        fields.Number("height", ref height);
        fields.Value("puzzle", ref isPuzzle, new(text => text == "1", Formats.Flag.Write));
        fields.Number("enemies", ref qtyEnemies);
        DescribeCounts(fields);
    }

    void DescribeCounts(Fields fields)
    {
        fields.Number("likes", ref qtyLikes);
        fields.Number("plays", ref qtyPlays);
        fields.Number("completions", ref qtyCompleted);
        foreach (var label in Enum.GetValues<StageLabel>())
            fields.Number($"votes for {label}", ref labelsVotes[(int)label]);
    }

    /// <summary>The numbers of a stage that change from day to day.</summary>
    public sealed class Counts : IRow
    {
        public WorkshopStageData stage = new();

        public void Describe(Fields fields)
        {
            fields.Number("number", ref stage.stageID);
            stage.DescribeCounts(fields);
        }
    }

    /// <summary>Reads a list of stages. Those that can't be read are left out.</summary>
    public static List<WorkshopStageData> Parse(string text, StageType type)
    {
        try
        {
            var stages = List.Read(text);
            stages.ForEach(stage => stage.stageType = type);
            return stages;
        }
        catch (FormatException)
        {
            return [];
        }
    }
}
