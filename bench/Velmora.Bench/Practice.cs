namespace Velmora.Bench;

/// <summary>What has run often is compiled for good: in the background, and in real time.</summary>
static class Practice
{
    const int Rounds = 4;
    const int Milliseconds = 300;

    public static void Repeat(Action work)
    {
        for (var round = 0; round < Rounds; round++)
        {
            work();
            Thread.Sleep(Milliseconds);
        }
    }
}
