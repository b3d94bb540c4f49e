namespace Velmora.Races;

/// <summary>How leagues are seen and called.</summary>
static class Leagues
{
    static readonly string[] names = ["wood", "copper", "silver", "gold"];

    public static int Count => names.Length;

    public static string Picture(int league) => $"leagues/{names[league - 1]}";

    /// <summary>Beside a name.</summary>
    public static string SmallPicture(int league) => Picture(league) + "-small";

    /// <summary>The first one's prize.</summary>
    public static string Watch(int league) => $"prizes/watch-{names[league - 1]}";

    public static string Name(int league) => Game.Current.Texts[$"LeagueName{league}"];
}
