using Velmora.Characters;
using Velmora.Enemies;
using Velmora.Props;
using Velmora.Taps;
using Velmora.UI;
using Velmora.World.Maps;
using static Velmora.TownLife.SpecialEventsManager;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.TownLife;

/// <summary>
/// A character who walks in the streets, dressed from the same catalogues as the hero, and in the season's costume.
/// With a path he walks along it and back, and waits if somebody stands in his way.
/// </summary>
[Template("B-Passerby", "hero=1")]
[MapWord("hero", typeof(int))]
[MapWord("shirt", typeof(int))]
[MapWord("pants", typeof(int))]
[MapWord("shoes", typeof(int))]
[MapWord("face", typeof(Direction))]
[MapWord("path", typeof(MapPath))]
public sealed class Passerby : Block
{
    const float StepSeconds = 0.3f;

    /// <summary>How often, in percent, the character stops for a longer while between two steps.</summary>
    const int RestPercent = 25;
    const float ShortestRest = 1;
    const float LongestRest = 3;

    /// <summary>If the hero runs into the character again within this time after a greeting, he may pass.</summary>
    const float PassSeconds = 3;

    const float WordSeconds = 0.6f;

    static readonly Vector2 brow = new(0, 1.05f);
    static readonly Vector2 balloonPlace = new(0, 1.9f);

    Looks looks = null!;

    /// <summary>The character's number in the catalogue of heroes, without a hat.</summary>
    int fur;
    SpecialEventName season;
    Patrol stroll = new([]);
    double greetedAt = double.NegativeInfinity;

    /// <summary>The cell that the character has left to make way, and to which he returns.</summary>
    Vector2Int? cellLeft;

    internal override GridThing Host => this;

    /// <summary>
    /// Whether the character walks about. One who stands still lets the hero pass only after a greeting.
    /// </summary>
    public bool MakesWay => !stroll.IsEmpty;

    protected override void Build(Parameters parameters)
    {
        fur = parameters.Number("hero");
        Object.AddChild("Shadow").Add(new Sprite("shadow/16"));
        looks = new Looks(Object.AddChild("Looks"));
        ShowFur();
        looks.SetPants(Piece(Category.Pants));
        looks.SetShoes(Piece(Category.Shoes));
        looks.SetShirt(Piece(Category.Shirt));
        looks.Face(parameters.One("face", Direction.Down));
        looks.StandStill();
        stroll = new(MapPath.Read(parameters.Text("path")));

        PlayerEquipment? Piece(Category category) =>
            PlayerEquipmentManager.Instance.GetEquipmentById(
                category,
                parameters.Number(category.ToString().ToLowerInvariant())
            );
    }

    /// <summary>Shows the fur, which depends on the season and on the hero.</summary>
    void ShowFur() => looks.SetAvatar(StreetFurs.Of(fur, season));

    protected override void Start() => StartRoutine(Stroll());

    /// <summary>Goes on with the walk when the hero comes back into the town.</summary>
    protected override void OnEnabled()
    {
        if (!IsStarted)
            return;
        // The town may have been left in the middle of a step.
        Object.KillTweens();
        Object.LocalPosition = currentPosIndex.Centre;
        // The player may have chosen another hero meanwhile.
        ShowFur();
        looks.StandStill();
        StartRoutine(Stroll());
        if (cellLeft is { } place)
            StartRoutine(GoBack(place));
    }

    IEnumerator<Wait> Stroll()
    {
        while (!stroll.IsEmpty)
        {
            yield return Wait.Seconds(
                Game.Random.Percent(RestPercent) ? Game.Random.Between(ShortestRest, LongestRest) : StepSeconds * 2
            );
            if (cellLeft is not null)
                continue;
            var way = stroll.Next;
            var cell = currentPosIndex + way;
            looks.Face(way);
            if (!Grid.AboveFloorIsTotallyEmpty(cell))
                continue;
            stroll.Advance();
            StepTo(cell);
            yield return Wait.Seconds(StepSeconds);
            looks.StandStill();
        }
    }

    IEnumerator<Wait> GoBack(Vector2Int place)
    {
        do yield return Wait.Seconds(StepSeconds * 3);
        while (!Grid.AboveFloorIsTotallyEmpty(place));
        looks.Face(currentPosIndex.DirectionTo(place));
        StepTo(place);
        cellLeft = null;
        yield return Wait.Seconds(StepSeconds);
        looks.StandStill();
    }

    void StepTo(Vector2Int cell)
    {
        Grid.ChangeObjectPosition(currentPosIndex, cell, TileCodes.BLOCK, Object);
        currentPosIndex = cell;
        looks.Hop(1);
        Object.MoveLocalTo(cell.Centre, StepSeconds);
        UpdateDepth(cell.y);
    }

    /// <summary>
    /// Answers a hero who runs into the character. After a greeting, the hero passes. A character who walks towards him
    /// in a narrow gate lets him pass at once, because each would wait for the other; if he walks ahead there, he turns
    /// around.
    /// </summary>
    protected internal override Answer Meet(Player hero, Direction towards)
    {
        if (Game.Time.Game.Now < greetedAt + PassSeconds || Errands.Instance.LeadsPast(this))
            return Answer.GoOn;
        if (!MakesWay)
            return base.Meet(hero, towards);
        var past = towards.OpositeDirection();
        if (stroll.Next != past && IsInGate(towards))
            stroll.TurnBack();
        return stroll.Next == past ? Answer.GoOn : base.Meet(hero, towards);
    }

    bool IsInGate(Direction way)
    {
        var (one, other) = way.IsVertical() ? (Direction.Left, Direction.Right) : (Direction.Up, Direction.Down);
        return !Grid.AboveFloorIsEmpty(currentPosIndex + one) && !Grid.AboveFloorIsEmpty(currentPosIndex + other);
    }

    protected internal override void Yield(Player hero, Direction towards)
    {
        looks.Face(towards.OpositeDirection());
        if (cellLeft is null && MakesWay && stroll.Next == towards.OpositeDirection())
            stroll.Advance();
        else if (cellLeft is null)
        {
            cellLeft = currentPosIndex;
            StartRoutine(GoBack(currentPosIndex));
        }
        StepTo(hero.currentPosIndex);
    }

    protected internal override void Join(Location place)
    {
        season = (place as Town)?.Season ?? SpecialEventName.None;
        ShowFur();
        if (season != SpecialEventName.Carnaval)
            return;
        var crown = Object.AddChild("Feathers");
        crown.LocalPosition = brow;
        crown.Add(new Sprite("feather_crown/feather_crown"));
        UpdateDepth(currentPosIndex.y);
    }

    /// <summary>Turns the character to the hero, and greets him.</summary>
    protected override void Feel(Direction towards)
    {
        looks.Face(towards.OpositeDirection());
        looks.StandStill();
        greetedAt = Game.Time.Game.Now;
        Greet(this);
        StartRoutine(LetPass(towards));
    }

    /// <summary>Lets the hero pass after the greeting, if the player still holds the key.</summary>
    IEnumerator<Wait> LetPass(Direction towards)
    {
        yield return Wait.Seconds(WordSeconds);
        if (
            HeroHere is { isMoving: false } hero
            && hero.currentPosIndex + towards == currentPosIndex
            && InputManager.Instance is { IsTouching: true, IsLed: false } input
            && input.direction == towards
        )
            hero.TryMove(towards);
    }

    /// <summary>Says the next greeting over somebody's head.</summary>
    public static void Greet(GridThing host) =>
        Voices.Instance.SayNext("SaysHello", host.Object.LocalPosition + balloonPlace);
}
