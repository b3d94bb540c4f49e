namespace Velmora.Core;

/// <summary>Returns reusable objects that enter its area to their pool.</summary>
public sealed class Recycler : Component
{
    /// <summary>The <see cref="SceneObject.Layer"/> of objects that a recycler may take away.</summary>
    public const int ReusableLayer = 17;

    protected override void OnCreated() => (Get<Area>() ?? Object.Add<Area>()).Entered += Recycle;

    static void Recycle(Area other)
    {
        if (other.Object.Layer == ReusableLayer)
            other.Game.Pools.Return(other.Object);
    }
}
