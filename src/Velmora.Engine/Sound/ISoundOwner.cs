using System.Numerics;

namespace Velmora.Engine.Sound;

/// <summary>An object that a sound follows. A loop ends when its owner is destroyed.</summary>
public interface ISoundOwner
{
    Vector2 Position { get; }
    bool IsDestroyed { get; }
}
