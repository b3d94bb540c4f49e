namespace Velmora.TownLife;

/// <summary>
/// What the player must do to open a closed place. The same text is shown wherever the place appears.
/// </summary>
public sealed record Bolt([ContentName(ContentKind.Text)] string Words, params object[] Values)
{
    /// <summary>Returns what is missing for a world's badge; null if the player has it.</summary>
    public static Bolt? OfBadge(int world)
    {
        if (WorldBadge.IsWon(world))
            return null;
        var (stage, name) = WorldBadge.Wanted(world);
        return new Bolt("LockedByStage", stage, name);
    }

    /// <summary>Returns what is missing if a world must be won; null if the player has won it.</summary>
    public static Bolt? Of(int world) =>
        SaveManager.Instance.currentWorldId > world
            ? null
            : new Bolt("LockedByWorld", Game.Current.Texts[$"WorldName{world}"]);
}
