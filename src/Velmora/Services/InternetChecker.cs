namespace Velmora.Services;

/// <summary>Whether the game's server can be reached. There is none yet, so everybody plays on his own save.</summary>
public sealed class InternetChecker : Manager<InternetChecker>
{
    public bool Reachable { get; set; }
}
