using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Trees, houses and giants behind which he would vanish let him shine through while he is there; so they do with stones,
/// and with whoever is about to strike.
/// </summary>
public sealed class Unveiling : Component, IUpdated
{
    const float Sheer = 0.4f;
    const float Seconds = 0.15f;

    /// <summary>Nothing reaches further up, or to a side.</summary>
    const int Rows = 4;

    /// <inheritdoc cref="Rows"/>
    const int Columns = 3;

    /// <summary>Of him, or of a stone.</summary>
    const float TooMuchHidden = 0.6f;

    /// <summary>Of him in a fight.</summary>
    const float TooMuchInFight = 0.4f;

    /// <summary>Of somebody with a "!".</summary>
    const float TooMuchOfDanger = 0.3f;

    /// <summary>Art pixels between two points that are looked at.</summary>
    const int Grain = 4;

    /// <summary>All over somebody, from his feet.</summary>
    readonly List<Vector2> body = [];

    /// <summary>All that hides any of him.</summary>
    readonly List<Sprite> before = [];

    /// <summary>Those that aren't solid, or are about to become so again.</summary>
    readonly List<Sprite> sheer = [];

    /// <summary>Those before which they stand.</summary>
    readonly List<Sprite> veils = [];

    Player hero = null!;
    Location? place;
    Vector2Int cell;

    /// <summary>Who has a "!", where it is, where giants stand, and which stones move: it changes with each of them.</summary>
    int changes;

    protected override void OnCreated() => hero = Object.Get<Player>()!;

    public void Update()
    {
        var here = (LocationManager.Instance.currentLocation, hero.currentPosIndex, Changes());
        if ((place, cell, changes) != here)
        {
            (place, cell, changes) = here;
            LookAround();
        }
        var change = (1 - Sheer) * Game.Time.Game.Delta / Seconds;
        for (var i = sheer.Count - 1; i >= 0; i--)
        {
            var isVeil = veils.Contains(sheer[i]);
            sheer[i].Alpha = isVeil ? Math.Max(sheer[i].Alpha - change, Sheer) : Math.Min(sheer[i].Alpha + change, 1);
            if (!isVeil && sheer[i].Alpha >= 1)
                sheer.RemoveAt(i);
        }
    }

    static int Changes()
    {
        var all = 0;
        if (LocationManager.Instance.currentStage is not { } stage)
            return all;
        foreach (var enemy in stage.enemies)
            if (enemy.IsWarning || enemy.StandsFirm)
                all = HashCode.Combine(all, enemy, enemy.currentPosIndex);
        foreach (var stone in stage.stones)
            if (stone.isMoving)
                all = HashCode.Combine(all, stone);
        foreach (var stone in stage.slidingStonesPuzzle)
            if (stone.isMoving)
                all = HashCode.Combine(all, stone);
        return all;
    }

    void LookAround()
    {
        veils.Clear();
        if (place is null)
            return;
        body.Clear();
        foreach (var layer in hero.sprites)
            Trace(layer, hero.Object);
        FindVeils(cell, place.IsCalm ? TooMuchHidden : TooMuchInFight, isHero: true);
        if (place is not Stage stage)
            return;
        foreach (var enemy in stage.enemies)
            if (enemy.IsWarning)
            {
                body.Clear();
                Trace(enemy.body.Get<Sprite>()!, enemy.Object);
                FindVeils(enemy.currentPosIndex, TooMuchOfDanger);
            }
        foreach (var stone in stage.stones)
            Unveil(stone);
        foreach (var stone in stage.slidingStonesPuzzle)
            Unveil(stone);
    }

    void Unveil(PuzzleStone stone)
    {
        if (stone.isMoving)
            return;
        body.Clear();
        Trace(stone.Picture, stone.Object);
        FindVeils(stone.currentPosIndex, TooMuchHidden);
    }

    void Trace(Sprite sprite, SceneObject owner)
    {
        var place = owner.Position;
        for (var x = -Frame.ArtPixels / 2; x <= Frame.ArtPixels / 2; x += Grain)
        for (var y = 0; y <= 2 * Frame.ArtPixels; y += Grain)
            if (new Vector2(x, y) / Frame.ArtPixels is var point && sprite.Covers(place + point))
                if (!body.Contains(point))
                    body.Add(point);
    }

    /// <param name="isHero">Only for him giants make way: whoever fights them has to see them.</param>
    void FindVeils(Vector2Int cell, float tooMuch, bool isHero = false)
    {
        before.Clear();
        var feet = place!.Object.Position + cell.Centre;
        for (var row = cell.y + 1; row <= cell.y + Rows; row++)
        for (var x = cell.x - Columns; x <= cell.x + Columns; x++)
            if (Solid(new(x, row), isHero) is { } thing)
                Gather(thing, feet);

        // A tree and its snow, or two trees, may do together what none does alone.
        if (before.Count == 0 || CountHidden(feet) < tooMuch * body.Count)
            return;
        foreach (var sprite in before)
        {
            if (!veils.Contains(sprite))
                veils.Add(sprite);
            if (!sheer.Contains(sprite))
                sheer.Add(sprite);
        }
    }

    /// <summary>A house is known by its door. A stone that he pushes is still seen where he goes.</summary>
    SceneObject? Solid(Vector2Int at, bool isHero) =>
        place!.Grid.GetAboveFloorTransform(at) is not { } thing
            ? place.Grid.GetFloorId(at) == TileCodes.BUILDING_ENTRANCE
                ? place.Grid.GetFloorTransform(at)
                : null
            : thing.Get<GridThing>() is { OnGrid.Stops: not Stops.Nothing } solid and not Stone { isMoving: true }
            && (solid is not Enemy enemy || isHero && enemy.StandsFirm)
                ? thing
                : null;

    /// <summary>Without a list: he walks all the time.</summary>
    void Gather(SceneObject thing, Vector2 feet)
    {
        if (!thing.IsActive)
            return;
        if (thing.Get<Sprite>() is { Glows: false } sprite && !before.Contains(sprite) && Hides(sprite, feet))
            before.Add(sprite);
        for (var i = 0; i < thing.Children.Count; i++)
            Gather(thing.Children[i], feet);
    }

    bool Hides(Sprite sprite, Vector2 feet)
    {
        foreach (var point in body)
            if (sprite.Covers(feet + point))
                return true;
        return false;
    }

    int CountHidden(Vector2 feet)
    {
        var hidden = 0;
        foreach (var point in body)
        foreach (var sprite in before)
            if (sprite.Covers(feet + point))
            {
                hidden++;
                break;
            }
        return hidden;
    }
}
