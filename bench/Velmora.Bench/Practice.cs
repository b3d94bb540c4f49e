namespace Velmora.Bench;

/// <summary>
/// Warms up code before it is measured. The runtime compiles frequently used code fully, but in the background and in
/// real time, so it needs pauses.
/// </summary>
static class Practice
{
    const int Rounds = 4;
    const int PauseMilliseconds = 300;

    public static void Repeat(Action work)
    {
        for (var round = 0; round < Rounds; round++)
        {
            work();
            Thread.Sleep(PauseMilliseconds);
        }
    }
}
