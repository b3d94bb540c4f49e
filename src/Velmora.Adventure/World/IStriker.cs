namespace Velmora.World;

/// <summary>Anything that can hurt the hero. Its picture tells the player later what has beaten him.</summary>
public interface IStriker
{
    Picture? Portrait { get; }
}
