namespace Velmora.World;

/// <summary>Lets a place wear its season. It comes last: what stands there may have to look around for its picture.</summary>
sealed class Seasonal : Component
{
    Season season = null!;

    protected override void OnCreated()
    {
        season = new Season(Get<Location>()!.SeasonName);
        season.PutOnGround(Object);
    }

    protected override void Start() => season.PutOnThings(Object);
}
