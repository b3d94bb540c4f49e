using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Hero;

/// <summary>
/// Makes trees, houses and bosses transparent while they hide the hero. The same is done for stones and enemies, sooner
/// for those that are about to strike.
/// </summary>
public sealed class Unveiling : Component, IUpdated
{
    /// <summary>The opacity of things that would hide somebody.</summary>
    const float SheerAlpha = 0.4f;
    const float FadeSeconds = 0.15f;

    /// <summary>
    /// The distance in cells within which things are checked. Nothing is so large that it hides anybody further away.
    /// </summary>
    const int Rows = 4;

    /// <inheritdoc cref="Rows"/>
    const int Columns = 3;

    /// <summary>The share of the hero that must be hidden before something becomes transparent.</summary>
    const float TooMuchOfHero = 0.4f;

    /// <summary>The share that must be hidden of a stone, or of an enemy that does nothing yet.</summary>
    const float TooMuchOfOthers = 0.6f;

    /// <summary>The share that must be hidden of an enemy that is about to strike.</summary>
    const float TooMuchOfDanger = 0.3f;

    /// <summary>The distance between two points that are checked, in art pixels.</summary>
    const int GrainPixels = 4;

    /// <summary>The points of the figure that is being checked, measured from its feet.</summary>
    readonly List<Vector2> bodyPoints = [];

    /// <summary>The sprites that hide any part of the figure.</summary>
    readonly List<Sprite> inFront = [];

    /// <summary>The sprites that are transparent, or are becoming solid again.</summary>
    readonly List<Sprite> transparentSprites = [];

    /// <summary>The sprites that must be transparent now.</summary>
    readonly List<Sprite> hidingSprites = [];

    Player hero = null!;

    /// <summary>The hero's place when it was last checked who is hidden.</summary>
    Location? place;

    /// <summary>The hero's cell at that moment.</summary>
    Vector2Int cell;

    /// <summary>
    /// A hash of everything else that changes what is hidden: where enemies are, who is about to strike, and moving
    /// stones.
    /// </summary>
    int changeHash;

    protected override void OnCreated() => hero = Object.Get<Player>()!;

    public void Update()
    {
        var here = LocationManager.Instance.currentLocation;
        var changes = Changes();
        if (here != place || hero.currentPosIndex != cell || changes != changeHash)
        {
            place = here;
            cell = hero.currentPosIndex;
            changeHash = changes;
            LookAround();
        }
        FadeVeils();
    }

    /// <summary>Makes what hides somebody a little more transparent, and everything else a little more solid.</summary>
    void FadeVeils()
    {
        var change = (1 - SheerAlpha) * Game.Time.Game.Delta / FadeSeconds;
        for (var i = transparentSprites.Count - 1; i >= 0; i--)
        {
            var isVeil = hidingSprites.Contains(transparentSprites[i]);
            transparentSprites[i].Alpha = isVeil
                ? Math.Max(transparentSprites[i].Alpha - change, SheerAlpha)
                : Math.Min(transparentSprites[i].Alpha + change, 1);
            if (!isVeil && transparentSprites[i].Alpha >= 1)
                transparentSprites.RemoveAt(i);
        }
    }

    /// <inheritdoc cref="changeHash"/>
    static int Changes()
    {
        var all = 0;
        if (LocationManager.Instance.currentStage is not { } stage)
            return all;
        foreach (var enemy in stage.enemies)
            if (!enemy.isHidden || enemy.IsWarning)
                all = HashCode.Combine(all, enemy.currentPosIndex, enemy.IsWarning);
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
        hidingSprites.Clear();
        if (place is null)
            return;
        bodyPoints.Clear();
        foreach (var layer in hero.sprites)
            Trace(layer, hero.Object);
        FindVeils(cell, TooMuchOfHero, isHero: true);
        if (place is not Stage stage)
            return;
        foreach (var enemy in stage.enemies)
            if (enemy.IsWarning || enemy is { isHidden: false, isBoss: false })
            {
                bodyPoints.Clear();
                Trace(enemy.body.Get<Sprite>()!, enemy.Object);
                FindVeils(enemy.currentPosIndex, enemy.IsWarning ? TooMuchOfDanger : TooMuchOfOthers);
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
        bodyPoints.Clear();
        Trace(stone.Picture, stone.Object);
        FindVeils(stone.currentPosIndex, TooMuchOfOthers);
    }

    /// <summary>Adds the points that a sprite covers to <see cref="bodyPoints"/>.</summary>
    void Trace(Sprite sprite, SceneObject owner)
    {
        var place = owner.Position;
        for (var x = -Frame.ArtPixels / 2; x <= Frame.ArtPixels / 2; x += GrainPixels)
        for (var y = 0; y <= 2 * Frame.ArtPixels; y += GrainPixels)
        {
            var point = new Vector2(x, y) / Frame.ArtPixels;
            if (sprite.Covers(place + point) && !bodyPoints.Contains(point))
                bodyPoints.Add(point);
        }
    }

    /// <summary>Finds what hides too much of the figure that has been traced.</summary>
    /// <param name="isHero">
    /// Whether the figure is the hero. Bosses only become transparent for him, because the player must see himself
    /// while he fights them.
    /// </param>
    void FindVeils(Vector2Int cell, float tooMuch, bool isHero = false)
    {
        inFront.Clear();
        var feet = place!.Object.Position + cell.Centre;
        for (var row = cell.y + 1; row <= cell.y + Rows; row++)
        for (var x = cell.x - Columns; x <= cell.x + Columns; x++)
            if (SolidAt(new(x, row), isHero) is { } thing)
                Gather(thing, feet);

        // Two things may hide together what neither hides alone, such as a tree and the snow on it.
        if (inFront.Count == 0 || CountHidden(feet) < tooMuch * bodyPoints.Count)
            return;
        foreach (var sprite in inFront)
        {
            if (!hidingSprites.Contains(sprite))
                hidingSprites.Add(sprite);
            if (!transparentSprites.Contains(sprite))
                transparentSprites.Add(sprite);
        }
    }

    /// <summary>
    /// Returns the thing on a cell that may hide somebody. A house is found by its door. A stone that is being pushed
    /// doesn't count.
    /// </summary>
    SceneObject? SolidAt(Vector2Int at, bool isHero)
    {
        var grid = place!.Grid;
        if (grid.GetAboveFloorTransform(at) is not { } thing)
            return grid.GetFloorId(at) == TileCodes.BUILDING_ENTRANCE ? grid.GetFloorTransform(at) : null;
        var solid = thing.Get<GridThing>();
        if (solid is not { OnGrid.Stops: not Stops.Nothing } or Stone { isMoving: true })
            return null;
        // Enemies that stand firm may hide the hero; all others move on soon.
        var hides = solid is not Enemy enemy || isHero && enemy.StandsFirm;
        return hides ? thing : null;
    }

    /// <summary>
    /// Adds the sprites of a thing that hide the figure. No list is made for that, because it happens all the time
    /// while the hero walks.
    /// </summary>
    void Gather(SceneObject thing, Vector2 feet)
    {
        if (!thing.IsActive)
            return;
        if (thing.Get<Sprite>() is { Glows: false } sprite && !inFront.Contains(sprite) && Hides(sprite, feet))
            inFront.Add(sprite);
        for (var i = 0; i < thing.Children.Count; i++)
            Gather(thing.Children[i], feet);
    }

    bool Hides(Sprite sprite, Vector2 feet)
    {
        foreach (var point in bodyPoints)
            if (sprite.Covers(feet + point))
                return true;
        return false;
    }

    int CountHidden(Vector2 feet)
    {
        var hidden = 0;
        foreach (var point in bodyPoints)
        foreach (var sprite in inFront)
            if (sprite.Covers(feet + point))
            {
                hidden++;
                break;
            }
        return hidden;
    }
}
