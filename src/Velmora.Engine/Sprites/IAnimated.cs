using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>What an <see cref="Animator"/> can show its pictures on: a sprite in the scene, an image on the screen.</summary>
public interface IAnimated
{
    Picture? Picture { get; set; }
    Pose Pose { get; set; }
}
