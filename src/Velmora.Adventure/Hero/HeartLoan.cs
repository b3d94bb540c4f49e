namespace Velmora.Hero;

/// <summary>For a while he has a heart more than he has earned. Whoever lends it says so here.</summary>
public sealed class HeartLoan : Manager<HeartLoan>
{
    public event Action<bool>? Changed;

    public bool IsLent
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed?.Invoke(value);
        }
    }
}
