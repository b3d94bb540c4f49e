namespace Velmora.Races;

/// <summary>The pictures and names of the leagues.</summary>
static class Leagues
{
    static readonly string[] names = ["wood", "copper", "silver", "gold"];

    public static int Count => names.Length;

    public static string Picture(int league) => $"leagues/{names[league - 1]}";

    /// <summary>The small picture that stands beside a player's name.</summary>
    public static string SmallPicture(int league) => Picture(league) + "-small";

    /// <summary>The watch that the first place wins.</summary>
    public static string Watch(int league) => $"prizes/watch-{names[league - 1]}";

    public static string Name(int league) => Game.Current.Texts[$"LeagueName{league}"];
}
