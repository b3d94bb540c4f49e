namespace Velmora.Tools.Maps.Fights;

/// <summary>How a simulated player fared: hearts lost, milliseconds needed, and whether he won at all.</summary>
readonly record struct Result(bool Won, int Lost, int Time);

/// <summary>The players that try every stage.</summary>
static class Players
{
    const int Patience = 120_000;

    /// <summary>He always looks ahead.</summary>
    public static Result Careful(Board board, IAim aim)
    {
        var foresight = new Foresight(board, aim);
        return Play(new(board, hearts: 9), aim, foresight.Choose);
    }

    /// <summary>How many of his tries a learner survives who looks ahead for half of his moves and else just runs on.</summary>
    public static int Learner(Board board, IAim aim, int tries, int hearts)
    {
        var survived = 0;
        Parallel.For(
            0,
            tries,
            () => new Foresight(board, aim),
            (number, _, foresight) =>
            {
                var learner = new Learner(foresight, new(number));
                var result = Play(new(board, hearts), aim, learner.Choose);
                if (result.Won)
                    Interlocked.Increment(ref survived);
                return foresight;
            },
            _ => { }
        );
        return survived;
    }

    static Result Play(Fight fight, IAim aim, Func<Fight, int> choose)
    {
        var hearts = fight.Hearts;
        while (fight.Hearts > 0 && !aim.IsReached(fight) && fight.Now < Patience)
            fight.Act(choose(fight));
        return new(fight.Hearts > 0 && aim.IsReached(fight), hearts - fight.Hearts, fight.Now);
    }
}

/// <summary>Half of the time he looks ahead, otherwise he just runs on. His mood lasts for a few steps.</summary>
sealed class Learner(Foresight foresight, Random chance)
{
    const int MoodTime = 800;

    int moodEnds;
    bool isWise;

    public int Choose(Fight fight)
    {
        if (fight.Now >= moodEnds)
            (moodEnds, isWise) = (fight.Now + MoodTime, chance.Next(2) == 0);
        return isWise ? foresight.Choose(fight) : foresight.Rush(fight);
    }
}
