namespace Velmora.Tools.Chance;

/// <summary>Tells of an exception in one line, as simulated games report all their faults.</summary>
static class Crash
{
    /// <summary>The exception's kind and message, and the first line of the game's code on its way.</summary>
    public static string Describe(Exception exception) =>
        $"{exception.GetType().Name}: {exception.Message} {FirstLine(exception)}";

    static string? FirstLine(Exception exception) =>
        exception.StackTrace?.Split('\n').FirstOrDefault(static line => line.Contains("Velmora"))?.Trim();
}
