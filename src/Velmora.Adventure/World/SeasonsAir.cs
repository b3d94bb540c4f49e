using Velmora.World.Landscapes;

namespace Velmora.World;

/// <summary>
/// The particles that a season has in the air: all those of the sheet that bears its name, such as <c>air_autumn</c>.
/// They are drawn on the ground, behind everybody, and go on from stage to stage.
/// </summary>
public sealed class SeasonsAir : Manager<SeasonsAir>, IUpdated
{
    readonly List<Weather> air = [];
    Location? place;
    string season = "";

    public void Update()
    {
        var here = LocationManager.Instance.currentLocation;
        if (here == place)
            return;
        place = here;
        var now = place is { HasClouds: true } ? place.SeasonName : "";
        if (now == season)
            return;
        season = now;
        air.ForEach(static weather => weather.Object.Destroy());
        air.Clear();
        if (season != "" && Game.Pictures.Subjects.Contains($"air_{season}"))
            foreach (var effect in Game.Pictures.Subject($"air_{season}").Particles.Keys)
                air.Add(Object.AddChild(effect).Add(new Weather($"air_{season}/{effect}") { Order = Layout.OnFloor }));
    }

    /// <inheritdoc cref="CloudOffset.Follow"/>
    public void Follow(Vector2 jump) => air.ForEach(weather => weather.Offset += jump);
}
