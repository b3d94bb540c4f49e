namespace Velmora.Hero;

/// <summary>
/// Tells whether the hero has one heart more than he has earned, for a while. Whatever lends the heart sets
/// <see cref="IsLent"/>.
/// </summary>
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
