using Velmora.World.Maps;

namespace Velmora.Tools.Maps.Fights;

/// <summary>Sends what happens to an enemy to the rules of its kind.</summary>
static class Behaviour
{
    const int Never = int.MaxValue;

    /// <summary>How many hits each kind takes; it is the same on every stage.</summary>
    public static readonly IReadOnlyDictionary<string, int> Hearts = new Dictionary<string, int>
    {
        ["E-BlueSlime"] = 1,
        ["E-RedSlime"] = 2,
        ["E-Mole"] = 1,
        ["E-SeedShooter"] = 1,
        ["E-SleepyMushroom"] = 3,
    };

    public static Foe Make(Board board, MapThing thing, int number)
    {
        var kind = Enum.Parse<Kind>(thing.Template["E-".Length..]);
        var facing = thing.Parameters.Text("face") switch
        {
            "Left" => 0,
            "Up" => 2,
            "Down" => 3,
            _ => 1,
        };
        var walks = board.Paths[number].Steps.Length > 0;
        return new()
        {
            Kind = kind,
            Number = number,
            Cell = board.CellOf(thing.X, thing.Row),
            Hearts = thing.Parameters.Number("hp", Hearts[thing.Template]),
            Facing = facing,
            WantedFacing = facing,
            PathStep = 1,
            IsHidden = kind == Kind.Mole,
            Next =
                kind == Kind.Mole || kind is Kind.BlueSlime or Kind.RedSlime && !walks
                    ? Never
                    : (int)(thing.Parameters.Seconds("delay") * 1000),
        };
    }

    public static void GoOn(Fight fight, ref Foe foe)
    {
        switch (foe.Kind)
        {
            case Kind.BlueSlime or Kind.RedSlime:
                Slime.GoOn(fight, ref foe);
                break;
            case Kind.SleepyMushroom:
                Mushroom.GoOn(fight, ref foe);
                break;
            case Kind.Mole:
                Mole.GoOn(fight, ref foe);
                break;
            case Kind.SeedShooter:
                SeedShooter.GoOn(fight, ref foe);
                break;
        }
    }

    public static void OnHeroMoved(Fight fight, ref Foe foe)
    {
        if (foe.Kind == Kind.Mole)
            Mole.OnHeroMoved(fight, ref foe);
        else if (foe.Kind == Kind.SeedShooter)
            SeedShooter.OnHeroMoved(fight, ref foe);
    }

    /// <summary>After a hit that it survived.</summary>
    public static void OnHit(Fight fight, ref Foe foe, int direction)
    {
        if (foe.Kind == Kind.RedSlime)
            Slime.OnHit(fight, ref foe, direction);
        else if (foe.Kind == Kind.SleepyMushroom)
            Mushroom.OnHit(fight, ref foe);
    }

    /// <summary>The next step of the patrol, reversed while the path is walked back.</summary>
    public static int PathDirection(Fight fight, in Foe foe)
    {
        var path = fight.Board.Paths[foe.Number].Steps;
        if (path.Length == 0)
            return Board.None;
        return foe.PathStep > 0 ? path[foe.PathIndex] : Board.Opposite(path[foe.PathIndex]);
    }

    public static void AdvancePath(Fight fight, ref Foe foe)
    {
        var (path, isLoop) = fight.Board.Paths[foe.Number];
        foe.PathIndex += foe.PathStep;
        if (foe.PathIndex == path.Length)
            (foe.PathIndex, foe.PathStep) = isLoop ? (0, 1) : (path.Length - 1, -1);
        else if (foe.PathIndex < 0)
            (foe.PathIndex, foe.PathStep) = (0, 1);
    }
}
