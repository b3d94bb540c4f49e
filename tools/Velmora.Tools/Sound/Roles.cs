namespace Velmora.Tools.Sound;

/// <summary>
/// How loud each part of a band is against the tune, in dB. A part's role is the beginning of its name.
/// </summary>
static class Roles
{
    /// <summary>The level of a part whose name says no role.</summary>
    const double UsualBelowLead = -7;

    // csharpier-ignore
    static readonly (string Role, double BelowLead)[] all =
    [
        ("lead", 0), ("solo", 0), ("second", -5), ("counter", -4), ("bass", -4), ("beat", -4.5), ("shaker", -10),
        ("strum", -7), ("sparkle", -9), ("pad", -11),
    ];

    public static double BelowLead(string part)
    {
        foreach (var (role, belowLead) in all)
            if (part.StartsWith(role, StringComparison.Ordinal))
                return belowLead;
        return UsualBelowLead;
    }
}
