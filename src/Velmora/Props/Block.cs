namespace Velmora.Props;

/// <summary>Stands firm. Whoever runs into it feels it, and nothing else happens.</summary>
[OnGrid(TileCodes.BLOCK, Layer.Above, Stops.Feet | Stops.Shots)]
public abstract class Block : GridThing;
