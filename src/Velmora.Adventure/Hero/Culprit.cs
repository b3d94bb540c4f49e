using Velmora.Enemies;

namespace Velmora.Hero;

/// <summary>
/// Shows who has struck the hero, in a balloon over his head, or below him if an enemy stands there. When he is beaten,
/// the balloon is large, and stands over his ghost until the player is asked what to do.
/// </summary>
sealed class Culprit(Player hero)
{
    const float ShownSeconds = 1.5f;

    /// <summary>The balloon stays so long for a beaten hero.</summary>
    const float LastSeconds = 2.5f;
    const float OpenSeconds = 0.5f;
    const float CloseSeconds = 0.2f;

    /// <summary>The height to which the attacker's picture is scaled, in pixels.</summary>
    const float MostHeight = 17;

    // Heights of the balloon's middle over the hero's feet: usually, over his ghost, and below him.
    const float Height = 1.45f;
    const float LastHeight = 2.2f;
    const float HeightBelow = -0.8f;

    /// <summary>Size of the balloon. For a beaten hero it is twice as large.</summary>
    static readonly Vector2 size = new(0.85f, 0.68f);

    readonly SceneObject balloon = hero.Object.AddChild("Culprit");
    Sprite? plate;
    Sprite? portrait;

    public void Show(Picture striker, bool isLast)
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

        balloon.LocalPosition = new Vector2(
            0,
            isLast ? LastHeight
                : IsEnemyAbove ? HeightBelow
                : hero.mountEnabled ? Height + Looks.SeatHeight
                : Height
        );
        balloon.KillTweens();
        balloon.LocalScale = new Vector2(1, 0);
        balloon.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack);
        hero.CancelCall(Fold);
        hero.Call(Fold, isLast ? LastSeconds : ShownSeconds);
    }

    /// <summary>Whether the balloon over his head would hide an enemy, who may strike again.</summary>
    bool IsEnemyAbove
    {
        get
        {
            var above = hero.currentPosIndex + Direction.Up;
            return IsEnemyAt(above) || IsEnemyAt(above + Direction.Up);
        }
    }

    static bool IsEnemyAt(Vector2Int cell) => LocationManager.Instance.Grid.ThingAt<Enemy>(cell) is { dead: false };

    void Fold() => balloon.ScaleTo(new Vector2(1, 0), CloseSeconds).Ease(Ease.InBack);
}
