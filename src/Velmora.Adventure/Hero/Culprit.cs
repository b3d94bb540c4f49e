using Velmora.Bosses;
using Velmora.Enemies;
using Velmora.Props;
using Velmora.UI;

namespace Velmora.Hero;

/// <summary>
/// Shows who has struck the hero, in a balloon below his hearts, or at another side if it would hide an enemy there.
/// When he is beaten, the balloon is large, and stays until the player is asked what to do.
/// </summary>
sealed class Culprit(Player hero)
{
    const float ShownSeconds = 1.2f;

    /// <summary>The balloon stays so long for a beaten hero.</summary>
    const float LastSeconds = 2.5f;
    const float OpenSeconds = 0.5f;
    const float CloseSeconds = 0.2f;

    /// <summary>The height to which the attacker's picture is scaled, in pixels.</summary>
    const float MostHeight = 17;

    /// <summary>The height of the balloon's middle over the hero's feet, if it hangs over him.</summary>
    const float HeightAbove = 1.45f;

    /// <summary>The height of the large balloon's middle over the hero's feet, if it hangs over his ghost.</summary>
    const float LastHeightAbove = 2.5f;

    /// <summary>
    /// The distance of the large balloon's middle from the ghost, if it hangs beside it because the window ends right
    /// above it.
    /// </summary>
    const float LastBeside = 1.6f;

    /// <summary>The height of the large balloon's middle over the hero's feet, if it hangs beside his ghost.</summary>
    const float LastHeightBeside = 0.9f;

    // Other places of the balloon's middle, measured from the hero's feet. Below him it hangs under his hearts.
    static readonly Vector2 below = new(0, -1.05f);
    static readonly Vector2 lastBelow = new(0, -1.25f);
    static readonly Vector2 right = new(1, 0.4f);
    static readonly Vector2 left = new(-1, 0.4f);

    /// <summary>The size of the balloon, in cells. For a beaten hero it is twice as large.</summary>
    static readonly Vector2 size = new(0.85f, 0.68f);

    readonly SceneObject balloon = hero.Object.AddChild("Culprit");
    Sprite? plate;
    Sprite? portrait;

    /// <summary>Shows who has struck the hero, unless the player has seen it anyway.</summary>
    /// <param name="isLast">Whether the hero is beaten.</param>
    public void Accuse(IStriker? attacker, bool isLast)
    {
        if (PortraitOf(attacker) is { } portrait && (isLast || !IsObvious(attacker)))
            Show(portrait, isLast);
    }

    /// <summary>
    /// Returns the attacker's picture. Anything without one belongs to a boss, and shows that boss.
    /// </summary>
    public Picture? PortraitOf(IStriker? attacker) =>
        attacker?.Portrait ?? LocationManager.Instance.currentStage?.enemies.OfType<Boss>().FirstOrDefault()?.Portrait;

    /// <summary>
    /// Tells whether the player has seen who it was: the attacker stands beside the hero, nobody else does, and the
    /// hero is awake.
    /// </summary>
    bool IsObvious(IStriker? attacker) =>
        attacker is Enemy { isHidden: false } enemy
        && enemy.currentPosIndex.IsBeside(hero.currentPosIndex)
        && !hero.sleeping
        && enemy.Place is Stage stage
        && !stage.enemies.Exists(other =>
            other != enemy
            && other is { dead: false, isHidden: false }
            && other.currentPosIndex.IsAround(hero.currentPosIndex)
        );

    void Show(Picture striker, bool isLast)
    {
        plate ??= balloon.AddChild("Balloon").Add(new Sprite("panels/balloon") { IsUnlit = true });
        portrait ??= balloon.AddChild("Portrait").Add(new Sprite { IsUnlit = true });
        var zoom = isLast ? 2 : 1;
        var room = size * zoom;
        var scale = MostHeight * zoom / striker.Size.Y;
        // Pictures are only enlarged by whole numbers, so that their pixels stay even.
        if (scale > 1)
            scale = MathF.Round(scale);
        portrait.Picture = striker;
        portrait.Object.LocalScale = new Vector2(scale);
        plate.Size = room;
        // The attacker stands on the balloon's lower edge.
        var foot = (striker.Size.Y - striker.Pivot.Y) * scale / Frame.ArtPixels;
        portrait.Object.LocalPosition = new Vector2(0, 0.1f - room.Y / 2 + foot);
        var row = hero.currentPosIndex.y + Enemy.RowsBeforeAll;
        plate.UpdateSpriteDepth(row);
        portrait.UpdateSpriteDepth(row, extra: 1);

        balloon.LocalPosition = isLast ? LastPlace(room) : FreePlace;
        balloon.KillTweens();
        balloon.LocalScale = new Vector2(1, 0);
        balloon.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack);
        hero.CancelCall(Fold);
        hero.Call(Fold, isLast ? LastSeconds : ShownSeconds);
    }

    /// <summary>
    /// The first place beside the hero where the balloon hides neither a fight nor a stone that he pushes.
    /// </summary>
    Vector2 FreePlace
    {
        get
        {
            var above = new Vector2(0, hero.mountEnabled ? HeightAbove + Looks.SeatHeight : HeightAbove);
            return IsFree(below, Direction.Down, size) ? below
                : IsFree(above, Direction.Up, size) ? above
                : IsFree(right, Direction.Right, size) ? right
                : IsFree(left, Direction.Left, size) ? left
                : IsInWindow(below, size) ? below
                : above;
        }
    }

    /// <summary>Whether the window's lower edge leaves the balloon whole.</summary>
    bool IsInWindow(Vector2 place, Vector2 room)
    {
        var camera = CameraController.Instance;
        return (hero.Object.Position + place).Y - room.Y / 2 > camera.Object.Position.Y - camera.ViewSize.Y / 2;
    }

    bool IsFree(Vector2 place, Direction side, Vector2 room)
    {
        var middle = hero.Object.Position + place;
        return IsInWindow(place, room)
            && !FightView.IsFoeCoveredBy(middle - room / 2, middle + room / 2)
            && LocationManager.Instance.Grid.ThingAt<PuzzleStone>(hero.currentPosIndex + side) is null;
    }

    /// <summary>
    /// Below the hero, else over his ghost, or beside it if the window has no room for the balloon there.
    /// </summary>
    Vector2 LastPlace(Vector2 room)
    {
        if (IsFree(lastBelow, Direction.Down, room))
            return lastBelow;
        var camera = CameraController.Instance;
        var above = camera.Object.Position.Y + camera.ViewSize.Y / 2 - hero.Object.Position.Y;
        if (above >= LastHeightAbove + room.Y / 2)
            return new Vector2(0, LastHeightAbove);
        var beside = hero.currentPosIndex + Direction.Left;
        var isLeftFree = !IsEnemyAt(beside) && !IsEnemyAt(beside + Direction.Left);
        return new Vector2(isLeftFree ? -LastBeside : LastBeside, LastHeightBeside);
    }

    static bool IsEnemyAt(Vector2Int cell) => LocationManager.Instance.Grid.ThingAt<Enemy>(cell) is { dead: false };

    void Fold() => balloon.ScaleTo(new Vector2(1, 0), CloseSeconds).Ease(Ease.InBack);
}
