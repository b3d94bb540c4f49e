namespace Velmora.Progression;

/// <summary>What the hero has learned so far, and what each level gives him.</summary>
public sealed class LevelingSystem : Manager<LevelingSystem>
{
    public readonly record struct LevelReward(
        int level,
        Player.Attribute attribute,
        int qtyAttribute,
        bool haveAttribute
    );

    public IReadOnlyList<LevelReward> rewards = [];

    /// <summary>The new level is being shown: he waits.</summary>
    public bool levelingUp;

    /// <summary>Gathered in this stage.</summary>
    public int accumulatedXp;

    public void AddXp(int amountXp, bool isHard) => accumulatedXp += amountXp;
}
