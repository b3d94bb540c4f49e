namespace Velmora.Online;

/// <summary>Whether the game's server can be reached. The one within the game always can.</summary>
public sealed class InternetChecker : Manager<InternetChecker>
{
    public bool Reachable => ServerManager.Instance.IsWithin || Game.Outside.IsOnline();
}
