namespace Velmora.Start;

/// <summary>Writes a line to the log for each of three events.</summary>
public sealed class EventTest : Component
{
    protected override void OnEnabled()
    {
        EventManager.StartListening("test", SomeFunction);
        EventManager.StartListening("Spawn", SomeOtherFunction);
        EventManager.StartListening("Destroy", SomeThirdFunction);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening("test", SomeFunction);
        EventManager.StopListening("Spawn", SomeOtherFunction);
        EventManager.StopListening("Destroy", SomeThirdFunction);
    }

    void SomeFunction() => Game.Outside.Log("Some Function was called!");

    void SomeOtherFunction() => Game.Outside.Log("Some Other Function was called!");

    void SomeThirdFunction() => Game.Outside.Log("Some Third Function was called!");
}
