namespace Velmora.World;

/// <summary>Can hurt the hero, who remembers by its picture what has beaten him.</summary>
public interface IStriker
{
    Picture? Portrait { get; }
}
