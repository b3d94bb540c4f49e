using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>
/// An object on which an <see cref="Animator"/> can show its pictures: a sprite in the scene, or an image on the
/// screen.
/// </summary>
public interface IAnimated
{
    Picture? Picture { get; set; }
    Pose Pose { get; set; }
}
