namespace Velmora.Core;

/// <summary>Whatever of the reusable layer comes into its area rests in its pool until it is needed again.</summary>
public sealed class Recycler : Component
{
    /// <summary>The <see cref="SceneObject.Layer"/> of things that may be taken away like this.</summary>
    public const int ReusableLayer = 17;

    protected override void OnCreated() => (Get<Area>() ?? Object.Add<Area>()).Entered += Recycle;

    static void Recycle(Area other)
    {
        if (other.Object.Layer == ReusableLayer)
            other.Game.Pools.Return(other.Object);
    }
}
