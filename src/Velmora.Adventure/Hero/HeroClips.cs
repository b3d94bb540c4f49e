namespace Velmora.Hero;

/// <summary>
/// The side from which a hero is seen. Left and right use the same pictures; on his way up he shows his back, on his
/// way down his face.
/// </summary>
enum HeroView
{
    Side,
    Front,
    Back,
}

/// <summary>The names of a hero's clips, by <see cref="HeroView"/>.</summary>
static class HeroClips
{
    // The second row is for a seated hero.
    public static readonly string[][] Idle =
    [
        ["Idle", "IdleFront", "IdleBack"],
        ["Ride", "RideFront", "RideBack"],
    ];
    public static readonly string[][] Hurt =
    [
        ["Hurt", "HurtFront", "HurtBack"],
        ["HurtRide", "HurtRideFront", "HurtRideBack"],
    ];
    public static readonly string[][] Sleep =
    [
        ["Sleep", "SleepFront", "SleepBack"],
        ["SleepRide", "SleepRideFront", "SleepRideBack"],
    ];
    public static readonly string[][] Awake =
    [
        ["Awake", "AwakeFront", "AwakeBack"],
        ["AwakeRide", "AwakeRideFront", "AwakeRideBack"],
    ];

    public static readonly string[] Draw = ["Draw", "DrawFront", "DrawBack"];
    public static readonly string[] Strike = ["Strike", "StrikeFront", "StrikeBack"];

    /// <summary>A row for each foot.</summary>
    public static readonly string[][] Hop =
    [
        ["Move", "MoveFront", "MoveBack"],
        ["Move2", "MoveFront2", "MoveBack2"],
    ];
}
