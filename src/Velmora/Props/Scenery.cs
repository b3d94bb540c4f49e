namespace Velmora.Props;

/// <summary>Stands in the way and does nothing else.</summary>
[Template("B-Rock")]
[Template("B-Stump")]
[Template("AB-ForestTree")]
[Template("AP-Butterfly")]
[Template("DP-Bush")]
public sealed class Scenery : GridThing;
