namespace Velmora.TownLife;

/// <summary>
/// Keeps closed what isn't open from the beginning, and says what opens it: in the same words wherever that is shown.
/// </summary>
public sealed record Bolt([ContentName(ContentKind.Text)] string Words, params object[] Values)
{
    /// <summary>Until he has won that world's badge.</summary>
    public static Bolt? OfBadge(int world)
    {
        if (WorldBadge.IsWon(world))
            return null;
        var (stage, name) = WorldBadge.Wanted(world);
        return new Bolt("LockedByStage", stage, name);
    }

    /// <summary>Until he has won that world.</summary>
    public static Bolt? Of(int world) =>
        SaveManager.Instance.currentWorldId > world
            ? null
            : new Bolt("LockedByWorld", Game.Current.Texts[$"WorldName{world}"]);
}
