namespace Velmora.Props;

/// <summary>A thing light enough to be kicked away.</summary>
[OnGrid(TileCodes.PUSHABLE_OBJECT, Layer.Above)]
public abstract class PushableObject : TouchedProp
{
    protected override bool TryMakeRoom(Player hero, Direction towards)
    {
        hero.HitObject();
        if (!hero.mountEnabled)
            hero.Bump(towards);
        return TryMove(towards.ToVector2(), isPlayer: true);
    }

    /// <returns>Whether the thing leaves its cell.</returns>
    public abstract bool TryMove(Vector2 dir, bool isPlayer);
}
