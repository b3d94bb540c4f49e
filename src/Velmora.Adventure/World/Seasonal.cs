namespace Velmora.World;

/// <summary>
/// Lets whatever stands in a place wear its season, as the ground does. It comes last: some things look around for their
/// pictures first.
/// </summary>
sealed class Seasonal : Component
{
    protected override void Start() => new Season(Get<Location>()!.SeasonName, Game.Pictures).PutOnThings(Object);
}
