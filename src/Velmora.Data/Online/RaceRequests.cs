using Velmora.Races;

namespace Velmora.Online;

/// <summary>A request about races. The server has all of them in one folder.</summary>
public abstract class RaceRequest<T> : PersonalRequest<T>
{
    protected abstract string File { get; }

    public sealed override string Path => $"time_attack_with_leagues/{File}.php";
    public sealed override Feature Feature => Feature.Races;
}

/// <summary>Asks for this week's race, the player's league, and the result of his last race.</summary>
public sealed class GetTimeAttackInfo : RaceRequest<GetTimeAttackInfo.Info>
{
    protected override string File => nameof(GetTimeAttackInfo);
    public override Format<Info> Answer => Formats.Row<Info>('@');

    public override void Describe(Fields form)
    {
        form.Number("user_id", ref userId);
        Version(form);
    }

    public sealed class Info : IRow
    {
        static readonly Format<Place> placeFormat = Formats.Row<Place>('/');
        static readonly Format<Race> raceFormat = Formats.Row<Race>('|');

        public Place place = new();
        public RaceResult? result;
        public List<RankingRow> ranking = [];
        public Race race = new();
        public List<RacePrize> prizes = [];

        public void Describe(Fields fields)
        {
            fields.Value("league", ref place, placeFormat);
            fields.Value("result", ref result, RaceResult.Format);
            fields.Value("ranking", ref ranking, RankingRow.List);
            fields.Value("race", ref race, raceFormat);
            fields.Value("prizes", ref prizes, RacePrize.List);
        }
    }

    public sealed class Place : IRow
    {
        public int league = League.Lowest;

        /// <summary>The number of the player's group; 0 until somebody has begun it.</summary>
        public int group;

        /// <summary>The percentage of a group that rises to the next league. The same number falls.</summary>
        public float rate = League.Rate;

        public void Describe(Fields fields)
        {
            fields.Number("league", ref league, League.Lowest, League.Highest);
            fields.Number("group", ref group, 0);
            fields.Value("rate", ref rate, Formats.Decimal);
        }
    }

    public sealed class Race : IRow
    {
        public int number = 1;
        public DateTime start;
        public int hours = RaceWeek.Hours;

        public void Describe(Fields fields)
        {
            fields.Number("race", ref number, 1);
            fields.Moment("start", ref start);
            fields.Number("hours", ref hours, 0);
        }
    }
}

/// <summary>Asks how long this week's race still lasts.</summary>
public sealed class GetTimeAttackTimeInfo : RaceRequest<GetTimeAttackTimeInfo.Times>
{
    protected override string File => nameof(GetTimeAttackTimeInfo);

    /// <summary>A player who reads the news may have no account yet.</summary>
    public override bool IsPersonal => false;
    public override Format<Times> Answer => Formats.Row<Times>('|');

    public override void Describe(Fields form)
    {
        form.Number("user_id", ref userId);
        Version(form);
    }

    public sealed class Times : IRow
    {
        public DateTime now;
        public DateTime start;
        public int hours = RaceWeek.Hours;

        public void Describe(Fields fields)
        {
            fields.Moment("now", ref now);
            fields.Moment("start", ref start);
            fields.Number("hours", ref hours, 0);
        }
    }
}

/// <summary>
/// Sends a best time, with the run that proves it. The answer is the player's group with its present ranking.
/// </summary>
public sealed class SaveTimeAttackScore : RaceRequest<SaveTimeAttackScore.Standing>
{
    public int timeAttackId;
    public int leagueId;
    public int groupId;

    /// <summary>The time in milliseconds.</summary>
    public int score;

    /// <summary>The run, as the game has recorded it.</summary>
    public string run = "";

    /// <summary>
    /// The objection of the server's judge to the run; null if he has none. Only the server sets this; it isn't sent.
    /// </summary>
    public Objection? Objection { get; set; }

    /// <summary>
    /// The rhythm of the run, by which the server recognises copies. Only the server sets this; it isn't sent.
    /// </summary>
    public string Rhythm { get; set; } = "";

    protected override string File => nameof(SaveTimeAttackScore);

    /// <summary>The server plays the whole run again.</summary>
    public override int Work => 10;
    public override string Signed => Decimal(userId);
    public override Format<Standing> Answer { get; } = new(Standing.Read, standing => standing.ToString());

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("time_attack_id", ref timeAttackId);
        form.Number("user_id", ref userId);
        form.Number("league_id", ref leagueId);
        form.Number("group_id", ref groupId);
        form.Number("score", ref score, 0);
        form.Text("run", ref run);
    }

    /// <param name="Ranking">The group's ranking; null if the race is over.</param>
    public sealed record Standing(int Group, List<RankingRow>? Ranking)
    {
        const string Over = "changed";

        public static readonly Standing OfYesterday = new(0, null);

        public override string ToString() =>
            Ranking is null ? Over : $"{Decimal(Group)}|{RankingRow.List.Write(Ranking)}";

        /// <exception cref="FormatException">The text is no such answer.</exception>
        public static Standing Read(string text)
        {
            if (text == Over)
                return OfYesterday;
            return text.Split('|') is [var group, var ranking]
                ? new(Formats.Number.Read(group), RankingRow.List.Read(ranking))
                : throw Formats.Strange("ranking");
        }
    }
}

/// <summary>A request for a ranking. If the player isn't in it, the answer has his own row as well.</summary>
public abstract class RankingRequest<T> : RaceRequest<RankingRequest<T>.Ranking>
    where T : RankingRow, new()
{
    public override Format<Ranking> Answer => Formats.Row<Ranking>('@');

    public sealed class Ranking : IRow
    {
        static readonly Format<List<T>> format = Formats.Rows<T>('/', ',');

        public List<T> rows = [];

        /// <summary>The row of a player who isn't in the ranking, if any. Its number is his place.</summary>
        public List<T> own = [];

        public void Describe(Fields fields)
        {
            fields.Value("ranking", ref rows, format);
            fields.Value("own row", ref own, format);
        }
    }
}

/// <summary>Asks for the ranking of the player's group.</summary>
public sealed class GetTimeAttackScores : RankingRequest<RankingRow>
{
    public int leagueId;
    public int groupId;

    protected override string File => nameof(GetTimeAttackScores);

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
        form.Number("league_id", ref leagueId);
        form.Number("group_id", ref groupId);
    }
}

/// <summary>Asks for the fastest players of all leagues.</summary>
public sealed class GetTimeAttackScoresGlobal : RankingRequest<WorldRankingRow>
{
    protected override string File => nameof(GetTimeAttackScoresGlobal);

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
    }
}

/// <summary>Asks for the ranking of the player and his friends.</summary>
public sealed class GetTimeAttackScoresFriends : RankingRequest<WorldRankingRow>
{
    /// <summary>The numbers of the friends joined by ",", with the player's own at the end.</summary>
    public string friendsIds = "";

    protected override string File => nameof(GetTimeAttackScoresFriends);

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
        form.Text("friends_ids", ref friendsIds);
    }
}

/// <summary>
/// Confirms that the player has seen the result of his last race, and takes the prize. Asked again, the server counts
/// it as the same prize.
/// </summary>
public sealed class GetTimeAttackReward : RaceRequest<bool>
{
    protected override string File => nameof(GetTimeAttackReward);
    public override string Signed => Decimal(userId);
    public override Format<bool> Answer => Formats.Done;

    public override void Describe(Fields form)
    {
        Version(form);
        form.Number("user_id", ref userId);
    }
}
