using Velmora.Prizes;

namespace Velmora.Progression;

/// <summary>What reaching a level gives: a row of <c>content/rewards/levels.txt</c>.</summary>
public sealed class LevelReward(ContentRow row) : Reward(row.Words)
{
    public static ContentTable Table { get; } = new("rewards/levels.txt", Prize.Words());

    /// <summary>The rewards of all levels, from the second level on.</summary>
    public static readonly IReadOnlyList<LevelReward> All = Table.Read(static (_, row) => new LevelReward(row));

    public int level { get; } = int.Parse(row.Name, CultureInfo.InvariantCulture);

    public bool haveAttribute => Skill is not null;
    public Player.Attribute attribute => Skill?.Attribute ?? default;
    public int qtyAttribute => Skill?.Count ?? 0;

    SkillPrize? Skill => Prizes.OfType<SkillPrize>().FirstOrDefault();
}
