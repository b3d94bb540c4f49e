using Velmora.Props;
using Velmora.World.Landscapes;

namespace Velmora.TownLife;

/// <summary>A mat with four arrows. The one under the hero lights up and plays its own note.</summary>
[Template("OD-DanceFloor")]
[OnGrid(TileCodes.OBJECT_WITH_DEPTH, Layer.None)]
public sealed class DanceFloor : FloorPiece
{
    /// <summary>The arrows by their distance from the mat's cell, to the right and down.</summary>
    static readonly Dictionary<Vector2Int, (string Picture, float Pitch)> arrows = new()
    {
        [new(-1, 0)] = ("left", 1),
        [new(0, 0)] = ("down", 9 / 8f),
        [new(0, -1)] = ("up", 5 / 4f),
        [new(1, 0)] = ("right", 3 / 2f),
    };

    readonly Sprite sprite = new("dance_floor/rest");

    protected override void Build(Parameters parameters)
    {
        var picture = Object.AddChild("Picture");
        picture.LocalPosition = Landscape.Lift;
        picture.Add(sprite);
    }

    protected override void OnEnabled() => EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);

    protected override void OnDisabled() => EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);

    void OnPlayerMove()
    {
        if (HeroHere is { } hero && arrows.TryGetValue(FromHere(hero.currentPosIndex), out var arrow))
        {
            sprite.Picture = Game.Pictures[$"dance_floor/{arrow.Picture}"];
            Game.Mixer.Play("misc_play_xylophone", at: Object.Position, pitch: arrow.Pitch);
        }
        else
            sprite.Picture = Game.Pictures["dance_floor/rest"];
    }

    Vector2Int FromHere(Vector2Int cell) => new(cell.x - currentPosIndex.x, cell.y - currentPosIndex.y);
}
